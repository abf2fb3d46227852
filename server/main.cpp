/*
 * Turns the command line into a folder and a port, checks both and then stays in
 * MovieServer::run(). Wrong words travel as invalid_argument up to main, which prints them and
 * returns 2; a folder or port that can't be used gives 1.
 */
#include "device/Package.h"
#include "server/MovieServer.h"

#include <charconv>
#include <csignal>
#include <iostream>
#include <stdexcept>
#include <vector>

/// Serves the game's movies and the time, for phones in the same house.

static constexpr const char *usage = "brinmoor-server [--port N] [--folder DIR]\n";

struct Options {
	std::filesystem::path folder = device::packageFolder() / "Asset";
	int port = 8080;
};

// Refuses "80a", which isn't read to its end, and "70000", which is above the highest port. 0 is
// refused too, though open() would take it for any free port.
static int readPort(const std::string &word)
{
	int port = 0;
	const char *end = word.data() + word.size();
	const auto [rest, error] = std::from_chars(word.data(), end, port);
	if (rest != end || error != std::errc() || port < 1 || port > server::MovieServer::highestPort)
		throw std::invalid_argument(
			word + " is no port; they go from 1 to " + std::to_string(server::MovieServer::highestPort) + '\n');
	return port;
}

static Options read(const std::vector<std::string> &words)
{
	Options options;
	// Words come in pairs of option and value. A missing value becomes an empty one, which no
	// option accepts.
	for (std::size_t i = 0; i < words.size(); i += 2) {
		const std::string value = i + 1 < words.size() ? words[i + 1] : "";
		if (words[i] == "--folder" && !value.empty())
			options.folder = value;
		else if (words[i] == "--port" && !value.empty())
			options.port = readPort(value);
		else
			throw std::invalid_argument(usage);
	}
	return options;
}

static int serve(const Options &options)
{
	const std::string folder = options.folder.string();
	// With this argument is_directory answers false where it would otherwise throw.
	std::error_code error;
	if (!std::filesystem::is_directory(options.folder, error)) {
		std::cerr << folder << " is no folder, or nobody here may look into it\n";
		return 1;
	}
	server::MovieServer server(options.folder);
	const int port = server.open("0.0.0.0", options.port);
	if (port == 0) {
		std::cerr << "The port can't be had; another program may be using it\n";
		return 1;
	}
	// Flushed now, because run() doesn't return while the server works.
	std::cout << "The movies in " << folder << " are served at port " << port << std::endl;
	server.run();
	return 0;
}

int main(int count, char **words)
{
	// Whoever reads the server's messages may leave before it ends.
	std::signal(SIGPIPE, SIG_IGN);
	try {
		return serve(read({words + 1, words + count}));
	} catch (const std::invalid_argument &problem) {
		// The messages bring their own line ends.
		std::cerr << problem.what();
		return 2;
	}
}
