#pragma once

#include "movies/sounds/Recording.h"

namespace sounds {

/// The music of the levels: a lullaby in D minor for an empty house. It goes round without an end.
Recording soundBg();

}
