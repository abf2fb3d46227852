#pragma once

#include "stage/Movie.h"

#include <filesystem>
#include <optional>
#include <string>

namespace device {

/// Where the files lie that come with the program: its own folder.
std::filesystem::path packageFolder();

/// The whole content of a file; empty when there is none, it can't be read, or it is larger than it may be.
std::optional<std::string> readWhole(const std::filesystem::path &file, std::uintmax_t largest = stage::Movie::largest);

}
