/*
 * Builds the rows of a level's table and answers questions that span several rows. Functions such
 * as dialLock() or place() make a Row with its mechanism, and each word chained after them takes
 * that row as an rvalue, changes it and hands it on by move. A word that doesn't suit the row is
 * noted in `strayWords`, and building goes on. The lookups of Level search the finished rows from
 * the front, so the first match counts; the pointers they return lead into `rows` and hold only
 * until that vector changes.
 */
#include "engine/Level.h"

#include <algorithm>

namespace engine {

namespace {

Row closeUp(std::string scene, std::string room, Row::Mechanism mechanism)
{
	Row row;
	row.scene = std::move(scene);
	row.room = std::move(room);
	row.mechanism = std::move(mechanism);
	return row;
}

// The empty room is what marks a row as an inner window; clipOf() chooses the pattern for the
// clip's name by it.
Row innerWindow(std::string scene, std::vector<int> openedBy, Row::Mechanism mechanism)
{
	Row row = closeUp(std::move(scene), "", std::move(mechanism));
	row.openedBy = std::move(openedBy);
	return row;
}

/// Remembers that an item has been put to use. What waits for that in a table `needs("i22_hit")`.
std::string useFlag(int item)
{
	return "i" + std::to_string(item) + "_hit";
}

/// A socket for each item; in order, all of them fit the first that is free.
void addSockets(Placement &placement, const std::vector<int> &items, bool inOrder)
{
	// In order, items {5, 6} make two sockets that both take 5 or 6, with the flags "i5_hit" and
	// "i6_hit". The flag then belongs to the socket, not to the item that fills it.
	for (int item : items)
		placement.sockets.push_back({inOrder ? items : std::vector{item}, useFlag(item)});
}

Placement placement(const std::vector<int> &items, double opensAfterMs, bool inOrder = false)
{
	Placement placement;
	addSockets(placement, items, inOrder);
	placement.opensAfterMs = opensAfterMs;
	// Sets in order leave touches free from the start; for other placements leavesTouchesFree()
	// does that.
	placement.locksTouches = !inOrder;
	return placement;
}

}

// Only notes the word and doesn't stop its caller. Words that write into a mechanism therefore go
// through as() and test for null.
void Row::expect(bool isSuitable, const char *word)
{
	if (!isSuitable)
		strayWords.emplace_back(word);
}

template<class Kind>
Kind *Row::as(const char *word)
{
	auto *kind = std::get_if<Kind>(&mechanism);
	expect(kind, word);
	return kind;
}

/// A variable that also counts the opening is at 2 when its reward has been taken.
void Row::countRewards()
{
	// Runs over all rewards after each word that changes a variable, because the words may come in
	// any order. With dialLock(...).gives(7, "box"), "box" is 1 once open and 2 once taken; with a
	// separate sets("lock"), "box" only goes to 1.
	for (Reward &reward : rewards)
		reward.taken = var == reward.var || (checkpoint && checkpoint->passed == reward.var) ? 2 : 1;
}

bool Row::isLock() const
{
	return std::holds_alternative<DialLock>(mechanism) || std::holds_alternative<SequenceLock>(mechanism);
}

bool Row::opens() const
{
	// A window with pieces to tap counts as opening, while a mere collection doesn't.
	return !std::holds_alternative<std::monostate>(mechanism) && !std::holds_alternative<Collection>(mechanism);
}

const std::vector<std::string> &Row::tellingClues() const
{
	// The result is a reference, so the empty list has to outlive the call; the other lists belong
	// to the row itself.
	static const std::vector<std::string> none;
	return !isLock() ? none : answerClues.empty() ? clues : answerClues;
}

Row Row::sets(std::string var) &&
{
	this->var = std::move(var);
	countRewards();
	return std::move(*this);
}

Row Row::remembers(std::string var) &&
{
	expect(isLock(), "remembers");
	cluesKnown = std::move(var);
	return std::move(*this);
}

Row Row::tells(std::string clue) &&
{
	toldClue = std::move(clue);
	return std::move(*this);
}

Row Row::opensAfter(double milliseconds) &&
{
	// Asks for the sequence lock without as(), which would note a stray word for each placement.
	if (auto *lock = std::get_if<SequenceLock>(&mechanism))
		lock->opensAfterMs = milliseconds;
	else if (auto *placement = as<Placement>("opensAfter"))
		placement->opensAfterMs = milliseconds;
	return std::move(*this);
}

Row Row::leavesTouchesFree() &&
{
	if (auto *placement = as<Placement>("leavesTouchesFree"))
		placement->locksTouches = false;
	return std::move(*this);
}

Row Row::risesAfter(double milliseconds) &&
{
	if (auto *lock = as<SequenceLock>("risesAfter"))
		lock->pressedMs = milliseconds;
	return std::move(*this);
}

Row Row::risesAtMistake() &&
{
	if (auto *lock = as<SequenceLock>("risesAtMistake"))
		lock->rise = SequenceLock::Rise::atMistake;
	return std::move(*this);
}

Row Row::staysDown() &&
{
	if (auto *lock = as<SequenceLock>("staysDown"))
		lock->rise = SequenceLock::Rise::atReturn;
	return std::move(*this);
}

Row Row::gives(int item, std::string var) &&
{
	expect(opens() || !room.empty(), "gives");
	// What opens and has no variable yet shares that of its first reward. A placement doesn't,
	// since the flags of its sockets tell its progress. A later sets() still replaces the variable
	// and counts the rewards again.
	if (this->var.empty() && opens() && !std::holds_alternative<Placement>(mechanism))
		this->var = var;
	rewards.push_back({item, std::move(var)});
	countRewards();
	return std::move(*this);
}

Row Row::hint() &&
{
	expect(isLock(), "hint");
	hasHint = true;
	return std::move(*this);
}

Row Row::guards(int challenge, std::string passed, int checkpointFrame, int replayFrame) &&
{
	expect(opens() && !room.empty(), "guards");
	// If `passed` is also a reward's variable, winning makes it 1, so countRewards() raises that
	// reward's `taken` to 2.
	checkpoint = Checkpoint{challenge, std::move(passed), checkpointFrame, replayFrame};
	countRewards();
	return std::move(*this);
}

Row Row::andInOrder(std::vector<int> items) &&
{
	if (auto *placement = as<Placement>("andInOrder"))
		addSockets(*placement, items, true);
	return std::move(*this);
}

Row Row::thenTakes(int item, int frame, std::string flag) &&
{
	auto *placement = as<Placement>("thenTakes");
	if (!placement)
		return std::move(*this);
	// After place(..., 5), thenTakes(6, 10) adds a socket for item 6 at frame 10 and a halt there
	// until "i6_hit" is set. The differing frames also make showsParts() false.
	const Socket next = {{item}, flag.empty() ? useFlag(item) : std::move(flag), frame};
	placement->sockets.push_back(next);
	return std::move(*this).waitsAt(frame, next.flag);
}

Row Row::waitsAt(int frame, std::string var) &&
{
	expect(opens(), "waitsAt");
	// A row has room for one halt, so the last word that sets it counts.
	halt = Halt{frame, std::move(var)};
	return std::move(*this);
}

Row Row::closesAfter(double milliseconds) &&
{
	if (auto *placement = as<Placement>("closesAfter"))
		placement->closesAfterMs = milliseconds;
	return std::move(*this);
}

Row Row::ends(Ending ending) &&
{
	expect(opens() && !room.empty(), "ends");
	this->ending = ending;
	return std::move(*this);
}

Row Row::stays() &&
{
	expect(!room.empty(), "stays");
	neverHides = true;
	return std::move(*this);
}

Row look(std::string scene, std::string room)
{
	return closeUp(std::move(scene), std::move(room), {});
}

Row pickUp(std::string scene, std::string room, int item, std::string var)
{
	// Without a mechanism opens() is false, so the row gets no variable of its own and the reward
	// is taken at 1.
	return closeUp(std::move(scene), std::move(room), {}).gives(item, std::move(var));
}

Row dialLock(std::string scene, std::string room, std::vector<int> answer)
{
	return closeUp(std::move(scene), std::move(room), DialLock{std::move(answer)});
}

Row sequence(std::string scene, std::string room, int buttons, std::vector<int> order)
{
	SequenceLock lock;
	lock.buttons = buttons;
	lock.order = std::move(order);
	return closeUp(std::move(scene), std::move(room), std::move(lock));
}

Row tap(std::string scene, std::string room)
{
	return closeUp(std::move(scene), std::move(room), TapTrigger{});
}

Row place(std::string scene, std::string room, int item, std::string flag)
{
	Placement single = placement({item}, 0);
	if (!flag.empty())
		single.sockets.front().flag = std::move(flag);
	return closeUp(std::move(scene), std::move(room), std::move(single));
}

Row placeSet(std::string scene, std::string room, std::vector<int> items)
{
	return closeUp(std::move(scene), std::move(room), placement(items, 10));
}

Row placeInOrder(std::string scene, std::string room, std::vector<int> items)
{
	return closeUp(std::move(scene), std::move(room), placement(items, 100, true));
}

Row lookInside(std::string scene, std::vector<int> openedBy)
{
	return innerWindow(std::move(scene), std::move(openedBy), {});
}

Row tapInside(std::string scene, std::vector<int> openedBy)
{
	return innerWindow(std::move(scene), std::move(openedBy), TapTrigger{});
}

Row placeInside(std::string scene, std::vector<int> openedBy, int item, std::string flag)
{
	Row row = place(std::move(scene), "", item, std::move(flag));
	row.openedBy = std::move(openedBy);
	return row;
}

Row collect(std::string scene, std::vector<int> items)
{
	// The list is copied, not moved, as it serves twice: its items open the window and are also
	// the pieces shown in it.
	return innerWindow(std::move(scene), items, Collection{items});
}

Row collectAndTap(std::string scene, std::vector<int> items)
{
	return innerWindow(std::move(scene), items, TapTrigger{items});
}

std::vector<int> presses(std::vector<std::pair<int, int>> timesOfButton)
{
	// {{3, 2}, {1, 1}} becomes 3, 3, 1; a button with 0 times adds nothing.
	std::vector<int> order;
	for (auto [button, times] : timesOfButton)
		order.insert(order.end(), times, button);
	return order;
}

const Row *Level::row(const std::string &scene) const
{
	auto found = std::find_if(rows.begin(), rows.end(), [&](const Row &row) { return row.scene == scene; });
	return found == rows.end() ? nullptr : &*found;
}

const Row *Level::window(int item) const
{
	auto found = std::find_if(rows.begin(), rows.end(), [&](const Row &row) {
		return std::find(row.openedBy.begin(), row.openedBy.end(), item) != row.openedBy.end();
	});
	return found == rows.end() ? nullptr : &*found;
}

// A clue named by tells() comes first, then the row's variable, and for a placement without one
// the flag of its last socket. If another row tells that clue, this one tells none.
std::string Level::clueOf(const Row &row) const
{
	if (!row.toldClue.empty())
		return row.toldClue;
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	const std::string &own = placement && row.var.empty() ? placement->sockets.back().flag : row.var;
	const bool isToldElsewhere =
		std::any_of(rows.begin(), rows.end(), [&](const Row &other) { return other.toldClue == own; });
	return isToldElsewhere ? "" : own;
}

const Row *Level::guardOf(int challenge) const
{
	auto found = std::find_if(rows.begin(), rows.end(),
		[&](const Row &row) { return row.checkpoint && row.checkpoint->challenge == challenge; });
	return found == rows.end() ? nullptr : &*found;
}

std::string Level::clipOf(const Row &row) const
{
	// Such a thing has nothing that moves and at most one item to take, so it needs no clip around
	// it.
	const bool isSingle = std::holds_alternative<std::monostate>(row.mechanism) && row.rewards.size() < 2;
	if (isSingle || (piecesLieLoose && std::holds_alternative<Collection>(row.mechanism)))
		return "";
	// Works on a copy, so the level's pattern stays intact. "zm#_mc" and "zoom4" give "zm4_mc";
	// the pattern must contain a # and the scene a digit, or the string functions throw.
	std::string name = row.room.empty() ? innerClipName : clipName;
	return name.replace(name.find('#'), 1, row.scene.substr(row.scene.find_first_of("0123456789")));
}

}
