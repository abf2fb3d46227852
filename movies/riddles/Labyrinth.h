#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Ways fork, and one of them leads somebody to what he wants; the others end in something that everybody sees. What
/// lies on the way through is pressed in that order.
///
/// Suits long orders of buttons. Those with a face of their own lie along the way; buttons without faces are places in
/// the picture, just as they lie on the lock, so their order has to go from neighbour to neighbour.
struct Labyrinth {
	/// Drawings in props for who sets out, for what he finds, and for what is in the way.
	std::string who = "clues/mouse";
	std::string goal = "clues/cheese";
	std::vector<std::string> ends = {"clues/cat", "clues/trap", "clues/rocks"};
	/// What the ways look like: a dark burrow, blue water, pale snow.
	std::string colour = "#3d2415";
	/// Round ornaments for a labyrinth on several pieces, one for each seam: half of it lies on either piece, so that
	/// players see which edges belong together.
	std::vector<std::string> seams = {};
	/// For a lock that a thing in a room tells too: there it says where one goes, and in the labyrinth false ways lead
	/// to these other places.
	std::vector<std::string> elsewhere = {};
	/// Ways that were dug are a little crooked; those that somebody has printed or laid out aren't.
	bool isStraight = false;

	enum class Kind { start, goal, end, elsewhere, button, bend };
	/// A place in the labyrinth, in columns and rows. One that lies in the way may stand between two of them.
	struct Place {
		Kind kind = Kind::bend;
		Point at = {};
		int button = 0;
	};
	/// Between two places.
	using Passage = std::pair<int, int>;
	/// The start is the first of the places.
	struct Told {
		std::vector<Place> places;
		std::vector<Passage> passages;
	};

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawJourney(const Sheet &sheet) const;
	void drawMaze(const Sheet &sheet, const Told &told) const;
};

}
