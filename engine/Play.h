#pragma once

#include "engine/Level.h"
#include "engine/Strip.h"

#include <functional>
#include <map>

namespace engine {

/// How far a player has come in a level, and what follows from it by the level's table.
///
/// All rules of the game that need no picture are here, so that a test can play a level a hundred times in a second.
class Play {
public:
	explicit Play(const Level &level);

	void reset();

	/// A progress variable: 0 untouched, 1 solved or seen, 2 its reward taken.
	int value(const std::string &var) const;
	bool isSet(const std::string &var) const { return value(var) > 0; }
	void set(const std::string &var, int value = 1);
	/// Whether the level's table speaks of a variable of that name.
	bool knows(const std::string &var) const;
	const std::map<std::string, int> &values() const { return vars; }

	/// All that it needs before it can be opened is known, and all its pieces have been found.
	bool hasClues(const Row &row) const;
	/// Whether the hint of a lock may be given. Clues that come together count from the visit after that.
	bool knowsClues(const Row &row) const;
	/// Its lock is open, its items are in place, or its clue has been seen.
	bool isOpen(const Row &row) const;
	/// It has begun to open, and may stand at a halt or before a challenge.
	bool hasMoved(const Row &row) const;
	/// Opens only so far for now; 0 if it may open all the way.
	int haltOf(const Row &row) const;
	bool isTaken(const Reward &reward) const { return value(reward.var) >= reward.taken; }
	/// Nothing is left to do there, and its hotspot goes.
	bool isDone(const Row &row) const;
	bool isWon(int challenge) const { return isSet("puzzle" + std::to_string(challenge)); }
	/// Pieces of a collection count once they have been picked up.
	bool isPicked(int item) const;
	bool arePicked(const std::vector<int> &items) const;

	/// A clue has been looked at; a collection tells its clue only when it is complete.
	void see(const Row &row);
	/// The socket that an item would fill, from 1 on; 0 where it doesn't belong, or no more.
	int placeFor(const Row &row, int item) const;
	/// Puts the item of that slot in its place. True when the thing moves then.
	bool fill(const Row &row, std::size_t slot);
	/// What has closed again can be used again.
	void empty(const Row &row);
	void take(const Reward &reward);

	/// Takes out the items whose clue or content nobody needs any more.
	void inerwindowfun();
	bool isSpent(int item) const;

	Strip strip;
	/// Hears of everything that is gained, opened or seen.
	std::function<void()> progressed;

private:
	/// All is in place that belongs there while the thing stands on that frame.
	bool isFilled(const Placement &placement, int frame) const;
	/// The item has more than one use, and comes back to its slot after each.
	bool isTool(int item) const;
	bool hasWorkLeft(int tool) const;
	/// A clue has served once all that needs it is open.
	bool hasServed(const std::string &clue) const;

	const Level &level;
	std::map<std::string, int> vars;
};

}
