/*
 * Reads a text file of notes line by line and turns it into one recording. A line either changes a
 * setting, brings in a player, names a line of notes, or hands something to the one performance
 * that collects the piece. Order counts: a line works only with the settings, players and names
 * read before it. The pitch for the bells of a find is looked up in a separate pass over the same
 * file, and both passes report errors with file and line number.
 */
#include "movies/sounds/Music.h"

#include "device/TextFile.h"
#include "movies/sounds/Performance.h"

#include <cctype>
#include <functional>
#include <optional>
#include <sstream>
#include <stdexcept>

namespace sounds {

namespace {

/// The word before the lowest bell of a find.
constexpr char finds[] = "finds";

/// Reads a piece aloud, line by line, to those who play it.
class Conductor {
public:
	void read(const std::string &line);
	Recording recording() const;

private:
	struct Passage {
		std::string line;
		int higher = 0;
	};

	Passage passage(std::istream &words) const;
	Performance &performance();

	Pace pace;
	double hallRings = 2.8;
	/// Lines that have a name, since they come more than once.
	std::map<std::string, std::string> lines;
	std::map<std::string, Player> players;
	// Empty until the first section or note, because the hall must be known to build it.
	std::optional<Performance> played;
};

double loudness(const std::string &sign)
{
	static const std::map<std::string, double> signs = {
		{"pp", 0.2}, {"p", 0.32}, {"mp", 0.45}, {"mf", 0.65}, {"f", 0.85}};
	const auto found = signs.find(sign);
	if (found == signs.end())
		throw std::runtime_error("How loud is \"" + sign + "\"?");
	return found->second;
}

template<class... Values>
void take(std::istream &words, Values &...values)
{
	// Reads from left to right and fails as a whole if one value is absent or malformed: "pace 90"
	// throws for want of its second number. Words left over are ignored.
	if (!(words >> ... >> values))
		throw std::runtime_error("Something is missing.");
}

/// What is to be played: a line, or the name of one, and perhaps by how many half tones higher.
Conductor::Passage Conductor::passage(std::istream &words) const
{
	Passage passage;
	for (std::string word; words >> word;) {
		// A sign counts only with a digit right behind it, so "-" alone stays in the line. The
		// shift may stand anywhere, and the last one wins.
		if (word.size() > 1 && (word[0] == '+' || word[0] == '-') && std::isdigit(word[1]))
			passage.higher = std::stoi(word);
		else
			passage.line += (passage.line.empty() ? "" : " ") + word;
	}
	// The whole line must match a name: "theme +5" finds "theme" and keeps the 5. Without a match,
	// the words themselves are the notes.
	if (const auto named = lines.find(passage.line); named != lines.end())
		passage.line = named->second;
	return passage;
}

Performance &Conductor::performance()
{
	// From here on the hall is fixed: a later "hall" line changes nothing.
	if (!played)
		played.emplace(hallRings);
	return *played;
}

void Conductor::read(const std::string &line)
{
	std::istringstream words(line);
	std::string first;
	// Empty lines and remarks are passed over, and so is the bell's line, which bellOver reads.
	if (!(words >> first) || first.front() == '#' || first == finds)
		return;
	if (first == "pace") {
		take(words, pace.beatsAMinute, pace.barBeats);
	} else if (first == "sways") {
		take(words, pace.sways);
	} else if (first == "offbeat") {
		take(words, pace.offbeat);
	} else if (first == "hall") {
		take(words, hallRings);
	} else if (first == "player") {
		std::string name;
		std::string instrument;
		Seat seat;
		double strength = 0;
		take(words, name, instrument, seat.side, seat.distance, strength);
		players.insert_or_assign(name, Player{Instrument::called(instrument), seat, strength});
	} else if (first == "section") {
		const auto [chords, higher] = passage(words);
		performance().section(pace, chords, higher);
	} else if (const auto player = players.find(first); player != players.end()) {
		// The words above win over a player's name, and that wins over a new name for a line.
		std::string sign;
		take(words, sign);
		const auto [notes, higher] = passage(words);
		performance().play(player->second, notes, loudness(sign), higher);
	} else {
		std::string equals;
		if (!(words >> equals) || equals != "=")
			throw std::runtime_error("Who is \"" + first + "\"?");
		// A name on the right is resolved at once, so giving it other notes later leaves this line
		// as it is.
		lines[first] = passage(words).line;
	}
}

Recording Conductor::recording() const
{
	if (!played)
		throw std::runtime_error("Nobody plays anything.");
	return played->recording();
}

void readLines(const std::filesystem::path &notes, const std::function<void(const std::string &)> &read)
{
	std::istringstream text(device::readText(notes));
	std::string line;
	for (int number = 1; std::getline(text, line); ++number) {
		try {
			read(line);
		} catch (const std::exception &error) {
			// Wraps whatever went wrong below, so the message starts like "piece.txt:12: ".
			throw std::runtime_error(notes.string() + ':' + std::to_string(number) + ": " + error.what());
		}
	}
}

}

Recording play(const std::filesystem::path &notes)
{
	Conductor conductor;
	readLines(notes, [&](const std::string &line) { conductor.read(line); });
	Recording recording = conductor.recording();
	recording.clear();
	recording.balance();
	return recording;
}

int bellOver(const std::filesystem::path &notes)
{
	// Zero means that none was found, so it can't serve as a pitch. If several lines name one, the
	// last counts.
	int bell = 0;
	readLines(notes, [&](const std::string &line) {
		std::istringstream words(line);
		std::string tone;
		if (words >> tone && tone == finds) {
			take(words, tone);
			bell = readPitch(tone);
		}
	});
	if (bell == 0)
		throw std::runtime_error(notes.string() + " doesn't say on which tone the bells of a find begin.");
	return bell;
}

}
