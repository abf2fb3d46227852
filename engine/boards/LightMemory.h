#pragma once

namespace engine {

/// Cells that light up one after the other, to be pressed in the same order. Each stage that is right lights a lamp.
struct LightMemory {
	int cells = 0;
	/// How many cells are shown and pressed in a stage.
	int shown = 5;
	int stages = 4;
	double shownMs = 1000;
};

}
