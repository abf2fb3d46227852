#include "movies/sceneries/LevelCheck.h"

#include "levels/Wanderer.h"
#include "movies/boards/BoardCheck.h"
#include "movies/drawing/Mistakes.h"

#include <algorithm>
#include <numeric>
#include <ranges>
#include <set>

namespace movies {

namespace {

/// Looks for the mistakes in one level.
class LevelCheck {
public:
	LevelCheck(const engine::Level &level, const Scenery &scenery) : level(level), scenery(scenery)
	{
		for (const engine::Row &row : level.rows)
			noteWhatComesOf(row);
	}

	/// Throws all that it found at once.
	void check();

private:
	void note(const std::string &mistake) { mistakes.note(mistake); }
	void checkWords();
	void checkRooms();
	void checkSpots();
	void checkLooks();
	void checkLocks();
	void checkClues();
	void checkItems();
	void checkBoard(int challenge);
	void checkEnding();
	void checkWay();
	void noteWhatComesOf(const engine::Row &row);
	bool isToldInARoom(const engine::Row &lock) const;
	void needClues(const std::string &scene, const std::vector<std::string> &clues);
	void needItems(const std::string &scene, const std::vector<int> &items);

	const engine::Level &level;
	const Scenery &scenery;
	/// All that can ever be set, and all that can ever be in a player's hands.
	std::set<std::string> vars = {"puzzle61", "puzzle62"};
	std::multiset<int> items;
	Mistakes mistakes;
};

void LevelCheck::check()
{
	checkWords();
	checkRooms();
	checkSpots();
	checkLooks();
	checkLocks();
	checkClues();
	checkItems();
	for (const auto &[number, challenge] : level.challenges)
		checkBoard(number);
	checkEnding();
	// Nobody gets through a level that has any of these mistakes.
	if (mistakes.areNone())
		checkWay();
	mistakes.tell();
}

void LevelCheck::noteWhatComesOf(const engine::Row &row)
{
	vars.insert({row.var, row.cluesKnown});
	if (row.checkpoint)
		vars.insert(row.checkpoint->passed);
	for (const engine::Reward &reward : row.rewards) {
		vars.insert(reward.var);
		items.insert(reward.item);
	}
	if (const auto *placement = std::get_if<engine::Placement>(&row.mechanism))
		for (const engine::Socket &socket : placement->sockets)
			vars.insert(socket.flag);
}

void LevelCheck::checkWords()
{
	for (const engine::Row &row : level.rows)
		for (const std::string &word : row.strayWords)
			note(row.scene + " says " + word +
				 ", which suits only another kind of thing. engine/Level.h explains the word.");
}

/// A room has an arrow to the next one and one back. With fewer than three of them both lead to the same.
void LevelCheck::checkRooms()
{
	constexpr std::size_t fewest = 3;
	constexpr std::size_t most = 5;
	const std::size_t count = scenery.rooms.size();
	if (count < fewest || count > most)
		note("A level has three to five rooms, and not " + std::to_string(count) + '.');
	for (std::size_t index = 0; index < count; ++index) {
		const std::string number = std::to_string(index + 1);
		if (const std::string &label = scenery.rooms[index].label; label != "main" + number)
			note("Room " + number + " is called " + label + ", and not main" + number + '.');
	}
}

/// The table names the things of a room and the scenery places them.
void LevelCheck::checkSpots()
{
	for (const engine::Row &row : level.rows) {
		if (row.room.empty())
			continue;
		if (std::ranges::count(scenery.rooms, row.room, &Room::label) == 0)
			note(row.scene + " lies in " + row.room + ", which the scenery doesn't have.");
		if (std::ranges::count(scenery.spots, row.scene, &Spot::scene) == 0)
			note(row.scene + " has no place in its room. Give it a spot in the scenery.");
	}
}

/// The table names the items and the scenery draws them, both by their numbers.
void LevelCheck::checkLooks()
{
	std::set<int> numbers(items.begin(), items.end());
	for (const PaintedItem &painted : scenery.items)
		numbers.insert(painted.number);
	for (const int number : numbers) {
		const auto name = level.items.find(number);
		const bool hasName = name != level.items.end();
		const std::string item = "Item " + std::to_string(number) + (hasName ? ", " + name->second + ',' : "");
		const auto looks = std::ranges::count(scenery.items, number, &PaintedItem::number);
		if (!hasName)
			note(item + " has no name in the table.");
		if (looks == 0)
			note(item + " has no look. Name a drawing of props/items for it in the scenery.");
		if (looks > 1)
			note(item + " has more than one look.");
	}
}

bool LevelCheck::isToldInARoom(const engine::Row &lock) const
{
	return std::ranges::any_of(scenery.rooms,
		[&](const Room &room) { return std::ranges::count(room.decor, lock.scene, &Decor::toldLock) > 0; });
}

/// Whoever makes a level may leave the answers for later.
bool isOpenedByNothing(const engine::Row &row)
{
	const auto *dials = std::get_if<engine::DialLock>(&row.mechanism);
	const auto *buttons = std::get_if<engine::SequenceLock>(&row.mechanism);
	const auto *placement = std::get_if<engine::Placement>(&row.mechanism);
	return (dials && dials->answer.empty()) || (buttons && buttons->order.empty()) ||
		   (placement && placement->sockets.empty());
}

void LevelCheck::checkLocks()
{
	for (const engine::Row &row : level.rows)
		if (isOpenedByNothing(row))
			note("The table doesn't say yet what opens " + row.scene + '.');
	for (const engine::Row &row : level.rows)
		if (row.isLock() && row.tellingClues().empty() && !isToldInARoom(row))
			note("Nothing tells how " + row.scene +
				 " opens. Say which clue it needs, or let a thing in a room tell it.");
	for (const engine::Row &row : level.rows)
		if (const auto spot = std::ranges::find(scenery.spots, row.scene, &Spot::scene);
			spot != scenery.spots.end() && spot->faces.empty() &&
			std::holds_alternative<engine::DialLock>(row.mechanism))
			note(row.scene + " has dials, but its spot names no faces. Choose a drawing of props/faces.");
	for (const Riddle &riddle : scenery.riddles)
		if (const engine::Row *row = level.row(riddle.scene); !row || !row->isLock())
			note(riddle.scene + " has a riddle, but is no lock. A riddle names the lock, not the clue that tells it.");
}

void LevelCheck::needClues(const std::string &scene, const std::vector<std::string> &clues)
{
	for (const std::string &clue : clues)
		if (!vars.contains(clue))
			note(scene + " waits for " + clue + ", but nothing sets that. Let the thing that tells it say so.");
}

void LevelCheck::checkClues()
{
	for (const engine::Row &row : level.rows) {
		needClues(row.scene, row.clues);
		needClues(row.scene, row.answerClues);
		if (row.halt)
			needClues(row.scene, {row.halt->until});
	}
}

void LevelCheck::needItems(const std::string &scene, const std::vector<int> &wanted)
{
	for (const int item : wanted)
		if (!items.contains(item))
			note(scene + " needs item " + std::to_string(item) +
				 ", but players never get it. Let a thing say that it gives it.");
}

/// Where several items fit the same places, two of one kind do as well.
void LevelCheck::checkItems()
{
	const auto countOf = [&](int item) { return items.count(item); };
	for (const engine::Row &row : level.rows) {
		needItems(row.scene, row.openedBy);
		if (const auto *placement = std::get_if<engine::Placement>(&row.mechanism))
			for (const auto &[takes, flag, frame] : placement->sockets) {
				const auto counts = takes | std::views::transform(countOf);
				if (std::accumulate(counts.begin(), counts.end(), std::size_t(0)) < takes.size())
					needItems(row.scene, takes);
			}
	}
}

void LevelCheck::checkBoard(int number)
{
	const std::string scene = "zoom" + std::to_string(number);
	if (!level.guardOf(number))
		note("Nothing leads to the board of " + scene + ". Let a thing say that it guards(" + std::to_string(number) +
			 ", ...).");
	const engine::Challenge &challenge = level.challenges.at(number);
	if (!challenge.clue.empty())
		needClues(scene, {challenge.clue});
	if (!canBeWon(challenge.board))
		note("The board of " + scene + " can't be won.");
	const bool showsFaces = std::visit(
		[](const auto &board) {
			return !requires
			{
				board.hasFaces;
			};
		},
		challenge.board);
	if (scenery.board(number).faces.empty() && showsFaces)
		note("The board of " + scene + " has no faces. Let the scenery's board" + std::to_string(number) +
			 " name a drawing in props/faces, such as gems.");
}

/// Locks may wait for each other in a circle.
void LevelCheck::checkWay()
{
	levels::Wanderer player(level, 1);
	player.playOn();
	if (const std::string closed = player.closed(); !closed.empty())
		note("Players get stuck before" + closed + ". Each of these needs what only another one gives.");
}

void LevelCheck::checkEnding()
{
	if (std::ranges::none_of(level.rows, [](const engine::Row &row) { return row.ending.has_value(); }))
		note("Nothing ends the level. Say of its way out that it ends() it.");
}

}

void checkLevel(const engine::Level &level, const Scenery &scenery)
{
	LevelCheck(level, scenery).check();
}

}
