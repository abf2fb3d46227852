#pragma once

#include "movies/riddles/Trail.h"

namespace movies {

/// Two friends play stone, scissors, paper, and each photo shows one round: whoever wins it is pressed. If both hold
/// the same, nobody is.
///
/// Suits two buttons with 5 to 11 presses whose faces can hold something, such as mittens, or are at least worn on a
/// sleeve.
struct Duels {
	/// A drawing with a picture for each thing that they hold up, as wide as high: a stone, scissors, paper. Each beats
	/// the next one, and the last beats the first.
	std::string things = "clues/stone-scissors-paper";
	/// What each round is seen on, as wide as high.
	std::string photo = "clues/duel-photo";
	Trail trail = {};
	/// In how many rounds both hold the same.
	int draws = 1;

	struct Round {
		/// What each of them holds, counted from 1.
		int first = 0;
		int second = 0;
	};
	using Told = std::vector<Round>;

	static constexpr int faceCount = 2;

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &rounds) const;
};

}
