#pragma once

#include "movies/sounds/Recording.h"

#include <array>

namespace sounds {

/// Plays a piece of music from its file of notes, to be heard round and round. PROPS.md tells how to write one.
Recording play(const std::filesystem::path &notes);

/// The five tones in which something is found while that piece is heard, so that they don't rub against its chords.
std::array<int, 5> bellsOver(const std::filesystem::path &notes);

}
