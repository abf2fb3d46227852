#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <thread>

namespace httplib {
class Server;
}

namespace server {

/// Serves the movies of a folder, and tells the time.
///
/// Only files that lie in the folder itself are given away, whatever path is asked for.
class MovieServer {
public:
	explicit MovieServer(std::filesystem::path folder);
	~MovieServer();

	/// Takes a port, any free one for 0. From then on visitors wait in line. Returns the port, or 0 when it can't be
	/// had.
	int open(const std::string &host, int port = 0);
	/// Answers in a thread of its own.
	void start();
	/// Answers for as long as the program runs.
	void run();

private:
	std::unique_ptr<httplib::Server> web;
	std::thread thread;
};

}
