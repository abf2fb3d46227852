#pragma once

#include "movies/riddles/Growing.h"

namespace movies {

/// What is left of a candle, from its foot up. Its wick or its flame stands on it.
void drawWax(pugi::xml_node into, Point foot, double width, double height, const std::string &colour);

/// Candles as long as each other were lit one after the other, each on a holder with a face. Whichever burns since the
/// beginning is the shortest by now; a new one beside them shows how tall they all were. A plate on the lock lights one
/// more for each dial.
///
/// Suits four or five dials with all faces different.
struct Candles {
	/// Drawings in props for a flame, which burns in the middle of its lower edge, and for what a candle stands in,
	/// with room for a face in its middle.
	std::string flame = "clues/candle-flame";
	std::string holder = "clues/candle-holder";
	/// A drawing in props of where they stand, 1000 wide and 600 high, with a table top at 500.
	std::string backdrop = "clues/candle-evening";
	std::string wax = "#d8433c";

	/// A thing's size is when it was lit.
	using Told = Growing::Told;

	Told tell(const Lock &lock) const { return Growing{}.tell(lock); }
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;
};

}
