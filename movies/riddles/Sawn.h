#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// The thing that carries the lock, already set right, was sawn through, and its halves stand the wrong way round. Who
/// puts it together again can read it.
///
/// Suits a single row of an even number of dials on a thing whose ends everybody knows: a magician's box with a head
/// and feet. The row is cut in its middle. Square sheets show all of it.
struct Sawn {
	/// A drawing in props of where the halves stand, 1000 wide and 600 high.
	std::string backdrop = "";

	/// What the dials show, as before it was sawn.
	using Told = Answer;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
