#pragma once

#include "engine/Host.h"

#include <string>

namespace device {
class Files;
}

namespace app {

/// Everything outside the app that it talks to or leads to: what a release may change without touching code.
///
/// It comes from "settings.json" in the app's folder, one text under each field's name. What the file leaves out is as
/// it stands here. An address that a path is added to may end in a slash or not.
struct Settings {
	/// Throws a runtime_error that says what is wrong with the file.
	static Settings read(device::Files &files);

	/// Tells the time; "/games/GetDate1.php" follows. Left empty, this machine's own clock does.
	std::string timeServer;
	/// Holds the movies of levels 2 to 22; "/velto2.svg" follows. Left empty, they come with the app.
	std::string srcUrl;

	std::string storePage = "https://brinmoor.example/store";
	std::string publisherApps = "https://brinmoor.example/apps";
	/// The maker's apps under its second name.
	std::string secondPublisherApps = "https://brinmoor.example/more-apps";
	std::string promotionPage = "https://brinmoor.example/promotion";
	/// A movie that shows itself in the hub. Left empty, the hub does without.
	std::string promotionPicture;
	std::string supportMail = "support@brinmoor.example";
	/// Names the rewarded video to the advertising service.
	std::string rewardedVideoAdUnitId = "brinmoor-rewarded-video";

	engine::Pages pages = {
		.googleShare = "https://google.brinmoor.example",
		.facebookShare = "https://facebook.brinmoor.example",
		.twitterShare = "https://twitter.brinmoor.example",
		.help = "https://brinmoor.example/help",
		.developer = "https://brinmoor.example/developer",
		.walkthrough = "https://brinmoor.example/walkthroughs/",
		.level = "https://brinmoor.example/levels/",
	};
};

}
