#include "engine/LevelEngine.h"

#include "device/Device.h"
#include "device/Links.h"

#include <algorithm>
#include <array>

namespace engine {

static constexpr int mostHotspots = 100;

static std::string clockText(int seconds)
{
	auto padded = [](int value) { return (value < 10 ? "0" : "") + std::to_string(value); };
	return padded(seconds / 60) + ":" + padded(seconds % 60);
}

LevelEngine::LevelEngine(
	const Level &level, stage::Stage &stage, std::shared_ptr<const stage::Movie> movie, stage::Clip gameMc, Host &host)
	: level(level), host(host), scenes(stage, std::move(movie), gameMc, host),
	  record(host.device().files(), level.record), play(level),
	  strip(level, play, scenes,
		  {.view = [this](int item) { return view(item); },
			  .use = [this](int item, stage::Clip slot) { use(item, slot); }}),
	  mechanisms(level, play, scenes, strip,
		  {.challenge = [this](int number) { scenes.goTo("zoom" + std::to_string(number)); },
			  .ending = [this](const Ending &ending) { end(ending); }}),
	  challenge(level, play, scenes, strip), soundmc(scenes, level.generation)
{
	gameMc.stop();
	for (const std::string &label : gameMc.labels())
		gameMc.onFrame(label, [this, label] { showScene(label); });
}

void LevelEngine::showScene(const std::string &label)
{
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
		mainHandler(label);
	else if (scene.kind == "zoom")
		zoomHandler(label);
	else if (scene.kind == "iner")
		inerHandler(label);
}

// The start scene

void LevelEngine::startHandler()
{
	scenes.unlock();
	isPlaying = false;
	isEnding = false;
	updateCoins();
	bindLinks(scenes.gameMc);
	sharedfun();

	mc_Indication.discard();
	mc_Indication = scenes.make(level.generation == 1 ? "fgameIndicationUI" : "fgameIndicationUI_1");
	scenes.gameMc.add(mc_Indication, {404, 213});
	mc_Indication.hide();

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
	if (!record.isSaved()) {
		newGame();
		return;
	}
	scenes["btnPlay"].onPress(nullptr);
	mc_Indication.show();
}

void LevelEngine::newGame()
{
	mc_Indication.hide();
	resets();
	record.clean();
	scenes.goTo("game");
}

void LevelEngine::instHandler()
{
	updateCoins();
	bindLinks(scenes.gameMc);
	scenes["backbtn"].touchAsOne(true);
	scenes["backbtn"].onPress([this] { scenes.goTo("game"); });
}

void LevelEngine::bindLinks(stage::Clip around)
{
	auto opens = [this](
					 const std::string &address) { return [this, address] { host.device().browser().open(address); }; };
	const Pages &pages = host.pages();
	const std::string game = device::encoded(pages.level + std::to_string(level.number));
	around["Home_btn"].onPress([this] { host.rootcallfunction(); });
	around["earnbtn"].onPress([this] { host.earnCoins(); });
	around["android"].onTap([this] { host.Moregamesfun(); });
	around["ios"].onTap(opens(pages.developer));
	for (const char *name : {"Quorvelbtn", "mcMoreGames", "Orlek"})
		around[name].onPress([this] { host.Moregamesfun(); });
	around["google_btn"].onPress(opens(pages.googleShare + "?url=" + game));
	around["facebook_btn"].onPress(opens(pages.facebookShare + "?u=" + game + "&t=" + device::encoded(level.title)));
	around["twitter_btn"].onPress(opens(pages.twitterShare + "?status=" + game));
}

void LevelEngine::updateCoins()
{
	scenes["txtCoins"].setText(std::to_string(host.totalCoins()));
}

// The scene "game" and what stays around all others

void LevelEngine::gameHandler()
{
	isPlaying = true;
	isEnding = false;
	updateCoins();

	const std::string twin = level.generation == 1 ? "" : "_1";
	const stage::Clip bar = scenes.bar = scenes.make("fGamePlayUI" + twin);
	scenes["mcGamePlayUiContainer"].add(bar, {318.25, 136});
	zoomOverlay = scenes.make("fgameZoom" + twin);
	scenes["zoomUI"].add(zoomOverlay, {434.75, 249.4});

	bindLinks(scenes.gameMc);
	bindLinks(bar);
	const std::string walkthrough = host.pages().walkthrough + std::to_string(level.number);
	const std::string help = level.generation == 1 ? walkthrough : host.pages().help;
	bar["WalkThroughMc"].onTap([this, walkthrough] { host.device().browser().open(walkthrough); });
	bar["commentMc"].onTap([this] { host.rateusFun(); });
	bar["btnMute"].onTap([this] { soundmc.soundActions(); });
	bar["pausebut"].onPress([this] { host.popMcFun(); });
	scenes["helpbtn"].onPress([this, help] { host.device().browser().open(help); });
	scenes["infrm_btn"].onTap([this] { infrmfun(); });
	const stage::Clip vhelp = scenes["vhelp"];
	vhelp["backbtn"].onPress([this, walkthrough] { host.device().browser().open(walkthrough); });
	vhelp["closebtn"].onPress([vhelp] { vhelp.hide(); });

	backFrame.clear();
	lastFrame.clear();
	scenes.effctsound = soundmc.bgsoundon = host.bgsoundon();
	soundmc.init();
	interaction();
	strip.hideinventary();
	scenes.gameMc.onTap([this](const stage::Touch &touch) { zoomFun(touch.target.name()); });
	scenes.goTo(currentlabel);
}

void LevelEngine::interaction()
{
	pausevar = false;
	clock.cancel();
	clock = scenes.gameMc.every(1000, [this] { timerfun(); });
	scenes.bar["timeText"].setText(isSaved ? clockText(timeCount) : "0:0");
}

void LevelEngine::timerfun()
{
	if (pausevar)
		return;
	++timeCount;
	scenes.bar["timeText"].setText(clockText(timeCount));
}

void LevelEngine::infrmfun()
{
	const stage::Clip button = scenes["infrm_btn"];
	button.goTo(button.frame() == 1 ? 2 : 1);
	button.toTop();
}

void LevelEngine::resume()
{
	pausevar = false;
	if (isPlaying)
		soundmc.Soundinit();
}

// Rooms, close-ups and inner windows

void LevelEngine::saveScene(const std::string &label)
{
	currentlabel = label;
	isSaved = true;
	tidyStrip();
	zoomOverlay.show(SceneName(label).kind == "zoom");
}

void LevelEngine::mainHandler(const std::string &label)
{
	saveScene(label);
	for (int number = 1; number <= mostHotspots; ++number) {
		const stage::Clip highlight = scenes["hzoom" + std::to_string(number)];
		highlight.takeTouches(false);
		highlight["mc"].hide();
	}
	scenes["hint_btn"].onTap([this] {
		scenes.playsound("click");
		showHighlights(true);
		scenes.gameMc.after(1000, [this] { showHighlights(false); });
	});
	for (const Row &row : level.rows)
		if (row.room == label) {
			scenes[row.scene].show(!play.isDone(row));
			mechanisms.showInRoom(row);
		}
}

void LevelEngine::showHighlights(bool visible)
{
	for (int number = 1; number <= mostHotspots; ++number)
		if (scenes["zoom" + std::to_string(number)].visible())
			scenes["hzoom" + std::to_string(number)]["mc"].show(visible);
}

void LevelEngine::zoomHandler(const std::string &label)
{
	saveScene(label);
	const int number = SceneName(label).number;
	if (number == 61 || number == 62) {
		const Row *guard = level.guardOf(number);
		backFrame = guard ? guard->room : "main1";
		challenge.start(number);
		return;
	}
	const Row *row = level.row(label);
	if (!row) {
		const auto empty = std::find_if(level.emptyScenes.begin(), level.emptyScenes.end(),
			[&](const auto &scene) { return scene.first == label; });
		backFrame = empty == level.emptyScenes.end() ? "main1" : empty->second;
		return;
	}
	backFrame = row->room;
	const stage::Clip hint = scenes["hint_btn"];
	hint.show(row->hasHint && play.knowsClues(*row));
	hint.onTap([hint] { toggleHint(hint); });
	if (play.hasClues(*row))
		play.set(row->cluesKnown);
	mechanisms.start(*row);
}

void LevelEngine::inerHandler(const std::string &label)
{
	zoomOverlay.hide();
	if (const Row *row = level.row(label))
		mechanisms.start(*row);
}

/// However a scene is left, the item that was in use there is back in its slot, unless it has served.
void LevelEngine::tidyStrip()
{
	strip.letGo();
	play.strip.showAll();
	play.inerwindowfun();
	strip.rearrange();
	if (!lastFrame.empty())
		showBarParts(true);
	lastFrame.clear();
}

bool LevelEngine::view(int item)
{
	const Row *window = level.window(item);
	if (!window)
		return false;
	if (SceneName(scenes.scene()).kind == "iner")
		return true;
	showBarParts(false);
	const std::string from = scenes.scene();
	play.strip.hide(item);
	strip.rearrange();
	scenes.goTo(window->scene);
	lastFrame = from;
	return true;
}

void LevelEngine::use(int item, stage::Clip slot)
{
	if (const Row *row = level.row(scenes.scene()))
		mechanisms.place(*row, item, slot);
}

void LevelEngine::zoomFun(const std::string &name)
{
	constexpr std::array<std::pair<const char *, const char *>, 3> otherNames = {
		{{"bmain1", "main1"}, {"dmain3", "main3"}, {"zoom21A", "zoom22"}}};
	if (name == "downbtn") {
		showBarParts(true);
		moveTo(backFrame);
		return;
	}
	if (name == "closeBtn") {
		moveTo(lastFrame);
		return;
	}
	for (const auto &[other, scene] : otherNames)
		if (name == other)
			return moveTo(scene);
	const std::string kind = SceneName(name).kind;
	if (!scenes.has(name) || (kind != "main" && kind != "zoom"))
		return;
	moveTo(name);
	if (kind == "zoom") {
		showBarParts(false);
		host.getlabelval();
	}
}

void LevelEngine::moveTo(const std::string &scene)
{
	scenes.playsound("arrowsnd");
	scenes.goTo(scene);
}

void LevelEngine::showBarParts(bool visible)
{
	for (const char *name : {"mcNewGameInfotxt", "mcNewGameInfo", "bar"})
		scenes.bar[name].show(visible);
}

// The end

void LevelEngine::end(const Ending &ending)
{
	if (isEnding)
		return;
	isEnding = true;
	if (ending.locksTouches)
		scenes.lockForGood();
	scenes.gameMc.after(ending.waitsMs, [this] {
		removel();
		scenes.unlock();
		scenes.goTo("cong");
	});
}

void LevelEngine::removel()
{
	strip.letGo();
	host.device().sounds().stopAll();
	clock.cancel();
	scenes.gameMc.onRelease(nullptr);
	scenes.gameMc.onTap(nullptr);
	for (std::size_t slot = 1; slot <= Strip::size; ++slot)
		scenes["mcContent.mcContainer"]["i" + std::to_string(slot)].onPress(nullptr);
	scenes.bar["btnMute"].onTap(nullptr);
	scenes.bar["pausebut"].onPress(nullptr);
}

void LevelEngine::congHandler()
{
	isPlaying = false;
	zoomOverlay.hide();
	soundmc.closefun();
	const int coins = host.getCoinsFromTime(timeCount);
	const stage::Clip panel = scenes.make(level.generation == 1 ? "fgameCong" : "fgameCong_1");
	scenes["congUI"].add(panel, {392.35, 242.4});
	panel["txtLCoins"].setText(std::to_string(coins));
	panel["txtCoins"].setText(std::to_string(host.totalCoins()));
	updateCoins();
	// Up to a quarter of an hour shines with all stars; each further minute costs one.
	const int minutesOver = timeCount <= 900 ? 0 : (timeCount - 900 + 59) / 60;
	panel["starMc"].goTo(std::max(1, 5 - minutesOver));
	scenes.enabletrue();
	resets();
	record.clean();
	panel["Homebtn"].onTap([this] { host.rootcallfunction(); });
	panel["playagnbtn"].onTap([this] { scenes.goTo("start"); });
}

// The record

void LevelEngine::resets()
{
	play.reset();
	currentlabel = "main1";
	timeCount = 0;
	scenes.volumse = 1;
	isSaved = false;
}

void LevelEngine::sharedfun()
{
	resets();
	if (!record.isSaved())
		return;
	const LevelRecord::Progress progress = record.progress();
	isSaved = true;
	timeCount = progress.seconds;
	if (isPlayable(progress.scene))
		currentlabel = progress.scene;
	for (const auto &[var, value] : progress.values)
		if (play.knows(var))
			play.set(var, std::max(0, value));
	for (int item : progress.items)
		if (item >= 1 && item <= int(level.items.size()))
			play.strip.add(item);
}

bool LevelEngine::isPlayable(const std::string &label) const
{
	const SceneName scene(label);
	return scenes.has(label) && (scene.kind == "main" || scene.kind == "zoom");
}

void LevelEngine::saveData()
{
	if (isSaved) {
		LevelRecord::Progress progress{currentlabel, timeCount, play.values(), {}};
		for (const Strip::Slot &slot : play.strip.slots())
			progress.items.push_back(slot.item);
		record.keep(progress, host.languge());
	}
	record.saveData();
}

std::optional<int> LevelEngine::value(const std::string &var) const
{
	return play.knows(var) ? std::optional(play.value(var)) : std::nullopt;
}

}
