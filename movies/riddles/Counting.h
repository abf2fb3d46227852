#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Things lie about in a picture, and a plate over each dial says how many of which it wants to know.
///
/// Suits two to five dials with numbers, also repeated ones. A 0 among digits is a small joke: it asks for what
/// somebody has just taken or eaten, and the picture says that nothing is left.
struct Counting {
	/// What is counted: a drawing in props, and the part of the sheet's height where such things can be.
	struct Kind {
		std::string drawing;
		double top = 0;
		double bottom = 1;
		/// Where they sit on the backdrop, at least as many places as are counted; empty for anywhere in that part.
		std::vector<Point> perches = {};
		/// The picture has none of them: they are seen in a room, at their perches on a thing there that tells the lock
		/// too.
		bool isInRoom = false;
		/// A drawing in props of who wants to know how many there are: the plate over the dials shows him alone, and
		/// the backdrop what he wonders at.
		std::string asker = "";
	};
	/// One for each different number, from the first dial on, or one for each dial.
	std::vector<Kind> kinds = {};
	/// A drawing in props that lies behind them and shows none of them, 1000 wide and 600 high; empty for none. Flatter
	/// sheets press it flat, so that each thing stays where it belongs. Torn in two, each piece has its half of it.
	std::string backdrop = "";
	/// How large each thing is on a sheet of the usual height.
	double size = 96;

	struct Thing {
		int kind = 0;
		Point at;
	};
	struct Told {
		/// What each dial asks for.
		std::vector<int> asked;
		std::vector<Thing> things;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const;
};

/// For each dial the number of its kind: dials that show the same face share one, unless there are as many kinds as
/// dials.
std::vector<int> kindsOf(const Lock &lock, std::size_t kinds);
/// A plate with a drawing over each dial.
void drawKinds(const Sheet &plate, const std::vector<std::string> &drawings);

}
