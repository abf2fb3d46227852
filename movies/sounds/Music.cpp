#include "movies/sounds/Music.h"

#include "movies/sounds/Instruments.h"

#include <map>
#include <sstream>
#include <string>

namespace sounds {

namespace {

constexpr double beat = 60.0 / 80;
constexpr double bar = 3 * beat;

/// "D5" or "C#5".
int pitchOf(const std::string &name)
{
	const std::map<char, int> steps = {{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5}, {'G', 7}, {'A', 9}, {'B', 11}};
	const int raised = name.find('#') != name.npos ? 1 : name.find('b') != name.npos ? -1 : 0;
	return 12 * (name.back() - '0' + 1) + steps.at(name.front()) + raised;
}

/// A chord's tones from the bass up, for strings and harp.
const std::map<std::string, std::vector<std::string>> chords = {
	{"Dm", {"D3", "A3", "F4"}},
	{"Bb", {"Bb2", "F3", "D4"}},
	{"F", {"F2", "C4", "A3"}},
	{"C", {"C3", "G3", "E4"}},
	{"Gm", {"G2", "D4", "Bb3"}},
	{"A", {"A2", "E3", "C#4"}},
	{"Am", {"A2", "E3", "C4"}},
	{"Em", {"E3", "Bb3", "G3"}},
};

/// Eight bars: a chord and a melody for each. A tone is its name and its length in beats; "-" is a rest.
struct Phrase {
	std::vector<std::string> harmony;
	std::vector<std::string> melody;
};

const Phrase theme = {{"Dm", "Bb", "F", "C", "Gm", "Dm", "A", "Dm"},
	{"D5 2 F5 1", "D5 2 Bb4 1", "C5 2 A4 1", "G4 3", "Bb4 2 D5 1", "F5 1 E5 1 D5 1", "C#5 2 E5 1", "D5 3"}};
const Phrase answer = {{"F", "C", "Dm", "Bb", "Gm", "F", "Em", "A"},
	{"A5 2 G5 1", "E5 2 G5 1", "F5 2 A5 1", "D5 3", "G5 1 F5 1 D5 1", "C5 2 F5 1", "E5 1 D5 1 E5 1", "A4 3"}};
const Phrase turn = {{"Dm", "Bb", "F", "C", "Gm", "Dm", "A", "Dm"},
	{"A5 2 F5 1", "D5 1 F5 1 Bb5 1", "A5 3", "G5 2 E5 1", "D5 1 G5 1 Bb5 1", "A5 2 F5 1", "E5 1 C#5 1 E5 1", "D5 3"}};
const Phrase far = {
	{"Bb", "F", "Gm", "Dm", "Bb", "C", "Am", "A"}, {"- 3", "F5 3", "- 3", "A5 3", "- 3", "G5 3", "E5 3", "- 3"}};

using Instrument = void (*)(Recording &, const Tone &);

class Player {
public:
	explicit Player(Recording &recording) : recording(recording) {}

	/// Plays a phrase's melody, higher by so many half tones.
	void sing(const Phrase &phrase, Instrument instrument, double loudness, int higher = 0)
	{
		for (std::size_t index = 0; index < phrase.melody.size(); ++index) {
			std::istringstream line(phrase.melody[index]);
			std::string name;
			double beats = 0;
			for (double at = now + double(index) * bar; line >> name >> beats; at += beats * beat)
				if (name != "-")
					instrument(recording, {at, beats * beat, double(pitchOf(name) + higher), loudness, 0.12});
		}
	}

	void hold(const Phrase &phrase, double loudness)
	{
		for (std::size_t index = 0; index < phrase.harmony.size(); ++index) {
			double pan = -0.4;
			for (const std::string &name : chords.at(phrase.harmony[index])) {
				strings(recording, {now + double(index) * bar - 0.3, bar, double(pitchOf(name)), loudness, pan});
				pan += 0.4;
			}
		}
	}

	/// Breaks each chord into six quiet steps, up and down again.
	void ripple(const Phrase &phrase, double loudness)
	{
		for (std::size_t index = 0; index < phrase.harmony.size(); ++index) {
			const auto &chord = chords.at(phrase.harmony[index]);
			int step = 0;
			for (int tone : {0, 1, 2, 3, 2, 1}) {
				const int pitch = pitchOf(chord[tone % 3]) + (tone == 3 ? 24 : 12);
				const double accent = step == 0 ? 1.2 : 0.8;
				harp(recording,
					{now + double(index) * bar + step++ * beat / 2, beat, double(pitch), loudness * accent, -0.3});
			}
		}
	}

	void goOn() { now += 8 * bar; }

private:
	Recording &recording;
	double now = 0;
};

}

Recording soundBg()
{
	constexpr int phrases = 9;
	Recording recording(phrases * 8 * bar);
	Player player(recording);

	player.hold(theme, 0.16);
	player.ripple(theme, 0.16);
	player.goOn();

	player.sing(theme, musicBox, 0.34);
	player.ripple(theme, 0.13);
	player.goOn();

	player.sing(answer, musicBox, 0.32);
	player.hold(answer, 0.14);
	player.goOn();

	player.sing(theme, musicBox, 0.3, 12);
	player.sing(theme, harp, 0.3);
	player.hold(theme, 0.15);
	player.goOn();

	player.sing(far, bell, 0.22);
	player.hold(far, 0.18);
	player.goOn();

	player.sing(turn, musicBox, 0.32);
	player.ripple(turn, 0.15);
	player.goOn();

	player.sing(answer, harp, 0.36);
	player.hold(answer, 0.15);
	player.ripple(answer, 0.08);
	player.goOn();

	player.sing(turn, musicBox, 0.3);
	player.sing(theme, bell, 0.1, -12);
	player.hold(turn, 0.15);
	player.goOn();

	player.sing(far, bell, 0.2, 12);
	player.ripple(far, 0.14);
	player.goOn();

	recording.reverberate(0.55);
	recording.level(0.6);
	return recording;
}

Recording arrowsnd()
{
	Recording recording(0.26);
	air(recording, {0, 0.16, 0, 0.5}, 0.1);
	knock(recording, {0.03, 0, 43, 0.5});
	recording.level(0.3);
	return recording;
}

Recording itemcollect()
{
	Recording recording(1.6);
	double begins = 0;
	for (int pitch : {81, 86, 90}) {
		musicBox(recording, {begins, 0, double(pitch), 0.4});
		begins += 0.075;
	}
	recording.level(0.45);
	return recording;
}

Recording click()
{
	Recording recording(0.12);
	knock(recording, {0, 0, 88, 0.6});
	knock(recording, {0.004, 0, 67, 0.4});
	recording.level(0.35);
	return recording;
}

Recording slide()
{
	Recording recording(0.85);
	knock(recording, {0, 0, 74, 0.5});
	knock(recording, {0.05, 0, 62, 0.6});
	air(recording, {0.1, 0.5, 0, 0.7}, 0.25);
	knock(recording, {0.58, 0, 45, 1});
	knock(recording, {0.6, 0, 52, 0.5});
	recording.level(0.5);
	return recording;
}

}
