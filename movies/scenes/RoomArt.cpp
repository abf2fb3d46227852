#include "movies/scenes/RoomArt.h"

#include "movies/drawing/Mistakes.h"
#include "stage/Geometry.h"
#include "stage/Outline.h"
#include "stage/Values.h"

#include <algorithm>

namespace movies {

/// Where arrows lead to the rooms beside this one.
static constexpr Point arrowOn = {674, 290};
static constexpr Point arrowBack = {30, 290};

/// The room that comes so many after this one.
static const Room &beside(const std::vector<Room> &rooms, const Room &room, int steps)
{
	const std::size_t own = &room - rooms.data();
	return rooms[(own + rooms.size() + steps) % rooms.size()];
}

RoomArt::RoomArt(Pen &pen, Clues &clues, ThingArt &things, const InterfaceArt &interface, const engine::Level &level,
	const Scenery &scenery)
	: pen(pen), clues(clues), things(things), interface(interface), level(level), scenery(scenery)
{
}

std::string RoomArt::pictureOf(const Room &room)
{
	return pen.shared("room-" + room.label, [&](pugi::xml_node picture) {
		pen.copy(room.backdrop, picture);
		for (const pugi::xpath_node &found : picture.select_nodes(".//*[@data-way]")) {
			pugi::xml_node doorway = found.node();
			const bool leadsOn = doorway.attribute("data-way").value() == std::string_view("on");
			const std::string place = doorway.attribute("transform").value();
			const Rect outline = stage::through(stage::readTransform(place), stage::Outline::of(doorway).box);
			const bool isAtTheLeft = outline.x < InterfaceArt::screen.middle().x;
			pugi::xml_node view = doorway.parent().insert_child_before("g", doorway);
			view.append_attribute("clip-path") = pen.clipPath(doorway.attribute("d").value(), place).c_str();
			// Cut out as a whole, or each of its layers would add to the edge until that is jagged.
			view.append_attribute("style") = "isolation:isolate";
			// Its floor begins just behind the doorway's own. It is half as large, unless it would end below the arch.
			constexpr double wall = 344;
			const double floor = doorway.attribute("data-floor").as_double(332);
			const double scale = std::max(0.5, (floor - outline.y) / wall);
			const double left = isAtTheLeft ? -400 * scale : 760 - 400 * scale;
			Pen::add(view, "use",
				{{"href", pen.symbol(beside(scenery.rooms, room, leadsOn ? 1 : -1).backdrop)},
					{"transform", translate({left, floor - wall * scale}, scale)}});
			doorway.append_attribute("fill-opacity") = ".35";
		}
	});
}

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
	Pen::add(highlight, "use",
		{{"data-name", "mc"}, {"href", "#locks-sparkle"}, {"display", "none"},
			{"transform", translate(thing.middle(), size)}});
}

void RoomArt::draw(pugi::xml_node into, const Room &room)
{
	Pen::backdrop(into, pictureOf(room));
	for (const Decor &decor : room.decor)
		clues.drawDecor(decor.toldLock.empty() ? into : sightOf(into, decor), decor);

	const std::vector<const engine::Row *> rows = fromBackToFront(room);
	Mistakes mistakes;
	checkHotspots(rows, mistakes);
	checkArrows(room, mistakes);
	mistakes.tell();
	for (const engine::Row *row : rows)
		things.draw(into, *row, placeOf(*row), From::afar);
	for (const engine::Row *row : rows)
		drawHotspot(into, row->scene, placeOf(*row));
	drawArrows(into, room);
	interface.addControl(into, "hint_btn");
	for (const Decor &decor : room.decor)
		if (!decor.toldLock.empty())
			drawCloser(into, decor);
}

/// What tells something from across the room is touched as a whole, also between its parts.
pugi::xml_node RoomArt::sightOf(pugi::xml_node into, const Decor &decor)
{
	const pugi::xml_node sight = Pen::clip(into, "sight-" + decor.toldLock);
	Pen::rectangle(sight, placeOf(decor), {{"fill-opacity", "0"}});
	return sight;
}

/// The same as large as the screen allows. What is built into the room has its own piece of that around it.
void RoomArt::drawCloser(pugi::xml_node into, Decor decor)
{
	const Rect free = {40, 70, 620, 414};
	const pugi::xml_node closer = Pen::clip(into, "closer-" + decor.toldLock, {{"display", "none"}});
	Pen::rectangle(closer, {0, 0, 800, 500}, {{"fill", "#0c0618"}, {"fill-opacity", ".7"}});
	if (pen.props.isBuiltIn(decor.prop)) {
		clues.drawView(closer, decor, free);
		Pen::rectangle(
			closer, free, {{"rx", "2"}, {"fill", "none"}, {"stroke", "url(#locks-rim)"}, {"stroke-width", "5"}});
		return;
	}
	const Rect size = pen.props.sizeOf(decor.prop);
	decor.height = size.height * fit(size, free);
	decor.x = free.middle().x;
	decor.y = free.middle().y + decor.height / 2;
	clues.drawDecor(closer, decor);
}

std::vector<const engine::Row *> RoomArt::fromBackToFront(const Room &room) const
{
	std::vector<const engine::Row *> rows;
	for (const engine::Row &row : level.rows)
		if (row.room == room.label)
			rows.push_back(&row);
	std::ranges::stable_sort(rows, {}, [&](const engine::Row *row) { return scenery.spot(row->scene).y; });
	return rows;
}

Rect RoomArt::placeOf(const engine::Row &row)
{
	const Spot &spot = scenery.spot(row.scene);
	return standing(pen.props.sizeOf(spot.prop), {spot.x, spot.y}, spot.height);
}

Rect RoomArt::placeOf(const Decor &decor)
{
	return standing(pen.props.sizeOf(decor.prop), {decor.x, decor.y}, decor.height);
}

/// Otherwise it hangs, stands on something that is painted on the wall or belongs to the room, or is built into it, as
/// the way out.
bool RoomArt::standsOnTheFloor(const engine::Row &row)
{
	const Spot &spot = scenery.spot(row.scene);
	if (row.ending || pen.props.hangs(spot.prop) || pen.props.isBuiltIn(spot.prop) || spot.y < highestFloor)
		return false;
	const Decor *table = tableUnder(scenery.room(row.room), spot.prop, {spot.x, spot.y});
	return !table || spot.y < placeOf(*table).y;
}

/// Who stands on the floor behind it only seems to.
bool RoomArt::isOn(const engine::Row &thing, const std::string &prop, Point foot)
{
	return !pen.props.hangs(prop) && foot.y < highestFloor && placeOf(thing).contains(foot);
}

const Decor *RoomArt::tableUnder(const Room &room, const std::string &prop, Point foot)
{
	// Tables on which players look down have their top painted above their box.
	constexpr double top = 4;
	const auto carries = [&](const Decor &decor) {
		const Rect place = placeOf(decor);
		return !pen.props.hangs(decor.prop) && place.x < foot.x && foot.x < place.x + place.width &&
			   place.y - top <= foot.y && foot.y < decor.y;
	};
	const auto table = pen.props.hangs(prop) ? room.decor.end() : std::ranges::find_if(room.decor, carries);
	return table == room.decor.end() ? nullptr : &*table;
}

/// What hangs is at the wall, and what stands on something is where that is.
double RoomArt::footOf(const Room &room, const std::string &prop, Point foot)
{
	if (pen.props.hangs(prop))
		return wallFoot;
	const Decor *table = tableUnder(room, prop, foot);
	double floor = std::max({wallFoot, foot.y, table ? table->y : 0});
	for (const engine::Row *row : fromBackToFront(room))
		if (const Spot &spot = scenery.spot(row->scene); !pen.props.hangs(spot.prop) && isOn(*row, prop, foot))
			floor = std::max(floor, spot.y);
	return floor;
}

/// Nothing may reach beyond the room, or lie behind something else.
void RoomArt::checkHotspots(const std::vector<const engine::Row *> &rows, Mistakes &mistakes)
{
	std::vector<std::pair<std::string, Rect>> places;
	for (const engine::Row *row : rows)
		places.emplace_back(row->scene, hotspotOf(placeOf(*row)));
	const double control = 48;
	places.emplace_back("The way on", square(control, arrowOn));
	places.emplace_back("The way back", square(control, arrowBack));
	places.emplace_back("The hint", square(control, InterfaceArt::hintButton));
	for (std::size_t index = 0; index < rows.size(); ++index) {
		const auto &[name, box] = places[index];
		if (!InterfaceArt::touchable.holds(box))
			mistakes.note("Players can't reach all of " + name + '.');
		for (std::size_t above = index + 1; above < places.size(); ++above)
			if (places[above].second.contains(box.middle()))
				mistakes.note(places[above].first + " hides " + name + '.');
	}
}

/// An arrow before a piece of furniture would seem to belong to it.
void RoomArt::checkArrows(const Room &room, Mistakes &mistakes)
{
	constexpr double sign = 38;
	const auto check = [&](const std::string &name, const Rect &place) {
		for (const Point &arrow : {arrowOn, arrowBack})
			if (place.overlaps(square(sign, arrow)))
				mistakes.note("An arrow to another room stands before " + name + '.');
	};
	for (const engine::Row *row : fromBackToFront(room))
		check(row->scene, placeOf(*row));
	for (const Decor &decor : room.decor)
		check(decor.prop, placeOf(decor));
}

void RoomArt::drawArrows(pugi::xml_node into, const Room &room)
{
	const Room &next = beside(scenery.rooms, room, 1);
	const Room &last = beside(scenery.rooms, room, -1);
	if (interface.hasSignposts() || !pen.props.hasWay(room.backdrop, "on"))
		Pen::add(into, "use", {{"href", "#locks-signpost"}, {"transform", translate(arrowOn)}});
	if (interface.hasSignposts() || !pen.props.hasWay(room.backdrop, "back"))
		Pen::add(into, "use", {{"href", "#locks-signpost"}, {"transform", translate(arrowBack)}});
	Pen::add(Pen::clip(into, next.label), "use", {{"href", "#locks-arrow"}, {"transform", translate(arrowOn)}});
	Pen::add(Pen::clip(into, last.label), "use",
		{{"href", "#locks-arrow"}, {"transform", translate(arrowBack) + " scale(-1 1)"}});
}

}
