#include "movies/boards/BoardArt.h"

#include <algorithm>
#include <cmath>

namespace movies {

/// A square of cells, and the lamps beside it.
void layOut(const engine::LightMemory &board, BoardLook &look)
{
	const int columns = int(std::ceil(std::sqrt(board.cells)));
	if (look.cells.empty()) {
		look.cells = grid(columns, largestShare(board.cells, columns), look.size * 1.28);
		look.cells.resize(board.cells);
	}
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

/// The order is another one each time, so this tells the rule: what the eye has seen, the finger does after it.
void drawGoal(const BoardCanvas &canvas, const engine::LightMemory &board)
{
	const BoardLook &look = canvas.look;
	const auto [left, right] = std::ranges::minmax(look.cells, {}, &Point::x);
	// Two rows are wider than the square of the cells.
	const double width = 1.3 * (right.x - left.x + look.size);
	const double pitch = width / (board.shown + 1.4);
	const auto at = [&](double place, double row) { return Point{pitch * (place + 0.5) - width / 2, row * pitch}; };
	for (const auto &[sign, row] : {std::pair{"#boards-eye", -0.7}, {"#boards-finger", 0.7}}) {
		Pen::add(canvas.into, "use", {{"href", sign}, {"transform", translate(at(0, row), pitch / 100)}});
		for (int place = 1; place <= board.shown; ++place) {
			const Point light = at(place + 0.4, row);
			Pen::dot(canvas.into, light, pitch * 0.42, "#f2b13c");
			Pen::add(canvas.into, "text",
				{{"x", number(light.x)}, {"y", number(light.y + pitch * 0.2)}, {"font-size", number(pitch * 0.56)},
					{"font-weight", "800"}, {"text-anchor", "middle"}, {"fill", "#5a3a1e"}})
				.text()
				.set(place);
		}
	}
}

}
