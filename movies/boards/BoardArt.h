#pragma once

#include "engine/boards/Board.h"
#include "movies/boards/BoardParts.h"

#include <map>

namespace movies {

/// Draws a challenge's board around the middle of that clip; returns how much room it takes there.
Rect drawBoard(Pen &pen, pugi::xml_node into, const engine::Board &board, const BoardLook &look);
/// Draws what a board looks like when it is solved, for its hint and for the clue that tells it.
void drawGoal(Pen &pen, pugi::xml_node into, const engine::Board &board, const BoardLook &look, const Rect &box);

// Each kind of board places what the scenery leaves to it.
void layOut(const engine::CellBoard &board, BoardLook &look);
void layOut(const engine::CoupledDials &board, BoardLook &look);
void layOut(const engine::StrokePath &board, BoardLook &look);
void layOut(const engine::ArrowMaze &board, BoardLook &look);
void layOut(const engine::LightMemory &board, BoardLook &look);
void layOut(const engine::SlidingPieces &board, BoardLook &look);
void layOut(const engine::TurningPieces &board, BoardLook &look);
void layOut(const engine::SwapCarriage &board, BoardLook &look);
void layOut(const engine::CardPairs &board, BoardLook &look);
void layOut(const engine::TwinBoard &board, BoardLook &look);

/// Groups in which any two faces can change places. None where a way leads on from one group to the next.
std::vector<std::vector<int>> traysOf(const engine::CellBoard &board);
/// The plates that say what belongs on a cell, by the number of that cell; none where something else says it.
std::map<int, Rect> platesOf(const PropFacts &props, const engine::CellBoard &board, const BoardLook &look);

// Each kind of board has both drawings in a file of its own. What lies on a cell is drawn 100 points large around its
// middle, in a clip at `translate(cell, size / 100)`; its states are frames of that clip. The goal is the same in
// small, without clips, and lies on pale paper.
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

}
