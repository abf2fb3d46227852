#pragma once

#include "movies/sounds/Recording.h"

namespace sounds {

/// Where somebody sits who plays.
struct Seat {
	/// From -1, left, to 1, right.
	double side = 0;
	/// From 0, at the listener's feet, to 1, behind the farthest wall.
	double distance = 0;
};

/// A place where sounds are heard, from the seats they come from and from the walls.
class Hall {
public:
	/// How many seconds the walls go on answering.
	explicit Hall(double rings) : rings(rings) {}

	/// Somebody plays a sound, so many seconds after the beginning.
	void hear(const Sound &sound, double begins, double loudness, Seat seat);
	/// All of it, to the last echo.
	Recording recording() const;

private:
	struct Channel {
		Sound straight;
		Sound towardsWalls;
	};

	double rings;
	Channel left;
	Channel right;
};

}
