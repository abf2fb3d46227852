/*
 * Turns a piece by one step for each press of its button. The model turns as soon as the glide
 * begins, but the win is checked only when the glide has ended, and presses are ignored while the
 * board isn't ready.
 */
#include "engine/boards/BoardView.h"

namespace engine {

namespace {

/// Shows the pieces `i1` and so on, each with its button `n1`.
class TurningPiecesView : public BoardView {
public:
	TurningPiecesView(const TurningPieces &board, BoardScene scene)
		: BoardView(std::move(scene)), board(board), angles(board)
	{
	}

	void listen() override
	{
		for (int piece = 1; piece <= count(); ++piece)
			untilWon(part("n", piece)).onPress([this, piece] { turn(piece); });
	}

private:
	void dealPieces() override
	{
		angles.deal();
		for (int piece = 1; piece <= count(); ++piece)
			part("i", piece).rotateTo(angles.angle(piece));
	}
	bool isSolved() const override { return angles.isSolved(); }

	int count() const { return int(board.start.size()); }

	void turn(int piece)
	{
		if (!isReady())
			return;
		// Reads the angle before the model turns and leaves it unwrapped: from 180 the piece
		// glides on to 210, where a glide to -150 would go back the long way round.
		part("i", piece).glide({.rotation = angles.angle(piece) + board.step}, board.seconds);
		angles.turn(piece);
		moveFor(1000 * board.seconds, [this, piece] {
			// Brings the clip back to the wrapped angle, 210 to -150, which looks the same.
			part("i", piece).rotateTo(angles.angle(piece));
			checkWin();
		});
	}

	const TurningPieces &board;
	Angles angles;
};

}

std::unique_ptr<BoardView> viewOf(const TurningPieces &board, BoardScene scene)
{
	return std::make_unique<TurningPiecesView>(board, std::move(scene));
}

}
