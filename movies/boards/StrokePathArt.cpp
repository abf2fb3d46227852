#include "movies/boards/BoardArt.h"
#include "movies/boards/BoardCheck.h"

namespace movies {

void layOut(const engine::StrokePath &, BoardLook &) {}

/// Lines shine once they are drawn, and the runner marks where the finger is.
void drawBoard(const BoardCanvas &canvas, const engine::StrokePath &path)
{
	const auto &[pen, into, look] = canvas;
	for (std::size_t line = 0; line < path.lines.size(); ++line) {
		const Point from = look.cell(path.lines[line].first);
		const Point to = look.cell(path.lines[line].second);
		const pugi::xml_node clip =
			Pen::clip(into, "l" + std::to_string(line + 1), {{"data-frames", "2"}, {"data-touch", "no"}});
		const pugi::xml_node drawn = Pen::add(clip, "g", {{"data-on", "1"}, {"display", "none"}});
		Pen::line(drawn, from, to, "#7a3a10", 13);
		Pen::line(drawn, from, to, "#ffd268", 8);
		const pugi::xml_node open = Pen::add(clip, "g", {{"data-on", "2"}});
		Pen::line(open, from, to, "#120c1c", 9);
		Pen::line(open, from, to, "#6a6284", 4);
	}
	for (int node = 1; node <= path.nodes; ++node) {
		const Point middle = look.cell(node);
		if (node == path.from || node == path.to)
			Pen::dot(into, middle, look.size * 0.72, node == path.from ? "#3f8a5a" : "#a8323e");
		Pen::add(into, "use", {{"href", "#locks-socket"}, {"transform", translate(middle, look.size / 100)}});
		if (node == path.to)
			pen.put(Pen::add(into, "g", {{"opacity", ".45"}}), look.runner, square(look.size * 0.8, middle));
	}
	for (int node = 1; node <= path.nodes; ++node) {
		const pugi::xml_node clip = Pen::clip(into, "i" + std::to_string(node),
			{{"data-frames", "2"}, {"transform", translate(look.cell(node), look.size / 100)}});
		Pen::add(clip, "circle", {{"r", "56"}, {"fill-opacity", "0"}});
		pen.put(Pen::add(clip, "g", {{"data-on", "1"}, {"display", "none"}}), look.runner, square(92), "#a8323e");
	}
}

/// Takes the first line from where the stroke is after which it can still take in all others.
static void goOn(engine::StrokePath &path)
{
	for (std::size_t line = 0; line < path.lines.size(); ++line) {
		const auto [one, other] = path.lines[line];
		if (one != path.from && other != path.from)
			continue;
		engine::StrokePath rest = path;
		rest.lines.erase(rest.lines.begin() + line);
		rest.from = one == path.from ? other : one;
		if (rest.lines.empty() || canBeWon(rest)) {
			path = rest;
			return;
		}
	}
}

/// Shows the figure, where it begins and ends, and the first lines of a way that takes in all of them.
void drawGoal(const BoardCanvas &canvas, const engine::StrokePath &path)
{
	constexpr int linesTold = 3;
	constexpr char wayColour[] = "#c2591f";
	const auto &[pen, into, look] = canvas;
	for (const auto &[from, to] : path.lines)
		Pen::line(into, look.cell(from), look.cell(to), paleInk, 4);

	engine::StrokePath stroke = path;
	for (int line = 0; line < linesTold && !stroke.lines.empty(); ++line) {
		const Point from = look.cell(stroke.from);
		goOn(stroke);
		const Point to = look.cell(stroke.from);
		Pen::line(into, from, to, wayColour, 6);
		Pen::arrowhead(into, from, to, 0.5, wayColour);
	}
	const auto dot = [&](int node, const char *radius, const char *colour) {
		const Point middle = canvas.look.cell(node);
		Pen::add(canvas.into, "circle",
			{{"cx", number(middle.x)}, {"cy", number(middle.y)}, {"r", radius}, {"fill", colour}});
	};
	for (int node = 1; node <= path.nodes; ++node)
		dot(node, "7", "#6b4a2a");
	dot(path.from, "12", "#3f8a5a");
	dot(path.to, "12", "#a8323e");
}

}
