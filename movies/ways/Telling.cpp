#include "movies/ways/Telling.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

template<class Kind>
static constexpr bool speaksOnTheLock = requires(const Kind kind, const Sheet &plate) { kind.drawPlate(plate); };

void prove(const Telling &way, const Lock &lock)
{
	Answers readings = std::visit([&](const auto &kind) { return kind.readings(kind.tell(lock), lock); }, way);
	std::ranges::sort(readings);
	readings.erase(std::unique(readings.begin(), readings.end()), readings.end());
	if (!std::ranges::count(readings, lock.answer))
		throw std::runtime_error("Whoever understands the clue of " + lock.scene + " can't come to its answer.");
	if (readings.size() > 1)
		throw std::runtime_error(
			"The clue of " + lock.scene + " leaves " + std::to_string(readings.size()) + " answers to choose from.");
}

void draw(const Telling &way, const Sheet &sheet)
{
	std::visit([&](const auto &kind) { kind.draw(sheet, kind.tell(sheet.lock)); }, way);
}

bool hasPlate(const Telling &way)
{
	return std::visit([]<class Kind>(const Kind &) { return speaksOnTheLock<Kind>; }, way);
}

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
