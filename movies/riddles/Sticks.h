#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Roman numbers were laid of sticks, and each of two sheets has only some of them: those that fall to the right, or
/// all others. Laid on each other they can be read. A plate on the lock does so with the three sticks of an eleven.
///
/// Suits two to four dials with roman numbers up to 12 that have a V or an X, told by two things. A gentle one. The
/// lock needs a drawing with a place for the plate.
struct Sticks {
	/// A drawing of an upright one.
	std::string stick = "clues/lolly-stick";

	using Told = Answer;

	Told tell(const Lock &lock) const { return lock.answer; }
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;
};

}
