#pragma once

#include "engine/boards/Piece.h"

#include <string>
#include <vector>

namespace engine {

/// Pieces that slide as far as they can. The shape of the board decides whether it can be won.
struct SlidingPieces {
	/// The rows of the board from above, with # for each cell.
	std::vector<std::string> shape;
	/// Cells are counted down each column instead of along each row.
	bool countsDown = false;
	std::vector<Piece> pieces;
	/// The face of a cell without a piece.
	int empty = 5;
	/// How the level's artists name the cells; # stands for the number.
	std::string cellName = "i#";
};

}
