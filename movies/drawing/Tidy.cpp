#include "movies/drawing/Tidy.h"

#include "movies/drawing/PropFacts.h"
#include "stage/Geometry.h"
#include "stage/Values.h"
#include "stage/Vocabulary.h"

#include <algorithm>
#include <array>
#include <string>
#include <utility>
#include <vector>

namespace movies {

using stage::operator*;

namespace {

/// Whether the maker looks for that attribute, or layers often say it of what lies in them. Whatever else a style says
/// may stay there: who draws it reads both.
bool isLookedFor(std::string_view word)
{
	constexpr std::array words = {"fill", "fill-opacity", "fill-rule", "stroke", "stroke-opacity", "stroke-width",
		"stroke-linecap", "stroke-linejoin", "stroke-dasharray", "opacity", "color", "stop-color", "stop-opacity",
		"clip-path", "mask", "display", "font-size", "font-weight", "font-family", "text-anchor"};
	return std::ranges::find(words, word) != words.end();
}

/// What a style says counts more than an attribute.
void takeStyle(pugi::xml_node part)
{
	pugi::xml_attribute style = part.attribute("style");
	std::string rest;
	for (const auto &[word, value] : stage::readStyle(style.value())) {
		// The lines of a text in a frame say themselves where they are.
		if (word == "shape-inside")
			continue;
		if (!isLookedFor(word)) {
			rest += (rest.empty() ? "" : ";") + word + ':' + value;
			continue;
		}
		// What comes and goes is hidden only from the one who draws it.
		if (word == "display" && part.attribute("data-on"))
			continue;
		part.remove_attribute(word.c_str());
		if (value != "inline")
			part.append_attribute(word.c_str()) = value.c_str();
	}
	style = rest.c_str();
	if (rest.empty())
		part.remove_attribute(style);
}

/// Writes a path without commas and exponents, as whoever follows it expects.
void takePath(pugi::xml_node part)
{
	pugi::xml_attribute path = part.attribute("d");
	if (std::string_view(path.value()).find_first_of(",e") == std::string_view::npos)
		return;
	if (const auto own = stage::vocabulary::attribute("d")->read(path.value()))
		path = own->c_str();
}

std::string written(const cairo_matrix_t &place)
{
	std::string text;
	for (const double number : {place.xx, place.yx, place.xy, place.yy, place.x0, place.y0})
		text += (text.empty() ? "matrix(" : " ") + std::to_string(number);
	return text + ')';
}

/// What is turned a little and then moved turns round a place that may be further away than any movie is wide.
void takeTransform(pugi::xml_node part)
{
	pugi::xml_attribute transform = part.attribute("transform");
	const std::vector<stage::Function> turns = stage::functions(transform.value());
	const bool isTurn = turns.size() == 1 && turns.front().kind == 'r' && turns.front().numbers.size() == 3;
	if (isTurn && !stage::vocabulary::attribute("transform")->read(transform.value()))
		transform = written(turns.front().matrix()).c_str();
}

/// A reference is called as we call it, and notes of the editor go.
void takeAttributes(pugi::xml_node part)
{
	if (pugi::xml_attribute link = part.attribute("xlink:href")) {
		part.remove_attribute("href");
		link.set_name("href");
	}
	for (pugi::xml_attribute attribute = part.first_attribute(); attribute;) {
		const pugi::xml_attribute next = attribute.next_attribute();
		if (std::string_view(attribute.name()).find(':') != std::string_view::npos)
			part.remove_attribute(attribute);
		attribute = next;
	}
	takePath(part);
	takeTransform(part);
	takeStyle(part);
}

bool isNote(pugi::xml_node node)
{
	const std::string_view kind = node.name();
	// Whoever has a sheet of styles has to hear that no movie can show them.
	const bool isSheet = kind == "style" && node.first_child();
	return kind == "metadata" || (stage::vocabulary::isNote(kind) && !isSheet);
}

/// Whether a part is hidden for good. A clip may be shown later, and a place is only a mark.
bool isNeverSeen(pugi::xml_node part)
{
	return part.attribute("display").value() == std::string_view("none") && !part.attribute("data-on") &&
		   !part.attribute("data-name") && !part.attribute("data-place");
}

/// Where notes are dropped, some editors leave of a layer only its name, such as "layer1".
bool isLayer(pugi::xml_node part)
{
	constexpr std::string_view usual = "layer";
	const std::string_view name = part.attribute("id").value();
	return part.attribute("inkscape:groupmode") ||
		   (name.starts_with(usual) && name.find_first_of("0123456789") == usual.size());
}

/// Whether a part belongs to the outline along which something is cut. Only shapes count there.
bool isInOutline(pugi::xml_node part)
{
	return part && (part.name() == std::string_view("clipPath") || isInOutline(part.parent()));
}

/// Whether each part of a group can say by itself what the group says of all. A turn can't be said of a place alone.
bool isForEach(std::string_view word, std::string_view value)
{
	if (word == "style")
		return std::ranges::all_of(
			stage::readStyle(value), [](const auto &said) { return isForEach(said.first, said.second); });
	const auto *known = stage::vocabulary::attribute(word);
	const auto isUpright = [](const cairo_matrix_t &place) { return place.xy == 0 && place.yx == 0; };
	return word == "id" || (word == "transform" && isUpright(stage::readTransform(value))) ||
		   (known ? known->isHandedDown || stage::vocabulary::saysNothing(*known, value) : !word.starts_with("data-"));
}

/// A place grows by itself, since nobody asks how large its group is. What turns it turns it there as well.
void movePlace(pugi::xml_node place, const cairo_matrix_t &way)
{
	const Rect box = stage::through(way, boxOf(place));
	for (const auto &[side, length] :
		{std::pair("x", box.x), {"y", box.y}, {"width", box.width}, {"height", box.height}}) {
		place.remove_attribute(side);
		place.append_attribute(side) = number(length).c_str();
	}
	cairo_matrix_t back = way;
	if (pugi::xml_attribute own = place.attribute("transform"); own && !cairo_matrix_invert(&back))
		own = written(back * stage::readTransform(own.value()) * way).c_str();
}

/// Has a part say what its group says, unless it knows better.
void handDown(const pugi::xml_attribute &said, pugi::xml_node part)
{
	const std::string_view word = said.name();
	pugi::xml_attribute own = part.attribute(said.name());
	if (word == "transform" && part.attribute("data-place") && !part.attribute("clip-path")) {
		movePlace(part, stage::readTransform(said.value()));
	} else if (word == "style") {
		std::string all = own.value();
		for (const auto &[each, value] : stage::readStyle(said.value()))
			if (!part.attribute(each.c_str()))
				all.insert(0, each + ':' + value + ';');
		part.remove_attribute(own);
		if (!all.empty())
			part.append_attribute("style") = all.c_str();
	} else if (!own) {
		part.append_copy(said);
	} else if (word == "transform") {
		own = (said.value() + std::string(" ") + own.value()).c_str();
	}
}

/// Whether a part is only there for others to refer to it, so that it makes no difference where it lies.
bool isForOthers(pugi::xml_node part)
{
	constexpr std::array kinds = {"defs", "clipPath", "mask", "linearGradient", "radialGradient"};
	return std::ranges::find(kinds, std::string_view(part.name())) != kinds.end();
}

/// Layers are for the one who draws: nothing lies deeper because of them.
void open(pugi::xml_node group)
{
	group.remove_attribute("id");
	while (pugi::xml_node part = group.first_child()) {
		if (!isForOthers(part))
			for (const pugi::xml_attribute &said : group.attributes())
				handDown(said, part);
		group.parent().insert_move_before(part, group);
	}
	group.parent().remove_child(group);
}

void tidyPart(pugi::xml_node part)
{
	const bool wasLayer = isLayer(part);
	takeAttributes(part);
	if (isNeverSeen(part)) {
		part.parent().remove_child(part);
		return;
	}
	// The words of a text that players read in their own language are only a sample. In a frame, they alone say where.
	if (part.attribute("data-say")) {
		const pugi::xml_node words = part.select_node(".//tspan[@x and @y]").node();
		for (const char *side : {"x", "y"})
			if (words && !part.attribute(side))
				part.append_attribute(side) = words.attribute(side).value();
		part.remove_children();
	}
	for (pugi::xml_node child = part.first_child(); child;) {
		const pugi::xml_node next = child.next_sibling();
		if (isNote(child))
			part.remove_child(child);
		else
			tidyPart(child);
		child = next;
	}
	const auto isSaidOfEach = [](const pugi::xml_attribute &said) { return isForEach(said.name(), said.value()); };
	const bool isOutline = part.name() == std::string_view("g") && isInOutline(part) && !part.attribute("clip-path");
	if (isOutline || (wasLayer && std::ranges::all_of(part.attributes(), isSaidOfEach)))
		open(part);
}

/// What a drawing shows, without its library and the notes of an editor.
std::vector<pugi::xml_node> shownIn(pugi::xml_node drawing)
{
	std::vector<pugi::xml_node> parts(drawing.begin(), drawing.end());
	std::erase_if(parts, [](pugi::xml_node part) { return isNote(part) || part.name() == std::string_view("defs"); });
	return parts;
}

/// What is said of the drawing as a whole, a layer around all of it says instead. Its colour is only a sample: a level
/// chooses that.
void layOver(pugi::xml_node svg)
{
	const std::vector<pugi::xml_node> parts = shownIn(svg);
	pugi::xml_node layer = svg.append_child("g");
	layer.append_attribute("id") = "layer0";
	for (pugi::xml_attribute said = svg.first_attribute(); said;) {
		const pugi::xml_attribute next = said.next_attribute();
		const std::string_view word = said.name();
		const auto *known = stage::vocabulary::attribute(word);
		if (word != "color" && (word == "style" || isLookedFor(word) || (known && known->isHandedDown))) {
			layer.append_copy(said);
			svg.remove_attribute(said);
		}
		said = next;
	}
	for (const pugi::xml_node &part : parts)
		layer.append_move(part);
}

/// Layers may have libraries of their own.
void gatherLibrary(pugi::xml_node svg)
{
	pugi::xml_node library = svg.child("defs");
	for (const pugi::xpath_node &found : svg.select_nodes(".//defs")) {
		if (!library)
			library = svg.prepend_child("defs");
		if (found.node() == library)
			continue;
		while (const pugi::xml_node part = found.node().first_child())
			library.append_move(part);
		found.parent().remove_child(found.node());
	}
}

/// What lies in a thing can still be read when that was turned over like a page.
void turnBack(pugi::xml_node place)
{
	cairo_matrix_t seen = stage::readTransform("");
	for (pugi::xml_node around = place; around; around = around.parent())
		seen = seen * stage::readTransform(around.attribute("transform").value());
	if (seen.xx * seen.yy >= seen.xy * seen.yx)
		return;
	const Point middle = boxOf(place).middle();
	const std::string over = seen.yy < 0 ? "translate(0 " + number(2 * middle.y) + ") scale(1 -1)"
										 : "translate(" + number(2 * middle.x) + " 0) scale(-1 1)";
	pugi::xml_attribute own = place.attribute("transform");
	if (!own)
		own = place.append_attribute("transform");
	own = (own.value() + std::string(*own.value() ? " " : "") + over).c_str();
}

void setPage(pugi::xml_node svg, const Rect &page)
{
	svg.remove_attribute("viewBox");
	svg.append_attribute("viewBox") = (numbers({page.x, page.y}) + ' ' + numbers({page.width, page.height})).c_str();
}

/// How many points a length has; none where it is a share of something.
double pointsIn(std::string_view length)
{
	constexpr std::pair<std::string_view, double> units[] = {
		{"", 1}, {"px", 1}, {"pt", 96 / 72.0}, {"pc", 16}, {"mm", 96 / 25.4}, {"cm", 96 / 2.54}, {"in", 96}};
	const double count = stage::takeNumber(length).value_or(0);
	const auto unit = std::ranges::find(units, length, &std::pair<std::string_view, double>::first);
	return unit == std::end(units) ? 0 : count * unit->second;
}

/// Some drawings say how large they are only by their width and height.
void takePage(pugi::xml_node svg)
{
	if (!svg.attribute("viewBox"))
		setPage(svg, {0, 0, pointsIn(svg.attribute("width").value()), pointsIn(svg.attribute("height").value())});
	svg.remove_attribute("width");
	svg.remove_attribute("height");
}

/// Who fits the page to the drawing moves all layers onto it. Here the page moves back to them instead, and what the
/// drawing says of places stays true. Only the page of a room has to lie where it is.
void movePageBack(pugi::xml_node svg)
{
	const std::vector<pugi::xml_node> layers = shownIn(svg);
	const auto wayOf = [](pugi::xml_node layer) { return std::string_view(layer.attribute("transform").value()); };
	const auto movesAlong = [&](pugi::xml_node layer) {
		return isLayer(layer) && wayOf(layer) == wayOf(layers.front());
	};
	const std::string page = svg.attribute("viewBox").value();
	if (layers.empty() || !std::ranges::all_of(layers, movesAlong) || page == "0 0 800 500")
		return;
	const std::vector<stage::Function> moves = stage::functions(wayOf(layers.front()));
	if (moves.size() != 1 || moves.front().kind != 't')
		return;
	const Point way = stage::through(moves.front().matrix(), Point());
	const Rect box = boxFrom(page);
	setPage(svg, {box.x - way.x, box.y - way.y, box.width, box.height});
	for (pugi::xml_node layer : layers)
		layer.remove_attribute("transform");
}

}

void tidy(pugi::xml_node drawing)
{
	takeAttributes(drawing);
	takePage(drawing);
	movePageBack(drawing);
	layOver(drawing);
	tidyPart(drawing);
	gatherLibrary(drawing);
	for (const pugi::xpath_node &place : drawing.select_nodes(".//*[@data-place]"))
		turnBack(place.node());
}

}
