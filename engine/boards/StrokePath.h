#pragma once

#include <utility>
#include <vector>

namespace engine {

/// A figure to be drawn in one stroke, each line once.
struct StrokePath {
	int nodes = 0;
	std::vector<std::pair<int, int>> lines;
	int from = 0;
	int to = 0;
};

}
