#pragma once

#include "movies/scenes/RoomArt.h"

#include <functional>

namespace movies {

/// Draws the things of a room from near, before that piece of the room where they stand.
class CloseUpArt {
public:
	CloseUpArt(
		Pen &pen, Clues &clues, ThingArt &things, RoomArt &rooms, const InterfaceArt &interface, const Scenery &scenery)
		: pen(pen), clues(clues), things(things), rooms(rooms), interface(interface), scenery(scenery)
	{
	}

	/// The thing with all that its lock needs beside it.
	void draw(pugi::xml_node into, const engine::Row &row);
	/// The way out stays to be seen above the result, with all that waits behind it.
	void drawExit(pugi::xml_node into, const engine::Row &row);
	/// The room out of focus, as it is seen behind a thing, or behind the board in it, which covers that box.
	void drawView(pugi::xml_node into, const engine::Row &row, const Rect &thing, bool isBoard = true);

private:
	Rect drawInPlace(pugi::xml_node into, const engine::Row &row);
	bool standsOnTheFloor(const engine::Row &row);
	void drawSurroundings(pugi::xml_node into, const engine::Row &row, const Rect &box);
	bool isCompany(const engine::Row &row, const std::string &prop, Point foot);
	bool isBefore(const engine::Row &row, const std::string &prop, Point foot);
	/// Whether a close-up shows something of its room, that is, a thing whose foot is there.
	using Seen = std::function<bool(const std::string &prop, Point foot)>;
	void drawCompany(
		pugi::xml_node into, const engine::Row &row, const Point &corner, double scale, const Seen &isSeen);
	void drawRoom(pugi::xml_node into, const engine::Row &row, const Point &corner, double scale, bool isBoard);
	void drawNeighbours(pugi::xml_node into, const Room &room, const engine::Row *large, const Seen &isSeen);
	double partOfLock(const engine::Row &row);
	Rect partSeen(const engine::Row &row, const Rect &free);
	void checkHead(const engine::Row &row, const Rect &thing);
	Rect placeOf(const engine::Row &row);
	void drawHint(pugi::xml_node into, const engine::Row &row, const Rect &thing);

	Pen &pen;
	Clues &clues;
	ThingArt &things;
	RoomArt &rooms;
	const InterfaceArt &interface;
	const Scenery &scenery;
};

}
