#pragma once

#include <filesystem>
#include <iosfwd>

namespace movies {

/// Names the ten scenes that take longest to draw, of all level movies in a folder. A scene draws several pieces at the
/// same time, so the longest one counts: mostly the room.
void nameDearest(const std::filesystem::path &folder, std::ostream &out);

}
