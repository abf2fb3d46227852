#pragma once

#include "engine/boards/Board.h"

namespace movies {

/// Whether a board can be won, as far as a simple rule tells that without playing. Where none does, a test has to look
/// for a way.
bool canBeWon(const engine::Board &board);

/// The fields from the start of a maze to its end; empty where no way leads there.
std::vector<engine::Maze::Field> wayOut(const engine::Maze &maze);

}
