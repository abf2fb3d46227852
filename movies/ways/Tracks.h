#pragma once

#include "movies/ways/Sheet.h"

namespace movies {

/// Somebody has gone from one place of a field to the next, and left prints: a sweep from chimney to chimney.
///
/// Suits fields of buttons without faces whose order goes from neighbour to neighbour. Where a finger has to be lifted,
/// another field goes on. Name who sets out, and what is left on the way, going to the right.
struct Tracks {
	std::string step = "clues/soot-steps";
	std::string start = "clues/chimney-sweep";
	/// What lies at each place, and what each field is drawn on; left out where the clue's own drawing shows it.
	std::string mark = "";
	std::string ground = "";
	/// The colour of what is dragged along, a line below the prints.
	std::string line = "#6a5a88";

	struct Told {
		Answers ways;
		/// Whether one sees where they begin.
		bool isDirected = true;
	};

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &told, const Lock &lock);
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawStep(const Sheet &sheet, Point from, Point to, double size) const;
};

}
