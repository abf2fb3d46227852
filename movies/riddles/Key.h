#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// One clue says the answer in signs that aren't on the lock, the other one has each sign with its face, in no order.
///
/// Suits dials and orders of three and more buttons, told by two things. Choose `signs` that mean something there:
/// doors for their owners, bites for who bites so.
struct Key {
	/// A drawing with a picture for each number, up to seven, as faces have them.
	std::string signs = "faces/rock-signs";
	/// A drawing in props that the message lies on.
	std::string backdrop = "";
	/// The signs are figures, and the faces their hats: the message has them bareheaded, the key hangs them up dressed,
	/// before what the room has there and not before the backdrop.
	bool isWorn = false;
	/// They stand on what the room has there in place of hanging from it.
	bool stands = false;
	/// The key has lost the sign of one face, which is left to be found out: it is the only one in the message that
	/// belongs to nobody else.
	bool lostOne = false;
	/// Where the signs are people seen from behind: a drawing of their front, which is laid over each where the key
	/// shows who wears which face. The message then has each stand before an empty dial, all in one row, on the lowest
	/// fifth of the backdrop.
	std::string front = "";
	/// The message shows what goes with each sign in place of the sign: a drawing with the same numbers, such as a
	/// basket for the goose.
	std::string partners = "";

	struct Told {
		/// The signs at the places of the dials, or press by press.
		std::vector<int> message;
		/// What each sign stands for; 0 for one that is lost.
		std::vector<std::pair<int, int>> key;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawBacks(const Sheet &sheet, const Told &told, const Rect &box) const;
	void drawWearers(const Sheet &sheet, const Told &told, const Rect &box) const;
	void drawFronts(const Sheet &sheet, const Told &told, const Rect &box) const;
};

}
