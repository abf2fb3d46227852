#pragma once

#include "movies/riddles/Trail.h"

namespace movies {

/// Somebody comes past others who all seem to be of one kind, each with a face; but some only wear its mask, and a tail
/// or an ear gives them away. There are as many of them as the lock has dials: their faces are wanted.
///
/// Suits four to six dials whose lock shows such a mask somewhere. Name who comes past, for without him nobody knows at
/// which end of a queue to begin. Draw a file like clues/consuls, with one who is what he seems and one who isn't. Both
/// hold a pole at their right, on which the face flies.
struct Masquerade {
	std::string pictures = "clues/consuls";
	Trail trail = {"clues/broker", "clues/bank"};

	struct Guest {
		int face = 0;
		bool isMasked = false;
	};
	using Told = std::vector<Guest>;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &guests) const;
};

}
