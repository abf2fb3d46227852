/*
 * Draws a walk over a grid as a road with a walker at its start, discs at its corners and a goal
 * at its end. Map turns grid places into points on the sheet. Turns::draw first works out the size
 * of what stands at each point of the way, since drawRoad needs these to place its arrows. Then it
 * paints the road, the discs with their faces, the walker with his hands, and the goal, in that
 * order, as later drawings cover earlier ones.
 */
#include "movies/riddles/Turns.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace movies {

namespace {

/// The grid of a way, drawn out until it fills the sheet.
class Map {
public:
	Map(const Rect &box, const std::vector<Turns::Corner> &way) : box(box)
	{
		for (const Turns::Corner &corner : way) {
			left = std::min(left, corner.across);
			right = std::max(right, corner.across);
			top = std::max(top, corner.up);
		}
		// Both hands of the one who starts need their place.
		left = std::min(left, way.front().across - 1);
		right = std::max(right, way.front().across + 1);
	}

	double pitch() const { return std::min(box.width / (right - left + 1), row()); }

	Point at(Turns::Corner corner) const
	{
		// The start has a level of its own, and the others are spread evenly above it. With a
		// height of 540 and a top of 4, low is 100, first 180 and row 100, so levels 0 to 4 lie
		// 60, 180, 280, 380 and 480 above the lower edge.
		const double up = corner.up == 0 ? low() * 0.6 : first() + row() * (corner.up - 1);
		return {box.x + box.width * (corner.across - left + 0.5) / (right - left + 1), box.y + box.height - up};
	}

private:
	double low() const { return box.height / (top + 1.4); }
	/// Where the first corner lies: however many there are, one sees the way that leads there past the walker's head.
	double first() const { return std::max(low() * 1.8, box.height / 3); }
	// The 1 avoids dividing by zero when no corner lies higher than 1.
	double row() const { return (box.height - first() - low() * 0.6) / std::max(1, top - 1); }

	Rect box;
	int left = 1000;
	int right = 0;
	int top = 0;
};

void drawPrints(const Sheet &sheet, const std::string &print, Point from, Point to, double size)
{
	const double length = distance(from, to);
	// 0 is upwards, 90 to the right and 180 down. The y values are subtracted the other way round
	// because y grows downwards on the sheet.
	const double heading = std::atan2(to.x - from.x, from.y - to.y) * 180 / std::numbers::pi;
	// A length of 300 and a size of 60 give 300 / 84, so 3 prints, at 50, 150 and 250. The
	// shortest line still gets one.
	const int count = std::max(1, int(length / (size * 1.4)));
	for (int index = 0; index < count; ++index) {
		const double share = (index + 0.5) / count;
		const Point at = {from.x + share * (to.x - from.x), from.y + share * (to.y - from.y)};
		const pugi::xml_node turned =
			Pen::add(sheet.paper, "g", {{"transform", translate(at) + " rotate(" + number(heading) + ')'}});
		sheet.put(turned, print, square(size));
	}
}

void drawDisc(const Sheet &sheet, Point at, double size)
{
	Pen::add(sheet.paper, "circle",
		{{"cx", number(at.x)}, {"cy", number(at.y)}, {"r", number(size / 2)}, {"fill", "#fff6dc"},
			{"stroke", "#8a5a30"}, {"stroke-width", "4"}});
}

/// Where an arrow is seen best: in the middle of what the things at both ends leave free.
double middleOf(Point from, Point to, double atFrom, double atTo)
{
	const double length = distance(from, to);
	// A length of 200 between sizes 160 and 40 is free from 80 to 180. The middle, 130, is 0.65 of
	// the way: 0.5 + 120 / 4 / 200.
	return 0.5 + (atFrom - atTo) / 4 / length;
}

/// `sizes` are those of what stands at each corner.
void drawRoad(const Sheet &sheet, const Map &map, const std::vector<Turns::Corner> &way,
	const std::vector<double> &sizes, const std::string &print, const std::string &ground)
{
	std::string outline;
	for (const Turns::Corner &corner : way)
		outline += (outline.empty() ? 'M' : 'L') + number(map.at(corner).x) + ' ' + number(map.at(corner).y);
	const bool isTrodden = !print.empty();
	const double width = std::min(isTrodden ? 60.0 : 38.0, map.pitch() * (isTrodden ? 0.56 : 0.34));
	const auto drawWay = [&](const char *colour, const char *opacity, double wide) {
		Pen::add(sheet.paper, "path",
			{{"d", outline}, {"fill", "none"}, {"stroke", colour}, {"stroke-opacity", opacity},
				{"stroke-width", number(wide)}, {"stroke-linejoin", "round"}, {"stroke-linecap", "round"}});
	};
	if (ground.empty()) {
		drawWay("#a8743c", isTrodden ? ".2" : ".42", width);
	} else {
		// The dark line goes first and is 14 wider, so it shows as an edge of 7 on each side.
		drawWay("#3c2038", ".5", width + 14);
		drawWay("#f4dcb4", "1", width);
	}
	for (std::size_t corner = 1; corner < way.size(); ++corner) {
		const Point from = map.at(way[corner - 1]);
		const Point to = map.at(way[corner]);
		if (!isTrodden)
			Pen::arrowhead(sheet.paper, from, to, middleOf(from, to, sizes[corner - 1], sizes[corner]), "#6b3f20");
		else
			drawPrints(sheet, print, from, to, std::min(80.0, map.pitch() * 0.62));
	}
}

}

void Turns::draw(const Sheet &sheet, const Told &told) const
{
	const std::vector<Corner> &way = told.way;
	const Map map(shrunk(sheet.whole(), 0.95), way);
	// Between two that lie side by side one sees that no way leads across.
	const double badge = std::clamp(map.pitch() * 0.85, 65.0, 77.0);
	const double size = std::clamp(map.pitch() * 0.95, 110.0, 190.0);
	const double home = std::min(90.0, map.pitch() * 0.8);
	const auto isShown = [&](std::size_t corner) { return std::ranges::count(told.shown, int(corner)) > 0; };
	std::vector<double> sizes = {size};
	// The way holds the start, one corner for each press, and the end. So corner 1 belongs to
	// answer[0], and sizes gets one entry for each point.
	for (std::size_t corner = 1; corner + 1 < way.size(); ++corner)
		sizes.push_back(isShown(corner) ? badge : std::min(40.0, map.pitch() * 0.4));
	sizes.push_back(home);
	sheet.backdrop(ground);
	drawRoad(sheet, map, way, sizes, print, ground);
	for (std::size_t corner = 1; corner + 1 < way.size(); ++corner) {
		const Point at = map.at(way[corner]);
		drawDisc(sheet, at, sizes[corner]);
		if (isShown(corner))
			sheet.face(sheet.paper, sheet.lock.answer[corner - 1], square(badge * 0.78, at));
	}
	const Point start = map.at(way.front());
	sheet.put(sheet.paper, walker, square(size, start));
	for (const int hand : {0, 1}) {
		// Hand 0 lies to the left and hand 1 to the right. This must match turned(), where
		// faces[0] is the turn to the left.
		const Point at = {start.x + (hand * 2 - 1) * size * 0.74, start.y};
		drawDisc(sheet, at, size * 0.6);
		sheet.face(sheet.paper, sheet.lock.faces[hand], square(size * 0.47, at));
	}
	sheet.put(sheet.paper, goal, square(home, map.at(way.back())));
}

}
