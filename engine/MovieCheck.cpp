#include "engine/MovieCheck.h"

#include "engine/LevelStage.h"

#include <algorithm>
#include <array>
#include <set>

namespace engine {

/// These may lie around several scenes. All else ends with its own, and the code that runs for it relies on that.
static constexpr std::array lasting = {"Home_btn", "Orlek", "_tween1", "btnPlay", "closeBtn", "congUI", "downbtn",
	"earnbtn", "helpbtn", "infrm_btn", "mcContent", "mcGamePlayUiContainer", "mcSkip", "pauseMc", "reset_btn",
	"skip_btn", "txtCoins", "txtCoins1", "vhelp", "zoomUI"};

std::vector<std::string> scenesOf(const Level &level)
{
	std::vector<std::string> scenes = {"add", "start", "game"};
	for (const Row &row : level.rows) {
		if (!row.room.empty() && std::ranges::find(scenes, row.room) == scenes.end())
			scenes.push_back(row.room);
		scenes.push_back(row.scene);
	}
	for (const auto &[number, challenge] : level.challenges)
		if (level.guardOf(number))
			scenes.push_back("zoom" + std::to_string(number));
	scenes.emplace_back("cong");
	return scenes;
}

static void need(bool isRight, const std::string &scene, const std::string &fault)
{
	if (!isRight)
		throw stage::MovieError("In the scene " + scene + ' ' + fault + '.');
}

/// A dial passes over its last frame. One without the face of its answer never opens, and one that always shows the
/// same can't be turned.
static void checkDials(const Row &row, stage::Clip lock)
{
	const auto *dials = std::get_if<DialLock>(&row.mechanism);
	for (std::size_t number = 1; dials && number <= dials->answer.size(); ++number) {
		const int fewest = std::max(2, dials->answer[number - 1]);
		if (const stage::Clip dial = lock.find('q' + std::to_string(number)))
			need(dial.frames() > fewest, row.scene, "a dial has too few faces");
	}
}

/// The last frame on which a thing waits for the player.
static int lastWait(const Row &row)
{
	int frame = 1;
	if (const auto *trigger = std::get_if<TapTrigger>(&row.mechanism); trigger && !trigger->pieces.empty())
		frame = frames::allPieces;
	if (const auto *placement = std::get_if<Placement>(&row.mechanism))
		for (const Socket &socket : placement->sockets)
			frame = std::max(frame, socket.frame);
	return std::max({frame, row.checkpoint ? row.checkpoint->frame : 0, row.halt ? row.halt->frame : 0});
}

/// Touches are locked while a thing opens, and come back on its last frame. What dials or a touch open plays from the
/// label "a1" on.
static void checkOpening(const Row &row, stage::Clip thing)
{
	need(!thing || !row.opens() || thing.frames() > lastWait(row), row.scene, thing.name() + " never opens");
	if (!std::holds_alternative<DialLock>(row.mechanism) && !std::holds_alternative<TapTrigger>(row.mechanism))
		return;
	const std::vector<std::string> labels = thing.labels();
	need(!thing || std::ranges::find(labels, "a1") != labels.end(), row.scene, thing.name() + " has no label a1");
}

static void checkScenes(const Level &level, stage::Clip gameMc)
{
	std::set<std::string> scenes;
	std::vector<stage::Clip> before;
	for (int frame = 1; frame <= gameMc.frames(); ++frame) {
		gameMc.goTo(frame);
		const std::string scene = gameMc.label();
		scenes.insert(scene);
		for (const stage::Clip &clip : before)
			need(!clip || std::ranges::find(lasting, clip.name()) != lasting.end(), scene,
				clip.name() + " is left over from the scene before");
		before = gameMc.children();
		if (const Row *row = level.row(scene)) {
			const stage::Clip thing = gameMc.find(level.clipOf(*row));
			checkDials(*row, thing);
			checkOpening(*row, thing);
		}
	}
	for (const std::string &label : gameMc.labels())
		need(scenes.contains(label), label, "something else shows, because they share a frame");
	for (const std::string &scene : scenesOf(level))
		if (!scenes.contains(scene))
			throw stage::MovieError("It lacks the scene " + scene + '.');
}

void checkMovie(const Level &level, const std::shared_ptr<const stage::Movie> &movie)
{
	stage::Stage rehearsal;
	const stage::Clip scenes = rehearsal.make(movie).find("gamecontainer");
	const std::vector<std::string> labels = scenes.labels();
	if (std::ranges::find(labels, "velto" + std::to_string(level.number)) == labels.end())
		throw stage::MovieError("It is the movie of something else.");
	checkScenes(level, scenes.find("gameMc"));
}

}
