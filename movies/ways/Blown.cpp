/*
 * Shows an answer as bubbles along a winding line and reads it back. The answer is turned round
 * for the picture, so its last sign is drawn first, next to the blower, and readings turns it
 * round again. Breeze describes one path twice, as points for the bubbles and as an outline for
 * the stroke. Draw measures the path from a third of the sheet's height and spreads the bubbles
 * evenly over its length.
 */
#include "movies/ways/Blown.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace movies {

Blown::Told Blown::tell(const Lock &lock) const
{
	return {{lock.answer.rbegin(), lock.answer.rend()}};
}

Answers Blown::readings(const Told &told, const Lock &)
{
	return fromItsBeginning({told.seen.rbegin(), told.seen.rend()}, told.showsHorn);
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
	// Three straight pieces and two half circles, in the order in which at uses them up.
	double length() const { return right - from + turn() + right - left + turn() + to - left; }

	// Takes off each finished piece until along lies within the current one. On a half circle,
	// along / bend is the angle: halfway round the right one, the point is right + bend, lowest -
	// bend.
	Point at(double along) const
	{
		if (along < right - from)
			return {from + along, lowest};
		along -= right - from;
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
		// The flag after this picks the side of the half circle, 0 for the right turn and 1 for
		// the left one. It has to agree with at, or the bubbles leave the line.
		const std::string round = 'A' + number(bend) + ' ' + number(bend) + " 0 0 ";
		return 'M' + number(from) + ' ' + number(lowest) + 'H' + number(right) + round + "0 " + number(right) + ' ' +
			   number(lowest - bend * 2) + 'H' + number(left) + round + "1 " + number(left) + ' ' +
			   number(lowest - bend * 4) + 'H' + number(to);
	}
};

}

void Blown::draw(const Sheet &sheet, const Told &told) const
{
	sheet.scene(scene);
	const double line = sheet.height / 3;
	const double most = line * (goal.empty() ? 0.82 : 0.76);
	const double arrival = goal.empty() ? 0 : line / sheet.heightOf(goal);
	// Half a row, so that the three levels run through the middles of the rows: with a height of
	// 300 they lie at 250, 150 and 50.
	const double bend = line / 2;
	const double bell = line / sheet.heightOf(blower);
	// Left and right keep a bend and half the largest bubble away from the edges, so that bubbles
	// stay on the sheet in the turns. The path ends where the last bubble just touches the goal.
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
	// Dividing by one less than the count puts the last bubble exactly at the end of the path.
	// This takes at least two signs.
	const double apart = (breeze.length() - begin) / double(told.seen.size() - 1);
	for (std::size_t index = 0; index < told.seen.size(); ++index) {
		const double size = least + (most - least) * double(index) / double(told.seen.size() - 1);
		const Point middle = breeze.at(begin + apart * double(index));
		sheet.picture(sheet.paper, pictures, told.seen[index], square(size * 0.7, middle));
		sheet.put(sheet.paper, bubble, square(size, middle));
		// Ranks count from the far end: of seven bubbles, those at index 6, 5 and 4 get 1, 2 and
		// 3.
		if (const int rank = int(told.seen.size() - index); rank <= awarded)
			sheet.picture(
				sheet.paper, rosettes, rank, square(size * 0.56, {middle.x + size * 0.27, middle.y + size * 0.38}));
	}
}

}
