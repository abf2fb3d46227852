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

/// It points to its line.
static void drawCard(const BoardCanvas &canvas, const std::multiset<int> &faces, Point head, bool isAbove)
{
	const double scale = canvas.look.size / 58;
	const double half = faces.size() * 15.5;
	const std::string side = number(half);
	const std::string shape = "M-" + side + " -16H" + side + "V14H7L0 21L-7 14H-" + side + 'Z';
	const pugi::xml_node card = Pen::add(canvas.into, "g", {{"transform", translate(head, scale)}});
	const pugi::xml_node paper = Pen::add(card, "g", {{"transform", isAbove ? "" : "rotate(-90)"}});
	Pen::add(
		paper, "path", {{"d", shape}, {"fill", "#140806"}, {"fill-opacity", ".5"}, {"transform", "translate(2 3)"}});
	Pen::add(paper, "path", {{"d", shape}, {"fill", "#fff4d8"}, {"stroke", "#d8963c"}, {"stroke-width", "2.5"}});
	for (double along = 15 - 15.0 * faces.size(); const int face : faces) {
		canvas.pen.face(card, canvas.look.faces, face, square(28, isAbove ? Point{along, -1} : Point{-1, along}));
		along += 30;
	}
}

void drawHeadCards(const BoardCanvas &canvas, const std::vector<int> &goal, const std::vector<int> &tray)
{
	Cards rows;
	Cards columns;
	std::vector<Place> places;
	for (const int cell : tray) {
		const Point at = canvas.look.cell(cell);
		const Place place = {int(std::lround(at.y)), int(std::lround(at.x)), goal[cell - 1]};
		rows[place.row].insert(place.face);
		columns[place.column].insert(place.face);
		places.push_back(place);
	}
	if (leaveOpen(rows, columns, places))
		throw std::runtime_error("The cards of a board leave open who belongs on cell " + std::to_string(tray.front()) +
								 " and its neighbours.");

	const double away = canvas.look.size * 1.05;
	for (const auto &[x, column] : columns)
		drawCard(canvas, column, {double(x), rows.begin()->first - away}, true);
	for (const auto &[y, row] : rows)
		drawCard(canvas, row, {columns.begin()->first - away, double(y)}, false);
}

}
