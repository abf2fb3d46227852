#pragma once

#include <vector>

namespace engine {

/// Cells that show faces. Faces change places by swapping two cells, by turning a wheel of cells, or both.
struct CellBoard {
	enum class Swap {
		none,
		/// A touched piece slides into the one empty cell, if that is beside it.
		slide,
		/// A chosen piece hops onto an empty cell beside it.
		hop,
		/// Two cells side by side change places.
		neighbours,
		/// Any two cells change places.
		any,
	};
	Swap swap = Swap::none;
	int empty = 0;
	/// The face of each cell, from cell 1 on. In the goal, 0 stands for any face.
	std::vector<int> start;
	std::vector<int> goal;
	/// In place of a goal: the faces of each of these lines of cells add up to this sum.
	std::vector<std::vector<int>> lines;
	int sum = 0;
	/// For each cell that takes taps, the cells beside it.
	std::vector<std::vector<int>> beside;
	/// Button K turns wheel K: each face moves on to the next cell of the list, the last to the first.
	std::vector<std::vector<int>> wheels;
	double seconds = 0.2;
	/// A chosen cell stays chosen when the board is dealt anew.
	bool keepsChoice = false;
};

/// 1, 2, 3 and so on: the goal of a board on which each cell shows its own number.
std::vector<int> inOrder(int cells);
/// What lies beside each cell of a grid that is numbered row by row: the cells up to so far away in its row and column.
std::vector<std::vector<int>> besideInGrid(int columns, int rows, int reach = 1);

}
