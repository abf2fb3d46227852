#include "engine/boards/BoardView.h"

#include "engine/boards/CellsView.h"

namespace engine {

std::unique_ptr<BoardView> showBoard(
	const Board &board, stage::Clip clip, LevelStage &scenes, bool isArmed, stage::Action solved)
{
	if (const auto *cells = std::get_if<CellBoard>(&board))
		return std::make_unique<CellsView>(*cells, clip, scenes, isArmed, std::move(solved));
	return nullptr;
}

}
