#pragma once

#include "movies/riddles/Loads.h"

namespace movies {

/// Each face has a tower with a clock. As late as it is there, so many times the bell strikes, and so many times its
/// button is pressed.
///
/// Suits up to seven bells, or what else strikes, on buttons that are pressed up to twelve times in a row.
struct Strikes {
	/// A drawing 100 wide and 260 high, with a belfry around 50, 94 and a clock without hands around 50, 178.
	std::string tower = "clues/strike-tower";
	/// For a lock that a thing in a room tells too: a drawing with a roof for each face, which lies on the tower. Only
	/// in the room all belfries are open, and one sees which bell hangs under which roof.
	std::string roofs = "";
	/// What hides the clocks there: a drawing as wide as all towers, 108 for each, and 260 high.
	std::string houses = "";

	using Told = Loads::Told;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawTown(const Sheet &sheet) const;
	void drawStreet(const Sheet &sheet, const Told &told) const;
};

}
