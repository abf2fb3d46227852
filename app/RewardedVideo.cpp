/*
 * Pays coins for watched videos and keeps the next one loading. setup registers the callbacks: the
 * service's start asks for the first video, and a reward or a dismissal asks for another.
 */
#include "app/RewardedVideo.h"

#include "app/AppRoot.h"

namespace app {

RewardedVideo::RewardedVideo(AppRoot &app, stage::Clip root, HubRecord &record, device::Videos &videos)
	: app(app), root(std::move(root)), record(record), videos(videos)
{
}

void RewardedVideo::setup(const std::string &rewardedVideoAdUnitId)
{
	if (!videos.supported()) {
		tell("none");
		return;
	}
	device::Videos::Events service;
	service.initialised = [this] {
		tell("looking");
		videos.load();
	};
	service.loaded = [this] { tell("ready"); };
	service.reward = [this] {
		videos.load();
		WatchVideoSuccess();
		tell("thanks");
	};
	service.dismissed = [this] {
		videos.load();
		app.continueFun();
	};
	videos.setUp(rewardedVideoAdUnitId, std::move(service));
}

void RewardedVideo::WatchVideoSuccess()
{
	constexpr int WATCH_VIDEO_COINS = 20;
	record.addCoins(WATCH_VIDEO_COINS);
	// The coins are added first, so that this check sees the new balance.
	app.checkYouHaveEnoughCoins();
}

void RewardedVideo::showPendingRewardedVideo()
{
	showBusy(true);
	// An earlier timer would end the sign too soon: with presses at 0 and 2000, it now goes off at
	// 5000 instead of 3000.
	busyEnds.cancel();
	busyEnds = root.after(3000, [this] { showBusy(false); });
	videos.show();
}

void RewardedVideo::showBusy(bool busy)
{
	const stage::Clip sign = root["LoaderAnim"];
	sign.show(busy);
	if (busy)
		sign.play();
	else
		sign.stop();
}

}
