/*
 * Draws a level's movie as a row of labelled frames: the start, the rooms, the table's rows, the
 * challenges and the end. The list of labels is made first, and a label's place in it is its frame
 * number. Scenes are drawn by way of attempt(), which collects failures instead of stopping, and
 * make() throws them together. The object keeps references to the table, the scenery, the words
 * and the sources, so these must outlive it.
 */
#include "movies/LevelMovie.h"

#include "engine/Strip.h"
#include "movies/boards/BoardArt.h"
#include "movies/sceneries/LevelCheck.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

// Members are made in the order in which the class declares them, not in the order written here.
// The pen needs the document, the clues need the pen, and later helpers need earlier ones, so
// moving a field in the class could hand out something not made yet.
LevelMovie::LevelMovie(Sources &sources, const Words &words, const engine::Level &level, const Scenery &scenery)
	: sources(sources), words(words), level(level), scenery(scenery), pen(document, sources),
	  clues(pen, level, scenery), things(pen, clues, level, scenery), interface(sources, level.generation),
	  rooms(pen, clues, things, interface, level, scenery), surroundings(pen.props, clues, things, rooms, scenery),
	  closeUps(pen.props, clues, things, rooms, surroundings, interface, scenery),
	  windows(pen, clues, things, interface, level, scenery)
{
	labels = {"add", "start", "game"};
	for (const Room &room : scenery.rooms)
		labels.push_back(room.label);
	for (const engine::Row &row : level.rows)
		labels.push_back(row.scene);
	for (const auto &[number, challenge] : level.challenges)
		labels.push_back("zoom" + std::to_string(number));
	labels.emplace_back("cong");
}

int LevelMovie::frameOf(const std::string &scene) const
{
	// Frames count from 1: "add" is 1, "start" is 2, "game" is 3 and the first room is 4. An
	// unknown name gives the number after the last frame.
	return int(std::find(labels.begin(), labels.end(), scene) - labels.begin()) + 1;
}

void LevelMovie::attempt(const std::string &part, const std::function<void()> &work)
{
	try {
		work();
	} catch (const std::exception &error) {
		const std::string mistake = "Level " + std::to_string(level.number) + ", " + part + ": " + error.what();
		// What is seen in several scenes is named for the first one.
		if (mistakes.find(error.what()) == mistakes.npos)
			mistakes += (mistakes.empty() ? "" : "\n") + mistake;
	}
}

void LevelMovie::drawScene(const std::string &label, const std::function<void(pugi::xml_node scene)> &draw)
{
	// The frame is looked up inside the attempt, so a failure there is noted under this label too.
	attempt(label, [&] { draw(Pen::frame(gameMc, frameOf(label))); });
}

Document LevelMovie::make()
{
	// Drawing starts only when the table has passed, since the scenes rely on what the check has
	// made sure of.
	attempt("its table", [&] { checkLevel(level, scenery); });
	if (mistakes.empty())
		attempt("its drawings", [&] {
			drawScenes();
			if (!mistakes.empty())
				return;
			// Words and clean-up wait until the scenes are complete: what is still unused then can
			// go, and the references are checked on what remains.
			words.writeInto(document.svg());
			document.dropUnused({});
			sources.checkReferences(document.svg());
		});
	if (!mistakes.empty())
		throw std::runtime_error(mistakes);
	// The document is moved out, so make() can be called only once for each object.
	return std::move(document);
}

void LevelMovie::drawScenes()
{
	for (const Riddle &riddle : scenery.riddles)
		attempt(riddle.scene, [&] { clues.make(riddle); });
	for (const char *file : {"materials/common.svg", "app/kit.svg", "app/paper.svg", "app/logo.svg",
			 "interface/frame.svg", "interface/locks.svg", "interface/boards.svg"})
		document.addDefs(sources.drawing(file));
	// General definitions go in first, then those of the level's generation and last its own
	// materials, so the more special ones come after what they replace.
	document.replaceDefs(interface.drawing("frame.svg"));
	if (!scenery.materials.empty())
		document.replaceDefs(sources.drawing(scenery.materials));

	pugi::xml_node container = Pen::clip(document.svg(), "gamecontainer");
	container.append_attribute("data-labels") = ("velto" + std::to_string(level.number)).c_str();
	// This has to be set before the first drawScene(), which looks for its frames in here.
	gameMc = Pen::clip(container, "gameMc");
	std::string list;
	for (const std::string &label : labels)
		list += (list.empty() ? "" : " ") + label;
	// The names are written in the same order that frameOf() counts in; both use the one list.
	gameMc.append_attribute("data-labels") = list.c_str();

	drawScene("start", [&](pugi::xml_node start) { drawStart(start); });
	for (const Room &room : scenery.rooms)
		drawScene(room.label, [&](pugi::xml_node scene) { rooms.draw(scene, room); });
	for (const engine::Row &row : level.rows)
		drawScene(row.scene, [&](pugi::xml_node scene) {
			// A row without a room is drawn as a window, the others as close-ups of a thing in
			// their room.
			if (row.room.empty())
				windows.draw(scene, row);
			else
				closeUps.draw(scene, row);
		});
	for (const auto &[number, challenge] : level.challenges)
		drawScene("zoom" + std::to_string(number), [&](pugi::xml_node scene) { drawChallenge(scene, number); });
	// Every row that ends the level draws into the same last frame.
	for (const engine::Row &row : level.rows)
		if (row.ending)
			drawScene("cong", [&](pugi::xml_node scene) { closeUps.drawExit(scene, row); });
	// What stays around the scenes is appended last, so it is painted over them.
	attempt("game", [&] { drawAround(); });
}

void LevelMovie::drawStart(pugi::xml_node start)
{
	// The scene before it shows nothing, so this is what browsers begin with.
	start.remove_attribute("display");
	// No strip covers its right side here: as much of the room fills the picture as players see later.
	Pen::backdrop(start, rooms.pictureOf(scenery.rooms.front()), "translate(0 -34) scale(1.137)");
	Document::copyShown(interface.drawing("start.svg"), start);
	if (!scenery.hosts.empty()) {
		const pugi::xml_node hosts = Pen::clip(start, "hosts", {{"data-touch", "no"}});
		for (const Decor &host : scenery.hosts)
			clues.drawBehind(hosts, host);
	}
	// The drawing marks where the title goes. The mark is removed, and the title becomes either a
	// key for the words or plain text.
	pugi::xml_node title = start.select_node(".//*[@data-place='title']").node();
	title.remove_attribute("data-place");
	// A new level may wait for its translations.
	if (words.knows(level.title))
		title.append_attribute("data-say") = level.title.c_str();
	else
		title.text().set(level.title.c_str());
}

void LevelMovie::drawChallenge(pugi::xml_node drawing, int number)
{
	// The result is used without a test, so each challenge needs a row that guards it.
	const engine::Row &guard = *level.guardOf(number);
	constexpr Rect closeUp = InterfaceArt::closeUp;
	surroundings.drawBehindBoard(drawing, guard, closeUp);
	pugi::xml_node board = Pen::clip(drawing, "puzz" + std::to_string(number));
	// This is a copy, so taking away the plate below leaves the scenery as it is for other scenes.
	BoardLook look = scenery.board(number);
	const engine::Challenge &challenge = level.challenges.at(number);
	// What only a paper tells isn't printed on the board as well.
	if (challenge.boardNeedsClue || challenge.winNeedsClue)
		look.plate = 0;
	const Rect size = drawBoard(pen, board, challenge.board, look);
	// The board keeps 7 units free on both sides, hence 7 added to the left edge and 14 taken from
	// the width. The look may push it aside further.
	const std::string place =
		layInto(size, {closeUp.x + 7 + look.aside, closeUp.y, closeUp.width - 14, closeUp.height});
	board.append_attribute("transform") = place.c_str();

	Document::copyShown(interface.drawing("challenge.svg"), drawing);
	const Rect card = shrunk(closeUp, 0.78);
	clues.drawGoal(interface.addHint(drawing, card), number, shrunk(card, 0.92));
}

// What stays around all scenes of a play

void LevelMovie::drawAround()
{
	// The range runs from "game" to the end. With 2 rooms, 5 rows and 2 challenges there are 13
	// labels, so it reads "3-13", and the start stays without these parts.
	const std::string playing = std::to_string(frameOf("game")) + '-' + std::to_string(frameOf("cong"));
	pugi::xml_node around = Pen::add(gameMc, "g", {{"data-on", playing}, {"display", "none"}});
	Document::copyShown(interface.drawing("game.svg"), around);
	drawCoins(around);
	if (level.videoHelp)
		Document::copyShown(sources.drawing("interface/vhelp.svg"), around);
	if (!level.hasMoreGames)
		around.remove_child(around.find_child_by_attribute("data-name", "Orlek"));
	drawStrip(around);
	Pen::clip(around, "congUI");
	Pen::add(around, "use", {{"data-name", "_tween1"}, {"href", things.itemsClip("flying", 106)}, {"display", "none"}});
}

/// Challenges have a text of their own for the coins. It lies right on that of all scenes, and both say the same: a
/// second purse would look like a price.
void LevelMovie::drawCoins(pugi::xml_node around)
{
	const pugi::xml_node coins = around.find_child_by_attribute("data-name", "txtCoins");
	pugi::xml_node own = around.insert_copy_after(coins, coins);
	own.attribute("data-name") = "txtCoins1";
	// Labels of the challenges follow one another in the list, so one range covers both.
	own.append_attribute("data-on") =
		(std::to_string(frameOf("zoom61")) + '-' + std::to_string(frameOf("zoom62"))).c_str();
}

/// The slots can be pulled behind the head of the strip.
void LevelMovie::drawStrip(pugi::xml_node around)
{
	constexpr Point first = {750, 111};
	constexpr double pitch = 70.5;
	constexpr double size = 53;
	const pugi::xml_node container =
		around.find_child_by_attribute("data-name", "mcContent").find_child_by_attribute("data-name", "mcContainer");
	const std::string item = things.itemsClip("held", size, true);
	// All slot pictures come before the items, so no slot is painted over an item. Slot 2, counted
	// from 0, lies at 111 + 2 * 70.5 = 252.
	for (int slot = 0; slot < int(engine::Strip::size); ++slot)
		Pen::add(container, "use",
			{{"href", "#frame-slot-art"}, {"transform", translate({first.x, first.y + pitch * slot}, 0.86)}});
	// Items are named from "i1" on and start hidden.
	for (int slot = 0; slot < int(engine::Strip::size); ++slot)
		Pen::add(container, "use",
			{{"data-name", "i" + std::to_string(slot + 1)}, {"href", item},
				{"transform", translate({first.x, first.y + pitch * slot})}, {"display", "none"}});
}

}
