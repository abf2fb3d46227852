#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A knight of chess eats sugar from field to field. One sees where he begins and where he ends, as numbers; a picture
/// in a room shows how he leaps, and between the two he has no choice.
///
/// Suits fields of 3x3 buttons without faces that are touched all round but in the middle, each a knight's leap from
/// the last. A thing in a room tells that lock too.
struct Leaps {
	/// Drawings in props for him and for what lies on each field that he comes to.
	std::string knight = "clues/sugar-knight";
	std::string treat = "clues/sugar-lump";
	/// What the room shows of his leaps: a board that is none of the lock's.
	std::string lesson = "clues/knights-lesson";
	/// A drawing in props of the place where he does it, 1000 wide and 600 high.
	std::string backdrop = "";

	struct Told {
		/// The places of the field where something lies, in no order.
		std::vector<int> treats;
		/// Where he begins and where he ends.
		int first = 0;
		int last = 0;
	};

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;
};

}
