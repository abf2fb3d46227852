#include "engine/boards/CellsView.h"

namespace engine {

static constexpr double settleMs = 100;

CellsView::CellsView(const CellBoard &board, stage::Clip clip, LevelStage &scenes, bool isArmed, stage::Action solved)
	: board(board), cells(board), clip(clip), scenes(scenes), solved(std::move(solved))
{
	for (int number = 1; number <= int(board.start.size()); ++number)
		homes.push_back(cell(number).at());
	deal();
	if (!isArmed)
		return;
	for (int number = 1; number <= cells.touchable(); ++number)
		cell(number).onTap([this, number] { touch(number); });
	for (std::size_t wheel = 0; wheel < board.wheels.size(); ++wheel)
		clip["n" + std::to_string(wheel + 1)].onTap([this, wheel] { turn(wheel); });
}

void CellsView::deal()
{
	cells.deal();
	cancel();
	showFaces();
}

void CellsView::showFaces()
{
	for (int number = 1; number <= int(homes.size()); ++number) {
		cell(number).moveTo(homes[number - 1]);
		cell(number).goTo(cells.face(number));
	}
}

void CellsView::touch(int number)
{
	if (isBusy || isWon)
		return;
	const bool hops = board.swap == CellBoard::Swap::hop;
	if (!chosen) {
		if (cells.isEmpty(number))
			return;
		chosen = number;
		cell(number).glow({});
		return;
	}
	if (hops && !cells.isEmpty(number)) {
		cancel();
		return;
	}
	swapWith(number);
}

void CellsView::cancel()
{
	for (int number = 1; number <= int(homes.size()); ++number)
		cell(number).noGlow();
	chosen = 0;
	isBusy = false;
}

void CellsView::swapWith(int number)
{
	if (!cells.maySwap(chosen, number)) {
		refuse();
		return;
	}
	isBusy = true;
	scenes.enablefalse();
	const stage::Clip from = cell(chosen);
	const stage::Clip to = cell(number);
	to.glow({});
	from.toTop();
	from.glide({.x = homes[number - 1].x, .y = homes[number - 1].y}, board.seconds);
	to.glide({.x = homes[chosen - 1].x, .y = homes[chosen - 1].y}, board.seconds);
	// The pair rests as long as it moved, so that the eye can follow.
	clip.after(2000 * board.seconds, [this, number] {
		cells.swap(chosen, number);
		showFaces();
		cancel();
		isBusy = true;
		scenes.enabletrue();
		clip.after(settleMs, [this] { cancel(); });
		checkfun();
	});
}

/// These two can't change places.
void CellsView::refuse()
{
	cancel();
	isBusy = true;
	scenes.enablefalse();
	clip.after(settleMs, [this] {
		isBusy = false;
		scenes.enabletrue();
	});
}

void CellsView::turn(std::size_t wheel)
{
	if (isWon)
		return;
	scenes.enablefalse();
	const auto &ring = board.wheels[wheel];
	for (std::size_t place = 0; place < ring.size(); ++place) {
		const stage::Point next = homes[ring[(place + 1) % ring.size()] - 1];
		cell(ring[place]).glide({.x = next.x, .y = next.y}, board.seconds);
	}
	clip.after(1000 * board.seconds, [this, wheel] {
		cells.turn(wheel);
		showFaces();
		scenes.enabletrue();
		checkfun();
	});
}

void CellsView::checkfun()
{
	if (isWon || !cells.isSolved())
		return;
	isWon = true;
	solved();
}

}
