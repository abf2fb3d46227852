/*
 * Answers questions about props by reading their drawings, mostly from "data-" attributes on the
 * root or on parts of it. A prop's name becomes a file name, Sources hands out the drawing, and
 * nothing is remembered here between calls. Places are rectangles marked with "data-place":
 * placeInGroup() gives one as drawn, and placeIn() carries it through the transforms around it.
 * Families of faces are props too, under "faces/".
 */
#include "movies/drawing/PropFacts.h"

#include "movies/drawing/FirstFrame.h"
#include "movies/drawing/Shadow.h"
#include "stage/Geometry.h"
#include "stage/Values.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

static std::string fileOf(const std::string &prop)
{
	return "props/" + prop + ".svg";
}

static pugi::xml_node placeNode(pugi::xml_node drawing, const std::string &kind)
{
	// Takes the first match, or gives an empty node. The kind stands between single quotes in the
	// XPath, so it can't contain one.
	return drawing.select_node((".//*[@data-place='" + kind + "']").c_str()).node();
}

Rect boxOf(pugi::xml_node rectangle)
{
	// A missing attribute counts as 0.
	const auto value = [&](const char *name) { return rectangle.attribute(name).as_double(); };
	return {value("x"), value("y"), value("width"), value("height")};
}

pugi::xml_node PropFacts::drawingOf(const std::string &prop) const
{
	return sources.drawing(fileOf(prop));
}

Rect PropFacts::sizeOf(const std::string &prop) const
{
	return boxFrom(drawingOf(prop).attribute("viewBox").value());
}

Rect PropFacts::closePartOf(const std::string &prop) const
{
	const pugi::xml_attribute part = drawingOf(prop).attribute("data-close");
	return part ? boxFrom(part.value()) : sizeOf(prop);
}

bool PropFacts::hangs(const std::string &prop) const
{
	return drawingOf(prop).attribute("data-hangs").as_bool();
}

bool PropFacts::isBuiltIn(const std::string &prop) const
{
	return drawingOf(prop).attribute("data-built-in").as_bool();
}

bool PropFacts::opens(const std::string &prop) const
{
	return drawingOf(prop).select_node(opening);
}

bool PropFacts::hasToy(const std::string &prop) const
{
	return drawingOf(prop).select_node(".//*[@data-name='toy']");
}

int PropFacts::framesOf(const std::string &prop) const
{
	// Drawings that say nothing take 16 frames.
	return drawingOf(prop).attribute("data-frames").as_int(16);
}

bool PropFacts::isTorn(const std::string &prop) const
{
	return drawingOf(prop).attribute("data-torn").as_bool();
}

bool PropFacts::isInk(const std::string &faces) const
{
	return drawingOf("faces/" + faces).attribute("data-ink").as_bool();
}

bool PropFacts::isSquare(const std::string &faces) const
{
	return drawingOf("faces/" + faces).attribute("data-square").as_bool();
}

bool PropFacts::hasPlace(const std::string &prop, const std::string &kind) const
{
	// Asks for the file first, because drawingOf() throws for a prop that doesn't exist, and here
	// that is simply a no.
	return sources.has(fileOf(prop)) && placeNode(drawingOf(prop), kind);
}

bool PropFacts::hasWay(const std::string &room, const std::string &direction) const
{
	return bool(drawingOf(room).select_node((".//*[@data-way='" + direction + "']").c_str()));
}

std::string PropFacts::suggest(const std::string &prop, const std::string &kind) const
{
	// In characters. It is checked before a name is added, so the last one may reach beyond it.
	constexpr std::size_t enough = 200;
	std::string names;
	const auto lookAmong = [&](const std::string &props) {
		for (const std::string &other : sources.props(props)) {
			// As its file has it: to get all drawings ready to be shown takes long.
			pugi::xml_document drawing;
			drawing.load_file((sources.path() / fileOf(other)).c_str());
			if (names.size() < enough && placeNode(drawing, kind))
				names += (names.empty() ? "" : ", ") + other;
		}
	};
	// The kind is what stands before the slash: "furniture" for "furniture/desk".
	const std::string own = prop.substr(0, prop.find('/'));
	lookAmong(own);
	// Furniture opens, and on decor lies what is picked up.
	if (names.empty())
		lookAmong(own == "furniture" ? "decor" : own == "decor" ? "furniture" : "inside");
	return names.empty() ? "No drawing there has one." : "These have one: " + names + '.';
}

Rest PropFacts::restOf(const std::string &prop) const
{
	// The namespace is needed: inside the class, the plain name would find this method and not the
	// function.
	return movies::restOf(drawingOf(prop), sources.drawing("materials/common.svg"));
}

double PropFacts::hiddenShareOf(const std::string &prop, const std::string &kind) const
{
	const pugi::xml_node drawing = drawingOf(prop);
	return hiddenShare(placeNode(drawing, kind), drawing, framesOf(prop), sources.drawing("materials/common.svg"));
}

Rect PropFacts::solidPartOf(const std::string &prop) const
{
	return solidPart(drawingOf(prop), sources.drawing("materials/common.svg"));
}

/// How a part is moved and turned at first, with the groups that it lies in.
static std::string turnOf(pugi::xml_node part)
{
	std::string turn;
	// Climbs from the part to just below the root, whose own transform doesn't count. Each step
	// goes in front of what was found further in, since SVG applies the rightmost first. Within
	// one node the transform ends up before the first place: a group with transform T and first
	// place P around a part with transform S gives "T P S".
	for (; part.parent().parent(); part = part.parent())
		for (const std::string &place : {firstPlaceOf(part), std::string(part.attribute("transform").value())})
			if (!place.empty())
				turn = turn.empty() ? place : place + ' ' + turn;
	return turn;
}

Rect PropFacts::placeIn(const std::string &prop, const std::string &kind) const
{
	// Comes first because it throws when there is no such place, so the node below is there.
	const Rect box = placeInGroup(prop, kind);
	// What lies there is turned and moved with it.
	const pugi::xml_node place = placeNode(drawingOf(prop), kind);
	const auto own = stage::readTransform(place.attribute("transform").value());
	const Point middle = through(own, box.middle());
	// The place's own transform moves only its middle, and the box keeps its width and height: a
	// place of 20 by 10 that is turned by 90 degrees is still 20 by 10 here. Only the groups
	// around it act on the whole box.
	const Rect seen = {middle.x - box.width / 2, middle.y - box.height / 2, box.width, box.height};
	return through(stage::readTransform(turnOf(place.parent())), seen);
}

Rect PropFacts::placeInGroup(const std::string &prop, const std::string &kind) const
{
	const pugi::xml_node place = placeNode(drawingOf(prop), kind);
	if (!place)
		throw std::runtime_error(prop + " has no place for a " + kind + ". " + suggest(prop, kind));
	return boxOf(place);
}

std::string PropFacts::turnOfPlace(const std::string &prop, const std::string &kind) const
{
	// Starts at the place itself, so its own transform is included, while placeIn() starts at its
	// parent and treats that one apart. A missing place gives an empty text and no error.
	return turnOf(placeNode(drawingOf(prop), kind));
}

const Look &PropFacts::look(const std::string &family, int number) const
{
	return sources.look(family, number);
}

int PropFacts::pictureCount(const std::string &prop) const
{
	// This is the highest number and not a count: pictures for frames 1, 2 and 4 give 4. Pictures
	// inside a group aren't seen, and a drawing without any gives 0.
	int last = 0;
	for (const pugi::xml_node &picture : drawingOf(prop).children())
		last = std::max(last, picture.attribute("data-on").as_int());
	return last;
}

int PropFacts::faceCount(const std::string &family) const
{
	return pictureCount("faces/" + family);
}

int PropFacts::signOf(const std::string &family) const
{
	// The first face, unless the drawing names another.
	return drawingOf("faces/" + family).attribute("data-sign").as_int(1);
}

}
