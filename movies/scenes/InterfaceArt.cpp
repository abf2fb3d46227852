/*
 * Copies controls that levels share into their scenes, from the drawings of the interface's
 * generation.
 */
#include "movies/scenes/InterfaceArt.h"

namespace movies {

pugi::xml_node InterfaceArt::drawing(const std::string &file) const
{
	return sources.drawing((generation == 1 ? "interface/" : "interface/newer/") + file);
}

pugi::xml_node InterfaceArt::addHint(pugi::xml_node into, const Rect &card) const
{
	pugi::xml_node hint = addControl(into, "card_hint");
	hint.attribute("data-name") = "hint_btn";
	hint.append_attribute("data-frames") = 2;
	pugi::xml_node picture = Pen::frame(hint, 2);
	// Takes back the button's own offset, so that cards are measured on the screen: x 78 becomes
	// -586 here.
	picture.append_attribute("transform") = translate({-hintButton.x, -hintButton.y}).c_str();
	Pen::card(picture, card);
	return picture;
}

pugi::xml_node InterfaceArt::addControl(pugi::xml_node into, const char *name) const
{
	// Being a copy, it can be renamed, as addHint does, while the shared drawing stays as it is.
	return into.append_copy(drawing("controls.svg").find_child_by_attribute("data-name", name));
}

}
