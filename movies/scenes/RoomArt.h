#pragma once

#include "movies/scenes/InterfaceArt.h"
#include "movies/scenes/ThingArt.h"

namespace movies {

class Mistakes;

/// Draws rooms: what stands in them, where a touch leads up close to it, and the ways to the rooms beside.
class RoomArt {
public:
	/// Where the back wall of a room ends.
	static constexpr double wallFoot = 346;
	/// No room has its floor higher than that: what stands above it stands on something, or hangs.
	static constexpr double highestFloor = 326;

	RoomArt(Pen &pen, Clues &clues, ThingArt &things, const InterfaceArt &interface, const engine::Level &level,
		const Scenery &scenery);

	/// Throws when players couldn't touch something.
	void draw(pugi::xml_node into, const Room &room);

	/// Refers to a room as it is without its things. Through its doorways the rooms beside it can be seen.
	std::string pictureOf(const Room &room);
	std::vector<const engine::Row *> fromBackToFront(const Room &room) const;
	Rect placeOf(const engine::Row &row);
	Rect placeOf(const Decor &decor);
	bool standsOnTheFloor(const engine::Row &row);
	/// How far to the front something stands whose own foot is there: where the floor is below it.
	double footOf(const Room &room, const std::string &prop, Point foot);
	/// Whether it stands on that thing.
	bool isOn(const engine::Row &thing, const std::string &prop, Point foot);
	/// What scenery it stands on; null for the floor, or where it hangs.
	const Decor *tableUnder(const Room &room, const std::string &prop, Point foot);

private:
	void checkHotspots(const std::vector<const engine::Row *> &rows, Mistakes &mistakes);
	void checkArrows(const Room &room, Mistakes &mistakes);
	void drawArrows(pugi::xml_node into, const Room &room);
	pugi::xml_node sightOf(pugi::xml_node into, const Decor &decor);
	void drawCloser(pugi::xml_node into, Decor decor);

	Pen &pen;
	Clues &clues;
	ThingArt &things;
	const InterfaceArt &interface;
	const engine::Level &level;
	const Scenery &scenery;
};

}
