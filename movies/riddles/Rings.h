#pragma once

#include "movies/riddles/Growing.h"

namespace movies {

/// A tree was cut down, and in each of its year rings lies a face. It grew from the inside out, so the innermost comes
/// first; a plate on the lock shows how a seedling becomes a tree, whose slice has one more ring each time.
///
/// Suits four to six dials with all faces different and outlines of their own: they are burnt into the wood. The thing
/// that tells it is the slice, and its place `clue` is as large as the wood within the bark.
struct Rings {
	/// Who grows on the plate.
	std::string tree = "clues/fir";

	/// A thing's size is the number of its ring.
	using Told = Growing::Told;

	Told tell(const Lock &lock) const { return Growing{}.tell(lock); }
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;
};

}
