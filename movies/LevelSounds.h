#pragma once

#include "engine/Level.h"
#include "movies/drawing/Sources.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// Gives a level's movie what is heard in it, out of the folder of all recordings: the piece of music that it is played
/// to and the finds in tune with it, and each thing as it sounds that is made like it.
void addSounds(Document &movie, Sources &sources, const engine::Level &level, const Scenery &scenery,
	const std::filesystem::path &recordings, const std::string &piece);

}
