#include "device/Fingers.h"

#include "stage/Stage.h"

#include <SDL.h>
#include <cmath>
#include <utility>

namespace device {

/// A double click is quicker than two touches, and closer than two cells, however small the window is.
constexpr unsigned quick = 400;
static bool isClose(stage::Point one, stage::Point other)
{
	return std::hypot(one.x - other.x, one.y - other.y) < 12;
}

Fingers::Fingers()
{
	// The click that brings the window to the front is meant for what it hits, too.
	SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
	SDL_SetHint(SDL_HINT_MOUSE_DOUBLE_CLICK_RADIUS, "5");
	SDL_SetHint(SDL_HINT_MOUSE_DOUBLE_CLICK_TIME, std::to_string(quick).c_str());
	// SDL would make a mouse of the first finger alone.
	SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
	// SDL 3 would make a finger of a pen, which is a mouse already.
	SDL_SetHint("SDL_PEN_TOUCH_EVENTS", "0");
}

void Fingers::handle(const SDL_Event &event, stage::Stage &stage, stage::Point size)
{
	const auto inWindow = [size](double x, double y) {
		return stage::Point{x * stage::Stage::width / size.x, y * stage::Stage::height / size.y};
	};
	const auto onGlass = [](const SDL_TouchFingerEvent &finger) {
		return stage::Point{finger.x * stage::Stage::width, finger.y * stage::Stage::height};
	};
	// SDL 3 tells so when the system takes a touch for itself.
	constexpr Uint32 fingerTaken = SDL_FINGERMOTION + 1;
	switch (event.type) {
	case SDL_MOUSEBUTTONDOWN:
	case SDL_MOUSEBUTTONUP: {
		if (event.button.button != SDL_BUTTON_LEFT)
			break;
		const stage::Point place = inWindow(event.button.x, event.button.y);
		const bool isDown = event.type == SDL_MOUSEBUTTONDOWN;
		// Of the first click after a missed release, SDL tells only the release.
		if (!std::exchange(isHeld, isDown))
			press(mouse, place, event.button.clicks > 1, stage);
		if (!isDown)
			release(mouse, place, stage);
		break;
	}
	case SDL_MOUSEMOTION:
		move(mouse, inWindow(event.motion.x, event.motion.y), stage);
		break;
	case SDL_MOUSEWHEEL:
		// Who likes it the other way round has told the system, which has turned it already.
		stage.wheel(inWindow(event.wheel.mouseX, event.wheel.mouseY), -event.wheel.preciseY);
		break;
	case SDL_FINGERDOWN:
		touch(event.tfinger.fingerId, onGlass(event.tfinger), event.tfinger.timestamp, stage);
		break;
	case SDL_FINGERMOTION:
		move(event.tfinger.fingerId, onGlass(event.tfinger), stage);
		break;
	case fingerTaken:
		if (event.tfinger.fingerId == finger)
			stage.lose();
		[[fallthrough]];
	case SDL_FINGERUP:
		release(event.tfinger.fingerId, onGlass(event.tfinger), stage);
		break;
	case SDL_WINDOWEVENT:
		if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
			stage.lose();
		// Whoever lets go now does so elsewhere.
		if (event.window.event == SDL_WINDOWEVENT_HIDDEN)
			isHeld = false;
		break;
	}
}

void Fingers::touch(Number who, stage::Point place, std::uint32_t time, stage::Stage &stage)
{
	const bool isQuick = time - std::exchange(lastTime, time) < quick;
	// On Xorg, SDL 3 has told of this finger as a mouse already.
	if (isHeld && finger == mouse && isClose(place, at)) {
		finger = who;
		return;
	}
	const bool isAgain = isQuick && isClose(place, start);
	// Of two thumbs in turn, one may come before the other has lifted.
	if (isQuick && finger != mouse && !isDragging(stage))
		release(finger, at, stage);
	press(who, place, isAgain, stage);
}

/// A thumb may also rest on what could be dragged.
bool Fingers::isDragging(const stage::Stage &stage) const
{
	return stage.isDragging() && !isClose(at, start);
}

void Fingers::press(Number who, stage::Point place, bool isAgain, stage::Stage &stage)
{
	if (isDragging(stage))
		return;
	finger = who;
	at = start = place;
	if (clicks.count(stage.touchedAt(place), isAgain))
		stage.press(place);
}

void Fingers::move(Number who, stage::Point place, stage::Stage &stage)
{
	if (who != finger)
		return;
	at = place;
	stage.move(place);
}

void Fingers::release(Number who, stage::Point place, stage::Stage &stage)
{
	if (who != finger)
		return;
	finger = mouse;
	stage.release(place);
}

}
