#pragma once

#include "stage/Clip.h"

namespace engine {

/// Lets a finger pull a knob along a track, until it lifts, wherever that is. The action runs as the knob moves.
void makeSlider(stage::Clip knob, stage::Rect track, stage::Action moved);

}
