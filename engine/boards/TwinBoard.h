#pragma once

#include "engine/boards/Direction.h"
#include "engine/boards/Piece.h"

#include <vector>

namespace engine {

/// Two boards of four rows and three columns, numbered one after the other and row by row. Pieces go from one to the
/// other through a gate in the two rows in the middle, which a lever opens and shuts.
struct TwinBoard {
	std::vector<Piece> pieces;
	/// The face of a cell without a piece.
	int empty = 5;
};

/// The two boards as a player has left them.
class Twins {
public:
	static constexpr int rows = 4;
	static constexpr int columns = 3;
	static constexpr int cells = 2 * rows * columns;

	explicit Twins(const TwinBoard &board) : board(board) { deal(); }

	/// From 0 on. The columns of the right board follow those of the left one.
	static int rowOf(int cell) { return (cell - 1) / columns % rows; }
	static int columnOf(int cell) { return (cell - 1) % columns + (cell > rows * columns ? columns : 0); }

	void deal();
	int face(int cell) const { return faces[cell - 1]; }
	bool isOpen() const { return open; }
	void turnLever() { open = !open; }
	/// Any cell can be chosen, even one without a piece.
	void choose(int cell) { chosen = cell; }
	bool hasChosenPiece() const { return face(chosen) != board.empty; }
	/// Moves what is on the chosen cell to the next one, if that is free and no shut gate is between them.
	void go(Direction direction);
	bool isSolved() const { return areHome(board.pieces, faces); }

private:
	int next(Direction direction) const;

	const TwinBoard &board;
	std::vector<int> faces;
	int chosen = 1;
	bool open = false;
};

}
