#include "movies/scenes/CloseUpArt.h"

#include "engine/Surroundings.h"
#include "movies/boards/BoardSpace.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace movies {

/// Pictures hang free in the middle of what is free.
static constexpr Rect onTheWall = {63, 70, 560, 344};
/// What stands on a table or a shelf leaves some of it to be seen below.
static constexpr Rect onTop = {78, 64, 530, 366};
/// Where a handle or a gauge is beside a lock. What carries it ends above the hint button.
static constexpr Point post = {650, 244};
static constexpr Point gaugeFoot = {post.x, post.y + 84};

/// A glass tube, which fills with each right press and has a mark for each: so players see how long the order is. The
/// first press counts for more, or long orders would seem dead; the last one too, or they would seem done before it.
static pugi::xml_node drawGauge(pugi::xml_node into, int presses)
{
	const auto filledAfter = [=](int press) { return press == presses ? 1 : 0.1 + 0.78 * press / presses; };
	const auto moving = [&](double atRest, const std::function<std::string(double filled)> &place) {
		std::string moves = "1 " + place(atRest);
		for (int press = 1; press <= presses; ++press)
			moves += "; " + std::to_string(2 * press) + ' ' + place(filledAfter(press));
		return moves;
	};
	const pugi::xml_node gauge = Pen::clip(into, "loadMc1",
		{{"data-frames", std::to_string(2 * presses)}, {"data-touch", "no"}, {"transform", translate(gaugeFoot)}});
	Pen::add(gauge, "use", {{"href", "#locks-tube"}});
	const auto stretched = [](double filled) { return "scale(1 " + number(filled) + ')'; };
	const pugi::xml_node filling = Pen::add(gauge, "g", {{"data-move", moving(0.04, stretched)}});
	Pen::add(filling, "use", {{"href", "#locks-filling"}});
	Pen::add(gauge, "use", {{"href", "#locks-tube-shine"}});
	static constexpr double height = 152;
	const auto climbed = [](double filled) { return translate({0, -3 - height * filled}); };
	const pugi::xml_node climber = Pen::add(gauge, "g", {{"data-move", moving(0.1, climbed)}});
	std::string atRest = "1";
	std::string atStep;
	for (int press = 1; press <= presses; ++press)
		(press % 2 ? atStep : atRest) += ' ' + std::to_string(2 * press);
	Pen::add(climber, "use", {{"href", "#locks-climber"}, {"data-on", atRest}});
	Pen::add(climber, "use", {{"href", "#locks-climber-step"}, {"data-on", atStep}, {"display", "none"}});
	for (int press = 1; press < presses; ++press)
		Pen::rectangle(gauge, {-10, -3 - height * filledAfter(press), presses > 20 && press % 5 ? 6.0 : 12.0, 1.4},
			{{"fill", "#ffe9a8"}});
	return gauge;
}

/// Where the order is a way from button to button, it lights up with each right press. It goes with the gauge.
static void drawWay(
	const PropFacts &props, pugi::xml_node gauge, const engine::SequenceLock &lock, const Spot &spot, const Rect &thing)
{
	if (!spot.faces.empty() && spot.buttons.empty())
		return;
	const Rect place = props.placeIn(spot.prop, "lock");
	const Rect size = props.sizeOf(spot.prop);
	const double scale = thing.width / size.width;
	const Rect pad = {thing.x + (place.x - size.x) * scale - gaugeFoot.x,
		thing.y + (place.y - size.y) * scale - gaugeFoot.y, place.width * scale, place.height * scale};
	const std::vector<Rect> places = cells(lock.buttons, pad);
	const double pitch = places.front().width;
	const std::vector<int> buttons = buttonsByPlace(lock, spot);
	std::vector<Point> way;
	for (const int button : lock.order)
		way.push_back(places[std::ranges::find(buttons, button) - buttons.begin()].middle());
	for (std::size_t step = 1; step < way.size(); ++step)
		if (distance(way[step - 1], way[step]) > pitch * 1.5 || std::ranges::count(lock.order, lock.order[step]) > 1)
			return;
	for (std::size_t step = 0; step < way.size(); ++step) {
		const pugi::xml_node lit =
			Pen::add(gauge, "g", {{"data-on", std::to_string(2 * step + 2) + '-'}, {"display", "none"}});
		Pen::add(lit, "circle",
			{{"cx", number(way[step].x)}, {"cy", number(way[step].y)}, {"r", number(pitch * 0.45)}, {"fill", "none"},
				{"stroke", "#fff3a8"}, {"stroke-width", number(pitch * 0.07)}});
		if (step == 0)
			continue;
		const Point from = way[step - 1];
		const Point to = way[step];
		const double rim = 0.42 * pitch / distance(from, to);
		const auto along = [&](double share) {
			return Point{from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share};
		};
		Pen::line(lit, along(rim), along(1 - rim), "#fff3a8", pitch * 0.16);
	}
}

/// Draws a thing large, where it is in its room.
Rect CloseUpArt::drawInPlace(pugi::xml_node into, const engine::Row &row)
{
	const Rect box = placeOf(row);
	checkHead(row, box);
	surroundings.drawBehind(into, row, box);
	things.draw(into, row, box, From::near);
	surroundings.drawBefore(into, row, box);
	return box;
}

void CloseUpArt::drawExit(pugi::xml_node into, const engine::Row &row)
{
	// What the game's bar, the strip and the result leave free.
	constexpr Rect free = {0, 44, 704, 342};
	constexpr double right = free.x + free.width;
	constexpr double foot = free.y + free.height;
	const Rect box = placeOf(row);
	// Any smaller, and the room would end beside the strip.
	const double scale = std::max(right / InterfaceArt::screen.width, fit(box, free));
	// In the middle, as far as what lies around it still fills the screen.
	const auto shift = [&](double to, double from, double end, double length) {
		return std::clamp(to - from * scale, end - length * scale, 0.0);
	};
	const Point corner = {shift(free.middle().x, box.middle().x, right, InterfaceArt::screen.width),
		shift(free.middle().y, box.middle().y, foot, InterfaceArt::screen.height)};

	// Players are led there from where they saw it open, first slowly and slowly again at the end.
	constexpr std::array<std::pair<int, double>, 5> approach = {{{1, 0}, {9, 0.16}, {17, 0.5}, {25, 0.84}, {33, 1}}};
	std::string moves;
	for (const auto &[frame, way] : approach)
		moves += (moves.empty() ? "" : "; ") + std::to_string(frame) + ' ' +
				 translate({corner.x * way, corner.y * way}, 1 + (scale - 1) * way);
	drawInPlace(Pen::add(Pen::clip(into, engine::surroundings::farewell), "g", {{"data-move", moves}}), row);
}

void CloseUpArt::draw(pugi::xml_node into, const engine::Row &row)
{
	const std::string &prop = scenery.spot(row.scene).prop;
	const bool isDialLock = std::holds_alternative<engine::DialLock>(row.mechanism);
	const auto *sequence = std::get_if<engine::SequenceLock>(&row.mechanism);
	const bool hasPost = isDialLock || sequence;
	const bool isOnTheWall = props.hangs(prop) || scenery.spot(row.scene).y < RoomArt::highestFloor;

	const Rect box = drawInPlace(into, row);
	if (std::holds_alternative<engine::Placement>(row.mechanism) && box.x + box.width > InterfaceArt::touchable.width)
		throw std::runtime_error(row.scene + " takes items, but reaches under the strip that they come from.");
	if (hasPost)
		Pen::add(
			into, "use", {{"href", isOnTheWall ? "#locks-hanger" : "#locks-post"}, {"transform", translate(post)}});
	if (isDialLock)
		Pen::add(
			into, "use", {{"data-name", "lock1"}, {"href", "#locks-handle"}, {"transform", translate(post, 0.62)}});
	if (sequence)
		drawWay(props, drawGauge(into, int(sequence->order.size())), *sequence, scenery.spot(row.scene), box);
	if (row.hasHint)
		drawHint(into, row, box);
}

/// How large a dial or a button is that lies in the lock of a thing; 0 for one without.
double CloseUpArt::partOfLock(const engine::Row &row)
{
	const auto size = [&](int count) {
		return cells(count, props.placeIn(scenery.spot(row.scene).prop, "lock")).front().width;
	};
	if (const auto *dials = std::get_if<engine::DialLock>(&row.mechanism))
		return size(int(dials->answer.size()));
	if (const auto *buttons = std::get_if<engine::SequenceLock>(&row.mechanism))
		return size(buttons->buttons);
	return 0;
}

/// What of a thing its close-up shows. Of a slim one, or one with small dials, that is a part: players come closer, and
/// the frame cuts off feet that neither open nor tell anything.
Rect CloseUpArt::partSeen(const engine::Row &row, const Rect &free)
{
	const std::string &prop = scenery.spot(row.scene).prop;
	const Rect whole = props.sizeOf(prop);
	if (const Rect part = props.closePartOf(prop); part.height != whole.height || part.width != whole.width)
		return part;
	constexpr double breadth = 300;
	constexpr double finger = 44;
	constexpr double closest = 1.45;
	constexpr double margin = 22;
	const Rect solid = props.solidPartOf(prop);
	const double scale = fit(whole, free);
	const double dial = partOfLock(row) * scale;
	const double closer = std::max(breadth / (solid.width * scale), dial > 0 ? finger / dial : 0);
	// A key may go in anywhere, who steps out sees all of the way, and what is low at first rises when it opens.
	const auto *placement = std::get_if<engine::Placement>(&row.mechanism);
	const bool rises = solid.height < 0.75 * whole.height;
	if (closer < 1.08 || row.ending || (placement && !placement->showsParts()) || rises)
		return whole;
	Rect needed;
	for (const char *kind : {"lock", "plate", "reward", "item", "clue", "sign", "pieces", "content"})
		if (props.hasPlace(prop, kind))
			needed = needed.isEmpty() ? props.placeIn(prop, kind) : needed.with(props.placeIn(prop, kind));
	const double below = std::min(whole.y + whole.height, needed.y + needed.height + margin);
	const double height = std::max(whole.height / std::min(closer, closest), below - whole.y);
	// A head is never cut off, and where only a rim of the feet would be, that would look like a mistake.
	constexpr double rim = 0.84;
	return height > whole.height * rim ? whole : Rect{whole.x, whole.y, whole.width, height};
}

/// The bar may hide no head. What hangs or is built in goes on above the picture, and so may what is seen in part.
void CloseUpArt::checkHead(const engine::Row &row, const Rect &thing)
{
	const std::string &prop = scenery.spot(row.scene).prop;
	const Rect size = props.sizeOf(prop);
	const double head = thing.y + (props.solidPartOf(prop).y - size.y) * thing.height / size.height;
	if (!props.hangs(prop) && !props.isBuiltIn(prop) && 0 < head && head < InterfaceArt::touchable.y)
		throw std::runtime_error("The head of " + row.scene + " lies below the bar in its close-up.");
}

/// Things stand on the lower edge of what is free, pictures hang in its middle.
Rect CloseUpArt::placeOf(const engine::Row &row)
{
	const std::string &prop = scenery.spot(row.scene).prop;
	const bool hangs = props.hangs(prop);
	const Rect size = props.sizeOf(prop);
	Rect free = hangs ? onTheWall : rooms.standsOnTheFloor(row) ? InterfaceArt::closeUp : onTop;
	const Rect part = partSeen(row, free);
	// What is cut off goes on to the edge of the screen.
	if (!hangs && part.y + part.height < size.y + size.height)
		free.height = InterfaceArt::screen.height - free.y;
	const double scale = fit(part, free);
	const double top = free.y + (free.height - part.height * scale) * (hangs ? 0.5 : 1);
	return {free.middle().x - (part.middle().x - size.x) * scale, top - (part.y - size.y) * scale, size.width * scale,
		size.height * scale};
}

/// The hint on a card that leaves the lock free, so that both can be seen together.
void CloseUpArt::drawHint(pugi::xml_node into, const engine::Row &row, const Rect &thing)
{
	const std::string &prop = scenery.spot(row.scene).prop;
	const Rect size = props.sizeOf(prop);
	const double scale = thing.height / size.height;
	const auto seen = [&](const char *kind) {
		const Rect place = props.placeIn(prop, kind);
		return Rect{thing.x + (place.x - size.x) * scale, thing.y + (place.y - size.y) * scale, place.width * scale,
			place.height * scale};
	};
	const Rect lock = seen("lock");
	const Riddle *riddle = scenery.riddle(row.scene);
	// The plate that tells how to read the dials is to be seen as well.
	const bool hasPlate = riddle && riddle->plate;
	const Rect plate = hasPlate && props.hasPlace(prop, "plate")
						   ? seen("plate")
						   : Rect{lock.x, lock.y - hasPlate * lock.width * Clues::roomForPlate, 0, 0};
	const double lockBegins = std::min(lock.y, plate.y);
	const double lockEnds = std::max(lock.y + lock.height, plate.y + plate.height);
	const Rect usual = {100, lockEnds > 340 ? 70.0 : 362.0, 486, 118};
	if (!riddle && !usual.overlaps(lock))
		return clues.drawHint(interface.addHint(into, usual), row, shrunk(usual, 0.86));
	// Riddles want room to be looked at and high locks leave little, so the card is as high as the lock allows.
	constexpr double top = 64;
	constexpr double bottom = 494;
	constexpr double gap = 6;
	const double least = scenery.spot(row.scene).faces.empty() ? 140 : 164;
	constexpr double most = 310;
	const double above = lockBegins - top - gap;
	const double below = bottom - lockEnds - gap;
	const double room = std::max(above, below);
	// To be large enough it may lie on the rim of a lock, but not on a row of its buttons.
	constexpr double rim = 30;
	const double height = room + rim < least ? room : std::clamp(room, least, most);
	const Rect card = {64, above > below ? top : bottom - height, 556, height};
	clues.drawHint(interface.addHint(into, card), row, shrunk(card, 0.94));
}

}
