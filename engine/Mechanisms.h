#pragma once

#include "engine/InventoryStrip.h"

namespace engine {

/// Everything in a close-up or an inner window that can be opened, and its small picture in the room.
///
/// Each kind of thing is armed on its own clip and knows nothing of others, so a touch always acts on what was touched.
class Mechanisms {
public:
	struct Events {
		std::function<void(int challenge)> challenge;
		std::function<void(const Ending &ending)> ending;
	};

	Mechanisms(const Level &level, Play &play, LevelStage &scenes, InventoryStrip &stripView, Events events);

	/// Brings a thing to life in its own scene.
	void start(const Row &row);
	/// Brings its small picture in the room to life: after a won challenge it may open there, unless players are still
	/// to be led to it, and an open way out ends the level. As long as there is something to do, the hotspot above it
	/// takes touches.
	void startInRoom(const Row &row, bool mayOpen = true);
	/// Only shows how it stands, in any picture of its room where it is to be seen.
	void showStateIn(stage::Clip picture, const Row &row) const;
	/// Uses the item of that slot on the thing that its clip was dropped on, if it belongs there.
	void place(const Row &row, std::size_t slot, stage::Clip dropped);

private:
	void offerToy(const Row &row) const;
	void startHook(const Row &row, stage::Clip clip);
	void checkpointHook(const Row &row, stage::Clip clip);
	void haltHook(const Row &row, stage::Clip clip);
	void stopHook(const Row &row, stage::Clip clip);
	/// Goes on to open after its challenge, and remembers that.
	void passCheckpoint(const Row &row, stage::Clip clip);

	/// The lock is open. Its hint would hide what happens now.
	void unlock(const Row &row);
	void openLock(const Row &row, const DialLock &lock, stage::Clip clip);
	void checkfun_open(const Row &row, const DialLock &lock, stage::Clip clip);
	void playOpening(stage::Clip clip) const;
	void listen(const Row &row, const SequenceLock &lock, stage::Clip clip);
	void press(const Row &row, const SequenceLock &lock, stage::Clip clip, int number);
	void pushDown(const SequenceLock &lock, stage::Clip button) const;
	void showProgress() const;
	void showDown(const SequenceLock &lock, stage::Clip clip) const;
	void Click_Movefun(const Row &row, const TapTrigger &trigger, stage::Clip clip);
	void showParts(const Row &row, stage::Clip clip) const;
	/// What holds the parts of a thing that stands still: its clip, or the picture itself where they lie loose.
	stage::Clip partsOf(const Row &row, stage::Clip picture) const;
	void showPieces(const std::vector<int> &items, stage::Clip window) const;
	/// Tools that were at work here show in the strip again.
	void giveBackTools(const Row &row);
	/// Where an opened thing stands: all the way open, at a halt or before a challenge.
	int openFrame(const Row &row, stage::Clip clip) const;
	/// Its challenge was won just now, and it is in its room that players see it open.
	bool opensInRoom(const Row &row) const;
	/// What players have looked at closely can be read from then on. Records know that of a clue, not of each thing
	/// that tells it.
	void showTold(const Row &row, stage::Clip thing) const;
	/// Shows what there is still to take.
	void showRewards(const Row &row, stage::Clip around) const;
	/// The same, and it can be taken.
	void offerRewards(const Row &row, stage::Clip around);
	/// Plays on from there a little later, unless the clip is gone or has moved by then.
	void openAfter(double milliseconds, stage::Clip clip, int frame, bool locksTouches);

	const Level &level;
	Play &play;
	LevelStage &scenes;
	InventoryStrip &stripView;
	Events events;

	/// How many presses were right in a row.
	std::size_t right = 0;
};

}
