#pragma once

/// The clips in which scenes show a room once more, with all that players have done there. The engine looks for them,
/// and the movie maker draws them.
namespace engine::surroundings {

/// Around a thing in its close-up: what is out of focus, and what is as near as the thing.
inline constexpr char behind[] = "behind";
inline constexpr char company[] = "company";
/// Leads to the way out when the level is over.
inline constexpr char farewell[] = "farewell";

}
