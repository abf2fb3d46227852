/*
 * Draws two boards side by side, with planks across the gap and a gate that bars them. layOut
 * places the cells on both sides of x = 0 and fills the buttons in a fixed order: first the
 * arrows, then the lever. drawBoard depends on that order, for it takes the lever from the end and
 * each arrow by the number of its direction.
 */
#include "movies/boards/BoardArt.h"

namespace movies {

/// How far the two boards are apart.
static constexpr double moat = 76;

void layOut(const engine::TwinBoard &, BoardLook &look)
{
	look.cells.clear();
	// Cells are added in the order of their numbers. The middles of the last column on the left
	// and the first on the right lie at -(size / 2 + 38) and size / 2 + 38, which leaves just the
	// moat between the boards.
	for (int cell = 1; cell <= engine::Twins::cells; ++cell) {
		const int column = engine::Twins::columnOf(cell);
		const double side = column < engine::Twins::columns ? -moat / 2 : moat / 2;
		look.cells.push_back({(column - engine::Twins::columns + 0.5) * look.size + side,
			(engine::Twins::rowOf(cell) - (engine::Twins::rows - 1) / 2.0) * look.size});
	}
	// Arrows that the look already has are kept, but the lever is added on each call, so the look
	// must come without one.
	if (look.buttons.empty())
		look.buttons = arrowsAround({engine::Twins::columns * look.size + moat / 2 + 98, 0});
	// The lever stands below the gate.
	look.buttons.push_back({0, engine::Twins::rows * look.size / 2 + 40});
}

/// Two planks lead from board to board, and bars come down between them.
static void drawGate(const BoardCanvas &canvas)
{
	const double size = canvas.look.size;
	for (const double y : {-size / 2, size / 2}) {
		const Rect plank = {-moat / 2 - 2, y - size * 0.36, moat + 4, size * 0.72};
		Pen::rectangle(canvas.into, {plank.x, plank.y + 5, plank.width, plank.height},
			{{"fill", "#05030f"}, {"fill-opacity", ".5"}});
		Pen::rectangle(canvas.into, plank, {{"fill", "url(#wood-light)"}});
		for (const double x : {-0.25, 0.0, 0.25})
			Pen::line(canvas.into, {x * moat, plank.y + 2}, {x * moat, plank.y + plank.height - 2}, "#6b3d20", 1.5);
	}
	// Only the bars go into frame 1. The posts are added to the clip itself, and so aren't tied to
	// that frame.
	const pugi::xml_node gate = Pen::clip(canvas.into, "mc2", {{"data-frames", "2"}, {"data-touch", "no"}});
	const double top = -size - 6;
	const pugi::xml_node bars = Pen::frame(gate, 1);
	for (int bar = 0; bar < 7; ++bar) {
		// Seven bars, evenly spaced from -size + 6 to size - 6: with a size of 60 they go from -54
		// to 54 in steps of 18.
		const double y = top + 12 + bar * (2 * size - 12) / 6;
		Pen::line(bars, {-9, y + 3}, {9, y + 3}, "#05030f", 6);
		Pen::line(bars, {-9, y}, {9, y}, "#9aa2b4", 6);
	}
	for (const double x : {-10.0, 10.0}) {
		Pen::line(bars, {x, top}, {x, -top}, "#2e313b", 8);
		Pen::line(bars, {x - 1, top}, {x - 1, -top}, "#868c9c", 4);
	}
	for (const double y : {top, -top})
		Pen::add(gate, "use", {{"href", "#boards-post"}, {"transform", translate({0, y})}});
}

void drawBoard(const BoardCanvas &canvas, const engine::TwinBoard &board)
{
	const auto &[pen, into, look] = canvas;
	drawFloor(canvas);
	drawGoalFields(canvas, board.pieces);
	const std::string clip = piecesClip(canvas, board.empty);
	for (int cell = 1; cell <= engine::Twins::cells; ++cell)
		Pen::add(into, "use",
			{{"data-name", "i" + std::to_string(cell)}, {"href", clip},
				{"transform", translate(look.cell(cell), look.size / 100)}});
	const Point lever = look.buttons.back();
	// The rod is drawn before the gate, so that the lower post covers its upper end. The wider
	// dark line below makes its outline.
	Pen::line(into, {0, look.size}, lever, "#140b07", 13);
	Pen::line(into, {0, look.size}, lever, "#868c9c", 7);
	drawGate(canvas);
	Pen::add(into, "use", {{"data-name", "mc1"}, {"href", "#locks-handle"}, {"transform", translate(lever, 0.78)}});
	for (const engine::Direction direction : engine::allDirections)
		drawArrow(into, "R" + std::to_string(int(direction)), look.buttons[int(direction) - 1], direction);
}

void drawGoal(const BoardCanvas &canvas, const engine::TwinBoard &board)
{
	drawPiecesAtHome(canvas, board.pieces);
}

}
