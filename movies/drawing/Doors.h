#pragma once

#include <pugixml.hpp>

namespace movies {

/// Hangs every door of a drawing on the side that its `data-hinge` names: while the thing opens, it swings out towards
/// the player, past its hinge, and then shows its inner side. A door is a group that begins with its leaf, a plain
/// shape.
void hangDoors(pugi::xml_node drawing);

}
