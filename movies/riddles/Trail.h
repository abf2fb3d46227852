#pragma once

#include "movies/riddles/Sheet.h"

namespace movies {

/// A way past one thing after the other. All its lines go to the right, and a thin one leads back to where the next
/// begins: so nobody wonders which way a line is read, whatever people write at home. The way back has no arrow, which
/// would seem to turn the order round.
struct Trail {
	/// Drawings in props for its ends; left out, it comes from the edge of the sheet and goes on there.
	std::string from = {};
	std::string to = {};
	/// What the walker leaves between two things, going to the right; left out, arrows point the way.
	std::string step = {};
	/// In how many lines it runs; 0 for as many as leave the things largest.
	int lines = 0;
	/// It winds inwards like a snail's shell, first along the top, so many lines high; scenes show the ground it takes.
	bool coils = false;

	/// Draws the way for so many things and returns their places: each stands with its feet on it.
	std::vector<Rect> draw(const Sheet &sheet, const Rect &box, int things) const;
};

}
