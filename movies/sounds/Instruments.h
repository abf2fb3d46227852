#pragma once

#include "movies/sounds/Sound.h"

#include <map>

namespace sounds {

/// The frequency of a pitch in half tones, 69 being the A above middle C.
double frequency(int pitch);

// What each instrument sounds like, for as long as it rings by itself

/// Small steel plates under felt hammers: round, and soon gone.
Sound celesta(int pitch);
/// A comb of steel teeth that pins pluck: as small as a toy, and brighter.
Sound musicBox(int pitch);
/// Gut strings under a soft finger.
Sound harp(int pitch);
/// A bell in a tower that can't be seen from here.
Sound bell(int pitch);
/// Several bows on one tone. They don't fade, and go round without a seam.
Sound strings(int pitch);

/// Plays tones of any length. What was worked out once is played again.
class Instrument {
public:
	using Tone = Sound (*)(int pitch);

	/// Something that rings by itself, however short the note.
	explicit Instrument(Tone tone) : tone(tone) {}
	/// Something that is bowed: it needs these seconds to swell, and as many to fade while the next note swells.
	Instrument(Tone tone, double swell) : tone(tone), swell(swell) {}

	Sound play(int pitch, double seconds);

private:
	Tone tone;
	double swell = 0;
	std::map<int, Sound> known;
};

}
