#include "engine/boards/CoupledDials.h"

namespace engine {

void Dials::turn(int dial)
{
	int &own = faces[dial - 1];
	int &partner = faces[board.partner[dial - 1] - 1];
	own = own == board.faces ? 1 : own + 1;
	partner = partner == 1 ? board.faces : partner - 1;
}

}
