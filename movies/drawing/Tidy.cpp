#include "movies/drawing/Tidy.h"

#include "stage/Values.h"
#include "stage/Vocabulary.h"

#include <algorithm>
#include <array>
#include <string>

namespace movies {

namespace {

/// Whether the maker looks for that attribute. Whatever else a style says may stay there: who draws it reads both.
bool isLookedFor(std::string_view word)
{
	constexpr std::array words = {"fill", "fill-opacity", "fill-rule", "stroke", "stroke-opacity", "opacity", "color",
		"stop-color", "stop-opacity", "clip-path", "mask", "display", "font-size", "font-weight"};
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

/// Layers are for the one who draws: nothing lies deeper because of them.
void openLayer(pugi::xml_node layer)
{
	while (const pugi::xml_node part = layer.first_child())
		layer.parent().insert_move_before(part, layer);
	layer.parent().remove_child(layer);
}

}

void tidy(pugi::xml_node part)
{
	const bool isLayer = part.attribute("inkscape:groupmode");
	takeAttributes(part);
	if (isNeverSeen(part)) {
		part.parent().remove_child(part);
		return;
	}
	// The words of a text that players read in their own language are only a sample.
	if (part.attribute("data-say"))
		part.remove_children();
	for (pugi::xml_node child = part.first_child(); child;) {
		const pugi::xml_node next = child.next_sibling();
		if (isNote(child))
			part.remove_child(child);
		else
			tidy(child);
		child = next;
	}
	const pugi::xml_attribute name = part.attribute("id");
	const bool hasOnlyItsName = part.first_attribute() == name && part.last_attribute() == name;
	if (isLayer && hasOnlyItsName)
		openLayer(part);
}

}
