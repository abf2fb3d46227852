#include "movies/riddles/Pile.h"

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

}
