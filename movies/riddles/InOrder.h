#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Where the dials stand on the lock, or as many lines of presses as fill the box best. A sheet with a single thing is
/// filled by it: such sheets lie in order themselves.
std::vector<Rect> placesInOrder(const Sheet &sheet, const Rect &box);

/// Where an order is told, arrows lead from one press to the next.
void leadOn(const Lock &lock, pugi::xml_node into, const std::vector<Rect> &places);

/// Lays out what tells the answer piece by piece, with an arrow from one press to the next. What belongs on another
/// part of the riddle is left open.
void layInOrder(const Sheet &sheet, pugi::xml_node into, const Rect &box,
	const std::function<void(int thing, const Rect &place)> &draw);

}
