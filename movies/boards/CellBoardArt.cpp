#include "movies/boards/BoardArt.h"

#include <algorithm>
#include <cmath>

namespace movies {

using Swap = engine::CellBoard::Swap;

/// The cells of a wheel, each with the one that its face moves on to.
static Links stepsOf(const std::vector<int> &wheel)
{
	Links steps;
	for (std::size_t place = 0; place < wheel.size(); ++place)
		steps.emplace_back(wheel[place], wheel[(place + 1) % wheel.size()]);
	return steps;
}

/// The pairs of cells between which a board has a track.
static Links tracksOf(const engine::CellBoard &board)
{
	Links tracks;
	for (std::size_t cell = 1; cell <= board.beside.size(); ++cell)
		for (int near : board.beside[cell - 1])
			if (int(cell) < near)
				tracks.emplace_back(cell, near);
	if (board.swap != Swap::none)
		for (const auto &wheel : board.wheels)
			for (const auto &step : stepsOf(wheel))
				tracks.push_back(step);
	return tracks;
}

/// Whether a wheel's cells lie in a row, so that the last face jumps back to the other end.
static bool isStraight(const std::vector<int> &wheel, const BoardLook &look)
{
	const Point first = look.cell(wheel.front());
	const Point last = look.cell(wheel.back());
	return std::all_of(wheel.begin(), wheel.end(), [&](int cell) {
		const auto [x, y] = look.cell(cell);
		const double aside = (x - first.x) * (last.y - first.y) - (y - first.y) * (last.x - first.x);
		return std::abs(aside) < 1;
	});
}

/// Arrowheads say which way a wheel turns, where its cells lie far enough apart.
static void drawTurns(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const BoardLook &look = canvas.look;
	for (const auto &wheel : board.wheels)
		for (const auto &step : stepsOf(wheel)) {
			const Point from = look.cell(step.first);
			const Point to = look.cell(step.second);
			if (std::hypot(to.x - from.x, to.y - from.y) >= look.size * 1.5)
				Pen::arrowhead(canvas.into, from, to, 0.5, arrowColour);
		}
}

/// A button for each wheel: an arrow along a row, or a turning one for a ring.
static void drawButtons(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const BoardLook &look = canvas.look;
	for (std::size_t index = 0; index < look.buttons.size(); ++index) {
		const std::vector<int> &wheel = board.wheels[index];
		const pugi::xml_node button =
			Pen::clip(canvas.into, "n" + std::to_string(index + 1), {{"transform", translate(look.buttons[index])}});
		if (isStraight(wheel, look))
			Pen::add(button, "use",
				{{"href", "#locks-push"}, {"transform", turn(look.cell(wheel[0]), look.cell(wheel[1]))}});
		else
			Pen::add(button, "use", {{"href", "#locks-turn"}});
	}
}

/// A clip with one frame for each face; the empty one can be touched all the same.
static std::string facesClip(Pen &pen, const std::string &faces, int empty)
{
	return pen.shared("cell-" + faces, [&](pugi::xml_node clip) {
		const int count = pen.faceCount(faces);
		clip.append_attribute("data-frames") = std::max(count, empty);
		Pen::add(clip, "circle", {{"r", "50"}, {"fill-opacity", "0"}});
		for (int face = 1; face <= count; ++face)
			if (face != empty)
				pen.face(Pen::frame(clip, face), faces, face, square(92));
	});
}

void drawBoard(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const auto &[pen, into, look] = canvas;
	// What only turns in wheels are tiles that lie edge to edge.
	const bool isTiled = board.swap == Swap::none;
	drawGrooves(canvas, tracksOf(board), look.size * 0.42, look.size * 0.24);
	if (!isTiled)
		drawTurns(canvas, board);
	for (std::size_t index = 0; index < look.cells.size(); ++index) {
		const Point middle = look.cells[index];
		Pen::add(into, "use",
			{{"href", isTiled ? "#locks-tile" : "#locks-socket"},
				{"transform", translate(middle, look.size * 1.06 / 100)}});
		// Where a piece belongs, its face shows faintly in the hollow.
		if (const int goal = board.goal[index]; goal && goal != board.empty)
			pen.face(Pen::add(into, "g", {{"opacity", ".45"}}), look.faces, goal, square(look.size * 0.64, middle));
	}
	const std::string cell = facesClip(pen, look.faces, board.empty);
	for (std::size_t index = 0; index < look.cells.size(); ++index)
		Pen::add(into, "use",
			{{"data-name", "i" + std::to_string(index + 1)}, {"href", cell},
				{"transform", translate(look.cells[index], look.size / 100)}});
	drawButtons(canvas, board);
}

void drawGoal(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	for (const auto &[from, to] : tracksOf(board))
		Pen::line(canvas.into, canvas.look.cell(from), canvas.look.cell(to), paleInk, 3);
	drawFaces(canvas, board.goal, board.empty);
}

}
