#pragma once

#include "movies/riddles/Growing.h"

namespace movies {

/// Somebody drank one flask after the other, and each made something else of him. The flasks lie mixed, each with a
/// face and what came of it; a thing in a room, which tells the lock too, has all that he was, from the beginning on.
///
/// Suits four or five dials with all faces different whose clue is found piece by piece.
struct Potions {
	/// A drawing with a picture of what comes of each drink, and one more of who drinks.
	std::string changes = "clues/changed-pawn";

	/// Found pieces would otherwise lie in the order of the answer.
	static constexpr bool liesMixed = true;

	/// A thing's size says which drink it was.
	using Told = Growing::Told;

	Told tell(const Lock &lock) const { return Growing::inOrder(lock); }
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawLabel(const Sheet &sheet, const Growing::Thing &drink) const;
	void drawStory(const Sheet &sheet, int drinks) const;
};

}
