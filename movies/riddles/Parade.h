#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// They march to the right, towards something. A plate on the lock has it at the left, and all march the other way: so
/// whoever is in front comes first.
///
/// Suits three to six dials with faces that have outlines of their own, also repeated ones: only shadows are seen. It
/// is a gentle riddle. Name who carries the faces, with a stalk that ends at his upper edge, and what he walks to. The
/// lock needs a drawing with a place for the plate: below the dials, and a dial wider at their left.
struct Parade {
	std::string walker = "clues/leaf-bearer";
	std::string goal = "clues/cheese-shadow";
	std::string colour = "#4a1c0c";
	/// A drawing in props of the street they come along, 1000 wide and 600 high, with its ground at 516.
	std::string backdrop = "";
	/// Where two things tell it, and on each every other face is behind a balloon: a drawing of that, for the card,
	/// which tells no more than the thing that players know by then. The things have balloons of their own.
	std::string balloon = "";

	/// Who is carried, from left to right.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;
};

}
