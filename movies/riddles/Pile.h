#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Cards lie on each other: what lies lowest was there first. A plate on the lock shows a heap that grows.
///
/// Suits three to seven dials with faces that fill their outline (flags, gems, leaves), or orders of as many buttons,
/// also those that come again.
struct Pile {
	/// What the faces are on: paper, ice, a tile.
	std::string card = "#fffaf0";
	/// A drawing in props that lays the last card down wherever the heap is seen to grow: a hand from above right.
	std::string hand = "";
	/// A drawing in props of where they lie, 1000 wide and 600 high; its lowest fifth is for the heap that grows.
	std::string backdrop = "";
	/// Only the plate on the lock shows how a heap grows: the clue doesn't show it again.
	bool lockAloneExplains = false;

	struct Card {
		int face = 0;
		/// Where it lies in a ring.
		int place = 0;
	};
	/// Which card covers a part of which, by their numbers.
	using Cover = std::pair<int, int>;
	struct Told {
		std::vector<Card> cards;
		std::vector<Cover> covers;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;
};

}
