#pragma once

#include "engine/Level.h"

namespace levels {

/// The table of a level that exists; null for one that is still to be made.
const engine::Level *level(int number);

/// What is played as that level. Until it is made something stands in for it, which can be entered and left.
const engine::Level &playable(int number);

}
