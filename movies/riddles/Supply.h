#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A box is full at first, and each face takes something out of it. As many as are gone afterwards, so many times its
/// button is pressed.
///
/// Suits buttons that are pressed many times in a row, 20 times in all. Found pieces can share it out: each shows the
/// box before and after.
struct Supply {
	/// What is in the box.
	std::string thing = "clues/sugar-lump";
	std::string box = "#d9b48a";

	struct Told {
		/// Who takes something, in that order.
		std::vector<int> faces;
		/// What the box holds at first, then after each of them.
		std::vector<int> left;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
