#include "app/AppRoot.h"
#include "device/Machine.h"
#include "device/Package.h"
#include "device/Window.h"
#include "server/MovieServer.h"
#include "stage/Painter.h"

#include <SDL.h>
#include <cmath>
#include <iostream>
#include <optional>

/// Brinmoor in a window of this machine.

namespace {

using Clock = std::chrono::steady_clock;

double millisecondsSince(Clock::time_point moment)
{
	return std::chrono::duration<double, std::milli>(Clock::now() - moment).count();
}

/// Wakes the game while it sleeps; may be called from any thread.
void wake()
{
	SDL_Event news = {};
	news.type = SDL_USEREVENT;
	SDL_PushEvent(&news);
}

/// A stage in a window: time goes by on it, and what changes is drawn.
class Show {
public:
	Show(std::shared_ptr<stage::Stage> played, device::Window &window)
		: stage(std::move(played)), window(window), painter(*stage, window.width(), window.height())
	{
	}

	void advance()
	{
		const double milliseconds = millisecondsSince(seen);
		seen = Clock::now();
		stage->advance(milliseconds);
	}

	void draw()
	{
		painter.resize(window.width(), window.height());
		if (painter.paint())
			window.show(painter.picture());
	}

	const std::shared_ptr<stage::Stage> stage;

private:
	device::Window &window;
	stage::Painter painter;
	Clock::time_point seen = Clock::now();
};

/// Sleeps until something happens by itself or from outside, but not longer.
void sleep(double milliseconds)
{
	constexpr double longest = 3'600'000;
	SDL_WaitEventTimeout(nullptr, int(std::ceil(std::clamp(milliseconds, 0.0, longest))));
}

int play()
{
	device::Window window("Brinmoor");
	device::Machine machine(device::dataFolder("brinmoor"), wake);
	app::Settings settings = app::Settings::read(machine.files());

	// Whatever no outside server is named for comes from one inside the app.
	server::MovieServer server(device::packageFolder() / "Asset");
	const std::string own = "http://127.0.0.1:" + std::to_string(server.open("127.0.0.1"));
	machine.network().needsNoneOutside = settings.srcUrl.empty() && settings.timeServer.empty();
	if (settings.srcUrl.empty())
		settings.srcUrl = own + "/";
	if (settings.timeServer.empty())
		settings.timeServer = own;

	const auto stage = std::make_shared<stage::Stage>();
	app::AppRoot app(*stage, machine, settings);
	std::optional<Show> show;
	show.emplace(stage, window);
	show->draw();
	// Nobody asks for anything before the first picture, and that is to be there at once.
	server.start();

	while (!machine.hasQuit()) {
		sleep(std::min(show->stage->untilNext(), machine.untilIdle()));
		show->advance();
		SDL_Event event;
		while (SDL_PollEvent(&event)) {
			machine.handle(event);
			window.handle(event, *show->stage);
		}
		machine.deliver();
		// The game stands still behind a film.
		const auto film = machine.videos().running();
		if (show->stage != (film ? film : stage))
			show.emplace(film ? film : stage, window);
		show->draw();
	}
	return 0;
}

}

int main(int, char **)
{
	try {
		return play();
	} catch (const std::exception &problem) {
		std::cerr << problem.what() << '\n';
		return 1;
	}
}
