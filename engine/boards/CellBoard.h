#pragma once

#include <cstddef>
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
	/// Where there are lines, the faces of each have to add up to the sum, and the goal is only one way to do it.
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
/// The same from the last number down to 1.
std::vector<int> backwards(int cells);
/// What lies beside each cell of a grid that is numbered row by row: the cells up to so far away in its row and column.
std::vector<std::vector<int>> besideInGrid(int columns, int rows, int reach = 1);

/// The faces as they lie before a player.
class Cells {
public:
	explicit Cells(const CellBoard &board) : board(board), faces(board.start) {}

	void deal() { faces = board.start; }
	int face(int cell) const { return faces[cell - 1]; }
	bool isEmpty(int cell) const { return face(cell) == board.empty; }
	/// Cells up to this one take touches.
	int touchable() const { return int(board.swap == CellBoard::Swap::any ? faces.size() : board.beside.size()); }
	/// Whether the board's rule lets these two change places.
	bool maySwap(int from, int to) const;
	/// The empty cell that a piece can slide into; 0 for none.
	int gapBeside(int cell) const;
	void swap(int from, int to);
	/// Moves every face of a wheel on to the wheel's next cell.
	void turn(std::size_t wheel);
	bool isSolved() const;

private:
	bool addsUp(const std::vector<int> &line) const;

	const CellBoard &board;
	std::vector<int> faces;
};

}
