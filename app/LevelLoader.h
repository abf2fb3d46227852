#pragma once

#include "device/Device.h"
#include "engine/Level.h"
#include "stage/Movie.h"
#include "stage/Stage.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace app {

/// A level with all that it takes to play it.
struct LoadedLevel {
	const engine::Level *table = nullptr;
	std::shared_ptr<const stage::Movie> movie;
	/// What the movie shows, not yet on the stage.
	stage::Clip clip;

	/// The level's scenes.
	stage::Clip gameMc() const { return clip["gamecontainer.gameMc"]; }
};

/// All scenes in which something happens in a level.
std::vector<std::string> scenesOf(const engine::Level &level);

/// Brings a level's movie while the loading screen tells how far it is.
///
/// Level 1 comes with the app, the others from a server if one is named. Whatever goes wrong on the way, from a lost
/// network to a file that is no level, the player can try again or go back to the level map.
class LevelLoader {
public:
	struct Events {
		/// May throw a MovieError if the level can't be played after all.
		std::function<void(const LoadedLevel &)> loaded = {};
		std::function<void()> home = {};
	};

	LevelLoader(stage::Stage &stage, device::Device &device, std::string srcUrl, stage::Clip app, Events events);

	void loadGraphics(int level);

private:
	stage::Clip screen() const { return app["mcLoadMC"]; }
	void unpack(const std::string &path);
	void removeloader();
	void loaderOnProgress(std::int64_t loaded, std::int64_t total);
	void expectProgress();
	void showProgress(std::int64_t loaded, std::int64_t total);
	void graphicsLoaded(const std::string &document);
	LoadedLevel read(const std::string &document) const;
	void ErrorOnLoading(const std::string &code = {});
	void mchomefun();
	/// Shows or hides the notice that something is wrong, with the buttons for another try and for home.
	void offerWayOut(bool offer);

	stage::Stage &stage;
	device::Device &device;
	std::string srcUrl;
	stage::Clip app;
	Events events;
	int level = 0;
	std::unique_ptr<device::Transfer> transfer;
	stage::Timer waiting;
};

}
