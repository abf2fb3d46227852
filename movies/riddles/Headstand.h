#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// The lock itself, already set right, hangs from the ceiling: all is turned by half, so that its first dial is the
/// last that one reads. Its roof or its feet say which way is up.
///
/// Suits a single row of dials on a thing whose top everybody knows. Square sheets show all of it. Two halves of a torn
/// picture show one side each, and the tear runs between two dials.
struct Headstand {
	/// A drawing in props of the room it stands in, 1000 wide and 600 high, the right way up: it is turned as well.
	std::string backdrop = "";
	/// A drawing in props of what is before it, as large as the backdrop: the glass that it stands in.
	std::string front = "";
	/// For a torn picture that a thing in a room tells too: a drawing of the scrap with the first dial on it, which is
	/// there, and as its second picture of the hole that it leaves.
	std::string scrap = "";

	/// What the dials show, as if all stood upright.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawTorn(const Sheet &sheet) const;
	void drawScrap(const Sheet &sheet) const;
};

}
