#pragma once

#include "engine/boards/Piece.h"
#include "engine/boards/Way.h"

#include <vector>

namespace engine {

/// Two boards of four rows and three columns, numbered one after the other and row by row. Pieces go from one to the
/// other through a gate in the two rows in the middle, which a lever opens and shuts.
struct TwinBoard {
	std::vector<Piece> pieces;
	/// The face of a cell without a piece.
	int empty = 5;
};

}
