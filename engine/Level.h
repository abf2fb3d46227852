#pragma once

#include "engine/boards/Board.h"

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
	/// How long a pressed button stays down, and how long after the last right press the thing opens.
	double pressedMs = 60;
	double opensAfterMs = 100;
};

/// Opens at a touch.
struct TapTrigger {
	/// Lie in the window as they are found; it takes the touch once all are there.
	std::vector<int> pieces;
};

/// Takes items that are dragged onto it.
struct Placement {
	enum class Form {
		/// One item, and it opens.
		single,
		/// Each item has a place of its own; it opens when all are there.
		set,
		/// Items of one look fill the places from the first on.
		inOrder,
	};
	Form form = Form::single;
	std::vector<int> items;
	/// One flag an item or place, set when it has been used; "i17_hit" for item 17 unless the row says otherwise.
	std::vector<std::string> flags;
	double opensAfterMs = 0;
	bool locksTouches = true;
};

/// Shows the pieces that have been found; the variable of its row is set once all are there.
struct Collection {
	std::vector<int> items;
};

/// Stands between a mechanism and its reward: the clip stops at a checkpoint until the challenge is won.
struct Guard {
	int challenge = 0;
	/// Set once the clip has gone on from the checkpoint; may be the reward's own variable.
	std::string passed;
	int checkpointFrame = 3;
	int replayFrame = 4;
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
	/// Set at the first visit with all of several clues; the hint is offered from then on.
	std::string cluesKnown;
	std::vector<Reward> rewards;
	std::optional<Guard> guard;
	std::optional<Ending> ending;
	bool hasHint = false;
	bool neverHides = false;

	// The words of a table
	/// Seeing or opening it sets this variable.
	Row sets(std::string var) &&;
	/// Can't be opened before the player has found these clues.
	template<class... Vars>
	Row needs(Vars... vars) &&
	{
		(clues.emplace_back(std::move(vars)), ...);
		return std::move(*this);
	}
	/// Remembers under this variable that several clues have come together.
	Row remembers(std::string var) &&;
	/// Opens so long after the last press or the last item.
	Row opensAfter(double milliseconds) &&;
	/// Once open it holds this item. Taken is 2 where the variable also counts the opening, else 1.
	Row gives(int item, std::string var) &&;
	/// Has a hint button, which shows the clue again once it has been found.
	Row hint() &&;
	Row guards(int challenge, std::string passed, int checkpointFrame = 3, int replayFrame = 4) &&;
	Row ends(Ending ending = {}) &&;
	/// Stays in its room when nothing is left to do there.
	Row stays() &&;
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
Row placeInside(std::string scene, std::vector<int> openedBy, int item);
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
	double wonAfterMs = 0;
};

struct Level {
	int number = 0;
	std::string record;
	std::string title;
	/// Levels 1 to 11 have the older interface, the others the newer one.
	int generation = 1;
	/// The names of the items, from item 1 on.
	std::vector<std::string> items;
	std::vector<Row> rows;
	/// Challenges 61 and 62.
	Challenge challenge61;
	Challenge challenge62;
	/// How the level's artists name the clips of close-ups and inner windows; # stands for the number.
	std::string clipName = "zm#_mc";
	std::string innerClipName = "in#_mc";
	/// An opened dial lock shows its handle open when the player comes back.
	bool handleStaysOpen = true;
	/// The openings after a challenge also play in the room, if the player comes there first.
	bool openingsPlayInRooms = false;
	bool videoHelp = false;
	/// Where the back control leads from close-ups that hold nothing: the room of "zoom41" and so on.
	std::vector<std::pair<std::string, std::string>> emptyScenes;

	const Row *row(const std::string &scene) const;
	/// The inner window that an item opens; null for an item that is used by dragging.
	const Row *window(int item) const;
	/// The close-up whose clip leads to the challenge.
	const Row *guardOf(int challenge) const;
	const Challenge &challenge(int number) const { return number == 61 ? challenge61 : challenge62; }
	/// The clip that holds the row's mechanism: "zm4_mc" in "zoom4".
	std::string clipOf(const Row &row) const;
};

}
