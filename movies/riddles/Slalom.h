#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A track winds past marks that stand on a border. Each side belongs to a button, so the side on which it passes a
/// mark says what to press.
///
/// Suits orders of two buttons with 7 to 25 presses. `climbs` turns it upright, for buttons that are a left and a
/// right. With a `mishap` there is a second, dotted track from the same start which ends badly; worth it up to 12
/// presses. The runner looks to the right; marks are small and look the same from all sides.
struct Slalom {
	/// Drawings in props: who goes there, past what, and where to.
	std::string runner = "clues/fox";
	std::string mark = "clues/fir";
	std::string goal = "clues/den";
	std::string mishap = "";
	bool climbs = false;
	/// The colour of what lies on the second side: shadow, water, grass.
	std::string ground = "#33507c";
	/// A drawing in props of what lies on both sides, 1000 wide and 300 high, with the border in the middle; left out,
	/// plain ground. For a track that climbs the border goes upwards, and all is drawn too wide: it is pressed narrow.
	std::string land = "";
	/// In how many lines the marks stand; 0 for as many as they need.
	int lines = 0;
	/// For a regular order: past so many marks the track is there already. Its goal is where it has got to, and dives
	/// to the other side before the next mark. The rest is for those who see the pattern; 0 for all.
	int seen = 0;

	struct Track {
		/// The button on whose side it passes each mark.
		Answer sides;
		bool arrives = true;
		/// So many marks it hasn't passed yet.
		int left = 0;
	};
	using Told = std::vector<Track>;

	static constexpr int faceCount = 2;

	Told tell(const Lock &lock) const;
	static Answers readings(const Told &tracks, const Lock &lock);
	void draw(const Sheet &sheet, const Told &tracks) const;
};

}
