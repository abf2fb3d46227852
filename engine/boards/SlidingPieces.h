#pragma once

#include "engine/boards/Direction.h"
#include "engine/boards/Piece.h"

#include <string>
#include <vector>

namespace engine {

/// Pieces that slide as far as they can. The shape of the board decides whether it can be won.
struct SlidingPieces {
	/// The rows of the board from above, with # for each cell.
	std::vector<std::string> shape;
	/// Cells are counted down each column instead of along each row.
	bool countsDown = false;
	std::vector<Piece> pieces;
	/// The face of a cell without a piece.
	int empty = 5;
	/// How the level's artists name the cells; # stands for the number.
	std::string cellName = "i#";
};

/// The pieces where they stand now.
class Pieces {
public:
	explicit Pieces(const SlidingPieces &board);

	struct Place {
		int column = 0;
		int row = 0;

		bool operator==(const Place &other) const = default;
	};
	/// Where each cell is, from cell 1 on.
	const std::vector<Place> &places() const { return cells; }

	void deal();
	int face(int cell) const { return faces[cell - 1]; }
	bool isEmpty(int cell) const { return face(cell) == board.empty; }
	/// The empty cell next to that one; 0 where a piece stands or the board ends.
	int next(int cell, Direction direction) const;
	void move(int from, int to);
	bool isSolved() const { return areHome(board.pieces, faces); }

private:
	const SlidingPieces &board;
	std::vector<Place> cells;
	std::vector<int> faces;
};

}
