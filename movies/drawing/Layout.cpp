/*
 * Works out where things go in a drawing and writes the result as SVG text. The first half is
 * plain geometry on boxes, such as scales and grids of cells. The second half turns places into
 * attribute text, and coordinates and angles pass through number(), which throws when a layout has
 * come to nothing. No function keeps state, so they can be called in any order.
 */
#include "movies/drawing/Layout.h"

#include "stage/Values.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>
#include <stdexcept>

namespace movies {

Rect square(double size, Point middle)
{
	return {middle.x - size / 2, middle.y - size / 2, size, size};
}

Rect standing(const Rect &size, Point foot, double height)
{
	const double width = size.width * height / size.height;
	return {foot.x - width / 2, foot.y - height, width, height};
}

Rect boxFrom(const std::string &numbers)
{
	// Missing numbers count as zero and surplus ones are dropped, so "0 0 40" has a height of 0.
	std::vector<double> sides = stage::numbers(numbers);
	sides.resize(4);
	return {sides[0], sides[1], sides[2], sides[3]};
}

Rect shrunk(const Rect &box, double share)
{
	const Point middle = box.middle();
	return {middle.x - box.width * share / 2, middle.y - box.height * share / 2, box.width * share, box.height * share};
}

double distance(Point from, Point to)
{
	return std::hypot(to.x - from.x, to.y - from.y);
}

double fit(const Rect &size, const Rect &box)
{
	return std::min(box.width / size.width, box.height / size.height);
}

int largestShare(int things, int among)
{
	// Division rounded up: 7 things among 3 give (7 + 2) / 3 = 3. It must not be called with 0 to
	// share among.
	return (things + among - 1) / among;
}

int columnsFor(int count, const Rect &box)
{
	int best = 1;
	double largest = 0;
	for (int columns = 1; columns <= count; ++columns) {
		const double size = std::min(box.width / columns, box.height / largestShare(count, columns));
		// The margin lets fewer columns win a tie. Five things in 300 by 200 get sizes of 40,
		// 66.7, 100, 75 and 60 for 1 to 5 columns, so 3 is best.
		if (size > largest + 0.01) {
			largest = size;
			best = columns;
		}
	}
	return best;
}

std::vector<Rect> cells(int count, const Rect &box)
{
	return cells(count, box, columnsFor(count, box));
}

std::vector<Rect> cells(int count, const Rect &box, int columns)
{
	const int lines = largestShare(count, columns);
	const double size = std::min(box.width / columns, box.height / lines);
	std::vector<Rect> cells;
	for (int index = 0; index < count; ++index) {
		const int line = index / columns;
		const int inLine = std::min(columns, count - line * columns);
		// Centred by the line's own count: with 5 things in 3 columns, the last line has 2 and
		// starts one cell left of the middle.
		cells.push_back({box.middle().x - size * inLine / 2 + index % columns * size,
			box.middle().y - size * lines / 2 + line * size, size, size});
	}
	return cells;
}

Point fromMiddle(int thing, int count, int columns)
{
	const int line = thing / columns;
	const int inLine = std::min(columns, count - line * columns);
	return {thing % columns - (inLine - 1) / 2.0, line - (largestShare(count, columns) - 1) / 2.0};
}

std::string number(double value)
{
	// Dividing by an empty size ends here as infinity or NaN, before it can get into a drawing.
	if (!std::isfinite(value))
		throw std::runtime_error("There is no room for this, or nothing to lay out in it.");
	std::ostringstream text;
	text << std::round(value * 100) / 100;
	return text.str();
}

std::string numbers(Point place)
{
	return number(place.x) + ' ' + number(place.y);
}

std::string translate(Point place, double scale)
{
	std::string text = "translate(" + numbers(place) + ')';
	// SVG applies the rightmost step first, so the scale doesn't stretch the place.
	if (std::abs(scale - 1) > 0.001)
		text += " scale(" + std::to_string(scale).substr(0, 6) + ')';
	return text;
}

std::string turn(Point from, Point to)
{
	return "rotate(" + number(std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi) + ')';
}

std::string turnedRound(Point middle)
{
	return "rotate(180 " + numbers(middle) + ')';
}

std::string layInto(const Rect &size, const Rect &box)
{
	const double scale = fit(size, box);
	// The size's own middle is scaled too, as its corner needn't be at zero. A size of 40 by 20
	// from the origin in a box of 100 by 100 grows by 2.5 and moves by 0 and 25.
	return translate({box.middle().x - size.middle().x * scale, box.middle().y - size.middle().y * scale}, scale);
}

}
