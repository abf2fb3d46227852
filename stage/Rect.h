#pragma once

namespace stage {

struct Point {
	double x = 0;
	double y = 0;
};

struct Rect {
	double x = 0;
	double y = 0;
	double width = 0;
	double height = 0;

	Point middle() const { return {x + width / 2, y + height / 2}; }
	bool contains(Point point) const;
	bool overlaps(const Rect &other) const;
	bool holds(const Rect &other) const;
	/// The part that lies in another one as well.
	Rect within(const Rect &other) const;
	/// The smallest one around both.
	Rect with(const Rect &other) const;
	bool isEmpty() const { return width <= 0 || height <= 0; }
};

}
