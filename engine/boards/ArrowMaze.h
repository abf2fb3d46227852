#pragma once

#include "stage/Clip.h"

#include <string>
#include <vector>

namespace engine {

/// A maze through which four arrows steer a piece for as long as they are held.
struct ArrowMaze {
	/// Its fields and the walls between them, as a typewriter draws them: every other line and every other column is a
	/// wall, open where there is a blank. S is where the piece starts, E is where it wants to go.
	std::vector<std::string> plan;
	/// The middle of the field S on the board, and how far the middles of two fields are apart.
	stage::Point start;
	double field = 50;
	/// How far the piece goes with each picture of the movie.
	double step = 5;
};

}
