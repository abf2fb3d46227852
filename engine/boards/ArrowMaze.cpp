#include "engine/boards/ArrowMaze.h"

#include <algorithm>

namespace engine {

// In shares of a field. The piece is so much smaller than its way that it finds a corner without counting steps.
static constexpr double wallWidth = 0.16;
static constexpr double pieceWidth = 0.4;

static stage::Rect around(stage::Point middle, double width, double height)
{
	return {middle.x - width / 2, middle.y - height / 2, width, height};
}

Maze::Maze(const ArrowMaze &board) : board(board), at(board.start)
{
	const double thick = board.field * wallWidth;
	const double length = board.field + thick;
	for (int row = 0; row < int(board.plan.size()); ++row)
		for (int column = 0; column < int(board.plan[row].size()); ++column) {
			// Lines and columns of walls lie half a field before the middles of the next fields.
			const stage::Point next = middleOf({column / 2, row / 2});
			if (board.plan[row][column] == '-')
				stones.push_back(around({next.x, next.y - board.field / 2}, length, thick));
			if (board.plan[row][column] == '|')
				stones.push_back(around({next.x - board.field / 2, next.y}, thick, length));
		}
}

Maze::Field Maze::find(char mark) const
{
	Field field;
	while (board.plan[field.row * 2 + 1].find(mark) == std::string::npos)
		++field.row;
	field.column = int(board.plan[field.row * 2 + 1].find(mark)) / 2;
	return field;
}

stage::Point Maze::middleOf(Field field) const
{
	const Field first = start();
	return {board.start.x + (field.column - first.column) * board.field,
		board.start.y + (field.row - first.row) * board.field};
}

bool Maze::isOpen(Field field, Direction direction) const
{
	return board.plan[field.row * 2 + 1 + downwards(direction)][field.column * 2 + 1 + rightwards(direction)] == ' ';
}

/// Feels for a wall with the edge that leads. It is short enough for a piece that has just run into one wall to go on
/// along it.
bool Maze::touchesWall(Direction direction) const
{
	const double size = board.field * pieceWidth;
	const double edge = 2;
	const double lead = (size - edge) / 2;
	const stage::Point middle = {at.x + rightwards(direction) * lead, at.y + downwards(direction) * lead};
	const stage::Rect feeler =
		rightwards(direction) ? around(middle, edge, size * 0.55) : around(middle, size * 0.55, edge);
	return std::any_of(stones.begin(), stones.end(), [&](const stage::Rect &wall) { return wall.overlaps(feeler); });
}

void Maze::go(Direction direction)
{
	const double step = touchesWall(direction) ? -board.step : board.step;
	at.x += rightwards(direction) * step;
	at.y += downwards(direction) * step;
}

bool Maze::isSolved() const
{
	const double size = board.field * pieceWidth;
	return around(middleOf(end()), size, size).overlaps(around(at, size, size));
}

}
