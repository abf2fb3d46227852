#include "movies/drawing/Spelling.h"

#include "stage/Values.h"

#include <algorithm>
#include <pango/pango.h>
#include <stdexcept>

namespace movies {

/// What drawings say in our own words. FORMAT.md and PROPS.md tell what each means.
static constexpr std::string_view known[] = {"data-braced", "data-built-in", "data-cast", "data-close", "data-each",
	"data-fade", "data-floor", "data-frames", "data-from", "data-hangs", "data-hinge", "data-ink", "data-labels",
	"data-leans", "data-lies", "data-move", "data-name", "data-on", "data-place", "data-play", "data-say", "data-sign",
	"data-soft", "data-sounds", "data-square", "data-stands", "data-torn", "data-touch", "data-way", "data-width"};

static bool isColour(const std::string &value)
{
	constexpr std::string_view words[] = {"none", "currentColor", "inherit", "transparent"};
	if (std::ranges::find(words, value) != std::end(words) || value.starts_with("url(") || value.starts_with("rgb("))
		return true;
	// Pango also knows longer ones, which nobody else does.
	constexpr std::size_t longest = sizeof("#rrggbbaa") - 1;
	PangoColor colour;
	guint16 alpha = 0;
	return (!value.starts_with('#') || value.size() <= longest) &&
		   pango_color_parse_with_alpha(&colour, &alpha, value.c_str());
}

void checkColour(std::string_view attribute, const std::string &value, const std::string &file)
{
	constexpr std::string_view paints[] = {"fill", "stroke", "color", "stop-color"};
	if (std::ranges::find(paints, attribute) != std::end(paints) && !isColour(value))
		throw std::runtime_error((file.empty() ? "\"" : file + ": \"") + value + "\" is no colour.");
}

void checkSpelling(const std::string &file, pugi::xml_node drawing)
{
	for (const pugi::xpath_node &found : drawing.select_nodes("descendant-or-self::*/@*")) {
		const std::string_view name = found.attribute().name();
		const std::string value = found.attribute().value();
		if (name.starts_with("data-") && std::ranges::find(known, name) == std::end(known))
			throw std::runtime_error(
				file + " says " + std::string(name) + ", which nobody knows. There are " + listOf(known) + '.');
		checkColour(name, value, file);
		if (name == "style")
			for (const std::string &entry : stage::split(value, ";"))
				if (const auto words = stage::split(entry, ": \t\r\n"); words.size() > 1)
					checkColour(words[0], words[1], file);
	}
}

}
