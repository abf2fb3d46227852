#include "movies/riddles/Growing.h"

#include <algorithm>

namespace movies {

/// They stand as the buttons lie on the lock, where each is quickly found again. Dials have no such order.
Growing::Told Growing::inOrder(const Lock &lock)
{
	Told things;
	for (int index = 0; index < lock.length(); ++index)
		things.push_back({lock.answer[index], index + 1});
	return things;
}

Growing::Told Growing::tell(const Lock &lock) const
{
	Told things = inOrder(lock);
	Chance chance(lock.scene);
	if (lock.hasDials)
		do
			chance.mix(things);
		while (std::ranges::is_sorted(things, {}, &Thing::size));
	else
		std::ranges::sort(things, {}, [&](const Thing &thing) { return lock.placeOf(thing.face); });
	return things;
}

/// What is equally large may come in any order.
Answers Growing::readings(const Told &things, const Lock &)
{
	Told row = things;
	const auto isBefore = [](const Thing &one, const Thing &other) {
		return std::pair(one.size, one.face) < std::pair(other.size, other.face);
	};
	std::ranges::sort(row, isBefore);
	Answers found;
	do {
		if (!std::ranges::is_sorted(row, {}, &Thing::size))
			continue;
		found.emplace_back();
		for (const Thing &thing : row)
			found.back().push_back(thing.face);
	} while (std::ranges::next_permutation(row, isBefore).found);
	return found;
}

}
