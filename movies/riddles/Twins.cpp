#include "movies/riddles/Twins.h"

#include <algorithm>
#include <numeric>

namespace movies {

/// Pairs may be of faces that no dial shows, so that nobody takes the pairs for what is told.
static Twins::Group groupAround(int lonely, int pairs, int known, Chance &chance)
{
	std::vector<int> others(known);
	std::iota(others.begin(), others.end(), 1);
	std::erase(others, lonely);
	chance.mix(others);
	Twins::Group group = {lonely, 0};
	for (int pair = 0; pair < pairs; ++pair)
		group.insert(group.end(), 2, others[pair]);
	chance.mix(group);
	return group;
}

/// Many groups are small ones.
Twins::Told Twins::tell(const Lock &lock) const
{
	constexpr int tries = 50;
	constexpr int few = 5;
	Chance chance(lock.scene);
	const int known = std::max(lock.known, std::ranges::max(lock.faces));
	Told groups;
	for (int count = 0; count < tries && readings(groups, lock) != Answers{lock.answer}; ++count) {
		groups.clear();
		for (const int lonely : lock.answer)
			groups.push_back(groupAround(lonely, lock.length() > few ? 1 : 2, known, chance));
	}
	return groups;
}

/// All faces that are so many times in a group.
static std::vector<int> facesIn(const Twins::Group &group, const Lock &lock, int times)
{
	std::vector<int> faces;
	for (const int face : lock.faces)
		if (std::ranges::count(group, face) == times)
			faces.push_back(face);
	return faces;
}

/// One face of each group, in all ways.
static void read(const Twins::Told &groups, const Lock &lock, int times, Answers &found)
{
	Answers rows = {{}};
	for (const Twins::Group &group : groups) {
		Answers longer;
		for (const int face : facesIn(group, lock, times))
			for (const Answer &row : rows) {
				longer.push_back(row);
				longer.back().push_back(face);
			}
		rows = longer;
	}
	found.insert(found.end(), rows.begin(), rows.end());
}

/// Where each group has but one pair, somebody may take that for what is told.
Answers Twins::readings(const Told &groups, const Lock &lock)
{
	Answers found;
	read(groups, lock, 1, found);
	const auto hasOnePair = [](const Group &group) { return group.size() <= 4; };
	if (std::ranges::all_of(groups, hasOnePair))
		read(groups, lock, 2, found);
	return found;
}

}
