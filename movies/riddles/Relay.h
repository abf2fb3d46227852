#pragma once

#include "movies/riddles/Loads.h"

namespace movies {

/// They run a relay race to and fro: as many hops as it takes each of them to get to the next one, so many times its
/// button is pressed.
///
/// Suits up to six animals on buttons that are pressed up to ten times in a row. The thing that tells it shows the
/// ground, a beach, a lawn or a road; name the `ink` that is seen on it.
struct Relay {
	std::string ink = "#a05a24";
	/// What lies where they land.
	std::string mark = "clues/gold-coin";
	/// What waits at the end.
	std::string goal = "clues/finish-flag";
	/// They are drawn looking to the left, and have to be turned round to run to the right.
	bool lookLeft = false;

	using Told = Loads::Told;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &race) const;
};

}
