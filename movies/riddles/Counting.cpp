/*
 * Decides what each dial asks for and where the things to be counted lie. Dials are first matched
 * with kinds; then each kind is placed in turn, either on its given perches or at random spots
 * that keep apart. Widths are in the sheet's units and heights are shares of it, so distances need
 * the usual height multiplied back in.
 */
#include "movies/riddles/Counting.h"

#include <algorithm>
#include <cmath>
#include <span>
#include <stdexcept>

namespace movies {

std::vector<int> kindsOf(const Lock &lock, std::size_t kinds)
{
	const bool hasOwn = kinds == lock.answer.size();
	Answer numbers;
	std::vector<int> asked;
	for (const int number : lock.answer) {
		// A new number gets the next free index, as end minus begin is how many are known so far.
		// Answer 3 5 3 gives 0 1 0 with two kinds, but 0 1 2 with three.
		const auto known = hasOwn ? numbers.end() : std::ranges::find(numbers, number);
		asked.push_back(int(known - numbers.begin()));
		if (known == numbers.end())
			numbers.push_back(number);
	}
	return asked;
}

/// How many things a face of the dials stands for: after the nine, digits have a 0.
static int numberOn(const Lock &lock, int face)
{
	return lock.family == "digits" && face == 10 ? 0 : face;
}

/// Throws where there are too few places.
static std::vector<Counting::Thing> perched(const Counting &look, int kind, int count, Chance &chance)
{
	std::vector<Point> perches = look.kinds[kind].perches;
	if (int(perches.size()) < count)
		throw std::runtime_error("There are too few places for each " + look.kinds[kind].drawing + " to count.");
	// Mixing before taking the first ones leaves different perches empty, not just those at the
	// end of the list.
	chance.mix(perches);
	std::vector<Counting::Thing> things;
	for (const Point &perch : std::span(perches).first(count))
		things.push_back({kind, {perch.x, perch.y / Sheet::usualHeight}});
	return things;
}

/// Things lie apart, so that nobody takes two for one. Their heights are shares of the sheet's.
Counting::Told Counting::tell(const Lock &lock) const
{
	constexpr int patience = 4000;
	Told told = {kindsOf(lock, kinds.size()), {}};
	if (std::ranges::max(told.asked) >= int(kinds.size()))
		throw std::runtime_error("The dials of " + lock.scene + " ask for more kinds of things than its riddle has.");
	Chance chance(lock.scene);
	const auto isFree = [&](Point at) {
		return std::ranges::all_of(told.things, [&](const Thing &other) {
			return std::hypot(other.at.x - at.x, (other.at.y - at.y) * Sheet::usualHeight) > size * 1.06;
		});
	};
	for (int kind = 0; kind <= std::ranges::max(told.asked); ++kind) {
		// Dials that share a kind show the same number, so the first of them is enough. For 0
		// nothing is placed.
		int left = numberOn(lock, lock.answer[std::ranges::find(told.asked, kind) - told.asked.begin()]);
		if (!kinds[kind].perches.empty()) {
			// Perches are taken as given, without a check of distance; things scattered afterwards
			// keep clear of them.
			const std::vector<Thing> own = perched(*this, kind, left, chance);
			told.things.insert(told.things.end(), own.begin(), own.end());
			continue;
		}
		for (int attempt = 0; left > 0 && attempt < patience; ++attempt) {
			// Half a thing as a share of the height, so that none is cut off at the edges: a size
			// of 96 on a height of 600 gives 0.08.
			const double margin = size / Sheet::usualHeight / 2;
			const double top = std::max(kinds[kind].top, margin);
			const double bottom = std::min(kinds[kind].bottom, 1 - margin);
			const Point at = {size / 2 + chance.share() * (Sheet::width - size), top + chance.share() * (bottom - top)};
			if (!isFree(at))
				continue;
			told.things.push_back({kind, at});
			--left;
		}
		if (left > 0)
			throw std::runtime_error("There is no room for all things to count in the clue of " + lock.scene +
									 ". Make them smaller, or give them more of the picture.");
	}
	return told;
}

}
