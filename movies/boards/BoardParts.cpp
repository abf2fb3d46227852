/*
 * Draws the parts that boards share as SVG: rails, plates, pieces, arrows, floors and the pictures
 * of goals. Nodes are added under the canvas's target or one handed in, so the order of calls is
 * the order of painting, and later parts cover earlier ones. Plain and lit rails go through the
 * same helper, which sorts them into straight ones and bows, so that both take the same course.
 */
#include "movies/boards/BoardParts.h"

#include <algorithm>
#include <cmath>

namespace movies {

// Each box is a closed loop of its own, and all run the same way round. Boxes that touch therefore
// fill as one area, but a stroke still follows their shared edges.
std::string outline(const std::vector<Rect> &boxes)
{
	std::string path;
	for (const auto &[x, y, width, height] : boxes)
		path +=
			'M' + number(x) + ' ' + number(y) + 'h' + number(width) + 'v' + number(height) + 'h' + number(-width) + 'Z';
	return path;
}

/// Whether the straight way between two cells leads through a third one.
static bool isBarred(const BoardLook &look, Point from, Point to)
{
	// Splits a cell's offset into a part along the way and a part aside from it. The margin of 1
	// leaves out the two end cells. At size 100, on a way from 0,0 to 200,0, a cell at 100,20 has
	// along 100 and aside -20, which is within 30, so it bars the way.
	const double far = distance(from, to);
	return std::any_of(look.cells.begin(), look.cells.end(), [&](Point cell) {
		const double along = ((cell.x - from.x) * (to.x - from.x) + (cell.y - from.y) * (to.y - from.y)) / far;
		const double aside = ((cell.x - from.x) * (to.y - from.y) - (cell.y - from.y) * (to.x - from.x)) / far;
		return along > 1 && along < far - 1 && std::abs(aside) < look.size * 0.3;
	});
}

namespace {

/// What has to be drawn for rails: those that run straight, and those that go round a cell.
struct Rails {
	Rails(const BoardLook &look, const Links &links)
	{
		for (const auto &[first, last] : links) {
			const Point from = look.cell(first);
			const Point to = look.cell(last);
			const std::string begin = 'M' + numbers(from);
			const std::string end = numbers(to);
			if (!isBarred(look, from, to)) {
				straight += begin + 'L' + end;
				continue;
			}
			constexpr double bulge = 0.42;
			// The control point lies off the middle by 0.42 of the length, and the curve gets half
			// as far. From 0,0 to 200,0 it is 100,-84, with the curve's top at -42. Swapping the
			// ends bends the bow to the other side, so a pair must be given in the same order to
			// draw and to light it.
			const Point round = {
				(from.x + to.x) / 2 + (to.y - from.y) * bulge, (from.y + to.y) / 2 - (to.x - from.x) * bulge};
			bows += begin + 'Q' + numbers(round) + ' ' + end;
		}
	}

	std::string straight;
	std::string bows;
};

void lay(const BoardCanvas &canvas, const std::string &path, const char *colour, double share)
{
	if (!path.empty())
		Pen::add(canvas.into, "path",
			{{"d", path}, {"fill", "none"}, {"stroke", colour}, {"stroke-width", number(canvas.look.size * share)},
				{"stroke-linecap", "round"}});
}

}

void drawRails(const BoardCanvas &canvas, const Links &links)
{
	const Rails rails(canvas.look, links);
	// Painted from wide and dark to narrow and light, so that each layer leaves a rim of the one
	// below. Bows come first and pass under straight rails.
	lay(canvas, rails.bows, "#140b07", 0.1);
	lay(canvas, rails.bows, "#a8743a", 0.05);
	lay(canvas, rails.straight, "#140b07", 0.3);
	lay(canvas, rails.straight, "#8a5626", 0.2);
	lay(canvas, rails.straight, "#dba352", 0.13);
	lay(canvas, rails.straight, "#ffe2a0", 0.035);
}

void lightRails(const BoardCanvas &canvas, const Links &links)
{
	const Rails rails(canvas.look, links);
	lay(canvas, rails.bows, "#ffe27a", 0.05);
	lay(canvas, rails.straight, "#ffc93c", 0.2);
	lay(canvas, rails.straight, "#fff6c8", 0.11);
}

void drawPlate(const BoardCanvas &canvas, int face, const Rect &box)
{
	Pen::add(canvas.into, "use", {{"href", "#boards-plate"}, {"transform", translate(box.middle(), box.width / 100)}});
	const BoardLook &look = canvas.look;
	canvas.pen.face(canvas.into, look.plateFaces.empty() ? look.faces : look.plateFaces, face, shrunk(box, 0.84));
}

void drawPiece(const BoardCanvas &canvas, pugi::xml_node into, int face, const Rect &box)
{
	const std::string &faces = canvas.look.faces;
	const bool isInk = canvas.pen.props.isInk(faces);
	if (isInk)
		Pen::add(into, "use", {{"href", "#boards-counter"}, {"transform", translate(box.middle(), box.width / 100)}});
	canvas.pen.face(into, faces, face, isInk ? shrunk(box, 0.6) : box);
}

std::vector<Point> arrowsAround(Point middle)
{
	constexpr double apart = 50;
	std::vector<Point> arrows;
	for (const engine::Direction direction : engine::allDirections)
		arrows.push_back(
			{middle.x + engine::rightwards(direction) * apart, middle.y + engine::downwards(direction) * apart});
	return arrows;
}

void drawArrow(pugi::xml_node into, const std::string &name, Point at, engine::Direction direction)
{
	const Point tip = {double(engine::rightwards(direction)), double(engine::downwards(direction))};
	Pen::add(Pen::clip(into, name, {{"transform", translate(at)}}), "use",
		{{"href", "#locks-push"}, {"transform", turn({}, tip)}});
}

void drawFloor(const BoardCanvas &canvas)
{
	const auto &[pen, into, look] = canvas;
	const Point first = look.cells.front();
	std::vector<Rect> fields;
	std::vector<Rect> darkFields;
	for (const Point &cell : look.cells) {
		fields.push_back(square(look.size, cell));
		// Counts whole cells from the first one; rounding absorbs fractions. At size 80, a cell 80
		// to the right has 1 step and is dark, one 80 right and 80 down has 2 and stays light.
		const long steps = std::lround((cell.x - first.x) / look.size) + std::lround((cell.y - first.y) / look.size);
		if (steps % 2)
			darkFields.push_back(fields.back());
	}
	const std::string all = outline(fields);
	const auto rim = [&](const char *colour, const char *width) {
		Pen::add(canvas.into, "path",
			{{"d", all}, {"stroke", colour}, {"stroke-width", width}, {"stroke-linejoin", "round"}, {"fill", colour}});
	};
	// Each stroke lies half outside the fields, so the rims reach 8, 4.5 and 1.5 units beyond
	// them. Strokes on inner edges vanish under the floor painted next.
	rim("#140b07", "16");
	rim("url(#boards-brass)", "9");
	rim("#2a180d", "3");
	Pen::add(into, "path", {{"d", all}, {"fill", look.floor}});
	Pen::add(into, "path", {{"d", outline(darkFields)}, {"fill", look.shade}, {"fill-opacity", ".4"}});
}

void drawGoalFields(const BoardCanvas &canvas, const std::vector<engine::Piece> &pieces)
{
	const auto &[pen, into, look] = canvas;
	for (const engine::Piece &piece : pieces)
		Pen::rectangle(into, square(look.size * 0.94, look.cell(piece.to)),
			{{"rx", "4"}, {"fill", "#fff3cf"}, {"fill-opacity", ".5"}, {"stroke", "url(#boards-brass)"},
				{"stroke-width", "3"}});
	// Only the faces go into this faint group. The plates are added to the canvas after it, so
	// they keep full strength and lie above the faces.
	const pugi::xml_node faint = Pen::add(into, "g", {{"opacity", ".4"}});
	for (const engine::Piece &piece : pieces) {
		const Point at = look.cell(piece.to);
		pen.face(
			faint, look.plateFaces.empty() ? look.faces : look.plateFaces, piece.face, square(look.size * 0.74, at));
		drawPlate(canvas, piece.face, square(look.size * 0.38, {at.x + look.size * 0.33, at.y + look.size * 0.33}));
	}
}

std::string piecesClip(const BoardCanvas &canvas, int empty)
{
	return canvas.pen.shared("piece-" + canvas.look.faces + number(empty), [&](pugi::xml_node clip) {
		const int count = canvas.pen.props.faceCount(canvas.look.faces);
		// The empty number may lie beyond the faces: with 5 faces and empty 6 there are 6 frames,
		// the last one blank. If it is one of the faces, that face isn't drawn.
		const int frames = std::max(count, empty);
		clip.append_attribute("data-frames") = frames;
		for (int face = 1; face <= frames; ++face) {
			const pugi::xml_node field = Pen::frame(clip, face);
			// Together with what stands on it, so that the edge of the field is what glows.
			Pen::rectangle(field, square(100), {{"fill-opacity", "0"}});
			if (face == empty || face > count)
				continue;
			Pen::add(
				field, "ellipse", {{"cx", "4"}, {"cy", "12"}, {"rx", "44"}, {"ry", "38"}, {"fill", "url(#shade)"}});
			drawPiece(canvas, field, face, square(80));
		}
	});
}

void drawPiecesAtHome(const BoardCanvas &canvas, const std::vector<engine::Piece> &pieces)
{
	const auto &[pen, into, look] = canvas;
	for (const Point &cell : look.cells)
		Pen::rectangle(
			into, square(look.size, cell), {{"fill", "#ecd9ae"}, {"stroke", paleInk}, {"stroke-width", "2"}});
	for (const engine::Piece &piece : pieces)
		pen.face(into, look.faces, piece.face, square(look.size * 0.9, look.cell(piece.to)));
}

void drawFaces(const BoardCanvas &canvas, const std::vector<int> &faces, int empty)
{
	const auto &[pen, into, look] = canvas;
	for (std::size_t index = 0; index < look.cells.size(); ++index) {
		const Point middle = look.cells[index];
		Pen::dot(into, middle, look.size * 0.46, paleInk);
		// There must be an entry for each cell, in the same order. A 0 means that no face belongs
		// there, and like the empty one it leaves just the pale dot.
		if (faces[index] && faces[index] != empty)
			pen.face(into, look.faces, faces[index], square(look.size, middle));
	}
}

}
