/*
 * Works out from the level's rows and a map of numbered variables what is open, done, picked or
 * spent. After reset(), values change through set() alone, which calls progressed when a value
 * really differs. fill() and take() set flags and alter the strip; isOpen() and isTaken() read the
 * flags; hasServed() and isDone() build on those, and inerwindowfun() removes from the strip what
 * isSpent() finds.
 */
#include "engine/Play.h"

#include <algorithm>

namespace engine {

static bool contains(const std::vector<std::string> &names, const std::string &name)
{
	return std::find(names.begin(), names.end(), name) != names.end();
}

Play::Play(const Level &level) : level(level)
{
	reset();
}

void Play::reset()
{
	strip.clear();
	vars.clear();
	// The names are entered with 0 because knows() tests whether a name is there, not what it
	// holds. progressed is not called for any of this.
	for (const auto &[number, challenge] : level.challenges)
		vars["puzzle" + std::to_string(number)] = 0;
	for (const Row &row : level.rows) {
		if (!row.var.empty())
			vars[row.var] = 0;
		for (const std::string &clue : row.clues)
			vars[clue] = 0;
		if (!row.cluesKnown.empty())
			vars[row.cluesKnown] = 0;
		for (const Reward &reward : row.rewards)
			vars[reward.var] = 0;
		if (row.checkpoint)
			vars[row.checkpoint->passed] = 0;
		if (row.halt)
			vars[row.halt->until] = 0;
		if (const auto *placement = std::get_if<Placement>(&row.mechanism))
			for (const Socket &socket : placement->sockets)
				vars[socket.flag] = 0;
	}
}

int Play::value(const std::string &var) const
{
	// Looking up with find() keeps a mere question from adding the name, which knows() would then
	// report.
	const auto found = vars.find(var);
	return found == vars.end() ? 0 : found->second;
}

void Play::set(const std::string &var, int value)
{
	// A smaller value does replace a larger one, which empty() relies on to put flags back to 0.
	if (var.empty() || this->value(var) == value)
		return;
	vars[var] = value;
	if (progressed)
		progressed();
}

bool Play::knows(const std::string &var) const
{
	return vars.count(var);
}

bool Play::hasClues(const Row &row) const
{
	const auto *tap = std::get_if<TapTrigger>(&row.mechanism);
	return (!tap || arePicked(tap->pieces)) &&
		   std::all_of(row.clues.begin(), row.clues.end(), [&](const std::string &clue) { return isSet(clue); });
}

bool Play::knowsClues(const Row &row) const
{
	return row.cluesKnown.empty() ? hasClues(row) : isSet(row.cluesKnown);
}

bool Play::isOpen(const Row &row) const
{
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	return isSet(row.var) || (placement && std::all_of(placement->sockets.begin(), placement->sockets.end(),
											   [&](const Socket &socket) { return isSet(socket.flag); }));
}

bool Play::hasMoved(const Row &row) const
{
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	if (placement && placement->closesAgain())
		return false;
	// With sockets on frames 1, 1 and 5, filling the first two makes this true while isOpen() is
	// still false.
	return isOpen(row) || (placement && isFilled(*placement, 1));
}

bool Play::isFilled(const Placement &placement, int frame) const
{
	return std::all_of(placement.sockets.begin(), placement.sockets.end(),
		[&](const Socket &socket) { return socket.frame != frame || isSet(socket.flag); });
}

int Play::haltOf(const Row &row) const
{
	return row.halt && !isSet(row.halt->until) ? row.halt->frame : 0;
}

bool Play::isDone(const Row &row) const
{
	if (row.neverHides || row.ending)
		return false;
	// Where there are rewards, they alone decide; whether the clue has served matters only for
	// rows without any.
	if (!row.rewards.empty())
		return std::ranges::all_of(row.rewards, [&](const Reward &reward) { return isTaken(reward); });
	return hasServed(row.var) || hasServed(level.clueOf(row));
}

bool Play::isPicked(int item) const
{
	// Asks the rewards, not the strip, so an item still counts as picked after it has been used
	// up.
	return std::any_of(level.rows.begin(), level.rows.end(), [&](const Row &row) {
		return std::any_of(row.rewards.begin(), row.rewards.end(),
			[&](const Reward &reward) { return reward.item == item && isTaken(reward); });
	});
}

bool Play::arePicked(const std::vector<int> &items) const
{
	return std::all_of(items.begin(), items.end(), [&](int item) { return isPicked(item); });
}

void Play::see(const Row &row)
{
	const auto *collection = std::get_if<Collection>(&row.mechanism);
	if (!collection || arePicked(collection->items))
		set(row.var);
}

int Play::placeFor(const Row &row, int item) const
{
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	if (!placement)
		return 0;
	const auto &sockets = placement->sockets;
	// The first free socket wins. If two sockets both take item 5, the answer is 1, then 2 once
	// the first is filled, then 0.
	const auto fits = std::find_if(sockets.begin(), sockets.end(), [&](const Socket &socket) {
		return std::find(socket.takes.begin(), socket.takes.end(), item) != socket.takes.end() && !isSet(socket.flag);
	});
	return fits == sockets.end() ? 0 : int(fits - sockets.begin()) + 1;
}

bool Play::fill(const Row &row, std::size_t slot)
{
	const int item = strip.slots()[slot - 1].item;
	const auto &placement = std::get<Placement>(row.mechanism);
	// The row must hold a Placement and placeFor() must not be 0 for this item, since 1 is
	// subtracted from it to get the index.
	const Socket &socket = placement.sockets[placeFor(row, item) - 1];
	set(socket.flag);
	// A tool is only hidden, so that showAll() can bring it back. Anything else leaves by its
	// slot, as another slot may hold the same number.
	if (isTool(item))
		strip.hide(item);
	else
		strip.take(slot);
	if (std::all_of(
			placement.sockets.begin(), placement.sockets.end(), [&](const Socket &other) { return isSet(other.flag); }))
		set(row.var);
	// With sockets on frames 1, 1 and 10, filled in that order, the results are false, true and
	// true.
	return isFilled(placement, socket.frame);
}

void Play::empty(const Row &row)
{
	// row.var keeps its value, so a row that was solved once stays open for isOpen().
	for (const Socket &socket : std::get<Placement>(row.mechanism).sockets)
		set(socket.flag, 0);
}

void Play::take(const Reward &reward)
{
	strip.add(reward.item);
	set(reward.var, reward.taken);
}

bool Play::hasServed(const std::string &clue) const
{
	// A clue that nothing needs has not served, so its hotspot stays. If two rows need it and one
	// is open, it has not served yet either.
	bool isNeeded = false;
	for (const Row &row : level.rows)
		if (contains(row.tellingClues(), clue)) {
			isNeeded = true;
			if (!isOpen(row))
				return false;
		}
	for (const auto &[number, challenge] : level.challenges)
		if (!clue.empty() && challenge.clue == clue) {
			isNeeded = true;
			if (!isWon(number))
				return false;
		}
	return isNeeded;
}

static bool isFor(const Socket &socket, int item)
{
	// A socket that takes several items counts for none of them as a tool's work.
	return socket.takes.size() == 1 && socket.takes.front() == item;
}

bool Play::isTool(int item) const
{
	int uses = 0;
	for (const Row &row : level.rows)
		if (const auto *placement = std::get_if<Placement>(&row.mechanism))
			for (const Socket &socket : placement->sockets)
				if (isFor(socket, item))
					uses += placement->closesAgain() ? 2 : 1;
	return uses > 1;
}

bool Play::hasWorkLeft(int tool) const
{
	return std::ranges::any_of(level.rows, [&](const Row &row) {
		const auto *placement = std::get_if<Placement>(&row.mechanism);
		return placement && std::ranges::any_of(placement->sockets, [&](const Socket &socket) {
			// A flag in a thing that closes again goes back to 0, so there the work lasts until
			// the row is done.
			return isFor(socket, tool) && !(placement->closesAgain() ? isDone(row) : isSet(socket.flag));
		});
	});
}

bool Play::isSpent(int item) const
{
	const Row *window = level.window(item);
	return (window && isDone(*window)) || (isTool(item) && !hasWorkLeft(item));
}

void Play::inerwindowfun()
{
	// This is a copy, because remove() erases from the strip during the loop. An item held twice
	// is met twice, and both go.
	const auto slots = strip.slots();
	for (const Strip::Slot &slot : slots)
		if (isSpent(slot.item))
			strip.remove(slot.item);
}

}
