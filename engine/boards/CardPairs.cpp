#include "engine/boards/CardPairs.h"

#include <cstdlib>

namespace engine {

void Cards::deal()
{
	sides.assign(count(), Side::back);
	open.clear();
}

void Cards::turn(int card)
{
	if (hasTwo() || side(card) != Side::back)
		return;
	sides[card - 1] = Side::face;
	open.push_back(card);
}

void Cards::compare()
{
	const bool isPair = std::abs(open.front() - open.back()) == board.pairs;
	for (int card : open)
		sides[card - 1] = isPair ? Side::matched : Side::back;
	open.clear();
}

}
