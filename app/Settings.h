#pragma once

#include "engine/Host.h"

#include <string>

namespace app {

/// Everything outside the app that it talks to or leads to.
struct Settings {
	/// Tells the time; "/games/GetDate1.php" follows.
	std::string timeServer;
	/// Holds the movies of levels 2 to 22; ends in a slash, and "velto2.svg" follows.
	std::string srcUrl;

	std::string storePage;
	std::string publisherApps;
	/// The maker's apps under its second name.
	std::string secondPublisherApps;
	std::string promotionPage;
	std::string promotionPicture;
	std::string supportMail;
	/// Names the rewarded video to the advertising service.
	std::string rewardedVideoAdUnitId;

	engine::Pages pages;
};

}
