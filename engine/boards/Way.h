#pragma once

namespace engine {

/// The ways on a board, with the numbers that most boards give their arrows.
enum class Way { up = 1, right, down, left };

constexpr Way allWays[] = {Way::up, Way::right, Way::down, Way::left};

/// How far to the right and down one step goes.
constexpr int rightwards(Way way)
{
	return way == Way::right ? 1 : way == Way::left ? -1 : 0;
}

constexpr int downwards(Way way)
{
	return way == Way::down ? 1 : way == Way::up ? -1 : 0;
}

}
