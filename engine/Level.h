#pragma once

#include "engine/boards/Board.h"

#include <map>
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

/// What is true of one level, as a table: one row for each thing that a player meets.
///
/// Rows read like sentences and say only what can't be worked out. The engine, the movie maker and the tests all read
/// the same table, so a lock, the picture that gives its answer away and the test that opens it can't disagree.
namespace engine {

/// Something to pick up. `var` counts from the value before it is there to be taken to `taken`.
struct Reward {
	int item = 0;
	std::string var;
	int taken = 1;
};

/// Dials that must show these faces, from the first dial on.
struct DialLock {
	std::vector<int> answer;
};

/// Buttons to press in this order; a wrong press starts it again.
struct SequenceLock {
	int buttons = 0;
	std::vector<int> order;
	/// How long after the last right press the thing opens, where that differs from the level's other locks.
	std::optional<double> opensAfterMs;
	/// How long a pressed button stays down, where that differs from the level's other locks.
	std::optional<double> pressedMs;
	/// What brings buttons up again: that time, a mistake, or only that the player leaves and comes back.
	enum class Rise { soon, atMistake, atReturn };
	Rise rise = Rise::soon;
};

/// Opens at a touch.
struct TapTrigger {
	/// Lie in the window as they are found; it takes the touch once all are there.
	std::vector<int> pieces;
};

/// A place on a thing where an item belongs.
struct Socket {
	/// Any of these items fits.
	std::vector<int> takes;
	/// Set once it is filled: "i22_hit" for item 22, unless the table names another.
	std::string flag;
	/// Where the thing stands while it waits for the item, to play from the next frame on; 1 is closed.
	int frame = 1;
};

/// Takes items that are dragged onto it, and opens when all its sockets are filled.
struct Placement {
	std::vector<Socket> sockets;
	double opensAfterMs = 0;
	bool locksTouches = true;
	/// Closes again by itself after so long and gives its tool back, for as often as the player likes; 0 for never.
	double closesAfterMs = 0;

	bool closesAgain() const { return closesAfterMs > 0; }
	/// What is put in stays to be seen; a single item only opens the thing.
	bool showsParts() const { return sockets.size() > 1 && sockets.front().frame == sockets.back().frame; }
};

/// Shows the pieces that have been found; the variable of its row is set once all are there.
struct Collection {
	std::vector<int> items;
};

/// On which frames the clip of a thing opens, which is closed on frame 1. The engine plays it by these numbers, and the
/// movie maker draws it by them.
namespace frames {
/// What dials, items or a touch open plays from here on, where the label "a1" is.
inline constexpr int opening = 2;
/// What buttons open plays from here on.
inline constexpr int openingByButtons = 3;
/// Here a window that has all its pieces waits for a touch; its "a1" is on the next frame.
inline constexpr int allPieces = 3;
/// Here at the latest it stops for a challenge, so what it holds shows from the next frame on.
inline constexpr int checkpoint = 3;
}

/// Stands between a mechanism and its reward: the clip stops here until the challenge is won.
struct Checkpoint {
	int challenge = 0;
	/// Set once the clip has gone on from the checkpoint; may be the reward's own variable.
	std::string passed;
	int frame = 0;
	/// From where it goes on then.
	int replayFrame = 0;
};

/// Opens only as far as this frame until the variable is set.
struct Halt {
	int frame = 0;
	std::string until;
};

struct Ending {
	double waitsMs = 1000;
	bool locksTouches = false;
};

/// One thing that a player meets: a close-up of a room, or the inner window of an item.
class Row {
public:
	using Mechanism = std::variant<std::monostate, DialLock, SequenceLock, TapTrigger, Placement, Collection>;

	std::string scene;
	/// The room it lies in; empty for an inner window.
	std::string room;
	/// The items that open this inner window.
	std::vector<int> openedBy;
	Mechanism mechanism;
	/// Its progress variable: 1 once it is open, solved or seen. Empty where only flags or rewards count.
	std::string var;
	/// Variables that must all be set before it can be opened.
	std::vector<std::string> clues;
	/// The clues that tell its answer, where these aren't just those that it needs.
	std::vector<std::string> answerClues;
	/// Set at the first visit with all of several clues; the hint is offered from then on.
	std::string cluesKnown;
	/// The clue that it tells, where that is not the one which it sets.
	std::string toldClue;
	std::vector<Reward> rewards;
	std::optional<Checkpoint> checkpoint;
	std::optional<Halt> halt;
	std::optional<Ending> ending;
	bool hasHint = false;
	bool neverHides = false;
	/// Words of the table that suit only other kinds of things. No movie is made of a level with any.
	std::vector<std::string> strayWords;

	/// Whether it has an answer, to be set with dials or pressed on buttons.
	bool isLock() const;
	/// Whether it opens, by whatever that takes. Other things only show what they are, or what has been found of them.
	bool opens() const;
	/// The clues that tell the answer of a lock, from its first part on; empty for what has no answer.
	const std::vector<std::string> &tellingClues() const;

	// The words of a table. Their order doesn't matter.
	/// Seeing or opening it sets this variable.
	Row sets(std::string var) &&;
	/// Can't be opened before the player has found these clues. They tell its answer in this order, each thing an equal
	/// part of it.
	template<class... Vars>
	Row needs(Vars... vars) &&
	{
		expect(opens() && !std::holds_alternative<Placement>(mechanism), "needs");
		(clues.emplace_back(std::move(vars)), ...);
		return std::move(*this);
	}
	/// These clues tell its answer instead. Among them may be some that it can be opened without.
	template<class... Vars>
	Row toldBy(Vars... vars) &&
	{
		expect(isLock(), "toldBy");
		(answerClues.emplace_back(std::move(vars)), ...);
		return std::move(*this);
	}
	/// Remembers under this variable that several clues have come together.
	Row remembers(std::string var) &&;
	/// Shows what this clue says. Where no row tells a clue, the one that sets it does.
	Row tells(std::string clue) &&;
	/// Opens so long after the last press or the last item.
	Row opensAfter(double milliseconds) &&;
	/// Touches stay free in the moment between its last item and its opening.
	Row leavesTouchesFree() &&;
	/// Its buttons come up again so long after they are pressed; 0 for buttons that don't give.
	Row risesAfter(double milliseconds) &&;
	/// Its buttons stay down until a mistake.
	Row risesAtMistake() &&;
	/// Its buttons stay down as long as the player stays.
	Row staysDown() &&;
	/// Once open it holds this item. Taken is 2 where the variable also counts the opening, else 1.
	Row gives(int item, std::string var) &&;
	/// Has a hint button, which shows the clue again once it has been found.
	Row hint() &&;
	/// Leads to that challenge before it opens all the way.
	Row guards(int challenge, std::string passed, int checkpointFrame = frames::checkpoint,
		int replayFrame = frames::checkpoint + 1) &&;
	/// More places on the same thing, for items of another look, which fill them from the first on.
	Row andInOrder(std::vector<int> items) &&;
	/// Opens as far as that frame, and waits there for another item.
	Row thenTakes(int item, int frame, std::string flag = "") &&;
	/// Opens as far as that frame, and waits there until the variable is set.
	Row waitsAt(int frame, std::string var) &&;
	/// Closes again after so long, and what was used on it comes back and can be used again.
	Row closesAfter(double milliseconds) &&;
	Row ends(Ending ending = {}) &&;
	/// Stays in its room when nothing is left to do there.
	Row stays() &&;

private:
	void countRewards();
	/// Notes a word that doesn't suit the thing.
	void expect(bool isSuitable, const char *word);
	/// The kind of mechanism that a word speaks of; null where the thing has another, and the word is a stray one.
	template<class Kind>
	Kind *as(const char *word);
};

// The kinds of things. Close-ups name their room, inner windows the items that open them.
Row look(std::string scene, std::string room);
Row pickUp(std::string scene, std::string room, int item, std::string var);
Row dialLock(std::string scene, std::string room, std::vector<int> answer);
Row sequence(std::string scene, std::string room, int buttons, std::vector<int> order);
Row tap(std::string scene, std::string room);
/// An item that belongs in several places is a tool: it comes back until all of them are done. Each use has a flag.
Row place(std::string scene, std::string room, int item, std::string flag = "");
Row placeSet(std::string scene, std::string room, std::vector<int> items);
Row placeInOrder(std::string scene, std::string room, std::vector<int> items);
Row lookInside(std::string scene, std::vector<int> openedBy);
Row tapInside(std::string scene, std::vector<int> openedBy);
Row placeInside(std::string scene, std::vector<int> openedBy, int item, std::string flag = "");
Row collect(std::string scene, std::vector<int> items);
/// Pieces that tell their clue at a touch, once all of them have been found.
Row collectAndTap(std::string scene, std::vector<int> items);

/// A press on a button as many times as said, for sequence locks that count.
std::vector<int> presses(std::vector<std::pair<int, int>> timesOfButton);

/// A logic puzzle in a scene of its own.
struct Challenge {
	Board board;
	/// The clue that offers skip, reset and hint; empty for none.
	std::string clue = "";
	/// The board itself waits for the clue too; or it can be played without, but not won.
	bool boardNeedsClue = false;
	bool winNeedsClue = false;
	/// How long players look at the board that they have solved.
	double wonAfterMs = 0;
};

struct Level {
	int number = 0;
	std::string record;
	std::string title;
	/// Levels 1 to 11 have the older interface, the others the newer one.
	int generation = 1;
	/// The names of the items, by their numbers.
	std::map<int, std::string> items;
	std::vector<Row> rows;
	/// Those of the scenes "zoom61" and "zoom62".
	std::map<int, Challenge> challenges = {{61, {}}, {62, {}}};
	/// How the level's artists name the clips of close-ups and inner windows; # stands for the number.
	std::string clipName = "zm#_mc";
	std::string innerClipName = "in#_mc";
	/// The pieces of a collection lie in their window itself, which has no clip then.
	bool piecesLieLoose = false;
	/// An opened dial lock shows its handle open when the player comes back.
	bool handleStaysOpen = true;
	/// How long pressed buttons of locks stay down, 0 if they don't give, and how long after the last right press the
	/// locks open.
	double pressedMs = 60;
	double opensAfterMs = 100;
	/// The openings after a challenge also play in the room, if the player comes there first.
	bool openingsPlayInRooms = false;
	/// Several clues of a lock also come together in its room, so that its hint is there at the first visit.
	bool cluesMeetInRooms = false;
	bool videoHelp = false;
	/// A button beside the strip leads to more games.
	bool hasMoreGames = true;
	/// Where the back control leads from close-ups that hold nothing: the room of "zoom41" and so on.
	std::vector<std::pair<std::string, std::string>> emptyScenes;

	const Row *row(const std::string &scene) const;
	/// The inner window that an item opens; null for an item that is used by dragging.
	const Row *window(int item) const;
	/// The clue that a thing shows when it is seen, opened or filled; empty for none.
	std::string clueOf(const Row &row) const;
	/// The close-up whose clip leads to the challenge.
	const Row *guardOf(int challenge) const;
	/// The clip that holds the parts of a thing: "zm4_mc" in "zoom4". Empty where they lie loose in the scene, as does
	/// a single thing to pick up.
	std::string clipOf(const Row &row) const;
};

}
