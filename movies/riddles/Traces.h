#pragma once

#include "movies/riddles/Trail.h"

namespace movies {

/// Instead of a face one sees what only it leaves, needs, causes or turns into: a straw hat for the sun, a lantern for
/// the moon.
///
/// Suits two or three buttons with up to 18 presses, and dials whose faces have a partner that everybody knows. For
/// another family draw a file like clues/watchman, with a picture for each face and its feet on the lower edge. Let
/// two or three things tell each face, never colour alone, and all else be the same. Name what belongs at the ends;
/// that mustn't look like one more picture.
struct Traces {
	std::string pictures = "clues/watchman";
	Trail trail = {"clues/gate", "decor/armchair", "clues/boots"};
	/// A drawing in props of where the way leads along, 1000 wide and 600 high.
	std::string backdrop = "";
	/// For two dials: a drawing that says of what is above it that it belongs elsewhere. Each picture then stands at
	/// the other's dial.
	std::string elsewhere = "";
	/// For a lock that a thing in a room tells too: there stands who leaves each of them, a drawing like `pictures`,
	/// and holds out its face at the right. Nobody knows prints in the sand by heart.
	std::string owners = "";
	/// How these stand there, line by line, where the order of their faces would already be nearly the answer.
	std::vector<int> ownersStand = {};
	/// The same ones that follow each other come in a group: so it isn't each stop that counts, but each head.
	bool comesInGroups = false;
	/// For two friends who play leapfrog, and so take turns: only the first trace of each is seen, and this drawing in
	/// place of all others, such as fresh snow. What follows is left to be found out.
	std::string snowedOver = "";

	struct Told {
		/// For which face each picture stands.
		Answer meanings;
		/// Whether the two pictures have to change places.
		bool isSwapped = false;
		/// So many are seen of those who take turns; 0 where nobody does, and all are seen.
		int seen = 0;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawOwners(const Sheet &sheet) const;
	void drawWay(const Sheet &sheet, const Told &told) const;
};

}
