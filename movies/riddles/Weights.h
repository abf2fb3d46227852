#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Each of the scales compares two faces; the lock wants them from the lightest to the heaviest, as the feather and the
/// anvil on it say.
///
/// Suits four to six dials with all faces different. Not for numbers: a 7 that is lighter than a 3 confuses.
struct Weights {
	/// Drawings in props for what begins the row and what ends it.
	std::string light = "clues/feather";
	std::string heavy = "clues/anvil";
	/// A drawing in props of the place where they are weighed, 1000 wide and 600 high: a market stall.
	std::string backdrop = "";
	/// A drawing in props that wears each face on the scales, such as a sack; left out, they lie there bare.
	std::string load = "";
	/// One of the scales has been carried off and stands in a room, for a lock that a thing there tells too.
	bool lacksOne = false;
	/// Only the plate on the lock says which end is light: the clue doesn't say it again.
	bool lockAloneExplains = false;

	/// The lighter and the heavier one.
	using Told = std::vector<std::pair<int, int>>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &scales, const Lock &lock);
	void draw(const Sheet &sheet, const Told &scales) const;
	void drawPlate(const Sheet &plate) const;
};

}
