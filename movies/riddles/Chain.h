#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A chain has broken into links, and each break goes through a face: two halves make one face. A clasp begins the
/// chain, a tassel ends it.
///
/// Suits four to seven dials, or as many buttons, with all faces different.
struct Chain {
	/// Drawings in props for its two ends.
	std::string clasp = "clues/clasp";
	std::string tassel = "clues/tassel";
	/// A drawing that joins to itself at both sides, 120 wide and 100 high: a torn ribbon on which the faces are
	/// painted. Left out, they hang on a string with pearls.
	std::string ribbon = "";
	/// Butterflies are halved straight down the middle, so that each half keeps a feeler. All else breaks along a
	/// jagged line.
	bool isHalvedStraight = false;

	/// Two faces that hang together. The first link has a whole face at the clasp, the last one at the tassel.
	struct Link {
		int from = 0;
		int to = 0;
		bool begins = false;
		bool ends = false;
	};
	using Told = std::vector<Link>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &links, const Lock &lock);
	void draw(const Sheet &sheet, const Told &links) const;
};

}
