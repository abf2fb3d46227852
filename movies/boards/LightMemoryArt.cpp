#include "movies/boards/BoardArt.h"

#include <algorithm>
#include <cmath>

namespace movies {

/// A square of cells, and the lamps beside it.
void layOut(const engine::LightMemory &board, BoardLook &look)
{
	const int columns = int(std::ceil(std::sqrt(board.cells)));
	if (look.cells.empty())
		look.cells = grid(columns, (board.cells + columns - 1) / columns, look.size * 1.28);
	const double right = std::ranges::max(look.cells, {}, &Point::x).x;
	for (int lamp = 0; look.buttons.size() < std::size_t(board.stages); ++lamp)
		look.buttons.push_back({right + look.size * 1.5, ((board.stages - 1) / 2.0 - lamp) * look.size * 1.1});
}

/// A light with something painted on its glass.
static void drawLight(const BoardCanvas &canvas, const std::string &name, Point at, double size, int face)
{
	const pugi::xml_node light =
		Pen::clip(canvas.into, name, {{"data-frames", "2"}, {"transform", translate(at, size / 100)}});
	for (const int frame : {1, 2})
		Pen::add(Pen::frame(light, frame), "use", {{"href", frame == 1 ? "#boards-light-off" : "#boards-light-on"}});
	if (face && !canvas.look.faces.empty())
		canvas.pen.face(light, canvas.look.faces, face, square(56));
	Pen::add(light, "use", {{"href", "#boards-glint"}});
}

void drawBoard(const BoardCanvas &canvas, const engine::LightMemory &board)
{
	const BoardLook &look = canvas.look;
	const Point last = look.buttons.back();
	Pen::line(canvas.into, look.buttons.front(), last, "#140b07", look.size * 0.2);
	Pen::line(canvas.into, look.buttons.front(), last, "#bd8236", look.size * 0.1);
	for (int lamp = 1; lamp <= board.stages; ++lamp)
		drawLight(canvas, "l" + std::to_string(lamp), look.buttons[lamp - 1], look.size * 0.6, 0);
	for (int cell = 1; cell <= board.cells; ++cell)
		drawLight(canvas, "i" + std::to_string(cell), look.cell(cell), look.size, cell);
}

/// An order as it might be shown, since it is another one each time.
void drawGoal(const BoardCanvas &canvas, const engine::LightMemory &board)
{
	const BoardLook &look = canvas.look;
	std::vector<int> order;
	for (int place = 0; place < board.shown; ++place)
		order.push_back(1 + place * 7 % board.cells);
	for (int cell = 1; cell <= board.cells; ++cell) {
		const bool isShown = std::ranges::count(order, cell);
		Pen::dot(canvas.into, look.cell(cell), look.size * 0.45, isShown ? "#f2b13c" : "#d8c49a");
	}
	for (int place = 0; place < board.shown; ++place) {
		const Point at = look.cell(order[place]);
		Pen::add(canvas.into, "text",
			{{"x", number(at.x)}, {"y", number(at.y + look.size * 0.2)}, {"font-size", number(look.size * 0.58)},
				{"font-weight", "800"}, {"text-anchor", "middle"}, {"fill", "#5a3a1e"}})
			.text()
			.set(place + 1);
	}
}

}
