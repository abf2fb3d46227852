#pragma once

#include "app/HubRecord.h"
#include "app/LevelLoader.h"
#include "app/Links.h"
#include "app/TimeServer.h"
#include "engine/LevelEngine.h"
#include "stage/Stage.h"

#include <memory>
#include <string>

namespace app {

class AppRoot;

/// The first world: a map of 22 levels. It sells locked levels, loads the others, and hosts the one that is played.
class LevelMap {
public:
	LevelMap(AppRoot &app, stage::Stage &stage, stage::Clip root, HubRecord &record, const Links &links,
		const TimeServer &server, const std::string &srcUrl);

	/// Binds the map to its frames, once the hub holds it.
	void start();

	/// The level on the screen; null while none is played.
	engine::LevelEngine *currentGame() const { return level.get(); }
	bool bgsoundon() const { return soundIsOn; }
	void popMcFun();
	void soundreset();
	void rootcallfunction();
	int getCoinsFromTime(int playSeconds);

	/// The less time, the more coins; but the first time through levels 1 to 3 always pays in full.
	static int reward(int level, int playSeconds, bool alreadyPlayed);

private:
	stage::Clip map() const { return root["game1"]; }
	void display();
	void randomLevelFun();
	void bindOptions();
	void tell(const std::string &text);

	void showPage(int page);
	void checkstatus();
	void checkLevelStatus();
	void gameSelected(int level);
	void checkGameEntryStatus();
	void callBackFun(int level, bool unlocked);
	void updateCoins();
	void muteBtnfun();

	void loadGame();
	void showLoading(bool loading);
	void getGameLoadTime();
	void endPaidPlay();
	void initLevel(const std::shared_ptr<const stage::Movie> &opened);

	AppRoot &app;
	stage::Stage &stage;
	stage::Clip root;
	HubRecord &record;
	const Links &links;
	const TimeServer &server;
	LevelLoader loader;

	int gameno = 1;
	int iconfrm = 1;
	/// Each start of the app is a quiet one.
	bool soundIsOn = false;
	std::string status;

	std::shared_ptr<engine::LevelEngine> level;
	stage::Clip movie;
	stage::Clip popupmc;
	std::unique_ptr<device::Transfer> loadTime;
};

}
