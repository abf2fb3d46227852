#pragma once

#include "stage/Clip.h"

#include <functional>

namespace engine {

/// A line that a finger draws. Between two pictures a quick one passes many places, and none of them is left out.
class DrawnLine {
public:
	void begin(stage::Point finger) { last = finger; }
	/// Tells each place on the way there, as long as somebody wants to know.
	void follow(stage::Point finger, const std::function<bool(stage::Point place)> &goesOn);

private:
	stage::Point last;
};

}
