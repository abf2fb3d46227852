#include "engine/boards/BoardView.h"

namespace engine {

namespace {

enum GateFrame { shut = 1, open = 2 };

/// Shows the cells `i1` and so on, the arrows `R1` to `R4`, the lever `mc1` and the gate `mc2`.
class TwinBoardView : public BoardView {
public:
	TwinBoardView(const TwinBoard &board, BoardScene scene) : BoardView(std::move(scene)), twins(board) {}

	void listen() override
	{
		for (int cell = 1; cell <= Twins::cells; ++cell)
			part("i", cell).onPress([this, cell] { choose(cell); });
		for (const Direction direction : allDirections)
			untilWon(part("R", int(direction))).onPress([this, direction] { go(direction); });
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

	void go(Direction direction)
	{
		if (!isReady())
			return;
		twins.go(direction);
		showAll();
		checkWin();
	}

	Twins twins;
};

}

std::unique_ptr<BoardView> viewOf(const TwinBoard &board, BoardScene scene)
{
	return std::make_unique<TwinBoardView>(board, std::move(scene));
}

}
