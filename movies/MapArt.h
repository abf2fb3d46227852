#pragma once

#include "movies/drawing/Sources.h"

namespace movies {

/// Hangs all levels there are on the wall of the map, six to a page. A level that has no painting in app/levels.svg yet
/// shows its first room.
void hangLevels(Document &movie, Sources &sources);

}
