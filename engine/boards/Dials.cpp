#include "engine/boards/Dials.h"

namespace engine {

void Dials::turn(int dial)
{
	int &own = faces[dial - 1];
	int &partner = faces[board.partner[dial - 1] - 1];
	own = own == board.faces ? 1 : own + 1;
	partner = partner == 1 ? board.faces : partner - 1;
}

DialsView::DialsView(const CoupledDials &board, stage::Clip clip, bool isArmed, stage::Action solved)
	: board(board), dials(board), clip(clip)
{
	showFaces();
	if (!isArmed)
		return;
	for (int dial = 1; dial <= int(board.start.size()); ++dial)
		clip["n" + std::to_string(dial)].onPress([this, dial, solved] {
			if (isWon)
				return;
			dials.turn(dial);
			showFaces();
			isWon = dials.isSolved();
			if (isWon)
				solved();
		});
}

void DialsView::deal()
{
	dials.deal();
	showFaces();
}

void DialsView::showFaces()
{
	for (int dial = 1; dial <= int(board.start.size()); ++dial)
		clip["n" + std::to_string(dial)].goTo(dials.face(dial));
}

}
