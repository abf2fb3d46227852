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

/// The dials as they stand before a player.
class Dials {
public:
	explicit Dials(const CoupledDials &board) : board(board), faces(board.start) {}

	void deal() { faces = board.start; }
	int face(int dial) const { return faces[dial - 1]; }
	void turn(int dial);
	bool isSolved() const { return faces == board.goal; }

private:
	const CoupledDials &board;
	std::vector<int> faces;
};

}
