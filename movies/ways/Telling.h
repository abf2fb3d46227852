#pragma once

#include "movies/ways/Chain.h"
#include "movies/ways/Counting.h"
#include "movies/ways/Glimpse.h"
#include "movies/ways/Halves.h"
#include "movies/ways/Key.h"
#include "movies/ways/Mirror.h"
#include "movies/ways/Shadows.h"
#include "movies/ways/Shuffle.h"
#include "movies/ways/Slalom.h"
#include "movies/ways/Square.h"
#include "movies/ways/Sums.h"
#include "movies/ways/Threads.h"
#include "movies/ways/Traces.h"
#include "movies/ways/Tries.h"
#include "movies/ways/Turns.h"
#include "movies/ways/Walk.h"
#include "movies/ways/Weights.h"
#include "movies/ways/Wires.h"

#include <variant>

namespace movies {

/// All ways of telling an answer so that players understand it instead of copying it. What stands here is a word that a
/// level's scenery uses; `levels/README.md` tells how to choose one.
///
/// Each way is a struct with the drawings that an artist may choose for it, and
///
/// - `Told`: all that its picture says;
/// - `tell(lock)`: makes that from the lock's answer;
/// - `readings(told, lock)`: every answer that a reader may conclude from it, wherever it has been shared out;
/// - `draw(sheet, told)`: one part of it;
/// - `drawPlate(sheet)`, for ways that need a word on the lock itself, such as "small to large".
using Telling = std::variant<Chain, Counting, Glimpse, Halves, Key, Mirror, Shadows, Shuffle, Slalom, Square, Sums,
	Threads, Traces, Tries, Turns, Walk, Weights, Wires>;

/// Draws what belongs on a sheet.
using Picture = std::function<void(const Sheet &sheet)>;
/// Makes a riddle of the lock's answer. Throws unless that is the only one which can be concluded from it.
Picture riddleOf(const Telling &way, const Lock &lock);
/// Whether the lock itself says something of the riddle.
bool hasPlate(const Telling &way);
void drawPlate(const Telling &way, const Sheet &plate);

}
