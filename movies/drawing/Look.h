#pragma once

#include "movies/drawing/Layout.h"

#include <vector>

namespace movies {

/// How a drawing looks in small and without its colours. So riddles know which faces a reader could mix up.
class Look {
public:
	static constexpr int size = 40;

	/// From the text of an SVG document.
	explicit Look(const std::string &drawing);

	/// Whether their shadows could be taken for each other, also turned over.
	bool hasOutlineOf(const Look &other) const;
	/// How much of what shows of either within a part, from 0 to 1, differs from the other.
	double differenceFrom(const Look &other, const Rect &part) const;
	/// How much of the part it fills.
	double filling(const Rect &part) const;

private:
	struct Dot {
		double cover = 0;
		double light = 0;
	};
	const Dot &at(int x, int y) const { return dots[y * size + x]; }

	std::vector<Dot> dots;
};

}
