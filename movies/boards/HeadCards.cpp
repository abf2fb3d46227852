#include "movies/boards/HeadCards.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <span>
#include <stdexcept>
#include <utility>

namespace movies {

/// Who is on the card of each row or column, by how far down or right that is.
using Cards = std::map<int, std::multiset<int>>;

/// Who belongs on a cell where a row and a column cross.
struct Place {
	int row = 0;
	int column = 0;
	int face = 0;
};

/// Fills one place after the other in each way that the cards allow, until one of these isn't the right one. That is
/// found soonest among the last places, so the right faces come first.
static bool leaveOpen(Cards &rows, Cards &columns, std::span<const Place> places, bool isRight = true)
{
	if (places.empty())
		return !isRight;
	const Place &place = places.front();
	std::multiset<int> &row = rows[place.row];
	std::multiset<int> &column = columns[place.column];
	const auto leavesOpen = [&](int face) {
		if (!row.contains(face) || !column.contains(face))
			return false;
		auto inRow = row.extract(face);
		auto inColumn = column.extract(face);
		const bool isOpen = leaveOpen(rows, columns, places.subspan(1), isRight && face == place.face);
		row.insert(std::move(inRow));
		column.insert(std::move(inColumn));
		return isOpen;
	};
	std::set<int> others(row.begin(), row.end());
	others.erase(place.face);
	return leavesOpen(place.face) || std::ranges::any_of(others, leavesOpen);
}

/// A tray as its cards tell it.
struct Heads {
	std::vector<Place> places;
	Cards rows;
	Cards columns;
};

static Heads headsOf(const BoardLook &look, const std::vector<int> &goal, const std::vector<int> &tray)
{
	Heads heads;
	for (const int cell : tray) {
		const Point at = look.cell(cell);
		const Place place = {int(std::lround(at.y)), int(std::lround(at.x)), goal[cell - 1]};
		heads.rows[place.row].insert(place.face);
		heads.columns[place.column].insert(place.face);
		heads.places.push_back(place);
	}
	return heads;
}

/// On each card, faces lie in pairs, one above the other: a single row of many would reach over the next card.
static int pairsOf(const std::multiset<int> &faces)
{
	return largestShare(int(faces.size()), 2);
}

/// It points to its line.
static void drawCard(const BoardCanvas &canvas, const std::multiset<int> &faces, Point head, bool isAbove)
{
	const double scale = canvas.look.size / 58;
	const int count = int(faces.size());
	const int pairs = pairsOf(faces);
	const std::string side = number(std::min(count, 2) * 15.5);
	const std::string top = number(14 - 30 * pairs);
	const std::string shape = "M-" + side + ' ' + top + 'H' + side + "V14H7L0 21L-7 14H-" + side + 'Z';
	const pugi::xml_node card = Pen::add(canvas.into, "g", {{"transform", translate(head, scale)}});
	const pugi::xml_node paper = Pen::add(card, "g", {{"transform", isAbove ? "" : "rotate(-90)"}});
	Pen::add(
		paper, "path", {{"d", shape}, {"fill", "#140806"}, {"fill-opacity", ".5"}, {"transform", "translate(2 3)"}});
	Pen::add(paper, "path", {{"d", shape}, {"fill", "#fff4d8"}, {"stroke", "#d8963c"}, {"stroke-width", "2.5"}});
	const double out = 14 - 15.0 * pairs;
	const Point middle = isAbove ? Point{0, out} : Point{out, 0};
	for (int place = 0; const int face : faces) {
		const Point at = fromMiddle(place++, count, isAbove ? 2 : pairs);
		canvas.pen.face(card, canvas.look.faces, face, square(28, {middle.x + 30 * at.x, middle.y + 30 * at.y}));
	}
}

void drawHeadCards(const BoardCanvas &canvas, const std::vector<int> &goal, const std::vector<int> &tray)
{
	auto [places, rows, columns] = headsOf(canvas.look, goal, tray);
	if (leaveOpen(rows, columns, places))
		throw std::runtime_error("The cards of a board leave open who belongs on cell " + std::to_string(tray.front()) +
								 " and its neighbours.");

	const double away = canvas.look.size * 1.05;
	for (const auto &[x, column] : columns)
		drawCard(canvas, column, {double(x), rows.begin()->first - away}, true);
	for (const auto &[y, row] : rows)
		drawCard(canvas, row, {columns.begin()->first - away, double(y)}, false);
}

/// How far the cards on one side of a tray reach out from its cells.
static double reachOf(const BoardLook &look, const Cards &cards)
{
	int pairs = 0;
	for (auto card = cards.begin(), last = card; card != cards.end(); last = card++) {
		if (card != last && card->first - last->first < look.size)
			throw std::runtime_error(
				"The rows and columns of a board have to lie further apart, or their cards hide each other.");
		pairs = std::max(pairs, pairsOf(card->second));
	}
	return look.size * (0.33 + 0.52 * pairs);
}

Rect roomWithHeads(const BoardLook &look, const std::vector<int> &goal, const std::vector<int> &tray)
{
	const auto [places, rows, columns] = headsOf(look, goal, tray);
	const double left = reachOf(look, rows);
	const double above = reachOf(look, columns);
	Rect room;
	for (const int cell : tray)
		room = room.with(square(look.size, look.cell(cell)));
	room = {room.x - left, room.y - above, room.width + left, room.height + above};
	for (int cell = 1; cell <= int(look.cells.size()); ++cell)
		if (!std::ranges::count(tray, cell) && room.overlaps(square(look.size, look.cell(cell))))
			throw std::runtime_error(
				"The cells of a board hide what belongs on cell " + std::to_string(tray.front()) + '.');
	return room;
}

}
