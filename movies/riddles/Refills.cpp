/*
 * Draws a jug's level at the start and after each press, with a disc before each later picture for
 * what happened in between. Few discs show their face: enough to learn what either button does,
 * while the rest follows from the levels. Levels are first moved to start at 1, then the shown
 * presses are chosen, and only then are some levels covered, because 0 marks a covered one and the
 * choice needs the real levels.
 */
#include "movies/riddles/Refills.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

namespace movies {

/// The first two presses of different buttons after which it is equally full. Where they come late, all until either
/// has been seen: nobody wants to begin in the middle.
static std::vector<int> pressesToShow(const std::vector<int> &levels, const Answer &answer)
{
	// Press n is answer[n - 1] and leads to levels[n]. Levels 1, 2, 3, 2 from fill, fill, empty
	// give presses 1 and 3, which both end at 2, if there are at least six presses.
	for (std::size_t second = 2; second <= answer.size() / 2; ++second)
		for (std::size_t first = 1; first < second; ++first)
			if (levels[first] == levels[second] && answer[first - 1] != answer[second - 1])
				return {int(first), int(second)};
	std::vector<int> shown = {1};
	// Presses A, A, B show 1, 2 and 3. An answer with a single face runs past its end, and at()
	// throws.
	while (answer.at(shown.back() - 1) == answer.front())
		shown.push_back(shown.back() + 1);
	return shown;
}

/// Covers what lies half way between its neighbours, unless it is needed to understand what is shown.
static void coverHalfWays(std::vector<int> &levels, const std::vector<int> &shown)
{
	for (std::size_t press = 1; press + 1 < levels.size(); ++press) {
		// Between 1 and 3 it can only be 2. A covered level before it rules it out, so no two
		// neighbours are covered and both sides stay readable.
		const bool isHalfWay = levels[press - 1] != 0 && std::abs(levels[press + 1] - levels[press - 1]) == 2;
		// A shown press needs the pictures before and after it.
		const bool explains =
			std::ranges::any_of(shown, [&](int example) { return int(press) == example || int(press) == example - 1; });
		if (isHalfWay && !explains)
			levels[press] = 0;
	}
}

Refills::Told Refills::tell(const Lock &lock) const
{
	const int filler = lock.faces[secondFills ? 1 : 0];
	Told told = {.levels = heightsOf(lock, filler), .shown = {}, .filler = filler};
	const int lowest = std::ranges::min(told.levels);
	// A lowest level of -1 adds 2 to each, so the lowest picture is 1.
	for (int &level : told.levels)
		level += 1 - lowest;
	if (std::ranges::max(told.levels) > heights)
		throw std::runtime_error("The order of " + lock.scene + " makes it run over.");
	told.shown = pressesToShow(told.levels, lock.answer);
	if (!cover.empty())
		coverHalfWays(told.levels, told.shown);
	return told;
}

void Refills::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const std::vector<int> own = sheet.ownOf(int(told.levels.size()));
	const std::vector<Rect> places = trail.draw(sheet, shrunk(sheet.whole(), 0.98), int(own.size()));
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Rect &place = places[index];
		const int press = own[index];
		// Moved to the right, to leave room for the disc at the left.
		const Rect standing = {place.x + place.width * 0.32, place.y, place.width * 0.76, place.height};
		if (told.levels[press] == 0)
			sheet.put(sheet.paper, cover, standing);
		else
			sheet.picture(sheet.paper, jug, told.levels[press], standing);
		if (press == 0)
			continue;
		// What has happened since the picture before.
		const Rect between = square(std::max(place.width * 0.36, Sheet::smallestFace),
			{place.x + place.width * 0.15, place.y + place.height * 0.5});
		Pen::dot(sheet.paper, between.middle(), between.width * 0.56, "#a8804c");
		const bool isShown = std::ranges::find(told.shown, press) != told.shown.end();
		// A darker, empty disc says that something happened here, but not what.
		Pen::dot(sheet.paper, between.middle(), between.width * 0.5, isShown ? "#fffaf0" : "#ecd8b0");
		if (isShown)
			sheet.face(sheet.paper, sheet.lock.answer[press - 1], between);
	}
}

}
