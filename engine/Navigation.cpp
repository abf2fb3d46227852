/*
 * Reacts to each scene that players enter and to their taps in it, and decides which scene comes
 * next. A tap in gameMc reaches zoomFun(), which goes to another scene; mainHandler(),
 * zoomHandler() or inerHandler() sets that scene up by its label. Rooms and close-ups pass through
 * enterScene(), which records currentlabel and clears lastFrame, while inner windows leave both
 * alone, so that the scene behind a window stays known. downbtn leads to backFrame, closeBtn to
 * lastFrame.
 */
#include "engine/Navigation.h"

#include "engine/Surroundings.h"
#include "engine/Toys.h"

#include <algorithm>
#include <array>

namespace engine {

static constexpr int mostHotspots = 100;

// The callbacks capture this and reach mechanisms, which is built after stripView, so none may run
// before construction is over, and the object must stay where it is. A challenge opens through the
// scene that bears its number: 12 goes to zoom12, where zoomHandler() starts it.
Navigation::Navigation(const Level &level, Play &play, LevelStage &scenes, std::function<void(const Ending &)> ending)
	: level(level), play(play), scenes(scenes),
	  stripView(level, play, scenes,
		  {.view = [this](int item) { return view(item); },
			  .use = [this](std::size_t slot, stage::Clip clip) { use(slot, clip); }}),
	  mechanisms(level, play, scenes, stripView,
		  {.challenge = [this](int number) { this->scenes.goTo("zoom" + std::to_string(number)); },
			  .ending = std::move(ending)}),
	  challenge(level, play, scenes, stripView)
{
}

void Navigation::start()
{
	zoomOverlay = scenes.make("fgameZoom");
	scenes["zoomUI"].add(zoomOverlay, {434.75, 249.4});
	zoomOverlay.hide();
	showBarParts(true);
	backFrame.clear();
	lastFrame.clear();
	stripView.hideinventary();
	// Hotspots are heard here alone, and no hand gives away what is hidden.
	scenes.gameMc.onTap([this](const stage::Touch &touch) { zoomFun(touch.target.name()); }, stage::Pointer::arrow);
	// currentlabel outlives stop(), so play goes on where it stood; it is empty at first and after
	// reset().
	scenes.goTo(currentlabel.empty() ? "main1" : currentlabel);
}

void Navigation::stop()
{
	tidyStrip();
	stripView.stop();
	challenge.stop();
	zoomOverlay.hide();
	showBarParts(false);
	scenes.gameMc.onTap(nullptr);
}

void Navigation::resumeAt(const std::string &scene)
{
	// An inner window is no place to go on from, as lastFrame would not say what lies behind it: a
	// scene of kind iner gives main1.
	const std::string kind = SceneName(scene).kind;
	const bool isPlace = scenes.has(scene) && (kind == "main" || kind == "zoom");
	currentlabel = isPlace ? scene : "main1";
}

void Navigation::enterScene(const std::string &label)
{
	currentlabel = label;
	tidyStrip();
	zoomOverlay.show(SceneName(label).kind != "main");
	offerWays();
}

/// Arrows, and what leads back, look like buttons, though it is the scene around them that hears their touches.
void Navigation::offerWays() const
{
	for (const stage::Clip &around : {scenes.gameMc, zoomOverlay})
		for (const stage::Clip &way : around.children())
			if (const std::string name = way.name();
				name == "downbtn" || name == "closeBtn" || SceneName(name).kind.ends_with("main"))
				way.onTap([] {});
}

/// However a scene is left, the item that was in use there is back in its slot, unless it has served.
void Navigation::tidyStrip()
{
	// The order matters: showAll() unhides the items, inerwindowfun() then drops the spent ones,
	// and rearrange() follows both because they change the slots.
	stripView.letGo();
	play.strip.showAll();
	play.inerwindowfun();
	stripView.rearrange();
	lastFrame.clear();
}

void Navigation::mainHandler(const std::string &label)
{
	enterScene(label);
	offerToys(scenes);
	offerSights(scenes);
	for (int number = 1; number <= mostHotspots; ++number) {
		const stage::Clip highlight = scenes.find("hzoom" + std::to_string(number));
		highlight.takeTouches(false);
		highlight["mc"].hide();
	}
	const stage::Clip hint = scenes["hint_btn"];
	hint.onTap([this, hint] {
		scenes.playsound("click");
		showHighlights(true);
		hint.after(1000, [this] { showHighlights(false); });
	});
	for (const Row &row : level.rows)
		if (row.room == label) {
			scenes[row.scene].show(!play.isDone(row));
			mechanisms.startInRoom(row, !challenge.isLeadingBack());
			// Here the clues count on entering the room, so the hint can be ready at the first
			// close-up; otherwise zoomHandler() sets this, too late for that visit's hint.
			if (level.cluesMeetInRooms && play.hasClues(row))
				play.set(row.cluesKnown);
		}
}

void Navigation::showHighlights(bool visible)
{
	// A highlight follows its hotspot: while zoom3 is hidden, hzoom3 is left as it is.
	for (int number = 1; number <= mostHotspots; ++number)
		if (scenes.find("zoom" + std::to_string(number)).visible())
			scenes.find("hzoom" + std::to_string(number))["mc"].show(visible);
}

void Navigation::zoomHandler(const std::string &label)
{
	enterScene(label);
	const int number = SceneName(label).number;
	// Challenges come before rows: a number found here never reaches the row code below.
	if (level.challenges.contains(number)) {
		const Row *guard = level.guardOf(number);
		backFrame = guard ? guard->room : "main1";
		showSurroundings(scenes.gameMc, backFrame);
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
	showSurroundings(scenes.gameMc, backFrame);
	// The hint is offered before cluesKnown is set. On the first visit with all clues,
	// knowsClues() still reads 0 and gives false; the set() below makes it true for the next
	// visit.
	if (row->hasHint)
		offerHint(scenes["hint_btn"], play.knowsClues(*row));
	if (play.hasClues(*row))
		play.set(row->cluesKnown);
	mechanisms.start(*row);
}

void Navigation::showRoomIn(const stage::Clip &picture, const std::string &room) const
{
	for (const Row &row : level.rows)
		if (row.room == room)
			mechanisms.showStateIn(picture, row);
}

/// What has been opened, set in or taken in a room shows so behind its close-ups too.
void Navigation::showSurroundings(const stage::Clip &closeUp, const std::string &room) const
{
	for (const char *part : {surroundings::behind, surroundings::company})
		showRoomIn(closeUp.find(part), room);
}

void Navigation::showDoneIn(const stage::Clip &scene) const
{
	const Row *thing = level.row(scene.label());
	const std::string room = thing ? thing->room : scene.label();
	showRoomIn(scene, room);
	showSurroundings(scene, room);
}

void Navigation::inerHandler(const std::string &label)
{
	// Without enterScene(), currentlabel stays on the scene behind, lastFrame is kept for
	// closeBtn, and the viewed item remains hidden in the strip.
	zoomOverlay.hide();
	showBarParts(false);
	offerWays();
	if (const Row *row = level.row(label))
		mechanisms.start(*row);
}

void Navigation::playFarewell()
{
	const stage::Clip farewell = scenes.find(surroundings::farewell);
	for (const Row &row : level.rows)
		if (row.ending) {
			showSurroundings(farewell, row.room);
			mechanisms.showStateIn(farewell, row);
		}
	farewell.onFrame(farewell.frames(), [farewell] { farewell.stop(); });
	farewell.play();
}

void Navigation::zoomFun(const std::string &name)
{
	constexpr std::array<std::pair<const char *, const char *>, 3> otherNames = {
		{{"bmain1", "main1"}, {"dmain3", "main3"}, {"zoom21A", "zoom22"}}};
	if (name == "downbtn" || name == "closeBtn") {
		showBarParts(true);
		return moveTo(name == "downbtn" ? backFrame : lastFrame);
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
		scenes.host.getlabelval();
	}
}

void Navigation::moveTo(const std::string &scene)
{
	scenes.playsound("arrowsnd");
	scenes.goTo(scene);
}

/// What players are to do is said until they go up close, and again when they turn back.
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
	// Viewing another item from inside a window opens nothing, or lastFrame would name the window
	// instead of the scene behind it.
	if (SceneName(scenes.scene()).kind == "iner")
		return true;
	lastFrame = scenes.scene();
	play.strip.hide(item);
	stripView.rearrange();
	scenes.goTo(window->scene);
	return true;
}

void Navigation::use(std::size_t slot, stage::Clip clip)
{
	if (const Row *row = level.row(scenes.scene()))
		mechanisms.place(*row, slot, clip);
}

}
