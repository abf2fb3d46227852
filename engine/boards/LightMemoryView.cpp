#include "engine/boards/BoardView.h"

namespace engine {

namespace {

enum LightFrame { dark = 1, shining = 2 };
/// One more cell lights up when the others have been shown. It only says that it is the player's turn.
constexpr double turnMs = 200;

/// Shows the cells `i1` and so on and the lamps `l1` and so on.
class LightMemoryView : public BoardView {
public:
	LightMemoryView(const LightMemory &board, BoardScene scene)
		: BoardView(std::move(scene)), board(board),
		  lights(board, [this](int first, int last) { return scenes.stage.random(first, last); })
	{
	}

	void listen() override { isListening = true; }

private:
	void dealPieces() override
	{
		lights.deal();
		showLamps();
		showOrder();
	}
	bool isSolved() const override { return lights.isSolved(); }

	/// Shows the cells one after the other. Until it is done, nobody may press them.
	void showOrder()
	{
		offerCells(false);
		darken();
		later(board.shownMs, [this] { show(1); });
	}

	void show(int place)
	{
		darken();
		part("i", lights.shown(place)).goTo(shining);
		if (place <= board.shown) {
			later(board.shownMs, [this, place] { show(place + 1); });
			return;
		}
		offerCells(isListening);
		later(turnMs, [this] { darken(); });
	}

	void offerCells(bool isPlayersTurn)
	{
		for (int cell = 1; cell <= board.cells; ++cell)
			part("i", cell).onPress(isPlayersTurn ? [this, cell] { press(cell); } : stage::Action());
	}

	void press(int cell)
	{
		const bool isRight = lights.press(cell);
		if (isRight)
			part("i", cell).goTo(shining);
		if (isRight && !lights.isStageOver())
			return;
		showLamps();
		offerCells(false);
		checkWin();
		if (isReady()) {
			lights.shuffle();
			showOrder();
		}
	}

	void darken() const
	{
		for (int cell = 1; cell <= board.cells; ++cell)
			part("i", cell).goTo(dark);
	}
	void showLamps() const
	{
		for (int lamp = 1; lamp <= board.stages; ++lamp)
			part("l", lamp).goTo(lamp <= lights.lamps() ? shining : dark);
	}

	const LightMemory &board;
	Lights lights;
	bool isListening = false;
};

}

std::unique_ptr<BoardView> viewOf(const LightMemory &board, BoardScene scene)
{
	return std::make_unique<LightMemoryView>(board, std::move(scene));
}

}
