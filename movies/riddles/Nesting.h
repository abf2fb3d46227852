#pragma once

#include "movies/riddles/Growing.h"

namespace movies {

/// Nesting dolls had their portraits painted, all equally large, each with a face of the lock on her apron. How tall
/// they are is seen where they stand: on a thing in a room, which tells the lock too. A plate on the lock has dolls
/// that get taller and taller.
///
/// Suits four or five dials with all faces different.
struct Nesting {
	/// A drawing with a picture for each doll, from the smallest to the tallest, 100 wide and 140 high. Who would be
	/// tall anywhere else is best small here.
	std::string family = "clues/nesting-family";
	/// A drawing of a doll who is nobody yet, for the plate.
	std::string bare = "clues/bare-doll";

	/// A thing's size is how many dolls of the family are no taller.
	using Told = Growing::Told;

	Told tell(const Lock &lock) const { return Growing{}.tell(lock); }
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;

private:
	void drawPortraits(const Sheet &sheet, const Told &told) const;
	void drawShelf(const Sheet &sheet, const Told &told) const;
};

}
