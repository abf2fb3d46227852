#pragma once

#include "engine/boards/Direction.h"
#include "stage/Rect.h"

#include <string>
#include <vector>

namespace engine {

/// A maze through which four arrows steer a piece for as long as they are held.
struct ArrowMaze {
	/// Its fields and the walls between them, as a typewriter draws them: every other line and every other column is a
	/// wall, open where there is a blank. S is where the piece starts, E is where it wants to go.
	std::vector<std::string> plan;
	/// The middle of the field S on the board, and how far the middles of two fields are apart.
	stage::Point start = {};
	double field = 50;
	/// How far the piece goes with each picture of the movie.
	double step = 5;
};

/// The piece on its way through the maze. The walls that stop it are those that players see.
class Maze {
public:
	explicit Maze(const ArrowMaze &board);

	struct Field {
		int column = 0;
		int row = 0;

		bool operator==(const Field &other) const = default;
	};
	int columns() const { return int(board.plan.front().size()) / 2; }
	int rows() const { return int(board.plan.size()) / 2; }
	Field start() const { return find('S'); }
	Field end() const { return find('E'); }
	stage::Point middleOf(Field field) const;
	/// Whether a way leads from the field to the next one there.
	bool isOpen(Field field, Direction direction) const;
	const std::vector<stage::Rect> &walls() const { return stones; }

	void deal() { at = board.start; }
	stage::Point piece() const { return at; }
	/// Goes one step that way, or one back from a wall that it has run into.
	void go(Direction direction);
	bool isSolved() const;

	/// Where its arrows lead, from the first on: they have numbers of their own.
	static constexpr Direction arrows[] = {Direction::up, Direction::right, Direction::left, Direction::down};

private:
	Field find(char mark) const;
	bool touchesWall(Direction direction) const;

	const ArrowMaze &board;
	std::vector<stage::Rect> stones;
	stage::Point at;
};

}
