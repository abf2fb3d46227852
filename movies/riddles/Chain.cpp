/*
 * Breaks an answer into mixed links of two neighbouring faces, and finds every order in which such
 * links join up again. The search starts at a link with the clasp and tries whatever fits next.
 */
#include "movies/riddles/Chain.h"

#include <algorithm>

namespace movies {

/// The links lie mixed, so that nobody reads them off.
Chain::Told Chain::tell(const Lock &lock) const
{
	Told links;
	const int last = lock.length() - 1;
	for (int index = 0; index < last; ++index)
		links.push_back({lock.answer[index], lock.answer[index + 1], index == 0, index == last - 1});
	Chance(lock.scene).mix(links);
	return links;
}

/// Lays one link after the other, each that fits.
static void layOn(const Chain::Told &links, const Lock &lock, std::vector<bool> &used, Answer &row, Answers &found)
{
	const auto left = std::ranges::count(used, false);
	if (left == 0)
		found.push_back(row);
	for (std::size_t index = 0; index < links.size(); ++index) {
		lock.patience.spend();
		const Chain::Link &link = links[index];
		// The tassel may only come with the last link left, and that link must have it; otherwise
		// the chain would end early or stay open.
		if (used[index] || link.from != row.back() || link.begins || link.ends != (left == 1))
			continue;
		used[index] = true;
		row.push_back(link.to);
		layOn(links, lock, used, row, found);
		// Undone after each try, so that the next link starts from the same row.
		row.pop_back();
		used[index] = false;
	}
}

Answers Chain::readings(const Told &links, const Lock &lock)
{
	Answers found;
	for (std::size_t index = 0; index < links.size(); ++index) {
		if (!links[index].begins)
			continue;
		std::vector<bool> used(links.size());
		used[index] = true;
		Answer row = {links[index].from, links[index].to};
		layOn(links, lock, used, row, found);
	}
	return found;
}

}
