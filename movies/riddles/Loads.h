#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// One after the other they carry something off, each a heap of one face: as many as there are in it, so many times its
/// button is pressed.
///
/// Suits buttons that are pressed many times in a row, up to 15 times each. Name who carries: a drawing that is flat on
/// top, for the heap lies there. Told by several clues, all walk on each, and what another one tells is covered.
struct Loads {
	std::string carrier = "clues/jewel-thief";
	std::string cover = "clues/silver-dome";
	/// A drawing in props of where they go, 1000 wide and 600 high.
	std::string backdrop = "";

	/// All is in sacks, so nobody sees which face is meant. But everybody wears a hat, and a thing in a room that tells
	/// the lock too has their portraits, each with the face.
	struct Disguise {
		std::string sack = "";
		/// A drawing with a hat for each face and for one more, in the measure of the carrier and of the portrait.
		std::string hats = "";
		std::string portrait = "";
		/// How much lower every other portrait is, in widths of one.
		double drop = 0;
		/// Where on the backdrop the portrait of the one hangs who carries nothing, beside his face; left out for
		/// nowhere.
		Rect frame = {};
	};
	Disguise disguise = {};

	using Told = Runs;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
	bool needsPlate() const { return !disguise.hats.empty(); }
	void drawPlate(const Sheet &plate) const;
};

}
