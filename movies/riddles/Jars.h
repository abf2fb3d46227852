#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A frog floats in a tall jar, as it was found morning by morning. Where the water has sunk since, the first button
/// was at work, and where it has risen, the second: the sun and the watering can.
///
/// Suits two buttons with 6 to 14 presses of which everybody knows that the first takes water away and the second
/// brings some.
struct Jars {
	/// A drawing of who floats there, as wide as the jar, with the water's surface at four fifths of its height.
	std::string swimmer = "clues/jar-frog";
	/// A drawing of the empty glass, four to seven times as high as wide.
	std::string jar = "clues/tall-jar";
	/// A drawing in props of where they stand, 1000 wide and 600 high, with its floor at 450.
	std::string backdrop = "";

	/// How high the water stands at first, then after each press.
	using Told = std::vector<int>;

	static constexpr int faceCount = 2;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
