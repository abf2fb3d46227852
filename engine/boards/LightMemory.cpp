#include "engine/boards/LightMemory.h"

#include <numeric>
#include <utility>

namespace engine {

Lights::Lights(const LightMemory &board, Chance chance) : board(board), chance(std::move(chance)), order(board.cells)
{
	std::iota(order.begin(), order.end(), 1);
}

void Lights::deal()
{
	lit = 0;
	shuffle();
}

void Lights::shuffle()
{
	pressed = 0;
	for (int &cell : order)
		std::swap(cell, order[chance(0, board.cells - 1)]);
}

bool Lights::press(int cell)
{
	if (cell != order[pressed])
		return false;
	++pressed;
	if (isStageOver())
		++lit;
	return true;
}

}
