/*
 * Sets stops out in lines or in a coil, draws the way past them and returns a box for each thing.
 * Trail::draw counts the things and whichever ends belong on this part, and builds one Course from
 * that number. The Course fixes columns, lines and cells, and both the drawn way and the returned
 * boxes are read from it, so they agree. The way is added before the ends.
 */
#include "movies/riddles/Trail.h"

#include <algorithm>
#include <utility>

namespace movies {

namespace {

constexpr const char *ink = "#7a5530";
/// What a drawing for the ends leaves open.
constexpr const char *cloth = "#a8323e";

/// The places on a trail, and how high the way runs in each line.
struct Course {
	Rect box;
	// Must stay declared before lines: members are initialised in this order, and the initialiser
	// of lines reads columns.
	int columns = 1;
	int lines = 1;

	/// In which column and line each stop lies.
	std::vector<std::pair<int, int>> cells;

	Course(const Rect &box, int stops, int wanted, bool coils)
		: box(box), columns(columnsFor(stops, box)), lines(wanted > 0 ? wanted : largestShare(stops, columns))
	{
		// The first count only helps to choose the lines. Counting again from lines lets a wanted
		// number of lines win.
		columns = largestShare(stops, lines);
		for (int stop = 0; stop < stops; ++stop)
			cells.emplace_back(stop % columns, stop / columns);
		if (coils)
			cells = coiled(stops);
	}

	/// From the upper left corner along the edges, and on along what is left.
	std::vector<std::pair<int, int>> coiled(int stops) const
	{
		std::vector<std::pair<int, int>> coil;
		// Each pass adds a ring. In 4 columns and 3 lines, ring 0 gives 4 cells along the top, 2
		// down the right, 3 back along the bottom and 1 up the left; ring 1 gives the last 2. Past
		// the innermost ring nothing is added, so the loop needs columns times lines to be at
		// least stops.
		for (int ring = 0; int(coil.size()) < stops; ++ring) {
			const int right = columns - 1 - ring;
			const int bottom = lines - 1 - ring;
			for (int column = ring; column <= right; ++column)
				coil.emplace_back(column, ring);
			for (int line = ring + 1; line <= bottom; ++line)
				coil.emplace_back(right, line);
			// In a ring of a single line, going back would list its top cells again. The next loop
			// guards a single column likewise.
			for (int column = right - 1; column >= ring && bottom > ring; --column)
				coil.emplace_back(column, bottom);
			for (int line = bottom - 1; line > ring && right > ring; --line)
				coil.emplace_back(ring, line);
		}
		coil.resize(stops);
		return coil;
	}

	double pitch() const { return box.width / columns; }
	double lineHeight() const { return box.height / lines; }
	double ground(int line) const { return box.y + lineHeight() * (line + 0.84); }
	double wayBack(int line) const { return box.y + lineHeight() * (line + 0.96); }
	double left() const { return box.x + 8; }
	double right() const { return box.x + box.width - 8; }

	// The size is at most 0.84 of a line's height, which is how deep the ground lies in its line,
	// so no place reaches into the line above.
	Rect place(int stop) const
	{
		const double size = std::min(pitch() * 0.92, lineHeight() * 0.84);
		const auto [column, line] = cells[stop];
		const double middle = box.x + pitch() * (column + 0.5);
		return {middle - size / 2, ground(line) - size, size, size};
	}

	bool endsLine(int stop) const { return stop % columns == columns - 1; }
	/// Where somebody walks from one place to the next: in the middle, or as the next line begins.
	Point between(int stop) const
	{
		return endsLine(stop) ? Point{left(), ground(stop / columns + 1)}
							  : Point{box.x + pitch() * (stop % columns + 1), ground(stop / columns)};
	}
};

/// A coil needs no line: the ground it takes is part of the backdrop.
void drawCoil(const Sheet &sheet, const Course &course)
{
	for (std::size_t stop = 1; stop < course.cells.size(); ++stop) {
		const auto [column, line] = course.cells[stop - 1];
		const auto [nextColumn, nextLine] = course.cells[stop];
		const double x = course.box.x + course.pitch() * ((column + nextColumn) / 2.0 + 0.5);
		// Between two lines there is little room over the head of the lower one.
		const double y = course.ground(std::min(line, nextLine)) + (line == nextLine ? 0 : course.lineHeight() * 0.09);
		// Neighbours in the coil differ by one column or one line, so the second point lies one
		// unit on and gives the direction.
		Pen::arrowhead(sheet.paper, {x, y}, {x + nextColumn - column, y + nextLine - line}, 0, ink, 1.3);
	}
}

std::string outlineOf(const Course &course, int stops)
{
	std::string way = 'M' + number(course.left()) + ' ' + number(course.ground(0));
	for (int line = 0; line + 1 < course.lines; ++line) {
		const std::string right = number(course.right());
		const std::string left = number(course.left());
		way += 'H' + right + 'V' + number(course.wayBack(line)) + 'H' + left + 'V' + number(course.ground(line + 1));
	}
	// Seven stops in 2 lines of 4 leave 3 in the last, so the way ends after 3 pitches.
	const int inLast = stops - (course.lines - 1) * course.columns;
	return way + 'H' + number(inLast == course.columns ? course.right() : course.box.x + course.pitch() * inLast);
}

void drawLines(const Sheet &sheet, const Course &course, const std::string &step, int stops)
{
	Pen::add(sheet.paper, "path",
		{{"d", outlineOf(course, stops)}, {"fill", "none"}, {"stroke", ink}, {"stroke-width", "4"},
			{"stroke-opacity", ".55"}, {"stroke-dasharray", "1 11"}, {"stroke-linecap", "round"},
			{"stroke-linejoin", "round"}});
	for (int stop = 0; stop + 1 < stops; ++stop) {
		const Point at = course.between(stop);
		// At the end of a line between() gives the start of the next one, where a step is put but
		// no arrow.
		if (step.empty() && !course.endsLine(stop))
			Pen::arrowhead(sheet.paper, at, {at.x + 1, at.y}, 0, ink);
		else if (!step.empty())
			sheet.put(sheet.paper, step, square(course.pitch() * 0.2, at));
	}
}

}

std::vector<Rect> Trail::draw(const Sheet &sheet, const Rect &box, int things) const
{
	// Of several parts only the first shows from and only the last shows to. Where from is shown,
	// thing 0 takes stop 1.
	const bool begins = !from.empty() && sheet.part == 0;
	const bool ends = !to.empty() && sheet.part == sheet.parts - 1;
	const int stops = things + begins + ends;
	const Course course(box, stops, lines, coils);
	if (coils)
		drawCoil(sheet, course);
	else
		drawLines(sheet, course, step, stops);
	if (begins)
		sheet.put(sheet.paper, from, course.place(0), cloth);
	if (ends)
		sheet.put(sheet.paper, to, course.place(stops - 1), cloth);
	std::vector<Rect> places;
	for (int thing = 0; thing < things; ++thing)
		places.push_back(course.place(thing + begins));
	return places;
}

}
