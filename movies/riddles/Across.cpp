/*
 * Finds how much of each face has to look out above and below a long cover, and draws rows of
 * faces with that cover across them. One test of likeness, mayBe, serves both tell, which shows
 * more until the faces are clear, and readings, which lists what a player could take them for. So
 * both judge by the same strips.
 */
#include "movies/riddles/Across.h"

#include "movies/riddles/InOrder.h"

#include <algorithm>
#include <cmath>

namespace movies {

/// Whether somebody who sees both ends of one face could think of the other.
static bool mayBe(const Lock &lock, const Across::Told &told, int seen, int face)
{
	constexpr double clear = 0.18;
	const auto isAlike = [&](double top) {
		return lock.look(face).differenceFrom(lock.look(seen), {0, top, 1, told.shown}) < clear;
	};
	// With 0.2 shown, the strips are the top fifth and the one that begins at 0.8. Both must be
	// alike, as one end alone may fit several faces.
	return face == seen || (isAlike(0) && isAlike(1 - told.shown));
}

/// The less is seen, the better, as long as it is enough.
Across::Told Across::tell(const Lock &lock) const
{
	constexpr double most = 0.4;
	Told told = {lock.answer, 0.2};
	// Holds told by reference, so each round of the loop below tests the share just raised.
	const auto isClear = [&](int seen) {
		return std::ranges::none_of(
			lock.faces, [&](int face) { return face != seen && mayBe(lock, told, seen, face); });
	};
	// Stops at the limit even if a face is still unclear.
	while (told.shown < most && !std::ranges::all_of(told.faces, isClear))
		told.shown += 0.025;
	return told;
}

Answers Across::readings(const Told &told, const Lock &lock)
{
	return choicesOf(lock, [&](int place, int face) { return mayBe(lock, told, told.faces[place], face); });
}

void Across::draw(const Sheet &sheet, const Told &told) const
{
	constexpr double faceShare = 0.94;
	constexpr double coverHeight = 40.0 / 110;
	const Rect room = shrunk(sheet.whole(), 0.96);
	const std::vector<Rect> places = placesInOrder(sheet, room);
	Pen::rectangle(sheet.paper, sheet.whole(), {{"fill", behind}});
	layInOrder(sheet, sheet.paper, room,
		[&](int thing, const Rect &place) { sheet.face(sheet.paper, told.faces[thing], shrunk(place, faceShare)); });
	const double width = places.front().width;
	// What is left of the face's height between the two strips: at 0.2 shown, 0.6 * 0.94 = 0.564
	// of a place's width.
	const double hidden = (1 - 2 * told.shown) * width * faceShare;
	const pugi::xml_node covers = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(sheet.whole(), 0)}});
	// One cover for each row, so columns must not be 0.
	for (std::size_t first = 0; first < places.size(); first += sheet.lock.columns) {
		// Stretches the height alone, about the middle of the row, so the pieces still join at
		// their ends.
		const pugi::xml_node line = Pen::add(covers, "g",
			{{"transform", translate({0, places[first].middle().y}) + " scale(1 " +
							   number(hidden / (width * coverHeight)) + ')'}});
		// Starts at or left of the sheet's edge, in step with the faces: from x 130 and width 100
		// it begins at -70. The clip cuts off what hangs over.
		for (double x = places[first].x - std::ceil(places[first].x / width) * width; x < Sheet::width; x += width)
			sheet.put(line, cover, {x, -width * coverHeight / 2, width, width * coverHeight});
	}
}

}
