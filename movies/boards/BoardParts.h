#pragma once

#include "engine/boards/Direction.h"
#include "engine/boards/Piece.h"
#include "movies/drawing/Pen.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// What a board is drawn with, where, and how it looks.
struct BoardCanvas {
	Pen &pen;
	pugi::xml_node into;
	const BoardLook &look;
};

/// Pairs of cells, counted from 1.
using Links = std::vector<std::pair<int, int>>;
/// Brass rails let into the wood. One that would run through another cell goes round it.
void drawRails(const BoardCanvas &canvas, const Links &links);
/// These rails shine.
void lightRails(const BoardCanvas &canvas, const Links &links);
/// A small plate with the face that belongs beside it.
void drawPlate(const BoardCanvas &canvas, int face, const Rect &box);
/// One face as a solid thing that can be taken into the hand.
void drawPiece(const BoardCanvas &canvas, pugi::xml_node into, int face, const Rect &box);
/// A clip of one cell, with one frame for each face; the empty one can be touched all the same.
std::string facesClip(const BoardCanvas &canvas, int empty);
/// The faces on their cells in a goal, pale where there is none.
void drawFaces(const BoardCanvas &canvas, const std::vector<int> &faces, int empty);

/// Square fields, edge to edge, for pieces that walk about on them.
void drawFloor(const BoardCanvas &canvas);
/// Marks the fields where pieces belong, so that it shows while something else stands there.
void drawGoalFields(const BoardCanvas &canvas, const std::vector<engine::Piece> &pieces);
/// A clip of one field, with one frame for each piece that can stand there and an empty one.
std::string piecesClip(const BoardCanvas &canvas, int empty);
/// The fields in a goal, with each piece where it belongs.
void drawPiecesAtHome(const BoardCanvas &canvas, const std::vector<engine::Piece> &pieces);

/// The places of a cross of four arrows, in the order of the directions.
std::vector<Point> arrowsAround(Point middle);
void drawArrow(pugi::xml_node into, const std::string &name, Point at, engine::Direction direction);

/// One path around rectangles that lie on or beside each other.
std::string outline(const std::vector<Rect> &boxes);

/// What only leads from one thing to the next in a goal.
inline constexpr char paleInk[] = "#c9a878";
/// Arrowheads on a board.
inline constexpr char arrowColour[] = "#ffe9a8";

}
