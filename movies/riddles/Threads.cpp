/*
 * Weaves the tangle that leads from each dial to its face. tell draws random crossings level by
 * level, follow finds where every rope comes out, and isTangled turns down weaves that are too
 * easy, until one passes. Then each face goes to the end of its rope.
 */
#include "movies/riddles/Threads.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace movies {

/// Where each rope hangs below all its crossings, by where it begins.
static std::vector<int> follow(const std::vector<std::vector<int>> &levels, int ropes)
{
	std::vector<int> ropeAt(ropes);
	std::iota(ropeAt.begin(), ropeAt.end(), 0);
	// With three ropes, the levels {0} and {1} turn 0 1 2 into 1 0 2 and then 1 2 0. Inverted
	// below, that gives the ends 2 0 1.
	for (const std::vector<int> &crossings : levels)
		for (const int left : crossings)
			std::swap(ropeAt[left], ropeAt[left + 1]);
	std::vector<int> endOf(ropes);
	for (int place = 0; place < ropes; ++place)
		endOf[ropeAt[place]] = place;
	return endOf;
}

/// No rope ends where a lazy eye would look for it: right below its dial, or opposite.
static bool isTangled(const std::vector<int> &endOf)
{
	const int ropes = int(endOf.size());
	int straight = 0;
	int opposite = 0;
	for (int rope = 0; rope < ropes; ++rope) {
		straight += endOf[rope] == rope;
		opposite += endOf[rope] == ropes - 1 - rope;
	}
	return straight == 0 && opposite < ropes - 1;
}

Threads::Told Threads::tell(const Lock &lock) const
{
	const int ropes = lock.length();
	// Two ropes can only hang straight or swapped, and isTangled rejects both, so the loop below
	// would never end.
	if (ropes < 3)
		throw std::runtime_error("Ropes for " + lock.scene + " wouldn't be tangled: it takes three or more.");
	const int levels = std::clamp(ropes - 1, 3, 4);
	Chance chance(lock.scene);
	Told told;
	std::vector<int> endOf;
	do {
		told.levels.assign(levels, {});
		// Crossings of one level begin two places apart, so no rope takes part in two of them.
		for (int level = 0; level < levels; ++level)
			for (int left = level % 2; left + 1 < ropes; left += 2)
				if (chance.below(5) > 0)
					told.levels[level].push_back(left);
		endOf = follow(told.levels, ropes);
	} while (!isTangled(endOf));
	told.ends.resize(ropes);
	for (int rope = 0; rope < ropes; ++rope)
		told.ends[endOf[rope]] = lock.answer[rope];
	return told;
}

}
