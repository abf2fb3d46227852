#pragma once

#include "engine/Level.h"

namespace engine {

/// A board of faces on numbered cells, as it lies before a player.
class Cells {
public:
	explicit Cells(const CellBoard &board) : board(board), faces(board.start) {}

	void deal() { faces = board.start; }
	int face(int cell) const { return faces[cell - 1]; }
	bool isEmpty(int cell) const { return board.swap == CellBoard::Swap::hop && face(cell) == board.empty; }
	/// Cells up to this one take touches.
	int touchable() const { return int(board.swap == CellBoard::Swap::any ? faces.size() : board.beside.size()); }
	/// Whether the board's rule lets these two change places.
	bool maySwap(int from, int to) const;
	void swap(int from, int to);
	/// Moves every face of a wheel on to the wheel's next cell.
	void turn(std::size_t wheel);
	bool isSolved() const;

private:
	const CellBoard &board;
	std::vector<int> faces;
};

}
