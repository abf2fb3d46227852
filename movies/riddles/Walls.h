#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Two lines across and two down part the sky among nine beasts, as they part the board for noughts and crosses. Beside
/// each beast run two or three of them, and no other has the same ones. The clue names one beast after the other, each
/// amid the buttons of the lock: a finger goes along its lines. Those of the first are drawn.
///
/// Suits fields of 3x3 buttons without faces whose order goes along two or three sides of the field, then along others.
/// A thing in a room has the chart of the sky, and tells that lock too.
struct Walls {
	/// Nine of a family of faces that no lock near by shows.
	std::string beasts = "sea";
	/// Drawings in props for the sky on chart and clue, a star, the one where a finger sets out, and what leads on from
	/// it, flying to the right.
	std::string sky = "clues/night-pane";
	std::string star = "clues/night-star";
	std::string start = "clues/evening-star";
	std::string step = "clues/shooting-star";

	struct Visit {
		int beast = 0;
		/// The buttons along its lines.
		Answer walk;
	};
	struct Told {
		/// Who lives at each place of the chart.
		std::vector<int> homes;
		std::vector<Visit> visits;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawChart(const Sheet &sheet, const Told &told) const;
	void drawVisits(const Sheet &sheet, const Told &told) const;
};

}
