#include "movies/riddles/Loads.h"

#include <stdexcept>

namespace movies {

Loads::Told Loads::tell(const Lock &lock) const
{
	if (lock.hasDials)
		throw std::runtime_error(lock.scene + " has dials, which nobody presses.");
	return {runsOf(lock.answer)};
}

Answers Loads::readings(const Told &told, const Lock &)
{
	Answer presses;
	for (const auto &[button, times] : told.loads)
		presses.insert(presses.end(), times, button);
	return fromItsBeginning(presses, told.isDirected);
}

}
