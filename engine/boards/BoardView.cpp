#include "engine/boards/BoardView.h"

#include "engine/boards/CellsView.h"
#include "engine/boards/Dials.h"
#include "engine/boards/Stroke.h"

namespace engine {

std::unique_ptr<BoardView> showBoard(
	const Board &board, stage::Clip clip, LevelStage &scenes, bool isArmed, stage::Action solved)
{
	if (const auto *cells = std::get_if<CellBoard>(&board))
		return std::make_unique<CellsView>(*cells, clip, scenes, isArmed, std::move(solved));
	if (const auto *dials = std::get_if<CoupledDials>(&board))
		return std::make_unique<DialsView>(*dials, clip, isArmed, std::move(solved));
	if (const auto *path = std::get_if<StrokePath>(&board))
		return std::make_unique<StrokeView>(*path, clip, scenes, isArmed, std::move(solved));
	return nullptr;
}

}
