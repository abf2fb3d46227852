#pragma once

#include "movies/sounds/Sound.h"

#include <map>
#include <string>

namespace sounds {

/// The frequency of a pitch in half tones, 69 being the A above middle C.
double frequency(int pitch);

/// Small steel plates under felt hammers: round, and soon gone.
Sound celesta(int pitch);

/// Plays tones of any length. What was worked out once is played again.
class Instrument {
public:
	/// An instrument by its name; Instruments.cpp has them all.
	static Instrument called(const std::string &name);

	Sound play(int pitch, double seconds);

private:
	using Tone = Sound (*)(int pitch);

	/// Something that rings by itself, however short the note; or something that is bowed or blown, which needs these
	/// seconds to swell, and as many to fade while the next note swells.
	Instrument(Tone tone, double swell = 0) : tone(tone), swell(swell) {}

	Tone tone;
	double swell;
	std::map<int, Sound> known;
};

}
