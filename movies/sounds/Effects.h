#pragma once

#include "movies/sounds/Recording.h"

#include <map>
#include <string>

namespace sounds {

/// What is heard when something happens in a level, by name. Players hear these for hours, so they are short and soft,
/// and there are several takes of each: "click", "click2" and so on.
using Effects = std::map<std::string, Recording>;

/// The effects of levels whose things are mostly made of wood, of metal and so on, by these words.
std::map<std::string, Effects> effects();
/// What can be heard of things that play when they are touched.
Effects toys();

}
