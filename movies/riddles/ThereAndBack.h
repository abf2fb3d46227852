#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A sledge sets out from its hut, drives past some signposts, round the pole, and home again on their other side. So
/// it passes each of them twice, and whoever has understood that needs to keep in mind but half of the order.
///
/// Suits buttons pressed 6 to 12 times in an order that reads the same from both ends.
struct ThereAndBack {
	/// Drawings in props: where it begins and ends, who drives, looking to the right, and what he goes round.
	std::string home = "clues/warm-hut";
	std::string driver = "clues/dog-sledge";
	std::string turn = "clues/pole-bear";
	/// The colour of the road.
	std::string road = "#a8c4e8";
	/// A drawing in props of the land, 1000 wide and 600 high, whose ground begins at a third of its height.
	std::string backdrop = "clues/polar-plain";

	/// The signposts from home to the turn.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
