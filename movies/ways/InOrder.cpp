/*
 * Lays out the things of an answer in cells in the order of the presses, with a gap for each that
 * the sheet doesn't hold, and with arrows between them if the lock has no dials.
 */
#include "movies/ways/InOrder.h"

namespace movies {

std::vector<Rect> placesInOrder(const Lock &lock, const Rect &box)
{
	return cells(lock.length(), box, lock.hasDials ? lock.columns : columnsFor(lock.length(), box));
}

// Calls draw in ascending order and just for things that the sheet holds, so a callback that draws
// from a source of chance moves it on once per drawn thing.
void layInOrder(const Sheet &sheet, pugi::xml_node into, const Rect &box,
	const std::function<void(int thing, const Rect &place)> &draw)
{
	const Lock &lock = sheet.lock;
	const int count = lock.length();
	const std::vector<Rect> places = placesInOrder(lock, box);
	for (int thing = 0; thing < count; ++thing)
		if (sheet.holds(thing, count))
			draw(thing, places[thing]);
		else
			sheet.gap(into, shrunk(places[thing], 0.6));
	if (lock.hasDials)
		return;
	// The cells are taken to be equally wide, so the first one gives the right edge for all
	// arrows.
	const double size = places.front().width;
	for (int thing = 0; thing + 1 < count; ++thing) {
		const Point next = {places[thing].x + size, places[thing].middle().y};
		Pen::add(into, "path",
			{{"d", "M-6 -9L8 0L-6 9Z"}, {"fill", "#8c2434"}, {"stroke", "#fff4d8"}, {"stroke-width", "3"},
				{"paint-order", "stroke"}, {"transform", translate(next, size / 100)}});
	}
}

}
