#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Things that grow from one to the next stand mixed, each with a face of the lock. A plate on the lock shows a small
/// one, then larger ones.
///
/// Suits four to nine buttons that are pressed once each, or dials with all faces different.
struct Growing {
	/// Drawings in props: what the face is on, what there is more and more of, and what is at the end of it. Each is as
	/// wide as its neighbours, so that they join.
	std::string foot = "clues/pot";
	std::string part = "clues/leaves";
	std::string top = "clues/bud";
	/// It grows downwards: a diver on his rope, an icicle.
	bool hangs = false;
	/// A drawing in props of where it grows, 1000 wide and 600 high; left out, all have a board and lines to measure
	/// by.
	std::string backdrop = "";
	/// How high its end is, in parts.
	double end = 1.2;

	struct Thing {
		int face = 0;
		/// Of how many parts it is made.
		int size = 0;
	};
	using Told = std::vector<Thing>;

	/// One for each dial or button, as large as it comes late.
	static Told inOrder(const Lock &lock);
	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &things) const;
	void drawPlate(const Sheet &plate) const;
};

}
