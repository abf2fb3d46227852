/*
 * Joins the parts of this machine and links them to the app's lifecycle. Input events restart the
 * idle time, while a delivery hands out what transfers, movies and films have ready and then looks
 * whether that time is up. Once idle has been told, it stays quiet until the next input.
 */
#include "device/Machine.h"

#include "device/Package.h"

#include <SDL.h>
#include <limits>
#include <sys/utsname.h>
#include <utility>

namespace device {

static void tell(const std::function<void()> &event)
{
	if (event)
		event();
}

Machine::Machine(std::filesystem::path home, std::function<void()> news)
	: folder(std::move(home)), transfers(news), projector(news), films(std::move(news))
{
}

std::optional<std::string> Machine::packaged(const std::string &path)
{
	return readWhole(packageFolder() / path);
}

void Machine::deliver()
{
	transfers.deliver();
	projector.deliver();
	films.deliver();
	if (links.hasOpened())
		goToBackground();
	if (untilIdle() <= 0) {
		// Set before the call, so that one silence is told once.
		idle = true;
		tell(life.idle);
	}
}

void Machine::goToBackground()
{
	tell(life.background);
}

double Machine::untilIdle() const
{
	// Without this, the time would stay at or below zero and each delivery would tell it again.
	if (idle)
		return std::numeric_limits<double>::infinity();
	const std::chrono::duration<double, std::milli> still = Time::now() - lastInput;
	// In milliseconds: with 60 idle seconds and 45 seconds of silence, 15000 remain.
	return life.idleSeconds * 1000 - still.count();
}

void Machine::handle(const SDL_Event &event)
{
	switch (event.type) {
	case SDL_QUIT:
		tell(life.exiting);
		quit();
		return;
	case SDL_WINDOWEVENT:
		if (event.window.event == SDL_WINDOWEVENT_MINIMIZED)
			goToBackground();
		return;
	case SDL_AUDIODEVICEREMOVED:
		if (!event.adevice.iscapture)
			speakers.lose(event.adevice.which);
		return;
	case SDL_KEYDOWN:
		// F11 is meant for the window and not for the game.
		if (const SDL_Keycode key = event.key.keysym.sym; key != SDLK_F11 && !event.key.repeat && life.key) {
			const bool isBack = key == SDLK_ESCAPE || key == SDLK_AC_BACK;
			life.key(isBack ? Lifecycle::Key::back : Lifecycle::Key::other);
		}
		// Repeats of a held key and F11 aren't passed on, but they count as input.
		break;
	case SDL_MOUSEMOTION:
	case SDL_MOUSEBUTTONDOWN:
	case SDL_MOUSEBUTTONUP:
	case SDL_MOUSEWHEEL:
	case SDL_FINGERDOWN:
	case SDL_FINGERMOTION:
	case SDL_FINGERUP:
		break;
	default:
		// Other events leave the idle time running.
		return;
	}
	lastInput = Time::now();
	idle = false;
}

std::string Machine::processor()
{
	utsname system = {};
	uname(&system);
	const std::string kind = system.machine;
	// Both "armv7l" and "aarch64" give "ARM"; "x86_64" stays as it is.
	return kind.starts_with("arm") || kind.starts_with("aarch64") ? "ARM" : kind;
}

std::int64_t Machine::clock()
{
	using namespace std::chrono;
	return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

}
