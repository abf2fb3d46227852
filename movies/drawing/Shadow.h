#pragma once

#include "movies/drawing/Layout.h"

#include <pugixml.hpp>

namespace movies {

/// Things stand on their shadows: moves those of a drawing up to the lowest edge of what throws them. Painters needn't
/// measure it, and nothing hovers. It paints with the materials' definitions.
void settleOnShadow(pugi::xml_node drawing, pugi::xml_node materials);
/// Where the lowest part of a drawing ends, as it stands or rests.
double lowestEdge(pugi::xml_node drawing, pugi::xml_node materials);
/// The part of a drawing that isn't empty.
Rect solidPart(pugi::xml_node drawing, pugi::xml_node materials);

}
