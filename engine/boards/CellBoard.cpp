#include "engine/boards/CellBoard.h"

#include <algorithm>
#include <cstdlib>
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

std::vector<int> Cells::shortestWay(int from, int to, const std::function<bool(int cell, int next)> &isStep) const
{
	std::map<int, std::vector<int>> ways = {{from, {}}};
	std::vector<int> reached = {from};
	for (std::size_t at = 0; at < reached.size() && !ways.contains(to); ++at)
		for (int next = 1; next <= int(faces.size()); ++next)
			if (!ways.contains(next) && isStep(reached[at], next)) {
				std::vector<int> way = ways[reached[at]];
				way.push_back(next);
				ways[next] = std::move(way);
				reached.push_back(next);
			}
	return ways[to];
}

std::vector<int> Cells::wayTo(int from, int to) const
{
	if (board.swap == CellBoard::Swap::any)
		return maySwap(from, to) ? std::vector{to} : std::vector<int>();
	const bool hops = board.swap == CellBoard::Swap::hop;
	if (hops && isEmpty(from))
		return {};
	return shortestWay(from, to, [&](int cell, int next) {
		const auto leads = [this](int one, int other) { return std::ranges::count(besideOf(one), other) > 0; };
		return hops ? isEmpty(next) && leads(cell, next) : leads(cell, next) || leads(next, cell);
	});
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

Cells::Turning Cells::turnTo(int from, int to) const
{
	for (std::size_t wheel = 0; wheel < board.wheels.size(); ++wheel) {
		const auto &cells = board.wheels[wheel];
		const auto start = std::ranges::find(cells, from);
		const auto end = std::ranges::find(cells, to);
		if (start != cells.end() && end != cells.end())
			return {wheel, (cells.size() + end - start) % cells.size()};
	}
	return {};
}

std::vector<Cells::Turning> Cells::turnsTo(int from, int to) const
{
	std::vector<Turning> turns;
	for (const int next : shortestWay(from, to, [this](int cell, int next) { return turnTo(cell, next).steps > 0; })) {
		turns.push_back(turnTo(from, next));
		from = next;
	}
	return turns;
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
