#pragma once

#include "stage/Stage.h"

namespace engine {

/// Lets a finger turn a dial: a touch brings its next face, one on its lower edge the one before, and a finger that
/// goes down or up rolls it along, back or on. The last frame of a dial is none of its faces.
void makeDial(const stage::Stage &stage, stage::Clip dial, stage::Action turned);
/// It stands as it is for good.
void stopDial(stage::Clip dial);

}
