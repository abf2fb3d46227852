#pragma once

#include "movies/riddles/Growing.h"

namespace movies {

/// Somebody misses each face, and all wait with a ticket: its number says whose turn it is.
///
/// Suits dials with all faces different whose clue is found piece by piece, each with one that waits.
struct Tickets {
	/// A drawing with a picture for each face: who misses it.
	std::string pictures = "clues/plucked-birds";
	/// The tickets bear these faces in place of numbers, and a thing in a room, which tells the lock too, has their
	/// order.
	std::string signs = "";

	/// A thing's size is its number.
	using Told = Growing::Told;

	Told tell(const Lock &lock) const { return Growing{}.tell(lock); }
	void draw(const Sheet &sheet, const Told &told) const;
	bool needsPlate() const { return !signs.empty(); }
	void drawPlate(const Sheet &plate) const;

private:
	void drawWaiting(const Sheet &sheet, const Told &told) const;
	void drawOrder(const Sheet &sheet, int count) const;
};

}
