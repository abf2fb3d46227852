#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Files that lie in a movie as text, and how much they become once somebody unpacks them. A few bytes may say that a
/// silence lasts for days, or that a white sheet is as large as a house.
namespace stage {

std::string fromBase64(const std::string &text);
std::string toBase64(const std::string &bytes);

/// What an Ogg Vorbis recording lasts at most. None where it is no such recording, isn't made for one or two ears at
/// 44,100 Hz, or takes far more to decode than ours do.
std::optional<double> secondsOf(std::string_view ogg);

/// How many points a picture has. None where it isn't a PNG that lies in the movie itself.
std::optional<double> pointsOf(std::string_view reference);

}
