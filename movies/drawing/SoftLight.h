#pragma once

#include <pugixml.hpp>

namespace movies {

/// Large round gradients, such as the dark around a room, take longer to draw than most of what lies in it. A small
/// picture of one, stretched, looks the same for a fifth of the time: puts such pictures in their place. Only for
/// backdrops, since pictures don't count when librsvg measures how large a drawing is.
void softenLight(pugi::xml_node backdrop);

}
