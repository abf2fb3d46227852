#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Somebody blows a horn, and out come bubbles with somebody in each. They float away on a breeze: what he blew first
/// has got furthest by now, so one reads from the far end back to the horn.
///
/// Suits two to four buttons with 8 to 14 presses. For another family draw a file like clues/hoop-cubs, with a picture
/// for each face, which tells it by more than its colour.
struct Blown {
	std::string pictures = "clues/hoop-cubs";
	/// Who blows, looking to the right, with the bell of his horn at the right edge, half way up.
	std::string blower = "clues/horn-bear";
	std::string bubble = "clues/soap-bubble";
	/// If given, a drawing of what the breeze leads to: what he blew first is about to arrive there.
	std::string goal = "";
	/// Hang on what he blew first, second and so on, so that nobody begins at the horn: a picture for each.
	std::string rosettes = "clues/first-rosettes";
	/// A drawing in props of where they float, 1000 wide and 600 high.
	std::string backdrop = "clues/cub-night";
	/// For a tune in which four or more are followed by the same again, about where the breeze turns back: they float
	/// once, tied together, and an arrow with this drawing, which says "twice", leads back to the first of them.
	std::string twice = "";

	struct Told {
		/// Along the breeze, from the horn on.
		Answer seen;
		/// Which of them are blown twice: the first one, and how many.
		int twiceFrom = 0;
		int twiceCount = 0;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
