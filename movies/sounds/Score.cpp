/*
 * Reads written music into signs with a beginning and a length in beats, and turns names into
 * pitches. Notes, figures and chords all pass through readLine, which checks that each bar is
 * filled exactly. For chords, each name then goes to a choir that keeps its last voices and looks
 * for the next ones close by, so the chords have to be sung in the order of the line. What can't
 * be read is thrown as an error that quotes it.
 */
#include "movies/sounds/Score.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <map>
#include <numeric>
#include <sstream>
#include <stdexcept>

namespace sounds {

namespace {

constexpr int octave = 12;

/// Takes a tone's name off the front of a text: "Bb" of "Bbmaj7" is 10 half tones above C.
int takeTone(std::string &text)
{
	static const std::map<char, int> steps = {{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5}, {'G', 7}, {'A', 9}, {'B', 11}};
	// An empty text is looked up as a space, which is no tone, and so ends in the same error.
	const auto step = steps.find(text.empty() ? ' ' : text.front());
	if (step == steps.end())
		throw std::runtime_error("There is no tone \"" + text + "\".");
	const char sign = text.size() > 1 ? text[1] : ' ';
	const int shift = sign == '#' ? 1 : sign == 'b' ? -1 : 0;
	text.erase(0, shift == 0 ? 1 : 2);
	return step->second + shift;
}

/// The tones of a chord above its root.
const std::vector<int> &tonesOf(const std::string &kind)
{
	// The empty kind is what is left of "F" once its tone is taken off. Each kind has three or
	// four tones, because sing needs three for the upper voices and can drop just one.
	static const std::map<std::string, std::vector<int>> kinds = {
		{"", {0, 4, 7}},
		{"m", {0, 3, 7}},
		{"7", {0, 4, 7, 10}},
		{"m7", {0, 3, 7, 10}},
		{"maj7", {0, 4, 7, 11}},
		{"m7b5", {0, 3, 6, 10}},
		{"7sus4", {0, 5, 7, 10}},
		{"sus4", {0, 5, 7}},
		{"sus2", {0, 2, 7}},
		{"6", {0, 4, 7, 9}},
		{"m6", {0, 3, 7, 9}},
		{"9", {0, 4, 10, 14}},
		{"m9", {0, 3, 7, 14}},
		{"maj9", {0, 4, 11, 14}},
		{"add9", {0, 4, 7, 14}},
		{"dim7", {0, 3, 6, 9}},
		{"aug", {0, 4, 8}},
	};
	const auto found = kinds.find(kind);
	if (found == kinds.end())
		throw std::runtime_error("There is no chord \"" + kind + "\".");
	return found->second;
}

/// The pitch nearest to another one that is the same tone in some octave.
int nearest(int tone, int to)
{
	// The remainder of a negative number is negative in C++, so an octave is added and the
	// remainder taken again. For tone 9 near 50 this gives 7, more than half an octave, and the
	// result is 45 rather than 57.
	const int above = ((tone - to) % octave + octave) % octave;
	return above > octave / 2 ? to + above - octave : to + above;
}

/// Four singers, who know what they sang last.
class Choir {
public:
	std::vector<int> sing(const std::string &name, int higher)
	{
		const std::size_t slash = name.find('/');
		std::string kind = name.substr(0, slash);
		const int root = takeTone(kind) + higher;
		std::vector<int> tones;
		for (int tone : tonesOf(kind))
			tones.push_back((root + tone) % octave);
		int low = root % octave;
		if (slash != name.npos) {
			std::string below = name.substr(slash + 1);
			low = (takeTone(below) + higher) % octave;
		}
		// Three upper voices are enough for a triad. Of four tones, the bass takes one, or the fifth is missed least.
		if (tones.size() > upper.size()) {
			// In Bbmaj7/D the tones are 10, 2, 5 and 9. The bass sings the 2, which leaves 10, 5
			// and 9 for the upper voices.
			const auto taken = std::find(tones.begin(), tones.end(), low);
			tones.erase(taken == tones.end() ? tones.begin() + 2 : taken);
		}

		// The nearest tone is at most 6 half tones away, so from a bass within its bounds one
		// octave up or down is enough to get back between them.
		bass = nearest(low, bass);
		if (bass < lowestBass)
			bass += octave;
		if (bass > highestBass)
			bass -= octave;
		moveUpper(tones);
		return {bass, upper[0], upper[1], upper[2]};
	}

private:
	/// Tries every way to lie closely together, and takes the one that is nearest to what was sung before.
	void moveUpper(const std::vector<int> &tones)
	{
		// Each tone gets its lowest place from 55 upwards. Dm has the tones 2, 5 and 9, which
		// become 62, 65 and 57, and in order 57, 62, 65.
		std::array<int, 3> close;
		for (std::size_t voice = 0; voice < close.size(); ++voice)
			close[voice] = lowestUpper + (tones[voice] - lowestUpper % octave + octave) % octave;
		std::sort(close.begin(), close.end());
		std::array<int, 3> best = close;
		for (std::size_t turn = 0; turn < close.size(); ++turn) {
			if (distance(close) < distance(best))
				best = close;
			// The lowest voice goes above the others: 57, 62, 65 turns into 62, 65, 69 and then
			// into 65, 69, 74. When two are equally near, the earlier and lower one stays.
			close.front() += octave;
			std::rotate(close.begin(), close.begin() + 1, close.end());
		}
		upper = best;
	}

	int distance(const std::array<int, 3> &other) const
	{
		return std::transform_reduce(upper.begin(), upper.end(), other.begin(), 0, std::plus(),
			[](int one, int two) { return std::abs(one - two); });
	}

	static constexpr int lowestBass = 40;
	static constexpr int highestBass = 55;
	static constexpr int lowestUpper = 55;
	int bass = 50;
	std::array<int, 3> upper = {57, 62, 65};
};

}

std::vector<Sign> readLine(const std::string &line, double barBeats)
{
	std::vector<Sign> signs;
	std::istringstream bars(line);
	std::string bar;
	for (double begins = 0; std::getline(bars, bar, '|'); begins += barBeats) {
		std::istringstream words(bar);
		std::vector<Sign> found;
		double free = barBeats;
		int sharing = 0;
		for (std::string word; words >> word;) {
			const std::size_t colon = word.find(':');
			const double beats = colon == word.npos ? 0 : std::stod(word.substr(colon + 1));
			found.push_back({word.substr(0, colon), 0, beats});
			free -= beats;
			sharing += beats == 0;
		}
		// Either some signs share beats that are left, or no sign shares and nothing is left. In a
		// bar of 3 beats, "D5:2 E5" leaves 1 for E5, while "D5:2" alone and an empty bar are
		// refused.
		if (free < 0 || (sharing == 0) != (free == 0))
			throw std::runtime_error("The bar \"" + bar + "\" doesn't come out even.");
		double now = begins;
		for (Sign &sign : found) {
			if (sign.beats == 0)
				sign.beats = free / sharing;
			sign.begins = now;
			now += sign.beats;
			// A dash lengthens the last sign even across a stroke, since signs holds those of all
			// bars so far. After a rest it lengthens the rest.
			if (sign.text == "-" && !signs.empty())
				signs.back().beats += sign.beats;
			else
				signs.push_back(sign);
		}
	}
	return signs;
}

int readPitch(const std::string &name)
{
	std::string rest = name;
	const int tone = takeTone(rest);
	if (rest.size() != 1 || rest < "0" || rest > "9")
		throw std::runtime_error("The tone \"" + name + "\" lies in no octave.");
	// Octave 4 begins at 60, so A4 is 9 + 12 * 5 = 69.
	return tone + octave * (rest.front() - '0' + 1);
}

int Chord::voice(int number) const
{
	const auto count = int(voices.size());
	// With four voices, 6 is the second voice and 12 half tones more. A number below 1 gives a
	// negative index, at which at throws.
	return voices.at((number - 1) % count) + (number - 1) / count * octave;
}

std::vector<Chord> readChords(const std::string &line, double barBeats, int higher)
{
	std::vector<Chord> chords;
	// One choir sings the whole line, so each chord starts from the voices of the one before.
	// Another line begins afresh.
	Choir choir;
	for (const Sign &sign : readLine(line, barBeats))
		chords.push_back({sign.begins, sign.beats, choir.sing(sign.text, higher)});
	return chords;
}

}
