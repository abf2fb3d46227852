/*
 * Keeps where the token stands and which lines are drawn, and shows both on the clip. A touch on
 * the token chooses it or lets it go; a touch on another node then looks for a free line and
 * either glides along it or refuses. The model only changes when the glide is over, and showAll
 * then sets every node and line from it. Until then isBusy holds back further touches.
 */
#include "engine/boards/Stroke.h"

#include <algorithm>

namespace engine {

namespace {

enum NodeFrame { withToken = 1, withoutToken = 2 };
enum LineFrame { drawnLine = 1, freeLine = 2 };
constexpr double settleMs = 100;

}

void Stroke::deal()
{
	at = board.from;
	drawn.assign(board.lines.size(), false);
}

int Stroke::lineTo(int node) const
{
	for (std::size_t line = 0; line < board.lines.size(); ++line) {
		const auto [one, other] = board.lines[line];
		// A line has no direction: with the token at 2, the pair 1, 2 leads to node 1 just as 2, 1
		// would.
		if (!drawn[line] && ((one == at && other == node) || (one == node && other == at)))
			return int(line) + 1;
	}
	return 0;
}

void Stroke::goTo(int node)
{
	// There must be a free line to the node, as 0 would give an index of -1. It is looked up from
	// where the token stands, so the token moves only afterwards.
	drawn[lineTo(node) - 1] = true;
	at = node;
}

bool Stroke::isSolved() const
{
	return at == board.to && std::all_of(drawn.begin(), drawn.end(), [](bool line) { return line; });
}

StrokeView::StrokeView(
	const StrokePath &board, stage::Clip clip, LevelStage &scenes, bool isArmed, stage::Action solved)
	: board(board), stroke(board), clip(clip), scenes(scenes), solved(std::move(solved))
{
	// The places are read before anything glides, as showAll brings the nodes back to them.
	for (int number = 1; number <= board.nodes; ++number)
		homes.push_back(node(number).at());
	showAll();
	if (!isArmed)
		return;
	for (int number = 1; number <= board.nodes; ++number)
		node(number).onTap([this, number] { touch(number); });
}

void StrokeView::deal()
{
	stroke.deal();
	choose(false);
	isBusy = false;
	showAll();
}

void StrokeView::showAll()
{
	for (int number = 1; number <= board.nodes; ++number) {
		node(number).moveTo(homes[number - 1]);
		node(number).goTo(number == stroke.token() ? withToken : withoutToken);
	}
	for (int line = 1; line <= int(board.lines.size()); ++line)
		clip["l" + std::to_string(line)].goTo(stroke.isDrawn(line) ? drawnLine : freeLine);
}

void StrokeView::choose(bool chosen)
{
	isChosen = chosen;
	if (chosen)
		node(stroke.token()).glow({});
	else
		node(stroke.token()).noGlow();
}

void StrokeView::touch(int number)
{
	if (isBusy || stroke.isSolved())
		return;
	if (number == stroke.token()) {
		choose(!isChosen);
		return;
	}
	if (!isChosen)
		return;
	const int line = stroke.lineTo(number);
	if (!line) {
		refuse();
		return;
	}
	// A second touch during the glide would start from a token that the model hasn't moved yet.
	isBusy = true;
	scenes.enablefalse();
	clip["l" + std::to_string(line)].goTo(drawnLine);
	const stage::Clip token = node(stroke.token());
	token.toTop();
	token.glide({.x = homes[number - 1].x, .y = homes[number - 1].y}, 0.2);
	clip.after(700, [this, number] {
		// The glow is taken from the node where the token stands, so this comes before the token
		// goes on.
		choose(false);
		stroke.goTo(number);
		// The clip that glided was the old node itself. It goes back home, and the token now shows
		// as a frame of the node it reached.
		showAll();
		scenes.enabletrue();
		// Touches stay shut out for another 100 ms after the scenes are enabled.
		clip.after(settleMs, [this] { isBusy = false; });
		if (stroke.isSolved())
			solved();
	});
}

/// There is no free line that way.
void StrokeView::refuse()
{
	isBusy = true;
	scenes.enablefalse();
	choose(false);
	clip.after(settleMs, [this] {
		isBusy = false;
		scenes.enabletrue();
	});
}

}
