#pragma once

#include <string>

namespace engine {

/// What surrounds the rooms of a level, and in what the two kinds of it differ: the first one of levels 1 to 11, and
/// its younger sister of the others.
struct Interface {
	/// Ends the names of its panels in the game's own movie.
	std::string twin;
	/// Whether help means a page about the game, or the walkthrough of this level.
	bool explainsTheGame = false;
	/// How far the volume's knob can be pulled.
	double volumeTrack = 250;

	static Interface of(int generation) { return generation == 1 ? Interface() : Interface{"_1", true, 200}; }
};

}
