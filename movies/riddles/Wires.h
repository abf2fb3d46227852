#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// Birds sit on wires, and each wire begins with a face. One reads along all wires at once: which wire has the next
/// bird?
///
/// Suits two to five buttons with up to 16 presses, and dials with two to four different faces. Name what sits there:
/// it is the same each time, as wide as high, with its feet on the lower edge. What passes below goes to the right and
/// so tells where one begins. Told by several clues, the wires run on from one to the next, and only the first shows
/// the faces.
struct Wires {
	std::string sitter = "clues/bird";
	std::string passer = "clues/train";
	/// The colour of what trickles from each sitter down to the road, such as coins; left out, faint lines.
	std::string trickle = "";
	/// After so many there is a gap, as between the bars of a tune: a long order is kept in mind bar by bar.
	int bar = 0;
	/// The colour of the wires, which is pale where they hang in the dark.
	std::string wire = "#3a2c3c";
	/// A drawing in props that the wires hang before.
	std::string backdrop = "";
	/// For a lock that a thing in a room tells too: the house at the beginning of each wire, a drawing with a picture
	/// for each face. Only in the room each has its face on it, a little below its middle.
	std::string houses = "";
	/// Who sits and what passes on the second sheet, the third and so on, where that isn't the same as on the first:
	/// sheets on which they sit alike aren't taken for copies then.
	struct Company {
		std::string sitter;
		std::string passer;
	};
	std::vector<Company> further = {};
	/// The colour of a paper that was torn apart between the sheets: its edges fit, so nobody takes the last one on the
	/// first sheet for the first one on the second.
	std::string torn = "";

	/// A place on the wires: how far along, counted in birds, and how far down, counted in wires.
	struct Sitter {
		double along = 0;
		double wire = 0;
	};
	struct Told {
		/// The face at the beginning of each wire, from the top.
		std::vector<int> faces;
		std::vector<Sitter> sitters;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawHouses(const Sheet &sheet, std::vector<int> faces) const;
	void drawWires(const Sheet &sheet, const Told &told) const;
	Company companyOn(const Sheet &sheet) const;
};

}
