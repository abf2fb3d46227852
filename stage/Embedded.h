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

/// A picture that lies in the movie itself, written anew with nothing but its points: a PNG may bring along other
/// things that fill the memory as soon as somebody reads it. None where it is no such picture.
std::optional<std::string> readPicture(std::string_view reference);
/// How many points a picture has that was written like this.
double pointsOf(std::string_view picture);

}
