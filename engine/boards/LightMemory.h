#pragma once

#include <functional>
#include <vector>

namespace engine {

/// Cells that light up one after the other, to be pressed in the same order. Each stage that is right lights a lamp.
struct LightMemory {
	/// Its cells only shine.
	static constexpr bool hasFaces = false;

	int cells = 0;
	/// How many cells are to be remembered in a stage.
	int shown = 5;
	int stages = 4;
	double shownMs = 1000;
};

/// What is to be remembered, and how much of it a player has pressed.
class Lights {
public:
	/// A whole number from the first to the last, each equally likely.
	using Chance = std::function<int(int first, int last)>;

	Lights(const LightMemory &board, Chance chance);

	/// Begins with the first stage.
	void deal();
	/// Nothing has been pressed yet, and the order is another one.
	void shuffle();
	/// The cell that lights up at that place of the order, counted from 1.
	int shown(int place) const { return order[place - 1]; }
	/// Whether that was the next cell. The last one of a stage lights a lamp.
	bool press(int cell);
	bool isStageOver() const { return pressed == board.shown; }
	int lamps() const { return lit; }
	bool isSolved() const { return lit == board.stages; }

private:
	const LightMemory &board;
	Chance chance;
	std::vector<int> order;
	int pressed = 0;
	int lit = 0;
};

}
