#pragma once

#include "engine/Level.h"
#include "engine/LevelStage.h"

namespace engine {

/// Lets a player play on a challenge's board. It lives as long as its scene is shown.
class BoardView {
public:
	virtual ~BoardView() = default;
	/// Deals the start position again.
	virtual void deal() = 0;
};

/// Binds the board clip of a challenge scene. A board that isn't armed yet only shows how it starts.
std::unique_ptr<BoardView> showBoard(
	const Board &board, stage::Clip clip, LevelStage &scenes, bool isArmed, stage::Action solved);

}
