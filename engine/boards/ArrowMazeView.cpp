#include "engine/boards/BoardView.h"

#include <optional>
#include <utility>

namespace engine {

namespace {

/// Moves the clip `player` while one of the arrows `S1` to `S4` is held, and on to where it can turn, so that a touch
/// is good for a whole corridor. Where it is to turn can be said before it is there. It also follows a finger on the
/// maze itself.
class ArrowMazeView : public BoardView {
public:
	ArrowMazeView(const ArrowMaze &board, BoardScene scene) : BoardView(std::move(scene)), maze(board) {}

	void listen() override
	{
		clip.onPress([this](const stage::Touch &touch) {
			if (touch.target != clip && touch.target != clip["end"])
				return;
			rest();
			onEveryStep([this] { maze.follow(clip["player"].fromStage(scenes.stage.finger())); });
		});
		clip.onRelease([this](const stage::Touch &touch) {
			const std::optional<Way> way = std::exchange(held, {});
			if (next)
				return;
			rest();
			if (way && !touch.lost)
				goOn(*way);
		});
		for (int number = 1; number <= 4; ++number)
			part("S", number).onPress([this, way = Maze::arrows[number - 1]] {
				held = way;
				if (heading && way != back(*heading))
					next = way;
				else
					steer(way);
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
	void steer(Way way)
	{
		rest();
		onEveryStep([this, way] { maze.go(way); });
	}
	void goOn(Way way)
	{
		heading = way;
		onEveryStep([this, stop = maze.nextStop(way)] {
			if (!maze.follow(stop))
				arrive();
		});
	}
	void arrive()
	{
		const std::optional<Way> way = next;
		rest();
		if (!way)
			return;
		maze.go(*way);
		held ? steer(*way) : goOn(*way);
	}
	void rest()
	{
		heading.reset();
		next.reset();
		clip.onEveryFrame({});
	}

	Maze maze;
	std::optional<Way> held;
	/// Where it goes by itself, and where it goes on from there.
	std::optional<Way> heading;
	std::optional<Way> next;
};

}

std::unique_ptr<BoardView> viewOf(const ArrowMaze &board, BoardScene scene)
{
	return std::make_unique<ArrowMazeView>(board, std::move(scene));
}

}
