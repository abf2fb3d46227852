#pragma once

#include "engine/InventoryStrip.h"
#include "engine/boards/BoardView.h"

namespace engine {

/// A challenge with its board, and the ways to start it again, to skip it and to see its goal.
class ChallengeScene {
public:
	ChallengeScene(const Level &level, Play &play, LevelStage &scenes, InventoryStrip &stripView);

	/// Brings the scene "zoom61" or "zoom62" to life, with its board as at the start.
	void start(int number);
	/// Nobody is led back to a level that is over.
	void stop() { way.cancel(); }
	/// Whether players who have won are still to be led to what the board guards.
	bool isLeadingBack() const { return way.isAhead(); }

private:
	void puzzleSolved(int number, double afterMs);
	void leadBack(int number, double afterMs);
	void returnToGuard(int number);

	const Level &level;
	Play &play;
	LevelStage &scenes;
	InventoryStrip &stripView;
	std::unique_ptr<BoardView> board;
	/// The way back after a win, as long as it is still ahead.
	stage::Timer way;
};

/// A hint button shows its picture at a touch and puts it away at the next.
void offerHint(stage::Clip button, bool isOffered);

}
