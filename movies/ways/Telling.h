#pragma once

#include "movies/ways/Chain.h"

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
using Telling = std::variant<Chain>;

/// Throws unless the lock's answer is the only one that the riddle tells.
void prove(const Telling &way, const Lock &lock);
/// Draws what belongs on the sheet.
void draw(const Telling &way, const Sheet &sheet);
/// Whether the lock itself says something of the riddle.
bool hasPlate(const Telling &way);
void drawPlate(const Telling &way, const Sheet &plate);

}
