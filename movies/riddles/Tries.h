#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Somebody has tried the lock before. Under each face of a try stands whether it was right there, belongs elsewhere,
/// or isn't in the answer at all; the empty row below has only right ones.
///
/// Suits four or five dials with all faces different.
struct Tries {
	/// Drawings in props for the three signs.
	std::string right = "clues/tick";
	std::string elsewhere = "clues/elsewhere";
	std::string never = "clues/cross";

	/// The dials are drawn by hand, for a paper on which somebody has kept count.
	bool isSketched = false;

	enum class Mark { right, elsewhere, never };
	using Told = std::vector<std::vector<std::pair<int, Mark>>>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &tries, const Lock &lock);
	void draw(const Sheet &sheet, const Told &tries) const;
};

}
