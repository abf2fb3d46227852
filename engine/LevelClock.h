#pragma once

#include "stage/Clip.h"

namespace engine {

/// Counts the seconds that a player takes for a level, and stands still while the game does.
class LevelClock {
public:
	/// Goes on from the seconds counted so far.
	void interaction(stage::Clip gameMc, stage::Clip timeText);
	void stop() { timer.cancel(); }

	int timeCount = 0;
	bool pausevar = false;

private:
	void timerfun(stage::Clip timeText);

	stage::Timer timer;
};

}
