#include "device/Window.h"

#include "stage/Stage.h"

#include <SDL.h>
#include <algorithm>
#include <cairo.h>
#include <csignal>
#include <stdexcept>
#include <utility>

namespace device {

/// The same pixels for SDL.
static std::shared_ptr<SDL_Surface> drawn(cairo_surface_t *picture)
{
	return {SDL_CreateRGBSurfaceWithFormatFrom(cairo_image_surface_get_data(picture),
				cairo_image_surface_get_width(picture), cairo_image_surface_get_height(picture), 32,
				cairo_image_surface_get_stride(picture), SDL_PIXELFORMAT_RGB888),
		SDL_FreeSurface};
}

/// As much of a small screen as of a large one, so that letters are as large as players are used to.
static SDL_Point sizeOn(double width, double height)
{
	constexpr double share = 0.85;
	const double scale = share * std::min(width / stage::Stage::width, height / stage::Stage::height);
	return {int(stage::Stage::width * scale), int(stage::Stage::height * scale)};
}

Window::Window(const std::string &title)
{
	SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
	const bool initialised = SDL_Init(SDL_INIT_VIDEO) == 0;
	screen = {nullptr, [](void *) { SDL_Quit(); }};
	// SDL closes the window when it is asked to end. A terminal that closes under the game asks for the same, unless
	// the game was started to outlive it.
	if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
		std::signal(SIGHUP, SIG_IGN);
	const std::string driver = initialised ? SDL_GetCurrentVideoDriver() : "";
	// Where there is no screen, a picture that nobody sees is offered in its place.
	if (!initialised || (driver == "offscreen" && !SDL_getenv("SDL_VIDEODRIVER")))
		throw std::runtime_error(title + " needs a screen to show itself on");
	// Pictures come ready drawn. Starting up a graphics card to copy them would take longer than all the rest. Only it
	// can do so on screens of ten bits for each colour, which SDL doesn't know.
	SDL_DisplayMode screenMode = {};
	SDL_GetDesktopDisplayMode(0, &screenMode);
	if (driver == "x11" && screenMode.format != SDL_PIXELFORMAT_UNKNOWN)
		SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
	// Whoever looks away for long may find the screen dark, as with any other app.
	SDL_EnableScreenSaver();

	SDL_Rect space = {0, 0, 1280, 800};
	SDL_GetDisplayUsableBounds(0, &space);
	const SDL_Point size = sizeOn(space.w, space.h);
	window = {SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
				  SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI),
		SDL_DestroyWindow};
	if (!window)
		throw std::runtime_error(title + " can't open its window: " + SDL_GetError());
	if (!SDL_GetWindowSurface(window.get()))
		throw std::runtime_error(title + " can't draw into its window: " + SDL_GetError());
	SDL_SetWindowMinimumSize(window.get(), 320, 200);
}

int Window::width() const
{
	int width = 0;
	SDL_GetWindowSizeInPixels(window.get(), &width, nullptr);
	return width;
}

int Window::height() const
{
	int height = 0;
	SDL_GetWindowSizeInPixels(window.get(), nullptr, &height);
	return height;
}

void Window::show(_cairo_surface *picture)
{
	SDL_Surface *surface = SDL_GetWindowSurface(window.get());
	if (!surface)
		return;
	const auto points = drawn(picture);
	const bool fits = points->w == surface->w && points->h == surface->h;
	if (fits || SDL_SoftStretchLinear(points.get(), nullptr, surface, nullptr) != 0)
		SDL_BlitScaled(points.get(), nullptr, surface, nullptr);
	SDL_UpdateWindowSurface(window.get());
	isBare = false;
}

void Window::setIcon(_cairo_surface *picture)
{
	SDL_SetWindowIcon(window.get(), drawn(picture).get());
}

void Window::handle(const SDL_Event &event, stage::Stage &stage)
{
	int width = 1;
	int height = 1;
	SDL_GetWindowSize(window.get(), &width, &height);
	fingers.handle(event, stage, {double(width), double(height)});
	switch (event.type) {
	case SDL_WINDOWEVENT:
		switch (event.window.event) {
		case SDL_WINDOWEVENT_MOVED:
			corner = {double(event.window.data1), double(event.window.data2)};
			break;
		case SDL_WINDOWEVENT_SHOWN:
		case SDL_WINDOWEVENT_MAXIMIZED:
		case SDL_WINDOWEVENT_RESTORED:
		case SDL_WINDOWEVENT_EXPOSED:
		case SDL_WINDOWEVENT_SIZE_CHANGED:
			isBare = true;
			keepSize();
			break;
		}
		break;
	case SDL_DISPLAYEVENT:
		hasNewScreen = event.display.event == SDL_DISPLAYEVENT_CONNECTED;
		break;
	case SDL_KEYDOWN:
		if (event.key.keysym.sym == SDLK_F11 && !event.key.repeat)
			toggleFullScreen();
		break;
	}
}

void Window::showPointer(const stage::Stage &stage)
{
	const bool wasHand = std::exchange(isHand, stage.isHandAt(fingers.place()));
	if (isHand == wasHand)
		return;
	if (!hand)
		hand = {SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND), SDL_FreeCursor};
	SDL_SetCursor(isHand ? hand.get() : SDL_GetDefaultCursor());
}

static stage::Rect rect(const SDL_Rect &box)
{
	return {double(box.x), double(box.y), double(box.w), double(box.h)};
}

/// How far the picture is from the corner of the window.
static stage::Point borderOf(SDL_Window *window)
{
	int top = 0;
	int left = 0;
	SDL_GetWindowBordersSize(window, &top, &left, nullptr, nullptr);
	return {double(left), double(top)};
}

void Window::toggleFullScreen()
{
	const int display = SDL_GetWindowDisplayIndex(window.get());
	SDL_Rect place = {int(corner.x), int(corner.y), 0, 0};
	SDL_GetWindowSize(window.get(), &place.w, &place.h);
	const Uint32 flags = SDL_GetWindowFlags(window.get());
	if (flags & SDL_WINDOW_FULLSCREEN) {
		SDL_Rect screen = place;
		SDL_GetDisplayBounds(display, &screen);
		SDL_SetWindowFullscreen(window.get(), 0);
		// SDL 3 doesn't always tell a window that the screen which it fills has become smaller.
		return bringBack(
			{corner.x, corner.y, double(std::min(place.w, screen.w)), double(std::min(place.h, screen.h))});
	}
	SDL_GetWindowPosition(window.get(), &place.x, &place.y);
	corner = {double(place.x), double(place.y)};
	SDL_Rect space = {};
	SDL_GetDisplayUsableBounds(display, &space);
	const bool isMaximised = flags & SDL_WINDOW_MAXIMIZED;
	before = {rect(place), borderOf(window.get()), rect(place).within(rect(space)), isMaximised};
	SDL_SetWindowFullscreen(window.get(), SDL_WINDOW_FULLSCREEN_DESKTOP);
}

/// The screen on which the window was before may be gone by now, or smaller.
void Window::bringBack(const stage::Rect &screen)
{
	if (!before.seen.isEmpty() && !screen.holds(before.seen)) {
		// The system finds a new place for what is maximised anew.
		SDL_RestoreWindow(window.get());
		const SDL_Point size = sizeOn(screen.width, screen.height);
		const auto [x, y] = screen.middle();
		before.place = {x - size.x / 2, y - size.y / 2, double(size.x), double(size.y)};
		SDL_SetWindowSize(window.get(), size.x, size.y);
		SDL_SetWindowPosition(window.get(), int(before.place.x), int(before.place.y));
	} else if (!before.isMaximised && before.border.y > 0 && borderOf(window.get()).y == 0) {
		// SDL 2.32 has put the window back as if it had no border, since it hears of that only later.
		const auto [left, top] = before.border;
		SDL_SetWindowPosition(window.get(), int(before.place.x - left), int(before.place.y - top));
	}
	// Where the window's manager forgets it meanwhile, so does SDL 2.
	if (before.isMaximised)
		SDL_MaximizeWindow(window.get());
}

/// SDL 3 may go on believing that a window fills the screen which it has left, until its size changes once more.
void Window::keepSize()
{
	int width = 0;
	int height = 0;
	SDL_GetWindowSize(window.get(), &width, &height);
	const stage::Point size = {double(width), double(height)};
	const Uint32 flags = SDL_GetWindowFlags(window.get());
	if (flags & SDL_WINDOW_FULLSCREEN) {
		filled = size;
		// With xfwm4, SDL 3 doesn't tell a window that the screen which it fills has another size now.
		SDL_Rect screen = {0, 0, width, height};
		if (std::exchange(hasNewScreen, false))
			SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window.get()), &screen);
		if (width != screen.w || height != screen.h) {
			SDL_SetWindowFullscreen(window.get(), 0);
			SDL_SetWindowFullscreen(window.get(), SDL_WINDOW_FULLSCREEN_DESKTOP);
		}
		return;
	}
	const auto [filledWidth, filledHeight] = std::exchange(filled, {});
	if (size.x != filledWidth || size.y != filledHeight) {
		before.place.width = size.x;
		before.place.height = size.y;
	} else if (flags & SDL_WINDOW_MAXIMIZED) {
		SDL_RestoreWindow(window.get());
		SDL_MaximizeWindow(window.get());
	} else {
		SDL_SetWindowSize(window.get(), int(before.place.width) - 1, int(before.place.height));
		SDL_SetWindowSize(window.get(), int(before.place.width), int(before.place.height));
	}
}

}
