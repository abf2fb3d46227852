#pragma once

#include "movies/riddles/Loads.h"

namespace movies {

/// They are measured one after the other: as tall as each is, so many times its button is pressed.
///
/// Suits buttons that are pressed many times in a row, most of all where nobody would like to count so many things.
/// Name what they wear, a drawing below a head, and where they stand.
struct Heights {
	std::string body = "clues/suspect";
	/// Drawings in props of what is behind them and before their feet, 1000 wide and 600 high.
	std::string backdrop = "clues/line-up";
	std::string front = "clues/line-up-thief";
	/// A drawing of what is left of the last one, who isn't there any more, 250 wide and 470 high. It hangs from that
	/// one's line, which is 170 below its upper edge. How tall that one was is seen on a thing in a room, which tells
	/// the lock too.
	std::string left = "";

	/// A load of so many presses is somebody's height.
	using Told = Loads::Told;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
