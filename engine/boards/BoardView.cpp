#include "engine/boards/BoardView.h"

#include "engine/boards/Direction.h"

#include <utility>

namespace engine {

static constexpr double settleMs = 100;

void BoardView::deal()
{
	step.cancel();
	isSettling = false;
	scenes.enabletrue();
	dealPieces();
	if (std::exchange(isWon, false))
		listen();
}

void BoardView::offerArrows(const char *family, bool canMove) const
{
	for (const Direction direction : allDirections)
		part(family, int(direction)).glide({.alpha = canMove ? 1 : 0.35}, 0.2);
}

void BoardView::moveFor(double milliseconds, stage::Action done)
{
	scenes.enablefalse();
	later(milliseconds, [this, done = std::move(done)] {
		scenes.enabletrue();
		done();
	});
}

void BoardView::settle()
{
	isSettling = true;
	later(settleMs, [] {});
}

void BoardView::refuse()
{
	moveFor(settleMs, [] {});
}

void BoardView::later(double milliseconds, stage::Action action)
{
	step.cancel();
	step = clip.after(milliseconds, [this, action = std::move(action)] {
		isSettling = false;
		action();
	});
}

void BoardView::checkWin()
{
	if (isWon || !solved || !isSolved())
		return;
	isWon = true;
	for (const stage::Clip &part : std::exchange(answering, {})) {
		part.onPress(nullptr);
		part.onTap(nullptr);
	}
	solved(isSettling ? settleMs : 0);
}

std::unique_ptr<BoardView> showBoard(const Board &board, BoardScene scene)
{
	std::unique_ptr<BoardView> view =
		std::visit([&](const auto &kind) { return viewOf(kind, std::move(scene)); }, board);
	view->deal();
	return view;
}

}
