/*
 * Moves the carriage only between places where both holders have a cell above them, and swaps both
 * pairs in one lift.
 */
#include "engine/boards/SwapCarriage.h"

#include <algorithm>
#include <utility>

namespace engine {

void Carriage::deal()
{
	cells = board.start;
	held = board.holders;
}

void Carriage::go(int by)
{
	at = std::clamp(at + by, 1, places());
}

void Carriage::lift()
{
	std::swap(cells[at - 1], held[0]);
	std::swap(cells[at - 1 + board.apart], held[1]);
}

}
