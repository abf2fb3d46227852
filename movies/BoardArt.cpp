#include "movies/BoardArt.h"

#include "movies/Clues.h"

#include <algorithm>
#include <cmath>

namespace movies {

/// Whether a wheel's cells lie in a row, so that the last face jumps back to the other end.
static bool isStraight(const std::vector<int> &wheel, const BoardLook &look)
{
	const Point &first = look.cells[wheel.front() - 1];
	const Point &last = look.cells[wheel.back() - 1];
	return std::all_of(wheel.begin(), wheel.end(), [&](int cell) {
		const auto [x, y] = look.cells[cell - 1];
		const double aside =
			(x - first.first) * (last.second - first.second) - (y - first.second) * (last.first - first.first);
		return std::abs(aside) < 1;
	});
}

Box BoardArt::draw(pugi::xml_node into, const engine::Board &board, const BoardLook &look)
{
	const Box size = drawSlab(into, look);
	if (const auto *cells = std::get_if<engine::CellBoard>(&board))
		drawCells(into, *cells, look);
	if (const auto *dials = std::get_if<engine::CoupledDials>(&board))
		drawDials(into, *dials, look);
	if (const auto *path = std::get_if<engine::StrokePath>(&board))
		drawStroke(into, *path, look);
	return size;
}

/// What the board is let into: a framed slab of the level's own wood.
Box BoardArt::drawSlab(pugi::xml_node into, const BoardLook &look)
{
	Box slab;
	auto holds = [&](const std::vector<Point> &middles, double size) {
		for (const auto &[x, y] : middles) {
			slab.width = std::max(slab.width, 2 * std::abs(x) + size + 30);
			slab.height = std::max(slab.height, 2 * std::abs(y) + size + 30);
		}
	};
	holds(look.cells, look.size);
	holds(look.buttons, 64);
	auto layer = [&](double grown, double down, const char *fill, const char *opacity) {
		const double width = slab.width + 2 * grown;
		const double height = slab.height + 2 * grown;
		Pen::add(into, "rect",
			{{"x", number(-width / 2)}, {"y", number(down - height / 2)}, {"width", number(width)},
				{"height", number(height)}, {"rx", number(26 + grown)}, {"fill", fill}, {"fill-opacity", opacity}});
	};
	layer(4, 7, "#05030f", ".4");
	layer(2, 0, "url(#brass)", "1");
	layer(-1, 0, "url(#wood)", "1");
	layer(-9, 0, "#05030f", ".35");
	layer(-11, 1, "url(#wood-dark)", "1");
	return slab;
}

/// Between two cells that lie far enough apart, an arrowhead says which way their wheel turns.
void BoardArt::drawWayOn(pugi::xml_node into, const Point &from, const Point &to, double cellSize)
{
	const double x = to.first - from.first;
	const double y = to.second - from.second;
	if (std::hypot(x, y) < cellSize * 1.5)
		return;
	Pen::add(into, "path",
		{{"d", "M-9 -11L11 0L-9 11L-4 0Z"}, {"fill", "#ffe9a8"},
			{"transform",
				translate(from.first + x / 2, from.second + y / 2) + " rotate(" + number(degrees(from, to)) + ')'}});
}

void BoardArt::drawCells(pugi::xml_node into, const engine::CellBoard &board, const BoardLook &look)
{
	auto middle = [&](int cell) { return look.cells.at(cell - 1); };
	for (const auto &[colour, width] : {std::pair("#1a100b", look.size * 0.42), std::pair("#c8954a", look.size * 0.24)})
		for (const auto &[from, to] : tracksOf(board))
			Pen::line(into, middle(from), middle(to), colour, width);
	if (board.swap != engine::CellBoard::Swap::none)
		for (const auto &wheel : board.wheels)
			for (std::size_t place = 0; place < wheel.size(); ++place)
				drawWayOn(into, middle(wheel[place]), middle(wheel[(place + 1) % wheel.size()]), look.size);
	// What only turns in wheels are tiles that lie edge to edge.
	const char *hollow = board.swap == engine::CellBoard::Swap::none ? "#locks-tile" : "#locks-socket";
	const std::string cell = facesClip("cell-" + look.faces, look.faces, board.empty);
	for (std::size_t index = 0; index < look.cells.size(); ++index) {
		const auto [x, y] = look.cells[index];
		Pen::add(into, "use", {{"href", hollow}, {"transform", translate(x, y, look.size * 1.06 / 100)}});
		// Where a piece belongs, its face shows faintly in the hollow.
		const int goal = board.goal[index];
		const double size = look.size * 0.64;
		if (goal && goal != board.empty)
			pen.face(
				Pen::add(into, "g", {{"opacity", ".3"}}), look.faces, goal, {x - size / 2, y - size / 2, size, size});
	}
	for (std::size_t index = 0; index < look.cells.size(); ++index)
		Pen::add(into, "use",
			{{"data-name", "i" + std::to_string(index + 1)}, {"href", cell},
				{"transform", translate(look.cells[index].first, look.cells[index].second, look.size / 100)}});
	for (std::size_t index = 0; index < look.buttons.size(); ++index) {
		const std::vector<int> &wheel = board.wheels[index];
		const double way = isStraight(wheel, look) ? degrees(middle(wheel[0]), middle(wheel[1])) : 0;
		Pen::add(Pen::clip(into, "n" + std::to_string(index + 1),
					 {{"transform", translate(look.buttons[index].first, look.buttons[index].second)}}),
			"use",
			{{"href", isStraight(wheel, look) ? "#locks-push" : "#locks-turn"},
				{"transform", "rotate(" + number(way) + ')'}});
	}
}

/// A chain leads from each dial to the partner that it turns back; the small plate below shows what it should show.
void BoardArt::drawDials(pugi::xml_node into, const engine::CoupledDials &board, const BoardLook &look)
{
	for (const auto &[colour, width] : {std::pair("#1a100b", 13.0), std::pair("#c8954a", 7.0)})
		for (std::size_t dial = 0; dial < board.partner.size(); ++dial)
			Pen::line(into, look.cells[dial], look.cells[board.partner[dial] - 1], colour, width);
	for (std::size_t dial = 0; dial < board.partner.size(); ++dial) {
		const auto [x, y] = look.cells[dial];
		const auto [px, py] = look.cells[board.partner[dial] - 1];
		const double far = std::hypot(px - x, py - y);
		const double turn = degrees({x, y}, {px, py});
		const double share = (far - look.size * 0.72) / far;
		Pen::add(into, "path",
			{{"d", "M-12 -12L10 0L-12 12Z"}, {"fill", "#ffe9a8"},
				{"transform",
					translate(x + (px - x) * share, y + (py - y) * share) + " rotate(" + number(turn) + ')'}});
	}
	for (std::size_t dial = 0; dial < look.cells.size(); ++dial) {
		const auto [x, y] = look.cells[dial];
		pugi::xml_node clip = Pen::clip(into, "n" + std::to_string(dial + 1),
			{{"transform", translate(x, y, look.size / 100)}, {"data-frames", std::to_string(board.faces)}});
		Pen::add(clip, "use", {{"href", "#locks-button-up"}});
		for (int frame = 1; frame <= board.faces; ++frame)
			pen.face(Pen::add(clip, "g", {{"data-on", std::to_string(frame)}, {"display", frame > 1 ? "none" : ""}}),
				look.faces, frame, {-29, -31, 58, 58});
		const Box plate{x + look.size * 0.24, y + look.size * 0.24, look.size * 0.42, look.size * 0.42};
		Pen::card(into, plate);
		pen.face(into, look.faces, board.goal[dial], within(plate, 0.84));
	}
}

void BoardArt::drawStroke(pugi::xml_node into, const engine::StrokePath &path, const BoardLook &look)
{
	for (std::size_t line = 0; line < path.lines.size(); ++line) {
		const auto from = look.cells[path.lines[line].first - 1];
		const auto to = look.cells[path.lines[line].second - 1];
		pugi::xml_node clip =
			Pen::clip(into, "l" + std::to_string(line + 1), {{"data-frames", "2"}, {"data-touch", "no"}});
		pugi::xml_node drawn = Pen::add(clip, "g", {{"data-on", "1"}, {"display", "none"}});
		Pen::line(drawn, from, to, "#7a3a10", 13);
		Pen::line(drawn, from, to, "#ffd268", 8);
		pugi::xml_node open = Pen::add(clip, "g", {{"data-on", "2"}});
		Pen::line(open, from, to, "#120c1c", 9);
		Pen::line(open, from, to, "#6a6284", 4);
	}
	for (int node = 1; node <= path.nodes; ++node) {
		const auto [x, y] = look.cells[node - 1];
		if (node == path.from || node == path.to)
			Pen::add(into, "circle",
				{{"cx", number(x)}, {"cy", number(y)}, {"r", number(look.size * 0.72)},
					{"fill", node == path.from ? "#3f8a5a" : "#a8323e"}});
		Pen::add(into, "use", {{"href", "#locks-socket"}, {"transform", translate(x, y, look.size / 100)}});
		if (node == path.to)
			pen.put(Pen::add(into, "g", {{"opacity", ".45"}}), "items/star",
				{x - look.size * 0.4, y - look.size * 0.4, look.size * 0.8, look.size * 0.8});
	}
	for (int node = 1; node <= path.nodes; ++node) {
		const auto [x, y] = look.cells[node - 1];
		pugi::xml_node clip = Pen::clip(
			into, "i" + std::to_string(node), {{"data-frames", "2"}, {"transform", translate(x, y, look.size / 100)}});
		Pen::add(clip, "circle", {{"r", "56"}, {"fill-opacity", "0"}});
		pen.put(
			Pen::add(clip, "g", {{"data-on", "1"}, {"display", "none"}}), "items/star", {-46, -46, 92, 92}, "#a8323e");
	}
}

/// A clip with one frame for each face; the empty one can be touched all the same.
std::string BoardArt::facesClip(const std::string &id, const std::string &faces, int empty)
{
	bool isNew = false;
	pugi::xml_node clip = pen.library(id, isNew);
	if (isNew) {
		const int count = pen.faceCount(faces);
		clip.append_attribute("data-frames") = std::max(count, empty);
		Pen::add(clip, "circle", {{"r", "50"}, {"fill-opacity", "0"}});
		for (int face = 1; face <= count; ++face)
			if (face != empty)
				pen.face(Pen::add(clip, "g", {{"data-on", std::to_string(face)}, {"display", face > 1 ? "none" : ""}}),
					faces, face, {-46, -46, 92, 92});
	}
	return '#' + id;
}

}
