#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// In a row some are still seen as they are, and of the others only a pale outline is left: who is gone?
///
/// Suits faces with outlines of their own, such as leaves, tools and animals, also repeated ones; up to eight. It is
/// the gentlest riddle: a good first one in a level.
struct Shadows {
	std::string colour = "#3a3340";
	/// Who is still there, place by place; 0 for who is gone. All hang from the upper edge of the sheet, unless they
	/// sit. Where a thing in a room tells the lock too, that has the row as it is now, and the clue all of them as they
	/// were.
	std::vector<int> staying = {};
	/// What each place of that row has, also an empty one: a drawing of it, and one of its front, which hides the feet
	/// of whoever sits in it.
	std::string seat = "";
	std::string seatFront = "";
	/// Where each place of that row was when all were there, in a thousandth of the sheet's width and in no order at
	/// all. Both drawings then have a picture for each place: only by its seat one knows whose is empty now.
	std::vector<Point> before = {};

	/// The faces that throw them.
	using Told = std::vector<int>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &shadows, const Lock &lock);
	void draw(const Sheet &sheet, const Told &shadows) const;
};

}
