/*
 * Numbers the cells of the drawn shape once and then keeps one face per cell, so that a slide is a
 * series of next and move, one cell at a time.
 */
#include "engine/boards/SlidingPieces.h"

#include <algorithm>
#include <utility>

namespace engine {

Pieces::Pieces(const SlidingPieces &board) : board(board)
{
	for (int row = 0; row < int(board.shape.size()); ++row)
		for (int column = 0; column < int(board.shape[row].size()); ++column)
			if (board.shape[row][column] == '#')
				cells.push_back({column, row});
	// Cells were gathered row by row, and the stable sort keeps that order within a column. In a
	// square of four, cell 2 is right of cell 1, or below it when counting down.
	if (board.countsDown)
		std::stable_sort(
			cells.begin(), cells.end(), [](const Place &one, const Place &other) { return one.column < other.column; });
	deal();
}

void Pieces::deal()
{
	faces = dealt(board.pieces, cells.size(), board.empty);
}

int Pieces::next(int cell, Direction direction) const
{
	const Place &from = cells[cell - 1];
	const Place wanted = {from.column + rightwards(direction), from.row + downwards(direction)};
	const auto found = std::find(cells.begin(), cells.end(), wanted);
	const int next = int(found - cells.begin()) + 1;
	// A place off the board gives a number past the last cell, so the end is tested before isEmpty
	// reads a face.
	return found != cells.end() && isEmpty(next) ? next : 0;
}

void Pieces::move(int from, int to)
{
	std::swap(faces[from - 1], faces[to - 1]);
}

}
