#pragma once

#include "movies/scenes/RoomArt.h"

#include <functional>

namespace movies {

/// Draws what is seen around a thing that players look at from near: its room, with all in it under the same names as
/// there. So the game shows it as it is at that moment.
///
/// What hangs, is built in or stands on something is seen where it is: before its own piece of the wall, at the same
/// scale. Behind a thing on the floor is the room, smaller and out of focus, so that nothing in it is taken for
/// something to touch.
class SurroundingsArt {
public:
	SurroundingsArt(const PropFacts &props, Clues &clues, ThingArt &things, RoomArt &rooms, const Scenery &scenery)
		: props(props), clues(clues), things(things), rooms(rooms), scenery(scenery)
	{
	}

	/// What is behind and beside a thing that fills that box.
	void drawBehind(pugi::xml_node into, const engine::Row &row, const Rect &box);
	void drawBefore(pugi::xml_node into, const engine::Row &row, const Rect &box);
	/// What is behind the board in a thing.
	void drawBehindBoard(pugi::xml_node into, const engine::Row &row, const Rect &board);

private:
	enum class Side { unseen, behind, beside, before };
	/// From places of the room to those of the close-up.
	struct View {
		Point corner;
		double scale;
	};
	using IsSeen = std::function<bool(const std::string &prop, Point foot)>;

	Side sideOf(const engine::Row &row, const std::string &prop, Point foot);
	bool isCompany(const engine::Row &row, const std::string &prop, Point foot);
	View viewOf(const engine::Row &row, const Rect &box);
	void drawOutOfFocus(pugi::xml_node into, const engine::Row &row, const Rect &thing, const IsSeen &isSeen);
	void drawRoom(pugi::xml_node into, const Room &room, const View &view, const IsSeen &isSeen);
	void drawCompany(pugi::xml_node into, const engine::Row &row, const Rect &box, Side side);
	void drawNeighbours(pugi::xml_node into, const Room &room, const View &view, const IsSeen &isSeen);

	const PropFacts &props;
	Clues &clues;
	ThingArt &things;
	RoomArt &rooms;
	const Scenery &scenery;
};

}
