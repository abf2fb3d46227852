#include "movies/drawing/Spelling.h"

#include "movies/drawing/Pen.h"
#include "movies/drawing/Raster.h"
#include "stage/Values.h"

#include <algorithm>
#include <cctype>
#include <numeric>
#include <sstream>
#include <stdexcept>

namespace movies {

/// What drawings say in our own words. FORMAT.md and PROPS.md tell what each means.
static constexpr std::string_view known[] = {"data-borrows", "data-braced", "data-built-in", "data-cast", "data-close",
	"data-each", "data-fade", "data-floor", "data-frames", "data-from", "data-hangs", "data-hinge", "data-ink",
	"data-labels", "data-leans", "data-lies", "data-move", "data-name", "data-on", "data-place", "data-play",
	"data-say", "data-sign", "data-soft", "data-sounds", "data-square", "data-stands", "data-torn", "data-touch",
	"data-way", "data-width"};

/// Asks who will draw it: a colour that he doesn't know leaves that of the group around.
static bool isDrawn(const std::string &colour)
{
	const auto drawnWithin = [&](const char *around) {
		Document page;
		pugi::xml_node group = Pen::add(page.svg(), "g", {});
		group.append_attribute("fill") = around;
		pugi::xml_node all = Pen::add(group, "path", {{"d", "M0 0H800V500H0Z"}});
		all.append_attribute("fill") = colour.c_str();
		std::ostringstream text;
		page.svg().print(text);
		const stage::Surface dot = rasterOf(text.str(), CAIRO_FORMAT_RGB24, 1, 1);
		const unsigned char *light = cairo_image_surface_get_data(dot.get());
		return std::vector(light, light + 3);
	};
	return drawnWithin("#000") == drawnWithin("#fff");
}

static bool isColour(const std::string &value)
{
	// Most are written so, and asking takes its time.
	if (value.starts_with('#') && (value.size() == 4 || value.size() == 7))
		return std::ranges::all_of(value.substr(1), [](unsigned char digit) { return std::isxdigit(digit); });
	return value == "currentcolor" || value == "inherit" || isDrawn(value);
}

void checkColour(std::string_view attribute, const std::string &value, const std::string &file)
{
	const bool isPaint = attribute == "fill" || attribute == "stroke";
	if (!isPaint && attribute != "color" && attribute != "stop-color")
		return;
	std::string word = value;
	std::ranges::transform(word, word.begin(), [](unsigned char letter) { return std::tolower(letter); });
	const bool isNone = word == "none" || word.starts_with("url(");
	if (isNone ? !isPaint : !isColour(word))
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
					checkColour(words[0], std::accumulate(words.begin() + 2, words.end(), words[1]), file);
	}
}

}
