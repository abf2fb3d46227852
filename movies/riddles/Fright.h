#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Birds sit in a row, dark before the evening sky, and a cat comes along from the right. Whoever sits nearest to her
/// is off first, as a plate on the lock counts: so the row is read towards the left.
///
/// Suits two to four buttons with 5 to 9 presses, and faces that have outlines of their own. The thing that tells it
/// has a wire, a branch or a ridge at seven eighths of the height of its clue. The lock needs a drawing with a place
/// for the plate.
struct Fright {
	/// Drawings in props, standing on their lower edge: who comes, looking to the left, and a bird like any other.
	std::string cat = "clues/wire-cat";
	std::string bird = "clues/wire-bird";
	std::string colour = "#2a1a34";

	/// Who sits there, from left to right.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;
};

}
