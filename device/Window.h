#pragma once

#include "stage/Clip.h"

#include <memory>
#include <optional>
#include <string>

struct SDL_Cursor;
struct SDL_Window;
struct _cairo_surface;
union SDL_Event;

namespace stage {
class Stage;
}

namespace device {

/// The window through which a player sees a stage and touches it. The stage fills it, whatever its shape.
class Window {
public:
	/// Throws a runtime_error when there is no screen.
	explicit Window(const std::string &title);

	/// In points of the screen, so that a picture of this size is as sharp as it can be.
	int width() const;
	int height() const;
	/// The picture must be as large as the window.
	void show(_cairo_surface *picture);
	/// Whether the system has lost what the window showed, or wants it at another size.
	bool lacksPicture() const { return isBare; }
	/// What stands for the game where the system lists its windows.
	void setIcon(_cairo_surface *picture);

	/// Passes touches on, and looks after the window itself.
	void handle(const SDL_Event &event, stage::Stage &stage);
	/// Makes the mouse a hand over what answers it, also when that has come under a mouse at rest.
	void showPointer(const stage::Stage &stage);

private:
	/// What a click was meant for, as it was then.
	struct Target {
		explicit Target(const stage::Clip &clip) : clip(clip), around(clip.parent()), bounds(clip.bounds()) {}
		bool standsWhereWas(const Target &other) const;

		stage::Clip clip;
		stage::Clip around;
		stage::Rect bounds;
	};

	void press(stage::Stage &stage, stage::Point at, bool isAgain);
	void toggleFullScreen();
	void bringIntoSight();

	/// The screen is let go after the window.
	std::shared_ptr<void> screen;
	std::shared_ptr<SDL_Window> window;
	bool isBare = false;
	/// What the last click that counted has reached, if anything.
	std::optional<Target> reached;
	/// The last click didn't count.
	bool isLost = false;

	stage::Point mouse;
	bool isHand = false;
	std::shared_ptr<SDL_Cursor> hand;
};

}
