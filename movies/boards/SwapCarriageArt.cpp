#include "movies/boards/BoardArt.h"

namespace movies {

// How far apart the cells are, and where everything is above and below the middle.
static constexpr double pitch = 70;
static constexpr double cellsAt = -129;
static constexpr double goalAt = -46;
static constexpr double carriageAt = 30;
static constexpr double stageTop = 70;
static constexpr double buttonsAt = 127;

/// The first place of the row belongs to what the scenery's ground shows there, such as an engine.
void layOut(const engine::SwapCarriage &board, BoardLook &look)
{
	look.size = 72;
	look.cells.clear();
	const double first = -pitch * board.start.size() / 2.0;
	for (std::size_t cell = 0; cell < board.start.size(); ++cell)
		look.cells.push_back({first + (cell + 1) * pitch, cellsAt});
	look.buttons = {{-100, buttonsAt}, {100, buttonsAt}, {0, buttonsAt}, {first, cellsAt}};
}

static void putFace(
	const BoardCanvas &canvas, pugi::xml_node into, std::size_t cell, const std::string &faces, Point at)
{
	Pen::add(into, "use",
		{{"data-name", "q" + std::to_string(cell)}, {"href", faces},
			{"transform", translate(at, canvas.look.size * 1.04 / 100)}});
}

/// A piece of the row on rods, which comes up out of the box below.
static void drawCarriage(const BoardCanvas &canvas, const engine::SwapCarriage &board, const std::string &faces)
{
	const pugi::xml_node carriage =
		Pen::clip(canvas.into, "scorp", {{"transform", translate({canvas.look.cells.front().x, carriageAt})}});
	for (int holder = 0; holder < 2; ++holder) {
		const double x = holder * board.apart * pitch;
		Pen::line(carriage, {x, 38}, {x, 138}, "#3a1c0c", 15);
		Pen::line(carriage, {x, 38}, {x, 138}, "#c98a34", 11);
		Pen::line(carriage, {x - 2, 38}, {x - 2, 138}, "#fff0b8", 3);
	}
	const Rect beam = {-36, 27, board.apart * pitch + 72, 12};
	Pen::rectangle(carriage, {beam.x, beam.y + 4, beam.width, beam.height},
		{{"rx", "6"}, {"fill", "#05030f"}, {"fill-opacity", ".5"}});
	Pen::rectangle(carriage, beam, {{"rx", "6"}, {"fill", "url(#boards-brass)"}});
	for (int holder = 0; holder < 2; ++holder)
		putFace(canvas, carriage, board.start.size() + 1 + holder, faces, {holder * board.apart * pitch, 0});
}

void drawBoard(const BoardCanvas &canvas, const engine::SwapCarriage &board)
{
	const auto &[pen, into, look] = canvas;
	const std::string faces = facesClip(canvas, 0);
	for (std::size_t cell = 0; cell < board.start.size(); ++cell) {
		const Point at = look.cells[cell];
		pen.face(into, look.faces, board.goal[cell], square(61, {at.x, goalAt}));
		putFace(canvas, into, cell + 1, faces, at);
	}
	drawCarriage(canvas, board, faces);

	const double half = (board.start.size() + 1) * pitch / 2;
	const Rect box = {-half, stageTop, 2 * half, 110};
	Pen::rectangle(
		into, box, {{"rx", "14"}, {"fill", "url(#wood)"}, {"stroke", "url(#boards-brass)"}, {"stroke-width", "4"}});
	Pen::rectangle(into, {box.x + 12, box.y + 5, box.width - 24, 7}, {{"rx", "3.5"}, {"fill", "#140b07"}});
	drawArrow(into, "l1", look.buttons[0], engine::Direction::left);
	drawArrow(into, "l2", look.buttons[1], engine::Direction::right);
	drawArrow(into, "l3", look.buttons[2], engine::Direction::up);
}

/// The row, and below it what the lift does: it trades the two that stand on it for those above them.
void drawGoal(const BoardCanvas &canvas, const engine::SwapCarriage &board)
{
	const auto &[pen, into, look] = canvas;
	const double size = look.size;
	const pugi::xml_node picture = Pen::add(into, "g", {{"transform", translate({0, -1.1 * size})}});
	const auto drawGround = [&](double from, double to, double y) {
		Pen::line(picture, {from - size / 2, y}, {to + size / 2, y}, paleInk, size * 0.08);
	};
	drawGround(look.cells.front().x, look.cells.back().x, size * 0.42);
	for (std::size_t cell = 0; cell < board.goal.size(); ++cell)
		pen.face(picture, look.faces, board.goal[cell], square(size * 0.96, look.cells[cell]));
	const std::size_t first = (board.goal.size() - board.apart) / 2;
	drawGround(look.cells[first].x, look.cells[first + board.apart].x, size * 2.52);
	for (int holder = 0; holder < 2; ++holder) {
		const double x = look.cells[first + holder * board.apart].x;
		const pugi::xml_node sign = Pen::add(picture, "g", {{"transform", translate({x, size * 1.1}, size * 0.012)}});
		Pen::add(sign, "use", {{"href", "#boards-key"}});
		Pen::add(sign, "use", {{"href", "#boards-swap"}, {"transform", "rotate(90)"}});
		pen.face(picture, look.faces, board.holders[holder], square(size * 0.96, {x, size * 2.1}));
	}
}

}
