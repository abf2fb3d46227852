#pragma once

#include "app/EarnCoinsPanel.h"
#include "app/GiftBox.h"
#include "app/HubRecord.h"
#include "app/LevelMap.h"
#include "app/LevelUnlockPanel.h"
#include "app/Links.h"
#include "app/RewardedVideo.h"
#include "app/Settings.h"
#include "app/TimeServer.h"
#include "app/Worlds.h"
#include "device/Device.h"
#include "engine/Host.h"
#include "stage/Movie.h"
#include "stage/Stage.h"

#include <memory>
#include <string>

namespace app {

/// The movie with all that lies around the levels.
inline constexpr char appMovieFile[] = "brinmoor.svg";

/// The app from its start to its end: splash, title screen, and the hub with all that hangs on it.
///
/// It holds the parts together. Each panel looks after itself and says what players want; what follows from that for
/// the others is decided here.
class AppRoot : public engine::Host {
public:
	/// Throws a MovieError when the app's own movie is missing or damaged.
	AppRoot(stage::Stage &stage, device::Device &device, Settings settings);
	/// With the app's movie, for who has read it already.
	AppRoot(stage::Stage &stage, device::Device &device, Settings settings, std::shared_ptr<const stage::Movie> movie);
	~AppRoot() override;

	// What levels ask for
	device::Device &device() override { return phone; }
	std::shared_ptr<const stage::Movie> appMovie() override { return movie; }
	const engine::Pages &pages() override { return settings.pages; }
	std::string languge() override { return chosenLanguge; }
	bool bgsoundon() override { return levelMap.bgsoundon(); }
	int totalCoins() override { return record.totalCoins(); }
	void earnCoins() override;
	int getCoinsFromTime(int playSeconds) override { return levelMap.getCoinsFromTime(playSeconds); }
	void popMcFun() override { levelMap.popMcFun(); }
	void rootcallfunction() override { levelMap.rootcallfunction(); }
	void getlabelval() override;
	void Moregamesfun() override { links.Moregamesfun(); }
	void rateusFun() override { links.Ratingfun1(); }

	// What the parts of the hub ask for
	void VisFun() { worlds.VisFun(); }
	void hubShown();
	void gettime3() { giftBox.gettime3(); }
	void VeltoFin() { worlds.VeltoFin(); }
	void continueFun();
	/// Shows the balance wherever it stands, and the counts of completed levels.
	void CoinFun();
	/// The same, and remembers what has changed.
	void updateCoins();
	/// The player has earned coins: remembers them, and sells the level for which they were short.
	void checkYouHaveEnoughCoins();
	void showCoinsPanel(bool show);
	void coinsPanelClosed();
	void levelUnlockFun(int level, LevelUnlockPanel::Answer answer);
	void showPendingRewardedVideo() { video.showPendingRewardedVideo(); }
	/// Invites to the gift of the day.
	void showDailyGift() { root["gift_Mc"].show(); }
	void noInternet() { root["Internet"].show(); }
	void androidfun() { root["Emc"].show(); }

	/// The level on the screen; null while none is played.
	engine::LevelEngine *currentGame() const { return levelMap.currentGame(); }

private:
	void startLifecycle();
	void tellOfUnsaved();
	bool handleKeys(device::Lifecycle::Key key);
	void showExitDialog();
	void quitFun1();

	void titleScreen();
	void selectLanguageFun(int number);

	void hubScreen();
	void bindNotices();
	void bindButtons();
	void gamerandom();
	void loadGraphics();

	stage::Stage &stage;
	device::Device &phone;
	const Settings settings;
	std::shared_ptr<const stage::Movie> movie;
	stage::Clip screen;
	/// Its frames are the app's screens.
	stage::Clip root;
	std::string chosenLanguge;

	HubRecord record;
	const Links links;
	const TimeServer timeServer;
	GiftBox giftBox;
	RewardedVideo video;
	EarnCoinsPanel earnPanel;
	LevelUnlockPanel unlockPanel;
	Worlds worlds;
	LevelMap levelMap;
	std::unique_ptr<device::Transfer> promotion;
	/// The back key has shown the exit dialog. The next one takes it back, even if a button has already done so.
	bool backclicked = false;
};

}
