#pragma once

#include "app/AppRoot.h"
#include "device/Machine.h"
#include "device/Window.h"
#include "stage/Painter.h"

#include <chrono>
#include <filesystem>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace app {

/// The app in a window of this machine.
///
/// It sleeps until somebody touches it or something on the stage is due, and draws only what has changed: a room that
/// stands still costs nothing.
class Game {
public:
	/// The first picture is on the screen when this returns. Throws a runtime_error when there is no screen.
	explicit Game(const std::filesystem::path &home);

	/// Sleeps until there is something to do, but not longer than so many milliseconds, and does it.
	void turn(double longestSleep = std::numeric_limits<double>::infinity());
	bool hasEnded() const { return machine.hasQuit(); }

	stage::Stage &stage() { return *scenes; }

private:
	/// A stage in the window: time goes by on it, and what changes is drawn.
	class Show {
	public:
		Show(std::shared_ptr<stage::Stage> stage, device::Window &window);
		void advance();
		/// Draws what has changed, but not more often than anyone could see.
		void draw();
		/// How long until something can happen here, in milliseconds.
		double untilNext() const;
		/// Makes room, or draws a piece of what the player may see next. False once all of it is ready.
		bool drawAhead();

		const std::shared_ptr<stage::Stage> stage;

	private:
		/// Scenes of a clip.
		using Scene = std::pair<stage::Clip, std::string>;
		double untilPicture() const;
		static void findNext(const stage::Clip &shown, std::vector<Scene> &scenes);

		device::Window &window;
		stage::Painter painter;
		std::chrono::steady_clock::time_point seen = std::chrono::steady_clock::now();
		std::chrono::steady_clock::time_point drawn = {};
		bool owesPicture = false;
		/// The scenes to draw ahead, looked up once there is time for it, and how many of them are ready.
		std::vector<Scene> next;
		bool nextIsKnown = false;
		std::size_t ready = 0;
	};

	Settings settings();
	void showIcon();

	device::Window window;
	device::Machine machine;
	std::shared_ptr<stage::Stage> scenes;
	AppRoot app;
	std::optional<Show> show;
};

}
