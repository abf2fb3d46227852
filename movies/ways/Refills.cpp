/*
 * Tells the answer by how full a jug is after each press, where one face fills it and the other
 * empties it. tell() shifts the levels into the range that can be drawn, and notes how long the
 * pressed faces are shown between the jugs. readings() works back from the levels to the presses,
 * and draw() sets the jugs along the trail.
 */
#include "movies/ways/Refills.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Refills::Told Refills::tell(const Lock &lock) const
{
	const int filler = lock.faces[secondFills ? 1 : 0];
	Told told = {.levels = heightsOf(lock, filler), .filler = filler};
	const int lowest = std::ranges::min(told.levels);
	// Shifts all levels so that the lowest becomes 1: 0, -1, -2, -1 turns into 3, 2, 1, 2.
	for (int &level : told.levels)
		level += 1 - lowest;
	if (std::ranges::max(told.levels) > heights)
		throw std::runtime_error("The order of " + lock.scene + " makes it run over.");
	// Until either has been seen once.
	const auto other = std::ranges::find_if(lock.answer, [&](int face) { return face != lock.answer.front(); });
	// Counts the presses up to and including the first that differs: 3 for the answer 1 1 2. If
	// none differs, find_if gives the end, and the count exceeds the length, so that all are
	// shown.
	told.shown = int(other - lock.answer.begin()) + 1;
	return told;
}

/// Whoever has seen neither fill it could take them for each other.
Answers Refills::readings(const Told &told, const Lock &lock)
{
	Answers found = {pressesBehind(told.levels, lock, told.filler)};
	// Told by tell(), at least two presses are shown, so this second reading is for data where the
	// count was set to 0.
	if (told.shown == 0)
		found.push_back(pressesBehind(told.levels, lock, lock.faces[told.filler == lock.faces[0] ? 1 : 0]));
	return found;
}

void Refills::draw(const Sheet &sheet, const Told &told) const
{
	sheet.scene(scene);
	const std::vector<int> own = sheet.ownOf(int(told.levels.size()));
	const std::vector<Rect> places = way.draw(sheet, shrunk(sheet.whole(), 0.98), int(own.size()));
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Rect &place = places[index];
		// The number in the whole answer, not on this sheet, so a later part also begins with what
		// happened since the jug before.
		const int press = own[index];
		sheet.picture(sheet.paper, jug, told.levels[press],
			{place.x + place.width * 0.32, place.y, place.width * 0.76, place.height});
		if (press == 0)
			continue;
		// What has happened since the picture before.
		const Rect between = square(std::max(place.width * 0.36, Sheet::smallestFace),
			{place.x + place.width * 0.15, place.y + place.height * 0.5});
		Pen::dot(sheet.paper, between.middle(), between.width * 0.56, "#a8804c");
		Pen::dot(sheet.paper, between.middle(), between.width * 0.5, press <= told.shown ? "#fffaf0" : "#ecd8b0");
		if (press <= told.shown)
			sheet.face(sheet.paper, sheet.lock.answer[press - 1], between);
	}
}

}
