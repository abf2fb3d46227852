#include "engine/boards/SwapCarriage.h"

#include <algorithm>
#include <set>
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

bool Carriage::canBeWon() const
{
	std::multiset<int> there(board.start.begin(), board.start.end());
	there.insert(board.holders.begin(), board.holders.end());
	const std::multiset<int> wanted(board.goal.begin(), board.goal.end());
	return std::includes(there.begin(), there.end(), wanted.begin(), wanted.end());
}

}
