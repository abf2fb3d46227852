#pragma once

#include "movies/sceneries/Scenery.h"

namespace movies {

/// Throws where a level's table and its scenery part, and for what players would only notice in the end: a lock that
/// nothing tells of, an item that nothing gives, a board that can't be won, a level without a way out.
void checkLevel(const engine::Level &level, const Scenery &scenery);

}
