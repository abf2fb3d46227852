#pragma once

#include <utility>
#include <vector>

namespace engine {

/// A figure to be drawn in one stroke, each line once.
struct StrokePath {
	int nodes = 0;
	std::vector<std::pair<int, int>> lines;
	int from = 0;
	int to = 0;
};

/// The figure as far as a player's token has drawn it.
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

}
