#pragma once

#include "device/CurlHttp.h"
#include "device/Device.h"
#include "device/FilmVideos.h"
#include "device/FolderFiles.h"
#include "device/MixerSounds.h"
#include "device/Movies.h"
#include "device/PatientFiles.h"
#include "device/SystemBrowser.h"
#include "device/SystemNetwork.h"

#include <chrono>

union SDL_Event;

namespace device {

/// This machine, as the game sees it: a phone with a window.
class Machine : public Device {
public:
	/// The app keeps its files in the home folder. The news are that there is something to deliver; they may come from
	/// another thread.
	Machine(std::filesystem::path home, std::function<void()> news);

	/// Tells the app what has happened outside since the last time.
	void deliver();
	/// Tells the app what the player or the system does to its window.
	void handle(const SDL_Event &event);
	/// Milliseconds until the player counts as gone, unless something is touched before.
	double untilIdle() const;
	bool hasQuit() const { return ended; }

	Files &files() override { return patient; }
	std::optional<std::string> packaged(const std::string &path) override;
	Sounds &sounds() override { return speakers; }
	Http &http() override { return transfers; }
	Movies &movies() override { return projector; }
	SystemNetwork &network() override { return ways; }
	Browser &browser() override { return links; }
	FilmVideos &videos() override { return films; }
	Lifecycle &lifecycle() override { return life; }
	std::string processor() override;
	std::int64_t clock() override;
	void quit() override { ended = true; }

private:
	using Time = std::chrono::steady_clock;

	void goToBackground();

	Lifecycle life;
	FolderFiles folder;
	PatientFiles patient{folder, life};
	MixerSounds speakers;
	CurlHttp transfers;
	Movies projector;
	SystemNetwork ways;
	SystemBrowser links;
	FilmVideos films;
	Time::time_point lastInput = Time::now();
	bool idle = false;
	bool ended = false;
};

}
