#include "movies/riddles/Lonely.h"

#include <algorithm>

namespace movies {

static Lonely::Group groupAround(int lonely, int pairs, std::vector<int> others, Chance &chance)
{
	std::erase(others, lonely);
	chance.mix(others);
	Lonely::Group group = {lonely, 0};
	for (int pair = 0; pair < pairs; ++pair)
		group.insert(group.end(), 2, others.at(pair));
	chance.mix(group);
	return group;
}

/// Many groups are small ones. In the first of these somebody hangs alone, so that nobody takes the pairs for what is
/// told.
Lonely::Told Lonely::tell(const Lock &lock) const
{
	constexpr int tries = 50;
	constexpr int few = 5;
	Chance chance(lock.scene);
	Told groups;
	int left = tries;
	do {
		groups.clear();
		for (const int lonely : lock.answer) {
			const int pairs = lock.length() <= few ? 2 : groups.empty() ? 0 : 1;
			groups.push_back(groupAround(lonely, pairs, lock.faces, chance));
		}
	} while (--left > 0 && readings(groups, lock) != Answers{lock.answer});
	return groups;
}

/// Where each group has but one pair, somebody may take that for what is told.
Answers Lonely::readings(const Told &groups, const Lock &lock)
{
	const auto timesInGroups = [&](int times) {
		return choicesOf(lock, [&](int place, int face) { return std::ranges::count(groups[place], face) == times; });
	};
	Answers found = timesInGroups(1);
	const auto hasOnePair = [](const Group &group) { return group.size() <= 4; };
	if (std::ranges::all_of(groups, hasOnePair))
		std::ranges::copy(timesInGroups(2), std::back_inserter(found));
	return found;
}

}
