#pragma once

#include "movies/riddles/Glimpse.h"

namespace movies {

/// Sailing boats race for a flag in the water, with faces for sails, and of each only as much looks out of its boat as
/// tells it. They sail in three lanes: who is ahead in all of them comes first.
///
/// Suits flags, four to twelve of them, also for orders. Boats further up are further away. There is no sky: the thing
/// that tells it has one, and lets the sea begin at a third of its height.
struct Regatta {
	using Told = Glimpse::Told;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &pieces, const Lock &lock);
	void draw(const Sheet &sheet, const Told &pieces) const;
};

}
