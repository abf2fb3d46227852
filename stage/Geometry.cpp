#include "stage/Clip.h"

#include <algorithm>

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

}
