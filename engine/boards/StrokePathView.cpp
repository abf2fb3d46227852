/*
 * Lets a player draw the figure by touching the token and then a node beside it. touch decides
 * between choosing, drawing and refusing, and drawTo shows the move first and tells the stroke of
 * it only when the time is up. Whatever the clips did in between, showAll then sets them from the
 * stroke again.
 */
#include "engine/boards/BoardView.h"

namespace engine {

namespace {

enum NodeFrame { withToken = 1, withoutToken = 2 };
enum LineFrame { drawnLine = 1, freeLine = 2 };

/// Shows the nodes `i1` and so on, one of them with the token, and the lines `l1` and so on as they are drawn.
class StrokePathView : public BoardView {
public:
	StrokePathView(const StrokePath &board, BoardScene scene) : BoardView(std::move(scene)), board(board), stroke(board)
	{
		// Taken while the nodes are still where they were drawn; a glide later moves the node's
		// own clip away.
		for (int number = 1; number <= board.nodes; ++number)
			homes.push_back(node(number).at());
	}

	void listen() override
	{
		for (int number = 1; number <= board.nodes; ++number)
			untilWon(node(number)).onTap([this, number] { touch(number); });
	}

private:
	void dealPieces() override;
	bool isSolved() const override { return stroke.isSolved(); }

	stage::Clip node(int number) const { return part("i", number); }
	void showAll() const;
	void touch(int number);
	void choose(bool chosen);
	void drawTo(int number);

	const StrokePath &board;
	Stroke stroke;
	std::vector<stage::Point> homes;
	/// The token has been touched and is about to go somewhere.
	bool isChosen = false;
};

void StrokePathView::dealPieces()
{
	choose(false);
	stroke.deal();
	showAll();
}

void StrokePathView::showAll() const
{
	for (int number = 1; number <= board.nodes; ++number) {
		node(number).moveTo(homes[number - 1]);
		node(number).goTo(number == stroke.token() ? withToken : withoutToken);
	}
	for (int line = 1; line <= int(board.lines.size()); ++line)
		part("l", line).goTo(stroke.isDrawn(line) ? drawnLine : freeLine);
}

void StrokePathView::touch(int number)
{
	if (!isReady())
		return;
	if (number == stroke.token()) {
		// A second touch on the token lets it go again.
		choose(!isChosen);
	} else if (isChosen && stroke.lineTo(number)) {
		// Only a chosen token with a free line to the node gets here, which drawTo and goTo rely
		// on.
		drawTo(number);
	} else if (isChosen) {
		// No free line leads there, so the choice is lost too and the token has to be touched
		// again.
		choose(false);
		refuse();
	}
}

// Choosing lights the token's node alone, but letting go clears every node, because drawTo lights
// the target as well.
void StrokePathView::choose(bool chosen)
{
	isChosen = chosen;
	if (chosen)
		node(stroke.token()).glow({});
	else
		for (int number = 1; number <= board.nodes; ++number)
			node(number).noGlow();
}

void StrokePathView::drawTo(int number)
{
	// The line is shown as drawn at once, while the stroke still counts it as free until the move
	// ends.
	part("l", stroke.lineTo(number)).goTo(drawnLine);
	node(number).glow({});
	const stage::Clip token = node(stroke.token());
	token.toTop();
	token.glide({.x = homes[number - 1].x, .y = homes[number - 1].y}, 0.2);
	// The glide takes 200 ms of these 700, so the token rests on its target for half a second
	// before the move counts.
	moveFor(700, [this, number] {
		choose(false);
		// showAll and the check for a win read the stroke, so it has to be up to date before them.
		stroke.goTo(number);
		showAll();
		settle();
		checkWin();
	});
}

}

std::unique_ptr<BoardView> viewOf(const StrokePath &board, BoardScene scene)
{
	return std::make_unique<StrokePathView>(board, std::move(scene));
}

}
