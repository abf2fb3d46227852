#pragma once

#include <pugixml.hpp>

namespace movies {

/// Leaves of a drawing what it shows, and says it where everybody here looks for it. Editors add notes of their own,
/// and have their own places for a colour or a reference.
void tidy(pugi::xml_node drawing);

}
