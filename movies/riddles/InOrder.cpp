/*
 * Finds where the pieces of an answer go on a sheet and draws the ones that this part holds.
 * layInOrder gets the places from placesInOrder, calls back for each piece of its own, and ends
 * with the arrows of leadOn.
 */
#include "movies/riddles/InOrder.h"

namespace movies {

// With as many parts as pieces in the answer, each sheet has one.
static bool hasSingleThing(const Sheet &sheet)
{
	return sheet.parts == sheet.lock.length();
}

std::vector<Rect> placesInOrder(const Sheet &sheet, const Rect &box)
{
	const Lock &lock = sheet.lock;
	// The same place is repeated for each piece, so callers can still look it up by number.
	if (hasSingleThing(sheet))
		return std::vector<Rect>(lock.length(), cells(1, box).front());
	return cells(lock.length(), box, lock.hasDials ? lock.columns : columnsFor(lock.length(), box));
}

void leadOn(const Lock &lock, pugi::xml_node into, const std::vector<Rect> &places)
{
	// Dials are read by where they stand, so they need no arrows.
	if (lock.hasDials)
		return;
	const double size = places.front().width;
	for (std::size_t place = 0; place + 1 < places.size(); ++place)
		Pen::add(into, "path",
			{{"d", "M-6 -9L8 0L-6 9Z"}, {"fill", "#8c2434"}, {"stroke", "#fff4d8"}, {"stroke-width", "3"},
				{"paint-order", "stroke"},
				{"transform", translate({places[place].x + size, places[place].middle().y}, size / 100)}});
}

void layInOrder(const Sheet &sheet, pugi::xml_node into, const Rect &box,
	const std::function<void(int thing, const Rect &place)> &draw)
{
	const std::vector<Rect> places = placesInOrder(sheet, box);
	for (int thing = 0; thing < int(places.size()); ++thing)
		if (sheet.holds(thing, int(places.size())))
			draw(thing, places[thing]);
		else if (!hasSingleThing(sheet))
			sheet.gap(into, shrunk(places[thing], 0.6));
	// Here all places are the same, and arrows would lie on top of each other.
	if (!hasSingleThing(sheet))
		leadOn(sheet.lock, into, places);
}

}
