#include "movies/boards/BoardArt.h"
#include "movies/boards/BoardSpace.h"
#include "movies/boards/HeadCards.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace movies {

using Swap = engine::CellBoard::Swap;
using Wheel = std::vector<int>;

static bool isTiled(const BoardLook &look)
{
	return !look.isWheel && roomAround(look, look.cells.front(), 1) < look.size * 0.52;
}

/// The cells of a wheel, each with the one that its face moves on to.
static Links stepsOf(const Wheel &wheel)
{
	Links steps;
	for (std::size_t place = 0; place < wheel.size(); ++place)
		steps.emplace_back(wheel[place], wheel[(place + 1) % wheel.size()]);
	return steps;
}

/// Whether a wheel's cells lie in a row, so that the last face jumps back to the other end.
static bool isStraight(const Wheel &wheel, const BoardLook &look)
{
	const Point first = look.cell(wheel.front());
	const Point last = look.cell(wheel.back());
	return wheel.size() > 2 && std::all_of(wheel.begin(), wheel.end(), [&](int cell) {
		const auto [x, y] = look.cell(cell);
		const double aside = (x - first.x) * (last.y - first.y) - (y - first.y) * (last.x - first.x);
		return std::abs(aside) < 1;
	});
}

static bool isBeside(const engine::CellBoard &board, int from, int to)
{
	return from <= int(board.beside.size()) && std::ranges::count(board.beside[from - 1], to);
}

/// Whether a face leaps over a cell that lies on the rails between the two.
static bool isLeap(const engine::CellBoard &board, const BoardLook &look, int from, int to)
{
	const Point start = look.cell(from);
	const Point end = look.cell(to);
	const Point middle = {(start.x + end.x) / 2, (start.y + end.y) / 2};
	return std::ranges::any_of(board.beside[from - 1],
		[&](int over) { return isBeside(board, over, to) && distance(look.cell(over), middle) < 1; });
}

/// The ways that faces can take: between neighbours, and along wheels.
static Links waysOf(const engine::CellBoard &board, const BoardLook &look)
{
	Links ways;
	for (int cell = 1; cell <= int(board.beside.size()); ++cell)
		for (int near : board.beside[cell - 1])
			if ((cell < near || !isBeside(board, near, cell)) && !isLeap(board, look, cell, near))
				ways.emplace_back(cell, near);
	for (const Wheel &wheel : board.wheels)
		if (!isStraight(wheel, look))
			for (const auto &step : stepsOf(wheel))
				ways.push_back(step);
	return ways;
}

std::vector<std::vector<int>> traysOf(const engine::CellBoard &board)
{
	std::vector<std::vector<int>> groups = board.beside;
	for (std::size_t index = 0; index < groups.size(); ++index) {
		groups[index].push_back(int(index) + 1);
		std::ranges::sort(groups[index]);
	}
	const auto isOf = [&](int cell, const std::vector<int> &group) {
		return cell <= int(groups.size()) && groups[cell - 1] == group;
	};
	for (const std::vector<int> &group : groups)
		if (group.size() < 3 || !std::ranges::all_of(group, [&](int cell) { return isOf(cell, group); }))
			return {};
	std::ranges::sort(groups);
	groups.erase(std::unique(groups.begin(), groups.end()), groups.end());
	return groups;
}

/// Rails between all of them would look like a maze.
static void drawTray(const BoardCanvas &canvas, const std::vector<int> &cells)
{
	const BoardLook &look = canvas.look;
	const auto [left, right] = std::ranges::minmax(cells, {}, [&](int cell) { return look.cell(cell).x; });
	const auto [top, bottom] = std::ranges::minmax(cells, {}, [&](int cell) { return look.cell(cell).y; });
	const double edge = look.size * 0.68;
	const Point corner = {look.cell(left).x - edge, look.cell(top).y - edge};
	Pen::rectangle(canvas.into,
		{corner.x, corner.y, look.cell(right).x + edge - corner.x, look.cell(bottom).y + edge - corner.y},
		{{"rx", number(edge)}, {"fill", "url(#wood)"}, {"stroke", "url(#boards-brass)"}, {"stroke-width", "4"}});
	constexpr std::size_t few = 4;
	if (cells.size() > few)
		return;
	// Grooves between a few of them are still clear, and say that any two change places, but only here.
	for (const int from : cells)
		for (const int to : cells)
			if (from < to)
				Pen::line(canvas.into, look.cell(from), look.cell(to), "#7a3418", look.size * 0.16);
}

/// In the middle of a ring or a pair, and at that end of a row to which the faces go.
static Point buttonFor(const Wheel &wheel, const BoardLook &look)
{
	if (isStraight(wheel, look)) {
		const Point last = look.cell(wheel.back());
		const Point before = look.cell(wheel[wheel.size() - 2]);
		const double share = (look.size / 2 + 42) / distance(before, last);
		return {last.x + (last.x - before.x) * share, last.y + (last.y - before.y) * share};
	}
	Point middle;
	for (int cell : wheel) {
		middle.x += look.cell(cell).x / wheel.size();
		middle.y += look.cell(cell).y / wheel.size();
	}
	return middle;
}

void layOut(const engine::CellBoard &board, BoardLook &look)
{
	if (!look.buttons.empty())
		return;
	for (const Wheel &wheel : board.wheels)
		look.buttons.push_back(buttonFor(wheel, look));
	// Where lines have to add up, the sum stands at their ends.
	for (const std::vector<int> &line : board.lines)
		look.buttons.push_back(buttonFor(line, look));
}

/// Arrowheads where faces go one way only, if there is room for them.
static void drawArrows(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const BoardLook &look = canvas.look;
	Links steps;
	for (int cell = 1; cell <= int(board.beside.size()); ++cell)
		for (int near : board.beside[cell - 1])
			steps.emplace_back(cell, near);
	for (const auto &[from, to] : steps) {
		const bool hasRoom = distance(look.cell(from), look.cell(to)) >= look.size * 1.5;
		if (hasRoom && !std::ranges::count(steps, std::pair(to, from)))
			Pen::arrowhead(canvas.into, look.cell(from), look.cell(to), 0.5, arrowColour);
	}
}

/// Whether a ring turns as a clock does.
static bool isClockwise(const Wheel &wheel, const BoardLook &look)
{
	double area = 0;
	for (const auto &[from, to] : stepsOf(wheel))
		area += look.cell(from).x * look.cell(to).y - look.cell(to).x * look.cell(from).y;
	return area > 0;
}

static std::string buttonAt(const BoardLook &look, Point at)
{
	return translate(at, buttonRadius(look, at) / 32);
}

/// It rises over the edge of what lies between: upwards, or to the right where it goes up or down.
static void drawLeap(pugi::xml_node into, Point from, Point to, double size)
{
	const double length = distance(from, to);
	const Point ahead = {(to.x - from.x) / length, (to.y - from.y) / length};
	const Point aside = std::abs(ahead.x) > std::abs(ahead.y) ? Point{0, -1} : Point{1, 0};
	const auto place = [&](Point origin, double along, double over) {
		return Point{
			origin.x + size * (along * ahead.x + over * aside.x), origin.y + size * (along * ahead.y + over * aside.y)};
	};
	const auto text = [](Point point) { return numbers(point); };
	const Point start = place(from, 0.3, 0.3);
	const Point end = place(to, -0.3, 0.22);
	const std::string arc =
		'M' + text(start) + 'C' + text(place(from, 0.75, 0.7)) + ' ' + text(place(to, -0.8, 0.7)) + ' ' + text(end);
	for (const auto &[colour, width] : {std::pair{"#1c1444", 7.0}, {"#ffe9a0", 3.5}}) {
		Pen::add(into, "path",
			{{"d", arc}, {"fill", "none"}, {"stroke", colour}, {"stroke-width", number(width)},
				{"stroke-linecap", "round"}});
		Pen::dot(into, start, width * 0.9, colour);
	}
	Pen::arrowhead(into, place(to, -0.8, 0.7), end, 1, "#1c1444", 1);
	Pen::arrowhead(into, place(to, -0.8, 0.7), end, 1, "#ffe9a0", 0.7);
}

/// Arcs from those that may leap over a cell into the gap. They are seen while the gap is there.
static void drawLeaps(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const BoardLook &look = canvas.look;
	for (int gap = 1; gap <= int(look.cells.size()); ++gap) {
		pugi::xml_node arcs;
		for (int from = 1; from <= int(board.beside.size()); ++from) {
			if (!isBeside(board, from, gap) || !isLeap(board, look, from, gap))
				continue;
			if (!arcs)
				arcs = Pen::frame(
					Pen::clip(canvas.into, "leaps" + std::to_string(gap), {{"data-frames", "2"}, {"data-touch", "no"}}),
					2);
			drawLeap(arcs, look.cell(from), look.cell(gap), look.size);
		}
	}
}

/// A button for each wheel: a double arrow for a pair, an arrow at the end of a row, a turning one for a ring.
static void drawButtons(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const BoardLook &look = canvas.look;
	for (std::size_t index = 0; index < board.wheels.size(); ++index) {
		const Wheel &wheel = board.wheels[index];
		const pugi::xml_node button = Pen::clip(
			canvas.into, 'n' + std::to_string(index + 1), {{"transform", buttonAt(look, look.buttons[index])}});
		if (wheel.size() > 2 && !isStraight(wheel, look)) {
			Pen::add(
				button, "use", {{"href", "#locks-turn"}, {"transform", isClockwise(wheel, look) ? "" : "scale(-1 1)"}});
			continue;
		}
		Pen::add(button, "use", {{"href", "#boards-key"}});
		Pen::add(button, "use",
			{{"href", wheel.size() == 2 ? "#boards-swap" : "#boards-push"},
				{"transform", turn(look.cell(wheel[0]), look.cell(wheel[1]))}});
	}
}

/// At the end of each line somebody wears what it is to add up to.
static void drawSums(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	for (std::size_t line = 0; line < board.lines.size(); ++line) {
		const Point at = canvas.look.buttons[line];
		canvas.pen.put(canvas.into, "clues/hungry-guest", square(67, at));
		Pen::add(canvas.into, "text",
			{{"x", number(at.x)}, {"y", number(at.y + 20)}, {"font-size", "24"}, {"font-weight", "800"},
				{"text-anchor", "middle"}, {"fill", "#5a3a1e"}})
			.text()
			.set(board.sum);
	}
}

std::string facesClip(const BoardCanvas &canvas, int empty)
{
	const auto &[pen, into, look] = canvas;
	return pen.shared("cell-" + look.faces + number(empty), [&](pugi::xml_node clip) {
		const int count = canvas.pen.props.faceCount(canvas.look.faces);
		clip.append_attribute("data-frames") = std::max(count, empty);
		Pen::add(clip, "circle", {{"r", "50"}, {"fill-opacity", "0"}});
		// Who touches the body means its head.
		if (!look.bodies.empty())
			Pen::rectangle(clip, {-52, 20, 104, 80}, {{"fill-opacity", "0"}});
		for (int face = 1; face <= count; ++face)
			if (face != empty)
				drawPiece(canvas, Pen::frame(clip, face), face, square(92));
	});
}

/// The rings of a board that lie apart and each gather one face all round; none where any cell is otherwise.
static std::vector<Wheel> ringsOfOneFace(const engine::CellBoard &board, const BoardLook &look)
{
	std::vector<Wheel> rings;
	std::vector<int> uses(board.goal.size());
	for (const Wheel &wheel : board.wheels) {
		if (wheel.size() < 3 || isStraight(wheel, look))
			continue;
		for (int cell : wheel) {
			++uses[cell - 1];
			if (board.goal[cell - 1] != board.goal[wheel.front() - 1])
				return {};
		}
		rings.push_back(wheel);
	}
	if (std::ranges::any_of(uses, [](int count) { return count != 1; }))
		return {};
	return rings;
}

/// How far a place is from all that doesn't belong to its ring, less what it lies further out than any cell.
static double roomBeside(const engine::CellBoard &board, const BoardLook &look, const Wheel &ring, Point place)
{
	double room = 1000;
	Point edge;
	for (int cell = 1; cell <= int(look.cells.size()); ++cell) {
		const Point at = look.cell(cell);
		edge = {std::max(edge.x, std::abs(at.x)), std::max(edge.y, std::abs(at.y))};
		if (!std::ranges::count(ring, cell))
			room = std::min(room, distance(place, at) - look.size / 2);
	}
	for (const Point &button : look.buttons)
		room = std::min(room, distance(place, button) - buttonRadius(look, button));
	for (const Wheel &pair : board.wheels)
		for (double share = 0; pair.size() == 2 && share <= 1; share += 0.05) {
			const Point from = look.cell(pair[0]);
			const Point to = look.cell(pair[1]);
			room =
				std::min(room, distance(place, {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share}));
		}
	return room - std::max(0.0, std::abs(place.x) - edge.x) - std::max(0.0, std::abs(place.y) - edge.y);
}

/// One large plate for a ring says more than a small one beside each cell. It lies outside, in the gap between two
/// cells that is furthest from other things.
static Rect plateOfRing(const engine::CellBoard &board, const BoardLook &look, const Wheel &ring)
{
	const Point middle = buttonFor(ring, look);
	std::vector<Point> gaps;
	for (const auto &[from, to] : stepsOf(ring)) {
		const Point between = {(look.cell(from).x + look.cell(to).x) / 2, (look.cell(from).y + look.cell(to).y) / 2};
		const double share = (distance(middle, look.cell(from)) + look.size * 0.42) / distance(middle, between);
		gaps.push_back({middle.x + (between.x - middle.x) * share, middle.y + (between.y - middle.y) * share});
	}
	return square(look.size * 0.86,
		*std::ranges::max_element(gaps, {}, [&](Point gap) { return roomBeside(board, look, ring, gap); }));
}

/// Whether something else than plates says what belongs where: a pinned picture, cards at the heads, bodies without
/// heads, or common sense.
static bool isToldElsewhere(const BoardLook &look)
{
	return look.goalCard.width > 0 || look.hasHeads || !look.bodies.empty() || !look.plate;
}

/// The body that a head on that cell sits on, in the measure of the cell.
static Rect bodyBelow(const BoardCanvas &canvas, int cell)
{
	const Rect size = canvas.pen.props.sizeOf(canvas.look.bodies);
	const Point at = canvas.look.cell(cell);
	const double scale = canvas.look.size / 100;
	return {at.x + size.x * scale, at.y + size.y * scale, size.width * scale, size.height * scale};
}

std::map<int, Rect> platesOf(const PropFacts &props, const engine::CellBoard &board, const BoardLook &look)
{
	std::map<int, Rect> plates;
	if (isTiled(look) || isToldElsewhere(look) || !board.lines.empty() || !ringsOfOneFace(board, look).empty())
		return plates;
	const std::vector<Rect> beside = platesBeside(look, props.isSquare(look.faces));
	for (int cell = 1; cell <= int(look.cells.size()); ++cell) {
		if (const int goal = board.goal[cell - 1]; !goal || goal == board.empty)
			continue;
		plates[cell] = beside[cell - 1];
		if (roomAround(look, plates[cell].middle(), cell) < 0)
			throw std::runtime_error("The cells of a board hide what belongs on cell " + std::to_string(cell) + '.');
	}
	return plates;
}

/// The rails on which pieces can come into a gap shine while it is there.
static void lightWaysIntoGap(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	for (int gap = 1; gap <= int(canvas.look.cells.size()); ++gap) {
		Links ways;
		for (int from = 1; from <= int(board.beside.size()); ++from)
			if (isBeside(board, from, gap) && !isLeap(board, canvas.look, from, gap))
				ways.emplace_back(std::min(from, gap), std::max(from, gap));
		const pugi::xml_node lit =
			Pen::frame(Pen::clip(canvas.into, "rails" + std::to_string(gap), {{"data-frames", "2"}}), 2);
		lightRails({canvas.pen, lit, canvas.look}, ways);
	}
}

/// What the cells lie on, with a plate beside each of them or of their rings that says what belongs there.
static void drawGround(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const BoardLook &look = canvas.look;
	const bool tiled = isTiled(look);
	if (!tiled) {
		const std::vector<std::vector<int>> trays = traysOf(board);
		for (const std::vector<int> &tray : trays) {
			drawTray(canvas, tray);
			if (look.hasHeads)
				drawHeadCards(canvas, board.goal, tray);
		}
		if (trays.empty()) {
			drawRails(canvas, waysOf(board, look));
			if (board.swap == Swap::slide)
				lightWaysIntoGap(canvas, board);
		}
		drawArrows(canvas, board);
	}
	const std::string socket = tiled                                   ? "#locks-tile"
							   : canvas.pen.props.isSquare(look.faces) ? "#boards-square"
																	   : "#locks-socket";
	for (const Wheel &ring : ringsOfOneFace(board, look))
		drawPlate(canvas, board.goal[ring.front() - 1], plateOfRing(board, look, ring));
	for (int cell = 1; cell <= int(look.cells.size()); ++cell) {
		if (!look.bodies.empty()) {
			canvas.pen.picture(canvas.into, look.bodies, board.goal[cell - 1], bodyBelow(canvas, cell));
			continue;
		}
		if (!look.isWheel)
			Pen::add(canvas.into, "use",
				{{"href", socket}, {"transform", translate(look.cell(cell), look.size * 1.06 / 100)}});
	}
	for (const auto &[cell, plate] : platesOf(canvas.pen.props, board, look))
		drawPlate(canvas, board.goal[cell - 1], plate);
}

/// Most places may have what is nearly everywhere, such as grass: nobody calls that home.
static bool isHome(const engine::CellBoard &board, int cell)
{
	return 2 * std::ranges::count(board.goal, board.goal[cell - 1]) < int(board.goal.size());
}

/// Where a few pieces among many that look alike have to gather, a golden line runs round their places.
static void drawHomes(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const BoardLook &look = canvas.look;
	std::vector<Point> homes;
	for (int cell = 1; cell <= int(look.cells.size()); ++cell)
		if (isHome(board, cell))
			homes.push_back(look.cell(cell));
	if (!isTiled(look) || homes.size() == look.cells.size())
		return;
	const double half = look.size / 2;
	for (const Point &home : homes)
		for (const Point side : {Point{half, 0}, Point{-half, 0}, Point{0, half}, Point{0, -half}}) {
			const Point edge = {home.x + side.x, home.y + side.y};
			const bool isInside =
				std::ranges::count_if(homes, [&](Point other) { return distance(other, edge) < half * 1.1; }) > 1;
			if (!isInside)
				Pen::line(
					canvas.into, {edge.x - side.y, edge.y - side.x}, {edge.x + side.y, edge.y + side.x}, "#ffd86c", 5);
		}
}

/// A wheel turns its pieces round its middle. Each hangs in a swing, `rider`, and so stays upright.
static void drawSwing(const BoardCanvas &canvas, int cell, const std::string &faces)
{
	const BoardLook &look = canvas.look;
	const Point at = look.cell(cell);
	const double angle = std::atan2(at.x, -at.y) * 180 / std::numbers::pi;
	pugi::xml_node arm = Pen::clip(canvas.into, 'i' + std::to_string(cell),
		{{"data-frames", std::to_string(canvas.pen.props.faceCount(look.faces))},
			{"transform", "rotate(" + number(angle) + ')'}});
	Pen::add(arm, "use",
		{{"data-name", "rider"}, {"href", faces},
			{"transform", translate({0, -distance({}, at)}) + " rotate(" + number(-angle) + ") scale(" +
							  number(look.size / 100) + ')'}});
}

void drawBoard(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	const BoardLook &look = canvas.look;
	drawGround(canvas, board);
	const std::string clip = facesClip(canvas, board.empty);
	for (int cell = 1; cell <= int(look.cells.size()); ++cell)
		if (look.isWheel)
			drawSwing(canvas, cell, clip);
		else
			Pen::add(canvas.into, "use",
				{{"data-name", "i" + std::to_string(cell)}, {"href", clip},
					{"transform", translate(look.cell(cell), look.size / 100)}});
	if (board.swap == Swap::slide)
		drawLeaps(canvas, board);
	drawHomes(canvas, board);
	drawButtons(canvas, board);
	drawSums(canvas, board);
}

/// Figures as on a bill, with what each line comes to at its end: counters would look as if they could be moved.
static void drawBill(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	BoardLook look = canvas.look;
	const Point corner = look.cells.back();
	const int figures = int(look.cells.size());
	for (const std::vector<int> &line : board.lines) {
		const Point before = look.cell(line[line.size() - 2]);
		const Point last = look.cell(line.back());
		look.cells.push_back({2 * last.x - before.x, 2 * last.y - before.y});
	}
	look = look.fitted(2 * corner.x + look.size, 2 * corner.y + look.size);
	for (int cell = 1; cell <= int(look.cells.size()); ++cell) {
		const bool isSum = cell > figures;
		const Point at = look.cell(cell);
		const double size = look.size * (isSum ? 0.68 : 0.9);
		Pen::add(canvas.into, "text",
			{{"x", number(at.x)}, {"y", number(at.y + size * 0.36)}, {"font-size", number(size)},
				{"font-weight", "800"}, {"text-anchor", "middle"}, {"fill", isSum ? "#c2402e" : "#2c2840"}})
			.text()
			.set(isSum ? board.sum : board.goal[cell - 1]);
	}
}

void drawGoal(const BoardCanvas &canvas, const engine::CellBoard &board)
{
	if (!board.lines.empty())
		return drawBill(canvas, board);
	// Where the board itself has no plates, this is a picture in a room: with rails it would look like a board to play
	// on.
	if (canvas.look.plate > 0)
		for (const auto &[from, to] : waysOf(board, canvas.look))
			Pen::line(canvas.into, canvas.look.cell(from), canvas.look.cell(to), paleInk, 3);
	if (canvas.look.bodies.empty())
		return drawFaces(canvas, board.goal, board.empty);
	for (int cell = 1; cell <= int(canvas.look.cells.size()); ++cell) {
		const int face = board.goal[cell - 1];
		canvas.pen.picture(canvas.into, canvas.look.bodies, face, bodyBelow(canvas, cell));
		canvas.pen.face(canvas.into, canvas.look.faces, face, square(canvas.look.size * 0.92, canvas.look.cell(cell)));
	}
}

}
