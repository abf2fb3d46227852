#include "movies/drawing/Pen.h"

#include "movies/drawing/Blur.h"
#include "movies/drawing/FirstFrame.h"
#include "movies/drawing/Shadow.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

static std::string fileOf(const std::string &prop)
{
	return "props/" + prop + ".svg";
}

static std::string idOf(const std::string &prop)
{
	std::string id = "prop-" + prop;
	std::replace(id.begin(), id.end(), '/', '-');
	return id;
}

static pugi::xml_node placeNode(pugi::xml_node drawing, const std::string &kind)
{
	return drawing.select_node((".//*[@data-place='" + kind + "']").c_str()).node();
}

Rect boxOf(pugi::xml_node rectangle)
{
	const auto value = [&](const char *name) { return rectangle.attribute(name).as_double(); };
	return {value("x"), value("y"), value("width"), value("height")};
}

static void describe(pugi::xml_node node, Attributes attributes)
{
	for (const auto &[name, value] : attributes)
		if (!value.empty())
			node.append_attribute(name) = value.c_str();
}

pugi::xml_node Pen::add(pugi::xml_node into, const char *kind, Attributes attributes)
{
	pugi::xml_node node = into.append_child(kind);
	describe(node, attributes);
	return node;
}

pugi::xml_node Pen::clip(pugi::xml_node into, const std::string &name, Attributes attributes)
{
	pugi::xml_node node = add(into, "g", attributes);
	node.prepend_attribute("data-name") = name.c_str();
	return node;
}

/// Browsers, which know no frames, show the first one.
pugi::xml_node Pen::frame(pugi::xml_node clip, int number)
{
	return add(clip, "g", {{"data-on", std::to_string(number)}, {"display", number > 1 ? "none" : ""}});
}

void Pen::rectangle(pugi::xml_node into, const Rect &box, Attributes attributes)
{
	describe(
		add(into, "rect",
			{{"x", number(box.x)}, {"y", number(box.y)}, {"width", number(box.width)}, {"height", number(box.height)}}),
		attributes);
}

void Pen::line(pugi::xml_node into, Point from, Point to, const char *colour, double width)
{
	add(into, "path",
		{{"d", 'M' + numbers(from) + 'L' + numbers(to)}, {"stroke", colour}, {"stroke-width", number(width)},
			{"stroke-linecap", "round"}, {"fill", "none"}});
}

void Pen::dot(pugi::xml_node into, Point middle, double radius, const std::string &colour)
{
	add(into, "circle", {{"cx", number(middle.x)}, {"cy", number(middle.y)}, {"r", number(radius)}, {"fill", colour}});
}

void Pen::arrowhead(pugi::xml_node into, Point from, Point to, double share, const char *colour, double scale)
{
	const Point at = {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share};
	add(into, "path",
		{{"d", "M-9 -11L11 0L-9 11L-4 0Z"}, {"fill", colour},
			{"transform", translate(at, scale) + ' ' + turn(from, to)}});
}

void Pen::card(pugi::xml_node into, const Rect &box)
{
	const Rect shadow = {box.x - 3, box.y + 2, box.width + 6, box.height + 4};
	rectangle(into, shadow, {{"rx", "12"}, {"fill", "#05030f"}, {"fill-opacity", ".45"}});
	rectangle(into, box, {{"rx", "10"}, {"fill", "url(#locks-card)"}});
}

Rect Pen::sizeOf(const std::string &prop)
{
	return boxFrom(sources.drawing(fileOf(prop)).attribute("viewBox").value());
}

Rect Pen::closePartOf(const std::string &prop)
{
	const pugi::xml_attribute part = sources.drawing(fileOf(prop)).attribute("data-close");
	return part ? boxFrom(part.value()) : sizeOf(prop);
}

bool Pen::hangs(const std::string &prop)
{
	return sources.drawing(fileOf(prop)).attribute("data-hangs").as_bool();
}

bool Pen::isBuiltIn(const std::string &prop)
{
	return sources.drawing(fileOf(prop)).attribute("data-built-in").as_bool();
}

bool Pen::opens(const std::string &prop)
{
	return sources.drawing(fileOf(prop)).select_node(opening);
}

bool Pen::hasToy(const std::string &prop)
{
	return sources.drawing(fileOf(prop)).select_node(".//*[@data-name='toy']");
}

int Pen::framesOf(const std::string &prop)
{
	return sources.drawing(fileOf(prop)).attribute("data-frames").as_int(16);
}

bool Pen::isTorn(const std::string &prop)
{
	return sources.drawing(fileOf(prop)).attribute("data-torn").as_bool();
}

bool Pen::isInk(const std::string &faces)
{
	return sources.drawing(fileOf("faces/" + faces)).attribute("data-ink").as_bool();
}

bool Pen::isSquare(const std::string &faces)
{
	return sources.drawing(fileOf("faces/" + faces)).attribute("data-square").as_bool();
}

bool Pen::hasPlace(const std::string &prop, const std::string &kind)
{
	return sources.has(fileOf(prop)) && placeNode(sources.drawing(fileOf(prop)), kind);
}

bool Pen::hasWay(const std::string &room, const std::string &direction)
{
	return bool(sources.drawing(fileOf(room)).select_node((".//*[@data-way='" + direction + "']").c_str()));
}

std::string Pen::suggest(const std::string &prop, const std::string &kind)
{
	constexpr std::size_t enough = 200;
	std::string names;
	for (const std::string &other : sources.props(prop.substr(0, prop.find('/'))))
		if (names.size() < enough && hasPlace(other, kind))
			names += (names.empty() ? "" : ", ") + other;
	return "These have one: " + names + '.';
}

Rest Pen::restOf(const std::string &prop)
{
	return movies::restOf(sources.drawing(fileOf(prop)), sources.drawing("materials/common.svg"));
}

double Pen::hiddenShareOf(const std::string &prop, const std::string &kind)
{
	const pugi::xml_node drawing = sources.drawing(fileOf(prop));
	return hiddenShare(placeNode(drawing, kind), drawing, sources.drawing("materials/common.svg"));
}

Rect Pen::solidPartOf(const std::string &prop)
{
	return solidPart(sources.drawing(fileOf(prop)), sources.drawing("materials/common.svg"));
}

Rect Pen::placeIn(const std::string &prop, const std::string &kind)
{
	const pugi::xml_node place = placeNode(sources.drawing(fileOf(prop)), kind);
	if (!place)
		throw std::runtime_error(prop + " has no place for a " + kind + ". " + suggest(prop, kind));
	return boxOf(place);
}

std::string Pen::turnOfPlace(const std::string &prop, const std::string &kind)
{
	const pugi::xml_node drawing = sources.drawing(fileOf(prop));
	std::string turn;
	for (pugi::xml_node group = placeNode(drawing, kind).parent(); group && group != drawing; group = group.parent())
		for (const std::string &place : {firstPlaceOf(group), std::string(group.attribute("transform").value())})
			if (!place.empty())
				turn = turn.empty() ? place : place + ' ' + turn;
	return turn;
}

pugi::xml_node Pen::put(pugi::xml_node into, const std::string &prop, const Rect &box, const std::string &colour)
{
	return add(into, "use", {{"href", symbol(prop)}, {"transform", layInto(sizeOf(prop), box)}, {"color", colour}});
}

void Pen::backdrop(pugi::xml_node into, const std::string &picture, const std::string &place)
{
	add(into, "use", {{"data-name", "backdrop"}, {"data-touch", "no"}, {"href", picture}, {"transform", place}});
}

void Pen::copy(const std::string &prop, pugi::xml_node into)
{
	const pugi::xml_node drawing = sources.drawing(fileOf(prop));
	document.addDefs(drawing);
	Document::copyShown(drawing, into);
}

void Pen::blur(pugi::xml_node drawing, const Rect &box)
{
	movies::blur(drawing, document.definitionsFor(drawing), box);
}

static int lastFrameOf(pugi::xml_node drawing)
{
	int last = 0;
	for (const pugi::xml_node &picture : drawing.children())
		last = std::max(last, picture.attribute("data-on").as_int());
	return last;
}

pugi::xml_node Pen::picture(pugi::xml_node into, const std::string &prop, int number, const Rect &box)
{
	const std::string name = std::to_string(number);
	const std::string picture = shared(idOf(prop) + '-' + name, [&](pugi::xml_node entry) {
		const pugi::xml_node drawing = sources.drawing(fileOf(prop));
		document.addDefs(drawing);
		const pugi::xml_node wanted = drawing.find_child_by_attribute("data-on", name.c_str());
		if (!wanted)
			throw std::runtime_error(
				prop + " has " + std::to_string(lastFrameOf(drawing)) + " faces, and so none for " + name + '.');
		Document::copyShown(wanted, entry);
	});
	return add(into, "use", {{"href", picture}, {"transform", layInto(sizeOf(prop), box)}});
}

pugi::xml_node Pen::face(pugi::xml_node into, const std::string &family, int number, const Rect &box)
{
	return picture(into, "faces/" + family, number, box);
}

static void paintOver(pugi::xml_node drawing, const char *colour)
{
	for (const char *paint : {"fill", "stroke"})
		if (pugi::xml_attribute own = drawing.attribute(paint); own && std::string_view(own.value()) != "none")
			own = colour;
	for (const char *light : {"opacity", "fill-opacity", "stroke-opacity"})
		drawing.remove_attribute(light);
	for (pugi::xml_node child : drawing.children())
		paintOver(child, colour);
}

pugi::xml_node Pen::shadow(
	pugi::xml_node into, const std::string &family, int number, const Rect &box, const std::string &colour)
{
	const std::string picture = shared("shadow-" + family + '-' + std::to_string(number), [&](pugi::xml_node entry) {
		Document::copyShown(sources.face(family, number), entry);
		entry.append_attribute("fill") = "currentColor";
		paintOver(entry, "currentColor");
	});
	return add(into, "use", {{"href", picture}, {"transform", layInto(square(100), box)}, {"color", colour}});
}

const Look &Pen::look(const std::string &family, int number)
{
	return sources.look(family, number);
}

void Pen::faces(pugi::xml_node clip, const std::string &family, int count, const Rect &box)
{
	for (int number = 1; number <= count; ++number)
		face(frame(clip, number), family, number, box);
}

int Pen::faceCount(const std::string &family)
{
	return lastFrameOf(sources.drawing(fileOf("faces/" + family)));
}

int Pen::signOf(const std::string &family)
{
	return sources.drawing(fileOf("faces/" + family)).attribute("data-sign").as_int(1);
}

std::string Pen::shared(const std::string &id, const std::function<void(pugi::xml_node)> &draw)
{
	if (!document.defs().find_child_by_attribute("id", id.c_str()))
		draw(add(document.defs(), "g", {{"id", id}}));
	return '#' + id;
}

/// Moves what a clip shows into the library, and leaves an instance of it.
static void shareClip(pugi::xml_node clip, pugi::xml_node library, const std::string &id)
{
	pugi::xml_node kept = library.append_copy(clip);
	for (const char *own : {"data-name", "data-on", "display", "transform"})
		kept.remove_attribute(own);
	kept.prepend_attribute("id") = id.c_str();
	clip.remove_children();
	for (const char *shared : {"data-touch", "data-frames", "data-labels"})
		clip.remove_attribute(shared);
	clip.set_name("use");
	clip.append_attribute("href") = ('#' + id).c_str();
}

void Pen::repeat(pugi::xml_node into, const std::string &id, const std::function<void(pugi::xml_node)> &draw)
{
	shared(id, [&](pugi::xml_node entry) {
		draw(entry);
		for (const pugi::xml_node child : entry.children("g"))
			if (const pugi::xml_attribute name = child.attribute("data-name"))
				shareClip(child, document.defs(), id + '-' + name.value());
	});
	Document::copyShown(document.defs().find_child_by_attribute("id", id.c_str()), into);
}

std::string Pen::clipPath(const std::string &outline)
{
	const std::string id = "cut-" + std::to_string(std::hash<std::string>()(outline));
	if (!document.defs().find_child_by_attribute("id", id.c_str()))
		add(add(document.defs(), "clipPath", {{"id", id}}), "path", {{"d", outline}});
	return "url(#" + id + ')';
}

void Pen::copyEmpty(const std::string &prop, pugi::xml_node into)
{
	copy(prop, into);
	for (const pugi::xpath_node &place : into.select_nodes(".//*[@data-place]"))
		place.node().parent().remove_child(place.node());
}

std::string Pen::symbol(const std::string &prop)
{
	return shared(idOf(prop), [&](pugi::xml_node entry) {
		copyEmpty(prop, entry);
		keepStill(entry);
	});
}

}
