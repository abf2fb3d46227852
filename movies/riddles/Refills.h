#pragma once

#include "movies/riddles/Trail.h"

namespace movies {

/// A jug stands on the table all evening. Somebody pays, and it is fuller; somebody drinks, and it is emptier. Between
/// two pairs of pictures lie the coin and the goblet, after which it is equally full if possible: so it isn't how full
/// it is that counts, but what has happened. All else players see for themselves.
///
/// Suits two buttons with 6 to 14 presses, one of which fills something and the other empties it, and which both come
/// up early.
struct Refills {
	/// A drawing with a picture for each height, from the lowest on, standing on the lower edge.
	std::string jug = "clues/ale-jug";
	/// How many of them there are.
	int heights = 3;
	Trail trail = {};
	/// It is the second button that fills it, and the first one empties it.
	bool secondFills = false;
	/// A drawing in props of where it stands, 1000 wide and 600 high.
	std::string backdrop = "";
	/// A drawing of what it is behind now and then, such as a tunnel, in the measure of the jug's. Players find out how
	/// full it is there, since it is neither as full as before nor as after.
	std::string cover = "";

	struct Told {
		/// How full it is at first, then after each press; 0 where that is covered.
		std::vector<int> levels;
		/// The presses that are shown, counted from 1.
		std::vector<int> shown;
		/// Which face fills it.
		int filler = 1;
	};

	static constexpr int faceCount = 2;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
