#pragma once

#include "movies/riddles/Riddle.h"

namespace movies {

/// All stands as the dials do, shared out among several things. But the last of these has turned over, and what it
/// carries stands on its head: a 9 on it is a 6.
///
/// Suits long locks with numbers, where anything harder would be too much. The last thing has to be drawn with its
/// feet in the air.
struct TurnedOver {
	using Told = Answer;

	Told tell(const Lock &lock) const { return lock.answer; }
	void draw(const Sheet &sheet, const Told &told) const;
};

}
