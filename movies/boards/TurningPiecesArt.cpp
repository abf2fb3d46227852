/*
 * Draws a round picture that is cut into rings, with a button for each ring. layOut sets the size
 * and places the buttons, and drawBoard and drawButton read both from the look, so it has to run
 * first. Pieces count from 1 at the outermost ring; the edge and the button of a piece are found
 * at piece - 1.
 */
#include "movies/boards/BoardArt.h"

#include <stdexcept>

namespace movies {

/// The rings of a round picture, from the outermost on, as boards.svg cuts them out: their outer edge in hundredths.
static constexpr double rings[] = {50, 38.5, 27, 15.5};

void layOut(const engine::TurningPieces &board, BoardLook &look)
{
	// drawBoard and drawButton read rings[piece - 1] unchecked, so this limit keeps them in range.
	if (board.start.size() > std::size(rings))
		throw std::runtime_error("A round picture is cut into " + std::to_string(std::size(rings)) +
								 " rings, and not " + std::to_string(board.start.size()) + '.');
	look.size = 380;
	look.cells = {{0, 0}};
	// Dividing by 2.0 makes the difference a double; in std::size_t, 0 - 1 would wrap around.
	// Three rings get their buttons at x = 380 / 2 + 66 = 256 and y = -84, 0 and 84.
	for (std::size_t piece = 0; look.buttons.size() < board.start.size(); ++piece)
		look.buttons.push_back({look.size / 2 + 66, (piece - (board.start.size() - 1) / 2.0) * 84});
}

static std::string circle(double radius)
{
	// Two half circles, since an SVG arc that ends where it starts isn't drawn.
	const std::string r = number(radius);
	return 'M' + number(-radius) + " 0A" + r + ' ' + r + " 0 1 0 " + r + " 0A" + r + ' ' + r + " 0 1 0 " +
		   number(-radius) + " 0Z";
}

/// Says which ring it turns. The ring itself can be touched as well.
static void drawButton(const BoardCanvas &canvas, int piece)
{
	constexpr double step = 6;
	const Point at = canvas.look.buttons[piece - 1];
	const double scale = canvas.look.size / 100;
	const pugi::xml_node button = Pen::clip(canvas.into, "n" + std::to_string(piece));
	// The next ring's edge is left out by evenodd, so that this shape doesn't lie over the rings
	// within. At a scale of 3.8 the first ring goes from 190 in to 146.3. The fourth has no next
	// edge to read.
	const std::string hole = piece < 4 ? circle(rings[piece] * scale) : "";
	Pen::add(button, "path",
		{{"d", circle(rings[piece - 1] * scale) + hole}, {"fill-rule", "evenodd"}, {"fill-opacity", "0"}});
	const pugi::xml_node icon = Pen::add(button, "g", {{"transform", translate(at)}});
	Pen::add(icon, "use", {{"href", "#boards-key"}});
	for (int ring = 1; ring <= 4; ++ring)
		Pen::add(icon, "circle",
			{{"r", number(23.5 - step * (ring - 1))}, {"fill", "none"}, {"stroke-width", "4"}, {"stroke", "#fff3cf"},
				{"stroke-opacity", ring == piece ? "1" : ".22"}});
	const double top = 23.5 - step * (piece - 1);
	Pen::add(icon, "path", {{"d", "M-3 -8L9 0L-3 8Z"}, {"fill", "#fff3cf"}, {"transform", translate({0, -top}, 0.9)}});
}

void drawBoard(const BoardCanvas &canvas, const engine::TurningPieces &board)
{
	const auto &[pen, into, look] = canvas;
	const double scale = look.size / 100;
	Pen::add(
		into, "circle", {{"cy", "5"}, {"r", number(look.size / 2 + 12)}, {"fill", "#05030f"}, {"fill-opacity", ".5"}});
	Pen::add(into, "circle", {{"r", number(look.size / 2 + 9)}, {"fill", "url(#boards-brass)"}});
	Pen::add(into, "circle", {{"r", number(look.size / 2 + 1)}, {"fill", "#2a180d"}});
	// From the outside in, since the whole face is painted for each ring and a later, smaller one
	// covers the middle of those before it.
	for (int piece = 1; piece <= int(board.start.size()); ++piece) {
		const pugi::xml_node ring = Pen::clip(into, "i" + std::to_string(piece), {{"data-touch", "no"}});
		const pugi::xml_node disc = Pen::add(ring, "g",
			{{"transform", "scale(" + number(scale) + ')'},
				{"clip-path", "url(#boards-disc-" + std::to_string(piece) + ')'}});
		pen.face(disc, look.faces, 1, square(100));
		const double edge = rings[piece - 1] * scale;
		Pen::add(ring, "circle",
			{{"r", number(edge - 1)}, {"fill", "none"}, {"stroke", "#3a1c0c"}, {"stroke-opacity", ".6"},
				{"stroke-width", "4"}});
		Pen::add(ring, "circle",
			{{"r", number(edge - 2)}, {"fill", "none"}, {"stroke", "url(#boards-brass)"}, {"stroke-width", "2.5"}});
	}
	// Only after all the rings, or a disc could cover what belongs to a button.
	for (int piece = 1; piece <= int(board.start.size()); ++piece)
		drawButton(canvas, piece);
}

void drawGoal(const BoardCanvas &canvas, const engine::TurningPieces &)
{
	const auto &[pen, into, look] = canvas;
	pen.face(into, look.faces, 1, square(look.size));
}

}
