#pragma once

#include "engine/Level.h"
#include "stage/Movie.h"

namespace engine {

/// All scenes in which something happens in a level.
std::vector<std::string> scenesOf(const Level &level);

/// Looks through all scenes of a level's movie for what the engine relies on, before anybody plays: whatever else a
/// movie lacks is passed over. Throws a MovieError that names what is wrong.
void checkMovie(const Level &level, const std::shared_ptr<const stage::Movie> &movie);

}
