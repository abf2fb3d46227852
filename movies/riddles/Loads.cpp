/*
 * Folds an order of presses into runs of one button; dials are refused.
 */
#include "movies/riddles/Loads.h"

#include <stdexcept>

namespace movies {

Loads::Told Loads::tell(const Lock &lock) const
{
	if (lock.hasDials)
		throw std::runtime_error(lock.scene + " has dials, which nobody presses.");
	return runsOf(lock.answer);
}

}
