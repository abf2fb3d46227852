#pragma once

#include "movies/ways/Trail.h"

namespace movies {

/// Things stand in pairs, a near one on the way and a far one opposite, and no pair is of two equal ones: the sand for
/// each tower comes from a hole. Some of them are gone, and what stood there is told by what is left opposite.
///
/// Suits two buttons with 6 to 14 presses. Name a drawing with a picture for each face, as for Traces, and one for what
/// is seen where nothing is left.
struct Opposites {
	std::string pictures = "clues/sandworks";
	std::string gone = "clues/washed-sand";
	Trail way = {};
	/// A drawing in props of where the way leads along, 1000 wide and 600 high.
	std::string scene = "";

	/// The faces that the two stand for; 0 for what is gone.
	struct Pair {
		int near = 0;
		int far = 0;
	};
	using Told = std::vector<Pair>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &pairs, const Lock &lock);
	void draw(const Sheet &sheet, const Told &pairs) const;
};

}
