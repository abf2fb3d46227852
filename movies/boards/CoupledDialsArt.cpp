#include "movies/boards/BoardArt.h"

#include <cmath>
#include <numbers>

namespace movies {

void layOut(const engine::CoupledDials &, BoardLook &) {}

/// All faces in a ring, in the order in which a touch turns a dial.
static void drawOrder(const BoardCanvas &canvas, int faces)
{
	const auto &[pen, into, look] = canvas;
	const pugi::xml_node ring =
		Pen::add(into, "g", {{"transform", translate(look.order.middle(), look.order.width / 100)}});
	Pen::dot(ring, {}, 50, "#c9a56c");
	Pen::dot(ring, {}, 47.5, "#faeccc");
	for (int face = 0; face < faces; ++face) {
		constexpr double radius = 34;
		const double turn = 2 * std::numbers::pi * face / faces;
		pen.face(ring, look.faces, face + 1, square(26, {radius * std::sin(turn), -radius * std::cos(turn)}));
	}
	constexpr char ink[] = "#5c2c1c";
	Pen::add(ring, "path",
		{{"d", "M-11 9A14 14 0 1 1 12 7"}, {"fill", "none"}, {"stroke", ink}, {"stroke-width", "5"},
			{"stroke-linecap", "round"}});
	Pen::add(ring, "path", {{"d", "M4 4L19 9L7 18Z"}, {"fill", ink}});
}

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
		const double far = distance(from, to);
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
	if (look.order.width > 0)
		drawOrder(canvas, board.faces);
}

void drawGoal(const BoardCanvas &canvas, const engine::CoupledDials &board)
{
	drawFaces(canvas, board.goal, 0);
}

}
