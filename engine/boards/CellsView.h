#pragma once

#include "engine/boards/BoardView.h"
#include "engine/boards/Cells.h"

namespace engine {

/// Shows cells as clips that glide to each other's place and then show each other's face.
class CellsView : public BoardView {
public:
	CellsView(const CellBoard &board, stage::Clip clip, LevelStage &scenes, bool isArmed, stage::Action solved);

	void deal() override;

private:
	stage::Clip cell(int number) const { return clip["i" + std::to_string(number)]; }
	/// Puts every cell in its place with the face it has now.
	void showFaces();
	void touch(int number);
	void cancel();
	void swapWith(int number);
	void refuse();
	void turn(std::size_t wheel);
	void checkfun();

	const CellBoard &board;
	Cells cells;
	stage::Clip clip;
	LevelStage &scenes;
	stage::Action solved;
	std::vector<stage::Point> homes;
	/// The chosen cell; 0 for none.
	int chosen = 0;
	/// A move is still settling, and touches don't count yet.
	bool isBusy = false;
	bool isWon = false;
};

}
