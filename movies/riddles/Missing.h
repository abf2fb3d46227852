#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A tray has a compartment for each dial, in which the same things lie as in the others, but one: that is what the
/// dial wants. A thief beside it says that it was taken.
///
/// Suits three to five dials, also with faces that come again, but not if all are the same. Several clues share the
/// compartments.
struct Missing {
	/// Drawings in props for who took it, and for what is left in its place.
	std::string thief = "clues/thief";
	std::string rest = "clues/crumbs";
	/// What each lies in, instead of `rest`: a drawing with a picture of what is behind a face, of what is before it,
	/// and of the whole thing with nobody in it.
	std::string bed = "";
	/// What the tray is made of.
	std::string tray = "url(#wood)";
	/// All lies in a ring, as on the back of a coin, which the ring fills beyond its sheet. There is no thief then.
	bool isRound = false;
	/// A drawing in props of where it was taken, 1000 wide and 600 high.
	std::string backdrop = "";

	/// What lies in it, place by place; 0 for what is gone.
	using Compartment = std::vector<int>;
	using Told = std::vector<Compartment>;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
