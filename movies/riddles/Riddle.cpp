#include "movies/riddles/Riddle.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

void Riddle::check(Answers readings, const Lock &lock)
{
	std::ranges::sort(readings);
	readings.erase(std::unique(readings.begin(), readings.end()), readings.end());
	if (!std::ranges::count(readings, lock.answer))
		throw std::runtime_error("Whoever understands the clue of " + lock.scene + " can't come to its answer.");
	if (readings.size() > 1)
		throw std::runtime_error(
			"The clue of " + lock.scene + " leaves " + std::to_string(readings.size()) + " answers to choose from.");
}

}
