/*
 * Compares a level's table with its scenery before anything is drawn. It looks at the items first,
 * then at the locks, then for a way out. The first mistake throws, with words that say what to
 * change, so the later checks don't run.
 */
#include "movies/LevelCheck.h"

#include <algorithm>
#include <set>
#include <stdexcept>

namespace movies {

/// The table names the items and the scenery draws them, both by their numbers.
static void checkItems(const engine::Level &level, const Scenery &scenery)
{
	std::set<int> drawn;
	for (const auto &[number, look] : scenery.items) {
		const std::string item = "Item " + std::to_string(number) + ", drawn as " + look.prop + ',';
		if (!drawn.insert(number).second)
			throw std::runtime_error(item + " has another look already.");
		// Items are numbered from 1 but stored from 0, so item 1 is items[0]. The range has to be
		// tested before the name is read, or a wrong number would read outside the list.
		if (number < 1 || number > int(level.items.size()) || level.items[number - 1].empty())
			throw std::runtime_error(item + " has no name in the table.");
	}
}

static bool isToldInARoom(const Scenery &scenery, const std::string &lock)
{
	return std::ranges::any_of(
		scenery.rooms, [&](const Room &room) { return std::ranges::count(room.decor, lock, &Decor::tells) > 0; });
}

static void checkLocks(const engine::Level &level, const Scenery &scenery)
{
	for (const engine::Row &row : level.rows) {
		// Other mechanisms need no clue here; these two have an answer, which a clue or a room's
		// decor must tell.
		const bool isLock = std::holds_alternative<engine::DialLock>(row.mechanism) ||
							std::holds_alternative<engine::SequenceLock>(row.mechanism);
		if (isLock && row.tellingClues().empty() && !isToldInARoom(scenery, row.scene))
			throw std::runtime_error("Nothing tells how " + row.scene +
									 " opens. Say which clue it needs, or let a thing in a room tell it.");
	}
}

void checkLevel(const engine::Level &level, const Scenery &scenery)
{
	checkItems(level, scenery);
	checkLocks(level, scenery);
	if (std::ranges::none_of(level.rows, [](const engine::Row &row) { return row.ending.has_value(); }))
		throw std::runtime_error("Nothing ends the level. Say of its way out that it ends() it.");
}

}
