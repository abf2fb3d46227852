#pragma once

#include <memory>
#include <string>

struct SDL_Window;
struct _cairo_surface;
union SDL_Event;

namespace stage {
class Stage;
struct Point;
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

private:
	void press(stage::Stage &stage, stage::Point at, bool isAgain);
	void toggleFullScreen();
	void bringIntoSight();

	/// The screen is let go after the window.
	std::shared_ptr<void> screen;
	std::shared_ptr<SDL_Window> window;
	bool isBare = false;
	/// The names of what the last press was meant for, and of all around it.
	std::string reached;
};

}
