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
	vars = {{"puzzle61", 0}, {"puzzle62", 0}};
	for (const Row &row : level.rows) {
		if (!row.var.empty())
			vars[row.var] = 0;
		for (const std::string &clue : row.clues)
			vars[clue] = 0;
		if (!row.cluesKnown.empty())
			vars[row.cluesKnown] = 0;
		for (const Reward &reward : row.rewards)
			vars[reward.var] = 0;
		if (row.guard)
			vars[row.guard->passed] = 0;
		if (const auto *placement = std::get_if<Placement>(&row.mechanism))
			for (const std::string &flag : placement->flags)
				vars[flag] = 0;
	}
}

int Play::value(const std::string &var) const
{
	const auto found = vars.find(var);
	return found == vars.end() ? 0 : found->second;
}

void Play::set(const std::string &var, int value)
{
	if (!var.empty())
		vars[var] = value;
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

bool Play::isNeededAgain(int item) const
{
	return std::any_of(level.rows.begin(), level.rows.end(), [&](const Row &row) {
		const auto *placement = std::get_if<Placement>(&row.mechanism);
		return placement && placement->form == Placement::Form::single && placement->items.front() == item &&
			   !isSet(placement->flags.front());
	});
}

bool Play::isOpen(const Row &row) const
{
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	if (!placement || placement->form == Placement::Form::set)
		return isSet(row.var);
	return isSet(placement->flags.back());
}

bool Play::isDone(const Row &row) const
{
	if (row.neverHides || row.ending)
		return false;
	if (!row.rewards.empty())
		return std::all_of(
			row.rewards.begin(), row.rewards.end(), [&](const Reward &reward) { return isTaken(reward); });
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	return hasServed(row.var) || (placement && hasServed(placement->flags.back()));
}

bool Play::isPicked(int item) const
{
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
	const auto found = std::find(placement->items.begin(), placement->items.end(), item);
	if (found == placement->items.end())
		return 0;
	auto isFree = [&](const std::string &flag) { return !isSet(flag); };
	const auto &flags = placement->flags;
	const auto place = placement->form == Placement::Form::inOrder ? std::find_if(flags.begin(), flags.end(), isFree)
																   : flags.begin() + (found - placement->items.begin());
	return place != flags.end() && isFree(*place) ? int(place - flags.begin()) + 1 : 0;
}

bool Play::fill(const Row &row, int item)
{
	const auto &flags = std::get<Placement>(row.mechanism).flags;
	set(flags[placeFor(row, item) - 1]);
	if (isNeededAgain(item))
		strip.hide(item);
	else
		strip.remove(item);
	const bool isFull = std::all_of(flags.begin(), flags.end(), [&](const std::string &flag) { return isSet(flag); });
	if (isFull)
		set(row.var);
	return isFull;
}

void Play::take(const Reward &reward)
{
	strip.add(reward.item);
	set(reward.var, reward.taken);
}

bool Play::hasServed(const std::string &clue) const
{
	bool isNeeded = false;
	for (const Row &row : level.rows)
		if (contains(row.clues, clue)) {
			isNeeded = true;
			if (!isOpen(row))
				return false;
		}
	for (int challenge : {61, 62})
		if (!clue.empty() && level.challenge(challenge).clue == clue) {
			isNeeded = true;
			if (!isWon(challenge))
				return false;
		}
	return isNeeded;
}

bool Play::isSpent(int item) const
{
	const Row *window = level.window(item);
	return window && isDone(*window);
}

void Play::inerwindowfun()
{
	const auto slots = strip.slots();
	for (const Strip::Slot &slot : slots)
		if (isSpent(slot.item))
			strip.remove(slot.item);
}

}
