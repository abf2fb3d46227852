#pragma once

#include "engine/Level.h"

namespace levels {

/// How many levels there are.
extern const int count;

/// The table of a level, from level 1 on.
const engine::Level &level(int number);

// Where a table begins: with what the levels that have the older interface share, 1 to 11, or those with the newer one.
engine::Level olderLevel(int number, const std::string &title);
engine::Level newerLevel(int number, const std::string &title);

}
