#include "movies/LevelMovie.h"

#include "engine/Strip.h"
#include "movies/LevelCheck.h"
#include "movies/boards/BoardArt.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

static constexpr Rect stageSize = {0, 0, 800, 500};
/// What of the stage is free for a close-up, between the bar and the strip.
static constexpr Rect closeUp = {78, 64, 530, 408};
/// Pictures hang free in the middle of it.
static constexpr Rect onTheWall = {63, 70, 560, 344};
/// What stands on a table or a shelf leaves some of it to be seen below.
static constexpr Rect onTop = {78, 64, 530, 366};
/// No room has its floor higher than that: what stands above it stands on something, or hangs.
static constexpr double highestFloor = 326;
/// Where a post stands beside a lock, with a handle or a gauge on it.
static constexpr Point post = {650, 250};
/// Where level/controls.svg has the hint button.
static constexpr Point hintButton = {664, 458};
/// Where arrows lead to the rooms beside this one.
static constexpr Point wayOn = {674, 290};
static constexpr Point wayBack = {30, 290};
/// Where a scene can be touched: below the bar and left of the strip.
static constexpr Rect touchable = {0, 40, 700, 460};

LevelMovie::LevelMovie(Sources &sources, const Words &words, const engine::Level &level, const Scenery &scenery)
	: sources(sources), words(words), level(level), scenery(scenery), pen(document, sources), answers(pen, scenery),
	  clues(pen, level, scenery), things(pen, clues, level, scenery)
{
	labels = {"add", "start", "game"};
	if (!level.rows.empty()) {
		for (const Room &room : scenery.rooms)
			labels.push_back(room.label);
		for (const engine::Row &row : level.rows)
			labels.push_back(row.scene);
		labels.insert(labels.end(), {"zoom61", "zoom62"});
	}
	labels.push_back("cong");
}

pugi::xml_node LevelMovie::shared(const std::string &file)
{
	return sources.drawing((level.generation == 1 ? "level/" : "level/newer/") + file);
}

int LevelMovie::frameOf(const std::string &scene) const
{
	return int(std::find(labels.begin(), labels.end(), scene) - labels.begin()) + 1;
}

pugi::xml_node LevelMovie::scene(const std::string &label)
{
	current = label;
	return Pen::frame(gameMc, frameOf(label));
}

Document LevelMovie::make()
{
	try {
		checkLevel(level, scenery);
		clues.makeRiddles();
		drawScenes();
		return std::move(document);
	} catch (const std::exception &error) {
		throw std::runtime_error("Level " + std::to_string(level.number) + ", " + current + ": " + error.what());
	}
}

void LevelMovie::drawScenes()
{
	for (const char *file : {"materials.svg", "app/kit.svg", "app/paper.svg", "app/logo.svg", "level/frame.svg",
			 "level/locks.svg", "level/boards.svg"})
		document.addDefs(sources.drawing(file));
	document.replaceDefs(shared("frame.svg"));
	if (!scenery.materials.empty())
		document.replaceDefs(sources.drawing(scenery.materials));

	pugi::xml_node container = Pen::clip(document.svg(), "gamecontainer");
	container.append_attribute("data-labels") = ("velto" + std::to_string(level.number)).c_str();
	gameMc = Pen::clip(container, "gameMc");
	std::string list;
	for (const std::string &label : labels)
		list += (list.empty() ? "" : " ") + label;
	gameMc.append_attribute("data-labels") = list.c_str();

	drawStart();
	for (const Room &room : scenery.rooms)
		drawRoom(room);
	for (const engine::Row &row : level.rows) {
		if (row.room.empty())
			drawWindow(row);
		else
			drawCloseUp(row);
	}
	for (int challenge : {61, 62})
		if (level.guardOf(challenge))
			drawChallenge(challenge);
	for (const engine::Row &row : level.rows)
		if (row.ending)
			drawExit(row);
	drawAround();
	words.writeInto(document.svg());
	document.dropUnused({});
}

/// The room that comes so many after this one.
static const Room &beside(const std::vector<Room> &rooms, const Room &room, int steps)
{
	const std::size_t own = &room - rooms.data();
	return rooms[(own + rooms.size() + steps) % rooms.size()];
}

/// Refers to a room as it is without its things. Through its doorways the rooms beside it can be seen.
std::string LevelMovie::pictureOf(const Room &room)
{
	return pen.shared("room-" + room.label, [&](pugi::xml_node picture) {
		pen.copy(room.backdrop, picture);
		for (const pugi::xpath_node &found : picture.select_nodes(".//*[@data-way]")) {
			pugi::xml_node doorway = found.node();
			const bool leadsOn = doorway.attribute("data-way").value() == std::string_view("on");
			const std::string outline = doorway.attribute("d").value();
			const bool isAtTheLeft = std::stod(outline.substr(1)) < stageSize.middle().x;
			pugi::xml_node view = doorway.parent().insert_child_before("g", doorway);
			view.append_attribute("clip-path") = ("url(" + pen.clipPath(outline) + ')').c_str();
			// Half as large, its floor begins just behind the doorway's own.
			const double top = doorway.attribute("data-floor").as_double(332) - 172;
			Pen::add(view, "use",
				{{"href", pen.symbol(beside(scenery.rooms, room, leadsOn ? 1 : -1).backdrop)},
					{"transform", translate({isAtTheLeft ? -200.0 : 560.0, top}, 0.5)}});
			doorway.append_attribute("fill-opacity") = ".35";
		}
	});
}

void LevelMovie::drawStart()
{
	pugi::xml_node start = scene("start");
	// The scene before it shows nothing, so this is what browsers begin with.
	start.remove_attribute("display");
	// No strip covers its right side here: as much of the room fills the picture as players see later.
	Pen::backdrop(start, pictureOf(scenery.rooms.front()), "translate(0 -34) scale(1.137)");
	Document::copyShown(shared("start.svg"), start);
	pugi::xml_node title = start.select_node(".//*[@data-place='title']").node();
	title.remove_attribute("data-place");
	// A new level may wait for its translations.
	if (words.knows(level.title))
		title.append_attribute("data-say") = level.title.c_str();
	else
		title.text().set(level.title.c_str());
}

// Rooms

/// Fingers are broad: small things can be touched a little beside them.
static Rect hotspotOf(const Rect &thing)
{
	const double width = std::max(thing.width, 40.0);
	const double height = std::max(thing.height, 40.0);
	return {thing.middle().x - width / 2, thing.middle().y - height / 2, width, height};
}

/// What leads to a close-up, with the sparkle that the room's hint shows.
static void drawHotspot(pugi::xml_node into, const std::string &scene, const Rect &thing)
{
	Pen::rectangle(Pen::clip(into, scene), hotspotOf(thing), {{"fill-opacity", "0"}});
	const double size = std::clamp(std::min(thing.width, thing.height) / 60, 0.8, 1.3);
	const pugi::xml_node highlight = Pen::clip(into, 'h' + scene, {{"data-touch", "no"}});
	const pugi::xml_node turning =
		Pen::clip(highlight, "mc", {{"display", "none"}, {"transform", translate(thing.middle())}});
	Pen::add(turning, "use", {{"href", "#locks-sparkle"}, {"transform", translate({0, 0}, size)}});
}

void LevelMovie::drawRoom(const Room &room)
{
	const pugi::xml_node drawing = scene(room.label);
	Pen::backdrop(drawing, pictureOf(room));
	for (const Decor &decor : room.decor)
		drawDecor(drawing, decor);

	const std::vector<const engine::Row *> rows = fromBackToFront(room);
	checkHotspots(rows);
	for (const engine::Row *row : rows)
		drawThing(drawing, *row, placeInRoom(*row), From::afar);
	for (const engine::Row *row : rows)
		drawHotspot(drawing, row->scene, placeInRoom(*row));
	drawWays(drawing, room);
	addControl(drawing, "hint_btn");
}

std::vector<const engine::Row *> LevelMovie::fromBackToFront(const Room &room) const
{
	std::vector<const engine::Row *> rows;
	for (const engine::Row &row : level.rows)
		if (row.room == room.label)
			rows.push_back(&row);
	std::ranges::stable_sort(rows, {}, [&](const engine::Row *row) { return scenery.spot(row->scene).y; });
	return rows;
}

/// The box of a prop that stands there, or hangs with its lower edge there.
Rect LevelMovie::standing(const std::string &prop, double x, double y, double height)
{
	const Rect size = pen.sizeOf(prop);
	const double width = size.width * height / size.height;
	return {x - width / 2, y - height, width, height};
}

Rect LevelMovie::placeInRoom(const engine::Row &row)
{
	const Spot &spot = scenery.spot(row.scene);
	return standing(spot.prop, spot.x, spot.y, spot.height);
}

Rect LevelMovie::placeOf(const Decor &decor)
{
	return standing(decor.prop, decor.x, decor.y, decor.height);
}

/// Throws when players couldn't touch something: where it reaches beyond the room, or lies behind something else.
void LevelMovie::checkHotspots(const std::vector<const engine::Row *> &rows)
{
	std::vector<std::pair<std::string, Rect>> places;
	for (const engine::Row *row : rows)
		places.emplace_back(row->scene, hotspotOf(placeInRoom(*row)));
	const double control = 48;
	places.emplace_back("The way on", square(control, wayOn));
	places.emplace_back("The way back", square(control, wayBack));
	places.emplace_back("The hint", square(control, hintButton));
	for (std::size_t index = 0; index < rows.size(); ++index) {
		const auto &[name, box] = places[index];
		if (!touchable.holds(box))
			throw std::runtime_error("Players can't reach all of " + name + '.');
		for (std::size_t above = index + 1; above < places.size(); ++above)
			if (places[above].second.contains(box.middle()))
				throw std::runtime_error(places[above].first + " hides " + name + '.');
	}
}

void LevelMovie::drawDecor(pugi::xml_node into, const Decor &decor)
{
	const Rect size = pen.sizeOf(decor.prop);
	const std::string place = layInto(size, placeOf(decor));
	const pugi::xml_node own = Pen::add(into, "g", {{"transform", place}, {"color", scenery.accent}});
	pen.put(own, decor.prop, size);
	if (const engine::Row *lock = level.row(decor.tells))
		answers.draw(own, *lock, pen.placeIn(decor.prop, "clue"));
}

void LevelMovie::drawThing(pugi::xml_node into, const engine::Row &row, const Rect &box, From from)
{
	const Spot &spot = scenery.spot(row.scene);
	things.draw(into, row, spot.prop, spot.colour.empty() ? scenery.accent : spot.colour, box, from);
}

void LevelMovie::drawWays(pugi::xml_node into, const Room &room)
{
	const Room &next = beside(scenery.rooms, room, 1);
	const Room &last = beside(scenery.rooms, room, -1);
	if (!pen.hasWay(room.backdrop, "on"))
		Pen::add(into, "use", {{"href", "#locks-signpost"}, {"transform", translate(wayOn)}});
	if (!pen.hasWay(room.backdrop, "back"))
		Pen::add(into, "use", {{"href", "#locks-signpost"}, {"transform", translate(wayBack)}});
	Pen::add(Pen::clip(into, next.label), "use", {{"href", "#locks-arrow"}, {"transform", translate(wayOn)}});
	Pen::add(Pen::clip(into, last.label), "use",
		{{"href", "#locks-arrow"}, {"transform", translate(wayBack) + " scale(-1 1)"}});
}

// Close-ups

/// A glass tube, which fills with each right press and has a mark for each: so players see how long the order is.
static void drawGauge(pugi::xml_node into, int frames)
{
	const std::string last = std::to_string(frames);
	const pugi::xml_node gauge =
		Pen::clip(into, "loadMc1", {{"data-frames", last}, {"transform", translate({post.x, post.y + 84})}});
	Pen::add(gauge, "use", {{"href", "#locks-tube"}});
	const pugi::xml_node filling = Pen::add(gauge, "g", {{"data-move", "1 scale(1 0.04); " + last + " scale(1 1)"}});
	Pen::add(filling, "use", {{"href", "#locks-filling"}});
	Pen::add(gauge, "use", {{"href", "#locks-tube-shine"}});
	const double height = 152.0;
	for (int press = 1; press < frames / 2; ++press)
		Pen::rectangle(gauge, {-10, -3 - height * press / (frames / 2), frames > 40 && press % 5 ? 6.0 : 12.0, 1.4},
			{{"fill", "#ffe9a8"}});
}

/// Draws a thing large, with what is behind and below it.
Rect LevelMovie::drawInPlace(pugi::xml_node into, const engine::Row &row)
{
	const Rect box = closeUpOf(row);
	if (standsOnTheFloor(row))
		Pen::backdrop(into, pen.symbol(scenery.room(row.room).closeBackdrop));
	else
		drawSurroundings(into, row, box);
	drawThing(into, row, box, From::near);
	return box;
}

/// The way out stays behind the result, so near that players see it around the panel: they are stepping through.
void LevelMovie::drawExit(const engine::Row &row)
{
	constexpr double nearest = 2.6;
	const Rect box = closeUpOf(row);
	const double scale = std::clamp(stageSize.width / box.width, 1.2, nearest);
	const Point middle = stageSize.middle();
	const Point corner = {middle.x - box.middle().x * scale, middle.y - box.middle().y * scale};
	drawInPlace(Pen::add(scene("cong"), "g", {{"transform", translate(corner, scale)}}), row);
}

void LevelMovie::drawCloseUp(const engine::Row &row)
{
	const pugi::xml_node drawing = scene(row.scene);
	const std::string &prop = scenery.spot(row.scene).prop;
	const bool isDialLock = std::holds_alternative<engine::DialLock>(row.mechanism);
	const auto *sequence = std::get_if<engine::SequenceLock>(&row.mechanism);
	const bool hasPost = isDialLock || sequence;
	const bool isOnTheWall = pen.hangs(prop) || scenery.spot(row.scene).y < highestFloor;

	const Rect box = drawInPlace(drawing, row);
	if (std::holds_alternative<engine::Placement>(row.mechanism) && box.x + box.width > touchable.width)
		throw std::runtime_error(row.scene + " takes items, but reaches under the strip that they come from.");
	if (hasPost)
		Pen::add(
			drawing, "use", {{"href", isOnTheWall ? "#locks-board" : "#locks-post"}, {"transform", translate(post)}});
	if (isDialLock)
		Pen::add(
			drawing, "use", {{"data-name", "lock1"}, {"href", "#locks-handle"}, {"transform", translate(post, 0.62)}});
	if (sequence)
		drawGauge(drawing, 2 * int(sequence->order.size()));
	if (row.hasHint)
		drawHint(drawing, row, box);
}

/// Otherwise it hangs, or stands on something that is painted on the wall or belongs to the room.
bool LevelMovie::standsOnTheFloor(const engine::Row &row)
{
	const Spot &spot = scenery.spot(row.scene);
	if (pen.hangs(spot.prop) || spot.y < highestFloor)
		return false;
	return std::ranges::none_of(scenery.room(row.room).decor, [&](const Decor &decor) {
		return placeOf(decor).contains({spot.x, spot.y});
	});
}

/// What isn't on the floor is seen where it is: before its own piece of the wall, and on what it stands on.
void LevelMovie::drawSurroundings(pugi::xml_node into, const engine::Row &row, const Rect &box)
{
	const Spot &spot = scenery.spot(row.scene);
	const Rect place = placeInRoom(row);
	const double scale = box.height / place.height;
	// The room ends somewhere: there it is moved so that it still fills the picture.
	const Point corner = {std::clamp(box.x - place.x * scale, stageSize.width * (1 - scale), 0.0),
		std::clamp(box.y - place.y * scale, stageSize.height * (1 - scale), 0.0)};
	const Room &room = scenery.room(row.room);
	Pen::backdrop(into, pictureOf(room), translate(corner, scale));

	const pugi::xml_node around =
		Pen::clip(into, "around", {{"data-touch", "no"}, {"transform", translate(corner, scale)}});
	const auto drawBelow = [&](const std::string &prop, const std::string &colour, const Rect &below) {
		if (below.contains({spot.x, spot.y}))
			pen.put(around, prop, below, colour.empty() ? scenery.accent : colour);
	};
	for (const Decor &decor : room.decor)
		drawBelow(decor.prop, "", placeOf(decor));
	for (const engine::Row *other : fromBackToFront(room))
		if (other != &row)
			drawBelow(scenery.spot(other->scene).prop, scenery.spot(other->scene).colour, placeInRoom(*other));
	Pen::add(into, "use", {{"href", "#locks-veil"}});
}

/// Things stand on the lower edge of what is free, pictures hang in its middle. Of a tall thing only a part shows.
Rect LevelMovie::closeUpOf(const engine::Row &row)
{
	const std::string &prop = scenery.spot(row.scene).prop;
	const bool hangs = pen.hangs(prop);
	const Rect size = pen.sizeOf(prop);
	const Rect part = pen.closePartOf(prop);
	const Rect &free = hangs ? onTheWall : standsOnTheFloor(row) ? closeUp : onTop;
	const double scale = fit(part, free);
	const double top = free.y + (free.height - part.height * scale) * (hangs ? 0.5 : 1);
	return {free.middle().x - (part.middle().x - size.x) * scale, top - (part.y - size.y) * scale, size.width * scale,
		size.height * scale};
}

/// The clue on a card that leaves the lock free, so that both can be seen together.
void LevelMovie::drawHint(pugi::xml_node into, const engine::Row &row, const Rect &thing)
{
	const std::string &prop = scenery.spot(row.scene).prop;
	const Rect lock = pen.placeIn(prop, "lock");
	const double scale = thing.height / pen.sizeOf(prop).height;
	const Riddle *riddle = scenery.riddle(row.scene);
	const double plate = riddle && riddle->plate && !pen.hasPlace(prop, "plate") ? lock.width * 0.19 : 0;
	const double lockBegins = thing.y + (lock.y - plate) * scale;
	const double lockEnds = thing.y + (lock.y + lock.height) * scale;
	if (!riddle) {
		const Rect card = {100, lockEnds > 340 ? 70.0 : 362.0, 486, 118};
		return clues.drawHelp(addHint(into, card), row, shrunk(card, 0.86));
	}
	// Riddles want room to be looked at, so the card is as high as the lock allows.
	constexpr double top = 64;
	constexpr double bottom = 494;
	constexpr double gap = 6;
	const double least = scenery.spot(row.scene).faces.empty() ? 140 : 164;
	constexpr double most = 310;
	const double above = lockBegins - top - gap;
	const double below = bottom - lockEnds - gap;
	const double height = std::clamp(std::max(above, below), least, most);
	const Rect card = {64, above > below ? top : bottom - height, 556, height};
	clues.drawHelp(addHint(into, card), row, shrunk(card, 0.94));
}

/// A hint button that shows a card when it has been pressed, and what is drawn into the returned group.
pugi::xml_node LevelMovie::addHint(pugi::xml_node into, const Rect &card)
{
	pugi::xml_node hint = addControl(into, "hint_btn");
	hint.append_attribute("data-frames") = 2;
	pugi::xml_node picture = Pen::frame(hint, 2);
	picture.append_attribute("transform") = translate({-hintButton.x, -hintButton.y}).c_str();
	Pen::card(picture, card);
	return picture;
}

pugi::xml_node LevelMovie::addControl(pugi::xml_node into, const char *name)
{
	return into.append_copy(shared("controls.svg").find_child_by_attribute("data-name", name));
}

// Inner windows

void LevelMovie::drawWindow(const engine::Row &row)
{
	const pugi::xml_node drawing = scene(row.scene);
	Pen::backdrop(drawing, pen.symbol(scenery.table));
	const ItemLook &item = scenery.item(row.openedBy.front());
	const std::string prop = "inside/" + item.insideProp();
	const auto *collection = std::get_if<engine::Collection>(&row.mechanism);
	if (!collection)
		things.draw(drawing, row, prop, item.colour, closeUp);
	else if (pen.hasPlace(prop, "clue"))
		layPiecesTogether(drawing, row, prop, collection->items);
	else
		layOnTray(drawing, row, collection->items);
	addControl(drawing, "closeBtn");
}

/// Pieces that carry the clue themselves lie side by side, unless they are much larger in several lines. Torn halves
/// are one drawing: turned round, it fits itself.
void LevelMovie::layPiecesTogether(
	pugi::xml_node into, const engine::Row &row, const std::string &prop, const std::vector<int> &items)
{
	constexpr double gap = 10;
	const int count = int(items.size());
	const Rect size = pen.sizeOf(prop);
	const Rect clue = pen.placeIn(prop, "clue");
	const bool isTorn = pen.isTorn(prop);
	const Rect room = {0, 0, closeUp.width / size.width, closeUp.height / size.height};
	const bool fitsOneLine = cells(count, room, count).front().width > 0.8 * cells(count, room).front().width;
	const int columns = isTorn || fitsOneLine ? count : columnsFor(count, room);
	const int lines = (count + columns - 1) / columns;
	const double scale = fit(
		size, {0, 0, (closeUp.width - gap * (columns - 1)) / columns, (closeUp.height - gap * (lines - 1)) / lines});
	const double width = size.width * scale + gap;
	const double height = size.height * scale + gap;
	const double top = closeUp.middle().y - (height * lines - gap) / 2;
	for (int index = 0; index < count; ++index) {
		const int line = index / columns;
		const int inLine = std::min(columns, count - line * columns);
		const double left = closeUp.middle().x - (width * inLine - gap) / 2;
		const bool isTurned = isTorn && index % 2 == 1;
		const std::string place = translate({left + width * (index % columns), top + height * line}, scale);
		const auto layPaper = [&](pugi::xml_node on) {
			pugi::xml_node paper = pen.put(on, prop, size, scenery.item(items[index]).colour);
			if (isTurned)
				paper.attribute("transform") = turnedRound(size.middle()).c_str();
		};
		layPaper(Pen::add(into, "g", {{"transform", place}, {"opacity", ThingArt::missing}}));
		const pugi::xml_node piece = Pen::clip(into, "i" + std::to_string(index + 1), {{"transform", place}});
		layPaper(piece);
		const double clueLeft = isTurned ? size.width - clue.x - clue.width : clue.x;
		clues.drawPiece(piece, row.var, index, count, {clueLeft, clue.y, clue.width, clue.height});
	}
}

/// Each thing with a tag that bears its part of the clue.
void LevelMovie::layOnTray(pugi::xml_node into, const engine::Row &row, const std::vector<int> &items)
{
	pen.put(into, "inside/tray", closeUp);
	const int count = int(items.size());
	const std::vector<Rect> places = cells(count, shrunk(closeUp, 0.88));
	for (int index = 0; index < count; ++index) {
		const auto [x, y, size, _] = shrunk(places[index], 0.94);
		const Rect place = {x + size * 0.2, y, size * 0.6, size * 0.6};
		things.drawItem(Pen::add(into, "g", {{"opacity", ThingArt::missing}}), items[index], place);
		const pugi::xml_node piece = Pen::clip(into, "i" + std::to_string(index + 1));
		things.drawItem(piece, items[index], place);
		const Rect tag = {x + size * 0.1, y + size * 0.56, size * 0.8, size * 0.44};
		Pen::card(piece, tag);
		clues.drawPiece(piece, row.var, index, count, shrunk(tag, 0.94));
	}
}

// Challenges

void LevelMovie::drawChallenge(int number)
{
	const pugi::xml_node drawing = scene("zoom" + std::to_string(number));
	Pen::backdrop(drawing, pen.symbol(scenery.room(level.guardOf(number)->room).closeBackdrop));

	pugi::xml_node board = Pen::clip(drawing, "puzz" + std::to_string(number));
	const Rect size = drawBoard(pen, board, level.challenge(number).board, scenery.board(number));
	board.append_attribute("transform") =
		layInto(size, {closeUp.x + 7, closeUp.y, closeUp.width - 14, closeUp.height}).c_str();

	Document::copyShown(shared("challenge.svg"), drawing);
	if (level.challenge(number).boardNeedsClue)
		Document::copyShown(sources.drawing("level/cover.svg"), drawing);
	const Rect card = shrunk(closeUp, 0.78);
	clues.drawGoal(addHint(drawing, card), number, shrunk(card, 0.92));
}

// What stays around all scenes of a play

void LevelMovie::drawAround()
{
	const std::string playing = std::to_string(frameOf("game")) + '-' + std::to_string(frameOf("cong"));
	const pugi::xml_node around = Pen::add(gameMc, "g", {{"data-on", playing}, {"display", "none"}});
	Document::copyShown(shared("game.svg"), around);
	drawStrip(around);
	if (level.videoHelp)
		Document::copyShown(sources.drawing("level/vhelp.svg"), around);
	Pen::clip(around, "congUI");
	Pen::add(around, "use", {{"data-name", "_tween1"}, {"href", things.itemsClip("flying", 124)}, {"display", "none"}});
}

/// It lies under the controls at its upper end, behind which it can be pulled.
void LevelMovie::drawStrip(pugi::xml_node around)
{
	constexpr Point first = {750, 118};
	constexpr double pitch = 84;
	pugi::xml_node content =
		around.insert_child_before("g", around.find_child_by_attribute("data-name", "mcGamePlayUiContainer"));
	content.append_attribute("data-name") = "mcContent";
	// Fingers scroll it wherever they touch it.
	Pen::rectangle(
		content, {touchable.width, 0, stageSize.width - touchable.width, stageSize.height}, {{"fill-opacity", "0"}});
	const pugi::xml_node container = Pen::clip(content, "mcContainer");
	const std::string item = things.itemsClip("held", 62);
	for (int slot = 0; slot < int(engine::Strip::size); ++slot)
		Pen::add(container, "use",
			{{"href", "#frame-slot-art"}, {"transform", translate({first.x, first.y + pitch * slot})}});
	for (int slot = 0; slot < int(engine::Strip::size); ++slot)
		Pen::add(container, "use",
			{{"data-name", "i" + std::to_string(slot + 1)}, {"href", item},
				{"transform", translate({first.x, first.y + pitch * slot})}, {"display", "none"}});
}

}
