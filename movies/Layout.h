#pragma once

#include <string>
#include <vector>

namespace movies {

struct Point {
	double x = 0;
	double y = 0;
};

struct Box {
	double x = 0;
	double y = 0;
	double width = 0;
	double height = 0;

	Point middle() const { return {x + width / 2, y + height / 2}; }
	bool holds(Point place) const;
};

Box square(double size, Point middle = {});
/// The same box around its middle, but only so large a share of it.
Box within(const Box &box, double share);
/// By how much something of that size grows until it fills the box one way.
double fit(const Box &size, const Box &box);

/// How many columns show so many things best in a box of that shape.
int columnsFor(int count, const Box &box);
/// Places for so many things, line by line; a last line that isn't full stands in the middle.
std::vector<Box> cells(int count, const Box &box);
std::vector<Box> cells(int count, const Box &box, int columns);

/// A number as short as a drawing needs it.
std::string number(double value);
std::string translate(Point place, double scale = 1);
/// Turns what points right until it points the way from one place to the other.
std::string turn(Point from, Point to);
/// Lays something of that size into a box, as large as it fits, its middle on the box's middle.
std::string layInto(const Box &size, const Box &box);

}
