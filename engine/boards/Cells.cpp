#include "engine/boards/Cells.h"

#include <algorithm>
#include <utility>

namespace engine {

bool Cells::maySwap(int from, int to) const
{
	if (from == to)
		return false;
	if (board.swap == CellBoard::Swap::any)
		return true;
	if (board.swap == CellBoard::Swap::hop && (isEmpty(from) || !isEmpty(to)))
		return false;
	const auto &near = board.beside[from - 1];
	return std::find(near.begin(), near.end(), to) != near.end();
}

void Cells::swap(int from, int to)
{
	std::swap(faces[from - 1], faces[to - 1]);
}

void Cells::turn(std::size_t wheel)
{
	const auto &cells = board.wheels[wheel];
	const int last = face(cells.back());
	for (std::size_t place = cells.size() - 1; place > 0; --place)
		faces[cells[place] - 1] = face(cells[place - 1]);
	faces[cells.front() - 1] = last;
}

bool Cells::isSolved() const
{
	return std::equal(
		faces.begin(), faces.end(), board.goal.begin(), [](int face, int wanted) { return !wanted || face == wanted; });
}

}
