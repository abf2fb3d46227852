#include "app/LevelMap.h"

#include "app/AppRoot.h"
#include "levels/Levels.h"

#include <algorithm>
#include <utility>

namespace app {

/// Frames of the map: the way in, the map itself, and an empty place for the level that is played.
enum MapFrame { entrance = 2, mapScreen = 3, levelScreen = 4 };

/// The play of a level that was paid last.
static std::string paidPlay(int level)
{
	return "paidPlay_level_" + std::to_string(level);
}

LevelMap::LevelMap(AppRoot &app, stage::Stage &stage, stage::Clip root, HubRecord &record, const Links &links,
	const TimeServer &server, const std::string &srcUrl)
	: app(app), stage(stage), root(root), record(record), links(links), server(server),
	  loader(app.device(), srcUrl, root,
		  {.loaded = [this](const auto &opened) { initLevel(opened); }, .home = [this] { showLoading(false); }})
{
}

void LevelMap::start()
{
	if (record.number("SnumLevelPlaying") == 0)
		record.set("SnumLevelPlaying", 1);
	map().onFrame(entrance, [this] { map().goTo(mapScreen); });
	map().onFrame(mapScreen, [this] { display(); });
}

void LevelMap::display()
{
	randomLevelFun();
	root["mcLevelSectionContainer"].hide();
	showLoading(false);
	tell(status);
	bindOptions();
	map()["icon_clip2"].onPress([this] { checkGameEntryStatus(); });
	map()["L1"].onPress([this] { showPage(iconfrm - 1); });
	map()["L2"].onPress([this] { showPage(iconfrm + 1); });
	showPage(iconfrm);
	checkLevelStatus();
	updateCoins();
	app.gettime3();
}

/// Levels are played in any order. Only the very first visit still shows the button for it.
void LevelMap::randomLevelFun()
{
	const stage::Clip button = map()["mc_ranDom"];
	const bool isNew = !record.flag("isRandomLevel");
	button.show(isNew);
	button.onPress([button] { button.hide(); });
	if (!isNew)
		return;
	record.set("randomPlaying", true);
	record.set("isRandomLevel", true);
	record.storeData1();
}

void LevelMap::bindOptions()
{
	const stage::Clip options = map()["optionMc"];
	options.hide();
	map()["optionBtn"].onPress([options] { options.show(); });
	options["btnClose"].onPress([options] { options.hide(); });
	options["commentMc"].onPress([this] { links.Ratingfun1(); });
	options["iosbtn"].onPress([this] { links.Moregamesfun(); });
	options["bEmail"].onPress([this] { links.fEmailClick("Write Your Issue With Game Name And Level:"); });

	map()["rate"].onPress([this] { links.Ratingfun1(); });
	map()["bEmail"].onPress([this] { links.fEmailClick("Write Your Issue With Game Name Ombrevale And Level:"); });
	map()["earnbtn"].onPress([this] { app.earnCoins(); });
	map()["Homebtn"].onPress([this] { app.VisFun(); });
	map()["muteBtn"].goTo(soundIsOn ? 1 : 2);
	map()["muteBtn"].onPress([this] { muteBtnfun(); });
}

void LevelMap::muteBtnfun()
{
	soundIsOn = !soundIsOn;
	record.set("bgsoundon", soundIsOn);
	map()["muteBtn"].goTo(soundIsOn ? 1 : 2);
}

/// The text stays until the next one, also while the map is away.
void LevelMap::tell(const std::string &text)
{
	status = text;
	map().find("txtInfo").setText(text);
}

void LevelMap::showPage(int page)
{
	const stage::Clip grid = map()["icon_clip1"];
	iconfrm = page;
	record.set("iconfrm", page);
	grid.goTo(page);
	grid.find("android").onPress([this] { app.androidfun(); });
	map()["L1"].show(page > 1);
	map()["L2"].show(page < grid.frames());
	checkstatus();
}

/// Icons that lie on other pages aren't there, and whatever is asked of them does nothing.
void LevelMap::checkstatus()
{
	for (int level = 1; level <= levels::count; ++level) {
		const stage::Clip icon = map()["icon_clip1"].find("a" + std::to_string(level));
		const bool unlocked = record.levelUnlocked(level);
		icon["mc"].goTo(record.levelCompleted(level) ? 3 : unlocked ? 2 : 1);
		icon["mcLock"].goTo(2);
		icon["mcLock"].show(!unlocked);
		icon.onPress([this, level] { gameSelected(level); });
	}
}

void LevelMap::checkLevelStatus()
{
	const stage::Clip preview = map()["icon_clip2"];
	const bool unlocked = record.levelUnlocked(gameno);
	preview.goTo(gameno);
	preview["mc.mcLock"].goTo(unlocked ? 1 : 2);
	preview["mc.mcLock"].show(!unlocked);
}

void LevelMap::gameSelected(int level)
{
	gameno = level;
	checkLevelStatus();
	checkGameEntryStatus();
}

void LevelMap::checkGameEntryStatus()
{
	if (!record.levelUnlocked(gameno)) {
		tell("please wait 1 minute from previous level completed time to entire game here");
		app.levelUnlockFun(gameno, [this, level = gameno](bool unlocked) { callBackFun(level, unlocked); });
		return;
	}
	record.unlockLevel(gameno);
	record.storeData1();
	tell("load game");
	loadGame();
}

void LevelMap::callBackFun(int level, bool unlocked)
{
	updateCoins();
	if (!unlocked)
		return;
	gameno = level;
	checkstatus();
	checkLevelStatus();
	loadGame();
}

/// The world counts its completed levels, and is completed itself with the last of them.
void LevelMap::updateCoins()
{
	if (const int completed = record.completedLevels()) {
		record.set("gCount1", completed);
		if (completed == levels::count)
			app.VeltoFin();
		record.storeData1();
	}
	app.CoinFun();
}

void LevelMap::loadGame()
{
	showLoading(true);
	loader.loadGraphics(gameno);
}

void LevelMap::showLoading(bool loading)
{
	map()["mcHider"].show(loading);
	map()["loadimg"].show(loading);
}

/// Play goes on without a network, but the player learns that there is none.
void LevelMap::getGameLoadTime()
{
	if (record.number("SnumLevelCompleted") >= gameno)
		return;
	loadTime = server.gettime({.time = [](auto) {},
		.failed =
			[this] { tell("internet required to retrive data from server so please enable mobile data or Wifi"); }});
}

/// The app may have died after it had paid for a play, and before the saved game was cleared. It is over all the same.
void LevelMap::endPaidPlay()
{
	engine::LevelRecord saved(app.device().files(), levels::level(gameno).record);
	if (saved.play() != 0 && saved.play() == record.number(paidPlay(gameno)))
		saved.clean();
}

void LevelMap::initLevel(const std::shared_ptr<const stage::Movie> &opened)
{
	endPaidPlay();
	movie = stage.make(opened);
	const stage::Clip gameMc = movie["gamecontainer.gameMc"];
	level = std::make_shared<engine::LevelEngine>(levels::level(gameno), stage, opened, gameMc, app);
	getGameLoadTime();
	map().goTo(levelScreen);
	map().add(movie);
	movie.every(59000, [this] { level->saveData(); });

	popupmc = stage.make(app.appMovie(), "popupMc1");
	popupmc.hide();
	popupmc["continu"].onPress([this] { app.continueFun(); });
	map().add(popupmc, {395.35, 246.85});

	gameMc.goTo("add");
}

void LevelMap::popMcFun()
{
	if (!level)
		return;
	app.device().sounds().stopAll();
	popupmc.show();
	level->saveData();
	level->pause();
}

void LevelMap::soundreset()
{
	popupmc.hide();
	if (level)
		level->resume();
}

void LevelMap::rootcallfunction()
{
	if (!level)
		return;
	level->saveData();
	if (movie["gamecontainer.gameMc"].label() == "cong")
		tell("levelComplete");
	app.device().sounds().stopAll();
	loadTime.reset();
	movie.discard();
	popupmc.discard();
	// It may be a button of the level that asks, so the level lasts until that has ended.
	map().after(0, [last = std::move(level)] {});
	map().goTo(mapScreen);
}

int LevelMap::getCoinsFromTime(int playSeconds)
{
	const int coins = reward(gameno, playSeconds, record.levelCompleted(gameno));
	record.completeLevel(gameno);
	record.addCoins(coins);
	record.set(paidPlay(gameno), level ? level->playNumber() : 0);
	updateCoins();
	return coins;
}

int LevelMap::reward(int level, int playSeconds, bool alreadyPlayed)
{
	constexpr int mostCoins = 100;
	constexpr std::int64_t VELTOS_MIN_WAIT_TIME = 900;
	if (level <= 3 && !alreadyPlayed)
		return mostCoins;
	if (playSeconds <= 0)
		return 0;
	const std::int64_t halfUp = (2 * mostCoins * VELTOS_MIN_WAIT_TIME + playSeconds) / (2 * std::int64_t(playSeconds));
	return int(std::min<std::int64_t>(mostCoins, halfUp));
}

}
