#pragma once

#include <atomic>
#include <filesystem>
#include <list>
#include <map>
#include <memory>
#include <string>

namespace server {

/// Serves the movies of a folder, and tells the time.
///
/// One loop speaks with all visitors at once. Each has little room for one question, and those who ask the same share
/// the answer: so nobody waits for somebody slow, and nobody can fill the memory.
///
/// Only files that lie in the folder itself are given away, whatever path is asked for.
class MovieServer {
public:
	static constexpr int highestPort = 65535;

	explicit MovieServer(std::filesystem::path folder);
	~MovieServer();

	/// Takes a port, any free one for 0. From then on visitors wait in line. Returns the port, or 0 when it can't be
	/// had.
	int open(const std::string &host, int port = 0);
	/// Answers until stop() is called from another thread.
	void run();
	void stop();

private:
	using Answer = std::shared_ptr<const std::string>;
	struct Visitor;

	/// False when nobody else can come in before somebody has left.
	bool welcome();
	bool dismissIdle();
	/// False once there is nothing more to say to each other.
	bool hear(Visitor &visitor) const;
	bool speak(Visitor &visitor) const;
	Answer answerTo(const std::string &question) const;
	Answer movie(const std::string &name) const;

	const std::filesystem::path folder;
	int door = -1;
	/// Given up for the moment in which a movie is read, so that there is always a handle for its file.
	mutable int spareHandle = -1;
	bool hasComplained = false;
	std::atomic<bool> isOpen = false;
	std::list<Visitor> visitors;
	/// The movies that somebody is just being given.
	mutable std::map<std::string, std::weak_ptr<const std::string>> given;
};

}
