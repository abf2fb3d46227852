#include "movies/boards/BoardCheck.h"

#include <algorithm>
#include <numeric>
#include <set>

namespace movies {

/// Each slide swaps the gap with a face. Where the cells can be coloured like a chessboard, it also changes the colour
/// that the gap stands on, so the gap's way tells whether the swaps are even or odd.
static bool canSlideHome(const engine::CellBoard &board)
{
	std::vector<int> colours(board.start.size(), 0);
	std::vector<int> next = {1};
	colours.front() = 1;
	while (!next.empty()) {
		const int cell = next.back();
		next.pop_back();
		for (const int other : board.beside[cell - 1]) {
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

/// Its faces have to be those of its goal, and of all their orders sliding reaches but half.
static bool isWinnable(const engine::CellBoard &board)
{
	if (!board.lines.empty())
		return true;
	for (const int wanted : board.goal)
		if (wanted && std::ranges::count(board.goal, wanted) > std::ranges::count(board.start, wanted))
			return false;
	const bool allDiffer = std::set<int>(board.goal.begin(), board.goal.end()).size() == board.goal.size();
	return board.swap != engine::CellBoard::Swap::slide || !allDiffer || canSlideHome(board);
}

using Pairs = std::vector<std::pair<int, int>>;

/// The groups in which things hang together that are joined by pairs, as one number for each thing.
static std::vector<int> groupsOf(int things, const Pairs &pairs)
{
	std::vector<int> groups(things + 1);
	std::iota(groups.begin(), groups.end(), 0);
	for (const auto &[one, other] : pairs)
		std::ranges::replace(groups, int(groups[other]), int(groups[one]));
	return groups;
}

/// What one dial goes on its partner goes back, so the sum of each group stays, but for whole turns.
static bool isWinnable(const engine::CoupledDials &board)
{
	const int dials = int(board.partner.size());
	Pairs pairs;
	for (int dial = 1; dial <= dials; ++dial)
		pairs.emplace_back(dial, board.partner[dial - 1]);
	const std::vector<int> groups = groupsOf(dials, pairs);
	std::vector<int> turns(groups.size());
	for (int dial = 1; dial <= dials; ++dial)
		turns[groups[dial]] += board.goal[dial - 1] - board.start[dial - 1];
	return std::ranges::all_of(turns, [&](int sum) { return sum % board.faces == 0; });
}

/// A stroke leaves each star as often as it comes there, but for its two ends, and never jumps to another figure.
static bool isWinnable(const engine::StrokePath &board)
{
	const std::vector<int> figures = groupsOf(board.nodes, board.lines);
	for (int node = 1; node <= board.nodes; ++node) {
		const auto lines = std::ranges::count_if(
			board.lines, [&](const auto &line) { return line.first == node || line.second == node; });
		const bool isOneEnd = (node == board.from) != (node == board.to);
		if (lines % 2 != isOneEnd || (lines && figures[node] != figures[board.from]))
			return false;
	}
	return true;
}

static bool isWinnable(const engine::ArrowMaze &board)
{
	return !wayOut(engine::Maze(board)).empty();
}

static bool isWinnable(const engine::LightMemory &board)
{
	return board.shown < board.cells;
}

static bool isWinnable(const engine::TurningPieces &board)
{
	return std::ranges::all_of(board.start, [&](int angle) { return angle % board.step == 0; });
}

/// Nothing belongs in the cells that isn't there.
static bool isWinnable(const engine::SwapCarriage &board)
{
	std::multiset<int> there(board.start.begin(), board.start.end());
	there.insert(board.holders.begin(), board.holders.end());
	return std::ranges::includes(there, std::multiset<int>(board.goal.begin(), board.goal.end()));
}

/// Pieces can go round each other, so only two that begin or belong on the same cell are in each other's way.
static bool isWinnable(const engine::TwinBoard &board)
{
	std::set<int> starts;
	std::set<int> ends;
	return std::ranges::all_of(board.pieces,
		[&](const engine::Piece &piece) { return starts.insert(piece.from).second && ends.insert(piece.to).second; });
}

bool canBeWon(const engine::Board &board)
{
	return std::visit(
		[](const auto &kind) {
			if constexpr (requires { kind.start.size() + kind.goal.size(); })
				if (kind.start.size() != kind.goal.size())
					return false;
			if constexpr (requires { isWinnable(kind); })
				return isWinnable(kind);
			return true;
		},
		board);
}

/// Goes on from the last field of the way, but not over the same field again.
static bool findEnd(const engine::Maze &maze, std::vector<engine::Maze::Field> &way)
{
	const engine::Maze::Field at = way.back();
	if (at == maze.end())
		return true;
	for (const engine::Direction next : engine::allDirections) {
		const engine::Maze::Field field = {at.column + engine::rightwards(next), at.row + engine::downwards(next)};
		if (!maze.isOpen(at, next) || std::ranges::count(way, field))
			continue;
		way.push_back(field);
		if (findEnd(maze, way))
			return true;
		way.pop_back();
	}
	return false;
}

std::vector<engine::Maze::Field> wayOut(const engine::Maze &maze)
{
	std::vector<engine::Maze::Field> way = {maze.start()};
	return findEnd(maze, way) ? way : std::vector<engine::Maze::Field>();
}

}
