#pragma once

#include <vector>

namespace engine {

/// The items that a player holds, one a slot, with no gap between them.
class Strip {
public:
	struct Slot {
		int item = 0;
		/// Held, but not to be seen: its inner window is open, or it is at work somewhere.
		bool hidden = false;
	};

	static constexpr std::size_t size = 34;

	bool isFull() const { return held.size() >= size; }
	bool holds(int item) const;
	void add(int item);
	/// Takes out the first item of that number; the slots behind it close up.
	void remove(int item);
	/// Takes out what is in that slot, from slot 1 on, whatever else looks like it.
	void take(std::size_t slot) { held.erase(held.begin() + slot - 1); }
	void hide(int item, bool hidden = true);
	void showAll();
	void clear() { held.clear(); }
	const std::vector<Slot> &slots() const { return held; }

private:
	std::vector<Slot>::iterator find(int item);

	std::vector<Slot> held;
};

}
