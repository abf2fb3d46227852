/*
 * Counts on a repeating timer of the game clip; during a pause the ticks go on but aren't counted.
 */
#include "engine/LevelClock.h"

namespace engine {

// 75 seconds give "01:15"; minutes simply run on past 59.
static std::string clockText(int seconds)
{
	auto padded = [](int value) { return (value < 10 ? "0" : "") + std::to_string(value); };
	return padded(seconds / 60) + ":" + padded(seconds % 60);
}

void LevelClock::interaction(stage::Clip gameMc, stage::Clip timeText)
{
	pausevar = false;
	timer.cancel();
	timer = gameMc.every(1000, [this, timeText] { timerfun(timeText); });
	timeText.setText(timeCount ? clockText(timeCount) : "0:0");
}

void LevelClock::timerfun(stage::Clip timeText)
{
	if (pausevar)
		return;
	++timeCount;
	timeText.setText(clockText(timeCount));
}

}
