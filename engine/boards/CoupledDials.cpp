#include "engine/boards/CoupledDials.h"

#include <numeric>

namespace engine {

void Dials::turn(int dial)
{
	int &own = faces[dial - 1];
	int &partner = faces[board.partner[dial - 1] - 1];
	own = own == board.faces ? 1 : own + 1;
	partner = partner == 1 ? board.faces : partner - 1;
}

bool Dials::canBeWon() const
{
	const auto sum = [](const std::vector<int> &faces) { return std::accumulate(faces.begin(), faces.end(), 0); };
	return (sum(board.start) - sum(board.goal)) % board.faces == 0;
}

}
