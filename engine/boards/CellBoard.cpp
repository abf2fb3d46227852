#include "engine/boards/CellBoard.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>
#include <utility>

namespace engine {

std::vector<int> inOrder(int cells)
{
	std::vector<int> faces(cells);
	std::iota(faces.begin(), faces.end(), 1);
	return faces;
}

std::vector<int> backwards(int cells)
{
	std::vector<int> faces = inOrder(cells);
	std::ranges::reverse(faces);
	return faces;
}

std::vector<std::vector<int>> besideInGrid(int columns, int rows, int reach)
{
	std::vector<std::vector<int>> beside(columns * rows);
	for (int cell = 0; cell < columns * rows; ++cell)
		for (int other = 0; other < columns * rows; ++other) {
			const int across = std::abs(cell % columns - other % columns);
			const int down = std::abs(cell / columns - other / columns);
			if (cell != other && (!across || !down) && across + down <= reach)
				beside[cell].push_back(other + 1);
		}
	return beside;
}

bool Cells::maySwap(int from, int to) const
{
	if (from == to)
		return false;
	if (board.swap == CellBoard::Swap::any)
		return true;
	if (board.swap != CellBoard::Swap::neighbours && (isEmpty(from) || !isEmpty(to)))
		return false;
	const auto &near = board.beside[from - 1];
	return std::find(near.begin(), near.end(), to) != near.end();
}

int Cells::gapBeside(int cell) const
{
	const auto &near = board.beside[cell - 1];
	const auto gap = std::find_if(near.begin(), near.end(), [&](int other) { return maySwap(cell, other); });
	return gap == near.end() ? 0 : *gap;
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

bool Cells::addsUp(const std::vector<int> &line) const
{
	return std::accumulate(line.begin(), line.end(), 0, [&](int sum, int cell) { return sum + face(cell); }) ==
		   board.sum;
}

bool Cells::isSolved() const
{
	if (!board.lines.empty())
		return std::all_of(board.lines.begin(), board.lines.end(), [&](const auto &line) { return addsUp(line); });
	return std::equal(
		faces.begin(), faces.end(), board.goal.begin(), [](int face, int wanted) { return !wanted || face == wanted; });
}

}
