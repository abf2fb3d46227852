#pragma once

#include "movies/riddles/Trail.h"

#include <set>

namespace movies {

/// Friends float down a brook in wind and rain, each below his own face as an umbrella. From one picture to the next
/// just one umbrella has flown away or come back, and that is the face to press.
///
/// Suits three buttons with 6 to 14 presses whose faces could be umbrellas, such as leaves, or are held up as they are:
/// players raise their instruments and put them down.
struct Umbrellas {
	/// Who they are: a drawing with a picture for each face, standing on the lower edge, with the umbrella's stalk in
	/// his right hand.
	std::string friends = "clues/rain-friends";
	/// What they float on, twelve times as wide as high.
	std::string raft = "clues/log-raft";
	Trail trail = {};
	/// A drawing in props of what they float along, 1000 wide and 600 high.
	std::string backdrop = "";
	/// A thing in a room that tells the lock too shows how they set out: nobody has lost his umbrella yet.
	bool setsOutInRoom = false;
	/// Nobody holds his up at first.
	bool beginsEmpty = false;

	/// Whose umbrellas are there: when they set out, then after each gust.
	using Told = std::vector<std::set<int>>;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;
};

}
