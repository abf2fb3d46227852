#include "movies/boards/BoardArt.h"

#include <cmath>

namespace movies {

void layOut(const engine::CoupledDials &, BoardLook &) {}

/// A chain leads from each dial to the partner that it turns back; the small plate below shows what it should show.
void drawBoard(const BoardCanvas &canvas, const engine::CoupledDials &board)
{
	const auto &[pen, into, look] = canvas;
	Links chains;
	for (std::size_t dial = 0; dial < board.partner.size(); ++dial)
		chains.emplace_back(dial + 1, board.partner[dial]);
	drawRails(canvas, chains);
	for (const auto &[dial, partner] : chains) {
		const Point from = look.cell(dial);
		const Point to = look.cell(partner);
		const double far = std::hypot(to.x - from.x, to.y - from.y);
		Pen::arrowhead(into, from, to, 1 - look.size * 0.72 / far, arrowColour);
	}
	for (std::size_t dial = 0; dial < look.cells.size(); ++dial) {
		const Point middle = look.cells[dial];
		const pugi::xml_node clip = Pen::clip(into, "n" + std::to_string(dial + 1),
			{{"transform", translate(middle, look.size / 100)}, {"data-frames", std::to_string(board.faces)}});
		Pen::add(clip, "use", {{"href", "#locks-button-up"}});
		pen.faces(clip, look.faces, board.faces, square(58, {0, -2}));
		drawPlate(canvas, board.goal[dial],
			square(look.size * 0.42, {middle.x + look.size * 0.45, middle.y + look.size * 0.45}));
	}
}

void drawGoal(const BoardCanvas &canvas, const engine::CoupledDials &board)
{
	drawFaces(canvas, board.goal, 0);
}

}
