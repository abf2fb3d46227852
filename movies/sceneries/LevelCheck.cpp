#include "movies/sceneries/LevelCheck.h"

#include "engine/LevelStage.h"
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
	void checkScenes();
	void checkWords();
	void checkNumbers();
	void checkRooms();
	void checkSpots();
	void checkDecor();
	void checkLooks();
	void checkLocks();
	void checkClues();
	void checkItems();
	void checkUse(const engine::Row &row, int item);
	void checkChallenges();
	void checkBoard(int challenge);
	void checkEnding();
	void checkWay();
	void noteWhatComesOf(const engine::Row &row);
	bool isLock(const std::string &scene) const;
	bool isToldInARoom(const engine::Row &lock) const;
	void needClues(const std::string &scene, const std::vector<std::string> &clues);
	void needItems(const std::string &scene, const std::vector<int> &items);

	const engine::Level &level;
	const Scenery &scenery;
	/// All values that variables can ever get, and all that can ever be in a player's hands.
	std::set<std::pair<std::string, int>> values = {{"puzzle61", 1}, {"puzzle62", 1}};
	std::multiset<int> items;
	Mistakes mistakes;
};

void LevelCheck::check()
{
	checkScenes();
	checkWords();
	checkNumbers();
	checkRooms();
	checkSpots();
	checkDecor();
	checkLooks();
	checkLocks();
	checkClues();
	checkItems();
	checkChallenges();
	checkEnding();
	// Nobody gets through a level that has any of these mistakes.
	if (mistakes.areNone())
		checkWay();
	mistakes.tell();
}

/// Two things that count in the same variable would be done together.
void LevelCheck::noteWhatComesOf(const engine::Row &row)
{
	const auto counts = [&](const std::string &var, int value = 1) {
		if (var.empty() || !values.emplace(var, value).second)
			note(row.scene + " needs a variable of its own, and not \"" + var + "\".");
	};
	if (!row.var.empty())
		counts(row.var);
	if (!row.cluesKnown.empty())
		counts(row.cluesKnown);
	if (row.checkpoint)
		counts(row.checkpoint->passed);
	for (const engine::Reward &reward : row.rewards) {
		counts(reward.var, reward.taken);
		items.insert(reward.item);
	}
	if (const auto *placement = std::get_if<engine::Placement>(&row.mechanism))
		for (const engine::Socket &socket : placement->sockets)
			counts(socket.flag);
}

/// The engine goes by their names.
void LevelCheck::checkScenes()
{
	constexpr int most = 100;
	for (const std::string &clip : {level.clipName, level.innerClipName})
		if (clip.find('#') == clip.npos)
			note("All clips of a kind are called \"" + clip + "\". Let a # stand for their number.");
	std::set<std::string> scenes = {"zoom61", "zoom62"};
	for (const engine::Row &row : level.rows) {
		const std::string kind = row.room.empty() ? "iner" : "zoom";
		const int number = engine::SceneName(row.scene).number;
		if (row.scene != kind + std::to_string(number) || number < 1 || number > most)
			note("A scene is called \"" + row.scene + "\", and not " + kind + " with a number up to 100.");
		if (!scenes.insert(row.scene).second)
			note(row.scene + " stands in the table twice.");
		if (row.room.empty() && row.openedBy.empty())
			note("No item opens " + row.scene + '.');
	}
}

void LevelCheck::checkWords()
{
	for (const engine::Row &row : level.rows)
		for (const std::string &word : row.strayWords)
			note(row.scene + " says " + word +
				 ", which suits only another kind of thing. engine/Level.h explains the word.");
}

/// Whether a list has each number from 1 on once.
static bool isOrderOf(int things, const std::vector<int> &list)
{
	return int(list.size()) == things && std::ranges::is_permutation(list, engine::inOrder(things));
}

/// Dials, buttons and sockets are counted from 1.
void LevelCheck::checkNumbers()
{
	const auto refuse = [&](const engine::Row &row, const char *part, int number) {
		note(row.scene + " has no " + part + ' ' + std::to_string(number) + ", but its answer names it.");
	};
	for (const engine::Row &row : level.rows) {
		int parts = 0;
		if (const auto *lock = std::get_if<engine::DialLock>(&row.mechanism))
			for (const int face : lock->answer)
				if (face < 1)
					refuse(row, "face", face);
		if (const auto *lock = std::get_if<engine::SequenceLock>(&row.mechanism)) {
			parts = lock->buttons;
			for (const int button : lock->order)
				if (button < 1 || button > parts)
					refuse(row, "button", button);
		}
		if (const auto *placement = std::get_if<engine::Placement>(&row.mechanism))
			parts = int(placement->sockets.size());
		const auto spot = std::ranges::find(scenery.spots, row.scene, &Spot::scene);
		if (spot != scenery.spots.end() && !spot->buttons.empty() && !isOrderOf(parts, spot->buttons))
			note("The spot of " + row.scene + " has to name each of its " + std::to_string(parts) +
				 " buttons or sockets once.");
	}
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
		if (!scenery.rooms[index].backdrop.starts_with("rooms/"))
			note("Room " + number + " has no walls. Choose a drawing of props/rooms.");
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
		const auto spots = std::ranges::count(scenery.spots, row.scene, &Spot::scene);
		if (spots == 0)
			note(row.scene + " has no place in its room. Give it a spot in the scenery.");
		if (spots > 1)
			note(row.scene + " has more than one place in its room.");
	}
	for (const Spot &spot : scenery.spots) {
		if (!level.row(spot.scene))
			note(spot.scene + " has a place in a room, but the table doesn't have it.");
		if (spot.height <= 0)
			note(spot.scene + " has no height in its room.");
	}
}

void LevelCheck::checkDecor()
{
	std::vector<Decor> things = scenery.hosts;
	for (const Room &room : scenery.rooms)
		things.insert(things.end(), room.decor.begin(), room.decor.end());
	for (const auto &[prop, x, y, height, toldLock] : things) {
		if (height <= 0)
			note(prop + " has no height in its room.");
		if (!toldLock.empty() && !isLock(toldLock))
			note(toldLock + " is told by " + prop + ", but is no lock.");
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
		if (number < 1)
			note(item + " has no number from 1 on.");
		if (!hasName)
			note(item + " has no name in the table.");
		if (looks == 0)
			note(item + " has no look. Name a drawing of props/items for it in the scenery.");
		if (looks > 1)
			note(item + " has more than one look.");
	}
	for (const auto &[number, look] : scenery.items)
		if (look.isSmallWindow() && !level.window(number))
			note("Item " + std::to_string(number) +
				 " looks like what is in it, but opens no inner window. Name a drawing of props/items for it.");
}

bool LevelCheck::isLock(const std::string &scene) const
{
	const engine::Row *row = level.row(scene);
	return row && row->isLock();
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
		if (row.opens() && row.var.empty() && !std::holds_alternative<engine::Placement>(row.mechanism))
			note(row.scene + " opens, but nothing remembers that. Say which variable it sets.");
	for (const engine::Row &row : level.rows)
		if (row.isLock() && row.tellingClues().empty() && !isToldInARoom(row))
			note("Nothing tells how " + row.scene +
				 " opens. Say which clue it needs, or let a thing in a room tell it.");
	for (const engine::Row &row : level.rows)
		if (const auto spot = std::ranges::find(scenery.spots, row.scene, &Spot::scene);
			spot != scenery.spots.end() && spot->faces.empty() &&
			std::holds_alternative<engine::DialLock>(row.mechanism))
			note(row.scene + " has dials, but its spot names no faces. Choose a drawing of props/faces.");
	for (const Riddle &riddle : scenery.riddles) {
		if (!isLock(riddle.scene))
			note(riddle.scene + " has a riddle, but is no lock. A riddle names the lock, not the clue that tells it.");
		if (&riddle != scenery.riddle(riddle.scene))
			note(riddle.scene + " has more than one riddle.");
	}
}

void LevelCheck::needClues(const std::string &scene, const std::vector<std::string> &clues)
{
	for (const std::string &clue : clues)
		if (!values.contains({clue, 1}))
			note(scene + " waits for " + clue + ", but nothing sets that. Let the thing that tells it say so.");
}

void LevelCheck::checkClues()
{
	std::set<std::string> awaited;
	for (const engine::Row &row : level.rows)
		awaited.insert(row.tellingClues().begin(), row.tellingClues().end());
	for (const auto &[number, challenge] : level.challenges)
		awaited.insert(challenge.clue);
	for (const engine::Row &row : level.rows) {
		if (!row.toldClue.empty() && !awaited.contains(row.toldClue))
			note(row.scene + " tells " + row.toldClue + ", but no lock or board needs that clue.");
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

/// A touch opens an item's inner window, so nobody can drag such an item, or open another window with it.
void LevelCheck::checkUse(const engine::Row &row, int item)
{
	if (const engine::Row *window = level.window(item); window && window != &row)
		note("Item " + std::to_string(item) + " opens " + window->scene + ", and so it can't serve " + row.scene + '.');
}

/// Where several items fit the same places, two of one kind do as well.
void LevelCheck::checkItems()
{
	const auto countOf = [&](int item) { return items.count(item); };
	for (const engine::Row &row : level.rows) {
		needItems(row.scene, row.openedBy);
		for (const int item : row.openedBy)
			checkUse(row, item);
		if (const auto *placement = std::get_if<engine::Placement>(&row.mechanism))
			for (const auto &[takes, flag, frame] : placement->sockets) {
				for (const int item : takes)
					checkUse(row, item);
				const auto counts = takes | std::views::transform(countOf);
				if (std::accumulate(counts.begin(), counts.end(), std::size_t(0)) < takes.size())
					needItems(row.scene, takes);
			}
	}
}

/// The interface, the scenery and the records know two boards.
void LevelCheck::checkChallenges()
{
	const std::set<int> boards = {61, 62};
	std::set<int> named = boards;
	for (const auto &[number, challenge] : level.challenges)
		named.insert(number);
	for (const engine::Row &row : level.rows)
		if (row.checkpoint)
			named.insert(row.checkpoint->challenge);
	for (const int number : named)
		if (!boards.contains(number))
			note("The table speaks of challenge " + std::to_string(number) + ", but a level has 61 and 62.");
		else if (!level.challenges.contains(number))
			note("The table lacks challenge " + std::to_string(number) + '.');
		else
			checkBoard(number);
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
	if (const std::optional<int> cell = strayCell(challenge.board))
		note("The board of " + scene + " has no cell " + std::to_string(*cell) + ", but its table names it.");
	else if (!canBeWon(challenge.board))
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
	const auto ways = std::ranges::count_if(level.rows, [](const engine::Row &row) { return row.ending.has_value(); });
	if (ways == 0)
		note("Nothing ends the level. Say of its way out that it ends() it.");
	if (ways > 1)
		note("A level has one way out, and not " + std::to_string(ways) + '.');
}

}

void checkLevel(const engine::Level &level, const Scenery &scenery)
{
	LevelCheck(level, scenery).check();
}

}
