#include "movies/drawing/Doors.h"

#include "movies/drawing/Layout.h"
#include "stage/Geometry.h"
#include "stage/Values.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace movies {

namespace {

/// A leaf's edge, in the commands that paths are made of: M, L, Q, C and Z.
struct Segment {
	char command;
	std::vector<Point> points;
};
using Edge = std::vector<Segment>;

[[noreturn]] void refuse(pugi::xml_node leaf)
{
	std::ostringstream text;
	leaf.print(text, "", pugi::format_raw | pugi::format_no_declaration);
	throw std::runtime_error(
		"A door begins with its leaf: a rect, a circle, an ellipse or a path without arcs, and not " +
		text.str().substr(0, 80));
}

Edge rounded(const Rect &box, double rx, double ry)
{
	const double right = box.x + box.width;
	const double below = box.y + box.height;
	return {{'M', {{box.x + rx, box.y}}}, {'L', {{right - rx, box.y}}}, {'Q', {{right, box.y}, {right, box.y + ry}}},
		{'L', {{right, below - ry}}}, {'Q', {{right, below}, {right - rx, below}}}, {'L', {{box.x + rx, below}}},
		{'Q', {{box.x, below}, {box.x, below - ry}}}, {'L', {{box.x, box.y + ry}}},
		{'Q', {{box.x, box.y}, {box.x + rx, box.y}}}, {'Z', {}}};
}

Edge round(Point middle, double rx, double ry)
{
	Edge edge = {{'M', {{middle.x + rx, middle.y}}}};
	constexpr int parts = 8;
	const auto at = [&](double part, double out) {
		const double angle = part * 2 * M_PI / parts;
		return Point{middle.x + rx * out * std::cos(angle), middle.y + ry * out * std::sin(angle)};
	};
	for (int part = 0; part < parts; ++part)
		edge.push_back({'Q', {at(part + 0.5, 1 / std::cos(M_PI / parts)), at(part + 1, 1)}});
	edge.push_back({'Z', {}});
	return edge;
}

/// Reads a path as painters write it, with places from its origin or from the last one.
Edge read(pugi::xml_node path)
{
	std::string text = path.attribute("d").value();
	for (std::size_t at = text.size(); at-- > 0;)
		if (text[at] == ',' || std::isalpha(text[at]) || (text[at] == '-' && at > 0))
			text.insert(at, " ");
	std::replace(text.begin(), text.end(), ',', ' ');
	std::istringstream in(text);
	Edge edge;
	Point last, first, bend;
	char command = 'M';
	for (char next; in >> next;) {
		if (std::isalpha(next))
			command = next;
		else
			in.unget();
		const char kind = char(std::toupper(command));
		const Point origin = std::islower(command) ? last : Point{};
		const auto point = [&] {
			Point read;
			if (!(in >> read.x >> read.y))
				refuse(path);
			return Point{origin.x + read.x, origin.y + read.y};
		};
		Segment segment{kind, {}};
		if (kind == 'M' || kind == 'L') {
			segment.points = {point()};
		} else if (kind == 'H' || kind == 'V') {
			double to = 0;
			if (!(in >> to))
				refuse(path);
			segment = {'L', {kind == 'H' ? Point{origin.x + to, last.y} : Point{last.x, origin.y + to}}};
		} else if (kind == 'Q') {
			bend = point();
			segment.points = {bend, point()};
		} else if (kind == 'T') {
			bend = {2 * last.x - bend.x, 2 * last.y - bend.y};
			segment = {'Q', {bend, point()}};
		} else if (kind == 'C') {
			const Point start = point();
			const Point end = point();
			segment.points = {start, end, point()};
		} else if (kind != 'Z') {
			refuse(path);
		}
		last = kind == 'Z' ? first : segment.points.back();
		if (kind == 'M') {
			first = last;
			command = command == 'M' ? 'L' : 'l';
		}
		edge.push_back(std::move(segment));
	}
	return edge;
}

Edge outlineOf(pugi::xml_node leaf)
{
	const std::string_view kind = leaf.name();
	const auto value = [&](const char *name, double otherwise = 0) {
		return leaf.attribute(name).as_double(otherwise);
	};
	if (kind == "rect") {
		const double rx = std::min(value("rx"), value("width") / 2);
		return rounded({value("x"), value("y"), value("width"), value("height")}, rx,
			std::min(value("ry", rx), value("height") / 2));
	}
	if (kind == "circle" || kind == "ellipse")
		return round({value("cx"), value("cy")}, value("rx", value("r")), value("ry", value("r")));
	if (kind != "path")
		refuse(leaf);
	return read(leaf);
}

/// Where that edge is when the leaf has been moved or turned.
Edge edgeOf(pugi::xml_node leaf)
{
	Edge edge = outlineOf(leaf);
	const cairo_matrix_t turn = stage::readTransform(leaf.attribute("transform").value());
	for (Segment &segment : edge)
		for (Point &point : segment.points)
			point = stage::through(turn, point);
	return edge;
}

Rect extentOf(const Edge &edge)
{
	double left = 1e9, top = 1e9, right = -1e9, below = -1e9;
	for (const Segment &segment : edge)
		if (!segment.points.empty()) {
			const Point &at = segment.points.back();
			left = std::min(left, at.x);
			right = std::max(right, at.x);
			top = std::min(top, at.y);
			below = std::max(below, at.y);
		}
	return {left, top, right - left, below - top};
}

/// How an open door looks from before it. It is measured from its hinge, along the door and across it.
class OpenDoor {
public:
	OpenDoor(const Edge &edge, const std::string &hinge)
		: edge(edge), box(extentOf(edge)), isUpright(hinge == "left" || hinge == "right"),
		  isFar(hinge == "right" || hinge == "bottom")
	{
	}

	Point hinge() const
	{
		const Point far = {box.x + box.width, box.y + box.height};
		return isUpright ? Point{isFar ? far.x : box.x, 0} : Point{0, isFar ? far.y : box.y};
	}

	/// A path of the leaf, or of what is left of it within a margin, so many times as wide as it looks from there. What
	/// one sees through, as between the bars of a cage, is always the same, or each bar would be seen several times.
	std::string path(double margin, double breadth = 1) const
	{
		std::string text;
		for (const Segment &segment : edge) {
			text += segment.command;
			for (const Point &point : segment.points) {
				const Point at = seen(point, margin, breadth);
				if (text.back() != segment.command)
					text += ' ';
				text += number(std::round(at.x * 10) / 10) + ' ' + number(std::round(at.y * 10) / 10);
			}
			if (segment.command == 'Z') {
				margin = 0;
				breadth = 1;
			}
		}
		return text;
	}

	/// Two rails, and the brace that carries the free side from the hinge.
	std::string brace() const
	{
		std::string text;
		const auto bar = [&](double from, double start, double to, double end) {
			constexpr double half = 0.03;
			char command = 'M';
			for (const auto &[out, down] :
				std::vector<Point>{{from, start - half}, {to, end - half}, {to, end + half}, {from, start + half}}) {
				const Point at = seen({box.x + box.width * (isFar ? 1 - out : out), box.y + box.height * down}, 0, 1);
				text += command + number(std::round(at.x * 10) / 10) + ' ' + number(std::round(at.y * 10) / 10);
				command = 'L';
			}
			text += 'Z';
		};
		bar(0.04, 0.36, 0.96, 0.36);
		bar(0.04, 0.82, 0.96, 0.82);
		bar(0.1, 0.79, 0.9, 0.39);
		return text;
	}

private:
	Point seen(Point point, double margin, double breadth) const
	{
		const double length = isUpright ? box.width : box.height;
		const double across = isUpright ? box.height : box.width;
		// From 0 on the hinge to 1, and from -0.5 to 0.5.
		double out = (isUpright ? point.x - box.x : point.y - box.y) / length;
		double aside = (isUpright ? point.y - box.y : point.x - box.x) / across - 0.5;
		if (isFar)
			out = 1 - out;
		out = 0.5 + (out - 0.5) * (1 - 2 * margin / length);
		aside *= 1 - 2 * margin / across;
		// What is nearer is larger.
		const double grown = 1 + out * std::min(length / distance, 0.15);
		const double away = out * length * turned * breadth * (isFar ? 1 : -1);
		// We look from a little above its middle.
		const double eye = isUpright ? -0.1 : 0;
		const double beside = (eye + (aside - eye) * grown + 0.5) * across + (isUpright ? box.y : box.x);
		return isUpright ? Point{away, beside} : Point{beside, away};
	}

	/// How much of its breadth is seen when it stands open.
	static constexpr double turned = 0.34;
	static constexpr double distance = 900;

	const Edge &edge;
	Rect box;
	bool isUpright;
	bool isFar;
};

void hang(pugi::xml_node door)
{
	const std::string side = door.attribute("data-hinge").value();
	door.remove_attribute("data-hinge");
	if (side != "left" && side != "right" && side != "top" && side != "bottom")
		throw std::runtime_error("A door hangs on its left, right, top or bottom, and not on its " + side + '.');
	const pugi::xml_node leaf = door.first_child();
	const Edge edge = edgeOf(leaf);
	const OpenDoor open(edge, side);
	const Point hinge = open.hinge();
	const bool isUpright = side == "left" || side == "right";
	const auto pressed = [&](const std::string &share) {
		return isUpright ? "scale(" + share + " 1)" : "scale(1 " + share + ')';
	};
	const auto closing = [&](const char *frame, const std::string &share) {
		return std::string(frame) + ' ' + translate(hinge) + ' ' + pressed(share) + ' ' +
			   translate({-hinge.x, -hinge.y});
	};

	// It is in front of all that it opens.
	pugi::xml_node inside = door.parent().append_child("g");
	const std::string place = door.attribute("transform").value();
	inside.append_attribute("transform") = (place + (place.empty() ? "" : " ") + translate(hinge)).c_str();
	inside.append_attribute("data-on") = "10-";
	inside.append_attribute("display") = "none";
	inside.append_attribute("data-move") =
		("10 " + pressed(".1") + "; 14 " + pressed("1.1") + "; 16 " + pressed("1")).c_str();
	const auto paint = [&](const std::string &path, const char *fill, const char *opacity) {
		pugi::xml_node shape = inside.append_child("path");
		shape.append_attribute("d") = path.c_str();
		shape.append_attribute("fill") = fill;
		if (*opacity)
			shape.append_attribute("fill-opacity") = opacity;
		if (const auto rule = leaf.attribute("fill-rule"))
			shape.append_attribute("fill-rule") = rule.value();
		return shape;
	};
	// The leaf may be painted together with what is on it.
	const char *const colour = leaf.attribute("fill").as_string(door.attribute("fill").value());
	constexpr double thick = 1.12;
	paint(open.path(0, thick), "#140820", ".3").append_attribute("transform") = "translate(3 5)";
	paint(open.path(0, thick), colour, leaf.attribute("fill-opacity").value());
	paint(open.path(0), "#401c2c", ".12");
	// Its edge catches the light.
	pugi::xml_node rim = paint(open.path(0, thick) + open.path(0), "#fff", ".3");
	rim.remove_attribute("fill-rule");
	rim.append_attribute("fill-rule") = "evenodd";
	paint(open.path(9), "#401c2c", ".2");
	if (door.attribute("data-braced").as_bool())
		paint(open.brace(), colour, "");
	door.remove_attribute("data-braced");

	// What is on it stays in the movie, since its lock may still be asked for.
	door.append_attribute("data-move") =
		(closing("4", "1") + "; " + closing("9", ".08") + "; " + closing("10", ".001")).c_str();
}

}

void hangDoors(pugi::xml_node drawing)
{
	for (const pugi::xpath_node &door : drawing.select_nodes(".//*[@data-hinge]"))
		hang(door.node());
}

}
