#include "server/MovieServer.h"

#include "device/Package.h"

#include <algorithm>
#include <chrono>
#include <httplib.h>

namespace server {

/// The names of movies hold nothing that could lead out of a folder.
static bool isMovie(const std::string &name)
{
	const auto plain = [](unsigned char c) { return std::isalnum(c) || c == '-' || c == '_' || c == '.'; };
	return std::all_of(name.begin(), name.end(), plain) && name.ends_with(".svg") && !name.starts_with(".");
}

static void tellTime(const httplib::Request &, httplib::Response &response)
{
	using namespace std::chrono;
	const auto now = duration_cast<seconds>(system_clock::now().time_since_epoch());
	response.set_content(std::to_string(now.count()), "text/plain");
}

static void giveMovie(const std::filesystem::path &folder, const httplib::Request &request, httplib::Response &response)
{
	const std::string name = request.path.substr(request.path.find_last_of('/') + 1);
	const std::filesystem::path file = folder / name;
	std::error_code error;
	const bool mayBeSeen = request.path == "/" + name && isMovie(name) && !std::filesystem::is_symlink(file, error);
	if (auto movie = mayBeSeen ? device::readWhole(file) : std::nullopt)
		response.set_content(std::move(*movie), "image/svg+xml");
	else
		response.status = 404;
}

MovieServer::MovieServer(std::filesystem::path folder) : web(std::make_unique<httplib::Server>())
{
	web->set_socket_options([](int socket) {
		const int yes = 1;
		setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
	});
	web->Get("/games/GetDate1.php", tellTime);
	web->Get("/.*", [folder = std::move(folder)](const httplib::Request &request, httplib::Response &response) {
		giveMovie(folder, request, response);
	});
}

MovieServer::~MovieServer()
{
	if (!thread.joinable())
		return;
	// It can only be stopped once it runs.
	while (!web->is_running())
		std::this_thread::yield();
	web->stop();
	thread.join();
}

int MovieServer::open(const std::string &host, int port)
{
	if (port == 0)
		return std::max(0, web->bind_to_any_port(host));
	return web->bind_to_port(host, port) ? port : 0;
}

void MovieServer::start()
{
	thread = std::thread([this] { run(); });
}

void MovieServer::run()
{
	web->listen_after_bind();
}

}
