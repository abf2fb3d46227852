#include "engine/boards/BoardView.h"

namespace engine {

namespace {

/// Moves the clip `player` while one of the arrows `S1` to `S4` is held.
class ArrowMazeView : public BoardView {
public:
	ArrowMazeView(const ArrowMaze &board, BoardScene scene) : BoardView(std::move(scene)), maze(board) {}

	void listen() override
	{
		for (int number = 1; number <= 4; ++number) {
			const stage::Clip arrow = part("S", number);
			untilWon(arrow).onPress([this, direction = Maze::arrows[number - 1]] {
				clip.onEveryFrame([this, direction] { go(direction); });
			});
			arrow.onRelease([this] { rest(); });
		}
	}

private:
	void dealPieces() override
	{
		rest();
		maze.deal();
		clip["player"].show();
		clip["player"].moveTo(maze.piece());
	}
	bool isSolved() const override { return maze.isSolved(); }

	void go(Direction direction)
	{
		if (!maze.isSolved()) {
			maze.go(direction);
			clip["player"].moveTo(maze.piece());
			return;
		}
		rest();
		clip["player"].hide();
		checkWin();
	}
	void rest() const { clip.onEveryFrame({}); }

	Maze maze;
};

}

std::unique_ptr<BoardView> viewOf(const ArrowMaze &board, BoardScene scene)
{
	return std::make_unique<ArrowMazeView>(board, std::move(scene));
}

}
