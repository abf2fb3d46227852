#pragma once

#include "engine/Level.h"
#include "engine/boards/BoardView.h"

namespace engine {

/// A figure that a token draws in one stroke.
class Stroke {
public:
	explicit Stroke(const StrokePath &board) : board(board) { deal(); }

	void deal();
	int token() const { return at; }
	bool isDrawn(int line) const { return drawn[line - 1]; }
	/// The free line from the token to that node; 0 for none.
	int lineTo(int node) const;
	void goTo(int node);
	bool isSolved() const;

private:
	const StrokePath &board;
	int at = 0;
	std::vector<bool> drawn;
};

/// Shows the nodes `i1` and so on, one of them with the token, and the lines `l1` and so on as they are drawn.
class StrokeView : public BoardView {
public:
	StrokeView(const StrokePath &board, stage::Clip clip, LevelStage &scenes, bool isArmed, stage::Action solved);

	void deal() override;

private:
	stage::Clip node(int number) const { return clip["i" + std::to_string(number)]; }
	void showAll();
	void touch(int number);
	void choose(bool chosen);
	void refuse();

	const StrokePath &board;
	Stroke stroke;
	stage::Clip clip;
	LevelStage &scenes;
	stage::Action solved;
	std::vector<stage::Point> homes;
	bool isChosen = false;
	bool isBusy = false;
};

}
