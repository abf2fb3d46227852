#pragma once

#include "engine/LevelStage.h"
#include "engine/boards/Board.h"

namespace engine {

/// Where a board is played, and what happens once it is solved. Without that it can be played, but not won.
struct BoardScene {
	stage::Clip clip;
	LevelStage &scenes;
	/// Hears how long the last move still settles.
	std::function<void(double milliseconds)> solved;
};

/// Lets a player play on a challenge's board. What it does ends with its clip.
///
/// The rules of a kind are in a plain model; its view shows the model and passes touches on to it. What all views share
/// is here: a move settles before the next one begins, at most one thing is still to come, and a board is won once.
class BoardView {
public:
	virtual ~BoardView() { step.cancel(); }

	/// Deals the start position again. What has been won stays won.
	void deal();
	/// From now on players may touch the board. Until it is won, its parts look like buttons.
	virtual void listen() = 0;

protected:
	explicit BoardView(BoardScene scene) : clip(scene.clip), scenes(scene.scenes), solved(std::move(scene.solved)) {}

	virtual void dealPieces() = 0;
	virtual bool isSolved() const = 0;

	/// The part of that number in a family of parts: `i7`.
	stage::Clip part(const char *family, int number) const { return clip[family + std::to_string(number)]; }
	/// For a part that answers to touches only until the board is won.
	const stage::Clip &untilWon(const stage::Clip &part) { return answering.emplace_back(part); }
	/// The four arrows of that family are pale as long as there is nothing that they could move.
	void offerArrows(const char *family, bool canMove) const;
	/// Whether a touch counts now.
	bool isReady() const { return !isSettling && !isWon; }
	/// Nothing in the scene can be touched before the move is over.
	void moveFor(double milliseconds, stage::Action done);
	/// For a moment the board ignores fingers that were too quick.
	void settle();
	/// For a moment nothing happens at all: the player asked for what can't be.
	void refuse();
	/// Something that happens later, unless something else comes up before.
	void later(double milliseconds, stage::Action action);
	void checkWin();

	const stage::Clip clip;
	LevelStage &scenes;

private:
	const std::function<void(double milliseconds)> solved;
	stage::Timer step;
	bool isSettling = false;
	bool isWon = false;
	std::vector<stage::Clip> answering;
};

/// Shows a board as it starts.
std::unique_ptr<BoardView> showBoard(const Board &board, BoardScene scene);

// Each kind of board has its view in a file of its own.
std::unique_ptr<BoardView> viewOf(const CellBoard &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const CoupledDials &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const StrokePath &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const ArrowMaze &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const LightMemory &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const SlidingPieces &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const TurningPieces &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const SwapCarriage &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const CardPairs &board, BoardScene scene);
std::unique_ptr<BoardView> viewOf(const TwinBoard &board, BoardScene scene);

}
