#include "stage/Geometry.h"

#include <algorithm>
#include <limits>

namespace stage {

bool Rect::contains(Point point) const
{
	return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
}

bool Rect::overlaps(const Rect &other) const
{
	return x < other.x + other.width && other.x < x + width && y < other.y + other.height && other.y < y + height;
}

bool Rect::holds(const Rect &other) const
{
	return other.x >= x && other.y >= y && other.x + other.width <= x + width && other.y + other.height <= y + height;
}

Rect Rect::within(const Rect &other) const
{
	const double left = std::max(x, other.x);
	const double top = std::max(y, other.y);
	const double right = std::min(x + width, other.x + other.width);
	const double bottom = std::min(y + height, other.y + other.height);
	return {left, top, std::max(0.0, right - left), std::max(0.0, bottom - top)};
}

Rect Rect::with(const Rect &other) const
{
	if (isEmpty() || other.isEmpty())
		return isEmpty() ? other : *this;
	const double left = std::min(x, other.x);
	const double top = std::min(y, other.y);
	const double right = std::max(x + width, other.x + other.width);
	const double bottom = std::max(y + height, other.y + other.height);
	return {left, top, right - left, bottom - top};
}

Point through(const cairo_matrix_t &matrix, Point point)
{
	cairo_matrix_transform_point(&matrix, &point.x, &point.y);
	return point;
}

Rect through(const cairo_matrix_t &matrix, const Rect &box)
{
	double left = std::numeric_limits<double>::max();
	double top = left;
	double right = -left;
	double bottom = -left;
	for (double x : {box.x, box.x + box.width})
		for (double y : {box.y, box.y + box.height}) {
			const Point corner = through(matrix, Point{x, y});
			left = std::min(left, corner.x);
			top = std::min(top, corner.y);
			right = std::max(right, corner.x);
			bottom = std::max(bottom, corner.y);
		}
	return {left, top, right - left, bottom - top};
}

cairo_matrix_t operator*(const cairo_matrix_t &inner, const cairo_matrix_t &outer)
{
	cairo_matrix_t both;
	cairo_matrix_multiply(&both, &inner, &outer);
	return both;
}

}
