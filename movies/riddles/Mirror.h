#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// The lock itself is seen in a mirror, already set right: its faces look the other way, and what stands at its left
/// stands at its right. The post with its handle, which changes sides too, says so.
///
/// Suits dials with letters, digits, cards, or whatever looks one way. Not for faces that are the same both ways, nor
/// for those of which one is the mirror image of another: arrows, moons. The mirror is drawn around it, so nothing
/// needs a name.
struct Mirror {
	/// A drawing in props of what is around the lock, for a mirror that hangs in another room. It fills the glass, and
	/// the lock hides most of its middle.
	std::string behind = "";

	/// What the dials show, as in the room.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
