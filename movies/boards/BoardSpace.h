#pragma once

#include "movies/sceneries/Scenery.h"

namespace movies {

/// How much room is round a place before the next cell begins, other than that cell.
double roomAround(const BoardLook &look, Point place, int own = 0);
/// As large as a finger likes it, unless cells or other buttons are in the way.
double buttonRadius(const BoardLook &look, Point at);
/// A place for a small plate beside each cell: on the same side of all of them if there is room, else where it hides
/// least. Parts of a wheel have theirs nearer to its middle.
std::vector<Rect> platesBeside(const BoardLook &look, bool isSquare);

}
