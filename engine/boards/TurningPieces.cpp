/*
 * Turns a piece by one step and wraps the angle, so that 180 and 30 make -150.
 */
#include "engine/boards/TurningPieces.h"

namespace engine {

void Angles::turn(int piece)
{
	int &angle = angles[piece - 1];
	angle += board.step;
	if (angle > 180)
		angle -= 360;
}

}
