#pragma once

#include <pugixml.hpp>

#include <string>

namespace movies {

/// Where something that moves is at first; empty for what doesn't.
std::string firstPlaceOf(pugi::xml_node part);
/// Leaves only what a clip shows on its first frame.
void keepFirstFrame(pugi::xml_node clip);
/// Leaves the parts of a drawing as they are at first, for what is only referred to or cut. A toy that nobody plays
/// with is a picture of its first frame.
void keepStill(pugi::xml_node drawing);

}
