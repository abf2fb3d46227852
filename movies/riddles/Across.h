#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Something long lies across a row of faces, so that only their heads and their feet look out. Several have the same
/// head, and others the same feet: together they tell one.
///
/// Suits three to nine dials with tall signs such as runes and letters, also repeated ones.
struct Across {
	/// A strip that fits on to itself at both ends, 110 wide and 40 high: a tail, a scarf.
	std::string cover = "clues/long-tail";
	/// The colour of what they stand on.
	std::string behind = "#fcf1d6";

	struct Told {
		Answer faces;
		/// So much of a face's height looks out above, and as much below.
		double shown = 0;
	};

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;
};

}
