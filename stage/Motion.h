#pragma once

#include "stage/Values.h"

#include <utility>

namespace stage {

/// The frames of the clip around it on which something is there, as runs of neighbouring frames.
class FrameRuns {
public:
	/// "3", "3-9", "3-" or several of them; an empty text means always.
	static FrameRuns read(std::string_view text);

	/// The run that holds the frame, or -1. What is there stays the same while the clip stays inside one run.
	int runOf(int frame) const;
	/// Their first and last frames.
	const std::vector<std::pair<int, int>> &list() const { return runs; }
	int last() const;
	FrameRuns within(const FrameRuns &outer) const;
	bool always() const { return runs.empty(); }

private:
	std::vector<std::pair<int, int>> runs;
};

/// How something moves and fades over the frames of the clip around it.
class Motion {
public:
	static Motion read(std::string_view moves, std::string_view fades);

	bool none() const { return moves.empty() && fades.empty(); }
	int last() const;
	cairo_matrix_t placeAt(int frame) const;
	double alphaAt(int frame) const;

private:
	struct Move {
		int frame;
		std::vector<Function> functions;
	};
	std::vector<Move> moves;
	std::vector<std::pair<int, double>> fades;
};

}
