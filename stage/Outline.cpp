/*
 * Estimates how much work a shape makes by turning it into straight lines, without drawing it. The
 * kind of shape decides how a Tracer walks it; then the lengths are added up and the box is found,
 * which must be complete before crossingsOf can lay its grid over it. Curves and arcs become a few
 * rough lines, so the results serve as measures and not as exact geometry. A path with an
 * unreadable step stops there and is marked as not whole, but what was traced is still measured.
 */
#include "stage/Outline.h"

#include "stage/Values.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <numbers>
#include <vector>

namespace stage {

namespace {

/// Follows a path with a ruler: curves become a few lines that reach as far.
class Tracer {
public:
	std::vector<std::pair<Point, Point>> lines;
	/// Whether each of its steps says where it leads.
	bool isWhole = true;

	void path(std::string_view text)
	{
		rest = text;
		// The limit is checked between steps, so the last one may pass it by a few lines. Each
		// round takes a letter or follows a step, and a step without its numbers clears isWhole,
		// which ends the loop.
		for (char command = 'M'; skip() && isWhole && lines.size() < Outline::mostLines;) {
			if (std::isalpha(static_cast<unsigned char>(rest.front()))) {
				command = rest.front();
				rest.remove_prefix(1);
				if (command == 'Z' || command == 'z')
					lineTo(start);
				continue;
			}
			follow(command);
			// Further pairs after a move are lines. A polygon's points have no letters, so "0 0 10
			// 0 10 10" moves to the first and draws to the other two.
			command = command == 'M' ? 'L' : command == 'm' ? 'l' : command;
		}
		// Closes the last part even without a Z, as filling does. An empty text thus still leaves
		// one line, of no length.
		lineTo(start);
	}

	void lineTo(Point to)
	{
		lines.emplace_back(at, to);
		at = to;
	}

	void moveTo(Point to) { at = start = to; }

private:
	bool skip()
	{
		rest.remove_prefix(rest.starts_with(' '));
		return !rest.empty();
	}

	double number()
	{
		skip();
		const auto value = takeNumber(rest);
		isWhole = isWhole && value;
		return value.value_or(0);
	}

	Point point(Point origin)
	{
		const double x = number();
		return {origin.x + x, origin.y + number()};
	}

	/// Flags may be written without anything between them.
	bool flag()
	{
		// Takes a single character: in "0110 5" the flags are 0 and 1 and x is 10, where number()
		// would take all four digits at once.
		const bool isSet = skip() && rest.front() == '1';
		rest.remove_prefix(std::min<std::size_t>(1, rest.size()));
		return isSet;
	}

	void follow(char command)
	{
		const bool isRelative = std::islower(static_cast<unsigned char>(command));
		// Fixed before the step begins, because lineTo moves at, while all points of a relative
		// curve count from where it started.
		const Point origin = isRelative ? at : Point{};
		switch (std::toupper(static_cast<unsigned char>(command))) {
		case 'M':
			moveTo(point(origin));
			break;
		case 'H':
			lineTo({origin.x + number(), at.y});
			break;
		case 'V':
			lineTo({at.x, origin.y + number()});
			break;
		case 'C':
			// Curves return instead of breaking, so bend keeps their last control point for an S
			// or T that follows. After other steps bend is at itself, and swinging leads nowhere.
			return curve(origin, 3);
		case 'Q':
			return curve(origin, 2);
		case 'S':
			swing();
			return curve(origin, 2);
		case 'T':
			swing();
			return lineTo(point(origin));
		case 'A':
			arc(origin);
			break;
		case 'L':
			lineTo(point(origin));
			break;
		default:
			isWhole = false;
		}
		bend = at;
	}

	/// A curve stays within the lines between its points.
	void curve(Point origin, int points)
	{
		for (; points > 0; --points) {
			const Point next = point(origin);
			bend = points > 1 ? next : bend;
			lineTo(next);
		}
	}

	/// Goes on as the curve before has ended, and as far as that did: many of them may swing ever farther.
	void swing()
	{
		// Mirrors the control point at the current place: from 10, 0 with a bend of 8, 5 it goes
		// to 12, -5.
		bend = {2 * at.x - bend.x, 2 * at.y - bend.y};
		lineTo(bend);
	}

	void arc(Point origin)
	{
		const double width = std::abs(number());
		const double height = std::abs(number());
		const double tilt = number() * std::numbers::pi / 180;
		const bool isLong = flag();
		// Which way round the arc goes is read only to get past it; the detour below strays to
		// both sides.
		flag();
		const Point to = point(origin);
		if (width == 0 || height == 0)
			return lineTo(to);
		const Point half{(to.x - at.x) / 2, (to.y - at.y) / 2};
		// Half the way between the ends, measured in radii. With both radii 10 and ends 20 apart
		// it is 1, and length is about 31, the half circle; a long arc gets twice that.
		const double share = std::hypot((half.x * std::cos(tilt) + half.y * std::sin(tilt)) / width,
			(half.y * std::cos(tilt) - half.x * std::sin(tilt)) / height);
		// An ellipse that is too small grows until it reaches both ends, and the long way round it is nearly all of it.
		const double length = std::max(width, height) * std::numbers::pi * (isLong ? 2 * std::max(1.0, share) : share);
		const double far = length / 6;
		lineTo({at.x + far, at.y + far});
		lineTo({to.x - far, to.y - far});
		lineTo(to);
	}

	std::string_view rest;
	Point at;
	Point start;
	/// What the last curve was bent towards.
	Point bend;
};

/// Lines can only cross where they meet, so a coarse grid over the shape counts them fast and never too few.
double crossingsOf(const std::vector<std::pair<Point, Point>> &lines, const Rect &box)
{
	constexpr std::size_t few = 8;
	if (const auto count = double(lines.size()); lines.size() <= few)
		return count * (count - 1) / 2;
	constexpr int side = 32;
	std::array<int, std::size_t(side) *side> cells = {};
	const auto cellOf = [](double place, double begin, double size) {
		// The far edge belongs to the last cell: in a box from 0 to 100, place 50 falls into cell
		// 16, and 100 would give 32 but is held at 31.
		return size > 0 ? std::clamp(int((place - begin) / size * side), 0, side - 1) : 0;
	};
	for (const auto &[from, to] : lines) {
		const double columns = box.width > 0 ? std::abs(to.x - from.x) / box.width : 0;
		const double rows = box.height > 0 ? std::abs(to.y - from.y) / box.height : 0;
		// Enough samples to lie less than a cell apart along either side: a line across half the
		// width gets at least 17.
		const int steps = 1 + int(std::max(columns, rows) * side);
		for (int step = 0; step < steps; ++step) {
			const double passed = (step + 0.5) / steps;
			const int column = cellOf(from.x + (to.x - from.x) * passed, box.x, box.width);
			const int row = cellOf(from.y + (to.y - from.y) * passed, box.y, box.height);
			++cells[std::size_t(row) * side + column];
		}
	}
	double crossings = 0;
	// As a double, since the square of a count above 46340 would overflow an int. Four visits to a
	// cell make 6 pairs.
	for (const double inCell : cells)
		crossings += inCell * (inCell - 1) / 2;
	return crossings;
}

Tracer trace(pugi::xml_node shape)
{
	const std::string_view kind = shape.name();
	const auto value = [&](const char *name) { return number(shape.attribute(name).value()); };
	Tracer tracer;
	if (kind == "path") {
		tracer.path(shape.attribute("d").value());
	} else if (kind == "polygon" || kind == "polyline") {
		tracer.path(shape.attribute("points").value());
	} else if (kind == "line") {
		tracer.moveTo({value("x1"), value("y1")});
		tracer.lineTo({value("x2"), value("y2")});
	} else if (kind == "rect" || kind == "image" || kind == "circle" || kind == "ellipse") {
		const bool isRound = kind == "circle" || kind == "ellipse";
		const double width = isRound ? 2 * std::max(value("r"), value("rx")) : value("width");
		const double height = isRound ? 2 * std::max(value("r"), value("ry")) : value("height");
		// Goes round from 0, 0 and back; the shape's own position isn't read. Round shapes count
		// as the box around them.
		for (const Point corner : {Point{width, 0}, Point{width, height}, Point{0, height}, Point{}})
			tracer.lineTo(corner);
	}
	return tracer;
}

}

Outline Outline::of(pugi::xml_node shape)
{
	const Tracer tracer = trace(shape);
	if (tracer.lines.empty())
		return {};

	// Starting from a real point keeps the box from reaching to 0, 0 when the shape lies
	// elsewhere.
	Point least = tracer.lines.front().first;
	Point most = least;
	Outline outline{.isWhole = tracer.isWhole, .lines = int(tracer.lines.size())};
	for (const auto &[from, to] : tracer.lines) {
		outline.length += std::hypot(to.x - from.x, to.y - from.y);
		least = {std::min({least.x, from.x, to.x}), std::min({least.y, from.y, to.y})};
		most = {std::max({most.x, from.x, to.x}), std::max({most.y, from.y, to.y})};
	}
	outline.box = {least.x, least.y, most.x - least.x, most.y - least.y};
	outline.crossings = crossingsOf(tracer.lines, outline.box);
	return outline;
}

}
