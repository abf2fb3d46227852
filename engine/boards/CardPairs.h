#pragma once

#include <vector>

namespace engine {

/// Cards that lie face down, of which two are turned at a time; a pair stays open.
struct CardPairs {
	int pairs = 0;
	/// How long two cards can be compared.
	double shownMs = 1000;
};

/// The cards on the table. Each pair has one card among the first half of them and one in the same place of the second.
class Cards {
public:
	enum class Side { back = 1, face, matched };

	explicit Cards(const CardPairs &board) : board(board) { deal(); }

	void deal();
	int count() const { return 2 * board.pairs; }
	Side side(int card) const { return sides[card - 1]; }
	/// Turns a card over if it lies face down.
	void turn(int card);
	/// Two cards are open, and no other can be turned before they have been compared.
	bool hasTwo() const { return open.size() == 2; }
	/// A pair stays, other cards are turned back.
	void compare();
	bool isSolved() const { return sides == std::vector(sides.size(), Side::matched); }

private:
	const CardPairs &board;
	std::vector<Side> sides;
	std::vector<int> open;
};

}
