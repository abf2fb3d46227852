#include "movies/sounds/Performance.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <numbers>

namespace sounds {

static constexpr double sectionBeats = 8 * barBeats;

/// From 0 to a full turn while a section lasts.
static double phrase(double beat)
{
	return 2 * std::numbers::pi * beat / sectionBeats;
}

static double secondsAt(double beat)
{
	constexpr double beatsAMinute = 72;
	constexpr double hesitates = 0.35;
	return (beat + hesitates * std::sin(phrase(beat))) * 60 / beatsAMinute;
}

void Performance::section(const std::string &chordLine, int higher)
{
	sectionBegins += chords.empty() ? 0 : sectionBeats;
	chords = readChords(chordLine, higher);
}

void Performance::play(Player &player, const std::string &line, double loudness, int higher)
{
	const double lineBeats = barBeats * double(1 + std::count(line.begin(), line.end(), '|'));
	for (double again = 0; again < sectionBeats; again += lineBeats)
		for (Sign sign : readLine(line)) {
			sign.begins += again;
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
		const double begins = std::max(sign.begins, chord.begins);
		const double beats = std::min(sign.begins + sign.beats, chord.begins + chord.beats) - begins;
		if (beats > 0.001)
			for (char number : sign.text)
				sound(player, chord.voice(number - '0') + higher, begins, beats, loudness);
	}
}

void Performance::sound(Player &player, int pitch, double begins, double beats, double loudness)
{
	std::uniform_real_distribution<double> late(0, 0.025);
	std::uniform_real_distribution<double> touch(0.92, 1.08);
	const double from = secondsAt(sectionBegins + begins);
	const double lasts = secondsAt(sectionBegins + begins + beats) - from;
	const double swell = 0.9 - 0.1 * std::cos(phrase(begins));
	// Low strings are on one side of an instrument, and high ones on the other.
	constexpr double middle = 66;
	const Seat seat = {player.seat.side + (pitch - middle) / 80, player.seat.distance};
	hall.hear(player.instrument.play(pitch, lasts), from + late(chance),
		player.loudness * loudness * swell * touch(chance), seat);
}

Recording Performance::recording() const
{
	Recording all = hall.recording();
	all.close(secondsAt(sectionBegins + sectionBeats));
	return all;
}

}
