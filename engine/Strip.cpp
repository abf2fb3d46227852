/*
 * Keeps held items in the order they were added; add() does nothing at 34 items, and remove() and
 * hide() touch the first match or, without one, nothing.
 */
#include "engine/Strip.h"

#include <algorithm>

namespace engine {

std::vector<Strip::Slot>::iterator Strip::find(int item)
{
	return std::find_if(held.begin(), held.end(), [&](const Slot &slot) { return slot.item == item; });
}

bool Strip::holds(int item) const
{
	return std::any_of(held.begin(), held.end(), [&](const Slot &slot) { return slot.item == item; });
}

void Strip::add(int item)
{
	if (!isFull())
		held.push_back({item});
}

void Strip::remove(int item)
{
	if (const auto slot = find(item); slot != held.end())
		held.erase(slot);
}

void Strip::hide(int item, bool hidden)
{
	if (const auto slot = find(item); slot != held.end())
		slot->hidden = hidden;
}

void Strip::showAll()
{
	for (Slot &slot : held)
		slot.hidden = false;
}

}
