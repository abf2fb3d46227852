#include "engine/boards/CellBoard.h"

#include <algorithm>
#include <cstdlib>
#include <functional>
#include <iterator>
#include <map>
#include <numeric>
#include <set>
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

std::vector<int> Cells::besideOf(int cell) const
{
	return cell <= int(board.beside.size()) ? board.beside[cell - 1] : std::vector<int>();
}

bool Cells::maySwap(int from, int to) const
{
	if (from == to)
		return false;
	if (board.swap == CellBoard::Swap::any)
		return true;
	if (board.swap != CellBoard::Swap::neighbours && (isEmpty(from) || !isEmpty(to)))
		return false;
	return std::ranges::count(besideOf(from), to) > 0;
}

std::vector<int> Cells::wayToGap(int cell) const
{
	// All shortest ways at once, one cell longer each time.
	std::vector<std::vector<int>> ways = {{}};
	std::set<int> passed = {cell};
	std::vector<std::vector<int>> there;
	while (!isEmpty(cell) && there.empty() && !ways.empty()) {
		std::vector<std::vector<int>> longer;
		for (const auto &way : ways)
			for (const int next : besideOf(way.empty() ? cell : way.back()))
				if (!passed.contains(next)) {
					longer.push_back(way);
					longer.back().push_back(next);
				}
		for (const auto &way : longer) {
			passed.insert(way.back());
			if (isEmpty(way.back()))
				there.push_back(way);
		}
		ways = std::move(longer);
	}
	const auto facesAfter = [&](const std::vector<int> &way) {
		Cells moved = *this;
		moved.push(cell, way);
		return moved.faces;
	};
	const bool isClear = !there.empty() && std::ranges::all_of(there, [&](const auto &way) {
		return facesAfter(way) == facesAfter(there.front());
	});
	return isClear ? there.front() : std::vector<int>();
}

void Cells::push(int cell, const std::vector<int> &way)
{
	for (std::size_t place = way.size() - 1; place > 0; --place)
		swap(way[place - 1], way[place]);
	swap(cell, way.front());
}

std::vector<Cells::Move> Cells::movesOf(int cell, bool mayTurn) const
{
	std::vector<Move> moves;
	for (int next = 1; next <= int(faces.size()); ++next)
		if (maySwap(cell, next))
			moves.push_back({.to = next});
	for (std::size_t wheel = 0; mayTurn && wheel < board.wheels.size(); ++wheel) {
		const auto &ring = board.wheels[wheel];
		const std::size_t place = std::ranges::find(ring, cell) - ring.begin();
		for (std::size_t steps = 1; place < ring.size() && steps < ring.size(); ++steps)
			moves.push_back({ring[(place + steps) % ring.size()], wheel, steps});
	}
	return moves;
}

std::vector<Cells::Move> Cells::movesTo(int from, int to, bool mayTurn) const
{
	struct Reached {
		Cells cells;
		std::vector<Move> moves;
	};
	std::map<int, Reached> reached = {{from, {*this, {}}}};
	std::vector<int> inOrder = {from};
	for (std::size_t at = 0; at < inOrder.size() && !reached.contains(to); ++at) {
		const int cell = inOrder[at];
		for (const Move &move : reached.at(cell).cells.movesOf(cell, mayTurn)) {
			if (reached.contains(move.to))
				continue;
			Reached next = reached.at(cell);
			next.cells.make(cell, move);
			next.moves.push_back(move);
			reached.emplace(move.to, std::move(next));
			inOrder.push_back(move.to);
		}
	}
	return reached.contains(to) ? reached.at(to).moves : std::vector<Move>();
}

std::vector<Cells::Move> Cells::movesTo(int from, int to) const
{
	std::vector<Move> moves = swapsTo(from, to);
	if (moves.empty())
		moves = carry(from, to);
	return moves.empty() ? movesTo(from, to, true) : moves;
}

/// Where two wheels cross in one cell: one fetches the place that the piece is to have, the other moves the piece into
/// it, and both turn back. So only two more pieces move on, and those at home stay there if there is another way.
std::vector<Cells::Move> Cells::carry(int from, int to) const
{
	const auto steps = [](const std::vector<int> &wheel, int start, int end) {
		return (std::ranges::find(wheel, end) - std::ranges::find(wheel, start) + wheel.size()) % wheel.size();
	};
	const auto isIn = [](const std::vector<int> &wheel, int cell) { return std::ranges::count(wheel, cell) > 0; };
	std::vector<Move> best;
	int mostHome = -1;
	for (std::size_t own = 0; own < board.wheels.size(); ++own)
		for (std::size_t other = 0; other < board.wheels.size(); ++other) {
			const auto &first = board.wheels[own];
			const auto &second = board.wheels[other];
			std::vector<int> crossing;
			std::ranges::copy_if(first, std::back_inserter(crossing), [&](int cell) { return isIn(second, cell); });
			if (crossing.size() != 1 || crossing[0] == from || crossing[0] == to || !isIn(first, from) ||
				!isIn(second, to) || std::min(first.size(), second.size()) < 3)
				continue;
			const std::vector<Move> moves = {{from, other, steps(second, to, crossing[0])},
				{crossing[0], own, steps(first, from, crossing[0])}, {to, other, steps(second, crossing[0], to)},
				{to, own, steps(first, crossing[0], from)}};
			Cells after = *this;
			for (const Move &move : moves)
				after.make(from, move);
			if (after.countHome() > mostHome) {
				mostHome = after.countHome();
				best = moves;
			}
		}
	return best;
}

int Cells::countHome() const
{
	return std::inner_product(faces.begin(), faces.end(), board.goal.begin(), 0, std::plus(), std::equal_to());
}

void Cells::make(int from, const Move &move)
{
	if (!move.steps)
		swap(from, move.to);
	for (std::size_t step = 0; step < move.steps; ++step)
		turn(move.wheel);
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

bool Cells::canBeWon() const
{
	if (!board.lines.empty())
		return true;
	for (const int wanted : board.goal)
		if (wanted && std::ranges::count(board.goal, wanted) > std::ranges::count(board.start, wanted))
			return false;
	const bool allDiffer = std::set<int>(board.goal.begin(), board.goal.end()).size() == board.goal.size();
	const bool onlySlides = board.swap == CellBoard::Swap::slide && board.wheels.empty();
	return !onlySlides || !allDiffer || canSlideHome();
}

/// Each slide swaps the gap with a face. Where the cells can be coloured like a chessboard, it also changes the colour
/// that the gap stands on, so the gap's way tells whether the swaps are even or odd.
bool Cells::canSlideHome() const
{
	std::vector<int> colours(board.start.size(), 0);
	std::vector<int> next = {1};
	colours.front() = 1;
	while (!next.empty()) {
		const int cell = next.back();
		next.pop_back();
		for (const int other : besideOf(cell)) {
			int &colour = colours[other - 1];
			if (colour == colours[cell - 1])
				return true;
			if (!colour)
				next.push_back(other);
			colour = -colours[cell - 1];
		}
	}
	if (std::ranges::count(colours, 0))
		return true;
	const auto colourOfGap = [&](const std::vector<int> &faces) {
		return colours[std::ranges::find(faces, board.empty) - faces.begin()];
	};
	bool isEven = true;
	std::vector<int> order = board.start;
	for (std::size_t cell = 0; cell < order.size(); ++cell)
		while (order[cell] != board.goal[cell]) {
			std::swap(order[cell], order[std::ranges::find(board.goal, order[cell]) - board.goal.begin()]);
			isEven = !isEven;
		}
	return isEven == (colourOfGap(board.start) == colourOfGap(board.goal));
}

}
