#pragma once

#include <vector>

namespace engine {

/// Pieces that a button each turns on, until all stand upright.
struct TurningPieces {
	/// The angle of each piece, in whole steps.
	std::vector<int> start;
	int step = 30;
	double seconds = 0.5;
};

}
