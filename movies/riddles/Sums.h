#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Scales for each sum: things lie on one side, and pearls on the other say how much they are worth. A plate over the
/// dials says whose number each one wants.
///
/// Suits three to five dials with numbers up to 12 or so, also repeated ones, but not a 0.
struct Sums {
	/// A drawing in props for each different number, from the first dial on, or one for each dial. Nothing about them
	/// can be counted.
	std::vector<std::string> kinds = {"clues/scallop", "clues/mussel", "clues/whelk", "clues/snail-shell"};
	/// A drawing in props of a price tag: the sums are a shop's offers then, in figures instead of pearls. The first
	/// one is a single thing, whose price is only seen in a room, on what tells the lock there.
	std::string tag = "";

	struct Sum {
		std::vector<int> kinds;
		int total = 0;
	};
	struct Told {
		/// What each dial asks for.
		std::vector<int> asked;
		std::vector<Sum> sums;
	};

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;

private:
	void drawOffers(const Sheet &sheet, const Told &told) const;
};

}
