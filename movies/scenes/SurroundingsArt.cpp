#include "movies/scenes/SurroundingsArt.h"

#include "engine/Surroundings.h"

#include <algorithm>

namespace movies {

/// Players have passed what stands farther to the front.
static constexpr double middleOfFloor = 415;

void SurroundingsArt::drawBehind(pugi::xml_node into, const engine::Row &row, const Rect &box)
{
	const auto isBehind = [&](const std::string &prop, Point foot) { return sideOf(row, prop, foot) == Side::behind; };
	if (rooms.standsOnTheFloor(row)) {
		drawOutOfFocus(into, row, box, isBehind);
		drawCompany(into, row, box, Side::beside);
		return;
	}
	drawRoom(Pen::clip(into, engine::surroundings::behind, {{"data-touch", "no"}}), scenery.room(row.room),
		viewOf(row, box), isBehind);
	Pen::add(into, "use", {{"href", "#locks-veil"}});
}

void SurroundingsArt::drawBefore(pugi::xml_node into, const engine::Row &row, const Rect &box)
{
	drawCompany(into, row, box, Side::before);
}

void SurroundingsArt::drawBehindBoard(pugi::xml_node into, const engine::Row &row, const Rect &board)
{
	drawOutOfFocus(into, row, board, [&](const std::string &prop, Point foot) {
		return rooms.footOf(scenery.room(row.room), prop, foot) <= middleOfFloor;
	});
}

/// Where something of a room is, seen from a thing in it.
SurroundingsArt::Side SurroundingsArt::sideOf(const engine::Row &row, const std::string &prop, Point foot)
{
	const Spot &spot = scenery.spot(row.scene);
	const bool isItself = prop == spot.prop && foot.x == spot.x && foot.y == spot.y;
	if (isItself)
		return Side::unseen;
	const bool isOnFloor = rooms.standsOnTheFloor(row);
	if (isOnFloor && isCompany(row, prop, foot))
		return Side::beside;
	// The way out is so large that others reach over its edges.
	if (row.ending && !props.hangs(prop) && foot.y > spot.y)
		return foot.y <= middleOfFloor ? Side::before : Side::unseen;
	const Room &room = scenery.room(row.room);
	const double nearest =
		isOnFloor ? middleOfFloor : std::max(rooms.footOf(room, spot.prop, {spot.x, spot.y}), middleOfFloor);
	return rooms.footOf(room, prop, foot) <= nearest ? Side::behind : Side::unseen;
}

/// Whether something stands on the same table as a thing, or is that table, or stands on the thing itself.
bool SurroundingsArt::isCompany(const engine::Row &row, const std::string &prop, Point foot)
{
	const Room &room = scenery.room(row.room);
	const Spot &spot = scenery.spot(row.scene);
	const Decor *table = rooms.tableUnder(room, spot.prop, {spot.x, spot.y});
	const bool isTable = table && table->prop == prop && table->x == foot.x && table->y == foot.y;
	return isTable || rooms.isOn(row, prop, foot) || (table && rooms.tableUnder(room, prop, foot) == table);
}

/// The room at the scale of the thing, and where that is.
SurroundingsArt::View SurroundingsArt::viewOf(const engine::Row &row, const Rect &box)
{
	const Rect place = rooms.placeOf(row);
	const double scale = box.height / place.height;
	const Point corner = {box.x - place.x * scale, box.y - place.y * scale};
	if (rooms.standsOnTheFloor(row))
		return {corner, scale};
	// The room ends somewhere: there it is moved so that it still fills the picture.
	return {{std::clamp(corner.x, InterfaceArt::screen.width * (1 - scale), 0.0),
				std::clamp(corner.y, InterfaceArt::screen.height * (1 - scale), 0.0)},
		scale};
}

void SurroundingsArt::drawOutOfFocus(
	pugi::xml_node into, const engine::Row &row, const Rect &thing, const IsSeen &isSeen)
{
	// Larger than in the room, but less so than the thing itself, which stands before it.
	constexpr double scale = 1.9;
	constexpr double floor = 364;
	// What is out of focus has no sharp end, so that lies outside.
	constexpr double spare = 4;
	const auto reaches = [&](double wanted, double length) {
		return std::clamp(wanted, length * (1 - scale) + spare, -spare);
	};
	const Rect &screen = InterfaceArt::screen;
	const Point corner = {reaches(thing.middle().x - scenery.spot(row.scene).x * scale, screen.width),
		reaches(floor - RoomArt::wallFoot * scale, screen.height)};
	drawRoom(Pen::clip(into, engine::surroundings::behind, {{"data-touch", "no"}, {"data-soft", "yes"}}),
		scenery.room(row.room), {corner, scale}, isSeen);
	Pen::add(into, "use", {{"href", "#locks-veil"}});
}

void SurroundingsArt::drawRoom(pugi::xml_node into, const Room &room, const View &view, const IsSeen &isSeen)
{
	Pen::backdrop(into, rooms.pictureOf(room), translate(view.corner, view.scale));
	drawNeighbours(into, room, view, isSeen);
}

/// What is as near as the thing itself.
void SurroundingsArt::drawCompany(pugi::xml_node into, const engine::Row &row, const Rect &box, Side side)
{
	pugi::xml_node company = Pen::clip(into, engine::surroundings::company, {{"data-touch", "no"}});
	drawNeighbours(company, scenery.room(row.room), viewOf(row, box),
		[&](const std::string &prop, Point foot) { return sideOf(row, prop, foot) == side; });
	if (!company.first_child().first_child())
		into.remove_child(company);
}

void SurroundingsArt::drawNeighbours(pugi::xml_node into, const Room &room, const View &view, const IsSeen &isSeen)
{
	const pugi::xml_node around = Pen::add(into, "g", {{"transform", translate(view.corner, view.scale)}});
	for (const Decor &decor : room.decor)
		if (isSeen(decor.prop, {decor.x, decor.y}))
			clues.drawBehind(around, decor);
	for (const engine::Row *row : rooms.fromBackToFront(room))
		if (const Spot &spot = scenery.spot(row->scene); isSeen(spot.prop, {spot.x, spot.y}))
			things.draw(around, *row, rooms.placeOf(*row), From::afar);
}

}
