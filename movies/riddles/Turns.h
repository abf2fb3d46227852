#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Somebody walks, and turns left or right at each corner. It is his own left and right that count: at the start he is
/// seen from behind, with a button in each hand.
///
/// Suits two buttons with 5 to 14 presses. Name who walks, drawn from behind with both hands held out at half his
/// height, and what he comes to.
struct Turns {
	std::string walker = "clues/wanderer";
	std::string goal = "clues/here";
	/// A drawing of what he leaves behind him, walking upwards: "clues/boot-print"; left out, arrows lead on.
	std::string print = "";
	/// A drawing in props of the ground, 1000 wide and 600 high, through which the way is dug.
	std::string ground = "";

	/// A place on a grid, the second number upwards.
	struct Corner {
		int across = 0;
		int up = 0;

		bool operator==(const Corner &) const = default;
	};
	struct Told {
		/// Where he starts, where he turns, and where he stops.
		std::vector<Corner> way;
		/// The corners that show their buttons already, counted from 1.
		std::vector<int> shown;
	};

	static constexpr int faceCount = 2;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
