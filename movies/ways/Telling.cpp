/*
 * Turns a way of telling and a lock into a picture, through whichever struct the variant holds.
 * riddleOf() has that struct tell the answer and checks its readings first, so an ambiguous clue
 * fails before anything is drawn.
 */
#include "movies/ways/Telling.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

template<class Kind>
static constexpr bool speaksOnTheLock = requires(const Kind kind, const Sheet &plate)
{
	kind.drawPlate(plate);
};

/// Throws unless the lock's answer is the only one among them.
static void check(Answers readings, const Lock &lock)
{
	// unique() drops only equal neighbours, hence the sorting; an answer that reads the same both
	// ways then counts once.
	std::ranges::sort(readings);
	readings.erase(std::unique(readings.begin(), readings.end()), readings.end());
	if (!std::ranges::count(readings, lock.answer))
		throw std::runtime_error("Whoever understands the clue of " + lock.scene + " can't come to its answer.");
	if (readings.size() > 1)
		throw std::runtime_error(
			"The clue of " + lock.scene + " leaves " + std::to_string(readings.size()) + " answers to choose from.");
}

Picture riddleOf(const Telling &way, const Lock &lock)
{
	return std::visit(
		[&](const auto &kind) -> Picture {
			const auto told = kind.tell(lock);
			check(kind.readings(told, lock), lock);
			// Copies kind and told, as the picture may outlive this call.
			return [=](const Sheet &sheet) { kind.draw(sheet, told); };
		},
		way);
}

bool hasPlate(const Telling &way)
{
	return std::visit([]<class Kind>(const Kind &) { return speaksOnTheLock<Kind>; }, way);
}

// Does nothing for a way without a plate.
void drawPlate(const Telling &way, const Sheet &plate)
{
	std::visit(
		[&]<class Kind>(const Kind &kind) {
			if constexpr (speaksOnTheLock<Kind>)
				kind.drawPlate(plate);
		},
		way);
}

}
