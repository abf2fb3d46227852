#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Flowers are embroidered in a ring, and one thread was sewn from each to the next, right across the middle. Somebody
/// sets out along it, and it ends at what it opens. Arrows of thread point the way.
///
/// Suits five or seven dials with all faces different: an easy one. Give it a thing of cloth.
struct Stitches {
	/// Drawings in props for the two ends, the first looking to the right.
	std::string from = "clues/mouse";
	std::string to = "clues/sewn-cheese";
	/// What each face is the middle of.
	std::string flower = "clues/sewn-flower";
	std::string thread = "#7a3f8c";

	struct Told {
		/// Around the ring, from the top to the right; then the places in which the thread comes through them.
		Answer ring;
		std::vector<int> way;
		/// Whether one sees where it begins.
		bool isDirected = true;
	};

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;
};

}
