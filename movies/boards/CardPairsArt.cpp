/*
 * Lays out and draws a game of pairs, both the board and its goal. Places that the look already
 * has are kept, else three rows are made and shuffled. From then on the number of a cell tells its
 * face: the first half of the cells holds one card of each pair, the second half the other, in the
 * same order.
 */
#include "movies/boards/BoardArt.h"

#include <random>

namespace movies {

/// Cards are so much higher than wide.
static constexpr double shape = 1.3;

/// Three rows, the middle one between the others, with the cards well mixed.
void layOut(const engine::CardPairs &board, BoardLook &look)
{
	if (!look.cells.empty())
		return;
	const int count = 2 * board.pairs;
	// With 10 pairs the rows get 7, 6 and 7 of the 20 cards. Each row is centred, so the middle
	// one is shifted by half a step.
	const int inMiddle = count / 3;
	const int above = (count - inMiddle + 1) / 2;
	for (int row = 0, left = count; row < 3; ++row) {
		const int inRow = row == 0 ? above : row == 1 ? inMiddle : left;
		for (int column = 0; column < inRow; ++column)
			look.cells.push_back(
				{(column - (inRow - 1) / 2.0) * look.size * 1.2, (row - 1) * look.size * (shape + 0.16)});
		left -= inRow;
	}
	// The cards lie the same way in every game.
	std::minstd_rand mixed(26);
	// Swapping by hand with a plain remainder gives the same order with every standard library,
	// which std::shuffle does not promise.
	for (int card = count - 1; card > 0; --card)
		std::swap(look.cells[card], look.cells[mixed() % (card + 1)]);
}

static void drawCard(const BoardCanvas &canvas, const std::string &name, Point at, int face)
{
	const auto &[pen, into, look] = canvas;
	const pugi::xml_node card =
		Pen::clip(into, name, {{"data-frames", "3"}, {"transform", translate(at, look.size / 100)}});
	Pen::add(card, "use", {{"href", "#boards-card"}});
	Pen::add(Pen::frame(card, 1), "use", {{"href", "#boards-card-back"}});
	for (const int frame : {2, 3}) {
		const pugi::xml_node front = Pen::frame(card, frame);
		Pen::add(front, "use", {{"href", frame == 2 ? "#boards-card-face" : "#boards-card-matched"}});
		pen.face(front, look.faces, face, square(78));
	}
}

void drawBoard(const BoardCanvas &canvas, const engine::CardPairs &board)
{
	for (int pair = 1; pair <= board.pairs; ++pair) {
		drawCard(canvas, "N" + std::to_string(pair), canvas.look.cell(pair), pair);
		drawCard(canvas, "S" + std::to_string(pair), canvas.look.cell(board.pairs + pair), pair);
	}
}

void drawGoal(const BoardCanvas &canvas, const engine::CardPairs &board)
{
	const auto &[pen, into, look] = canvas;
	for (int card = 1; card <= 2 * board.pairs; ++card) {
		const Point at = look.cell(card);
		const double height = look.size * shape;
		Pen::rectangle(into, {at.x - look.size / 2, at.y - height / 2, look.size, height},
			{{"rx", "6"}, {"fill", "#fffaf0"}, {"stroke", paleInk}, {"stroke-width", "2.5"}});
		// With 10 pairs, cards 1 and 11 both get face 1, just as on the board.
		pen.face(into, look.faces, (card - 1) % board.pairs + 1, square(look.size * 0.8, at));
	}
}

}
