#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Everybody hides, badly: of each face only as much looks out from behind something as tells it from all others.
///
/// Suits three to nine faces with a telling upper edge, such as animals, hats, instruments, planets and flags, also for
/// orders. Choose what they hide behind and what is seen there: a `cover` and the colour `behind` it.
struct Glimpse {
	/// A strip that fits on to itself at both ends: "clues/drift" of snow, "clues/hedge", "clues/drape",
	/// "clues/clouds".
	std::string cover = "clues/hedge";
	std::string behind = "#a9cbd8";
	/// At least so large a share of each face looks out. Where they are hard to tell apart it is more by itself.
	double least = 0.3;

	/// So much of a face's height looks out.
	struct Piece {
		int face = 0;
		double shown = 0;
	};
	using Told = std::vector<Piece>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &pieces, const Lock &lock);
	void draw(const Sheet &sheet, const Told &pieces) const;
};

}
