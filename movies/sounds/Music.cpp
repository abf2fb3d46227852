#include "movies/sounds/Music.h"

#include "movies/sounds/Hall.h"
#include "movies/sounds/Instruments.h"
#include "movies/sounds/Score.h"

#include <cctype>
#include <cmath>
#include <numbers>
#include <random>

namespace sounds {

namespace {

// Every line is eight bars long.

/// The bass walks down from the tonic, step by step, and back.
const char *lament = "Dm | Dm/C | Bbmaj7 | A7sus4:2 A7 | Gm7 | Dm/F | Em7b5:2 A7 | Dm";
const char *theme = "D5:2 E5 | F5:2 A5 | A5:2 G5 | E5 | G5:2 F5 | D5:2 A4 | Bb4:2 C#5 | D5";

const char *consoled = "Dm | Dm/C | Bbmaj7 | F/A | Gm7 | Dm/F | Em7b5:2 A7 | Dm";
const char *answer = "D5:2 E5 | F5:2 A5 | D6:2 C6 | A5 | Bb5 A5 G5 | A5 F5 D5 | E5:2 C#5 | D5";

const char *richAnswer = "D5 F5:0.5 D5:0.5 E5 | F5 G5:0.5 F5:0.5 A5 | D6:1.5 C6:0.5 Bb5 | A5:2 F5:0.5 A5:0.5 | "
						 "Bb5 A5:0.5 G5:0.5 D5 | A5 F5:0.5 E5:0.5 D5 | E5 G5:0.5 E5:0.5 C#5 | D5";
const char *lost = ". | . | A5 | G5 | . | . | . | A5";

/// A window with sun in it.
const char *bright = "F | C/E | Dm7 | Am | Bb | F/A | Gm7 | C7sus4:2 C7";
const char *song = "A5:2 C6 | G5 | F5:2 A5 | E5 | D5 E5 F5 | A5:2 F5 | G5 F5 D5 | F5:2 E5";
const char *secondVoice = "F5:2 A5 | E5 | D5:2 F5 | C5 | Bb4 C5 D5 | F5:2 C5 | Bb4 D5 Bb4 | C5";

const char *clouded = "F | C/E | Dm7 | Am | Bbmaj7 | Gm7 | Eb/G | A7sus4:2 A7";
const char *cloudedSong = "A5:2 C6 | G5 | F5:2 A5 | E5 | F5:2 D5 | G5:2 Bb5 | Bb5:2 G5 | A5";

/// Nothing moves but the light.
const char *still = "Dm9 | Dm9 | Ebmaj7/D | Ebmaj7/D | Gm/D | Gm/D | A7sus4 | A7";
const char *tower = "A5 | . | G5 | . | D5 | . | E5 | .";
const char *drops = ". . 7 . 8 . | . 6 . . . . | . . 7 . 6 . | . 8 . . . .";

// Figures are written in the voices of the chord, 1 being the bass. They are as long as they are and begin again.

const char *rocking = "1 2 3 4 3 2";
const char *wandering = "1 2 3 4 7 4 | 1 3 4 6 4 3";
const char *waltz = "1 34 34 | 1 234 .";
const char *held = "1234";

// How strongly people play

constexpr double pp = 0.2;
constexpr double p = 0.32;
constexpr double mp = 0.45;
constexpr double mf = 0.65;
constexpr double f = 0.9;

/// Somebody with an instrument and a place in the hall.
struct Player {
	Instrument instrument;
	Seat seat;
	double loudness;
};

/// Plays one section after the other, as people do: never quite together, and slower where one phrase ends and another
/// begins.
class Performance {
public:
	/// Goes on to the next eight bars, with these chords.
	void section(const std::string &chordLine, int higher = 0)
	{
		begins += chords.empty() ? 0 : length;
		chords = readChords(chordLine, higher);
	}

	/// Plays notes, or a figure, beside what the others play in this section.
	void play(Player &player, const std::string &line, double loudness, int higher = 0)
	{
		const std::vector<Sign> signs = readLine(line);
		const double round = std::ceil((signs.back().begins + signs.back().beats) / barBeats - 0.001) * barBeats;
		for (double from = 0; from < length; from += round)
			for (Sign sign : signs) {
				sign.begins += from;
				double late = 0;
				for (int pitch : pitches(sign)) {
					note(player, pitch + higher, sign, late, loudness);
					late += 0.018;
				}
			}
	}

	Recording recording()
	{
		Recording all = hall.recording();
		all.close(secondsAt(begins + length));
		return all;
	}

private:
	static constexpr double length = 8 * barBeats;
	static constexpr double beatsAMinute = 72;

	static double phrase(double beat) { return 2 * std::numbers::pi * beat / length; }
	static double secondsAt(double beat) { return (beat + 0.35 * std::sin(phrase(beat))) * 60 / beatsAMinute; }

	std::vector<int> pitches(const Sign &sign) const
	{
		if (sign.text == ".")
			return {};
		if (std::isalpha(sign.text.front()))
			return {readPitch(sign.text)};
		std::vector<int> found;
		for (char number : sign.text)
			found.push_back(chordAt(sign.begins).voice(number - '0'));
		return found;
	}

	const Chord &chordAt(double beat) const
	{
		auto chord = chords.begin();
		while (beat >= chord->begins + chord->beats - 0.001)
			++chord;
		return *chord;
	}

	void note(Player &player, int pitch, const Sign &sign, double late, double loudness)
	{
		const double from = secondsAt(begins + sign.begins);
		const double lasts = secondsAt(begins + sign.begins + sign.beats) - from;
		const double swell = 0.9 - 0.1 * std::cos(phrase(sign.begins));
		Seat seat = player.seat;
		seat.side += (pitch - 66) / 80.0;
		hall.hear(player.instrument.play(pitch, lasts), from + late + 0.012 * (1 + uneven(chance)),
			loudness * player.loudness * swell * (1 + 0.08 * uneven(chance)), seat);
	}

	Hall hall{2.8};
	std::vector<Chord> chords;
	double begins = 0;
	std::mt19937 chance{1};
	std::uniform_real_distribution<double> uneven{-1, 1};
};

}

Recording soundBg()
{
	Player harpist = {Instrument(harp), {-0.3, 0.35}, 0.5};
	Player celestist = {Instrument(celesta), {0.15, 0.4}, 0.5};
	Player toy = {Instrument(musicBox), {0.35, 0.5}, 0.42};
	Player quartet = {Instrument(strings, 0.9), {0, 0.55}, 0.25};
	Player cello = {Instrument(strings, 0.3), {0.3, 0.45}, 0.45};
	Player ringer = {Instrument(bell), {-0.5, 0.85}, 0.6};
	Performance music;

	// An empty house. Something is ticking in it.
	music.section(lament);
	music.play(harpist, rocking, p);
	music.play(quartet, held, p);
	music.play(celestist, lost, p);

	music.section(lament);
	music.play(celestist, theme, mf);
	music.play(harpist, rocking, pp);

	music.section(consoled);
	music.play(celestist, answer, mf);
	music.play(harpist, wandering, pp);
	music.play(quartet, held, p);

	music.section(bright);
	music.play(harpist, song, f);
	music.play(quartet, held, mp);

	music.section(clouded);
	music.play(toy, cloudedSong, mf);
	music.play(harpist, waltz, p);
	music.play(quartet, held, mp);

	music.section(still);
	music.play(ringer, tower, mf);
	music.play(quartet, held, mp);
	music.play(celestist, drops, p);

	// The theme goes down to the cellar.
	music.section(lament, 5);
	music.play(cello, theme, mf, -19);
	music.play(harpist, rocking, pp);

	music.section(consoled);
	music.play(harpist, richAnswer, f);
	music.play(toy, answer, pp, 12);
	music.play(quartet, held, p);

	music.section(bright);
	music.play(celestist, song, mf);
	music.play(celestist, secondVoice, p);
	music.play(harpist, waltz, p);
	music.play(quartet, held, p);

	// It runs down, and somebody winds it up again.
	music.section(lament);
	music.play(toy, theme, mp, 12);
	music.play(quartet, "1234 | 1234 | 1234 | 1234 | 1234 | 1234:2 . | . | .", p);

	Recording recording = music.recording();
	recording.level(0.5);
	return recording;
}

}
