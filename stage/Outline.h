#pragma once

#include "stage/Rect.h"

#include <pugixml.hpp>

namespace stage {

/// What makes the outline of a shape slow to draw: not the length of its text, but lines that cross each other. A few
/// thousand of them can keep a phone busy for minutes.
struct Outline {
	/// No shape of ours has a tenth of that. What lies beyond isn't read.
	static constexpr int mostLines = 100'000;

	bool isWhole = true;
	int lines = 0;
	double length = 0;
	/// How often its lines cross at most.
	double crossings = 0;
	/// The upright one around it.
	Rect box = {};

	/// Of anything that isn't a shape, nothing.
	static Outline of(pugi::xml_node shape);
};

}
