#pragma once

namespace engine {

/// A piece that stands on one cell and belongs on another.
struct Piece {
	int face = 0;
	int from = 0;
	int to = 0;
};

}
