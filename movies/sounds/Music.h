#pragma once

#include "movies/sounds/Recording.h"

namespace sounds {

/// The game's music: a music box that somebody wound up in an empty house. It goes round without an end.
Recording soundBg();

// What happens in a level

/// Going somewhere else: a step on a carpet.
Recording arrowsnd();
/// Something found.
Recording itemcollect();
/// A dial's tick.
Recording click();
/// A latch gives way, and something slides open.
Recording slide();

}
