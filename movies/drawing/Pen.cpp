/*
 * Builds the SVG nodes of a movie. The static methods append shapes straight to a node, while the
 * others fetch drawings of props and mostly keep them once in the document's definitions, leaving
 * a "use" where they are shown. shared() decides this by id alone: the first call draws, later
 * ones just refer to the same entry. So whatever changes the look of an entry has to be in its id,
 * or be set on the "use", as place and colour are.
 */
#include "movies/drawing/Pen.h"

#include "movies/drawing/Blur.h"
#include "movies/drawing/FirstFrame.h"
#include "movies/drawing/Spelling.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

static std::string idOf(const std::string &prop)
{
	// Slashes become dashes, so "furniture/desk" gets the id "prop-furniture-desk".
	std::string id = "prop-" + prop;
	std::replace(id.begin(), id.end(), '/', '-');
	return id;
}

static void describe(pugi::xml_node node, Attributes attributes)
{
	// An empty value means no attribute at all, which lets callers pass "" for what doesn't apply.
	// Attributes are appended and don't replace one of the same name, so a name should come only
	// once for a node.
	for (const auto &[name, value] : attributes)
		if (!value.empty()) {
			checkColour(name, value);
			node.append_attribute(name) = value.c_str();
		}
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
	// An initializer list can't be joined to another, so the caller's attributes follow in a
	// second step. They mustn't name the four sides again.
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
	// The outline points right with its tip at 11, 0. It is turned around its own origin first,
	// then scaled, then moved to its place on the way.
	add(into, "path",
		{{"d", "M-9 -11L11 0L-9 11L-4 0Z"}, {"fill", colour},
			{"transform", translate(at, scale) + ' ' + turn(from, to)}});
}

void Pen::card(pugi::xml_node into, const Rect &box)
{
	// It sticks out by 3 on the left and right and by 6 below, and it is added first so that the
	// card covers the rest of it. The card's gradient has to be among the document's definitions
	// already.
	const Rect shadow = {box.x - 3, box.y + 2, box.width + 6, box.height + 4};
	rectangle(into, shadow, {{"rx", "12"}, {"fill", "#05030f"}, {"fill-opacity", ".45"}});
	rectangle(into, box, {{"rx", "10"}, {"fill", "url(#locks-card)"}});
}

pugi::xml_node Pen::put(pugi::xml_node into, const std::string &prop, const Rect &box, const std::string &colour)
{
	// The colour is what "currentColor" means inside the drawing. Without one, the attribute is
	// left out and the colour is inherited from around it.
	return add(
		into, "use", {{"href", symbol(prop)}, {"transform", layInto(props.sizeOf(prop), box)}, {"color", colour}});
}

void Pen::backdrop(pugi::xml_node into, const std::string &picture, const std::string &place)
{
	// Being static, this can't add the picture to the library. It needs a finished reference, such
	// as shared() returns.
	add(into, "use", {{"data-name", "backdrop"}, {"data-touch", "no"}, {"href", picture}, {"transform", place}});
}

void Pen::copy(const std::string &prop, pugi::xml_node into)
{
	const pugi::xml_node drawing = props.drawingOf(prop);
	document.addDefs(drawing);
	// A drawing may use definitions that belong to another prop. It names that prop here, and
	// without them its references would lead nowhere in the movie.
	if (const pugi::xml_attribute owner = drawing.attribute("data-borrows"))
		document.addDefs(props.drawingOf(owner.value()));
	Document::copyShown(drawing, into);
}

void Pen::blur(pugi::xml_node drawing, const Rect &box)
{
	movies::blur(drawing, document.definitionsFor(drawing), box);
}

pugi::xml_node Pen::picture(pugi::xml_node into, const std::string &prop, int number, const Rect &box)
{
	const std::string name = std::to_string(number);
	const std::string picture = shared(idOf(prop) + '-' + name, [&](pugi::xml_node entry) {
		const pugi::xml_node drawing = props.drawingOf(prop);
		document.addDefs(drawing);
		// Only direct children of the drawing are searched, as in pictureCount(), and the number
		// has to be written exactly like this.
		const pugi::xml_node wanted = drawing.find_child_by_attribute("data-on", name.c_str());
		if (const int count = props.pictureCount(prop); !wanted)
			throw std::runtime_error(prop + " has " + std::to_string(count) + " faces, but none for " + name + '.' +
									 (count > 0 ? "" : " Those in a group, or in a layer that is faded, don't count."));
		Document::copyPicture(wanted, entry);
	});
	// The scale comes from the size of the whole drawing and not of the single picture, so
	// pictures of one prop line up when they take turns in the same box.
	return add(into, "use", {{"href", picture}, {"transform", layInto(props.sizeOf(prop), box)}});
}

pugi::xml_node Pen::face(pugi::xml_node into, const std::string &family, int number, const Rect &box)
{
	return picture(into, "faces/" + family, number, box);
}

static void paintOver(pugi::xml_node drawing, const char *colour)
{
	// A paint of "none" stays, or shapes that are mere lines would be filled. Nodes without a
	// paint of their own get none here and inherit it.
	for (const char *paint : {"fill", "stroke"})
		if (pugi::xml_attribute own = drawing.attribute(paint); own && std::string_view(own.value()) != "none")
			own = colour;
	// Faded parts would let the background through and give away more than the outline.
	for (const char *light : {"opacity", "fill-opacity", "stroke-opacity"})
		drawing.remove_attribute(light);
	for (pugi::xml_node child : drawing.children())
		paintOver(child, colour);
}

pugi::xml_node Pen::shadow(
	pugi::xml_node into, const std::string &family, int number, const Rect &box, const std::string &colour)
{
	// The id leaves out the colour: the entry is painted with "currentColor", and each "use"
	// brings its own.
	const std::string picture = shared("shadow-" + family + '-' + std::to_string(number), [&](pugi::xml_node entry) {
		Document::copyPicture(sources.face(family, number), entry);
		// SVG fills with black by default. Shapes that name no fill would stay black if the entry
		// had none to hand down.
		if (!entry.attribute("fill"))
			entry.append_attribute("fill") = "currentColor";
		paintOver(entry, "currentColor");
	});
	return add(into, "use",
		{{"href", picture}, {"transform", layInto(props.sizeOf("faces/" + family), box)}, {"color", colour}});
}

void Pen::faces(pugi::xml_node clip, const std::string &family, int count, const Rect &box)
{
	// Frames count from 1, and so do the pictures, so picture 3 shows on frame 3.
	for (int number = 1; number <= count; ++number)
		face(frame(clip, number), family, number, box);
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
	// The copy has to be made before the clip is emptied. Afterwards the two share out the
	// attributes: name, frame, display and transform stay with the instance, while touch, frames
	// and labels stay with the library's copy.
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
		// Only groups directly below the entry that have a name are moved out. The name becomes
		// part of the id, as in "lock-dial" for a clip "dial" in "lock", so names within one
		// drawing have to differ.
		for (const pugi::xml_node child : entry.children("g"))
			if (const pugi::xml_attribute name = child.attribute("data-name"))
				shareClip(child, document.defs(), id + '-' + name.value());
	});
	// This runs on each call, also on the first: the entry is just the pattern, and each scene
	// gets its own instances from it.
	Document::copyShown(document.defs().find_child_by_attribute("id", id.c_str()), into);
}

std::string Pen::clipPath(const std::string &outline, const std::string &place)
{
	// The id is derived from outline and place together, so the same cut asked for again finds the
	// path that is already there.
	const std::string id = "cut-" + std::to_string(std::hash<std::string>()(outline + place));
	if (!document.defs().find_child_by_attribute("id", id.c_str()))
		add(add(document.defs(), "clipPath", {{"id", id}}), "path", {{"d", outline}, {"transform", place}});
	return "url(#" + id + ')';
}

void Pen::copyEmpty(const std::string &prop, pugi::xml_node into)
{
	copy(prop, into);
	// The search covers the whole node and not just the new copy. Places copied into it earlier
	// that are still to be filled would go too.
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
