#pragma once

#include "app/HubRecord.h"
#include "device/Device.h"
#include "stage/Clip.h"

#include <string>

namespace app {

class AppRoot;

/// The only advert in the game: a video that players ask for and are paid for. One is kept loaded ahead.
class RewardedVideo {
public:
	RewardedVideo(AppRoot &app, stage::Clip root, HubRecord &record, device::Videos &videos);

	void setup(const std::string &rewardedVideoAdUnitId);
	void showPendingRewardedVideo();
	/// Turns the sign that a video is on its way on or off.
	void showBusy(bool busy);

private:
	void WatchVideoSuccess();
	/// The movie has a frame for each note, in all languages.
	void tell(const std::string &note) const { root["txtInfo"].goTo(note); }

	AppRoot &app;
	stage::Clip root;
	HubRecord &record;
	device::Videos &videos;
	stage::Timer busyEnds;
};

}
