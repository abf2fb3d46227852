#include "engine/boards/BoardView.h"

#include <optional>

namespace engine {

namespace {

/// Fields show at less than half the size that they are drawn in, which leaves 6 points of the blur.
constexpr stage::Glow chosenGlow = {.colour = 0xFF0000, .blur = 14, .strength = 2, .isInner = true};
/// A piece sets off so long after its arrow was pressed.
constexpr double startMs = 300;

/// Shows the cells, and the arrows `h1` to `h4` that send the chosen piece off.
class SlidingPiecesView : public BoardView {
public:
	SlidingPiecesView(const SlidingPieces &board, BoardScene scene)
		: BoardView(std::move(scene)), board(board), pieces(board)
	{
		for (int number = 1; number <= count(); ++number)
			homes.push_back(cell(number).at());
	}

	void listen() override
	{
		for (int number = 1; number <= count(); ++number)
			untilWon(cell(number)).onPress([this, number] { touch(number); });
	}

private:
	void dealPieces() override;
	bool isSolved() const override { return pieces.isSolved(); }

	int count() const { return int(pieces.places().size()); }
	stage::Clip cell(int number) const;
	void touch(int number);
	void choose(int number);
	void send(Direction direction);
	void step();

	const SlidingPieces &board;
	Pieces pieces;
	std::vector<stage::Point> homes;
	/// The cell of the chosen piece; 0 for none.
	int chosen = 0;
	/// The arrow that was pressed last.
	std::optional<Direction> heading;
};

stage::Clip SlidingPiecesView::cell(int number) const
{
	std::string name = board.cellName;
	return clip[name.replace(name.find('#'), 1, std::to_string(number))];
}

void SlidingPiecesView::dealPieces()
{
	choose(0);
	heading.reset();
	pieces.deal();
	for (int number = 1; number <= count(); ++number) {
		cell(number).moveTo(homes[number - 1]);
		cell(number).goTo(pieces.face(number));
	}
}

void SlidingPiecesView::touch(int number)
{
	if (!isReady())
		return;
	if (!pieces.isEmpty(number)) {
		for (int other = 1; other <= count(); ++other)
			cell(other).noGlow();
		choose(number);
	}
	for (const Direction direction : allDirections)
		part("h", int(direction)).onPress([this, direction] { send(direction); });
}

/// The cells that a piece has left go on glowing, so that its way can be seen until a piece is touched again.
void SlidingPiecesView::choose(int number)
{
	chosen = number;
	if (chosen)
		cell(chosen).glow(chosenGlow);
	offerArrows("h", chosen);
}

void SlidingPiecesView::send(Direction direction)
{
	for (const Direction other : allDirections)
		part("h", int(other)).noGlow();
	part("h", int(direction)).glow(chosenGlow);
	heading = direction;
	if (chosen && isReady())
		clip.after(startMs, [this] { step(); });
}

/// Goes on to the next cell, until there is none. Each press of an arrow brings steps of its own.
void SlidingPiecesView::step()
{
	if (!chosen || !heading)
		return;
	const int from = chosen;
	const int to = pieces.next(from, *heading);
	if (!to) {
		scenes.enabletrue();
		checkWin();
		return;
	}
	scenes.enablefalse();
	pieces.move(from, to);
	cell(from).goTo(pieces.face(from));
	cell(to).goTo(pieces.face(to));
	choose(to);
	const double milliseconds = heading == Direction::left ? 200 : 300;
	cell(to).toTop();
	cell(to).moveTo(homes[from - 1]);
	cell(to).glide({.x = homes[to - 1].x, .y = homes[to - 1].y}, milliseconds / 1000, stage::Ease::linear);
	clip.after(milliseconds, [this] { step(); });
}

}

std::unique_ptr<BoardView> viewOf(const SlidingPieces &board, BoardScene scene)
{
	return std::make_unique<SlidingPiecesView>(board, std::move(scene));
}

}
