#include "engine/boards/BoardView.h"

#include "engine/boards/CellsView.h"
#include "engine/boards/Dials.h"
#include "engine/boards/Stroke.h"

namespace engine {

namespace {

/// The view of each kind of board.
struct Show {
	using View = std::unique_ptr<BoardView>;

	stage::Clip clip;
	LevelStage &scenes;
	bool isArmed;
	stage::Action solved;

	View operator()(std::monostate) const { return nullptr; }
	View operator()(const CellBoard &board) const
	{
		return std::make_unique<CellsView>(board, clip, scenes, isArmed, solved);
	}
	View operator()(const CoupledDials &board) const
	{
		return std::make_unique<DialsView>(board, clip, isArmed, solved);
	}
	View operator()(const StrokePath &board) const
	{
		return std::make_unique<StrokeView>(board, clip, scenes, isArmed, solved);
	}
	View operator()(const ArrowMaze &) const { return nullptr; }
	View operator()(const LightMemory &) const { return nullptr; }
	View operator()(const SlidingPieces &) const { return nullptr; }
	View operator()(const TurningPieces &) const { return nullptr; }
	View operator()(const SwapCarriage &) const { return nullptr; }
	View operator()(const CardPairs &) const { return nullptr; }
	View operator()(const TwinBoard &) const { return nullptr; }
};

}

std::unique_ptr<BoardView> showBoard(
	const Board &board, stage::Clip clip, LevelStage &scenes, bool isArmed, stage::Action solved)
{
	return std::visit(Show{clip, scenes, isArmed, std::move(solved)}, board);
}

}
