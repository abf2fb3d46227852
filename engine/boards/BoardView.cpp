#include "engine/boards/BoardView.h"

#include <cmath>
#include <utility>

namespace engine {

static constexpr double settleMs = 100;

void BoardView::deal()
{
	step.cancel();
	clip.lockTouches(false);
	scenes.enabletrue();
	dealPieces();
}

void BoardView::offerArrows(const char *family, bool canMove) const
{
	for (const Way way : allWays)
		part(family, int(way)).glide({.alpha = canMove ? 1 : 0.35}, 0.2);
}

void BoardView::onPull(int places, std::function<void(int from, int to)> action)
{
	for (int number = 1; number <= places; ++number)
		for (const stage::Clip &place : {part("i", number), plate(number)})
			place.onPress([this, number] { pressed = number; });
	clip.onRelease([=, this, action = std::move(action)](const stage::Touch &touch) {
		const int from = std::exchange(pressed, 0);
		for (int number = 1; from && touch.target && number <= places; ++number)
			if (number != from && (part("i", number) == touch.target || plate(number) == touch.target))
				action(from, number);
	});
}

void BoardView::onSwipe(std::function<void(Way way)> action)
{
	clip.onRelease([this, action = std::move(action)](const stage::Touch &touch) {
		const std::optional<stage::Point> from = std::exchange(grip, {});
		if (!from || touch.lost)
			return;
		constexpr double slack = 20;
		const double across = scenes.stage.finger().x - from->x;
		const double along = scenes.stage.finger().y - from->y;
		if (std::hypot(across, along) < slack)
			return;
		if (std::abs(across) > std::abs(along))
			action(across > 0 ? Way::right : Way::left);
		else
			action(along > 0 ? Way::down : Way::up);
	});
}

void BoardView::comeAlong(stage::Clip piece, stage::Point from)
{
	const stage::Point home = piece.at();
	piece.toTop();
	piece.moveTo(from);
	piece.glide({.x = home.x, .y = home.y}, 0.1);
}

void BoardView::moveFor(double milliseconds, stage::Action done)
{
	scenes.enablefalse();
	later(milliseconds, [this, done = std::move(done)] {
		scenes.enabletrue();
		done();
		scenes.stage.catchUp();
	});
}

void BoardView::settle()
{
	later(settleMs, [this] {
		clip.lockTouches(false);
		scenes.stage.catchUp();
	});
	clip.lockTouches(true);
}

void BoardView::refuse()
{
	moveFor(settleMs, [] {});
}

void BoardView::later(double milliseconds, stage::Action action)
{
	step.cancel();
	clip.lockTouches(false);
	step = clip.after(milliseconds, std::move(action));
}

void BoardView::checkWin()
{
	if (isWon || !solved || !isSolved())
		return;
	isWon = true;
	solved();
}

std::unique_ptr<BoardView> showBoard(const Board &board, BoardScene scene)
{
	std::unique_ptr<BoardView> view = std::visit(
		[&](const auto &kind) -> std::unique_ptr<BoardView> { return viewOf(kind, std::move(scene)); }, board);
	view->deal();
	return view;
}

}
