#pragma once

#include "device/Fingers.h"

#include <memory>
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
	/// A picture of another size is stretched.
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
	/// What F11 has to bring back.
	struct Before {
		stage::Rect place;
		stage::Point border;
		/// As much of it as could be seen.
		stage::Rect seen;
		bool isMaximised = false;
	};

	void toggleFullScreen();
	void bringBack(const stage::Rect &screen);
	void keepSize();

	/// The screen is let go after the window.
	std::shared_ptr<void> screen;
	std::shared_ptr<SDL_Window> window;
	bool isBare = false;
	/// Where it lies. While it fills a screen, SDL itself only knows where that screen was at first.
	stage::Point corner;
	Before before;
	/// How large the screen is that it fills, or has just left.
	stage::Point filled;
	/// Whether a screen has come, or changed its size, since the window was last drawn.
	bool hasNewScreen = false;
	Fingers fingers;
	bool isHand = false;
	std::shared_ptr<SDL_Cursor> hand;
};

}
