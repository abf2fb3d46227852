#include "engine/boards/BoardView.h"

#include <algorithm>
#include <cstdlib>

namespace engine {

namespace {

enum GateFrame { shut = 1, open = 2 };

/// Shows the cells `i1` and so on, the arrows `R1` to `R4`, the lever `mc1` and the gate `mc2`.
class TwinBoardView : public BoardView {
public:
	TwinBoardView(const TwinBoard &board, BoardScene scene) : BoardView(std::move(scene)), board(board), twins(board) {}

	void listen() override
	{
		for (int cell = 1; cell <= Twins::cells; ++cell)
			part("i", cell).onPress([this, cell] {
				choose(cell);
				holdPiece();
			});
		onSwipe([this](Way way) {
			for (int step = stepsToFinger(way); step > 0; --step)
				go(way);
		});
		for (const Way way : allWays)
			part("R", int(way)).onPress([this, way] { go(way); });
		clip["mc1"].onPress([this] {
			twins.turnLever();
			showAll();
		});
	}

private:
	void dealPieces() override
	{
		twins.deal();
		showAll();
	}
	bool isSolved() const override { return twins.isSolved(); }

	void showAll() const
	{
		for (int cell = 1; cell <= Twins::cells; ++cell)
			part("i", cell).goTo(twins.face(cell));
		for (const Piece &piece : board.pieces)
			lightHome(piece.to, twins.face(piece.to) == piece.face);
		for (const char *name : {"mc1", "mc2"})
			clip[name].goTo(twins.isOpen() ? open : shut);
		offerArrows("R", twins.hasChosenPiece());
	}

	/// The glow tells which cell was touched last. What stood there goes on without it.
	void choose(int number)
	{
		for (int cell = 1; cell <= Twins::cells; ++cell)
			part("i", cell).noGlow();
		part("i", number).glow({});
		twins.choose(number);
		showAll();
	}

	/// How far the cell under the finger is from the chosen one, where the push began; no push is in vain.
	int stepsToFinger(Way way) const
	{
		const auto line = rightwards(way) ? Twins::columnOf : Twins::rowOf;
		for (int cell = 1; cell <= Twins::cells; ++cell)
			if (part("i", cell).bounds().contains(scenes.stage.finger()))
				return std::max(1, std::abs(line(cell) - line(twins.chosenCell())));
		return 1;
	}

	void go(Way way)
	{
		if (!isReady())
			return;
		twins.go(way);
		showAll();
		checkWin();
	}

	const TwinBoard &board;
	Twins twins;
};

}

std::unique_ptr<BoardView> viewOf(const TwinBoard &board, BoardScene scene)
{
	return std::make_unique<TwinBoardView>(board, std::move(scene));
}

}
