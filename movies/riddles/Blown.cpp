/*
 * Turns a lock's presses into a row of bubbles on a winding breeze and draws it. Telling reverses
 * the answer, so that the first entry hangs at the horn and the last one has got furthest, and if
 * a drawing for "twice" is given, it also folds one repeated phrase. Drawing lays out the breeze,
 * spreads the entries evenly along it, and adds a ribbon and an arrow where a phrase was folded.
 * Indices count from the horn on throughout.
 */
#include "movies/riddles/Blown.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>
#include <stdexcept>

namespace movies {

/// Leaves out the second of two equal phrases that follow each other, the longest there are.
static void tieTogether(Blown::Told &told)
{
	constexpr int shortest = 4;
	const int size = int(told.seen.size());
	// Longer phrases are tried first, so the first match is a longest one. The bound on from keeps
	// both copies inside the row, which std::equal does not check itself.
	for (int count = size / 2; count >= shortest; --count)
		for (int from = 0; from + 2 * count <= size; ++from) {
			const auto phrase = told.seen.begin() + from;
			if (!std::equal(phrase, phrase + count, phrase + count))
				continue;
			// The row is reversed already, so the copy nearer the horn, which goes, is the later
			// one in the tune. The other slides into its place, and from still fits: 5 4 3 2 1 4 3
			// 2 1 matches at 1 with a count of 4 and becomes 5 4 3 2 1.
			told.seen.erase(phrase, phrase + count);
			told.twiceFrom = from;
			told.twiceCount = count;
			return;
		}
	throw std::runtime_error("Nothing in the tune comes twice.");
}

Blown::Told Blown::tell(const Lock &lock) const
{
	Told told = {.seen = {lock.answer.rbegin(), lock.answer.rend()}};
	if (!twice.empty())
		tieTogether(told);
	return told;
}

namespace {

/// It blows to the right, turns back above that, and turns once more below the upper edge.
struct Breeze {
	double from = 0;
	double left = 0;
	double right = 0;
	double to = 0;
	double lowest = 0;
	double bend = 0;

	double turn() const { return bend * std::numbers::pi; }
	double length() const { return right - from + turn() + right - left + turn() + to - left; }

	Point at(double along) const
	{
		if (along < right - from)
			return {from + along, lowest};
		along -= right - from;
		// Dividing by the radius gives an angle from 0 to pi: the arc begins at lowest, is
		// furthest right half way round, and ends two bends higher.
		if (along < turn())
			return {right + bend * std::sin(along / bend), lowest - bend + bend * std::cos(along / bend)};
		along -= turn();
		if (along < right - left)
			return {right - along, lowest - bend * 2};
		along -= right - left;
		if (along < turn())
			return {left - bend * std::sin(along / bend), lowest - bend * 3 + bend * std::cos(along / bend)};
		return {left + along - turn(), lowest - bend * 4};
	}

	std::string line() const
	{
		// This has to trace the same way as at(), or the bubbles leave the drawn breeze. The sweep
		// flag is 0 for the right turn and 1 for the left one, since they go round in opposite
		// directions.
		const std::string round = 'A' + number(bend) + ' ' + number(bend) + " 0 0 ";
		return 'M' + number(from) + ' ' + number(lowest) + 'H' + number(right) + round + "0 " + number(right) + ' ' +
			   number(lowest - bend * 2) + 'H' + number(left) + round + "1 " + number(left) + ' ' +
			   number(lowest - bend * 4) + 'H' + number(to);
	}
};

}

constexpr const char *gold = "#ffd070";

using PlaceOf = std::function<Point(double index)>;

/// Ties together what is blown twice.
static void drawRibbon(const Sheet &sheet, const Blown::Told &told, const PlaceOf &placeOf, double size)
{
	std::string ribbon;
	// Short lines between neighbours let the ribbon follow the bends: four tied bubbles give 30
	// steps, so 31 points.
	constexpr int steps = 10;
	for (int step = 0; step <= (told.twiceCount - 1) * steps; ++step) {
		const Point at = placeOf(told.twiceFrom + double(step) / steps);
		ribbon += (ribbon.empty() ? 'M' : 'L') + numbers(at);
	}
	// The wider gold stroke comes first; the narrower blue one on top of it leaves a gold rim.
	for (const auto &[colour, width] : {std::pair(gold, 1.16), std::pair("#4c80bc", 1.04)})
		Pen::add(sheet.paper, "path",
			{{"d", ribbon}, {"fill", "none"}, {"stroke", colour}, {"stroke-width", number(size * width)},
				{"stroke-linecap", "round"}, {"stroke-linejoin", "round"}});
}

/// An arrow from what is blown last of it to what is blown first.
static void drawWayBack(
	const Sheet &sheet, const Blown::Told &told, const PlaceOf &placeOf, double size, const std::string &sign)
{
	const Point last = placeOf(told.twiceFrom);
	const Point first = placeOf(told.twiceFrom + told.twiceCount - 1);
	const Point from = {last.x, last.y - size * 0.66};
	const Point to = {first.x - size * 0.66, first.y + size * 0.2};
	Pen::add(sheet.paper, "path",
		{{"d", 'M' + numbers(from) + 'L' + numbers(to)}, {"stroke", gold}, {"stroke-width", "8"},
			{"stroke-linecap", "round"}});
	Pen::arrowhead(sheet.paper, from, to, 1, gold, 2);
	sheet.put(sheet.paper, sign, square(size * 0.9, {(from.x + to.x) / 2, (from.y + to.y) / 2}));
}

void Blown::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const double line = sheet.height / 3;
	const double most = line * (goal.empty() ? 0.82 : 0.76);
	const double arrival = goal.empty() ? 0 : line / sheet.heightOf(goal);
	const double bend = line / 2;
	const double bell = line / sheet.heightOf(blower);
	// Each bend reaches beyond left or right by its radius, so the breeze stays half a largest
	// bubble away from both edges of the sheet.
	const Breeze breeze = {bell, most / 2 + bend, Sheet::width - most / 2 - bend, Sheet::width - most / 2 - arrival,
		sheet.height - line / 2, bend};
	Pen::add(sheet.paper, "path",
		{{"d", breeze.line()}, {"fill", "none"}, {"stroke", "#fff"}, {"stroke-opacity", ".14"},
			{"stroke-width", number(line * 0.24)}, {"stroke-linecap", "round"}});
	sheet.put(sheet.paper, blower, {0, sheet.height - line, bell, line});
	if (!goal.empty())
		sheet.put(sheet.paper, goal, {Sheet::width - arrival, 0, arrival, line});
	// The last one still hangs at the bell, half blown. On their way they grow, and the first ones have their rosettes.
	constexpr int awarded = 3;
	const double least = most * 0.62;
	const double begin = least * 0.3;
	// The gaps are one fewer than the bubbles, so the row needs at least two entries.
	const double apart = (breeze.length() - begin) / double(told.seen.size() - 1);
	const auto placeOf = [&](double index) { return breeze.at(begin + apart * index); };
	// The ribbon goes in before the bubbles, so that they lie on it; the arrow follows after them
	// and lies on top.
	if (told.twiceCount > 0)
		drawRibbon(sheet, told, placeOf, least);
	for (std::size_t index = 0; index < told.seen.size(); ++index) {
		const double size = least + (most - least) * double(index) / double(told.seen.size() - 1);
		const Point middle = placeOf(double(index));
		sheet.picture(sheet.paper, pictures, told.seen[index], square(size * 0.7, middle));
		sheet.put(sheet.paper, bubble, square(size, middle));
		// The last entry was blown first, so it has rank 1.
		if (const int rank = int(told.seen.size() - index); rank <= awarded)
			sheet.picture(
				sheet.paper, rosettes, rank, square(size * 0.56, {middle.x + size * 0.27, middle.y + size * 0.38}));
	}
	if (told.twiceCount > 0)
		drawWayBack(sheet, told, placeOf, least, twice);
}

}
