#pragma once

#include "movies/riddles/Loads.h"

namespace movies {

/// Each gets as many treats as its button is pressed. The clues show the treats alone, and a thing in a room that tells
/// the lock too shows who likes which.
///
/// Suits animals on buttons that are pressed up to twelve times in a row. Found pieces can share it out: each has the
/// treats of one of them.
struct Treats {
	/// A drawing with a picture for each face, of what it likes best. Choose what makes players smile afterwards, but
	/// nothing that they would guess.
	std::string pictures = "";
	/// A drawing in props that they lie on, 1000 wide and 600 high.
	std::string backdrop = "";

	/// How many of which treat, in that order: each is for the face of the same number.
	using Told = Runs;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawLikes(const Sheet &sheet) const;
};

}
