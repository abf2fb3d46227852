#pragma once

#include <vector>

namespace engine {

/// Pieces that a button each turns on, until all stand upright.
struct TurningPieces {
	/// The angle of each piece in degrees, more than -180 and at most 180, and a multiple of the step.
	std::vector<int> start;
	int step = 30;
	double seconds = 0.5;
};

/// The pieces as they stand now.
class Angles {
public:
	explicit Angles(const TurningPieces &board) : board(board), angles(board.start) {}

	void deal() { angles = board.start; }
	int angle(int piece) const { return angles[piece - 1]; }
	void turn(int piece);
	bool isSolved() const { return angles == std::vector(angles.size(), 0); }

private:
	const TurningPieces &board;
	std::vector<int> angles;
};

}
