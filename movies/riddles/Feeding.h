#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Somebody is fed: all that he wants is carried up a slope to his mouth, at the right. He gets first what is nearest
/// to him, so the row is read from right to left.
///
/// Suits three and more buttons with 4 to 10 presses, best of all with things to eat.
struct Feeding {
	/// A drawing in props of who is fed and of the slope, 1000 wide and 600 high. The slope rises from 564 at the left
	/// edge to 432 at 740, where his mouth is.
	std::string backdrop = "clues/fed-nutcracker";
	/// Who carries each thing over his head, as wide as high.
	std::string bearer = "clues/penguin-bearer";

	/// What is carried, from left to right.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
