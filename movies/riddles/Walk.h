#pragma once

#include "movies/riddles/Trail.h"

namespace movies {

/// A way leads past a nut, some wool, a bone. Whose are they? A board shows which animal lives at which button.
///
/// Suits fields of up to nine buttons without faces and orders of up to 13 presses. Where the buttons have faces, let
/// `Traces` show what belongs to each. Name who sets out there, looking to the right.
struct Walk {
	Trail trail = {"clues/hedgehog", "", "clues/paws"};

	struct Told {
		/// Who lives at each place of the field, and whose thing lies there next, both as numbers of their pair.
		std::vector<int> owners;
		std::vector<int> things;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
