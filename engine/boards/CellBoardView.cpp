#include "engine/DrawnLine.h"
#include "engine/VainTouch.h"
#include "engine/boards/BoardView.h"

#include <algorithm>

namespace engine {

namespace {

/// Wide enough to shine past the rim of a socket.
constexpr stage::Glow chosenGlow = {.blur = 24};

/// Shows cells as clips that glide to each other's place, or turn to each other's angle, and then show each other's
/// face.
class CellBoardView : public BoardView {
public:
	CellBoardView(const CellBoard &board, BoardScene scene) : BoardView(std::move(scene)), board(board), cells(board)
	{
		for (int number = 1; number <= int(board.start.size()); ++number)
			homes.push_back({cell(number).at(), cell(number).rotation(), cell(number).bounds()});
	}

	void listen() override;

private:
	struct Home {
		stage::Point at;
		double angle;
		/// On the stage.
		stage::Rect box;
	};

	void dealPieces() override;
	bool isSolved() const override { return cells.isSolved(); }

	stage::Clip cell(int number) const { return part("i", number); }
	/// On a wheel, what stays upright however the cell turns.
	stage::Clip rider(int number) const { return cell(number).find("rider"); }
	void showFaces() const;
	/// Shining rails lead into a gap, and arcs where pieces may leap over others.
	void showWaysInto(int number, bool isGap) const;
	void touch(int number);
	void choose(int number);
	/// A piece makes one move after the other.
	void go(int number, const std::vector<Cells::Move> &moves);
	void slide(int number);
	void pull(int number, int to);
	void turn(std::size_t wheel, std::size_t steps);
	void glide(int number, int to) const;
	void offerGaps();
	void showThatGapsMove();
	void leadGap();
	void moveGapTo(stage::Point place);

	const CellBoard &board;
	Cells cells;
	std::vector<Home> homes;
	/// The chosen cell; 0 for none.
	int chosen = 0;
	/// The gap that a finger drags or has dragged; 0 for none.
	int held = 0;
	DrawnLine line;
};

void CellBoardView::listen()
{
	const bool slides = board.swap == CellBoard::Swap::slide;
	for (int number = 1; number <= int(homes.size()); ++number)
		cell(number).touchAsOne(true);
	for (int number = 1; number <= cells.touchable(); ++number)
		cell(number).onTap([=, this] { slides ? slide(number) : touch(number); });
	onPull(int(homes.size()), [this](int from, int to) { pull(from, to); });
	if (slides || board.swap == CellBoard::Swap::hop)
		offerGaps();
	if (slides)
		later(3000, [this] { showThatGapsMove(); });
	for (std::size_t wheel = 0; wheel < board.wheels.size(); ++wheel) {
		part("n", int(wheel) + 1).onTap([this, wheel] { turn(wheel, 1); });
		clip.find("back" + std::to_string(wheel + 1)).onTap([this, wheel] {
			turn(wheel, board.wheels[wheel].size() - 1);
		});
	}
}

void CellBoardView::dealPieces()
{
	cells.deal();
	if (!board.keepsChoice)
		choose(0);
	showFaces();
}

/// Puts every cell in its place with the face it has now, and says which lines add up.
void CellBoardView::showFaces() const
{
	for (int number = 1; number <= int(homes.size()); ++number) {
		cell(number).moveTo(homes[number - 1].at);
		cell(number).rotateTo(homes[number - 1].angle);
		cell(number).goTo(cells.face(number));
		rider(number).rotateTo(-homes[number - 1].angle);
		rider(number).goTo(cells.face(number));
		lightHome(number, cells.face(number) == board.goal[number - 1]);
		showWaysInto(number, cells.isEmpty(number));
	}
	for (std::size_t line = 0; line < board.lines.size(); ++line)
		part("sum", int(line) + 1).goTo(cells.addsUp(board.lines[line]) ? 2 : 1);
}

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
	} else if (const auto swaps = cells.swapsTo(chosen, number); swaps.size() == 1 || (hops && !swaps.empty())) {
		go(chosen, swaps);
	} else {
		choose(0);
		giveWay({{cell(number), homes[number - 1].at}});
		refuse();
	}
}

void CellBoardView::choose(int number)
{
	for (int other = 1; other <= int(homes.size()); ++other)
		cell(other).noGlow();
	chosen = number;
	if (!chosen)
		return;
	cell(chosen).glow(chosenGlow);
	// Those that it can change places with shine a little.
	for (int other = 1; other <= int(homes.size()) && board.swap == CellBoard::Swap::neighbours; ++other)
		if (cells.maySwap(chosen, other))
			cell(other).glow({.colour = 0xFFE08A, .blur = 5});
}

void CellBoardView::go(int number, const std::vector<Cells::Move> &moves)
{
	const Cells::Move &move = moves.front();
	const auto &ring = move.steps ? board.wheels[move.wheel] : std::vector<int>();
	for (std::size_t place = 0; place < ring.size(); ++place)
		glide(ring[place], ring[(place + move.steps) % ring.size()]);
	if (!move.steps) {
		choose(number);
		cell(move.to).glow(chosenGlow);
		cell(number).toTop();
		glide(move.to, number);
		glide(number, move.to);
	}
	// At its goal a pair rests as long as it moved, so that the eye can follow.
	const bool rests = !move.steps && moves.size() == 1;
	const double milliseconds = (rests ? 2000 : 1000) * board.seconds;
	moveFor(milliseconds, [=, this, further = std::vector(moves.begin() + 1, moves.end())] {
		cells.make(number, move);
		if (!move.steps) {
			choose(0);
			settle();
		}
		showFaces();
		checkWin();
		if (!further.empty() && isReady())
			go(move.to, further);
	});
}

/// Dragging a piece to another cell is as good as touching all on its way there. Wheels turn along with one of
/// their pieces, also backwards: that is as good as turning them on until it is there.
void CellBoardView::pull(int number, int to)
{
	if (!isReady() || held)
		return;
	if (board.swap == CellBoard::Swap::slide) {
		if (std::ranges::count(cells.wayToGap(number), to))
			return slide(number);
	} else if (const auto moves = cells.movesTo(number, to); !moves.empty()) {
		return go(number, moves);
	}
	giveWay({{cell(number), homes[number - 1].at}});
}

void CellBoardView::slide(int number)
{
	const std::vector<int> way = cells.wayToGap(number);
	if (!isReady() || way.empty())
		return;
	cell(number).glow(chosenGlow);
	showWaysInto(way.back(), false);
	glide(way.back(), number);
	for (std::size_t place = way.size(); place > 0; --place) {
		const int piece = place > 1 ? way[place - 2] : number;
		cell(piece).toTop();
		glide(piece, way[place - 1]);
	}
	moveFor(1000 * board.seconds, [this, number, way] {
		cells.push(number, way);
		cell(number).noGlow();
		showFaces();
		checkWin();
	});
}

void CellBoardView::turn(std::size_t wheel, std::size_t steps)
{
	if (isReady())
		go(0, {{0, wheel, steps}});
}

/// A gap comes along with the finger that drags it. Each piece that it meets moves over behind it, as if touched.
void CellBoardView::offerGaps()
{
	clip.onPress([this](const stage::Touch &touch) {
		held = 0;
		for (int number = 1; number <= int(homes.size()); ++number)
			if (isReady() && touch.target == cell(number) && cells.isEmpty(number))
				held = number;
		line.begin(scenes.stage.finger());
		if (held)
			clip.onEveryFrame([this] { leadGap(); });
	});
	for (int number = 1; number <= int(homes.size()); ++number)
		cell(number).onRelease([this] {
			leadGap();
			clip.onEveryFrame({});
		});
}

/// If nothing has been touched yet, the gap sets out towards a piece, as if a finger dragged it, and thinks better of
/// it.
void CellBoardView::showThatGapsMove()
{
	for (int number = 1; number <= cells.touchable() && !held; ++number)
		for (int gap = 1; gap <= int(homes.size()); ++gap) {
			if (!cells.isEmpty(gap) || !cells.maySwap(number, gap))
				continue;
			const stage::Point home = homes[gap - 1].at;
			const stage::Point piece = homes[number - 1].at;
			const stage::Point aside = {(piece.x - home.x) * 0.3, (piece.y - home.y) * 0.3};
			cell(gap).toTop();
			cell(gap).glide({.x = home.x + aside.x, .y = home.y + aside.y}, 0.4, stage::Ease::quadOut,
				[home, clip = cell(gap)] { clip.glide({.x = home.x, .y = home.y}, 0.4, stage::Ease::backOut); });
			return;
		}
}

void CellBoardView::leadGap()
{
	if (!held)
		return;
	line.follow(scenes.stage.finger(), [this](stage::Point place) {
		moveGapTo(place);
		return held > 0;
	});
}

void CellBoardView::moveGapTo(stage::Point place)
{
	for (int number = 1; number <= cells.touchable(); ++number) {
		if (!cells.maySwap(number, held) || !homes[number - 1].box.contains(place))
			continue;
		choose(0);
		cells.swap(number, held);
		showFaces();
		comeAlong(cell(held), homes[number - 1].at);
		held = number;
		if (cells.isSolved()) {
			held = 0;
			moveFor(200, [this] { checkWin(); });
		}
		return;
	}
}

void CellBoardView::glide(int number, int to) const
{
	const Home &home = homes[to - 1];
	cell(number).glide({.x = home.at.x, .y = home.at.y, .rotation = home.angle}, board.seconds);
	rider(number).glide({.rotation = -home.angle}, board.seconds);
}

}

std::unique_ptr<BoardView> viewOf(const CellBoard &board, BoardScene scene)
{
	return std::make_unique<CellBoardView>(board, std::move(scene));
}

}
