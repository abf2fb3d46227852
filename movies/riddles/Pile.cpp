#include "movies/riddles/Pile.h"

#include <algorithm>

namespace movies {

/// The cards lie in a ring, so that reading them along the paper doesn't help. Each covers the one before, and the last
/// one also the first.
Pile::Told Pile::tell(const Lock &lock) const
{
	Chance chance(lock.scene);
	const int length = lock.length();
	const int begin = chance.below(length);
	const int way = chance.below(2) ? 1 : length - 1;
	Told told;
	for (int index = 0; index < length; ++index) {
		told.cards.push_back({lock.answer[index], (begin + index * way) % length});
		if (index > 0)
			told.covers.emplace_back(index, index - 1);
	}
	if (length > 2)
		told.covers.emplace_back(length - 1, 0);
	return told;
}

/// Lays down any card that covers only what lies there already.
static void layOn(const Pile::Told &told, std::vector<bool> &lies, Answer &row, Answers &found)
{
	if (row.size() == told.cards.size())
		found.push_back(row);
	for (std::size_t card = 0; card < told.cards.size(); ++card) {
		const bool misses = std::ranges::any_of(
			told.covers, [&](const Pile::Cover &cover) { return cover.first == int(card) && !lies[cover.second]; });
		if (lies[card] || misses)
			continue;
		lies[card] = true;
		row.push_back(told.cards[card].face);
		layOn(told, lies, row, found);
		row.pop_back();
		lies[card] = false;
	}
}

Answers Pile::readings(const Told &told, const Lock &)
{
	Answers found;
	Answer row;
	std::vector<bool> lies(told.cards.size());
	layOn(told, lies, row, found);
	return found;
}

}
