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

}
