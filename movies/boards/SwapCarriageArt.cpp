#include "movies/boards/BoardArt.h"

namespace movies {

// How far apart the cells are, and where everything is above and below the middle.
static constexpr double pitch = 70;
static constexpr double cellsAt = -104;
static constexpr double carriageAt = 48;
static constexpr double stageTop = 84;
static constexpr double buttonsAt = 140;

void layOut(const engine::SwapCarriage &board, BoardLook &look)
{
	look.size = 66;
	look.cells.clear();
	for (std::size_t cell = 0; cell < board.start.size(); ++cell)
		look.cells.push_back({(cell - (board.start.size() - 1) / 2.0) * pitch, cellsAt});
	look.buttons = {{-100, buttonsAt}, {100, buttonsAt}, {0, buttonsAt}};
}

/// Two trays on rods, which come up out of the box below.
static void drawCarriage(const BoardCanvas &canvas, const engine::SwapCarriage &board, const std::string &faces)
{
	const int count = int(board.start.size());
	const pugi::xml_node carriage =
		Pen::clip(canvas.into, "scorp", {{"transform", translate({canvas.look.cells.front().x, carriageAt})}});
	for (int holder = 0; holder < 2; ++holder) {
		const double x = holder * board.apart * pitch;
		Pen::line(carriage, {x, 30}, {x, 138}, "#3a1c0c", 15);
		Pen::line(carriage, {x, 30}, {x, 138}, "#c98a34", 11);
		Pen::line(carriage, {x - 2, 30}, {x - 2, 138}, "#fff0b8", 3);
	}
	const Rect beam = {-34, 26, board.apart * pitch + 68, 15};
	Pen::rectangle(carriage, {beam.x, beam.y + 4, beam.width, beam.height},
		{{"rx", "7"}, {"fill", "#05030f"}, {"fill-opacity", ".5"}});
	Pen::rectangle(carriage, beam, {{"rx", "7"}, {"fill", "url(#boards-brass)"}});
	for (int holder = 0; holder < 2; ++holder) {
		const Point at = {holder * board.apart * pitch, 0};
		Pen::add(
			carriage, "use", {{"href", "#locks-socket"}, {"transform", translate(at, canvas.look.size * 0.92 / 100)}});
		Pen::add(carriage, "use",
			{{"data-name", "q" + std::to_string(count + 1 + holder)}, {"href", faces},
				{"transform", translate(at, canvas.look.size * 0.87 / 100)}});
	}
}

void drawBoard(const BoardCanvas &canvas, const engine::SwapCarriage &board)
{
	const auto &[pen, into, look] = canvas;
	const int count = int(board.start.size());
	const double half = count * pitch / 2;
	const std::string faces = facesClip(canvas, 0);

	// The shelf with the cells, each over a plate that says what belongs there.
	Pen::rectangle(into, {-half, cellsAt - 38, 2 * half, 76},
		{{"rx", "20"}, {"fill", "url(#wood)"}, {"stroke", "url(#boards-brass)"}, {"stroke-width", "4"}});
	for (int cell = 1; cell <= count; ++cell) {
		const Point at = look.cell(cell);
		drawHome(canvas, cell, board.goal[cell - 1], square(54, {at.x, at.y + 75}));
		Pen::add(into, "use", {{"href", "#locks-socket"}, {"transform", translate(at, look.size * 0.92 / 100)}});
		Pen::add(into, "use",
			{{"data-name", "q" + std::to_string(cell)}, {"href", faces},
				{"transform", translate(at, look.size * 0.87 / 100)}});
	}
	drawCarriage(canvas, board, faces);

	const Rect box = {-half, stageTop, 2 * half, 108};
	Pen::rectangle(
		into, box, {{"rx", "14"}, {"fill", "url(#wood)"}, {"stroke", "url(#boards-brass)"}, {"stroke-width", "4"}});
	Pen::rectangle(into, {box.x + 12, box.y + 5, box.width - 24, 7}, {{"rx", "3.5"}, {"fill", "#140b07"}});
	drawArrow(into, "l1", look.buttons[0], engine::Way::left);
	drawArrow(into, "l2", look.buttons[1], engine::Way::right);
	drawArrow(into, "l3", look.buttons[2], engine::Way::up);
}

void drawGoal(const BoardCanvas &canvas, const engine::SwapCarriage &board)
{
	drawFaces(canvas, board.goal, 0);
}

}
