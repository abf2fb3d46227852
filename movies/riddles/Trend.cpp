/*
 * Draws prices as a ridge, and to its left the two faces that push the price up and down. The
 * heights come from tell; draw scales them into one list of points, from which the ridge, the land
 * under it, the day lines and the coins are made. Later drawings cover earlier ones, so the land
 * comes before the ridge and the figures last.
 */
#include "movies/riddles/Trend.h"

#include <algorithm>

namespace movies {

Trend::Told Trend::tell(const Lock &lock) const
{
	return heightsOf(lock, lock.faces[0]);
}

/// A coin flies away from a face, up or down.
static void drawPush(const Sheet &sheet, const Trend &look, int face, Point at, double size, int direction)
{
	sheet.face(sheet.paper, face, square(size, at));
	for (const double side : {-0.36, 0.36}) {
		const Point arrow = {at.x + side * size, at.y + direction * size * 0.86};
		Pen::arrowhead(sheet.paper, arrow, {arrow.x, arrow.y + direction}, 0, "#c2591f", size / 52);
	}
	sheet.put(sheet.paper, look.mark, square(size * 0.42, {at.x, at.y + direction * size}));
}

void Trend::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const double who = std::min(sheet.height * 0.26, 140.0);
	// y grows downwards, so -1 tosses the coin up and 1 knocks it down.
	drawPush(sheet, *this, sheet.lock.faces[0], {who * 0.68, sheet.height / 2 - who * 0.56}, who, -1);
	drawPush(sheet, *this, sheet.lock.faces[1], {who * 0.68, sheet.height / 2 + who * 0.56}, who, 1);

	const auto [lowest, highest] = std::ranges::minmax(told);
	const double guest = who * 0.84;
	const double left = who * 1.5 + guest;
	const double day = (Sheet::width - left - guest * 1.3) / double(told.size() - 1);
	// The highest price lies at 0.3 of the height and the lowest at 0.76. At a height of 600,
	// prices from 0 to 2 get steps of 138 and lie at 456, 318 and 180. The 1 avoids dividing by
	// zero when all are equal.
	const double step = sheet.height * 0.46 / std::max(highest - lowest, 1);
	std::vector<Point> ridge;
	for (const int price : told)
		ridge.push_back({left + day * double(ridge.size()), sheet.height * 0.3 + (highest - price) * step});

	std::string line;
	std::string days;
	for (const Point &point : ridge) {
		line += (line.empty() ? 'M' : 'L') + numbers(point);
		days += 'M' + numbers(point) + 'V' + number(sheet.height * 0.94);
	}
	// Level ledges at both ends give the climber and the goal ground to stand on.
	const std::string land = line + 'h' + number(guest * 1.28) + 'V' + number(sheet.height * 0.94) + 'H' +
							 number(left - guest) + 'V' + number(ridge.front().y) + 'Z';
	Pen::add(sheet.paper, "path", {{"d", land}, {"fill", "#6cac80"}});
	Pen::add(
		sheet.paper, "path", {{"d", days}, {"stroke", "#f4ffd8"}, {"stroke-opacity", ".7"}, {"stroke-width", "4"}});
	Pen::add(sheet.paper, "path",
		{{"d", line}, {"fill", "none"}, {"stroke", "#8c2c34"}, {"stroke-width", "9"}, {"stroke-linejoin", "round"},
			{"stroke-linecap", "round"}});
	const double coin = std::min(day * 0.62, 44.0);
	// Starts at 1, as no press led to the first price.
	for (std::size_t end = 1; end < ridge.size(); ++end)
		sheet.put(sheet.paper, mark, square(coin, ridge[end]));
	sheet.put(sheet.paper, climber, square(guest, {ridge.front().x - guest * 0.5, ridge.front().y - guest * 0.5}));
	sheet.put(sheet.paper, goal, square(guest, {ridge.back().x + guest * 0.78, ridge.back().y - guest * 0.48}));
}

}
