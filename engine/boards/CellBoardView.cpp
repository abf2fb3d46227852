#include "engine/boards/BoardView.h"

namespace engine {

namespace {

/// Shows cells as clips that glide to each other's place, or turn to each other's angle, and then show each other's
/// face.
class CellBoardView : public BoardView {
public:
	CellBoardView(const CellBoard &board, BoardScene scene) : BoardView(std::move(scene)), board(board), cells(board)
	{
		for (int number = 1; number <= int(board.start.size()); ++number)
			homes.push_back({cell(number).at(), cell(number).rotation()});
		// What can be touched looks so, even while the board waits for its clue.
		for (int number = 1; number <= cells.touchable(); ++number)
			cell(number).onTap([] {});
		for (std::size_t wheel = 1; wheel <= board.wheels.size(); ++wheel)
			part("n", int(wheel)).onTap([] {});
	}

	void listen() override;

private:
	struct Home {
		stage::Point at;
		double angle;
	};

	void dealPieces() override;
	bool isSolved() const override { return cells.isSolved(); }

	stage::Clip cell(int number) const { return part("i", number); }
	/// On a wheel, what stays upright however the cell turns.
	stage::Clip rider(int number) const { return cell(number).find("rider"); }
	void showFaces() const;
	void showWaysInto(int number, bool isGap) const;
	void touch(int number);
	void choose(int number);
	void swapWith(int number);
	void slide(int number);
	void turn(std::size_t wheel);
	void glide(int number, int to) const;

	const CellBoard &board;
	Cells cells;
	std::vector<Home> homes;
	/// The chosen cell; 0 for none.
	int chosen = 0;
};

void CellBoardView::listen()
{
	const bool slides = board.swap == CellBoard::Swap::slide;
	for (int number = 1; number <= int(homes.size()); ++number)
		cell(number).touchAsOne(true);
	for (int number = 1; number <= cells.touchable(); ++number)
		untilWon(cell(number)).onTap([=, this] { slides ? slide(number) : touch(number); });
	for (std::size_t wheel = 0; wheel < board.wheels.size(); ++wheel)
		untilWon(part("n", int(wheel) + 1)).onTap([this, wheel] { turn(wheel); });
}

void CellBoardView::dealPieces()
{
	cells.deal();
	if (!board.keepsChoice)
		choose(0);
	showFaces();
}

/// Puts every cell in its place with the face it has now.
void CellBoardView::showFaces() const
{
	for (int number = 1; number <= int(homes.size()); ++number) {
		cell(number).moveTo(homes[number - 1].at);
		cell(number).rotateTo(homes[number - 1].angle);
		cell(number).goTo(cells.face(number));
		rider(number).rotateTo(-homes[number - 1].angle);
		rider(number).goTo(cells.face(number));
		showWaysInto(number, cells.isEmpty(number));
	}
}

/// Shining rails lead into a gap, and arcs where pieces may leap over others.
void CellBoardView::showWaysInto(int number, bool isGap) const
{
	clip.find("rails" + std::to_string(number)).goTo(isGap ? 2 : 1);
	const stage::Clip arcs = clip.find("leaps" + std::to_string(number));
	arcs.goTo(isGap ? 2 : 1);
	if (isGap)
		arcs.toTop();
}

void CellBoardView::touch(int number)
{
	if (!isReady())
		return;
	const bool hops = board.swap == CellBoard::Swap::hop;
	if (!chosen) {
		if (!hops || !cells.isEmpty(number))
			choose(number);
	} else if (hops && !cells.isEmpty(number)) {
		choose(0);
	} else if (cells.maySwap(chosen, number)) {
		swapWith(number);
	} else {
		choose(0);
		refuse();
	}
}

void CellBoardView::choose(int number)
{
	for (int other = 1; other <= int(homes.size()); ++other)
		cell(other).noGlow();
	chosen = number;
	if (chosen)
		cell(chosen).glow({});
}

void CellBoardView::swapWith(int number)
{
	cell(number).glow({});
	cell(chosen).toTop();
	glide(number, chosen);
	glide(chosen, number);
	// The pair rests as long as it moved, so that the eye can follow.
	moveFor(2000 * board.seconds, [this, number] {
		cells.swap(chosen, number);
		choose(0);
		showFaces();
		settle();
		checkWin();
	});
}

void CellBoardView::slide(int number)
{
	const int gap = cells.gapBeside(number);
	if (!isReady() || !gap)
		return;
	cell(number).glow({});
	cell(number).toTop();
	showWaysInto(gap, false);
	glide(gap, number);
	glide(number, gap);
	moveFor(1000 * board.seconds, [this, number, gap] {
		cells.swap(number, gap);
		cell(number).noGlow();
		showFaces();
		checkWin();
	});
}

void CellBoardView::turn(std::size_t wheel)
{
	const auto &ring = board.wheels[wheel];
	for (std::size_t place = 0; place < ring.size(); ++place)
		glide(ring[place], ring[(place + 1) % ring.size()]);
	moveFor(1000 * board.seconds, [this, wheel] {
		cells.turn(wheel);
		showFaces();
		checkWin();
	});
}

void CellBoardView::glide(int number, int to) const
{
	const auto &[at, angle] = homes[to - 1];
	cell(number).glide({.x = at.x, .y = at.y, .rotation = angle}, board.seconds);
	rider(number).glide({.rotation = -angle}, board.seconds);
}

}

std::unique_ptr<BoardView> viewOf(const CellBoard &board, BoardScene scene)
{
	return std::make_unique<CellBoardView>(board, std::move(scene));
}

}
