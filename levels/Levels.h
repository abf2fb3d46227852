#pragma once

#include "engine/Level.h"

namespace levels {

constexpr int count = 22;

/// The table of a level, from level 1 on.
const engine::Level &level(int number);

}
