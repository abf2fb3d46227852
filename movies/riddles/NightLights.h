#pragma once

#include "movies/riddles/Candles.h"

namespace movies {

/// Each has gone to bed with a candle of his own, as long as all others once were. So who sleeps longest has the
/// shortest by now. A plate on the lock lights one more for each dial.
///
/// Suits four or five dials with all faces different whose clue is found piece by piece, each with one who sleeps.
struct NightLights {
	/// A drawing with a picture for each face: who sleeps there, and can be told by it.
	std::string pictures = "clues/sleeping-birds";
	Candles candles = {};

	/// Found pieces would otherwise lie in the order of the answer.
	static constexpr bool liesMixed = true;

	/// A thing's size is how long its candle still is.
	using Told = Growing::Told;

	Told tell(const Lock &lock) const { return Growing::inOrder(lock); }
	void draw(const Sheet &sheet, const Told &told) const;
	void drawPlate(const Sheet &plate) const { candles.drawPlate(plate); }
};

}
