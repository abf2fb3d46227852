#include "engine/boards/TurningPieces.h"

#include <algorithm>

namespace engine {

void Angles::turn(int piece)
{
	int &angle = angles[piece - 1];
	angle += board.step;
	if (angle > 180)
		angle -= 360;
}

bool Angles::canBeWon() const
{
	return std::ranges::all_of(board.start, [&](int angle) { return angle % board.step == 0; });
}

}
