#include "device/Package.h"
#include "server/MovieServer.h"

#include <charconv>
#include <iostream>
#include <vector>

/// Serves the game's movies and the time, for phones in the same house.

static constexpr const char *usage = "brinmoor-server [--port N] [--folder DIR]\n";

int main(int count, char **arguments)
{
	const std::vector<std::string> words(arguments + 1, arguments + count);
	std::filesystem::path folder = device::packageFolder() / "Asset";
	int port = 8080;
	for (std::size_t i = 0; i < words.size(); i += 2) {
		const std::string value = i + 1 < words.size() ? words[i + 1] : "";
		if (value.empty() || (words[i] != "--port" && words[i] != "--folder")) {
			std::cerr << usage;
			return 2;
		}
		if (words[i] == "--folder") {
			folder = value;
			continue;
		}
		const char *end = value.data() + value.size();
		const auto [rest, error] = std::from_chars(value.data(), end, port);
		if (rest != end || error != std::errc() || port < 1 || port > server::MovieServer::highestPort) {
			std::cerr << value << " is no port; they go from 1 to " << server::MovieServer::highestPort << '\n';
			return 2;
		}
	}
	if (!std::filesystem::is_directory(folder)) {
		std::cerr << folder.string() << " is no folder\n";
		return 1;
	}

	server::MovieServer server(folder);
	port = server.open("0.0.0.0", port);
	if (port == 0) {
		std::cerr << "The port can't be had; another program may be using it\n";
		return 1;
	}
	std::cout << "The movies in " << folder.string() << " are served at port " << port << std::endl;
	server.run();
}
