#pragma once

#include "engine/boards/Board.h"

#include <optional>

namespace movies {

/// How many cells a board has, or things that stand for cells.
int cellCount(const engine::Board &board);
/// A number by which a board's table means one of its cells, though none has it.
std::optional<int> strayCell(const engine::Board &board);
/// Whether a board can be won, as far as a simple rule tells that without playing. Where none does, a test has to look
/// for a way.
bool canBeWon(const engine::Board &board);

/// The fields from the start of a maze to its end; empty where no way leads there.
std::vector<engine::Maze::Field> wayOut(const engine::Maze &maze);

}
