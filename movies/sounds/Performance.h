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

/// Plays one section of eight bars after the other, as people do: never quite together, and slower where one phrase
/// ends and another begins.
class Performance {
public:
	/// Goes on to the next section, with these chords.
	void section(const std::string &chordLine, int higher = 0);
	/// Plays along in this section. A line holds notes, or a figure in the voices of the chords: "1 234 234" is a
	/// waltz. A short line is played again and again.
	void play(Player &player, const std::string &line, double loudness, int higher = 0);
	/// All that was played, to be heard round and round.
	Recording recording() const;

private:
	void play(Player &player, const Sign &sign, double loudness, int higher);
	void sound(Player &player, int pitch, double begins, double beats, double loudness);

	Hall hall{2.8};
	std::vector<Chord> chords;
	double sectionBegins = 0;
	std::mt19937 chance{1};
};

}
