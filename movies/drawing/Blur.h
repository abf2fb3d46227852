#pragma once

#include "movies/drawing/Layout.h"

#include <pugixml.hpp>

#include <string>

namespace movies {

/// What a drawing shows in that box, so blurred that nobody can read it: points for the `href` of an `image`. It paints
/// with those definitions.
std::string seenFromAfar(pugi::xml_node drawing, const std::string &definitions, const Rect &box);

}
