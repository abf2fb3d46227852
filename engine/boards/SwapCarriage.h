#pragma once

#include <vector>

namespace engine {

/// A row of cells above a carriage with two holders. It goes along the row, and where it is lifted, its holders trade
/// what they hold for what is in the cells above them.
struct SwapCarriage {
	std::vector<int> start;
	std::vector<int> goal;
	/// What the holders hold at the start, and how many cells they are apart.
	std::vector<int> holders;
	int apart = 2;
};

}
