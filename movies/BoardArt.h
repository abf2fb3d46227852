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
	Rect draw(pugi::xml_node into, const engine::Board &board, const BoardLook &look);

private:
	// Each kind of board has its own.
	void draw(pugi::xml_node, std::monostate, const BoardLook &) {}
	void draw(pugi::xml_node into, const engine::CellBoard &board, const BoardLook &look);
	void draw(pugi::xml_node into, const engine::CoupledDials &board, const BoardLook &look);
	void draw(pugi::xml_node into, const engine::StrokePath &path, const BoardLook &look);
	void draw(pugi::xml_node, const engine::ArrowMaze &, const BoardLook &) {}
	void draw(pugi::xml_node, const engine::LightMemory &, const BoardLook &) {}
	void draw(pugi::xml_node, const engine::SlidingPieces &, const BoardLook &) {}
	void draw(pugi::xml_node, const engine::TurningPieces &, const BoardLook &) {}
	void draw(pugi::xml_node, const engine::SwapCarriage &, const BoardLook &) {}
	void draw(pugi::xml_node, const engine::CardPairs &, const BoardLook &) {}
	void draw(pugi::xml_node, const engine::TwinBoard &, const BoardLook &) {}
	/// A clip with one frame for each face; the empty one can be touched all the same.
	std::string facesClip(const std::string &faces, int empty);

	Pen &pen;
};

/// The pairs of cells between which a board has a track, counted from 1.
std::vector<std::pair<int, int>> tracksOf(const engine::CellBoard &board);

}
