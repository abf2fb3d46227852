#pragma once

#include "engine/boards/Board.h"
#include "movies/Pen.h"
#include "movies/Scenery.h"

namespace movies {

/// Draws a challenge's board around the middle of that clip; returns how much room it takes there.
Rect drawBoard(Pen &pen, pugi::xml_node into, const engine::Board &board, const BoardLook &look);
/// Draws what a board looks like when it is solved, for its hint and for the clue that tells it.
void drawGoal(Pen &pen, pugi::xml_node into, const engine::Board &board, const BoardLook &look, const Rect &box);

/// What a kind of board draws itself with.
struct BoardCanvas {
	Pen &pen;
	pugi::xml_node into;
	const BoardLook &look;
};

/// Places what the scenery leaves to the board. Kinds whose rules say where their cells lie have one of their own.
template<class Kind>
void layOut(const Kind &, BoardLook &)
{
}
void layOut(const engine::CellBoard &board, BoardLook &look);
void layOut(const engine::ArrowMaze &board, BoardLook &look);
void layOut(const engine::LightMemory &board, BoardLook &look);
void layOut(const engine::SlidingPieces &board, BoardLook &look);
void layOut(const engine::TurningPieces &board, BoardLook &look);
void layOut(const engine::SwapCarriage &board, BoardLook &look);
void layOut(const engine::CardPairs &board, BoardLook &look);
void layOut(const engine::TwinBoard &board, BoardLook &look);

// Each kind of board has both drawings in a file of its own.
void drawBoard(const BoardCanvas &canvas, const engine::CellBoard &board);
void drawGoal(const BoardCanvas &canvas, const engine::CellBoard &board);
void drawBoard(const BoardCanvas &canvas, const engine::CoupledDials &board);
void drawGoal(const BoardCanvas &canvas, const engine::CoupledDials &board);
void drawBoard(const BoardCanvas &canvas, const engine::StrokePath &board);
void drawGoal(const BoardCanvas &canvas, const engine::StrokePath &board);
void drawBoard(const BoardCanvas &canvas, const engine::ArrowMaze &board);
void drawGoal(const BoardCanvas &canvas, const engine::ArrowMaze &board);
void drawBoard(const BoardCanvas &canvas, const engine::LightMemory &board);
void drawGoal(const BoardCanvas &canvas, const engine::LightMemory &board);
void drawBoard(const BoardCanvas &canvas, const engine::SlidingPieces &board);
void drawGoal(const BoardCanvas &canvas, const engine::SlidingPieces &board);
void drawBoard(const BoardCanvas &canvas, const engine::TurningPieces &board);
void drawGoal(const BoardCanvas &canvas, const engine::TurningPieces &board);
void drawBoard(const BoardCanvas &canvas, const engine::SwapCarriage &board);
void drawGoal(const BoardCanvas &canvas, const engine::SwapCarriage &board);
void drawBoard(const BoardCanvas &canvas, const engine::CardPairs &board);
void drawGoal(const BoardCanvas &canvas, const engine::CardPairs &board);
void drawBoard(const BoardCanvas &canvas, const engine::TwinBoard &board);
void drawGoal(const BoardCanvas &canvas, const engine::TwinBoard &board);

// What several kinds are made of
/// Pairs of cells, counted from 1.
using Links = std::vector<std::pair<int, int>>;
/// Brass rails let into the wood. One that would run through another cell goes round it.
void drawRails(const BoardCanvas &canvas, const Links &links);
/// A small plate with a face on it.
void drawPlate(const BoardCanvas &canvas, int face, const Rect &box);
/// Square fields, edge to edge, for pieces that walk about on them.
void drawFloor(const BoardCanvas &canvas);
/// Marks the fields where pieces belong, so that it shows while something else stands there.
void drawGoalFields(const BoardCanvas &canvas, const std::vector<engine::Piece> &pieces);
/// A clip of one field, with one frame for each piece that can stand there and an empty one.
std::string piecesClip(const BoardCanvas &canvas, int empty);
/// The fields with each piece where it belongs.
void drawPiecesAtHome(const BoardCanvas &canvas, const std::vector<engine::Piece> &pieces);
/// The places of a cross of four arrows, in the order of the ways.
std::vector<Point> arrowsAround(Point middle);
void drawArrow(pugi::xml_node into, const std::string &name, Point at, engine::Way way);
/// A clip of one cell, with one frame for each face; the empty one can be touched all the same.
std::string facesClip(const BoardCanvas &canvas, int empty);
/// The faces on their cells, pale where there is none.
void drawFaces(const BoardCanvas &canvas, const std::vector<int> &faces, int empty);

/// What only leads from one thing to the next in a goal.
inline constexpr char paleInk[] = "#c9a878";
/// Arrowheads on a board.
inline constexpr char arrowColour[] = "#ffe9a8";

}
