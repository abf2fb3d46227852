/*
 * Draws a challenge board as SVG around the origin: first the wooden slab, then whatever its kind
 * of board needs on top. The public draw picks the private overload by the type held in the
 * variant. Later elements cover earlier ones, so the order is tracks, hollows, then the clips that
 * change during play. Those clips are named by a letter and a number from 1: i for cells and
 * nodes, n for buttons and dials, l for lines.
 */
#include "movies/BoardArt.h"

#include <algorithm>
#include <cmath>

namespace movies {

using Tracks = std::vector<std::pair<int, int>>;

static constexpr char arrowColour[] = "#ffe9a8";

/// The cells of a wheel, each with the one that its face moves on to.
static Tracks stepsOf(const std::vector<int> &wheel)
{
	// The last cell leads back to the first: the wheel 4, 5, 6 gives the steps 4 to 5, 5 to 6 and
	// 6 to 4.
	Tracks steps;
	for (std::size_t place = 0; place < wheel.size(); ++place)
		steps.emplace_back(wheel[place], wheel[(place + 1) % wheel.size()]);
	return steps;
}

Tracks tracksOf(const engine::CellBoard &board)
{
	Tracks tracks;
	// A path that stands in the entries of both its cells must give one track, so it is taken from
	// the lower cell only: 3 and 6 list each other, and just 3 to 6 is kept.
	for (std::size_t cell = 1; cell <= board.beside.size(); ++cell)
		for (int near : board.beside[cell - 1])
			if (int(cell) < near)
				tracks.emplace_back(cell, near);
	// These steps are added as they come, so a pair may run from a higher cell to a lower one or
	// repeat a track from above.
	if (board.swap != engine::CellBoard::Swap::none)
		for (const auto &wheel : board.wheels)
			for (const auto &step : stepsOf(wheel))
				tracks.push_back(step);
	return tracks;
}

/// Whether a wheel's cells lie in a row, so that the last face jumps back to the other end.
static bool isStraight(const std::vector<int> &wheel, const BoardLook &look)
{
	// The wheel must have at least one cell, as front and back need one.
	const Point first = look.cell(wheel.front());
	const Point last = look.cell(wheel.back());
	return std::all_of(wheel.begin(), wheel.end(), [&](int cell) {
		const auto [x, y] = look.cell(cell);
		// This cross product is 0 for a cell on the line through the first and last ones and grows
		// with the distance from it. With these at (0, 0) and (200, 0), a cell at (100, 0) gives
		// 0, while one at (100, 50) gives -10000 and makes the wheel a ring. The small tolerance
		// absorbs rounding.
		const double aside = (x - first.x) * (last.y - first.y) - (y - first.y) * (last.x - first.x);
		return std::abs(aside) < 1;
	});
}

/// What the board is let into: a framed slab of the level's own wood.
static Rect drawSlab(pugi::xml_node into, const BoardLook &look)
{
	constexpr double margin = 30;
	constexpr double buttonSize = 64;
	double width = 0;
	double height = 0;
	// The furthest middle counts on both sides, which keeps the slab centred on the origin. A cell
	// of size 60 at x = -150 asks for a width of 2 * 150 + 60 + 30 = 390.
	const auto hold = [&](const std::vector<Point> &middles, double size) {
		for (const auto &[x, y] : middles) {
			width = std::max(width, 2 * std::abs(x) + size + margin);
			height = std::max(height, 2 * std::abs(y) + size + margin);
		}
	};
	hold(look.cells, look.size);
	hold(look.buttons, buttonSize);

	// A negative grown draws the layer inside the slab's edge. The corner radius changes by the
	// same amount, so the corners of all layers stay parallel.
	const auto layer = [&](double grown, double down, const char *fill, const char *opacity) {
		const Rect box = {-width / 2 - grown, down - height / 2 - grown, width + 2 * grown, height + 2 * grown};
		Pen::rectangle(into, box, {{"rx", number(26 + grown)}, {"fill", fill}, {"fill-opacity", opacity}});
	};
	layer(4, 7, "#05030f", ".4");
	layer(2, 0, "url(#brass)", "1");
	layer(-1, 0, "url(#wood)", "1");
	layer(-9, 0, "#05030f", ".35");
	layer(-11, 1, "url(#wood-dark)", "1");
	// This is the slab without its rim and shadow, which reach a little beyond it, at the bottom
	// by 4 + 7 = 11.
	return {-width / 2, -height / 2, width, height};
}

/// Grooves with a bright floor.
static void drawTracks(pugi::xml_node into, const Tracks &tracks, const BoardLook &look, double width, double floor)
{
	// All dark grooves come before the first bright floor. In a single loop, a later groove would
	// cut across the floors of tracks that it meets.
	for (const auto &[from, to] : tracks)
		Pen::line(into, look.cell(from), look.cell(to), "#1a100b", width);
	for (const auto &[from, to] : tracks)
		Pen::line(into, look.cell(from), look.cell(to), "#c8954a", floor);
}

Rect BoardArt::draw(pugi::xml_node into, const engine::Board &board, const BoardLook &look)
{
	const Rect size = drawSlab(into, look);
	// Kinds whose overload is empty get the bare slab.
	std::visit([&](const auto &kind) { draw(into, kind, look); }, board);
	return size;
}

/// Arrowheads say which way a wheel turns, where its cells lie far enough apart.
static void drawTurns(pugi::xml_node into, const engine::CellBoard &board, const BoardLook &look)
{
	for (const auto &wheel : board.wheels)
		for (const auto &step : stepsOf(wheel)) {
			const Point from = look.cell(step.first);
			const Point to = look.cell(step.second);
			// With cells of size 60, the arrowhead needs middles at least 90 apart, or it would be
			// squeezed between the sockets.
			if (std::hypot(to.x - from.x, to.y - from.y) >= look.size * 1.5)
				Pen::arrowhead(into, from, to, 0.5, arrowColour);
		}
}

/// A button for each wheel: an arrow along a row, or a turning one for a ring.
static void drawButtons(pugi::xml_node into, const engine::CellBoard &board, const BoardLook &look)
{
	// Button and wheel belong together by their index, so the look may not have more buttons than
	// the board has wheels.
	for (std::size_t index = 0; index < look.buttons.size(); ++index) {
		const std::vector<int> &wheel = board.wheels[index];
		const pugi::xml_node button =
			Pen::clip(into, "n" + std::to_string(index + 1), {{"transform", translate(look.buttons[index])}});
		// The push arrow takes its direction from the first two cells, so a straight wheel must
		// have at least two.
		if (isStraight(wheel, look))
			Pen::add(button, "use",
				{{"href", "#locks-push"}, {"transform", turn(look.cell(wheel[0]), look.cell(wheel[1]))}});
		else
			Pen::add(button, "use", {{"href", "#locks-turn"}});
	}
}

void BoardArt::draw(pugi::xml_node into, const engine::CellBoard &board, const BoardLook &look)
{
	// What only turns in wheels are tiles that lie edge to edge.
	const bool isTiled = board.swap == engine::CellBoard::Swap::none;
	drawTracks(into, tracksOf(board), look, look.size * 0.42, look.size * 0.24);
	if (!isTiled)
		drawTurns(into, board, look);
	// The goal list needs an entry for each cell of the look. An entry of 0, or the empty face,
	// leaves the hollow without a picture.
	for (std::size_t index = 0; index < look.cells.size(); ++index) {
		const Point middle = look.cells[index];
		Pen::add(into, "use",
			{{"href", isTiled ? "#locks-tile" : "#locks-socket"},
				{"transform", translate(middle, look.size * 1.06 / 100)}});
		// Where a piece belongs, its face shows faintly in the hollow.
		if (const int goal = board.goal[index]; goal && goal != board.empty)
			pen.face(Pen::add(into, "g", {{"opacity", ".45"}}), look.faces, goal, square(look.size * 0.64, middle));
	}
	// One shared clip serves all cells. They are placed in a loop of their own, so that they lie
	// above every hollow and faint face.
	const std::string cell = facesClip(look.faces, board.empty);
	for (std::size_t index = 0; index < look.cells.size(); ++index)
		Pen::add(into, "use",
			{{"data-name", "i" + std::to_string(index + 1)}, {"href", cell},
				{"transform", translate(look.cells[index], look.size / 100)}});
	drawButtons(into, board, look);
}

std::string BoardArt::facesClip(const std::string &faces, int empty)
{
	return pen.shared("cell-" + faces, [&](pugi::xml_node clip) {
		const int count = pen.faceCount(faces);
		// The empty face may lie beyond the drawn ones: with two faces and empty 3 the clip gets
		// three frames, the third without a picture.
		clip.append_attribute("data-frames") = std::max(count, empty);
		Pen::add(clip, "circle", {{"r", "50"}, {"fill-opacity", "0"}});
		for (int face = 1; face <= count; ++face)
			if (face != empty)
				pen.face(Pen::frame(clip, face), faces, face, square(92));
	});
}

/// A chain leads from each dial to the partner that it turns back; the small plate below shows what it should show.
void BoardArt::draw(pugi::xml_node into, const engine::CoupledDials &board, const BoardLook &look)
{
	Tracks chains;
	// Partners are counted from 1 and the index from 0, hence the added one.
	for (std::size_t dial = 0; dial < board.partner.size(); ++dial)
		chains.emplace_back(dial + 1, board.partner[dial]);
	drawTracks(into, chains, look, 13, 7);
	for (const auto &[dial, partner] : chains) {
		const Point from = look.cell(dial);
		const Point to = look.cell(partner);
		const double far = std::hypot(to.x - from.x, to.y - from.y);
		// The head stops 0.72 sizes short of the partner's middle, where the dial does not cover
		// it: at size 100 and a distance of 200 it sits at 1 - 72 / 200 = 0.64 of the way. A dial
		// may not be its own partner, as the distance would be 0.
		Pen::arrowhead(into, from, to, 1 - look.size * 0.72 / far, arrowColour);
	}
	for (std::size_t dial = 0; dial < look.cells.size(); ++dial) {
		const Point middle = look.cells[dial];
		const pugi::xml_node clip = Pen::clip(into, "n" + std::to_string(dial + 1),
			{{"transform", translate(middle, look.size / 100)}, {"data-frames", std::to_string(board.faces)}});
		Pen::add(clip, "use", {{"href", "#locks-button-up"}});
		pen.faces(clip, look.faces, board.faces, square(58, {0, -2}));
		// The plate goes into the board and not into the dial's clip, so it keeps showing the goal
		// while the dial changes frames.
		const Rect plate = square(look.size * 0.42, {middle.x + look.size * 0.45, middle.y + look.size * 0.45});
		Pen::card(into, plate);
		pen.face(into, look.faces, board.goal[dial], shrunk(plate, 0.84));
	}
}

/// Lines shine once they are drawn, and a star marks where the finger is.
void BoardArt::draw(pugi::xml_node into, const engine::StrokePath &path, const BoardLook &look)
{
	for (std::size_t line = 0; line < path.lines.size(); ++line) {
		const Point from = look.cell(path.lines[line].first);
		const Point to = look.cell(path.lines[line].second);
		// Frame 1 is the drawn line and frame 2 the open one. Lines take no touches, which are
		// left to the nodes.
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
			Pen::add(into, "circle",
				{{"cx", number(middle.x)}, {"cy", number(middle.y)}, {"r", number(look.size * 0.72)},
					{"fill", node == path.from ? "#3f8a5a" : "#a8323e"}});
		Pen::add(into, "use", {{"href", "#locks-socket"}, {"transform", translate(middle, look.size / 100)}});
		if (node == path.to)
			pen.put(Pen::add(into, "g", {{"opacity", ".45"}}), "items/star", square(look.size * 0.8, middle));
	}
	// A second loop puts the touchable clips above all sockets and lines. Their transparent circle
	// takes the finger even while the star is hidden.
	for (int node = 1; node <= path.nodes; ++node) {
		const pugi::xml_node clip = Pen::clip(into, "i" + std::to_string(node),
			{{"data-frames", "2"}, {"transform", translate(look.cell(node), look.size / 100)}});
		Pen::add(clip, "circle", {{"r", "56"}, {"fill-opacity", "0"}});
		pen.put(Pen::add(clip, "g", {{"data-on", "1"}, {"display", "none"}}), "items/star", square(92), "#a8323e");
	}
}

}
