#include "movies/riddles/Wires.h"

#include <algorithm>
#include <set>

namespace movies {

Wires::Told Wires::tell(const Lock &lock) const
{
	const std::set<int> faces(lock.answer.begin(), lock.answer.end());
	Told told = {{faces.begin(), faces.end()}, {}};
	// In the order of the buttons nobody would have to look for the houses.
	if (Chance chance(lock.scene + houses); !houses.empty())
		chance.mix(told.faces);
	constexpr double gap = 0.9;
	for (int index = 0; index < lock.length(); ++index) {
		const auto wire = std::ranges::find(told.faces, lock.answer[index]) - told.faces.begin();
		told.sitters.push_back({index + (bar ? index / bar * gap : 0), double(wire)});
	}
	return told;
}

}
