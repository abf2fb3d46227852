#pragma once

#include "engine/Level.h"

namespace levels {

/// The table of a level that exists; null for one that is still to be made.
const engine::Level *level(int number);

}
