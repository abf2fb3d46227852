#include "engine/boards/BoardView.h"

#include <optional>
#include <utility>

namespace engine {

namespace {

/// Moves the clip `player` while one of the arrows `S1` to `S4` is held, and on to where it can turn, so that a touch
/// is good for a whole corridor. It also follows a finger on the maze itself.
class ArrowMazeView : public BoardView {
public:
	ArrowMazeView(const ArrowMaze &board, BoardScene scene) : BoardView(std::move(scene)), maze(board) {}

	void listen() override
	{
		clip.onPress([this](const stage::Touch &touch) {
			if (touch.target == clip || touch.target == clip["end"])
				onEveryStep([this] { maze.follow(clip["player"].fromStage(scenes.stage.finger())); });
		});
		clip.onRelease([this](const stage::Touch &touch) {
			const std::optional<Way> way = std::exchange(held, {});
			rest();
			if (way && !touch.lost)
				goOnTo(maze.nextStop(*way));
		});
		for (int number = 1; number <= 4; ++number)
			part("S", number).onPress([this, way = Maze::arrows[number - 1]] {
				held = way;
				onEveryStep([this, way] { maze.go(way); });
			});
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

	void onEveryStep(stage::Action step)
	{
		clip.onEveryFrame([this, step = std::move(step)] {
			step();
			clip["player"].moveTo(maze.piece());
			if (!maze.isSolved())
				return;
			rest();
			clip["player"].hide();
			checkWin();
		});
	}
	void goOnTo(stage::Point stop)
	{
		onEveryStep([this, stop] {
			if (!maze.follow(stop))
				rest();
		});
	}
	void rest() const { clip.onEveryFrame({}); }

	Maze maze;
	std::optional<Way> held;
};

}

std::unique_ptr<BoardView> viewOf(const ArrowMaze &board, BoardScene scene)
{
	return std::make_unique<ArrowMazeView>(board, std::move(scene));
}

}
