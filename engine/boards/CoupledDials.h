#pragma once

#include <vector>

namespace engine {

/// Dials that turn their partner back while they turn on.
struct CoupledDials {
	int faces = 0;
	std::vector<int> start;
	std::vector<int> goal;
	std::vector<int> partner;
};

}
