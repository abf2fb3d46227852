#pragma once

#include "movies/sounds/Recording.h"

#include <map>
#include <string>

namespace sounds {

/// What is heard when something happens in a level, by name. Players hear these for hours, so they are short and soft.
std::map<std::string, Recording> effects();

}
