#include "device/Clicks.h"

#include <cmath>

namespace device {

bool Clicks::count(const stage::Clip &touched, bool isAgain)
{
	const Target target(touched);
	lastWasLost = isAgain && !lastWasLost && reached && !target.standsFor(*reached);
	if (!lastWasLost)
		reached = touched ? std::optional(target) : std::nullopt;
	return !lastWasLost;
}

/// What stands in the same place and is as large is the same to players: the arrow to the next room, in each room.
bool Clicks::Target::standsFor(const Target &other) const
{
	const auto isNear = [](double one, double another) { return std::abs(one - another) < 1; };
	return clip == other.clip ||
		   (around == other.around && isNear(bounds.x, other.bounds.x) && isNear(bounds.y, other.bounds.y) &&
			   isNear(bounds.width, other.bounds.width) && isNear(bounds.height, other.bounds.height));
}

}
