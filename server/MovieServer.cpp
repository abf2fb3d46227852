/*
 * Serves files over HTTP from a single thread that polls the door and all visitors. A visitor is
 * heard until a blank line ends the question, then told the answer over as many rounds as it
 * takes, and then closed; whether an answer is set decides which of the two he is in. open() has
 * to succeed before run(), which otherwise returns at once. Answers are shared among visitors and
 * live as long as one of them still holds them.
 */
#include "server/MovieServer.h"

#include "device/Package.h"

#include <algorithm>
#include <arpa/inet.h>
#include <cerrno>
#include <chrono>
#include <cstring>
#include <iostream>
#include <poll.h>
#include <sstream>
#include <sys/socket.h>
#include <unistd.h>
#include <utility>
#include <vector>

namespace server {

using Clock = std::chrono::steady_clock;

/// Who says nothing for so long has gone.
static constexpr auto patience = std::chrono::seconds(30);
/// Who is being given something may be at the end of a thin line, with what the system has taken for him on its way.
static constexpr auto patienceWithAnswers = 4 * patience;
// Looked at before each piece is added, so a question can reach 8192 + 1024 = 9216 bytes before
// its visitor is sent away.
static constexpr std::size_t longestQuestion = 8 << 10;
static constexpr std::size_t mostVisitors = 200;

// Owns its socket. A copy would close the same handle twice, so there is none, and erasing a
// visitor from the list is what hangs up.
struct MovieServer::Visitor {
	explicit Visitor(int socket) : socket(socket) {}
	~Visitor() { ::close(socket); }
	Visitor(const Visitor &) = delete;
	Visitor &operator=(const Visitor &) = delete;

	const int socket;
	std::string question;
	Answer answer;
	// How many bytes of the answer the system has taken so far; the next send starts there.
	std::size_t told = 0;
	Clock::time_point moved = Clock::now();
};

static std::string response(const std::string &status, const std::string &kind, const std::string &body)
{
	return "HTTP/1.1 " + status + "\r\nContent-Type: " + kind + "\r\nContent-Length: " + std::to_string(body.size()) +
		   "\r\nConnection: close\r\n\r\n" + body;
}

/// The names of movies hold nothing that could lead out of a folder.
static bool isMovie(const std::string &name)
{
	// Without a slash no other folder can be named: "../a.svg" fails here, and ".svg" fails for
	// its leading dot. The character is unsigned because isalnum isn't defined for negative
	// values.
	const auto plain = [](unsigned char c) { return std::isalnum(c) || c == '-' || c == '_' || c == '.'; };
	return std::all_of(name.begin(), name.end(), plain) && name.ends_with(".svg") && !name.starts_with(".");
}

MovieServer::MovieServer(std::filesystem::path folder) : folder(std::move(folder)) {}

MovieServer::~MovieServer()
{
	for (const int handle : {door, spareHandle})
		if (handle >= 0)
			::close(handle);
}

int MovieServer::open(const std::string &host, int port)
{
	if (port < 0 || port > highestPort)
		return 0;
	sockaddr_in address = {};
	socklen_t size = sizeof address;
	auto *const place = reinterpret_cast<sockaddr *>(&address);
	address.sin_family = AF_INET;
	address.sin_port = htons(std::uint16_t(port));
	door = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
	// Lets a restarted server have its port again while old connections are still winding down.
	const int yes = 1;
	::setsockopt(door, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
	spareHandle = ::dup(door);
	// The steps depend on each other, and the first failure skips the rest. getsockname comes last
	// and writes the real port into the address, which matters when 0 was asked for.
	isOpen = ::inet_pton(AF_INET, host.c_str(), &address.sin_addr) == 1 && ::bind(door, place, size) == 0 &&
			 ::listen(door, SOMAXCONN) == 0 && ::getsockname(door, place, &size) == 0;
	return isOpen ? ntohs(address.sin_port) : 0;
}

void MovieServer::run()
{
	bool hasRoom = true;
	while (isOpen) {
		// poll passes over a negative handle. With a full house the door would otherwise report
		// the same waiting visitor at once in every round, and the loop would spin.
		std::vector<pollfd> sockets = {{hasRoom ? door : -1, POLLIN, 0}};
		for (const Visitor &visitor : visitors)
			sockets.push_back({visitor.socket, short(visitor.answer ? POLLOUT : POLLIN), 0});
		// Sleeps without end only when nobody is inside and the door is watched. Otherwise it
		// wakes after a second at the latest, to see whose patience has run out.
		const int news = ::poll(sockets.data(), sockets.size(), hasRoom && visitors.empty() ? -1 : 1000);

		// Walks along with the list: sockets were added in the order of the visitors, and each
		// visitor moves it on by one. That is why newcomers are let in only afterwards.
		auto socket = sockets.begin() + 1;
		const std::size_t gone = visitors.remove_if([&](Visitor &visitor) {
			if ((socket++)->revents == 0)
				return Clock::now() - visitor.moved > (visitor.answer ? patienceWithAnswers : patience);
			return !(visitor.answer ? speak(visitor) : hear(visitor));
		});
		// A closed door is watched again once somebody has left or a second has passed without
		// news.
		if (sockets.front().revents != 0)
			hasRoom = welcome();
		else
			hasRoom = hasRoom || gone > 0 || news == 0;
	}
}

void MovieServer::stop()
{
	// Set before the loop is woken, so that it finds the flag false when it looks.
	isOpen = false;
	// Wakes the loop, if it waits for somebody to come.
	::shutdown(door, SHUT_RDWR);
}

bool MovieServer::welcome()
{
	if (visitors.size() >= mostVisitors && !dismissIdle())
		return false;
	// Somebody may have given up between poll and here. The door doesn't block, so that this ends
	// in an error and not in waiting.
	const int socket = ::accept4(door, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK);
	if (socket < 0) {
		// Only a lack of handles or memory means that there is no room; after other errors the
		// door stays watched.
		const bool isShort = errno == EMFILE || errno == ENFILE || errno == ENOBUFS || errno == ENOMEM;
		if (isShort && !std::exchange(hasComplained, true))
			std::cerr << "The system has no room for more visitors (" << std::strerror(errno)
					  << "); they wait until somebody leaves\n";
		// If somebody could be sent away, the newcomer is still in line and is taken in the next
		// round.
		return !isShort || dismissIdle();
	}
	// The system would keep megabytes ready for each.
	const int room = 64 << 10;
	::setsockopt(socket, SOL_SOCKET, SO_SNDBUF, &room, sizeof room);
	visitors.emplace_back(socket);
	return true;
}

/// Who has been silent for longest goes, but nobody who is being given something.
bool MovieServer::dismissIdle()
{
	// Those being answered count as latest of all, so one of them comes out only if there is
	// nobody else, and then nobody is dismissed.
	const auto longest = std::ranges::min_element(
		visitors, {}, [](const Visitor &visitor) { return visitor.answer ? Clock::time_point::max() : visitor.moved; });
	if (longest == visitors.end() || longest->answer)
		return false;
	visitors.erase(longest);
	return true;
}

bool MovieServer::hear(Visitor &visitor) const
{
	char words[1024];
	const ssize_t size = ::recv(visitor.socket, words, sizeof words, 0);
	if (size <= 0 || visitor.question.size() > longestQuestion)
		return false;
	visitor.question.append(words, std::size_t(size));
	visitor.moved = Clock::now();
	// The whole question is searched, as the blank line may arrive split over two pieces.
	if (visitor.question.find("\r\n\r\n") != std::string::npos)
		visitor.answer = answerTo(visitor.question);
	return true;
}

bool MovieServer::speak(Visitor &visitor) const
{
	const std::string &answer = *visitor.answer;
	// Often takes only part of a long answer. MSG_NOSIGNAL turns a visitor who has left into an
	// error instead of a signal that would end the program.
	const ssize_t size =
		::send(visitor.socket, answer.data() + visitor.told, answer.size() - visitor.told, MSG_NOSIGNAL);
	if (size <= 0)
		return false;
	visitor.told += std::size_t(size);
	visitor.moved = Clock::now();
	return visitor.told < answer.size();
}

MovieServer::Answer MovieServer::answerTo(const std::string &question) const
{
	std::string method;
	std::string path;
	std::istringstream(question) >> method >> path;
	// "/a.svg?x=1" becomes "/a.svg". Without a question mark find gives npos, and the smaller
	// value keeps the path whole.
	path.resize(std::min(path.find('?'), path.size()));
	if (method != "GET")
		return std::make_shared<std::string>(response("405 Method Not Allowed", "text/plain", ""));
	if (path == "/games/GetDate1.php") {
		using namespace std::chrono;
		const auto now = duration_cast<seconds>(system_clock::now().time_since_epoch());
		return std::make_shared<std::string>(response("200 OK", "text/plain", std::to_string(now.count())));
	}
	const Answer found = path.starts_with('/') && isMovie(path.substr(1)) ? movie(path.substr(1)) : nullptr;
	return found ? found : std::make_shared<std::string>(response("404 Not Found", "text/plain", ""));
}

MovieServer::Answer MovieServer::movie(const std::string &name) const
{
	// While somebody is still being given this movie, its answer is used again and the file isn't
	// read.
	if (const auto same = given.find(name); same != given.end() && !same->second.expired())
		return same->second.lock();
	std::error_code error;
	// A link could point outside the folder, so it is treated like a movie that isn't there.
	const bool mayBeSeen = !std::filesystem::is_symlink(folder / name, error);
	::close(spareHandle);
	const auto movie = mayBeSeen ? device::readWhole(folder / name) : std::nullopt;
	// Taken back straight after reading, before another visitor can use up the last handle.
	spareHandle = ::dup(door);
	if (!movie)
		return nullptr;
	const Answer answer = std::make_shared<std::string>(response("200 OK", "image/svg+xml", *movie));
	given[name] = answer;
	return answer;
}

}
