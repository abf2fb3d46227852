#include "movies/riddles/Shuffle.h"
#include "movies/riddles/InOrder.h"

#include <algorithm>

namespace movies {

/// Every row on the way, from the first to the last.
template<class Moves>
static Answers rowsAfter(Answer row, const Moves &moves)
{
	Answers rows = {row};
	for (const auto &[left, right] : moves) {
		std::swap(row[left], row[right]);
		rows.push_back(row);
	}
	return rows;
}

/// Whoever stops too early, or reads the moves from their end, must not be right by luck.
static bool isWorthIt(const Shuffle::Told &told, const Answer &answer)
{
	const Answers rows = rowsAfter(told.start, told.moves);
	const std::vector<std::pair<int, int>> back(told.moves.rbegin(), told.moves.rend());
	for (std::size_t move = 1; move < told.moves.size(); ++move)
		if (told.moves[move] == told.moves[move - 1])
			return false;
	return std::ranges::count(rows, answer) == 1 && rowsAfter(told.start, back).back() != answer;
}

Shuffle::Told Shuffle::tell(const Lock &lock) const
{
	constexpr int patience = 1000;
	Chance chance(lock.scene);
	Told told;
	for (int attempt = 0; attempt < patience; ++attempt) {
		told = {lock.answer, {}};
		for (int move = 0; move < moves; ++move) {
			const int left = chance.below(lock.length() - 1);
			const int right = std::min(lock.length() - 1, left + 1 + chance.below(2));
			told.moves.emplace_back(left, right);
		}
		told.start = rowsAfter(lock.answer, std::vector(told.moves.rbegin(), told.moves.rend())).back();
		if (isWorthIt(told, lock.answer))
			break;
	}
	return told;
}

static std::vector<Rect> drawRow(const Sheet &sheet, const Rect &box, const std::string &tray)
{
	const std::vector<Rect> places = cells(sheet.lock.length(), box, sheet.lock.length());
	const double edge = places.front().width * 0.08;
	Pen::rectangle(sheet.paper,
		{places.front().x - edge, places.front().y - edge,
			places.back().x + places.back().width - places.front().x + 2 * edge, places.front().height + 2 * edge},
		{{"rx", number(edge * 2.5)}, {"fill", tray}});
	for (const Rect &place : places)
		if (sheet.lock.hasDials)
			sheet.gap(sheet.paper, shrunk(place, 0.94));
		else
			Pen::add(sheet.paper, "use",
				{{"href", "#locks-button-up"}, {"transform", layInto(square(100), shrunk(place, 0.84))}});
	leadOn(sheet.lock, sheet.paper, places);
	return places;
}

/// Hangs it over a row, a little wider than that; returns how much room it takes.
static double drawAwning(const Sheet &sheet, const std::vector<Rect> &row, const std::string &awning)
{
	const double edge = row.front().width * 0.2;
	const double width = row.back().x + row.back().width - row.front().x + 2 * edge;
	const double height = width / 7;
	sheet.put(sheet.paper, awning, {row.front().x - edge, row.front().y - height, width, height});
	return height;
}

/// An arc with a head at both ends, from one place over to the other.
static void drawSwap(pugi::xml_node into, Point left, Point right, double size)
{
	const double rise = size * 0.95;
	Pen::add(into, "path",
		{{"d", 'M' + numbers(left) + 'C' + number(left.x) + ' ' + number(left.y - rise) + ' ' + number(right.x) + ' ' +
				   number(right.y - rise) + ' ' + numbers(right)},
			{"fill", "none"}, {"stroke", "#d8402c"}, {"stroke-width", number(size * 0.14)}});
	for (const Point &end : {left, right})
		Pen::add(
			into, "path", {{"d", "M-13 -12H13L0 9Z"}, {"fill", "#d8402c"}, {"transform", translate(end, size / 46)}});
}

/// What is moved, or a rod, with a knob at each place, and an arc between the two that change.
static void drawMove(const Sheet &sheet, const std::vector<Rect> &places, const std::pair<int, int> &move, double y,
	double size, const std::string &shaken)
{
	const pugi::xml_node into = sheet.paper;
	const auto middle = [&](int place) { return Point{places[place].middle().x, y}; };
	const int count = int(places.size());
	if (shaken.empty())
		Pen::line(into, middle(0), middle(count - 1), "#4a3a48", size * 0.34);
	else {
		const double height = Sheet::width * sheet.heightOf(shaken);
		sheet.put(into, shaken, {0, y - height / 2, Sheet::width, height});
	}
	const auto [left, right] = move;
	for (int place = 0; place < count; ++place) {
		const bool isMoved = place == left || place == right;
		if (isMoved)
			Pen::dot(into, middle(place), size * 0.29, "#4a3a48");
		Pen::dot(into, middle(place), size * (isMoved ? 0.23 : 0.13), isMoved ? "#fff4d8" : "#9a8a98");
	}
	drawSwap(into, {middle(left).x, y - size * 0.34}, {middle(right).x, y - size * 0.34}, size);
}

/// All stand covered on a tray, and hands are on the two that change.
static void drawCoveredMove(const Sheet &sheet, const std::vector<Rect> &places, const std::pair<int, int> &move,
	const Rect &room, const Shuffle &look)
{
	const double coverHeight = sheet.heightOf(look.cover);
	const double width = std::min(places.front().width * 0.86, room.height * 0.5 / coverHeight);
	const double ground = room.y + room.height * 0.94;
	const double top = ground - width * coverHeight;
	const double hand = width * 0.72;
	const double grip = top - hand * sheet.heightOf(look.hand) * 0.6;
	const double edge = places.front().width * 0.08;
	Pen::rectangle(sheet.paper,
		{places.front().x - edge, ground, places.back().x + places.back().width - places.front().x + 2 * edge,
			room.height * 0.05},
		{{"rx", "4"}, {"fill", look.tray}});
	const auto [left, right] = move;
	drawSwap(sheet.paper, {places[left].middle().x, grip}, {places[right].middle().x, grip}, room.height * 0.3);
	for (int place = 0; place < int(places.size()); ++place) {
		const double x = places[place].middle().x;
		sheet.put(sheet.paper, look.cover, {x - width / 2, top, width, width * coverHeight});
		if (place == left || place == right)
			sheet.put(sheet.paper, look.hand, {x - hand / 2, grip, hand, hand * sheet.heightOf(look.hand)});
	}
}

/// A dotted line down beside the moves, to the row in which they end.
static void leadDown(pugi::xml_node into, double top, const Rect &first)
{
	const Point turn = {first.x - 44, first.middle().y};
	Pen::add(into, "path",
		{{"d", 'M' + number(turn.x) + ' ' + number(top) + 'V' + number(turn.y) + "h18"}, {"fill", "none"},
			{"stroke", "#8c2434"}, {"stroke-width", "7"}, {"stroke-dasharray", "2 16"}, {"stroke-linecap", "round"}});
	Pen::arrowhead(into, turn, {turn.x + 30, turn.y}, 0.8, "#8c2434", 1.5);
}

/// Only the things themselves: what they stand on belongs to the room.
static void drawServed(const Sheet &sheet, const Shuffle::Told &told)
{
	const std::vector<Rect> places = cells(sheet.lock.length(), sheet.whole(), sheet.lock.length());
	for (std::size_t place = 0; place < places.size(); ++place)
		sheet.face(sheet.paper, told.start[place], places[place]);
}

/// The row as it was, then the moves, and last the row as it is, which is empty.
void Shuffle::draw(const Sheet &sheet, const Told &told) const
{
	if (!table.empty() && sheet.part > 0)
		return drawServed(sheet, told);
	sheet.backdrop(backdrop);
	const bool hasStart = sheet.part == 0;
	const bool hasMoves = !table.empty() || sheet.part == sheet.parts - 1;
	const Rect room = shrunk(sheet.whole(), 0.94);
	const double low = room.height * (cover.empty() ? 0.24 : 0.22);
	// A table is longer than its row. A backdrop has things on both sides, and both together lie between them.
	const double aside = table.empty() || backdrop.empty() ? 0 : (room.width - 140) / (sheet.lock.length() + 1);
	const auto rowBox = [&](double y, double height) {
		return shrunk({room.x + 70 + aside, y, room.width - 140 - aside, height}, 0.94);
	};
	const auto row = [&](double y, double height) { return drawRow(sheet, rowBox(y, height), tray); };
	if (!table.empty()) {
		const Rect first = cells(sheet.lock.length(), rowBox(room.y, low), sheet.lock.length()).front();
		const double width = first.width * (sheet.lock.length() + 1);
		sheet.put(sheet.paper, table, {first.x - first.width, room.y, width, width * sheet.heightOf(table)});
	} else if (hasStart) {
		const std::vector<Rect> places = row(room.y, hasMoves ? low : room.height);
		for (std::size_t place = 0; place < places.size(); ++place)
			if (told.start[place] > 0)
				sheet.face(sheet.paper, told.start[place], shrunk(places[place], 0.7));
	}
	if (!hasMoves)
		return;
	const std::vector<Rect> last = row(room.y + room.height - low, low);
	const double top = room.y + (hasStart ? low : 0);
	const double roof = awning.empty() ? 0 : drawAwning(sheet, last, awning);
	const double high = (room.y + room.height - low - roof - top) / double(told.moves.size());
	const double size = std::min(high * 0.62, last.front().width * 0.6);
	leadDown(sheet.paper, top + 6, last.front());
	for (std::size_t step = 0; step < told.moves.size(); ++step) {
		const double y = top + high * double(step);
		if (cover.empty())
			drawMove(sheet, last, told.moves[step], y + high * 0.69, size, shaken);
		else
			drawCoveredMove(sheet, last, told.moves[step], {room.x, y, room.width, high}, *this);
	}
}

}
