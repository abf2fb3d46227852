/*
 * Keeps both boards in one list of faces and joins them into a grid six columns wide to find
 * neighbours; go moves the chosen face there and the choice along with it.
 */
#include "engine/boards/TwinBoard.h"

#include <algorithm>
#include <utility>

namespace engine {

void Twins::deal()
{
	faces = dealt(board.pieces, cells, board.empty);
	chosen = 1;
	open = false;
}

/// The cell beside the chosen one; 0 for none.
int Twins::next(Direction direction) const
{
	const int row = rowOf(chosen) + downwards(direction);
	const int column = columnOf(chosen) + rightwards(direction);
	const bool changesBoard = column / columns != columnOf(chosen) / columns;
	if (row < 0 || row >= rows || column < 0 || column >= 2 * columns)
		return 0;
	// Crossing needs an open gate, and the top and bottom rows have none.
	if (changesBoard && (!open || row == 0 || row == rows - 1))
		return 0;
	// Row 1 and column 3 are the right board's first column: 12 + 3 + 0 + 1 gives cell 16.
	return column / columns * rows * columns + row * columns + column % columns + 1;
}

void Twins::go(Direction direction)
{
	const int to = next(direction);
	if (!to || face(to) != board.empty)
		return;
	std::swap(faces[chosen - 1], faces[to - 1]);
	chosen = to;
}

}
