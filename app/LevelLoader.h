#pragma once

#include "device/Device.h"
#include "stage/Clip.h"
#include "stage/Movie.h"

#include <functional>
#include <memory>
#include <string>

namespace app {

/// Brings a level's movie while the loading screen tells how far it is.
///
/// Level 1 comes with the app, the others from a server if one is named. Whatever goes wrong on the way, from a lost
/// network to a file that is no level, the player can try again or go back to the level map.
class LevelLoader {
public:
	struct Events {
		/// The level can be played with this movie.
		std::function<void(const std::shared_ptr<const stage::Movie> &movie)> loaded = {};
		std::function<void()> home = {};
	};

	LevelLoader(device::Device &device, std::string srcUrl, stage::Clip app, Events events);

	void loadGraphics(int level);

private:
	stage::Clip screen() const { return app["mcLoadMC"]; }
	void removeloader();
	void loaderOnProgress(std::int64_t loaded, std::int64_t total);
	void expectProgress();
	void showProgress(std::int64_t loaded, std::int64_t total);
	void graphicsLoaded(std::string document);
	void show(const std::shared_ptr<const stage::Movie> &movie);
	void refuse(const std::string &fault);
	void ErrorOnLoading(const std::string &code = {});
	void mchomefun();
	/// Shows or hides the notice that something is wrong, with the buttons for another try and for home.
	void offerWayOut(bool offer);

	device::Device &device;
	std::string srcUrl;
	stage::Clip app;
	Events events;
	int level = 0;
	std::unique_ptr<device::Transfer> transfer;
	stage::Timer waiting;
	bool standsStill = false;
};

}
