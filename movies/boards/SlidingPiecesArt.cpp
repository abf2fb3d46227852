#include "movies/boards/BoardArt.h"

#include <algorithm>

namespace movies {

using engine::Pieces;

/// The cells lie as the board's shape says, with the cross of arrows at their right.
void layOut(const engine::SlidingPieces &board, BoardLook &look)
{
	const auto places = Pieces(board).places();
	look.cells.clear();
	for (const auto &[column, row] : places)
		look.cells.push_back({column * look.size, row * look.size});
	const double right = std::ranges::max(look.cells, {}, &Point::x).x;
	const double down = std::ranges::max(look.cells, {}, &Point::y).y;
	if (look.buttons.empty())
		look.buttons = arrowsAround({right + look.size / 2 + 98, down / 2});
}

void drawBoard(const BoardCanvas &canvas, const engine::SlidingPieces &board)
{
	const auto &[pen, into, look] = canvas;
	drawFloor(canvas);
	drawGoalFields(canvas, board.pieces);
	const std::string clip = piecesClip(canvas, board.empty);
	for (int cell = 1; cell <= int(look.cells.size()); ++cell) {
		std::string name = board.cellName;
		name.replace(name.find('#'), 1, std::to_string(cell));
		Pen::add(into, "use",
			{{"data-name", name}, {"href", clip}, {"transform", translate(look.cell(cell), look.size / 100)}});
	}
	for (const engine::Direction direction : engine::allDirections)
		drawArrow(into, "h" + std::to_string(int(direction)), look.buttons[int(direction) - 1], direction);
}

void drawGoal(const BoardCanvas &canvas, const engine::SlidingPieces &board)
{
	drawPiecesAtHome(canvas, board.pieces);
}

}
