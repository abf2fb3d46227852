#pragma once

#include "movies/riddles/Key.h"

namespace movies {

/// Hats float on the sea in a row: whoever wears them has dived. Portraits in a room show whose they are.
///
/// Suits four or five dials with animals, all different. A thing in a room that tells the lock has the portraits.
struct Bathers {
	/// A drawing with a picture for each number, up to six, as faces have them.
	std::string hats = "faces/hats";
	/// A drawing in props of the sea, 1000 wide and 600 high, with its surface half way up.
	std::string backdrop = "clues/diving-crew";

	using Told = Key::Told;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawSea(const Sheet &sheet, const Told &told) const;
	void drawPortraits(const Sheet &sheet, const Told &told) const;
};

}
