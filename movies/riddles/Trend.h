#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Day by day a price rises or falls, as a ridge that somebody climbs. Beside it the first button tosses a coin up, and
/// the second knocks one down: so each day says who was at work.
///
/// Suits two buttons with 6 to 14 presses which everybody knows for up and down, such as the bull and the bear of an
/// exchange.
struct Trend {
	/// Drawings in props: who climbs, looking to the right, and where to.
	std::string climber = "clues/broker";
	std::string goal = "clues/bank";
	/// What a button tosses up or knocks down, and what lies at the end of each day: so each is one press.
	std::string mark = "clues/gold-coin";
	/// What is behind the ridge, 1000 wide and 600 high.
	std::string backdrop = "clues/exchange-sky";

	/// The price at first, then after each day.
	using Told = std::vector<int>;

	static constexpr int faceCount = 2;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
