#pragma once

#include "movies/sounds/Sound.h"

#include <map>
#include <string>

namespace sounds {

/// The frequency of a pitch in half tones, 69 being the A above middle C.
double frequency(double pitch);

/// Small steel plates under felt hammers: round, and soon gone.
Sound celesta(double pitch);

/// Plays tones of any length. What was worked out once is played again, but never twice in a row: exact copies tire the
/// ear.
class Instrument {
public:
	/// An instrument by its name; Instruments.cpp has them all.
	static Instrument called(const std::string &name);

	/// The louder a note, the brighter it is. A strength of 1 is all that there is.
	Sound play(int pitch, double seconds, double strength);
	/// By how many seconds a note must begin before its beat to be heard on the beat.
	double early() const { return manner.swells / 2; }

private:
	using Tone = Sound (*)(double pitch);

	/// How a tone begins and ends. One that has nothing of all this rings by itself, however short the note.
	struct Manner {
		/// What is bowed or blown needs these seconds to swell, and as many to fade while the next note swells.
		double swells = 0;
		/// A long tone begins and ends softer by this part.
		double grows = 0;
		/// Once it has settled, it trembles up and down by this part of its frequency.
		double bends = 0;
		/// A finger or felt ends the tone within these seconds when the note is over.
		double damped = 0;
		/// By how many half tones the pitch strays: not at all in what sings, but no two knocks are alike.
		double strays = 0.02;
	};

	Instrument(Tone tone) : tone(tone) {}
	Instrument(Tone tone, Manner manner) : tone(tone), manner(manner) {}

	Sound struck(int pitch, double seconds);
	Sound held(int pitch, double seconds);

	Tone tone;
	Manner manner;
	unsigned turn = 0;
	std::map<double, Sound> known;
};

}
