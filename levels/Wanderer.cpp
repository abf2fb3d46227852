/*
 * Plays a level by chance: it gathers every move that it finds possible, makes one of them, each
 * equally likely, and begins again. Moves are closures made for the state of play at that moment,
 * so the list is built anew after each one. Afterwards closed names the rows that aren't finished
 * and held the items left in the strip.
 */
#include "levels/Wanderer.h"

#include <algorithm>

namespace levels {

using namespace engine;

void Wanderer::playOn(int most)
{
	// Ends when nothing is possible any more or after that many moves; with 0 or less, none is
	// made.
	for (auto moves = possible(); !moves.empty() && most > 0; moves = possible(), --most) {
		moves[std::uniform_int_distribution<std::size_t>(0, moves.size() - 1)(chance)]();
		play.inerwindowfun();
		mostHeld = std::max(mostHeld, play.strip.slots().size());
	}
}

std::string Wanderer::closed() const
{
	std::string names;
	for (const Row &row : level.rows)
		if (!isFinished(row))
			names += ' ' + row.scene;
	return names;
}

std::string Wanderer::held() const
{
	std::string items;
	for (const Strip::Slot &slot : play.strip.slots())
		items += ' ' + std::to_string(slot.item);
	return items;
}

/// What has served may stay unread: a copy of a clue isn't needed.
bool Wanderer::isFinished(const Row &row) const
{
	// A row without a variable has nothing to open, so only its rewards count.
	return (row.var.empty() || play.isOpen(row) || play.isDone(row)) &&
		   std::ranges::all_of(row.rewards, [&](const Reward &reward) { return play.isTaken(reward); });
}

bool Wanderer::canReach(const Row &row) const
{
	// A row outside the rooms is in reach as long as the strip holds one of the items that open
	// it.
	return !row.room.empty() || std::ranges::any_of(row.openedBy, [&](int item) { return play.strip.holds(item); });
}

std::vector<std::function<void()>> Wanderer::possible()
{
	std::vector<std::function<void()>> moves;
	for (const Row &row : level.rows)
		if (canReach(row))
			addMoves(row, moves);
	return moves;
}

void Wanderer::addMoves(const Row &row, std::vector<std::function<void()>> &moves)
{
	const bool isSeen = !row.opens();
	const bool isPlacement = std::holds_alternative<Placement>(row.mechanism);
	if (isSeen && !row.var.empty() && !play.isSet(row.var)) {
		// Seeing is tried on a copy first. If it wouldn't set the variable, the move would change
		// nothing there and be offered again and again.
		Play after = play;
		after.see(row);
		if (after.isSet(row.var))
			moves.push_back([&] { play.see(row); });
	}
	// Such a row isn't played out: once its clues are there, setting its variable counts as
	// solving it.
	if (!isSeen && !isPlacement && !play.isOpen(row) && play.hasClues(row))
		moves.push_back([&] { play.set(row.var); });
	const auto &slots = play.strip.slots();
	for (std::size_t slot = 1; slot <= slots.size(); ++slot)
		if (play.placeFor(row, slots[slot - 1].item))
			moves.push_back([&, slot] { play.fill(row, slot); });

	const bool isThere = isSeen || play.isOpen(row);
	// Until the checkpoint is passed, the row's rewards aren't offered, even when the clue for its
	// challenge is still lacking and there is no move for it either.
	if (row.checkpoint && isThere && !play.isSet(row.checkpoint->passed)) {
		const std::string &clue = level.challenges.at(row.checkpoint->challenge).clue;
		if (clue.empty() || play.isSet(clue))
			moves.push_back([&] {
				play.set("puzzle" + std::to_string(row.checkpoint->challenge));
				play.set(row.checkpoint->passed);
			});
		return;
	}
	// A full strip holds rewards back until an item has left it.
	for (const Reward &reward : row.rewards)
		if (isThere && !play.isTaken(reward) && !play.strip.isFull())
			moves.push_back([&] { play.take(reward); });
}

}
