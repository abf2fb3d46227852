#pragma once

#include "movies/riddles/Riddle.h"

namespace movies {

/// All are in bed, and nobody looks out. But what they have taken off hangs over their beds, which stand as the dials
/// do: eight socks can only be an octopus's.
///
/// Suits up to eight dials, also with faces that come again, whose owners differ in shape. It is a gentle riddle.
struct Laundry {
	/// A drawing with a picture for each face: what only it would wear, hanging from its upper edge.
	std::string pictures = "clues/sea-laundry";
	/// What they are under: a strip that fits on to itself at both ends, 110 wide and 40 high.
	std::string quilt = "clues/tucked-in";

	/// Whose laundry it is, bed by bed.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
