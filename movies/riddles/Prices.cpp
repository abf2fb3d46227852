/*
 * Turns each run of equal presses in the answer into a face and its price in coins.
 */
#include "movies/riddles/Prices.h"

#include <stdexcept>

namespace movies {

/// In as few coins as can be.
Prices::Told Prices::tell(const Lock &lock) const
{
	if (lock.hasDials)
		throw std::runtime_error(lock.scene + " has dials, which nobody presses.");
	Told told;
	for (auto [face, left] : runsOf(lock.answer)) {
		Price price = {face, {}};
		// Largest first: 9 presses become 5, 2, 2.
		for (const int coin : {5, 2, 1})
			for (; left >= coin; left -= coin)
				price.coins.push_back(coin);
		told.push_back(price);
	}
	return told;
}

}
