#include "engine/boards/BoardView.h"

namespace engine {

namespace {

/// Shows the cards `N1` and so on, and `S1` and so on, which match those.
class CardPairsView : public BoardView {
public:
	CardPairsView(const CardPairs &board, BoardScene scene) : BoardView(std::move(scene)), board(board), cards(board) {}

	void listen() override
	{
		for (int number = 1; number <= cards.count(); ++number)
			untilWon(card(number)).onTap([this, number] { turn(number); });
	}

private:
	void dealPieces() override
	{
		cards.deal();
		showSides();
	}
	bool isSolved() const override { return cards.isSolved(); }

	stage::Clip card(int number) const
	{
		return number <= board.pairs ? part("N", number) : part("S", number - board.pairs);
	}
	void showSides() const
	{
		for (int number = 1; number <= cards.count(); ++number)
			card(number).goTo(int(cards.side(number)));
	}

	void turn(int number)
	{
		if (!isReady())
			return;
		cards.turn(number);
		showSides();
		if (cards.hasTwo())
			moveFor(board.shownMs, [this] {
				cards.compare();
				showSides();
				checkWin();
			});
	}

	const CardPairs &board;
	Cards cards;
};

}

std::unique_ptr<BoardView> viewOf(const CardPairs &board, BoardScene scene)
{
	return std::make_unique<CardPairsView>(board, std::move(scene));
}

}
