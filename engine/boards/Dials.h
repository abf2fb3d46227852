#pragma once

#include "engine/Level.h"
#include "engine/boards/BoardView.h"

namespace engine {

/// Dials of which each turns its partner back while it turns on.
class Dials {
public:
	explicit Dials(const CoupledDials &board) : board(board), faces(board.start) {}

	void deal() { faces = board.start; }
	int face(int dial) const { return faces[dial - 1]; }
	void turn(int dial);
	bool isSolved() const { return faces == board.goal; }

private:
	const CoupledDials &board;
	std::vector<int> faces;
};

/// Shows them as the clips `n1` and so on, which turn at a press.
class DialsView : public BoardView {
public:
	DialsView(const CoupledDials &board, stage::Clip clip, bool isArmed, stage::Action solved);

	void deal() override;

private:
	void showFaces();

	const CoupledDials &board;
	Dials dials;
	stage::Clip clip;
	bool isWon = false;
};

}
