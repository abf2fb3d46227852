/*
 * Lays pieces out as one face per cell and checks such a layout against where they belong; cells
 * count from 1, indexes from 0.
 */
#include "engine/boards/Piece.h"

#include <algorithm>

namespace engine {

std::vector<int> dealt(const std::vector<Piece> &pieces, std::size_t cells, int empty)
{
	std::vector<int> faces(cells, empty);
	for (const Piece &piece : pieces)
		faces[piece.from - 1] = piece.face;
	return faces;
}

bool areHome(const std::vector<Piece> &pieces, const std::vector<int> &faces)
{
	return std::ranges::all_of(pieces, [&](const Piece &piece) { return faces[piece.to - 1] == piece.face; });
}

}
