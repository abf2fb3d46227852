#pragma once

#include <string>
#include <vector>

namespace sounds {

/// Something written in a line of music, and when its turn is.
struct Sign {
	std::string text;
	double begins;
	double beats;
};

/// Reads a line of music, such as "D5:2 E5 | F5:2 A5 | - D5". Strokes part the bars, ":2" gives something two beats,
/// and what has no number shares the rest of its bar. A dash holds what came before. Chords and figures are written in
/// the same way as notes.
std::vector<Sign> readLine(const std::string &line, double barBeats);

/// The pitch of "D5" or "Bb4" in half tones, 69 being A4.
int readPitch(const std::string &name);

/// A chord as four voices sing it: first the bass, then upwards.
struct Chord {
	double begins;
	double beats;
	std::vector<int> voices;

	/// The voices by numbers from 1. From 5 on they come again, an octave higher.
	int voice(int number) const;
};

/// Reads chords, such as "Dm | Gm7 | Bbmaj7/D | A7", higher by some half tones. No voice moves farther than it has to.
std::vector<Chord> readChords(const std::string &line, double barBeats, int higher = 0);

}
