#pragma once

#include <vector>

namespace sounds {

/// Values a second in all that is heard.
constexpr int rate = 44100;

/// A single sound by itself, as heard from close by.
using Sound = std::vector<float>;

/// A pure tone within a sound. Most things ring in several at once, and the high ones fade first.
struct Partial {
	double hertz;
	double loudness;
	/// Seconds until nothing is left of it.
	double fades;
};

/// How much of a pure tone the body of an instrument hands on to the air: little of what is lower than itself.
double bodyCarries(double hertz);

/// Something is struck or plucked and rings by itself. A soft touch takes some seconds, well below one, to be complete.
Sound ring(const std::vector<Partial> &partials, double softness);

/// Air or cloth: noise that swells and fades, while the pitch in its middle glides from one frequency to another. No
/// two pitches rustle alike.
Sound rustle(double seconds, double fromHertz, double toHertz);

/// Breath keeps a tone going. The overtones say how loud the tone itself is, the one an octave above it and so on;
/// breath is how much air is heard. It goes round without a seam.
Sound hum(double hertz, const std::vector<double> &overtones, double breath = 0);

/// A drop of water falls into more of it, and the bubble sings upwards.
Sound drip(double hertz);

/// An animal or a toy says something: its voice glides over these pitches. The overtones are those of a hum, and a
/// rough voice rattles.
Sound cry(const std::vector<double> &hertz, double seconds, const std::vector<double> &overtones, double rattle = 0);

/// Many players on one tone, none quite in tune with the others. It goes round without a seam.
Sound chorus(double hertz);

}
