#pragma once

#include <pugixml.hpp>

namespace movies {

/// Leaves out what lies shut in a thing until its cover begins to move: along a closed door, which is just as large, it
/// would shine through. What is seen behind glass or bars stays. It paints with the materials' definitions.
void shutInside(pugi::xml_node drawing, pugi::xml_node materials);

}
