/*
 * Tells each stroke of the order by the beast whose place on a 3x3 chart has lines of the same
 * shape. linesBeside turns a place into the buttons along its lines, tell seeks the place that
 * fits each stroke, and draw sends the chart to the last part and the beasts amid their buttons to
 * the others. Both rest on the same homes, so a beast on the clue can be found on the chart.
 */
#include "movies/riddles/Walls.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <stdexcept>

namespace movies {

static constexpr int side = 3;

/// The buttons along the lines beside a place of the chart, clockwise; none for the middle, which has lines all round.
static Answer linesBeside(int place, const Lock &lock)
{
	// Places of the field from the upper left corner on. Side n runs from entry 2n to 2n + 2, so
	// that neighbouring sides share a corner.
	constexpr std::array<int, 8> round = {0, 1, 2, 5, 8, 7, 6, 3};
	const int row = place / side;
	const int column = place % side;
	// Above, to the right, below and to the left.
	const std::array<bool, 4> lines = {row > 0, column < side - 1, row<side - 1, column> 0};
	for (int first = 0; first < 4; ++first) {
		// The walk begins at a line with none just before it, or it would start amid its run.
		// Adding 3 steps back by one without going below zero. The middle has no such line and
		// falls through to the empty answer.
		if (!lines[first] || lines[(first + 3) % 4])
			continue;
		Answer buttons = {lock.field[round[first * 2]]};
		// Place 0 has lines to the right and below: from place 2 it goes over 5, 8 and 7 to 6.
		// Place 8 starts at 6 and passes the end of the ring: 3, 0, 1, 2.
		for (int line = first; lines[line % 4]; ++line)
			for (int step = 1; step <= 2; ++step)
				buttons.push_back(lock.field[round[(line * 2 + step) % 8]]);
		return buttons;
	}
	return {};
}

Walls::Told Walls::tell(const Lock &lock) const
{
	if (lock.field.size() != side * side || lock.columns != side)
		throw std::runtime_error(lock.scene + " has no field of 3x3 buttons.");
	Told told;
	told.homes.resize(side * side);
	std::iota(told.homes.begin(), told.homes.end(), 1);
	Chance(lock.scene).mix(told.homes);
	std::vector<int> placeOf(lock.field.size() + 1);
	for (const int button : lock.field)
		placeOf[button] = lock.placeOf(button);
	for (const Answer &stroke : strokesOf(lock.answer, placeOf, lock.columns)) {
		// The counter goes along with the homes. A stroke fits either way round, but is kept as it
		// was pressed, since draw marks its first button as the start.
		const auto home = std::ranges::find_if(told.homes, [&, place = 0](int) mutable {
			const Answer lines = linesBeside(place++, lock);
			return stroke == lines || stroke == Answer(lines.rbegin(), lines.rend());
		});
		if (home == told.homes.end())
			throw std::runtime_error("The order of " + lock.scene + " leaves the sides of its field.");
		told.visits.push_back({*home, stroke});
	}
	return told;
}

void Walls::draw(const Sheet &sheet, const Told &told) const
{
	// A single sheet would also be the last one, and would show the chart without any beast to
	// look up.
	if (sheet.parts == 1)
		throw std::runtime_error("The chart for " + sheet.lock.scene + " hangs in no room.");
	if (sheet.part == sheet.parts - 1)
		drawChart(sheet, told);
	else
		drawVisits(sheet.withoutLastPart(), told);
}

void Walls::drawChart(const Sheet &sheet, const Told &told) const
{
	const Rect field = square(std::min(sheet.width, sheet.height), sheet.whole().middle());
	const std::vector<Rect> places = cells(side * side, field);
	const double size = places.front().width;
	// On a field 300 wide the lines stand at 100 and 200 and run from 6 to 294.
	for (int line = 1; line < side; ++line) {
		const double across = field.x + size * line;
		const double down = field.y + size * line;
		const double from = size * 0.06;
		const double to = size * side - from;
		Pen::line(sheet.paper, {across, field.y + from}, {across, field.y + to}, "#ffd45c", size * 0.07);
		Pen::line(sheet.paper, {field.x + from, down}, {field.x + to, down}, "#ffd45c", size * 0.07);
	}
	for (int place = 0; place < side * side; ++place)
		sheet.sign(sheet.paper, beasts, told.homes[place], shrunk(places[place], 0.74));
}

void Walls::drawVisits(const Sheet &sheet, const Told &told) const
{
	const int count = int(told.visits.size());
	// Laid out for all visits, though a sheet draws just its own, so each keeps its place
	// whichever sheet it is on.
	const std::vector<Rect> skies = cells(count, sheet.whole());
	for (const int index : sheet.ownOf(count)) {
		const Visit &visit = told.visits[index];
		const Rect field = shrunk(skies[index], 0.9);
		sheet.put(sheet.paper, sky, field);
		const std::vector<Rect> places = cells(side * side, shrunk(field, 0.92));
		const double size = places.front().width;
		const auto middle = [&](int button) { return places[sheet.lock.placeOf(button)].middle(); };
		if (index == 0) {
			for (std::size_t next = 1; next < visit.walk.size(); ++next) {
				const Point from = middle(visit.walk[next - 1]);
				const Point to = middle(visit.walk[next]);
				Pen::line(sheet.paper, from, to, "#ffd45c", size * 0.09);
				const Point between = {(from.x + to.x) / 2, (from.y + to.y) / 2};
				const pugi::xml_node turned =
					Pen::add(sheet.paper, "g", {{"transform", translate(between) + turn(from, to)}});
				sheet.put(turned, step, square(size * 0.42));
			}
		}
		// The button amid the field gets no star, as the beast comes there.
		for (const int button : sheet.lock.field)
			if (middle(button).x != field.middle().x || middle(button).y != field.middle().y)
				sheet.put(sheet.paper, star, square(size * 0.3, middle(button)));
		// Larger than a star and put after them, so it covers the one at this button.
		sheet.put(sheet.paper, start, square(size * 0.62, middle(visit.walk.front())));
		sheet.sign(sheet.paper, beasts, visit.beast, square(size * 1.4, field.middle()));
		// An arrow leads on just where the next field stands in the same line. Here sky is the
		// cell, and hides the member of that name.
		if (const Rect &sky = skies[index]; index + 1 < count && skies[index + 1].y == sky.y) {
			const Point edge = {sky.x + sky.width, sky.middle().y};
			Pen::arrowhead(sheet.paper, edge, {edge.x + 1, edge.y}, 0, "#c2591f", 1.6);
		}
	}
}

}
