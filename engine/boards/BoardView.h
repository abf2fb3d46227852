#pragma once

#include "engine/LevelStage.h"
#include "engine/boards/Board.h"
#include "engine/boards/Way.h"

#include <optional>

namespace engine {

/// Where a board is played, and what happens once it is solved. Without that it can be played, but not won.
struct BoardScene {
	stage::Clip clip;
	LevelStage &scenes;
	stage::Action solved;
};

/// Lets a player play on a challenge's board. What it does ends with its clip.
///
/// The rules of a kind are in a plain model; its view shows the model and passes touches on to it. What all views share
/// is here: a move settles before the next one begins, at most one thing is still to come, and a board is won once.
///
/// A touch counts as the finger comes down, `onPress`. It waits until the finger has gone, `onTap`, where the same
/// place can also be pulled, and where players may think better of it and slip off.
class BoardView {
public:
	virtual ~BoardView() { step.cancel(); }

	/// Deals the start position again.
	void deal();
	/// From now on players may touch the board.
	virtual void listen() = 0;

protected:
	explicit BoardView(BoardScene scene) : clip(scene.clip), scenes(scene.scenes), solved(std::move(scene.solved)) {}

	virtual void dealPieces() = 0;
	virtual bool isSolved() const = 0;

	/// The part of that number in a family of parts: `i7`.
	stage::Clip part(const char *family, int number) const { return clip[family + std::to_string(number)]; }
	/// The plate that says what belongs on a cell. Some boards tell their goal otherwise.
	stage::Clip plate(int cell) const { return clip.find("home" + std::to_string(cell)); }
	/// It lights up once that is there.
	void lightHome(int cell, bool isThere) const { plate(cell).goTo(isThere ? 2 : 1); }
	/// The four arrows of that family are pale as long as there is nothing that they could move.
	void offerArrows(const char *family, bool canMove) const;
	/// Hears of fingers that come down on one of the places `i1` to that number, and leave from another one. The plate
	/// at a place is part of it.
	void onPull(int places, std::function<void(int from, int to)> action);
	/// A finger has come down on a piece. Which way it goes from there, if any, is heard as it leaves.
	void holdPiece() { grip = scenes.stage.finger(); }
	void onSwipe(std::function<void(Way way)> action);
	/// A piece that a finger leads is there already, and is only seen to come from its last place.
	static void comeAlong(stage::Clip piece, stage::Point from);
	/// Whether a touch counts now.
	bool isReady() const { return !isWon; }
	/// Nothing in the scene can be touched before the move is over, not even what deals the board again. Whoever was
	/// too quick is heard then.
	void moveFor(double milliseconds, stage::Action done);
	/// For a moment the board takes no touches, so that the eye can follow.
	void settle();
	/// For a moment nothing happens at all: the player asked for what can't be.
	void refuse();
	/// Something that happens later, unless something else comes up before.
	void later(double milliseconds, stage::Action action);
	void checkWin();

	const stage::Clip clip;
	LevelStage &scenes;

private:
	const stage::Action solved;
	stage::Timer step;
	/// The place that the finger came down on; 0 for none.
	int pressed = 0;
	std::optional<stage::Point> grip;
	bool isWon = false;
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
