#pragma once

namespace engine {

/// Where something can go on a board, with the numbers that most boards give their arrows.
enum class Direction { up = 1, right, down, left };

constexpr Direction allDirections[] = {Direction::up, Direction::right, Direction::down, Direction::left};

/// How far to the right and down one step goes.
constexpr int rightwards(Direction direction)
{
	return direction == Direction::right ? 1 : direction == Direction::left ? -1 : 0;
}

constexpr int downwards(Direction direction)
{
	return direction == Direction::down ? 1 : direction == Direction::up ? -1 : 0;
}

}
