#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A sweep has gone over the roofs from one chimney to the next and left prints. He came up a ladder, and rests where
/// he has done them all. Then it snowed: here and there no prints are left, but a chimney that nobody seems to have
/// come to says which way he went.
///
/// Suits fields of buttons without faces that are each touched once, going from neighbour to neighbour.
struct Tracks {
	/// Drawings in props for the ends of his way, which stand beside the first place and the last, and for what lies at
	/// each place.
	std::string start = "clues/roof-ladder";
	std::string goal = "clues/resting-sweep";
	std::string mark = "clues/roof-chimney";
	/// Lies on the snow that fell later.
	std::string flake = "clues/snowflake";
	/// A drawing in props of the roofs, 1000 wide and 600 high.
	std::string backdrop = "clues/snowy-roofs";

	/// From one button to another.
	using Step = std::pair<int, int>;
	struct Told {
		/// The steps that are still to be seen.
		std::vector<Step> prints;
		/// Snow that lies between four buttons.
		std::vector<Answer> drifts;
		/// The buttons at the ladder and where he rests.
		int first = 0;
		int last = 0;
	};

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;
};

}
