#pragma once

#include "movies/sounds/Recording.h"

#include <map>
#include <string>

namespace sounds {

/// What is heard when something happens in a level, by name. Players hear these for hours, so they are short and soft,
/// and there are several takes of each: "click", "click2" and so on.
using Effects = std::map<std::string, Recording>;

/// Players go elsewhere.
Effects steps();
/// They find something, and bells ring from this pitch upwards. It has to suit the music of the level.
Effects finds(int lowest);
/// They turn a dial or open a thing that is made of wood, metal and so on, by these words.
std::map<std::string, Effects> things();
/// They play with a thing that can do something.
Effects toys();

}
