/*
 * Feeds a script to a PlayScript line by line, from a file or from standard input. In a file the
 * first line that fails ends the run, since later lines build on it; in a conversation a failing
 * line is answered with an error and the next one is read. The exit status is 0 for a run that got
 * through, 1 for a failing line, and 2 for wrong options or when the game or file can't be set up.
 */
#include "device/TextFile.h"
#include "script/FreshFolder.h"
#include "script/PlayScript.h"

#include <charconv>
#include <iostream>
#include <sstream>

/// Plays the game as a script says, so that anyone can try or test it without a window.

static constexpr const char *usage = "play-script [--home DIR] [--seed N] FILE\n"
									 "A FILE of - reads lines as they come and answers each at once.\n";

struct Options {
	std::string file;
	std::filesystem::path home;
	unsigned seed = 1;
};

// The whole word must be a number: "12x" stops at the x, before the end, and is refused, as is
// "-1".
static bool readNumber(const std::string &word, unsigned &number)
{
	const char *end = word.data() + word.size();
	const auto [rest, error] = std::from_chars(word.data(), end, number);
	return rest == end && error == std::errc();
}

// An empty file name in the result stands for any mistake, be it an unknown option, a missing
// value or a second file.
static Options read(const std::vector<std::string> &words)
{
	Options options;
	for (std::size_t i = 0; i < words.size(); i++) {
		const bool hasValue = i + 1 < words.size();
		if (words[i] == "--home" && hasValue)
			options.home = words[++i];
		else if (words[i] == "--seed" && hasValue && readNumber(words[i + 1], options.seed))
			++i;
		else if (options.file.empty() && (words[i] == "-" || !words[i].starts_with("-")))
			options.file = words[i];
		else
			return {};
	}
	return options;
}

static void converse(script::PlayScript &script)
{
	std::string line;
	while (std::getline(std::cin, line)) {
		try {
			// Flushed with each answer, so that a program at the other end of a pipe needn't wait
			// for it.
			std::cout << script.run(line) << "ok" << std::endl;
		} catch (const std::exception &problem) {
			std::cout << "error " << problem.what() << std::endl;
		}
	}
}

static int play(script::PlayScript &script, const std::string &file)
{
	std::istringstream lines(device::readText(file));
	std::string line;
	for (int number = 1; std::getline(lines, line); number++) {
		try {
			std::cout << script.run(line);
		} catch (const std::exception &problem) {
			std::cerr << file << ':' << number << ": " << line << ": " << problem.what() << '\n';
			return 1;
		}
	}
	return 0;
}

int main(int count, char **words)
{
	const Options options = read({words + 1, words + count});
	if (options.file.empty()) {
		std::cerr << usage;
		return 2;
	}
	try {
		// Declared before the script, so that it is destroyed after it.
		const script::FreshFolder fresh;
		script::PlayScript script(options.home.empty() ? fresh.path : options.home, options.seed);
		if (options.file != "-")
			return play(script, options.file);
		converse(script);
		return 0;
	} catch (const std::exception &problem) {
		std::cerr << problem.what() << '\n';
		return 2;
	}
}
