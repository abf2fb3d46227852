#pragma once

#include <cstddef>
#include <vector>

namespace engine {

/// A piece that stands on one cell and belongs on another.
struct Piece {
	int face = 0;
	int from = 0;
	int to = 0;
};

/// The faces of so many cells with each piece where it starts.
std::vector<int> dealt(const std::vector<Piece> &pieces, std::size_t cells, int empty);
/// Whether each piece stands where it belongs.
bool areHome(const std::vector<Piece> &pieces, const std::vector<int> &faces);

}
