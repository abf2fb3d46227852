#include "movies/boards/BoardArt.h"

#include <algorithm>
#include <cmath>

namespace movies {

/// What the board is let into: a framed slab of the level's own wood.
static Rect drawSlab(pugi::xml_node into, const BoardLook &look)
{
	constexpr double margin = 30;
	constexpr double buttonSize = 64;
	double width = 0;
	double height = 0;
	const auto hold = [&](const std::vector<Point> &middles, double size) {
		for (const auto &[x, y] : middles) {
			width = std::max(width, 2 * std::abs(x) + size + margin);
			height = std::max(height, 2 * std::abs(y) + size + margin);
		}
	};
	hold(look.cells, look.size);
	hold(look.buttons, buttonSize);

	const auto layer = [&](double grown, double down, const char *fill, const char *opacity) {
		const Rect box = {-width / 2 - grown, down - height / 2 - grown, width + 2 * grown, height + 2 * grown};
		Pen::rectangle(into, box, {{"rx", number(26 + grown)}, {"fill", fill}, {"fill-opacity", opacity}});
	};
	layer(4, 7, "#05030f", ".4");
	layer(2, 0, "url(#brass)", "1");
	layer(-1, 0, "url(#wood)", "1");
	layer(-9, 0, "#05030f", ".35");
	layer(-11, 1, "url(#wood-dark)", "1");
	return {-width / 2, -height / 2, width, height};
}

Rect drawBoard(Pen &pen, pugi::xml_node into, const engine::Board &board, const BoardLook &look)
{
	const Rect size = drawSlab(into, look);
	std::visit([&](const auto &kind) { drawBoard(BoardCanvas{pen, into, look}, kind); }, board);
	return size;
}

void drawGoal(Pen &pen, pugi::xml_node into, const engine::Board &board, const BoardLook &look, const Rect &box)
{
	const BoardLook fitted = look.fitted(box.width, box.height);
	const pugi::xml_node picture = Pen::add(into, "g", {{"transform", translate(box.middle())}});
	std::visit([&](const auto &kind) { drawGoal(BoardCanvas{pen, picture, fitted}, kind); }, board);
}

void drawGrooves(const BoardCanvas &canvas, const Links &links, double width, double floor)
{
	const auto &[pen, into, look] = canvas;
	for (const auto &[from, to] : links)
		Pen::line(into, look.cell(from), look.cell(to), "#1a100b", width);
	for (const auto &[from, to] : links)
		Pen::line(into, look.cell(from), look.cell(to), "#c8954a", floor);
}

void drawFaces(const BoardCanvas &canvas, const std::vector<int> &faces, int empty)
{
	const auto &[pen, into, look] = canvas;
	for (std::size_t index = 0; index < look.cells.size(); ++index) {
		const Point middle = look.cells[index];
		Pen::add(into, "circle",
			{{"cx", number(middle.x)}, {"cy", number(middle.y)}, {"r", number(look.size * 0.46)}, {"fill", paleInk}});
		if (faces[index] && faces[index] != empty)
			pen.face(into, look.faces, faces[index], square(look.size, middle));
	}
}

void drawBoard(const BoardCanvas &, const engine::ArrowMaze &) {}
void drawGoal(const BoardCanvas &, const engine::ArrowMaze &) {}
void drawBoard(const BoardCanvas &, const engine::LightMemory &) {}
void drawGoal(const BoardCanvas &, const engine::LightMemory &) {}
void drawBoard(const BoardCanvas &, const engine::SlidingPieces &) {}
void drawGoal(const BoardCanvas &, const engine::SlidingPieces &) {}
void drawBoard(const BoardCanvas &, const engine::TurningPieces &) {}
void drawGoal(const BoardCanvas &, const engine::TurningPieces &) {}
void drawBoard(const BoardCanvas &, const engine::SwapCarriage &) {}
void drawGoal(const BoardCanvas &, const engine::SwapCarriage &) {}
void drawBoard(const BoardCanvas &, const engine::CardPairs &) {}
void drawGoal(const BoardCanvas &, const engine::CardPairs &) {}
void drawBoard(const BoardCanvas &, const engine::TwinBoard &) {}
void drawGoal(const BoardCanvas &, const engine::TwinBoard &) {}

}
