#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A diver walks over the ground to the left and breathes out from time to time. What he breathed first has risen
/// highest by now. On the lock's plate he has walked to the right, so whoever copies the row has it the wrong way
/// round.
///
/// Suits four to six dials with bubbles, or whatever else rises. The lock needs a drawing with a place for the plate.
struct Breaths {
	std::string diver = "clues/strolling-diver";
	std::string bubble = "clues/bubble";
	/// A drawing in props of the water, 1000 wide and 600 high, with the ground along its lower edge.
	std::string backdrop = "clues/shallow-sea";

	/// What he breathed, from left to right.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;
};

}
