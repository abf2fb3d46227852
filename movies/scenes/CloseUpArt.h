#pragma once

#include "movies/scenes/SurroundingsArt.h"

namespace movies {

/// Draws the things of a room from near.
class CloseUpArt {
public:
	CloseUpArt(const PropFacts &props, Clues &clues, ThingArt &things, RoomArt &rooms, SurroundingsArt &surroundings,
		const InterfaceArt &interface, const Scenery &scenery)
		: props(props), clues(clues), things(things), rooms(rooms), surroundings(surroundings), interface(interface),
		  scenery(scenery)
	{
	}

	/// The thing with all that its lock needs beside it.
	void draw(pugi::xml_node into, const engine::Row &row);
	/// The way out stays to be seen above the result, with all that waits behind it.
	void drawExit(pugi::xml_node into, const engine::Row &row);

private:
	Rect drawInPlace(pugi::xml_node into, const engine::Row &row);
	double partOfLock(const engine::Row &row);
	Rect partSeen(const engine::Row &row, const Rect &free);
	void checkHead(const engine::Row &row, const Rect &thing);
	Rect placeOf(const engine::Row &row);
	void drawHint(pugi::xml_node into, const engine::Row &row, const Rect &thing);

	const PropFacts &props;
	Clues &clues;
	ThingArt &things;
	RoomArt &rooms;
	SurroundingsArt &surroundings;
	const InterfaceArt &interface;
	const Scenery &scenery;
};

}
