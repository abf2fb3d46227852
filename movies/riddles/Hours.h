#pragma once

#include "movies/riddles/Key.h"

namespace movies {

/// Somebody has painted his own signs over the hours of a clock, and writes them for numbers. The hours that he left
/// say how it is read.
///
/// Suits dials with the numbers of a clock, of which it shows up to seven. A thing in a room that tells the lock has
/// the clock, the papers have the letter; torn in two, each has its side of it.
struct Hours {
	/// A drawing with a picture for each number, up to seven, as faces have them.
	std::string signs = "clues/pirate-signs";
	/// If given, what the sign of the last dial has left on the clock, where nobody finds that sign itself: only its
	/// own hour can be meant.
	std::string gone = "";

	using Told = Key::Told;

	Told tell(const Lock &lock) const { return Key{.lostOne = !gone.empty()}.tell(lock); }
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawClock(const Sheet &sheet, const Told &told) const;
	void drawLetter(const Sheet &sheet, const Told &told) const;
};

}
