#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Who has eaten the cheese? Somebody asks the first one, who points at another, who points at the next. The last one
/// has nobody left to point at, and it shows why. Each has a face on his belly.
///
/// Suits six to nine buttons that are pressed once each, or as many dials with all faces different.
struct Blame {
	/// Drawings in props, as wide as high: who asks, those who were asked, and who did it.
	std::string asker = "clues/owl-sleuth";
	std::string suspect = "clues/blaming-thief";
	std::string culprit = "clues/fed-thief";
	/// What the asker points with and what the others do, from the shoulder to the right, twice as wide as high.
	std::string wing = "clues/pointing-wing";
	std::string arm = "clues/pointing-arm";

	static constexpr int nobody = -1;
	struct Suspect {
		int face = 0;
		/// The place of another one.
		int accused = nobody;
	};
	struct Told {
		/// They stand on three steps, the first ones in front.
		std::vector<Suspect> suspects;
		/// The place of the one who is asked.
		int asked = nobody;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;

private:
	void point(const Sheet &sheet, const std::string &limb, Point from, Point to, double size) const;
};

}
