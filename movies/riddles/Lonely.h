#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// For each dial there is a group in which all have their partner but one, beside an empty place: the lonely one is
/// meant.
///
/// Suits up to eight dials, also with faces that come again, and best of all faces that come in pairs: mittens, socks,
/// birds.
struct Lonely {
	/// A drawing in props that holds a group together, above it and as wide.
	std::string holder = "clues/hanger";
	/// For washing lines, where each row of a group hangs on a holder of its own: a drawing in props that hangs where
	/// the lonely one's partner is missing.
	std::string missing = "";

	/// Who is in it, place by place; 0 for the empty one.
	using Group = std::vector<int>;
	using Told = std::vector<Group>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &groups, const Lock &lock);
	void draw(const Sheet &sheet, const Told &groups) const;
};

}
