#pragma once

#include <vector>

namespace engine {

/// A row of cells above a carriage with two holders. It goes along the row, and where it is lifted, its holders trade
/// what they hold for what is in the cells above them.
struct SwapCarriage {
	std::vector<int> start;
	std::vector<int> goal;
	/// What the holders hold at the start, and how many cells they are apart.
	std::vector<int> holders;
	int apart = 2;
};

/// The carriage below its cells, as a player has left it.
class Carriage {
public:
	explicit Carriage(const SwapCarriage &board)
		: board(board), cells(board.start), held(board.holders), at((places() + 1) / 2)
	{
	}

	/// The carriage stays where it is.
	void deal();
	int face(int cell) const { return cells[cell - 1]; }
	int holder(int number) const { return held[number - 1]; }
	/// The cell above the first holder.
	int place() const { return at; }
	/// Goes so many cells to the right, unless the row ends.
	void go(int by);
	void lift();
	bool isSolved() const { return cells == board.goal; }

private:
	int places() const { return int(board.start.size()) - board.apart; }

	const SwapCarriage &board;
	std::vector<int> cells;
	std::vector<int> held;
	int at;
};

}
