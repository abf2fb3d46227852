#include "engine/Navigation.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {

static constexpr int mostHotspots = 100;

Navigation::Navigation(const Level &level, Play &play, LevelStage &scenes, std::function<void(const Ending &)> ending)
	: level(level), play(play), scenes(scenes),
	  strip(level, play, scenes,
		  {.view = [this](int item) { return view(item); },
			  .use = [this](int item, stage::Clip slot) { use(item, slot); }}),
	  mechanisms(level, play, scenes, strip,
		  {.challenge = [this](int number) { this->scenes.goTo("zoom" + std::to_string(number)); },
			  .ending = std::move(ending),
			  .exit = [this] { zoomOverlay.hide(); }}),
	  challenge(level, play, scenes, strip)
{
}

void Navigation::start()
{
	zoomOverlay = scenes.make("fgameZoom");
	scenes["zoomUI"].add(zoomOverlay, {434.75, 249.4});
	zoomOverlay.hide();
	backFrame.clear();
	lastFrame.clear();
	sights.clear();
	strip.hideinventary();
	mechanisms.startAnew();
	scenes.gameMc.onTap([this](const stage::Touch &touch) { zoomFun(touch.target.name()); });
	scenes.goTo(currentlabel.empty() ? "main1" : currentlabel);
}

void Navigation::stop()
{
	tidyStrip();
	strip.stop();
	challenge.stop();
	zoomOverlay.hide();
	showBarParts(false);
	scenes.gameMc.onTap(nullptr);
}

void Navigation::resumeAt(const std::string &scene)
{
	const std::string kind = SceneName(scene).kind;
	const bool isPlace = scenes.has(scene) && (kind == "main" || kind == "zoom");
	currentlabel = isPlace ? scene : "main1";
}

void Navigation::saveScene(const std::string &label)
{
	currentlabel = label;
	tidyStrip();
	const bool isRoom = SceneName(label).kind == "main";
	zoomOverlay.show(!isRoom);
	showBarParts(isRoom);
}

/// However a scene is left, the item that was in use there is back in its slot, unless it has served.
void Navigation::tidyStrip()
{
	strip.letGo();
	play.strip.showAll();
	play.inerwindowfun();
	strip.rearrange();
	lastFrame.clear();
}

void Navigation::mainHandler(const std::string &label)
{
	saveScene(label);
	mechanisms.leaveLock();
	offerToys(scenes);
	offerSights(scenes, [this](const std::string &lock) { sights.insert(lock); });
	for (int number = 1; number <= mostHotspots; ++number) {
		const stage::Clip highlight = scenes.find("hzoom" + std::to_string(number));
		highlight.takeTouches(false);
		highlight["mc"].hide();
	}
	const stage::Clip hint = scenes["hint_btn"];
	hint.onTap([this, hint] {
		scenes.playsound("click");
		showHighlights();
		hint.after(1000, [this] { fadeHighlights(); });
	});
	for (const Row &row : level.rows)
		if (row.room == label) {
			scenes[row.scene].show(!play.isDone(row));
			mechanisms.showInRoom(row);
			if (level.cluesMeetInRooms && play.hasClues(row))
				play.set(row.cluesKnown);
		}
}

// What a highlight shows: here is something to do, or not yet, or nothing new.
static constexpr int sparkles = 1;
static constexpr int waits = 2;
static constexpr int isKnown = 3;

/// It springs up and turns, which catches the eye of somebody who looks elsewhere.
static void sparkle(stage::Clip highlight)
{
	highlight.show();
	highlight.scaleTo(0.2, 0.2);
	highlight.rotateTo(0);
	highlight.glide({.alpha = 1}, 0);
	highlight.glide({.scaleX = 1, .scaleY = 1}, 0.4, stage::Ease::backOut);
	if (highlight.frame() != isKnown)
		highlight.glide({.rotation = 90}, 1, stage::Ease::linear);
}

/// Those of all things that are still of use in this room.
std::vector<stage::Clip> Navigation::highlights() const
{
	std::vector<stage::Clip> found;
	for (int number = 1; number <= mostHotspots; ++number)
		if (scenes.find("zoom" + std::to_string(number)).visible())
			found.push_back(scenes["hzoom" + std::to_string(number)]["mc"]);
	return found;
}

void Navigation::showHighlights()
{
	fading.cancel();
	bool hasWork = false;
	for (const stage::Clip &highlight : highlights()) {
		const Row *row = level.row(highlight.parent().name().substr(1));
		highlight.goTo(row && play.isWaiting(*row) ? waits : row && play.hasToldAll(*row) ? isKnown : sparkles);
		hasWork = hasWork || highlight.frame() == sparkles;
		sparkle(highlight);
	}
	if (!hasWork)
		pointOut();
}

void Navigation::fadeHighlights()
{
	constexpr double seconds = 1;
	for (const stage::Clip &highlight : highlights())
		highlight.glide({.alpha = 0}, seconds, stage::Ease::linear);
	fading = scenes.gameMc.after(1000 * seconds, [this] {
		for (const stage::Clip &highlight : highlights())
			highlight.hide();
	});
}

/// Nothing can be done in this room: it shows the way to the nearest one where something can.
void Navigation::pointOut() const
{
	std::map<int, std::vector<stage::Clip>> ways;
	for (const stage::Clip &way : scenes.gameMc.children())
		if (const SceneName name(way.name()); name.kind.ends_with("main"))
			ways[play.roomsToWork(name.number)].push_back(way);
	if (ways.empty())
		return;
	for (const stage::Clip &way : ways.begin()->second) {
		way.glow({.colour = 0xFFE08A, .blur = 16});
		way.after(1000, [way] { way.noGlow(); });
		giveWay({{way, way.at()}});
	}
}

void Navigation::zoomHandler(const std::string &label)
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
	if (row->hasHint)
		offerHint(scenes["hint_btn"], play.knowsClues(*row), sights.contains(row->scene));
	if (play.hasClues(*row))
		play.set(row->cluesKnown);
	mechanisms.start(*row);
}

void Navigation::inerHandler(const std::string &label)
{
	zoomOverlay.hide();
	showBarParts(false);
	closeHome = scenes["closeBtn"].at();
	if (const Row *row = level.row(label))
		mechanisms.start(*row);
}

void Navigation::showExit()
{
	for (const Row &row : level.rows)
		if (row.ending)
			mechanisms.showInRoom(row);
}

void Navigation::zoomFun(const std::string &name)
{
	constexpr std::array<std::pair<const char *, const char *>, 3> otherNames = {
		{{"bmain1", "main1"}, {"dmain3", "main3"}, {"zoom21A", "zoom22"}}};
	if (name == "downbtn")
		return moveTo(backFrame);
	if (name == "closeBtn") {
		if (const Row *window = level.row(scenes.scene()))
			mechanisms.takeAlong(*window);
		return moveTo(lastFrame);
	}
	for (const auto &[other, scene] : otherNames)
		if (name == other)
			return moveTo(scene);
	const std::string kind = SceneName(name).kind;
	if (!scenes.has(name) || (kind != "main" && kind != "zoom"))
		return;
	moveTo(name);
	if (kind == "zoom")
		scenes.host.getlabelval();
}

void Navigation::moveTo(const std::string &scene)
{
	scenes.playsound("arrowsnd");
	scenes.goTo(scene);
}

/// What players are to do there is said in the rooms, where it covers nothing.
void Navigation::showBarParts(bool visible)
{
	for (const char *name : {"mcNewGameInfotxt", "mcNewGameInfo", "bar"})
		scenes.bar[name].show(visible);
}

bool Navigation::view(int item)
{
	const Row *window = level.window(item);
	if (!window)
		return false;
	if (SceneName(scenes.scene()).kind == "iner") {
		// The open window has to be closed first, and says how.
		sayNo({{scenes["closeBtn"], closeHome}});
		return true;
	}
	lastFrame = scenes.scene();
	play.strip.hide(item);
	strip.rearrange();
	scenes.goTo(window->scene);
	return true;
}

void Navigation::use(int item, stage::Clip slot)
{
	if (const Row *row = level.row(scenes.scene()))
		mechanisms.place(*row, item, slot);
	else
		pointCloser(slot);
}

/// Things take items only up close. In the room the one under the item stirs, and as long as there is something to do,
/// it sparkles and then comes closer.
void Navigation::pointCloser(stage::Clip slot)
{
	const stage::Point at = slot.bounds().middle();
	const Row *nearest = nullptr;
	std::pair least = {true, double(stage::Stage::width)};
	for (const Row &row : level.rows) {
		const stage::Clip hotspot = row.room == scenes.scene() ? scenes[row.scene] : stage::Clip();
		const stage::Point middle = hotspot.bounds().middle();
		const std::pair distance = {!hotspot.visible(), std::hypot(middle.x - at.x, middle.y - at.y)};
		if (hotspot.overlaps(slot) && distance < least) {
			nearest = &row;
			least = distance;
		}
	}
	if (!nearest)
		return;
	mechanisms.refuse(*nearest);
	if (!scenes[nearest->scene].visible())
		return;
	const stage::Clip highlight = scenes['h' + nearest->scene]["mc"];
	highlight.goTo(sparkles);
	sparkle(highlight);
	highlight.after(400, [this, scene = nearest->scene] { zoomFun(scene); });
}

}
