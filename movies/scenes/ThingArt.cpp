#include "movies/scenes/ThingArt.h"

#include "engine/Told.h"
#include "movies/drawing/FirstFrame.h"
#include "movies/drawing/Shadow.h"
#include "movies/riddles/Lock.h"

#include <algorithm>
#include <array>

namespace movies {

/// How large an inner window is as the picture of its item, which has 100 points.
static constexpr double smallWindow = 96;

static std::string numbered(const char *prefix, int number)
{
	return prefix + std::to_string(number);
}

/// On the frame of a scene what can open is open from the start. In a clip of its own it would be closed, and hide what
/// it tells. What only plays is a clip already.
static bool canOpen(pugi::xml_node drawing)
{
	return drawing.select_node(PropFacts::opening);
}

// What a thing has none of leaves its place in a drawing empty.

/// Whether players see what opens it: dials, buttons, or sockets for several items.
static bool hasLock(const engine::Row &row)
{
	const auto *placement = std::get_if<engine::Placement>(&row.mechanism);
	return row.isLock() || (placement && placement->showsParts());
}

static bool hasPieces(const engine::Row &row)
{
	const auto *tap = std::get_if<engine::TapTrigger>(&row.mechanism);
	return tap && !tap->pieces.empty();
}

ItemLook ThingArt::lookOf(const engine::Row &row) const
{
	if (row.room.empty()) {
		const ItemLook &item = scenery.item(row.openedBy.front());
		return {item.insideProp(), item.colour};
	}
	const Spot &spot = scenery.spot(row.scene);
	return {spot.prop, spot.colour.empty() ? scenery.accent : spot.colour};
}

void ThingArt::draw(pugi::xml_node into, const engine::Row &row, const Rect &box, From from)
{
	const ItemLook look = lookOf(row);
	const std::string place = layInto(pen.props.sizeOf(look.prop), box);
	if (std::holds_alternative<std::monostate>(row.mechanism))
		return drawStill(Pen::add(into, "g", {{"transform", place}, {"color", look.colour}}), row, look.prop, from);
	Pen::add(into, "use",
		{{"data-name", level.clipOf(row)}, {"href", openingClip(row, look.prop, from)}, {"transform", place},
			{"color", look.colour}});
}

/// Its parts are clips of the scene itself, and the same in all scenes that show it from afar.
void ThingArt::drawStill(pugi::xml_node into, const engine::Row &row, const std::string &prop, From from)
{
	const std::string id = "thing-" + row.scene + (from == From::afar ? "-afar" : "");
	pen.repeat(into, id, [&](pugi::xml_node own) {
		pen.copy(prop, own);
		if (!canOpen(own))
			separate(own, row.scene);
		fillPlaces(own, row, prop, from);
	});
}

/// Gathers what is behind the item that lies there, and what is before it, in a clip each: so they can move together.
void ThingArt::separate(pugi::xml_node drawing, const std::string &scene)
{
	const std::vector<pugi::xml_node> pieces(drawing.begin(), drawing.end());
	const pugi::xml_node back = Pen::clip(drawing, "back_" + scene);
	pugi::xml_node part = back;
	for (const pugi::xml_node &piece : pieces) {
		if (piece.attribute("data-cast")) {
			drawing.append_move(piece);
			continue;
		}
		if (piece.attribute("data-place").value() != std::string_view("item")) {
			part.append_move(piece);
			continue;
		}
		drawing.append_move(piece);
		part = Pen::clip(drawing, "front_" + scene);
	}
	// Whoever touches the rim before an item means the item.
	if (part != back && !part.select_node(".//*[@data-name='toy']"))
		part.append_attribute("data-touch") = "no";
}

std::string ThingArt::openingClip(const engine::Row &row, const std::string &prop, From from)
{
	const bool differs = from == From::afar && clues.isAwaited(level.clueOf(row));
	return pen.shared("thing-" + row.scene + (differs ? "-afar" : ""), [&](pugi::xml_node clip) {
		clip.append_attribute("data-frames") = pen.props.framesOf(prop);
		const int opening = hasPieces(row) ? engine::frames::allPieces + 1 : engine::frames::opening;
		clip.append_attribute("data-labels") = ("a1:" + std::to_string(opening)).c_str();
		pen.copy(prop, clip);
		fillPlaces(clip, row, prop, from);
	});
}

/// Throws when the drawing has no place for something that the row says of the thing.
void ThingArt::checkPlaces(pugi::xml_node drawing, const engine::Row &row, const std::string &prop)
{
	const auto check = [&](bool isNeeded, const std::string &kind) {
		// What lies before and behind an item moves with it, so that one lies in no group.
		const std::string place = "*[@data-place='" + kind + "']";
		if (!isNeeded || drawing.select_node((kind == "item" ? place : ".//" + place).c_str()))
			return;
		if (drawing.select_node((".//" + place).c_str()))
			throw std::runtime_error(
				prop + " has the place for the item of " + row.scene + " in a group: ungroup that.");
		throw std::runtime_error(
			prop + " has no place for the " + kind + " of " + row.scene + ". " + pen.props.suggest(prop, kind));
	};
	const auto checkStop = [&](int frame) {
		if (const int last = pen.props.framesOf(prop); frame < engine::frames::opening || frame >= last)
			throw std::runtime_error(prop + " opens from frame " + std::to_string(engine::frames::opening) + " to " +
									 std::to_string(last) + ", so " + row.scene + " can't stop on frame " +
									 std::to_string(frame) + " on the way.");
	};
	if (row.halt)
		checkStop(row.halt->frame);
	if (row.checkpoint)
		checkStop(row.checkpoint->frame);
	const bool opens = !std::holds_alternative<std::monostate>(row.mechanism);
	check(hasLock(row), "lock");
	check(!row.rewards.empty(), opens ? "reward" : "item");
	check(hasPieces(row), "pieces");
	// A window that stands still would show its clue before the touch that finds it.
	if (opens && !hasPieces(row) && !pen.props.opens(prop))
		throw std::runtime_error(prop + " doesn't open, but " + row.scene + " does at a touch or with an item.");
	// Pieces carry their clue themselves.
	check(!hasPieces(row) && clues.isAwaited(level.clueOf(row)), "clue");
}

/// What shines on the content of a thing goes with it: a drawer that still glows looks full.
static void takeLights(pugi::xml_node place, const Rect &box, pugi::xml_node rewards)
{
	std::vector<pugi::xml_node> lights;
	for (pugi::xml_node piece = place.previous_sibling(); piece; piece = piece.previous_sibling())
		if (piece.attribute("fill").value() == std::string_view("url(#light)") &&
			box.contains({piece.attribute("cx").as_double(), piece.attribute("cy").as_double()}))
			lights.insert(lights.begin(), piece);
	// A lone light goes with the first thing: before another it would catch the touches for it.
	std::vector<pugi::xml_node> things(rewards.begin(), rewards.end());
	if (things.size() != lights.size())
		things.assign(lights.size(), rewards.first_child());
	for (std::size_t index = lights.size(); index-- > 0;)
		things[index].prepend_move(lights[index]);
}

/// Presses flat what lies on its back, seen from before it.
static void layDown(pugi::xml_node item, const Rect &box)
{
	constexpr double flat = 0.66;
	const std::string turned = item.attribute("transform").value();
	item.remove_attribute("transform");
	item.append_attribute("transform") =
		(translate({0, box.middle().y * (1 - flat)}) + " scale(1 " + number(flat) + ") " + turned).c_str();
}

/// Draws what belongs there in place of each marked rectangle.
void ThingArt::fillPlaces(pugi::xml_node drawing, const engine::Row &row, const std::string &prop, From from)
{
	checkPlaces(drawing, row, prop);
	for (const pugi::xpath_node &found : drawing.select_nodes(".//*[@data-place]")) {
		pugi::xml_node place = found.node();
		const std::string kind = place.attribute("data-place").value();
		const Rect box = boxOf(place);
		pugi::xml_node filling = place.parent().insert_child_before("g", place);
		if (kind == "lock" && hasLock(row))
			drawLock(filling, row, box);
		const bool isForItems = kind == "reward" || kind == "item";
		if (isForItems && !row.rewards.empty())
			drawRewards(filling, row, box, place.attribute("data-stands").as_bool(kind == "reward"));
		if (const pugi::xml_attribute turned = place.attribute("transform"))
			filling.append_attribute("transform") = turned.value();
		if (place.attribute("data-lies").as_bool())
			layDown(filling, box);
		// Where nothing lies, its light and its shadow go as well.
		const pugi::xml_node nothing = isForItems && row.rewards.empty() ? filling.append_child("g") : pugi::xml_node();
		if (kind == "reward")
			takeLights(place, box, filling);
		if (filling.previous_sibling().attribute("data-cast"))
			filling.first_child().prepend_move(filling.previous_sibling());
		filling.remove_child(nothing);
		if (kind == "content")
			drawContent(filling, row, box);
		if (kind == "pieces" && hasPieces(row))
			drawPieces(filling, row, box);
		if (kind == "plate")
			clues.drawPlate(filling, row, box);
		if (kind == "sign")
			clues.drawSign(filling, level.clueOf(row), box);
		if (kind == "clue")
			drawClue(filling, row, place, from);
		place.parent().remove_child(place);
		if (!filling.first_child())
			filling.parent().remove_child(filling);
	}
}

void ThingArt::drawClue(pugi::xml_node into, const engine::Row &row, pugi::xml_node place, From from)
{
	const std::string clue = level.clueOf(row);
	if (!clues.isAwaited(clue))
		return;
	const auto cut = [&](pugi::xml_node picture) {
		return Pen::add(picture, "g", {{"clip-path", place.attribute("clip-path").value()}});
	};
	const std::string read = pen.shared(
		"thing-" + row.scene + "-told", [&](pugi::xml_node picture) { clues.draw(cut(picture), clue, boxOf(place)); });
	if (from == From::near) {
		Pen::add(into, "use", {{"href", read}});
		return;
	}
	if (place.select_node("ancestor::*[@clip-path]"))
		throw std::runtime_error("The clue of " + row.scene +
								 " lies in a group that is cut out. Give its place that clip-path, and not the group.");
	const pugi::xml_node told = Pen::clip(into, engine::told::clip, {{"data-touch", "no"}});
	clues.drawUnread(cut(Pen::frame(told, engine::told::unread)), clue, boxOf(place));
	Pen::add(Pen::frame(told, engine::told::read), "use", {{"href", read}});
}

void ThingArt::drawLock(pugi::xml_node into, const engine::Row &row, const Rect &box)
{
	const auto drawParts = [&](const std::vector<int> &parts, const std::function<std::string(int number)> &clipOf) {
		const std::vector<Rect> places = cells(int(parts.size()), box);
		for (std::size_t index = 0; index < parts.size(); ++index) {
			const Rect &place = places[index];
			Pen::add(into, "use",
				{{"data-name", numbered("q", parts[index])}, {"href", clipOf(parts[index])},
					{"transform", translate(place.middle(), place.width * 0.94 / 100)}});
		}
	};
	const auto drawAsleep = [&](const std::vector<int> &parts, const char *lid) {
		const pugi::xml_node lids = Pen::clip(into, "asleep", {{"data-touch", "no"}, {"display", "none"}});
		const std::vector<Rect> places = cells(int(parts.size()), box);
		for (std::size_t index = 0; index < parts.size(); ++index)
			Pen::add(lids, "use",
				{{"href", lid}, {"transform", translate(places[index].middle(), places[index].width * 0.94 / 100)}});
		// At the corner it hides no dial: they turn even now.
		Pen::add(lids, "use",
			{{"href", "#locks-missing"},
				{"transform", translate({box.x + box.width, box.y}, std::min(0.45 * box.width, box.height) / 190)}});
	};
	const Spot &spot = scenery.spot(row.scene);
	const std::string &faces = spot.faces;
	if (faces.empty() && std::holds_alternative<engine::DialLock>(row.mechanism))
		throw std::runtime_error("The dials of " + row.scene + " need faces: a drawing in props/faces, such as gems.");
	if (const auto *dials = std::get_if<engine::DialLock>(&row.mechanism)) {
		const int count = facesOn(dials->answer, pen.props.faceCount(faces));
		drawParts(dialsByPlace(dials->answer), [&](int) { return dialClip(faces, count); });
		drawAsleep(dialsByPlace(dials->answer), "#locks-dial-asleep");
	}
	if (const auto *buttons = std::get_if<engine::SequenceLock>(&row.mechanism)) {
		drawParts(buttonsByPlace(*buttons, spot), [&](int button) { return buttonClip(faces, button); });
		drawAsleep(buttonsByPlace(*buttons, spot), "#locks-button-asleep");
	}
	if (const auto *placement = std::get_if<engine::Placement>(&row.mechanism))
		drawSockets(into, *placement, spot, box);
	else if (!pen.props.hasPlace(spot.prop, "plate"))
		clues.drawPlateAbove(into, row, box);
}

/// Each socket shows faintly what belongs there, and may have an answer to what it gets.
void ThingArt::drawSockets(pugi::xml_node into, const engine::Placement &placement, const Spot &spot, const Rect &box)
{
	const std::vector<int> sockets = socketsByPlace(placement, spot);
	const std::vector<Rect> places = cells(int(sockets.size()), box);
	for (std::size_t index = 0; index < sockets.size(); ++index) {
		const Rect socket = shrunk(places[index], 0.94);
		const int item = placement.sockets[sockets[index] - 1].takes.front();
		Pen::add(into, "use", {{"href", "#locks-socket"}, {"transform", layInto(square(100), socket)}});
		drawItem(Pen::add(into, "g", {{"opacity", ".6"}}), item, shrunk(socket, 0.74));
		const pugi::xml_node filled = Pen::clip(into, numbered("i", sockets[index]), {{"display", "none"}});
		drawItem(filled, item, shrunk(socket, 0.82));
		if (const std::string &answer = scenery.item(item).placed; !answer.empty())
			pen.put(filled, "placed/" + answer, shrunk(socket, 0.82));
	}
}

void ThingArt::drawRewards(pugi::xml_node into, const engine::Row &row, const Rect &box, bool stand)
{
	const bool opens = !std::holds_alternative<std::monostate>(row.mechanism);
	// Even where nothing opens, several things lie in a clip.
	if (const std::string clip = level.clipOf(row); !opens && !clip.empty())
		into.append_attribute("data-name") = clip.c_str();
	const std::string whenOpen = opens ? std::to_string(engine::frames::checkpoint + 1) + '-' : "";
	std::vector<Rect> places = cells(int(row.rewards.size()), box);
	if (stand) {
		// Squares leave some of a high place free, and that is above them: what stands is on the floor.
		const double free = box.y + box.height - places.back().y - places.back().height;
		for (Rect &place : places)
			place.y += free;
	}
	const double hidden = stand && opens ? pen.props.hiddenShareOf(lookOf(row).prop, "reward") * box.height : 0;
	for (std::size_t index = 0; index < row.rewards.size(); ++index) {
		const int item = row.rewards[index].item;
		const pugi::xml_node reward = Pen::clip(into, numbered("obj", item), {{"data-on", whenOpen}});
		if (stand)
			putDown(reward, item, places[index], places.size() == 1, hidden);
		else
			drawItem(reward, item, places[index]);
	}
}

/// Puts an item on the lower edge of its place, with the shadow that it throws there. Where the front of a drawer hides
/// the lower part of the place, what is low lies on something that lifts it.
void ThingArt::putDown(pugi::xml_node into, int item, const Rect &place, bool isAlone, double hidden)
{
	const Rest rest = restOf(item);
	// What lies there alone is as long as it was across its place.
	const Rect room = shrunk(place, 1.25);
	const double scale = std::min(fit(square(100), place), fit(rest.box, isAlone ? room : place));
	constexpr double sunk = 0.25;
	const double ground = place.y + place.height - std::max(0.0, hidden - sunk * rest.box.height * scale);
	const Point middle = {
		place.middle().x - rest.box.middle().x * scale, ground - (rest.box.y + rest.box.height) * scale};
	const auto drawShadow = [&](double left, double right, double height) {
		Pen::add(into, "ellipse",
			{{"cx", number(middle.x + (left + right) / 2 * scale)}, {"cy", number(ground)},
				{"rx", number((right - left) / 2 * scale)}, {"ry", number(height * scale)}, {"fill", "url(#shade)"}});
	};
	constexpr double reach = 6;
	drawShadow(rest.box.x - reach, rest.box.x + rest.box.width + reach, 8);
	drawShadow(rest.left - reach, rest.right + reach, 4);
	const std::string turned = rest.turn == 0 ? "" : " rotate(" + number(rest.turn) + ')';
	drawPicture(Pen::add(into, "g", {{"transform", translate(middle) + turned}}), item, square(100 * scale));
	Pen::rectangle(into, place, {{"fill-opacity", "0"}});
}

/// How the picture of an item lies, 100 points large.
Rest ThingArt::restOf(int item)
{
	const ItemLook &look = scenery.item(item);
	if (!look.isSmallWindow())
		return pen.props.restOf(look.itemProp());
	const Rect size = pen.props.solidPartOf(look.insideProp());
	const double scale = fit(size, square(smallWindow));
	const double side = size.width * scale / 2;
	return {0, {-side, -size.height * scale / 2, 2 * side, size.height * scale}, -side, side};
}

/// What can be seen in a thing before it is open.
void ThingArt::drawContent(pugi::xml_node into, const engine::Row &row, const Rect &box)
{
	const std::vector<Rect> places = cells(int(row.rewards.size()), box);
	for (std::size_t index = 0; index < row.rewards.size(); ++index)
		drawItem(into, row.rewards[index].item, places[index]);
}

/// Found pieces lie in order. At the touch they turn over, and each back shows its part of the clue.
void ThingArt::drawPieces(pugi::xml_node into, const engine::Row &row, const Rect &box)
{
	const auto &pieces = std::get<engine::TapTrigger>(row.mechanism).pieces;
	const int count = int(pieces.size());
	const std::string atRest = "1-" + std::to_string(engine::frames::allPieces);
	const std::string turning = std::to_string(engine::frames::allPieces + 1);
	const std::vector<Rect> places = cells(count, box);
	for (int index = 0; index < count; ++index) {
		const Rect &place = places[index];
		const Rect lying = square(place.width * 0.9);
		const pugi::xml_node piece = Pen::add(into, "g", {{"transform", translate(place.middle())}});
		drawItem(Pen::add(piece, "g", {{"opacity", missing}, {"data-on", atRest}}), pieces[index], lying);
		const pugi::xml_node front = Pen::clip(piece, numbered("i", index + 1),
			{{"data-on", "1-9"}, {"data-move", turning + " scale(1 1); 9 scale(0.04 1)"}});
		drawItem(front, pieces[index], lying);
		const pugi::xml_node back = Pen::add(
			piece, "g", {{"data-on", "10-"}, {"display", "none"}, {"data-move", "10 scale(0.04 1); 16 scale(1 1)"}});
		Pen::add(back, "use", {{"href", "#locks-button-up"}, {"transform", layInto(square(100), lying)}});
		clues.drawPiece(back, row.var, index, count, shrunk(lying, 0.66));
	}
}

/// Each frame shows the face of its number. It goes round before the last one, which nobody sees.
std::string ThingArt::dialClip(const std::string &family, int count)
{
	return pen.shared("dial-" + family + '-' + std::to_string(count), [&](pugi::xml_node clip) {
		clip.append_attribute("data-frames") = count + 1;
		Pen::add(clip, "use", {{"href", "#locks-dial"}});
		pen.faces(clip, family, count, square(68));
	});
}

std::string ThingArt::buttonClip(const std::string &faces, int face)
{
	return pen.shared("button-" + faces + '-' + std::to_string(face), [&](pugi::xml_node clip) {
		clip.append_attribute("data-frames") = 2;
		Pen::add(Pen::frame(clip, 1), "use", {{"href", "#locks-button-up"}});
		Pen::add(Pen::frame(clip, 2), "use", {{"href", "#locks-button-down"}});
		if (!faces.empty())
			pen.face(clip, faces, face, square(56, {0, -2}));
	});
}

void ThingArt::drawItem(pugi::xml_node into, int item, const Rect &box)
{
	drawPicture(into, item, box);
	Pen::rectangle(into, box, {{"fill-opacity", "0"}});
}

void ThingArt::drawPicture(pugi::xml_node into, int item, const Rect &box)
{
	const ItemLook &look = scenery.item(item);
	Pen::add(into, "use",
		{{"href", itemPicture(item)},
			{"transform", layInto(look.isSmallWindow() ? square(100) : pen.props.sizeOf(look.itemProp()), box)},
			{"color", look.colour}});
}

/// Items that look alike differ in what they tell and hold: a paper shows its clue from afar, a closed one a sign of
/// its lock, and glass what is in it.
std::string ThingArt::itemPicture(int item)
{
	const ItemLook &look = scenery.item(item);
	const std::string prop = look.isSmallWindow() ? look.insideProp() : look.itemProp();
	const engine::Row *window = level.window(item);
	const auto hasPlace = [&](const char *kind) { return pen.props.hasPlace(prop, kind); };
	if (!look.isSmallWindow() && (!window || std::ranges::none_of(std::array{"clue", "sign", "content"}, hasPlace)))
		return pen.symbol(prop);
	return pen.shared("item-" + std::to_string(item), [&](pugi::xml_node picture) {
		const Rect size = look.isSmallWindow() ? pen.props.solidPartOf(prop) : pen.props.sizeOf(prop);
		const bool isTurned = isOtherHalf(item);
		const pugi::xml_node sheet =
			Pen::add(picture, "g", {{"transform", isTurned ? turnedRound(size.middle()) : ""}});
		pen.copy(prop, sheet);
		if (look.isSmallWindow()) {
			keepFirstFrame(sheet);
			picture.append_attribute("transform") = layInto(size, square(smallWindow)).c_str();
		}
		for (const pugi::xpath_node &found : sheet.select_nodes(".//*[@data-place]")) {
			const pugi::xml_node place = found.node();
			pugi::xml_node filling = place.parent().insert_child_before("g", place);
			const Rect box = boxOf(place);
			std::string turn = place.attribute("transform").value();
			if (isTurned)
				turn += (turn.empty() ? "" : " ") + turnedRound(box.middle());
			if (!turn.empty())
				filling.append_attribute("transform") = turn.c_str();
			const std::string_view kind = place.attribute("data-place").value();
			if (kind == "content")
				drawContent(filling, *window, box);
			else if (kind == "clue" && !std::holds_alternative<engine::TapTrigger>(window->mechanism))
				drawTold(filling, item, *window, box);
			else
				clues.drawSign(filling, level.clueOf(*window), box);
			place.parent().remove_child(place);
		}
	});
}

void ThingArt::drawTold(pugi::xml_node into, int item, const engine::Row &window, const Rect &box)
{
	const std::string clue = level.clueOf(window);
	const auto *collection = std::get_if<engine::Collection>(&window.mechanism);
	if (!collection)
		return clues.drawUnread(into, clue, box);
	const auto piece = std::ranges::find(collection->items, item) - collection->items.begin();
	clues.drawUnread(into, clue, box, int(piece), int(collection->items.size()));
}

/// Whether it is the second half of something torn, which is the first one turned round.
bool ThingArt::isOtherHalf(int item)
{
	const auto *collection = std::get_if<engine::Collection>(&level.window(item)->mechanism);
	const std::string inside = scenery.item(item).insideProp();
	return collection && pen.props.isTorn(inside) &&
		   std::ranges::find(collection->items, item) - collection->items.begin() == 1;
}

std::string ThingArt::itemsClip(const std::string &id, double size, bool tellsPapers)
{
	return pen.shared(id, [&](pugi::xml_node clip) {
		clip.append_attribute("data-frames") = level.items.empty() ? 1 : level.items.rbegin()->first;
		for (const PaintedItem &item : scenery.items) {
			const pugi::xml_node frame = Pen::frame(clip, item.number);
			drawItem(frame, item.number, square(size));
			if (tellsPapers && level.window(item.number))
				Pen::add(frame, "use", {{"href", "#locks-look"}, {"transform", translate({size * 0.4, size * 0.4})}});
		}
	});
}

}
