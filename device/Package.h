#pragma once

#include <filesystem>
#include <optional>
#include <string>

namespace device {

/// Where the files lie that come with the program: its own folder.
std::filesystem::path packageFolder();

/// The whole content of a file; empty when there is none or it can't be read.
std::optional<std::string> readWhole(const std::filesystem::path &file);

}
