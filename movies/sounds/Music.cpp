#include "movies/sounds/Music.h"

#include "movies/sounds/Performance.h"

namespace sounds {

namespace {

// Every line is eight bars long.

/// The bass walks down from the tonic, step by step, and back.
constexpr const char *lament = "Dm | Dm/C | Bbmaj7 | A7sus4:2 A7 | Gm7 | Dm/F | Em7b5:2 A7 | Dm";
constexpr const char *theme = "D5:2 E5 | F5:2 A5 | A5:2 G5 | E5 | G5:2 F5 | D5:2 A4 | Bb4:2 C#5 | D5";

constexpr const char *consoled = "Dm | Dm/C | Bbmaj7 | F/A | Gm7 | Dm/F | Em7b5:2 A7 | Dm";
constexpr const char *answer = "D5:2 E5 | F5:2 A5 | D6:2 C6 | A5 | Bb5 A5 G5 | A5 F5 D5 | E5:2 C#5 | D5";
constexpr const char *richAnswer =
	"D5 F5:0.5 D5:0.5 E5 | F5 G5:0.5 F5:0.5 A5 | D6:1.5 C6:0.5 Bb5 | A5:2 F5:0.5 A5:0.5 | "
	"Bb5 A5:0.5 G5:0.5 D5 | A5 F5:0.5 E5:0.5 D5 | E5 G5:0.5 E5:0.5 C#5 | D5";
/// What is left of the theme in an empty house.
constexpr const char *lost = ". | . | A5 | G5 | . | . | . | A5";

/// A window with sun in it.
constexpr const char *bright = "F | C/E | Dm7 | Am | Bb | F/A | Gm7 | C7sus4:2 C7";
constexpr const char *song = "A5:2 C6 | G5 | F5:2 A5 | E5 | D5 E5 F5 | A5:2 F5 | G5 F5 D5 | F5:2 E5";
constexpr const char *secondVoice = "F5:2 A5 | E5 | D5:2 F5 | C5 | Bb4 C5 D5 | F5:2 C5 | Bb4 D5 Bb4 | C5";

constexpr const char *clouded = "F | C/E | Dm7 | Am | Bbmaj7 | Gm7 | Eb/G | A7sus4:2 A7";
constexpr const char *cloudedSong = "A5:2 C6 | G5 | F5:2 A5 | E5 | F5:2 D5 | G5:2 Bb5 | Bb5:2 G5 | A5";

/// Nothing moves but the light.
constexpr const char *still = "Dm9 | Dm9 | Ebmaj7/D | Ebmaj7/D | Gm/D | Gm/D | D7sus4 | D7";
constexpr const char *tower = "A5 | . | G5 | . | D5 | . | A5 | .";
constexpr const char *drops = ". . 7 . 8 . | . 6 . . . . | . . 7 . 6 . | . 8 . . . .";

// Figures are written in the voices of the chord, 1 being the bass. They are as long as they are and begin again.

constexpr const char *rocking = "1 2 3 4 3 2";
constexpr const char *wandering = "1 2 3 4 7 4 | 1 3 4 6 4 3";
constexpr const char *waltz = "1 34 34 | 1 234 .";
constexpr const char *held = "1234";
constexpr const char *leaving = "1234 | 1234 | 1234 | 1234 | 1234 | 1234:2 . | . | .";

// How strongly people play

constexpr double pp = 0.2;
constexpr double p = 0.32;
constexpr double mp = 0.45;
constexpr double mf = 0.65;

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

	// An empty house, and somewhere in it a harp.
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
	music.play(harpist, song, mf);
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
	music.play(harpist, richAnswer, mf);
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
	music.play(quartet, leaving, p);

	Recording recording = music.recording();
	recording.level(0.5);
	return recording;
}

}
