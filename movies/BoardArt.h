#pragma once

#include "engine/Level.h"
#include "movies/Pen.h"
#include "movies/Scenery.h"

namespace movies {

/// Draws the boards of challenges: what they are let into, their cells, dials or lines, and where each piece belongs.
class BoardArt {
public:
	explicit BoardArt(Pen &pen) : pen(pen) {}

	/// Draws it around the middle of that clip; returns how much room it takes there.
	Box draw(pugi::xml_node into, const engine::Board &board, const BoardLook &look);

private:
	static Box drawSlab(pugi::xml_node into, const BoardLook &look);
	void drawCells(pugi::xml_node into, const engine::CellBoard &board, const BoardLook &look);
	static void drawWayOn(pugi::xml_node into, const Point &from, const Point &to, double cellSize);
	void drawDials(pugi::xml_node into, const engine::CoupledDials &board, const BoardLook &look);
	void drawStroke(pugi::xml_node into, const engine::StrokePath &path, const BoardLook &look);
	std::string facesClip(const std::string &id, const std::string &faces, int empty);

	Pen &pen;
};

}
