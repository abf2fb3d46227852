#pragma once

#include "device/Clicks.h"

#include <cstdint>

union SDL_Event;

namespace stage {
class Stage;
}

namespace device {

/// All that touches the window: a mouse, and as many fingers as the glass can tell apart. The stage has only one.
///
/// The newest one counts, so that a thumb may rest on the glass. But what drags something keeps it, whatever else
/// comes.
class Fingers {
public:
	/// Has to be there before SDL is started.
	Fingers();

	/// Passes on what they do in a window of that size.
	void handle(const SDL_Event &event, stage::Stage &stage, stage::Point size);
	/// Where the pointer is.
	stage::Point place() const { return at; }

private:
	/// As the system tells them apart.
	using Number = std::int64_t;
	static constexpr Number mouse = -1;

	void touch(Number who, stage::Point place, std::uint32_t time, stage::Stage &stage);
	bool isDragging(const stage::Stage &stage) const;
	void press(Number who, stage::Point place, bool isAgain, stage::Stage &stage);
	void move(Number who, stage::Point place, stage::Stage &stage);
	void release(Number who, stage::Point place, stage::Stage &stage);

	/// The one that counts, where it is, and where it came.
	Number finger = mouse;
	stage::Point at;
	stage::Point start;
	/// Whether the button of the mouse is down.
	bool isHeld = false;
	/// When a finger has last come, in milliseconds.
	std::uint32_t lastTime = 0;
	Clicks clicks;
};

}
