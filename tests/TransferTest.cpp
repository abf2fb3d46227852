#include "device/CurlHttp.h"
#include "server/MovieServer.h"
#include "tests/Patience.h"

#include <algorithm>
#include <arpa/inet.h>
#include <atomic>
#include <chrono>
#include <fstream>
#include <gtest/gtest.h>
#include <httplib.h>
#include <sys/resource.h>
#include <sys/socket.h>

/// Transfers between the app and servers on this machine.
class TransferTest : public testing::Test {
protected:
	struct Result {
		std::string body;
		int failure = 0;
		std::int64_t loaded = 0;
		std::int64_t total = 0;
	};

	void TearDown() override { std::filesystem::remove_all(folder); }

	/// Asks and waits for the end of the transfer, whatever that is.
	Result get(const std::string &address)
	{
		Result result;
		bool ended = false;
		const auto transfer = http.get(
			address, {.progress = [&](auto loaded, auto total) { result.loaded = loaded, result.total = total; },
						 .done = [&](std::string body) { result.body = std::move(body), ended = true; },
						 .failed = [&](int code) { result.failure = code, ended = true; }});
		deliverUntil(ended);
		return result;
	}

	void deliverUntil(const bool &ended)
	{
		EXPECT_TRUE(comes([&] {
			if (news.exchange(false))
				http.deliver();
			return ended;
		}));
	}

	std::atomic<bool> news = false;
	device::CurlHttp http{[this] { news = true; }};
	const std::filesystem::path folder =
		std::filesystem::path(testing::TempDir()) / ("movies-" + std::to_string(getpid()));
};

class MovieServerTest : public TransferTest {
protected:
	void SetUp() override
	{
		std::filesystem::create_directories(folder / "movies/inner");
		write("secret.svg", "secret");
		write("movies/velto2.svg", movie);
		write("movies/.hidden.svg", "secret");
		write("movies/inner/velto3.svg", "secret");
		write("movies/notes.txt", "secret");
		std::filesystem::create_symlink(folder / "secret.svg", folder / "movies/velto4.svg");
		port = server.open("127.0.0.1");
		thread = std::thread([this] { server.run(); });
	}
	void TearDown() override
	{
		server.stop();
		thread.join();
		TransferTest::TearDown();
	}

	void write(const std::string &name, const std::string &content) { std::ofstream(folder / name) << content; }

	/// Somebody who comes in and says something.
	int visit(const std::string &words, int visitor = ::socket(AF_INET, SOCK_STREAM, 0)) const
	{
		sockaddr_in address = {};
		address.sin_family = AF_INET;
		address.sin_port = htons(std::uint16_t(port));
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		::connect(visitor, reinterpret_cast<const sockaddr *>(&address), sizeof address);
		::send(visitor, words.data(), words.size(), MSG_NOSIGNAL);
		return visitor;
	}

	const std::string movie = std::string(3'000'000, 'm');
	server::MovieServer server{folder / "movies"};
	int port = 0;
	std::thread thread;
};

TEST_F(MovieServerTest, GivesMoviesAndTheTime)
{
	const std::string address = "http://127.0.0.1:" + std::to_string(port);
	const Result found = get(address + "/velto2.svg");
	EXPECT_EQ(found.body, movie);
	EXPECT_EQ(found.loaded, movie.size());
	EXPECT_EQ(found.total, movie.size());
	EXPECT_EQ(get(address + "/velto9.svg").failure, 404);

	const auto now = [] { return std::chrono::system_clock::to_time_t(std::chrono::system_clock::now()); };
	const std::time_t before = now();
	const std::time_t told = std::stoll(get(address + "/games/GetDate1.php?id=1800000000000").body);
	EXPECT_LE(before, told);
	EXPECT_LE(told, now());
}

TEST_F(MovieServerTest, LetsNobodyWaitForSomebodySlow)
{
	std::vector<int> idlers;
	for (int visitor = 0; visitor < 100; ++visitor)
		idlers.push_back(visit(visitor % 2 ? "" : "GET /velto2.svg HTTP/1.1\r\nHost: house\r\n"));
	for (int visitor = 0; visitor < 20; ++visitor)
		idlers.push_back(visit("GET /velto2.svg HTTP/1.1\r\n\r\n"));
	EXPECT_EQ(get("http://127.0.0.1:" + std::to_string(port) + "/velto2.svg").body, movie);
	for (const int idler : idlers) {
		char answer = 0;
		EXPECT_NE(::recv(idler, &answer, 1, MSG_DONTWAIT), 0) << "The movie came only once this one had gone";
		::close(idler);
	}
}

TEST_F(MovieServerTest, DropsNoDownloadForNewcomers)
{
	const int phone = visit("GET /velto2.svg HTTP/1.1\r\n\r\n");
	std::string taken(100, ' ');
	taken.resize(std::size_t(::recv(phone, taken.data(), taken.size(), 0)));
	std::vector<int> idlers;
	for (int visitor = 0; visitor < 500; ++visitor)
		idlers.push_back(visit(""));
	EXPECT_EQ(get("http://127.0.0.1:" + std::to_string(port) + "/velto2.svg").body, movie);
	std::string part(1 << 20, ' ');
	for (ssize_t size = 0; (size = ::recv(phone, part.data(), part.size(), 0)) > 0;)
		taken.append(part, 0, std::size_t(size));
	EXPECT_TRUE(taken.ends_with(movie));
	for (const int visitor : idlers)
		::close(visitor);
	::close(phone);
}

TEST_F(MovieServerTest, LetsVisitorsWaitWhileNoHandleIsFree)
{
	testing::internal::CaptureStderr();
	const int phone = ::socket(AF_INET, SOCK_STREAM, 0);
	const int firstFree = ::dup(phone);
	::close(firstFree);
	rlimit usual = {};
	::getrlimit(RLIMIT_NOFILE, &usual);
	const rlimit none = {rlim_t(firstFree), usual.rlim_max};
	::setrlimit(RLIMIT_NOFILE, &none);
	visit("GET /velto2.svg HTTP/1.1\r\n\r\n", phone);
	char first = 0;
	const timeval moment = {0, 200'000};
	::setsockopt(phone, SOL_SOCKET, SO_RCVTIMEO, &moment, sizeof moment);
	EXPECT_EQ(::recv(phone, &first, 1, 0), -1) << "There was a handle after all";
	::setrlimit(RLIMIT_NOFILE, &usual);
	const timeval patience = {10, 0};
	::setsockopt(phone, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
	EXPECT_EQ(::recv(phone, &first, 1, 0), 1);
	const std::string said = testing::internal::GetCapturedStderr();
	EXPECT_EQ(std::ranges::count(said, '\n'), 1) << said;
	::close(phone);
}

TEST_F(MovieServerTest, HearsNoMoreThanAQuestion)
{
	for (const char *opening :
		{"POST /velto2.svg HTTP/1.1\r\nContent-Length: 4000000000\r\n\r\n", "GET /velto2.svg HTTP/1.1\r\nX: "}) {
		const int visitor = visit(opening);
		const std::string more(1 << 20, 'x');
		int sent = 0;
		while (sent < 1000 && ::send(visitor, more.data(), more.size(), MSG_NOSIGNAL) > 0)
			++sent;
		EXPECT_LT(sent, 100) << opening;
		::close(visitor);
	}
}

TEST_F(MovieServerTest, GivesNothingElse)
{
	httplib::Client visitor("127.0.0.1", port);
	for (const char *path : {"/", "//", "/..", "/../secret.svg", "/%2e%2e/secret.svg", "/..%2fsecret.svg",
			 "/inner/../../secret.svg", "/%252e%252e%252fsecret.svg", "/..\\secret.svg", "//etc/passwd", "/velto4.svg",
			 "/.hidden.svg", "/notes.txt", "/inner/velto3.svg", "/inner", "/velto2.svg%00.svg", "/velto2.svg/"}) {
		const auto answer = visitor.Get(path);
		ASSERT_TRUE(answer) << path;
		EXPECT_GE(answer->status, 400) << path;
	}
}

/// A server that does what no server should.
class BadServerTest : public TransferTest {
protected:
	void SetUp() override
	{
		web.Get("/cut", [](const auto &, auto &answer) {
			answer.set_content_provider(
				1'000'000, "image/svg+xml", [](std::size_t sent, std::size_t, httplib::DataSink &sink) {
					const std::string part(1000, 'x');
					return sent < 5000 && sink.write(part.data(), part.size());
				});
		});
		web.Get("/endless", [](const auto &, auto &answer) {
			answer.set_chunked_content_provider("text/plain", [](std::size_t, httplib::DataSink &sink) {
				const std::string part(1 << 20, 'x');
				return sink.write(part.data(), part.size());
			});
		});
		web.Get("/broken", [](const auto &, auto &answer) {
			answer.status = 500;
			answer.set_content("not a movie", "text/plain");
		});
		web.Get("/file", [](const auto &, auto &answer) { answer.set_redirect("file:///etc/hostname"); });
		address = "http://127.0.0.1:" + std::to_string(web.bind_to_any_port("127.0.0.1"));
		thread = std::thread([this] { web.listen_after_bind(); });
		ASSERT_TRUE(comes([this] { return web.is_running(); }));
	}
	void TearDown() override
	{
		web.stop();
		thread.join();
	}

	httplib::Server web;
	std::string address;
	std::thread thread;
};

TEST_F(BadServerTest, NothingHalfOrForeignCountsAsAnswer)
{
	for (const char *path : {"/cut", "/endless", "/file"}) {
		const Result result = get(address + path);
		EXPECT_NE(result.failure, 0) << path;
		EXPECT_EQ(result.body, "") << path;
	}
	EXPECT_EQ(get(address + "/broken").failure, 500);
	EXPECT_NE(get("file:///etc/hostname").failure, 0);
	EXPECT_NE(get("http://127.0.0.1:1/").failure, 0);
	EXPECT_NE(get("").failure, 0);
}

TEST_F(BadServerTest, NothingIsHeardOfATransferThatWasCalledOff)
{
	const auto never = [](auto...) { ADD_FAILURE() << "The game let go of this transfer"; };
	http.get(address + "/endless", {.done = never, .failed = never}).reset();
	auto transfer = http.get(address + "/endless", {.failed = never});
	// Called off by its own answer, as when a player goes home while a level loads.
	bool heard = false;
	transfer = http.get(address + "/endless", {.progress = [&](auto...) {
		EXPECT_FALSE(heard);
		heard = true;
		transfer.reset();
	}});
	deliverUntil(heard);
	for (int i = 0; i < 3; ++i)
		get(address + "/broken");
}
