#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A row as it was, and below it the moves that were made since: each time two change places. What lies where now?
///
/// Suits three to six dials or presses with all faces different. With two clues the first shows the row, the second the
/// moves. Three `moves` are easy, five are hard; an even number could end where it began. Choose the `tray` it all
/// happens on.
struct Shuffle {
	int moves = 3;
	std::string tray = "url(#wood-dark)";
	/// A drawing above the empty dials that tells whose they are, such as the awning of a trolley.
	std::string awning = "";
	/// A drawing in place of the rod that is behind each move, 1000 wide, with the row along its middle: what is shaken
	/// there, and by whom.
	std::string shaken = "";
	/// Drawings of what each thing lies under while it changes places, such as a silver dome, and of the hand on those
	/// that move. Left out, knobs on a rod stand for the places.
	std::string cover = "";
	std::string hand = "";
	/// The first row isn't on the clue, but in a room, where a thing tells the lock too: a drawing of the table it
	/// stands on there, without it. Its first fifth, for four, has who says at which end one begins.
	std::string table = "";
	/// A drawing in props of the place where it happens.
	std::string backdrop = "";

	struct Told {
		/// The faces at first, 0 for one that isn't seen.
		std::vector<int> start;
		/// Which places change, one pair after the other.
		std::vector<std::pair<int, int>> moves;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
