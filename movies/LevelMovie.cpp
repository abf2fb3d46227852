#include "movies/LevelMovie.h"

#include "movies/BoardArt.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace movies {

namespace {

/// An opening takes so many frames; it moves from the fourth on.
constexpr int openingFrames = 16;
/// What of the stage is free for a close-up, between the bar and the strip.
constexpr Box free = {78, 64, 530, 408};
/// Pictures hang free in the middle of it.
constexpr Box onTheWall = {63, 70, 560, 344};
/// Brings a backdrop so close that its floor lies below the stage.
constexpr char wallAlone[] = "translate(-148 0) scale(1.42)";
constexpr double stripLeft = 704;
constexpr double barBottom = 40;

std::string span(int first, int last)
{
	return first == last ? std::to_string(first) : std::to_string(first) + '-' + std::to_string(last);
}

}

LevelMovie::LevelMovie(Sources &sources, const Words &words, const engine::Level &level, const Scenery &scenery)
	: sources(sources), words(words), level(level), scenery(scenery), pen(document, sources), clues(pen, level, scenery)
{
	labels = {"add", "start", "game"};
	if (level.rows.empty()) {
		labels.push_back("cong");
		return;
	}
	for (const Room &room : scenery.rooms)
		labels.push_back(room.label);
	for (const engine::Row &row : level.rows)
		labels.push_back(row.scene);
	labels.insert(labels.end(), {"zoom61", "zoom62", "cong"});
}

int LevelMovie::frameOf(const std::string &scene) const
{
	return int(std::find(labels.begin(), labels.end(), scene) - labels.begin()) + 1;
}

pugi::xml_node LevelMovie::scene(const std::string &label)
{
	return Pen::add(gameMc, "g", {{"data-on", std::to_string(frameOf(label))}, {"display", "none"}});
}

Document LevelMovie::make()
{
	for (const char *file : {"materials.svg", "app/kit.svg", "app/logo.svg", "level/frame.svg", "level/locks.svg"})
		document.addDefs(sources.drawing(file));
	if (!scenery.materials.empty())
		document.replaceDefs(sources.drawing(scenery.materials));

	gameMc = Pen::clip(Pen::clip(document.svg(), "gamecontainer"), "gameMc");
	std::string list;
	for (const std::string &label : labels)
		list += (list.empty() ? "" : " ") + label;
	gameMc.append_attribute("data-labels") = list.c_str();

	drawStart();
	if (level.rows.empty()) {
		drawSoon();
	} else {
		for (const Room &room : scenery.rooms)
			drawRoom(room);
		for (const engine::Row &row : level.rows)
			row.room.empty() ? drawWindow(row) : drawCloseUp(row);
		drawChallenge(61);
		drawChallenge(62);
	}
	drawAround();
	words.writeInto(document.svg());
	document.dropUnused({});
	return std::move(document);
}

// Scenes

void LevelMovie::drawStart()
{
	pugi::xml_node start = scene("start");
	start.remove_attribute("display");
	pen.backdrop(start, scenery.rooms.front().backdrop);
	Document::copyShown(sources.drawing("level/start.svg"), start);
	pugi::xml_node title = start.select_node(".//*[@data-place='title']").node();
	title.remove_attribute("data-place");
	title.text().set(level.title.c_str());
}

void LevelMovie::drawSoon()
{
	pugi::xml_node soon = scene("game");
	pen.backdrop(soon, scenery.rooms.front().backdrop);
	Document::copyShown(sources.drawing("level/soon.svg"), soon);
}

void LevelMovie::drawRoom(const Room &room)
{
	pugi::xml_node drawing = scene(room.label);
	pen.backdrop(drawing, room.backdrop);
	for (const Decor &decor : room.decor) {
		const Box size = pen.sizeOf(decor.prop);
		const double width = size.width * decor.height / size.height;
		const Box box{decor.x - width / 2, decor.y - decor.height, width, decor.height};
		pen.put(drawing, decor.prop, box, decor.colour);
		if (const engine::Row *lock = level.row(decor.tells)) {
			const Box clue = pen.placeIn(decor.prop, "clue");
			const double scale = decor.height / size.height;
			clues.drawAnswer(drawing, *lock,
				{box.x + clue.x * scale, box.y + clue.y * scale, clue.width * scale, clue.height * scale});
		}
	}

	std::vector<std::pair<std::string, Box>> hotspots;
	for (const engine::Row *row : fromBackToFront(room)) {
		const Spot *spot = scenery.spot(row->scene);
		const Box size = pen.sizeOf(spot->prop);
		const double width = size.width * spot->height / size.height;
		const Box box{spot->x - width / 2, spot->y - spot->height, width, spot->height};
		drawThing(drawing, *row, box);
		hotspots.emplace_back(row->scene, box);
	}
	for (const auto &[name, box] : hotspots) {
		const double width = std::max(box.width, 40.0);
		const double height = std::max(box.height, 40.0);
		Pen::add(Pen::clip(drawing, name), "rect",
			{{"x", number(box.middleX() - width / 2)}, {"y", number(box.middleY() - height / 2)},
				{"width", number(width)}, {"height", number(height)}, {"fill-opacity", "0"}});
		pugi::xml_node highlight = Pen::clip(drawing, 'h' + name, {{"data-touch", "no"}});
		const double shine = std::clamp(std::min(box.width, box.height) / 70, 0.5, 1.1);
		pugi::xml_node mc = Pen::clip(highlight, "mc", {{"display", "none"}});
		Pen::add(
			mc, "use", {{"href", "#locks-sparkle"}, {"transform", translate(box.middleX(), box.middleY(), shine)}});
	}
	for (const Arrow &arrow : room.arrows)
		Pen::add(Pen::clip(drawing, arrow.to), "use",
			{{"href", "#locks-arrow"},
				{"transform", translate(arrow.x, arrow.y) + " rotate(" + number(arrow.turn) + ')'}});
	const pugi::xml_node controls = sources.drawing("level/controls.svg");
	drawing.append_copy(controls.find_child_by_attribute("data-name", "hint_btn"));
	checkHotspots(room, hotspots);
}

std::vector<const engine::Row *> LevelMovie::fromBackToFront(const Room &room) const
{
	std::vector<const engine::Row *> rows;
	for (const engine::Row &row : level.rows) {
		if (row.room != room.label)
			continue;
		if (!scenery.spot(row.scene))
			throw std::runtime_error("Nobody has said where " + row.scene + " is.");
		rows.push_back(&row);
	}
	std::stable_sort(rows.begin(), rows.end(), [&](const engine::Row *a, const engine::Row *b) {
		return scenery.spot(a->scene)->y < scenery.spot(b->scene)->y;
	});
	return rows;
}

void LevelMovie::checkHotspots(const Room &room, const std::vector<std::pair<std::string, Box>> &hotspots) const
{
	for (std::size_t index = 0; index < hotspots.size(); ++index) {
		const auto &[name, box] = hotspots[index];
		if (box.middleX() > stripLeft - 10 || box.middleY() < barBottom + 5 || box.middleX() < 5 || box.middleY() > 495)
			throw std::runtime_error(name + " lies where nobody can touch it in " + room.label + ".");
		for (std::size_t other = index + 1; other < hotspots.size(); ++other) {
			const Box &above = hotspots[other].second;
			if (std::abs(above.middleX() - box.middleX()) < above.width / 2 &&
				std::abs(above.middleY() - box.middleY()) < above.height / 2)
				throw std::runtime_error(hotspots[other].first + " hides " + name + " in " + room.label + ".");
		}
	}
}

void LevelMovie::drawCloseUp(const engine::Row &row)
{
	pugi::xml_node drawing = scene(row.scene);
	const Spot &spot = *scenery.spot(row.scene);
	const bool hangs = pen.hangs(spot.prop);
	const bool hasPost = std::holds_alternative<engine::DialLock>(row.mechanism) ||
						 std::holds_alternative<engine::SequenceLock>(row.mechanism);
	pen.backdrop(drawing, scenery.room(row.room)->closeBackdrop, hangs && !hasPost ? wallAlone : "");
	const Box size = pen.sizeOf(spot.prop);
	const Box part = pen.closePartOf(spot.prop);
	const Box &room = hangs ? onTheWall : free;
	const double scale = std::min(room.width / part.width, room.height / part.height);
	const double top = room.y + (room.height - part.height * scale) * (hangs ? 0.5 : 1);
	const Box box{room.middleX() - (part.middleX() - size.x) * scale, top - (part.y - size.y) * scale,
		size.width * scale, size.height * scale};
	drawThing(drawing, row, box);

	if (std::holds_alternative<engine::DialLock>(row.mechanism)) {
		Pen::add(drawing, "use", {{"href", "#locks-post"}, {"transform", translate(650, 250)}});
		Pen::add(drawing, "use",
			{{"data-name", "lock1"}, {"href", "#locks-handle"}, {"transform", translate(650, 250, 0.62)}});
	}
	if (const auto *buttons = std::get_if<engine::SequenceLock>(&row.mechanism))
		drawGauge(drawing, 2 * int(buttons->order.size()));
	if (row.hasHint) {
		const Box lock = pen.placeIn(spot.prop, "lock");
		const bool isLow = box.y + (lock.y + lock.height) * scale > 340;
		drawHint(drawing, row, {100, isLow ? 70.0 : 362.0, 486, 118});
	}
}

/// A glass tube on a post, which fills with each right press.
void LevelMovie::drawGauge(pugi::xml_node into, int frames)
{
	Pen::add(into, "use", {{"href", "#locks-post"}, {"transform", translate(650, 250)}});
	const std::string last = std::to_string(frames);
	pugi::xml_node gauge = Pen::clip(into, "loadMc1", {{"data-frames", last}, {"transform", translate(650, 334)}});
	Pen::add(gauge, "use", {{"href", "#locks-tube"}});
	pugi::xml_node filling = Pen::add(gauge, "g", {{"data-move", "1 scale(1 0.04); " + last + " scale(1 1)"}});
	Pen::add(filling, "use", {{"href", "#locks-filling"}});
	Pen::add(gauge, "use", {{"href", "#locks-tube-shine"}});
}

/// The clue on a card that leaves the lock free, so that both can be seen together.
void LevelMovie::drawHint(pugi::xml_node into, const engine::Row &row, const Box &card)
{
	pugi::xml_node picture = addHint(into);
	Pen::card(picture, card);
	clues.drawAnswer(picture, row, within(card, 0.86));
}

/// A hint button; what the returned group holds shows when it has been pressed.
pugi::xml_node LevelMovie::addHint(pugi::xml_node into)
{
	pugi::xml_node hint =
		into.append_copy(sources.drawing("level/controls.svg").find_child_by_attribute("data-name", "hint_btn"));
	hint.append_attribute("data-frames") = 2;
	return Pen::add(hint, "g", {{"data-on", "2"}, {"display", "none"}, {"transform", translate(-664, -458)}});
}

// Things

void LevelMovie::drawThing(pugi::xml_node into, const engine::Row &row, const Box &box)
{
	const Spot &spot = *scenery.spot(row.scene);
	const Box size = pen.sizeOf(spot.prop);
	const double scale = box.width / size.width;
	const std::string place = translate(box.x - size.x * scale, box.y - size.y * scale, scale);
	if (!std::holds_alternative<std::monostate>(row.mechanism)) {
		const std::string clip = openingClip(row, spot.prop);
		Pen::add(into, "use",
			{{"data-name", level.clipOf(row)}, {"href", clip}, {"transform", place}, {"color", spot.colour}});
		return;
	}
	pugi::xml_node own = Pen::add(into, "g", {{"transform", place}, {"color", spot.colour}});
	pen.copy(spot.prop, own);
	fillPlaces(own, row);
}

std::string LevelMovie::openingClip(const engine::Row &row, const std::string &prop)
{
	const std::string id = "thing-" + row.scene;
	bool isNew = false;
	pugi::xml_node clip = pen.library(id, isNew);
	if (isNew) {
		clip.append_attribute("data-frames") = openingFrames;
		const auto *tap = std::get_if<engine::TapTrigger>(&row.mechanism);
		clip.append_attribute("data-labels") = tap && !tap->pieces.empty() ? "a1:4" : "a1:2";
		pen.copy(prop, clip);
		fillPlaces(clip, row);
	}
	return '#' + id;
}

void LevelMovie::fillPlaces(pugi::xml_node drawing, const engine::Row &row)
{
	std::vector<pugi::xml_node> places;
	for (const pugi::xpath_node &found : drawing.select_nodes(".//*[@data-place]"))
		places.push_back(found.node());
	for (pugi::xml_node place : places) {
		const std::string kind = place.attribute("data-place").value();
		const Box box{place.attribute("x").as_double(), place.attribute("y").as_double(),
			place.attribute("width").as_double(), place.attribute("height").as_double()};
		pugi::xml_node filling = place.parent().insert_child_before("g", place);
		if (kind == "lock")
			drawLock(filling, row, box);
		if (kind == "reward" || kind == "item")
			drawRewards(filling, row, box);
		if (kind == "pieces")
			drawPieces(filling, row, box);
		if (kind == "clue") {
			const auto *placement = std::get_if<engine::Placement>(&row.mechanism);
			clues.draw(filling, placement ? placement->flags.back() : row.var, box);
		}
		place.parent().remove_child(place);
		if (!filling.first_child())
			filling.parent().remove_child(filling);
	}
}

void LevelMovie::drawLock(pugi::xml_node into, const engine::Row &row, const Box &box)
{
	const Spot *spot = scenery.spot(row.scene);
	const std::string faces = spot ? spot->faces : "digits";
	auto part = [&](int index, int count, const std::string &clip, const std::string &name) {
		const Box cell = cellOf(index, count, columnsFor(count, box), box);
		Pen::add(into, "use",
			{{"data-name", name + std::to_string(index + 1)}, {"href", clip},
				{"transform", translate(cell.middleX(), cell.middleY(), cell.width * 0.94 / 100)}});
	};
	if (const auto *dials = std::get_if<engine::DialLock>(&row.mechanism))
		for (int index = 0; index < int(dials->answer.size()); ++index)
			part(index, int(dials->answer.size()), dialClip(faces), "q");
	if (const auto *buttons = std::get_if<engine::SequenceLock>(&row.mechanism))
		for (int index = 0; index < buttons->buttons; ++index)
			part(index, buttons->buttons, buttonClip(faces, index + 1), "q");

	const auto *placement = std::get_if<engine::Placement>(&row.mechanism);
	if (!placement || placement->form == engine::Placement::Form::single)
		return;
	const int count = int(placement->flags.size());
	for (int index = 0; index < count; ++index) {
		const Box cell = within(cellOf(index, count, columnsFor(count, box), box), 0.94);
		Pen::add(into, "use",
			{{"href", "#locks-socket"}, {"transform", translate(cell.middleX(), cell.middleY(), cell.width / 100)}});
		const int item = placement->items[std::min<std::size_t>(index, placement->items.size() - 1)];
		// The recess shows what belongs there.
		putItem(Pen::add(into, "g", {{"opacity", ".45"}}), item, within(cell, 0.74));
		putItem(Pen::clip(into, "i" + std::to_string(index + 1), {{"display", "none"}}), item, within(cell, 0.82));
	}
}

void LevelMovie::drawRewards(pugi::xml_node into, const engine::Row &row, const Box &box)
{
	const int count = int(row.rewards.size());
	const bool opens = !std::holds_alternative<std::monostate>(row.mechanism);
	for (int index = 0; index < count; ++index) {
		const int item = row.rewards[index].item;
		putItem(Pen::clip(into, "obj" + std::to_string(item), {{"data-on", opens ? "4-" : ""}}), item,
			cellOf(index, count, columnsFor(count, box), box));
	}
}

/// Found pieces lie side by side. At the touch they turn over, and each back shows its part of the clue.
void LevelMovie::drawPieces(pugi::xml_node into, const engine::Row &row, const Box &box)
{
	const auto &pieces = std::get<engine::TapTrigger>(row.mechanism).pieces;
	const int count = int(pieces.size());
	for (int index = 0; index < count; ++index) {
		const Box cell = cellOf(index, count, count, box);
		const double size = cell.width * 0.9;
		const Box lying{-size / 2, -size / 2, size, size};
		pugi::xml_node place = Pen::add(into, "g", {{"transform", translate(cell.middleX(), cell.middleY())}});
		pugi::xml_node front = Pen::clip(place, "i" + std::to_string(index + 1),
			{{"data-on", "1-9"}, {"data-move", "4 scale(1 1); 9 scale(0.04 1)"}});
		putItem(front, pieces[index], lying);
		pugi::xml_node back = Pen::add(
			place, "g", {{"data-on", "10-"}, {"display", "none"}, {"data-move", "10 scale(0.04 1); 16 scale(1 1)"}});
		Pen::add(back, "use", {{"href", "#locks-button-up"}, {"transform", translate(0, 0, size / 100)}});
		clues.drawPiece(back, row.var, index, count, within(lying, 0.66));
	}
}

std::string LevelMovie::dialClip(const std::string &faces)
{
	const std::string id = "dial-" + faces;
	bool isNew = false;
	pugi::xml_node clip = pen.library(id, isNew);
	if (isNew) {
		const int count = pen.faceCount(faces);
		clip.append_attribute("data-frames") = count + 1;
		Pen::add(clip, "use", {{"href", "#locks-dial"}});
		for (int face = 1; face <= count; ++face)
			pen.face(Pen::add(clip, "g", {{"data-on", std::to_string(face)}, {"display", face > 1 ? "none" : ""}}),
				faces, face, {-34, -34, 68, 68});
	}
	return '#' + id;
}

std::string LevelMovie::buttonClip(const std::string &faces, int face)
{
	const std::string id = "button-" + faces + '-' + std::to_string(face);
	bool isNew = false;
	pugi::xml_node clip = pen.library(id, isNew);
	if (isNew) {
		clip.append_attribute("data-frames") = 2;
		Pen::add(Pen::add(clip, "g", {{"data-on", "1"}}), "use", {{"href", "#locks-button-up"}});
		Pen::add(Pen::add(clip, "g", {{"data-on", "2"}, {"display", "none"}}), "use", {{"href", "#locks-button-down"}});
		pen.face(clip, faces, face, {-28, -30, 56, 56});
	}
	return '#' + id;
}

void LevelMovie::putItem(pugi::xml_node into, int item, const Box &box)
{
	const ItemLook &look = scenery.items.at(item - 1);
	pen.put(into, "items/" + look.prop, box, look.colour);
	Pen::add(into, "rect",
		{{"x", number(box.x)}, {"y", number(box.y)}, {"width", number(box.width)}, {"height", number(box.height)},
			{"fill-opacity", "0"}});
}

// Inner windows

void LevelMovie::drawWindow(const engine::Row &row)
{
	pugi::xml_node drawing = scene(row.scene);
	pen.backdrop(drawing, scenery.table);
	const ItemLook &item = scenery.items.at(row.openedBy.front() - 1);
	const std::string prop = "inside/" + (item.inside.empty() ? item.prop : item.inside);

	if (const auto *collection = std::get_if<engine::Collection>(&row.mechanism)) {
		const bool carriesClue = sources.has("props/" + prop + ".svg") && pen.hasPlace(prop, "clue");
		carriesClue ? layPiecesTogether(drawing, row, prop, int(collection->items.size()))
					: layOnTray(drawing, row, collection->items);
	} else {
		const Box size = pen.sizeOf(prop);
		const double scale = std::min(free.width / size.width, free.height / size.height);
		const std::string place =
			translate(free.middleX() - size.middleX() * scale, free.middleY() - size.middleY() * scale, scale);
		if (std::holds_alternative<std::monostate>(row.mechanism)) {
			pugi::xml_node own = Pen::add(drawing, "g", {{"transform", place}, {"color", item.colour}});
			pen.put(own, prop, size);
			clues.draw(own, row.var, pen.placeIn(prop, "clue"));
		} else {
			Pen::add(drawing, "use",
				{{"data-name", level.clipOf(row)}, {"href", openingClip(row, prop)}, {"transform", place},
					{"color", item.colour}});
		}
	}
	drawing.append_copy(sources.drawing("level/controls.svg").find_child_by_attribute("data-name", "closeBtn"));
}

/// Pieces that carry the clue themselves lie side by side. Torn halves are one drawing: turned round, it fits itself.
void LevelMovie::layPiecesTogether(pugi::xml_node into, const engine::Row &row, const std::string &prop, int count)
{
	constexpr double gap = 10;
	const Box size = pen.sizeOf(prop);
	const Box clue = pen.placeIn(prop, "clue");
	const double scale = std::min((free.width - gap * (count - 1)) / count / size.width, free.height / size.height);
	const double width = size.width * scale;
	const double left = free.middleX() - (width * count + gap * (count - 1)) / 2;
	const double top = free.middleY() - size.height * scale / 2;
	const bool torn = sources.drawing("props/" + prop + ".svg").attribute("data-torn");
	for (int index = 0; index < count; ++index) {
		const bool turned = torn && index % 2 == 1;
		const double x = left + (width + gap) * index;
		pugi::xml_node piece =
			Pen::clip(into, "i" + std::to_string(index + 1), {{"transform", translate(x, top, scale)}});
		pugi::xml_node paper = pen.put(piece, prop, size);
		if (turned)
			paper.attribute("transform") =
				("rotate(180 " + number(size.middleX()) + ' ' + number(size.middleY()) + ')').c_str();
		const double clueLeft = turned ? size.width - clue.x - clue.width : clue.x;
		clues.drawPiece(piece, row.var, index, count, {clueLeft, clue.y, clue.width, clue.height});
	}
}

void LevelMovie::layOnTray(pugi::xml_node into, const engine::Row &row, const std::vector<int> &items)
{
	pen.put(into, "inside/tray", free);
	const int count = int(items.size());
	const Box inner = within(free, 0.88);
	const int columns = columnsFor(count, inner);
	for (int index = 0; index < count; ++index) {
		const Box cell = within(cellOf(index, count, columns, inner), 0.94);
		pugi::xml_node piece = Pen::clip(into, "i" + std::to_string(index + 1));
		putItem(piece, items[index], {cell.x + cell.width * 0.16, cell.y, cell.width * 0.68, cell.height * 0.68});
		const Box tag{cell.x + cell.width * 0.1, cell.y + cell.height * 0.7, cell.width * 0.8, cell.height * 0.3};
		Pen::card(piece, tag);
		clues.drawPiece(piece, row.var, index, count, within(tag, 0.88));
	}
}

// Challenges

void LevelMovie::drawChallenge(int challengeNumber)
{
	pugi::xml_node drawing = scene("zoom" + std::to_string(challengeNumber));
	const engine::Row *guard = level.guardOf(challengeNumber);
	pen.backdrop(drawing, scenery.room(guard->room)->closeBackdrop);

	const engine::Board &board = level.challenge(challengeNumber).board;
	const BoardLook &look = challengeNumber == 61 ? scenery.board61 : scenery.board62;
	pugi::xml_node clip = Pen::clip(drawing, "puzz" + std::to_string(challengeNumber));
	const Box size = BoardArt(pen).draw(clip, board, look);
	const double scale = std::min((free.width - 14) / size.width, free.height / size.height);
	clip.append_attribute("transform") = translate(free.middleX(), free.middleY(), scale).c_str();

	Document::copyShown(sources.drawing("level/challenge.svg"), drawing);
	pugi::xml_node picture = addHint(drawing);
	const Box card = within(free, 0.78);
	Pen::card(picture, card);
	clues.drawGoal(picture, challengeNumber, within(card, 0.92));
}

// What stays around all scenes of a play

void LevelMovie::drawAround()
{
	const std::string playing = span(frameOf("game"), frameOf("cong"));
	pugi::xml_node around = Pen::add(gameMc, "g", {{"data-on", playing}, {"display", "none"}});
	Document::copyShown(sources.drawing("level/game.svg"), around);
	drawStrip(around);
	if (level.videoHelp)
		Document::copyShown(sources.drawing("level/vhelp.svg"), around);
	Pen::clip(around, "pauseMc");
	Pen::clip(around, "congUI");
	Pen::add(around, "use", {{"data-name", "_tween1"}, {"href", itemsClip("flying", 124)}, {"display", "none"}});
}

void LevelMovie::drawStrip(pugi::xml_node around)
{
	constexpr double top = 118;
	constexpr double pitch = 84;
	pugi::xml_node content =
		around.insert_child_before("g", around.find_child_by_attribute("data-name", "mcGamePlayUiContainer"));
	content.append_attribute("data-name") = "mcContent";
	pugi::xml_node container = Pen::clip(content, "mcContainer");
	for (int slot = 1; slot <= 34; ++slot)
		Pen::add(
			container, "use", {{"href", "#frame-slot-art"}, {"transform", translate(750, top + pitch * (slot - 1))}});
	for (int slot = 1; slot <= 34; ++slot)
		Pen::add(container, "use",
			{{"data-name", "i" + std::to_string(slot)}, {"href", itemsClip("held", 62)},
				{"transform", translate(750, top + pitch * (slot - 1))}, {"display", "none"}});
}

/// A clip with one frame for each item.
std::string LevelMovie::itemsClip(const std::string &id, double size)
{
	bool isNew = false;
	pugi::xml_node clip = pen.library(id, isNew);
	if (isNew) {
		clip.append_attribute("data-frames") = scenery.items.size();
		for (std::size_t item = 1; item <= scenery.items.size(); ++item)
			putItem(Pen::add(clip, "g", {{"data-on", std::to_string(item)}, {"display", item > 1 ? "none" : ""}}),
				int(item), {-size / 2, -size / 2, size, size});
	}
	return '#' + id;
}

}
