#pragma once

#include "engine/LevelStage.h"

namespace engine {

/// All clips that move when a thing does, and where they rest.
using Body = std::vector<std::pair<stage::Clip, stage::Point>>;
/// It shakes its head: something has been tried in vain.
void sayNo(const Body &body);

/// Some things do something by themselves when they are touched, for nothing but the joy of it: a duck quacks, a lamp
/// goes on. The part that moves is a clip called `toy`.
///
/// A touch plays it on to where it rests, which is its first frame or the one labelled "rest". Its other labels are
/// noises, heard on their frames.
void playToy(LevelStage &scenes, stage::Clip toy);
/// Those that merely stand about in a room hear of touches themselves.
void offerToys(LevelStage &scenes);
/// What tells something of a lock in a room, such as a banner, can be looked at closely, until the next touch. What
/// plays in it plays again when that is touched.
void offerSights(LevelStage &scenes);

}
