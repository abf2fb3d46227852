#include "stage/Clip.h"

namespace stage {

bool Rect::contains(Point point) const
{
	return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
}

bool Rect::overlaps(const Rect &other) const
{
	return x < other.x + other.width && other.x < x + width && y < other.y + other.height && other.y < y + height;
}

}
