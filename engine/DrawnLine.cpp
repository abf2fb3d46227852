#include "engine/DrawnLine.h"

#include <utility>

namespace engine {

void DrawnLine::follow(stage::Point finger, const std::function<bool(stage::Point place)> &goesOn)
{
	const stage::Point from = std::exchange(last, finger);
	constexpr int places = 16;
	for (int place = 1; place <= places; ++place)
		if (!goesOn({from.x + (finger.x - from.x) * place / places, from.y + (finger.y - from.y) * place / places}))
			return;
}

}
