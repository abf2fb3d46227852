#pragma once

#include "movies/scenes/InterfaceArt.h"
#include "movies/scenes/ThingArt.h"

namespace movies {

/// Draws the inner windows of items: what they hold, or all pieces that tell something only together.
class WindowArt {
public:
	WindowArt(Pen &pen, Clues &clues, ThingArt &things, const InterfaceArt &interface, const engine::Level &level,
		const Scenery &scenery)
		: pen(pen), clues(clues), things(things), interface(interface), level(level), scenery(scenery)
	{
	}

	void draw(pugi::xml_node into, const engine::Row &row);

private:
	void layPiecesTogether(
		pugi::xml_node into, const engine::Row &row, const std::string &prop, const std::vector<int> &items);

	Pen &pen;
	Clues &clues;
	ThingArt &things;
	const InterfaceArt &interface;
	const engine::Level &level;
	const Scenery &scenery;
};

}
