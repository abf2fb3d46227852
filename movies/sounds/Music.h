#pragma once

#include "movies/sounds/Recording.h"

namespace sounds {

/// Plays a piece of music from its file of notes, to be heard round and round. PROPS.md tells how to write one.
Recording play(const std::filesystem::path &notes);

/// The pitch on which the bells of a find begin while that piece is heard, so that they don't rub against its notes.
int bellOver(const std::filesystem::path &notes);

}
