/*
 * Leads a player through one level, from the start scene to the ending. Each label of the game
 * clip calls a handler here, which binds the buttons of its screen or passes rooms, close-ups and
 * inner windows on to `rooms`. Progress in `play` triggers a save to `record`, and sharedfun()
 * brings it back from there, so the record must have been read before. Play, rooms and clock are
 * reset together, or an old game would leak into a new one.
 */
#include "engine/LevelEngine.h"

#include "device/Device.h"

#include <algorithm>

namespace engine {

LevelEngine::LevelEngine(
	const Level &level, stage::Stage &stage, std::shared_ptr<const stage::Movie> movie, stage::Clip gameMc, Host &host)
	: level(level), host(host), scenes(stage, std::move(movie), gameMc, host, Interface::of(level.generation)),
	  record(host.device().files(), level.record), play(level),
	  rooms(level, play, scenes, [this](const Ending &ending) { end(ending); }), soundmc(scenes)
{
	// This and the frame handlers below keep `this`, so the engine must stay at its address as
	// long as they can be called.
	play.progressed = [this] {
		++steps;
		saveSoon();
	};
	gameMc.stop();
	for (const std::string &label : gameMc.labels())
		gameMc.onFrame(label, [this, label] { showScene(label); });
}

void LevelEngine::showScene(const std::string &label)
{
	// A label that matches no branch does nothing, and "add" only passes on to the start scene.
	const SceneName scene(label);
	if (label == "add")
		scenes.goTo("start");
	else if (label == "start")
		startHandler();
	else if (label == "inst")
		instHandler();
	else if (label == "game")
		gameHandler();
	else if (label == "cong")
		congHandler();
	else if (scene.kind == "main")
		rooms.mainHandler(label);
	else if (scene.kind == "zoom")
		rooms.zoomHandler(label);
	else if (scene.kind == "iner")
		rooms.inerHandler(label);
}

// The start scene

void LevelEngine::startHandler()
{
	isEnding = false;
	scenes.updateCoins();
	bindLinks(scenes.gameMc);
	// Must come before sharedfun(), which restores nothing unless the record says that there is a
	// save.
	record.read();
	sharedfun();

	// The player can come back to this scene, so the dialog of the last visit goes before a new
	// one is made.
	mc_Indication.discard();
	mc_Indication = scenes.make("fgameIndicationUI");
	scenes.gameMc.add(mc_Indication, {404, 213});
	mc_Indication.hide();

	// Needs to load nothing, because sharedfun() has already restored the saved game.
	auto goOn = [this] {
		mc_Indication.hide();
		scenes.goTo("game");
	};
	for (const stage::Clip &around : {scenes.gameMc, mc_Indication}) {
		around["btnPlay"].touchAsOne(true);
		around["btnContinue"].touchAsOne(true);
		around["btnContinue"].onPress(goOn);
	}
	scenes["btnContinue"].show(record.isSaved());
	scenes["btnPlay"].onPress([this] { btnPlayclickfun(); });
	mc_Indication["btnPlay"].onPress([this] { newGame(); });
}

/// Nobody loses a game by one touch: with a save, the dialog asks first.
void LevelEngine::btnPlayclickfun()
{
	// It may be only now that the record can be read.
	record.read();
	if (!record.isSaved()) {
		newGame();
		return;
	}
	// The record has just been read again, so the state restored at the start of the scene may be
	// out of date; the dialog's continue button relies on this one.
	sharedfun();
	scenes["btnPlay"].onPress(nullptr);
	mc_Indication.show();
}

void LevelEngine::newGame()
{
	mc_Indication.hide();
	// Drops the saved game that sharedfun() has loaded, before the scene "game" can show it.
	resets();
	record.clean();
	scenes.goTo("game");
}

void LevelEngine::instHandler()
{
	scenes.updateCoins();
	bindLinks(scenes.gameMc);
	scenes["backbtn"].touchAsOne(true);
	scenes["backbtn"].onPress([this] { scenes.goTo("game"); });
}

/// Each screen has some of these.
void LevelEngine::bindLinks(stage::Clip around)
{
	const Pages &pages = host.pages();
	const std::string game = pages.level + std::to_string(level.number);
	around.find("Home_btn").onPress([this] { host.rootcallfunction(); });
	around.find("earnbtn").onPress([this] { host.earnCoins(); });
	around.find("android").onTap([this] { host.Moregamesfun(); });
	around.find("ios").onTap(opens(pages.developer));
	for (const char *name : {"Quorvelbtn", "mcMoreGames"})
		around.find(name).onPress([this] { host.Moregamesfun(); });
	around.find("google_btn").onPress(opens(pages.shareOnGoogle(game)));
	around.find("facebook_btn").onPress(opens(pages.shareOnFacebook(game, level.title)));
	around.find("twitter_btn").onPress(opens(pages.shareOnTwitter(game)));
}

stage::Action LevelEngine::opens(const std::string &page) const
{
	// The page is copied into the action, so callers may pass a temporary string.
	return [this, page] { host.device().browser().open(page); };
}

// The scene "game" and what stays around all others

void LevelEngine::gameHandler()
{
	// While this is set, saveSoon() saves and resume() brings the sound back; congHandler() clears
	// it.
	isPlaying = true;
	scenes.updateCoins();

	// The bar has to exist before bindButtons() and the clock reach for its parts.
	const stage::Clip bar = scenes.bar = scenes.make("fGamePlayUI");
	scenes["mcGamePlayUiContainer"].add(bar, {318.25, 136});
	bindButtons();

	scenes.effctsound = soundmc.bgsoundon = host.bgsoundon();
	soundmc.init();
	clock.interaction(scenes.gameMc, bar["timeText"]);
	rooms.start();
}

void LevelEngine::bindButtons()
{
	const stage::Clip bar = scenes.bar;
	bindLinks(scenes.gameMc);
	bindLinks(bar);
	const std::string walkthrough = host.pages().walkthrough + std::to_string(level.number);
	bar["WalkThroughMc"].onTap(opens(walkthrough));
	bar["commentMc"].onTap([this] { host.rateusFun(); });
	bar["btnMute"].onTap([this] { soundmc.soundActions(); });
	bar["pausebut"].onPress([this] { host.popMcFun(); });
	if (level.hasMoreGames)
		scenes["Orlek"].onPress([this] { host.Moregamesfun(); });
	scenes["helpbtn"].onPress(opens(scenes.interface.explainsTheGame ? host.pages().help : walkthrough));
	scenes["infrm_btn"].onTap([this] { infrmfun(); });
	const stage::Clip vhelp = scenes.find("vhelp");
	vhelp["backbtn"].onPress(opens(walkthrough));
	vhelp["closebtn"].onPress([vhelp] { vhelp.hide(); });
}

void LevelEngine::infrmfun()
{
	const stage::Clip button = scenes["infrm_btn"];
	button.goTo(button.frame() == 1 ? 2 : 1);
	button.toTop();
}

void LevelEngine::resume()
{
	// The clock goes on in any scene, but the sound only during play.
	clock.pausevar = false;
	if (isPlaying)
		soundmc.Soundinit();
}

// The end

void LevelEngine::end(const Ending &ending)
{
	// Several things may end the level while the wait below still runs; only the first counts,
	// until startHandler() clears the flag.
	if (isEnding)
		return;
	isEnding = true;
	if (ending.locksTouches)
		scenes.lockForGood();
	scenes.gameMc.after(ending.waitsMs, [this] {
		removel();
		// Comes before the change of scene, so that the lock set above doesn't last into "cong",
		// which has buttons of its own.
		scenes.unlock();
		scenes.goTo("cong");
	});
}

void LevelEngine::removel()
{
	host.device().sounds().stopAll();
	// From here on the count stands still, so congHandler() reckons with the time at the end of
	// play.
	clock.stop();
	rooms.stop();
	scenes.bar["btnMute"].onTap(nullptr);
	scenes.bar["pausebut"].onPress(nullptr);
}

void LevelEngine::congHandler()
{
	isPlaying = false;
	rooms.playFarewell();
	const int timeCount = clock.timeCount;
	const int coins = host.getCoinsFromTime(timeCount);
	const stage::Clip panel = scenes.make("fgameCong");
	scenes["congUI"].add(panel, {392.35, 242.4});
	panel["txtLCoins"].setText(std::to_string(coins));
	panel["txtCoins"].setText(std::to_string(host.totalCoins()));
	// Up to a quarter of an hour shines with all stars; each further minute costs one.
	const int minutesOver = timeCount <= 900 ? 0 : (timeCount - 900 + 59) / 60;
	// 900 seconds give frame 5, 901 to 960 give 4, 961 gives 3; from 1081 seconds on it stays at
	// 1.
	panel["starMc"].goTo(std::max(1, 5 - minutesOver));
	// A finished game leaves no save behind, so the start scene offers nothing to continue.
	resets();
	record.clean();
	panel["Homebtn"].onTap([this] { host.rootcallfunction(); });
	panel["playagnbtn"].onTap([this] { scenes.goTo("start"); });
}

// The record

void LevelEngine::resets()
{
	play.reset();
	rooms.reset();
	clock.timeCount = 0;
	scenes.volumse = 1;
}

void LevelEngine::sharedfun()
{
	// Resetting first lets this run twice in a row: items aren't added a second time, and
	// variables that the save doesn't mention are back at their beginning.
	resets();
	if (!record.isSaved())
		return;
	const LevelRecord::Progress progress = record.progress();
	clock.timeCount = progress.seconds;
	rooms.resumeAt(progress.scene);
	// Names and items that this level doesn't know are skipped, so the rest of such a save still
	// loads.
	for (const auto &[var, value] : progress.values)
		if (play.knows(var))
			play.set(var, value);
	for (int item : progress.items)
		if (level.items.contains(item))
			play.strip.add(item);
}

void LevelEngine::saveData()
{
	// Before the player has been in a room there is no place to return to, so no new progress is
	// kept, but the record is still written.
	if (!rooms.current().empty()) {
		LevelRecord::Progress progress{rooms.current(), clock.timeCount, play.values(), {}};
		// Goes by the order of the slots, so sharedfun() adds the items again in the same order.
		for (const Strip::Slot &slot : play.strip.slots())
			progress.items.push_back(slot.item);
		record.keep(progress, host.languge());
	}
	record.saveData();
}

/// What a player has reached is safe a moment later, whatever happens to the phone. The picture comes first.
void LevelEngine::saveSoon()
{
	// Each change replaces the save that is still waiting, so several changes in a row end in a
	// single one.
	saving.cancel();
	if (isPlaying)
		saving = scenes.gameMc.after(0, [this] { saveData(); });
}

// Empty for a variable that the level doesn't have, so callers can tell that from a value of 0.
std::optional<int> LevelEngine::value(const std::string &var) const
{
	return play.knows(var) ? std::optional(play.value(var)) : std::nullopt;
}

}
