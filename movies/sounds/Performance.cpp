/*
 * Turns lines of music into notes at certain seconds and gathers them in one hall. A section has
 * to be set before anything is played in it, since its pace, chords and length steer the timing.
 * Each line is read into signs, which become pitches directly or by way of the chords, and sound
 * gives each pitch its moment, strength and seat. The recording is closed where the last section
 * ends.
 */
#include "movies/sounds/Performance.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <numbers>

namespace sounds {

double Performance::beatsOf(const std::string &line) const
{
	return pace.barBeats * double(1 + std::count(line.begin(), line.end(), '|'));
}

/// From 0 to a full turn while a section lasts.
double Performance::phrase(double beat) const
{
	return 2 * std::numbers::pi * beat / sectionBeats;
}

/// When a beat of this section is heard.
double Performance::secondsAt(double beat) const
{
	constexpr double hesitates = 0.35;
	const double whole = std::floor(beat);
	const double part = beat - whole;
	const double swung = part < 0.5 ? part * 2 * pace.offbeat : pace.offbeat + (part - 0.5) * 2 * (1 - pace.offbeat);
	// The sine is 0 at both ends of a section, so neighbours meet without a gap. With sways at 1,
	// the first quarter ends 0.35 beats late and the third one as much early.
	const double late = pace.sways * hesitates * std::sin(phrase(beat));
	return sectionStarts + (whole + swung + late) * 60 / pace.beatsAMinute;
}

void Performance::section(const Pace &itsPace, const std::string &chordLine, int higher)
{
	// The end of the old section follows from the old pace and length, so it is taken before
	// either changes.
	if (sectionBeats > 0)
		sectionStarts = secondsAt(sectionBeats);
	pace = itsPace;
	sectionBeats = beatsOf(chordLine);
	chords = readChords(chordLine, pace.barBeats, higher);
}

void Performance::play(Player &player, const std::string &line, double loudness, int higher)
{
	const std::vector<Sign> signs = readLine(line, pace.barBeats);
	for (double again = 0; again < sectionBeats; again += beatsOf(line))
		for (Sign sign : signs) {
			sign.begins += again;
			if (sign.begins < sectionBeats)
				play(player, sign, loudness, higher);
		}
}

void Performance::play(Player &player, const Sign &sign, double loudness, int higher)
{
	if (sign.text == ".")
		return;
	if (std::isalpha(sign.text.front())) {
		sound(player, readPitch(sign.text) + higher, sign.begins, sign.beats, loudness);
		return;
	}
	// A voice that is held goes on when the chord does.
	for (const Chord &chord : chords) {
		// A figure from beat 2 to 5 over chords of 3 beats sounds from 2 to 3 in the first chord
		// and from 3 to 5 in the second.
		const double begins = std::max(sign.begins, chord.begins);
		const double beats = std::min(sign.begins + sign.beats, chord.begins + chord.beats) - begins;
		if (beats > 0.001)
			for (char number : sign.text)
				sound(player, chord.voice(number - '0') + higher, begins, beats, loudness);
	}
}

void Performance::sound(Player &player, int pitch, double begins, double beats, double loudness)
{
	std::uniform_real_distribution<double> late(0, 0.01 + 0.015 * pace.sways);
	std::uniform_real_distribution<double> touch(0.89, 1.12);
	const double from = secondsAt(begins);
	const double lasts = secondsAt(begins + beats) - from;
	const double swell = 0.9 - 0.1 * std::cos(phrase(begins));
	// Low strings are on one side of an instrument, and high ones on the other.
	constexpr double middle = 66;
	const Seat seat = {std::clamp(player.seat.side + (pitch - middle) / 80, -1.0, 1.0), player.seat.distance};
	const double strength = loudness * swell * touch(chance);
	hall.hear(player.instrument.play(pitch, lasts, strength), from - player.instrument.early() + late(chance),
		player.loudness * strength, seat);
}

Recording Performance::recording() const
{
	Recording all = hall.recording();
	// The first section starts at the constant begins, which doesn't count towards the length of
	// the round.
	all.close(secondsAt(sectionBeats) - begins);
	return all;
}

}
