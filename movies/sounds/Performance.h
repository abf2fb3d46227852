#pragma once

#include "movies/sounds/Hall.h"
#include "movies/sounds/Instruments.h"
#include "movies/sounds/Score.h"

#include <random>

namespace sounds {

/// Somebody with an instrument and a place in the hall.
struct Player {
	Instrument instrument;
	Seat seat;
	double loudness;
};

/// How a piece moves.
struct Pace {
	double beatsAMinute = 72;
	double barBeats = 3;
	/// How much people give way to a phrase: 1 for a song, 0 for a machine.
	double sways = 1;
	/// Where the second half of a beat begins; later than in the middle, it swings.
	double offbeat = 0.5;
};

/// Plays one section after the other, as people do: never quite together, and slower where one phrase ends and another
/// begins.
class Performance {
public:
	explicit Performance(double hallRings) : hall(hallRings) {}

	/// Goes on to the next section, which is as long as its chords.
	void section(const Pace &pace, const std::string &chordLine, int higher = 0);
	/// Plays along in this section. A line holds notes, or a figure in the voices of the chords: "1 234 234" is a
	/// waltz. A short line is played again and again.
	void play(Player &player, const std::string &line, double loudness, int higher = 0);
	/// All that was played, to be heard round and round.
	Recording recording() const;

private:
	void play(Player &player, const Sign &sign, double loudness, int higher);
	void sound(Player &player, int pitch, double begins, double beats, double loudness);
	double beatsOf(const std::string &line) const;
	double phrase(double beat) const;
	double secondsAt(double beat) const;

	/// Nothing is heard from the beginning on: the music rises out of its last echoes.
	static constexpr double begins = 0.3;

	Pace pace;
	Hall hall;
	std::vector<Chord> chords;
	double sectionBeats = 0;
	/// When the section begins, in seconds.
	double sectionStarts = begins;
	std::mt19937 chance{1};
};

}
