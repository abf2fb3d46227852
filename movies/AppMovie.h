#pragma once

#include "movies/drawing/Sources.h"
#include "movies/drawing/Words.h"

namespace movies {

/// The game's own movie: its screens, panels and the parts of the interface that levels borrow.
Document appMovie(Sources &sources, const Words &words);

/// What the splash shows at first, and nothing else: it is on the screen before the app's movie is read.
Document firstPicture(Sources &sources);

}
