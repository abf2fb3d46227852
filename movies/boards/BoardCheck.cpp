#include "movies/boards/BoardCheck.h"

#include <algorithm>
#include <numeric>
#include <set>

namespace movies {

namespace {

using Numbers = std::vector<int>;

/// How many cells a board has. Each kind says so of itself, for all that is asked about its cells.
struct CellCount {
	static int of(const engine::CellBoard &board) { return int(board.start.size()); }
	static int of(const engine::CoupledDials &board) { return int(board.start.size()); }
	static int of(const engine::StrokePath &board) { return board.nodes; }
	static int of(const engine::LightMemory &board) { return board.cells; }
	static int of(const engine::SwapCarriage &board) { return int(board.start.size()); }
	static int of(const engine::CardPairs &board) { return 2 * board.pairs; }
	static int of(const engine::TwinBoard &) { return engine::Twins::cells; }
	/// They lie in each other.
	static int of(const engine::TurningPieces &) { return 1; }
	static int of(const engine::ArrowMaze &board)
	{
		return board.plan.empty() ? 0 : int(board.plan.size() / 2 * (board.plan.front().size() / 2));
	}
	static int of(const engine::SlidingPieces &board)
	{
		return std::accumulate(board.shape.begin(), board.shape.end(), 0,
			[](int sum, const std::string &row) { return sum + int(std::ranges::count(row, '#')); });
	}
};

/// All numbers by which a table means a cell of its board. Many kinds have none.
struct NamedCells {
	static Numbers of(const auto &) { return {}; }
	static Numbers of(const engine::CoupledDials &board) { return board.partner; }
	static Numbers of(const engine::SlidingPieces &board) { return cellsOf(board.pieces); }
	static Numbers of(const engine::TwinBoard &board) { return cellsOf(board.pieces); }
	static Numbers of(const engine::StrokePath &board)
	{
		Numbers cells = {board.from, board.to};
		for (const auto &[from, to] : board.lines)
			cells.insert(cells.end(), {from, to});
		return cells;
	}
	static Numbers of(const engine::CellBoard &board)
	{
		Numbers cells;
		for (const auto *lists : {&board.beside, &board.wheels, &board.lines})
			for (const Numbers &list : *lists)
				cells.insert(cells.end(), list.begin(), list.end());
		return cells;
	}

private:
	static Numbers cellsOf(const std::vector<engine::Piece> &pieces)
	{
		Numbers cells;
		for (const engine::Piece &piece : pieces)
			cells.insert(cells.end(), {piece.from, piece.to});
		return cells;
	}
};

}

int cellCount(const engine::Board &board)
{
	return std::visit([](const auto &kind) { return CellCount::of(kind); }, board);
}

std::optional<int> strayCell(const engine::Board &board)
{
	for (const int cell : std::visit([](const auto &kind) { return NamedCells::of(kind); }, board))
		if (cell < 1 || cell > cellCount(board))
			return cell;
	return {};
}

/// Whether a wheel does nothing that slides couldn't do, wherever the gap is. A turn makes one swap less than the wheel
/// has cells: if these are odd, the gap has to come to the other colour, and otherwise to stay on its own.
static bool turnsLikeSlides(const Numbers &wheel, const std::vector<int> &colours)
{
	const bool areOdd = wheel.size() % 2 == 0;
	const bool mayMissGap = wheel.size() < colours.size();
	if (areOdd && mayMissGap)
		return false;
	for (std::size_t place = 0; place < wheel.size(); ++place) {
		const int next = wheel[(place + 1) % wheel.size()];
		if (areOdd != (colours[wheel[place] - 1] != colours[next - 1]))
			return false;
	}
	return true;
}

/// Each slide swaps the gap with a face. Where the cells can be coloured like a chessboard, it also changes the colour
/// that the gap stands on, so the gap's way tells whether the swaps are even or odd.
static bool canSlideHome(const engine::CellBoard &board)
{
	if (board.beside.size() < board.start.size() || !std::ranges::count(board.start, board.empty))
		return true;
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
	const auto turnsOtherwise = [&](const Numbers &wheel) { return !turnsLikeSlides(wheel, colours); };
	if (std::ranges::count(colours, 0) || std::ranges::any_of(board.wheels, turnsOtherwise))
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

/// Whether players can move anything at all.
static bool canMove(const engine::CellBoard &board)
{
	const engine::Cells cells(board);
	for (int from = 1; from <= cells.touchable(); ++from)
		for (int to = 1; to <= int(board.start.size()); ++to)
			if (cells.maySwap(from, to))
				return true;
	return !board.wheels.empty();
}

/// Whether a wheel or a line leads on from cell to cell.
static bool isChain(const Numbers &cells)
{
	return cells.size() > 1 && std::set<int>(cells.begin(), cells.end()).size() == cells.size();
}

/// Its faces have to be those of its goal, and of all their orders sliding reaches but half.
static bool isWinnable(const engine::CellBoard &board)
{
	if (board.beside.size() > board.start.size() || !canMove(board) || !std::ranges::all_of(board.wheels, isChain) ||
		!std::ranges::all_of(board.lines, isChain))
		return false;
	engine::CellBoard solved = board;
	solved.start = board.goal;
	if (!engine::Cells(solved).isSolved())
		return false;
	for (const int wanted : board.goal)
		if (wanted && std::ranges::count(board.goal, wanted) > std::ranges::count(board.start, wanted))
			return false;
	const bool isOnlyOrder = board.lines.empty() && std::ranges::is_permutation(board.start, board.goal) &&
							 std::set<int>(board.goal.begin(), board.goal.end()).size() == board.goal.size();
	return board.swap != engine::CellBoard::Swap::slide || !isOnlyOrder || canSlideHome(board);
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
	const int dials = int(board.start.size());
	const auto hasFace = [&](int face) { return 1 <= face && face <= board.faces; };
	if (int(board.partner.size()) != dials || !std::ranges::all_of(board.start, hasFace) ||
		!std::ranges::all_of(board.goal, hasFace))
		return false;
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
	return !board.lines.empty();
}

/// Whether its fields are a rectangle within a whole outer wall, and the way begins and ends on some of them.
/// Corners may be left out: nobody passes there.
static bool isMaze(const std::vector<std::string> &plan)
{
	std::string edge;
	std::string fields;
	for (std::size_t row = 0; row < plan.size(); ++row) {
		if (plan[row].size() != plan.front().size())
			return false;
		if (row % 2) {
			edge += {plan[row].front(), plan[row].back()};
			fields += plan[row];
		}
	}
	for (std::size_t column = 1; column < plan.front().size(); column += 2)
		edge += {plan.front()[column], plan.back()[column]};
	return plan.size() % 2 && edge.find_first_of(" SE") == edge.npos && fields.find('S') != fields.npos &&
		   fields.find('E') != fields.npos;
}

static bool isWinnable(const engine::ArrowMaze &board)
{
	return board.field > 0 && board.step > 0 && isMaze(board.plan) && !wayOut(engine::Maze(board)).empty();
}

static bool isWinnable(const engine::LightMemory &board)
{
	return 0 < board.shown && board.shown < board.cells && board.stages > 0;
}

/// Two that begin or belong on the same cell are in each other's way, and what looks like an empty cell can't be
/// chosen.
static bool haveOwnCells(const std::vector<engine::Piece> &pieces, int empty)
{
	std::set<int> starts;
	std::set<int> ends;
	return !pieces.empty() && std::ranges::all_of(pieces, [&](const engine::Piece &piece) {
		return piece.face != empty && starts.insert(piece.from).second && ends.insert(piece.to).second;
	});
}

static bool isWinnable(const engine::SlidingPieces &board)
{
	return board.cellName.find('#') != board.cellName.npos && haveOwnCells(board.pieces, board.empty);
}

static bool isWinnable(const engine::TurningPieces &board)
{
	return board.step > 0 && !board.start.empty() &&
		   std::ranges::all_of(board.start, [&](int angle) { return angle % board.step == 0; });
}

/// Nothing belongs in the cells that isn't there.
static bool isWinnable(const engine::SwapCarriage &board)
{
	if (board.holders.size() != 2 || board.apart < 1 || board.apart >= int(board.start.size()))
		return false;
	std::multiset<int> there(board.start.begin(), board.start.end());
	there.insert(board.holders.begin(), board.holders.end());
	return std::ranges::includes(there, std::multiset<int>(board.goal.begin(), board.goal.end()));
}

static bool isWinnable(const engine::TwinBoard &board)
{
	return haveOwnCells(board.pieces, board.empty);
}

bool canBeWon(const engine::Board &board)
{
	if (cellCount(board) < 1 || strayCell(board))
		return false;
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

/// Goes on from the last field of the way, but never over a field again that it has seen.
static bool findEnd(
	const engine::Maze &maze, std::vector<engine::Maze::Field> &seen, std::vector<engine::Maze::Field> &way)
{
	const engine::Maze::Field at = way.back();
	seen.push_back(at);
	if (at == maze.end())
		return true;
	for (const engine::Direction next : engine::allDirections) {
		const engine::Maze::Field field = {at.column + engine::rightwards(next), at.row + engine::downwards(next)};
		if (!maze.isOpen(at, next) || std::ranges::count(seen, field))
			continue;
		way.push_back(field);
		if (findEnd(maze, seen, way))
			return true;
		way.pop_back();
	}
	return false;
}

std::vector<engine::Maze::Field> wayOut(const engine::Maze &maze)
{
	std::vector<engine::Maze::Field> seen;
	std::vector<engine::Maze::Field> way = {maze.start()};
	return findEnd(maze, seen, way) ? way : std::vector<engine::Maze::Field>();
}

}
