/*
 * Holds the basic tools for drawing into a movie: short numbers, transforms, nodes, and props and
 * faces taken from the sources. A prop or face is copied into the document's library at its first
 * use, and each use after that is a link to it with its own transform. Sizes and marked places are
 * read from the source drawings, as the library copy of a prop has lost its marks.
 */
#include "movies/Pen.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace movies {

std::string number(double value)
{
	std::ostringstream text;
	// Two decimals are kept and zeros at the end vanish: 3.14159 becomes 3.14 and 12.0 becomes 12.
	// The stream writes six digits at most, so 12345.678 becomes 12345.7.
	text << std::round(value * 100) / 100;
	return text.str();
}

std::string translate(double x, double y, double scale)
{
	std::string text = "translate(" + number(x) + ' ' + number(y) + ')';
	// A scale this close to 1 is left out to keep the drawing short. Otherwise the first six
	// characters stay, cut and not rounded: 0.123456 becomes 0.1234.
	if (std::abs(scale - 1) > 0.001)
		text += " scale(" + std::to_string(scale).substr(0, 6) + ')';
	return text;
}

Box within(const Box &box, double share)
{
	// A box from 0 to 100 with a share of 0.5 reaches from 25 to 75.
	return {box.middleX() - box.width * share / 2, box.middleY() - box.height * share / 2, box.width * share,
		box.height * share};
}

double degrees(const Point &from, const Point &to)
{
	// As y grows downwards in a drawing, angles grow clockwise: 0 points right and 90 points down.
	return std::atan2(to.second - from.second, to.first - from.first) * 180 / 3.14159265;
}

static std::string fileOf(const std::string &prop)
{
	return "props/" + prop + ".svg";
}

static std::string idOf(const std::string &prop)
{
	std::string id = "prop-" + prop;
	// Props may lie in subfolders, and the slash is replaced for the id: "doors/oak" becomes
	// "prop-doors-oak".
	std::replace(id.begin(), id.end(), '/', '-');
	return id;
}

static pugi::xml_node placeNode(pugi::xml_node drawing, const std::string &kind)
{
	return drawing.select_node((".//*[@data-place='" + kind + "']").c_str()).node();
}

static Box boxFrom(const pugi::xml_attribute &numbers)
{
	std::istringstream text(numbers.value());
	Box box;
	// The numbers must be separated by blanks. What is missing stays 0.
	text >> box.x >> box.y >> box.width >> box.height;
	return box;
}

pugi::xml_node Pen::add(pugi::xml_node into, const char *kind, Attributes attributes)
{
	pugi::xml_node node = into.append_child(kind);
	// Empty values are skipped, so callers can pass an optional attribute, such as the colour in
	// put(), without a test.
	for (const auto &[name, value] : attributes)
		if (!value.empty())
			node.append_attribute(name) = value.c_str();
	return node;
}

pugi::xml_node Pen::clip(pugi::xml_node into, const std::string &name, Attributes attributes)
{
	pugi::xml_node node = add(into, "g", attributes);
	node.prepend_attribute("data-name") = name.c_str();
	return node;
}

void Pen::line(pugi::xml_node into, const Point &from, const Point &to, const char *colour, double width)
{
	add(into, "path",
		{{"d", 'M' + number(from.first) + ' ' + number(from.second) + 'L' + number(to.first) + ' ' + number(to.second)},
			{"stroke", colour}, {"stroke-width", number(width)}, {"stroke-linecap", "round"}, {"fill", "none"}});
}

void Pen::card(pugi::xml_node into, const Box &box)
{
	// The shadow comes first and so lies under the card. It sticks out 3 units on the left and
	// right and 6 at the bottom.
	add(into, "rect",
		{{"x", number(box.x - 3)}, {"y", number(box.y + 2)}, {"width", number(box.width + 6)},
			{"height", number(box.height + 4)}, {"rx", "12"}, {"fill", "#05030f"}, {"fill-opacity", ".45"}});
	add(into, "rect",
		{{"x", number(box.x)}, {"y", number(box.y)}, {"width", number(box.width)}, {"height", number(box.height)},
			{"rx", "10"}, {"fill", "url(#locks-card)"}});
}

Box Pen::sizeOf(const std::string &prop)
{
	return boxFrom(sources.drawing(fileOf(prop)).attribute("viewBox"));
}

Box Pen::closePartOf(const std::string &prop)
{
	const pugi::xml_attribute part = sources.drawing(fileOf(prop)).attribute("data-close");
	return part ? boxFrom(part) : sizeOf(prop);
}

bool Pen::hasPlace(const std::string &prop, const std::string &kind)
{
	return placeNode(sources.drawing(fileOf(prop)), kind);
}

bool Pen::hangs(const std::string &prop)
{
	return sources.drawing(fileOf(prop)).attribute("data-hangs").as_bool();
}

Box Pen::placeIn(const std::string &prop, const std::string &kind)
{
	// Without such a place the node is null and all four numbers are 0, so hasPlace() tells
	// whether the box means anything.
	const pugi::xml_node place = placeNode(sources.drawing(fileOf(prop)), kind);
	return {place.attribute("x").as_double(), place.attribute("y").as_double(), place.attribute("width").as_double(),
		place.attribute("height").as_double()};
}

std::string Pen::symbol(const std::string &prop)
{
	const std::string id = idOf(prop);
	bool isNew = false;
	const pugi::xml_node entry = library(id, isNew);
	if (isNew) {
		copy(prop, entry);
		// Marked places only say where something goes, so they are taken out before anybody sees
		// the prop.
		for (const pugi::xpath_node &place : entry.select_nodes(".//*[@data-place]"))
			place.node().parent().remove_child(place.node());
	}
	return '#' + id;
}

pugi::xml_node Pen::put(pugi::xml_node into, const std::string &prop, const Box &box, const std::string &colour)
{
	const Box size = sizeOf(prop);
	// The smaller ratio lets the whole prop fit. A prop of 200 by 200 in a box of 100 by 50 is
	// scaled by 0.25, and its middle is moved onto the middle of the box.
	const double scale = std::min(box.width / size.width, box.height / size.height);
	const std::string place =
		translate(box.middleX() - size.middleX() * scale, box.middleY() - size.middleY() * scale, scale);
	return add(into, "use", {{"href", symbol(prop)}, {"transform", place}, {"color", colour}});
}

void Pen::backdrop(pugi::xml_node into, const std::string &prop, const std::string &place)
{
	add(into, "use", {{"data-name", "backdrop"}, {"data-touch", "no"}, {"href", symbol(prop)}, {"transform", place}});
}

int Pen::faceCount(const std::string &faces)
{
	int last = 0;
	// The highest frame number counts, not how many groups there are.
	for (const pugi::xpath_node &face : sources.drawing("props/faces/" + faces + ".svg").select_nodes("g[@data-on]"))
		last = std::max(last, face.node().attribute("data-on").as_int());
	return last;
}

pugi::xml_node Pen::face(pugi::xml_node into, const std::string &faces, int frame, const Box &box)
{
	const std::string id = "face-" + faces + '-' + std::to_string(frame);
	bool isNew = false;
	pugi::xml_node entry = library(id, isNew);
	if (isNew) {
		const pugi::xml_node drawing = sources.drawing("props/faces/" + faces + ".svg");
		// The face's own definitions have to come along, or the copied shapes would refer to
		// nothing.
		document.addDefs(drawing);
		const std::string wanted = "g[@data-on='" + std::to_string(frame) + "']";
		for (pugi::xml_node child : drawing.select_node(wanted.c_str()).node().children())
			entry.append_copy(child);
	}
	// Faces are drawn around the origin, 100 units wide, so a box of 50 by 80 scales them by 0.5.
	const double scale = std::min(box.width, box.height) / 100;
	return add(into, "use", {{"href", '#' + id}, {"transform", translate(box.middleX(), box.middleY(), scale)}});
}

void Pen::copy(const std::string &prop, pugi::xml_node into)
{
	const pugi::xml_node drawing = sources.drawing(fileOf(prop));
	document.addDefs(drawing);
	Document::copyShown(drawing, into);
}

pugi::xml_node Pen::library(const std::string &id, bool &isNew)
{
	const pugi::xml_node known = document.defs().find_child_by_attribute("id", id.c_str());
	// A new entry is still empty, and the caller has to fill it at once: the next call finds it by
	// its id and takes it as finished.
	isNew = !known;
	return isNew ? add(document.defs(), "g", {{"id", id}}) : known;
}

}
