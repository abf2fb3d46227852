/*
 * Turns moving drawings into still ones by writing the values of the first frame into plain
 * attributes. keepFirstFrame also removes what that frame doesn't show; keepStill does this to
 * toys alone, and elsewhere only settles the moves.
 */
#include "movies/drawing/FirstFrame.h"

#include "stage/Motion.h"

#include <ranges>
#include <span>

namespace movies {

std::string firstPlaceOf(pugi::xml_node part)
{
	const std::string moves = part.attribute("data-move").value();
	// "4 scale(1 1); 9 scale(.08 1)" gives "scale(1 1)". Without any text, npos + 1 wraps to 0 and
	// the result is empty.
	const std::size_t first = moves.find(' ') + 1;
	return moves.substr(first, moves.find(';') - first);
}

/// What moves stays where it is at first.
static void keepPlaces(pugi::xml_node drawing)
{
	for (const pugi::xpath_node &found : drawing.select_nodes(".//*[@data-move]")) {
		pugi::xml_node part = found.node();
		const std::string place = firstPlaceOf(part);
		part.remove_attribute("data-move");
		// The part's own transform stays in front, so that the move still happens within it.
		const std::string own = part.attribute("transform").value();
		part.remove_attribute("transform");
		part.append_attribute("transform") = (own + ' ' + place).c_str();
	}
}

void keepFirstFrame(pugi::xml_node clip)
{
	for (const char *said : {"data-name", "data-frames", "data-labels"})
		clip.remove_attribute(said);
	// Removing a part frees all that lies in it, so a parent visited first would leave dead nodes
	// in this set.
	const pugi::xpath_node_set changing = clip.select_nodes(".//*[@data-on or @data-fade]");
	// What lies in a part that goes comes before it.
	for (const pugi::xpath_node &found : std::ranges::reverse_view(std::span(changing.begin(), changing.end()))) {
		pugi::xml_node part = found.node();
		if (const pugi::xml_attribute on = part.attribute("data-on");
			on && stage::FrameRuns::read(on.value()).runOf(1) < 0) {
			part.parent().remove_child(part);
			continue;
		}
		part.remove_attribute("data-on");
		// From "1 .5; 8 1" std::stod reads .5, as it skips the space and stops at the semicolon.
		if (const std::string fade = part.attribute("data-fade").value(); !fade.empty())
			part.append_attribute("opacity") = std::stod(fade.substr(fade.find(' ')));
		part.remove_attribute("data-fade");
	}
	keepPlaces(clip);
}

void keepStill(pugi::xml_node drawing)
{
	for (const pugi::xpath_node &toy : drawing.select_nodes(".//*[@data-name='toy']"))
		keepFirstFrame(toy.node());
	// This also settles the move of each toy itself, since keepFirstFrame only reaches what lies
	// within its clip.
	keepPlaces(drawing);
}

}
