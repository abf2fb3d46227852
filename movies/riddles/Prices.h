#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Each face has a price, laid out in coins of 1, 2 and 5. So many times its button is pressed.
///
/// Suits buttons that are pressed many times in a row, up to 12 times each, where something is sold. Say somewhere
/// beside it that a press is worth a 1.
struct Prices {
	/// A drawing with a picture for each coin, by its worth.
	std::string coins = "clues/small-change";
	/// They bear no numbers: a thing in a room that tells the lock too says how they are changed.
	bool areForeign = false;

	struct Price {
		int face = 0;
		std::vector<int> coins;
	};
	/// Each face with its coins, from the first that is pressed on.
	using Told = std::vector<Price>;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawRates(const Sheet &sheet) const;
};

}
