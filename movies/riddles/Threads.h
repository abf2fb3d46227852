#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A rope leads from each dial through a tangle to its face.
///
/// Suits three to six dials, also with equal faces, numbers and letters, and orders of up to nine buttons, whose ropes
/// are numbered. It asks for care, not for thought: a rest between harder riddles. Choose what the ropes are made of,
/// what is `behind` them, and what each begins at and ends in.
struct Threads {
	/// Fishing lines, ribbons, roots, gusts of wind.
	std::string rope = "#e0b25a";
	std::string behind = "#24516a";
	/// A drawing that each face hangs on, such as "clues/hook"; empty for a pale counter.
	std::string end = "";
	/// A family of faces whose pictures stand for those of the lock, such as clocks for Roman numbers; left out, the
	/// lock's own ones hang there.
	std::string signs = "";
	/// A drawing of how a rope ends on each face of the lock, such as a straw in a cup; it lies over that face.
	std::string dip = "";
	/// Many ropes are easier to follow if they differ: further colours, each woven in a way of its own.
	std::vector<std::string> others = {};
	/// A drawing of who holds each rope, with room for a number in its middle; left out, it is an empty dial.
	std::string holder = "";
	/// A drawing in props of where they hang, 1000 wide and 600 high, in place of what is `behind`.
	std::string backdrop = "";

	/// Ropes hang side by side. From one level to the next, neighbours change places.
	struct Told {
		/// For each level, the left ones of those that cross there, from 0 on.
		std::vector<std::vector<int>> levels;
		/// The faces at the lower ends, from left to right; 0 where there is none.
		std::vector<int> ends;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
