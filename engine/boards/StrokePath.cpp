/*
 * Follows a token over the lines of a figure: lineTo finds a free line in either direction, goTo
 * uses it up, and the figure is solved when no line is left and the token stands at its end.
 */
#include "engine/boards/StrokePath.h"

#include <algorithm>

namespace engine {

void Stroke::deal()
{
	at = board.from;
	drawn.assign(board.lines.size(), false);
}

int Stroke::lineTo(int node) const
{
	for (std::size_t line = 0; line < board.lines.size(); ++line) {
		const auto [one, other] = board.lines[line];
		if (!drawn[line] && ((one == at && other == node) || (one == node && other == at)))
			return int(line) + 1;
	}
	return 0;
}

void Stroke::goTo(int node)
{
	// Needs a free line to that node, and must come before the token moves, since lineTo searches
	// from there.
	drawn[lineTo(node) - 1] = true;
	at = node;
}

bool Stroke::isSolved() const
{
	return at == board.to && std::all_of(drawn.begin(), drawn.end(), [](bool line) { return line; });
}

}
