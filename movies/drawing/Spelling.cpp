#include "movies/drawing/Spelling.h"

#include <algorithm>
#include <stdexcept>
#include <string_view>

namespace movies {

/// What drawings say in our own words. FORMAT.md and PROPS.md tell what each means.
static constexpr std::string_view known[] = {"data-braced", "data-built-in", "data-cast", "data-close",
	"data-each", "data-fade", "data-floor", "data-frames", "data-from", "data-hangs", "data-hinge", "data-ink",
	"data-labels", "data-leans", "data-lies", "data-move", "data-name", "data-on", "data-place", "data-play",
	"data-say", "data-sign", "data-soft", "data-sounds", "data-square", "data-stands", "data-torn", "data-touch",
	"data-way", "data-width"};

void checkSpelling(const std::string &file, pugi::xml_node drawing)
{
	for (const pugi::xpath_node &found : drawing.select_nodes("descendant-or-self::*/@*[starts-with(name(), 'data-')]"))
		if (const std::string_view name = found.attribute().name(); std::ranges::find(known, name) == std::end(known))
			throw std::runtime_error(
				file + " says " + std::string(name) + ", which nobody knows. There are " + listOf(known) + '.');
}

}
