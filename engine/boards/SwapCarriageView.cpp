#include "engine/boards/BoardView.h"

namespace engine {

namespace {

constexpr double liftSeconds = 0.7;
/// How far the carriage goes up to the cells.
constexpr double height = 100;

/// Shows the cells `q1` and so on, and the carriage `scorp` with the holders that follow them in number. `l1` and `l2`
/// send it to the left and to the right, `l3` lifts it.
class SwapCarriageView : public BoardView {
public:
	SwapCarriageView(const SwapCarriage &board, BoardScene scene)
		: BoardView(std::move(scene)), count(int(board.start.size())), carriage(board), low(clip["scorp"].at().y)
	{
	}

	void listen() override
	{
		untilWon(part("l", 1)).onTap([this] { go(-1); });
		untilWon(part("l", 2)).onTap([this] { go(1); });
		untilWon(part("l", 3)).onTap([this] { lift(); });
	}

private:
	void dealPieces() override
	{
		carriage.deal();
		clip["scorp"].moveTo({placeAbove(), low});
		showFaces();
	}
	bool isSolved() const override { return carriage.isSolved(); }

	double placeAbove() const { return part("q", carriage.place()).at().x; }

	void showFaces() const
	{
		for (int cell = 1; cell <= count; ++cell)
			part("q", cell).goTo(carriage.face(cell));
		for (int holder = 1; holder <= 2; ++holder)
			clip["scorp"]["q" + std::to_string(count + holder)].goTo(carriage.holder(holder));
	}

	void go(int by)
	{
		if (!isReady())
			return;
		carriage.go(by);
		clip["scorp"].glide({.x = placeAbove()}, 0.15);
	}

	void lift()
	{
		if (!isReady())
			return;
		clip["scorp"].glide({.y = low - height}, liftSeconds, stage::Ease::backOut);
		moveFor(1000 * liftSeconds, [this] {
			carriage.lift();
			showFaces();
			clip["scorp"].glide({.y = low}, liftSeconds, stage::Ease::backInOut);
			moveFor(1000 * liftSeconds, [this] { checkWin(); });
		});
	}

	const int count;
	Carriage carriage;
	const double low;
};

}

std::unique_ptr<BoardView> viewOf(const SwapCarriage &board, BoardScene scene)
{
	return std::make_unique<SwapCarriageView>(board, std::move(scene));
}

}
