#pragma once

#include "engine/LevelStage.h"

namespace engine {

/// Some things do something by themselves when they are touched, for nothing but the joy of it: a duck quacks, a lamp
/// goes on. The part that moves is a clip called `toy`.
///
/// A touch plays it on to where it rests, which is its first frame or the one labelled "rest". Its other labels are
/// noises, heard on their frames.
void playToy(LevelStage &scenes, stage::Clip toy);
/// Plays the toy in a thing wherever the thing is touched, but for parts that answer for themselves. It may be drawn in
/// several layers.
void offerToyIn(LevelStage &scenes, const std::vector<stage::Clip> &thing);
/// Those that merely stand about in a room hear of touches themselves.
void offerToys(LevelStage &scenes);
/// What tells something of a lock in a room, such as a banner, can be looked at closely, until the next touch. What
/// plays in it plays again when that is touched.
void offerSights(LevelStage &scenes);

}
