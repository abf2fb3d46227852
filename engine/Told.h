#pragma once

/// What a thing tells, as it is seen in its room: too blurred to be read until players have looked at the thing
/// closely, and sharp from then on. The movie maker draws both on frames of a clip, and the engine goes to one of them.
namespace engine::told {

inline constexpr char clip[] = "told";
inline constexpr int unread = 1;
inline constexpr int read = 2;

}
