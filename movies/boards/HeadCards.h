#pragma once

#include "engine/boards/CellBoard.h"
#include "movies/boards/BoardParts.h"

namespace movies {

/// Cards at the heads of the rows and columns of a tray: each says who belongs there, always in the same order, so
/// that one finds out who belongs on a cell where a row and a column cross.
void drawHeadCards(const BoardCanvas &canvas, const std::vector<int> &goal, const std::vector<int> &tray);

/// How much room the tray takes with them; throws where there isn't enough.
Rect roomWithHeads(const BoardLook &look, const std::vector<int> &goal, const std::vector<int> &tray);

}
