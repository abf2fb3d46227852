#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Two thin sheets show the same frames, and in each frame half of a face. Laid on each other they can be read.
///
/// Suits three to six dials, or as many presses, told by two things: runes, letters, moons, digits. Both sheets carry
/// half of one `seal`, which says that they belong on each other.
struct Halves {
	/// A drawing that looks broken when only half of it is there.
	std::string seal = "clues/seal";
	/// A drawing that lies on a whole frame, such as closed shutters. Each face is then seen on one sheet alone and has
	/// this on the other, for faces of which half says enough.
	std::string cover = "";
	/// A drawing in props of where the frames are, 1000 wide and 600 high; left out, it is a pane of glass.
	std::string backdrop = "";
	/// A drawing in props of a card, 100 wide and high. Each face is on one of its own, torn in two: each sheet has a
	/// half of each, and needs no frames.
	std::string card = "";
	/// The first sheet is painted on the other side of a window, so all of it is seen the wrong way round.
	bool isPaintedOutside = false;

	/// What the first and the second sheet show at a place: halves of these faces, 0 for nothing. What only one of them
	/// shows is whole.
	struct Pair {
		int first = 0;
		int second = 0;
		/// Left and right halves, or else upper and lower ones.
		bool areSides = true;
	};
	using Told = std::vector<Pair>;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &pairs, const Lock &lock);
	void draw(const Sheet &sheet, const Told &pairs) const;
};

}
