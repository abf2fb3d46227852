#pragma once

#include "movies/drawing/Pen.h"

namespace movies {

/// The controls that lie in the scenes of a level, and what they leave free.
class InterfaceArt {
public:
	static constexpr Rect screen = {0, 0, 800, 500};
	/// Where a scene can be touched: below the bar and left of the strip.
	static constexpr Rect touchable = {0, 40, 700, 460};
	/// What of it is free for a thing that is seen from near.
	static constexpr Rect closeUp = {78, 64, 530, 408};
	/// Where interface/controls.svg has the hint button.
	static constexpr Point hintButton = {664, 458};

	InterfaceArt(Sources &sources, int generation) : sources(sources), generation(generation) {}

	/// Whether the arrows to other rooms are signposts, which stand there even where a doorway shows the way.
	bool hasSignposts() const { return generation > 1; }
	/// A drawing that all levels with the same interface share.
	pugi::xml_node drawing(const std::string &file) const;
	pugi::xml_node addControl(pugi::xml_node into, const char *name) const;
	/// A hint button that shows a card when it has been pressed, and what is drawn into the returned group.
	pugi::xml_node addHint(pugi::xml_node into, const Rect &card) const;

private:
	Sources &sources;
	const int generation;
};

}
