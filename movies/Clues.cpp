#include "movies/Clues.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace movies {

int columnsFor(int count, const Box &box)
{
	int best = 1;
	double largest = 0;
	for (int columns = 1; columns <= count; ++columns) {
		const int rows = (count + columns - 1) / columns;
		const double size = std::min(box.width / columns, box.height / rows);
		if (size > largest + 0.01) {
			largest = size;
			best = columns;
		}
	}
	return best;
}

Box cellOf(int index, int count, int columns, const Box &box)
{
	const int rows = (count + columns - 1) / columns;
	const double size = std::min(box.width / columns, box.height / rows);
	const int inRow = std::min(columns, count - index / columns * columns);
	const double left = box.middleX() - size * inRow / 2;
	const double top = box.middleY() - size * rows / 2;
	return {left + index % columns * size, top + index / columns * size, size, size};
}

std::vector<std::pair<int, int>> tracksOf(const engine::CellBoard &board)
{
	std::vector<std::pair<int, int>> tracks;
	for (std::size_t cell = 1; cell <= board.beside.size(); ++cell)
		for (int near : board.beside[cell - 1])
			if (int(cell) < near)
				tracks.emplace_back(cell, near);
	if (board.swap != engine::CellBoard::Swap::none)
		for (const auto &wheel : board.wheels)
			for (std::size_t place = 0; place < wheel.size(); ++place)
				tracks.emplace_back(wheel[place], wheel[(place + 1) % wheel.size()]);
	return tracks;
}

bool isCounting(const std::vector<int> &order)
{
	const std::set<int> buttons(order.begin(), order.end());
	int changes = 1;
	for (std::size_t at = 1; at < order.size(); ++at)
		changes += order[at] != order[at - 1];
	return changes == int(buttons.size()) && order.size() > 2 * buttons.size();
}

/// Goes on from the last node of the way until it has taken each line once and stands at the end.
static bool findWay(const engine::StrokePath &path, std::vector<bool> taken, std::vector<int> &way)
{
	if (way.size() == path.lines.size() + 1)
		return way.back() == path.to;
	for (std::size_t line = 0; line < path.lines.size(); ++line) {
		const auto [one, other] = path.lines[line];
		if (taken[line] || (one != way.back() && other != way.back()))
			continue;
		taken[line] = true;
		way.push_back(one == way.back() ? other : one);
		if (findWay(path, taken, way))
			return true;
		way.pop_back();
		taken[line] = false;
	}
	return false;
}

const engine::Row *Clues::needing(const std::string &clue) const
{
	for (const engine::Row &row : level.rows)
		if (std::find(row.clues.begin(), row.clues.end(), clue) != row.clues.end())
			return &row;
	return nullptr;
}

void Clues::draw(pugi::xml_node into, const std::string &clue, const Box &box)
{
	if (const engine::Row *lock = needing(clue)) {
		const auto own = std::find(lock->clues.begin(), lock->clues.end(), clue);
		drawPart(into, *lock, int(own - lock->clues.begin()), int(lock->clues.size()), box);
	}
	for (int challenge : {61, 62})
		if (!clue.empty() && level.challenge(challenge).clue == clue)
			drawGoal(into, challenge, box);
}

void Clues::drawPiece(pugi::xml_node into, const std::string &clue, int piece, int pieces, const Box &box)
{
	if (const engine::Row *lock = needing(clue))
		drawPart(into, *lock, piece, pieces, box);
}

/// An equal share of the answer, in the order in which the shares belong.
void Clues::drawPart(pugi::xml_node into, const engine::Row &lock, int part, int parts, const Box &box)
{
	if (parts == 1)
		return drawAnswer(into, lock, box);
	auto share = [&](const std::vector<int> &all) {
		const std::size_t count = all.size();
		return std::vector(all.begin() + count * part / parts, all.begin() + count * (part + 1) / parts);
	};
	engine::Row own = lock;
	if (auto *dials = std::get_if<engine::DialLock>(&own.mechanism))
		dials->answer = share(dials->answer);
	if (auto *buttons = std::get_if<engine::SequenceLock>(&own.mechanism))
		buttons->order = share(buttons->order);
	drawAnswer(into, own, box);
}

void Clues::drawAnswer(pugi::xml_node into, const engine::Row &lock, const Box &box)
{
	const Spot *spot = scenery.spot(lock.scene);
	const std::string faces = spot ? spot->faces : "digits";
	if (const auto *dials = std::get_if<engine::DialLock>(&lock.mechanism)) {
		// The faces stand in the same rows as the dials.
		const int count = int(dials->answer.size());
		const bool hasPlace = spot && pen.hasPlace(spot->prop, "lock");
		const Box place = hasPlace ? pen.placeIn(spot->prop, "lock") : Box{0, 0, 400, 100};
		drawFaces(into, faces, dials->answer, columnsFor(count, place), box);
	}
	if (const auto *buttons = std::get_if<engine::SequenceLock>(&lock.mechanism))
		isCounting(buttons->order) ? drawCounts(into, faces, buttons->order, box)
								   : drawOrder(into, faces, buttons->order, box);
}

void Clues::drawFaces(
	pugi::xml_node into, const std::string &faces, const std::vector<int> &shown, int columns, const Box &box)
{
	for (std::size_t index = 0; index < shown.size(); ++index) {
		Box cell = cellOf(int(index), int(shown.size()), columns, box);
		const double margin = cell.width * 0.08;
		pen.face(into, faces, shown[index],
			{cell.x + margin, cell.y + margin, cell.width - 2 * margin, cell.height - 2 * margin});
	}
}

/// The order goes line by line; little dots lead from one to the next.
void Clues::drawOrder(pugi::xml_node into, const std::string &faces, const std::vector<int> &order, const Box &box)
{
	const int count = int(order.size());
	const int columns = columnsFor(count, {0, 0, box.width, box.height * 1.2});
	// All lines begin at the left, as in a text.
	const int places = (count + columns - 1) / columns * columns;
	for (int index = 0; index < count; ++index) {
		const Box cell = cellOf(index, places, columns, box);
		drawFaces(into, faces, {order[index]}, 1, cell);
		if ((index + 1) % columns != 0 && index + 1 < count)
			Pen::add(into, "circle",
				{{"cx", number(cell.x + cell.width)}, {"cy", number(cell.middleY())}, {"r", number(cell.width * 0.045)},
					{"fill", "#6b4a2a"}});
	}
}

void Clues::drawCounts(pugi::xml_node into, const std::string &faces, const std::vector<int> &order, const Box &box)
{
	std::vector<std::pair<int, int>> counts;
	for (int button : order) {
		if (counts.empty() || counts.back().first != button)
			counts.emplace_back(button, 0);
		++counts.back().second;
	}
	// Under each face stands how often it is pressed.
	const int count = int(counts.size());
	const double width = std::min(box.width / count, box.height / 1.55);
	const double left = box.middleX() - width * count / 2;
	const double top = box.middleY() - width * 1.5 / 2;
	for (int index = 0; index < count; ++index) {
		const double middle = left + width * (index + 0.5);
		pen.face(into, faces, counts[index].first, {middle - width * 0.45, top, width * 0.9, width * 0.9});
		Pen::add(into, "text",
			{{"x", number(middle)}, {"y", number(top + width * 1.42)}, {"font-size", number(width * 0.52)},
				{"font-weight", "800"}, {"text-anchor", "middle"}, {"fill", "#5a3a1e"}})
			.text()
			.set(counts[index].second);
	}
}

void Clues::drawGoal(pugi::xml_node into, int challenge, const Box &box)
{
	const engine::Board &board = level.challenge(challenge).board;
	const BoardLook &whole = challenge == 61 ? scenery.board61 : scenery.board62;
	if (whole.cells.empty())
		return;
	const BoardLook look = whole.fitted(box.width, box.height);
	pugi::xml_node card = Pen::add(into, "g", {{"transform", translate(box.middleX(), box.middleY())}});
	if (const auto *path = std::get_if<engine::StrokePath>(&board))
		return drawStroke(card, *path, look);
	std::vector<int> goal;
	int empty = 0;
	if (const auto *cells = std::get_if<engine::CellBoard>(&board)) {
		goal = cells->goal;
		empty = cells->empty;
		for (const auto &[from, to] : tracksOf(*cells))
			Pen::line(card, look.cells[from - 1], look.cells[to - 1], "#c9a878", 3);
	}
	if (const auto *dials = std::get_if<engine::CoupledDials>(&board))
		goal = dials->goal;

	for (std::size_t index = 0; index < look.cells.size(); ++index) {
		const auto [x, y] = look.cells[index];
		Pen::add(card, "circle",
			{{"cx", number(x)}, {"cy", number(y)}, {"r", number(look.size * 0.46)}, {"fill", "#c9a878"}});
		if (goal[index] && goal[index] != empty)
			pen.face(card, look.faces, goal[index], {x - look.size / 2, y - look.size / 2, look.size, look.size});
	}
}

/// Shows the figure, where it begins and ends, and the first lines of a way that takes in all of them.
void Clues::drawStroke(pugi::xml_node into, const engine::StrokePath &path, const BoardLook &look)
{
	constexpr std::size_t told = 7;
	auto at = [&](int node) { return look.cells[node - 1]; };
	for (const auto &[from, to] : path.lines)
		Pen::line(into, at(from), at(to), "#c9a878", 4);

	std::vector<int> way = {path.from};
	findWay(path, std::vector(path.lines.size(), false), way);
	way.resize(std::min(way.size(), told + 1));
	for (std::size_t step = 1; step < way.size(); ++step) {
		const Point from = at(way[step - 1]);
		const Point to = at(way[step]);
		Pen::line(into, from, to, "#c2591f", 6);
		Pen::add(into, "path",
			{{"d", "M-8 -11L12 0L-8 11Z"}, {"fill", "#c2591f"},
				{"transform", translate((from.first + to.first) / 2, (from.second + to.second) / 2) + " rotate(" +
								  number(degrees(from, to)) + ')'}});
	}
	auto dot = [&](int node, const char *radius, const char *colour) {
		Pen::add(into, "circle",
			{{"cx", number(at(node).first)}, {"cy", number(at(node).second)}, {"r", radius}, {"fill", colour}});
	};
	for (int node = 1; node <= path.nodes; ++node)
		dot(node, "7", "#6b4a2a");
	dot(path.from, "12", "#3f8a5a");
	dot(path.to, "12", "#a8323e");
}

}
