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
	/// The splash's first picture is on the screen when this returns. All the rest is read with the first turn, since
	/// that takes longer. Throws a runtime_error when there is no screen.
	explicit Game(const std::filesystem::path &home);

	/// Sleeps until there is something to do, but not longer than so many milliseconds, and does it.
	void turn(double longestSleep = std::numeric_limits<double>::infinity());
	bool hasEnded() const { return machine.hasQuit(); }

	/// Whether the last change can't be seen yet.
	bool owesPicture() const { return show->owesPicture(); }

	stage::Stage &stage() { return *scenes; }

private:
	/// A stage in the window: time goes by on it, and what changes is drawn.
	class Show {
	public:
		Show(std::shared_ptr<stage::Stage> stage, device::Window &window);
		void advance();
		/// Draws what has changed, but not more often than anyone could see, and not what takes longer than that.
		void draw(stage::Painter::Time patience);
		bool owesPicture() const { return isLate || painter.isWaiting(); }
		/// How long until something can happen here, in milliseconds.
		double untilNext() const;
		/// Has the next scene drawn that the player may see, as it stands now in the level that is played, if any.
		/// False once all of them are.
		bool drawAhead(const engine::LevelEngine *level);

		const std::shared_ptr<stage::Stage> stage;

	private:
		/// A labelled frame of a clip.
		struct Scene {
			stage::Clip clip;
			std::string label;
			bool isLikely = true;

			bool operator==(const Scene &other) const = default;
		};
		double untilPicture() const;
		static void findNext(const stage::Clip &shown, std::vector<Scene> &scenes);

		device::Window &window;
		stage::Painter painter;
		std::chrono::steady_clock::time_point seen = std::chrono::steady_clock::now();
		std::chrono::steady_clock::time_point drawn = {};
		bool isLate = false;
		/// The scenes to draw ahead, looked up once there is time for it, and how many of them are ordered.
		std::vector<Scene> next;
		bool nextIsKnown = false;
		std::size_t ordered = 0;
		/// How much the player had done then.
		int steps = 0;
	};

	void start();
	void showIcon();

	device::Window window;
	device::Machine machine;
	std::shared_ptr<stage::Stage> scenes;
	/// The first picture of the splash, until the app itself goes on with it.
	stage::Clip splash;
	std::optional<AppRoot> app;
	std::optional<Show> show;
};

}
