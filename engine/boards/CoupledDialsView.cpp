#include "engine/boards/BoardView.h"

namespace engine {

namespace {

/// Shows dials as the clips `n1` and so on, which turn at a press.
class CoupledDialsView : public BoardView {
public:
	CoupledDialsView(const CoupledDials &board, BoardScene scene)
		: BoardView(std::move(scene)), count(int(board.start.size())), dials(board)
	{
	}

	void listen() override
	{
		for (int dial = 1; dial <= count; ++dial)
			untilWon(part("n", dial)).onPress([this, dial] { turn(dial); });
	}

private:
	void dealPieces() override
	{
		dials.deal();
		showFaces();
	}
	bool isSolved() const override { return dials.isSolved(); }

	void turn(int dial)
	{
		if (!isReady())
			return;
		dials.turn(dial);
		showFaces();
		checkWin();
	}

	void showFaces() const
	{
		for (int dial = 1; dial <= count; ++dial)
			part("n", dial).goTo(dials.face(dial));
	}

	const int count;
	Dials dials;
};

}

std::unique_ptr<BoardView> viewOf(const CoupledDials &board, BoardScene scene)
{
	return std::make_unique<CoupledDialsView>(board, std::move(scene));
}

}
