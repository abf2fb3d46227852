/*
 * Lays things along a dotted way that runs from left to right in each line and returns below it to
 * the next. Course works out the grid from the number of stops and outlineOf() traces the way over
 * it. Trail::draw() then puts the steps and the ends on it and hands back the places that are left
 * for the things.
 */
#include "movies/ways/Trail.h"

namespace movies {

namespace {

constexpr const char *ink = "#7a5530";
/// What a drawing for the ends leaves open.
constexpr const char *cloth = "#a8323e";

/// The places on a trail, and how high the way runs in each line.
struct Course {
	Rect box;
	int columns = 1;
	int lines = 1;

	// lines is worked out from columns, so columns has to be declared before it.
	Course(const Rect &box, int stops, int wanted)
		: box(box), columns(columnsFor(stops, box)), lines(wanted > 0 ? wanted : (stops + columns - 1) / columns)
	{
		// Evens out the lines: 6 stops at 5 columns need 2 lines, which then take 3 each instead
		// of 5 and 1.
		columns = (stops + lines - 1) / lines;
	}

	double pitch() const { return box.width / columns; }
	double lineHeight() const { return box.height / lines; }
	double ground(int line) const { return box.y + lineHeight() * (line + 0.84); }
	double wayBack(int line) const { return box.y + lineHeight() * (line + 0.96); }
	double left() const { return box.x + 8; }
	double right() const { return box.x + box.width - 8; }

	Rect place(int stop) const
	{
		// At most 0.84 of a line high and standing on its ground, a place doesn't reach into the
		// line above.
		const double size = std::min(pitch() * 0.92, lineHeight() * 0.84);
		const double middle = box.x + pitch() * (stop % columns + 0.5);
		return {middle - size / 2, ground(stop / columns) - size, size, size};
	}

	/// Where somebody walks from one place to the next in the same line.
	Point between(int stop) const { return {box.x + pitch() * (stop % columns + 1), ground(stop / columns)}; }
};

std::string outlineOf(const Course &course, int stops)
{
	std::string way = 'M' + number(course.left()) + ' ' + number(course.ground(0));
	for (int line = 0; line + 1 < course.lines; ++line) {
		const std::string right = number(course.right());
		const std::string left = number(course.left());
		way += 'H' + right + 'V' + number(course.wayBack(line)) + 'H' + left + 'V' + number(course.ground(line + 1));
	}
	// With 7 stops in lines of 4, the last line holds 3, and the way ends after them.
	const int inLast = stops - (course.lines - 1) * course.columns;
	return way + 'H' + number(inLast == course.columns ? course.right() : course.box.x + course.pitch() * inLast);
}

}

std::vector<Rect> Trail::draw(const Sheet &sheet, const Rect &box, int things) const
{
	const bool begins = !from.empty() && sheet.part == 0;
	const bool ends = !to.empty() && sheet.part == sheet.parts - 1;
	const int stops = things + begins + ends;
	const Course course(box, stops, lines);
	Pen::add(sheet.paper, "path",
		{{"d", outlineOf(course, stops)}, {"fill", "none"}, {"stroke", ink}, {"stroke-width", "4"},
			{"stroke-opacity", ".55"}, {"stroke-dasharray", "1 11"}, {"stroke-linecap", "round"},
			{"stroke-linejoin", "round"}});
	for (int stop = 0; stop + 1 < stops; ++stop) {
		const Point at = course.between(stop);
		// Here the way turns back to the next line, so no step leads to the right.
		if (stop % course.columns == course.columns - 1)
			continue;
		if (step.empty())
			Pen::arrowhead(sheet.paper, at, {at.x + 1, at.y}, 0, ink);
		else
			sheet.put(sheet.paper, step, square(course.pitch() * 0.2, at));
	}
	if (begins)
		sheet.put(sheet.paper, from, course.place(0), cloth);
	if (ends)
		sheet.put(sheet.paper, to, course.place(stops - 1), cloth);
	std::vector<Rect> places;
	// Shifted by the stop that the beginning takes, so that places[0] belongs to the first thing.
	for (int thing = 0; thing < things; ++thing)
		places.push_back(course.place(thing + begins));
	return places;
}

}
