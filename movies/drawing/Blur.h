#pragma once

#include "movies/drawing/Layout.h"

#include <pugixml.hpp>

#include <string>

namespace movies {

/// Makes of what is drawn in that box a picture of points that nobody can read, as it looks from afar. It paints with
/// those definitions.
void blur(pugi::xml_node drawing, const std::string &definitions, const Rect &box);

}
