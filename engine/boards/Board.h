#pragma once

#include "engine/boards/ArrowMaze.h"
#include "engine/boards/CardPairs.h"
#include "engine/boards/CellBoard.h"
#include "engine/boards/CoupledDials.h"
#include "engine/boards/LightMemory.h"
#include "engine/boards/SlidingPieces.h"
#include "engine/boards/StrokePath.h"
#include "engine/boards/SwapCarriage.h"
#include "engine/boards/TurningPieces.h"
#include "engine/boards/TwinBoard.h"

#include <variant>

namespace engine {

/// All kinds of boards. One that is added here doesn't build before it has a view and a drawing.
using Board = std::variant<CellBoard, CoupledDials, StrokePath, ArrowMaze, LightMemory, SlidingPieces, TurningPieces,
	SwapCarriage, CardPairs, TwinBoard>;

}
