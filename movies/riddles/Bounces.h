#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Somebody blows a note into a long tube. It bounces from the ceiling to the floor and back, and the first button
/// hangs all along the ceiling, the second all along the floor. Where a drum is in its way it comes back to the side
/// that it came from. Only its first bounces are drawn, and how the first drum throws it back: from there on one
/// follows it in mind.
///
/// Suits two buttons with 6 to 14 presses which mostly take turns.
struct Bounces {
	/// Who blows, looking to the right, with the bell of his horn at the right edge, half way up.
	std::string blower = "clues/horn-bear";
	/// What bounces, and what is in its way, both as wide as high.
	std::string note = "clues/blown-note";
	std::string drum = "clues/bouncy-drum";
	/// A drawing in props of the tube, 1000 wide and 600 high, with its ceiling at 60 and its floor at 540.
	std::string tube = "clues/horn-tube";

	struct Told {
		int first = 0;
		/// After each bounce, whether a drum is in its way to the other side.
		std::vector<bool> drums;
	};

	static constexpr int faceCount = 2;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
