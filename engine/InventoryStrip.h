#pragma once

#include "engine/LevelStage.h"
#include "engine/Play.h"

#include <functional>

namespace engine {

/// The strip of 34 slots at the edge of the screen: items fly into it, and players take them out again with a finger.
class InventoryStrip {
public:
	struct Rules {
		/// Opens the item's inner window, if it has one.
		std::function<bool(int item)> view;
		/// Tries to use the item of that slot where its clip was dropped.
		std::function<void(std::size_t slot, stage::Clip clip)> use;
	};

	InventoryStrip(const Level &level, Play &play, LevelStage &scenes, Rules rules);

	/// Binds the slots, as the scene "game" brings them.
	void hideinventary();
	/// Shows the slots as they are now.
	void rearrange();
	/// Makes a spot give its item at a touch.
	void object_takenfun(const Reward &reward, stage::Clip spot);
	/// Puts back what a finger holds.
	void letGo();
	/// Its items only tell their names any more, and one that is still on its way never arrives.
	void stop();

private:
	stage::Clip slot(std::size_t number) const;
	void mouseOver(std::size_t number);
	void mouseOut();
	void downFun(std::size_t number);
	void upFun(bool lost);
	void clickFunction(const Reward &reward);
	void OncompleteFunction(const Reward &reward);
	void ScrollbarContentExampleView();
	void update(double ratio);
	double slotHeight() const { return homes[2].y - homes[1].y; }
	/// How far the strip is scrolled when that many slots end at its foot.
	double endOf(std::size_t slots) const;
	void scrollTo(double distance);
	void scrollBy(double distance);
	void turnPage();

	const Level &level;
	Play &play;
	LevelStage &scenes;
	Rules rules;
	std::vector<stage::Point> homes;
	/// The slot that a finger holds; 0 for none.
	std::size_t clicked = 0;
	stage::Clip knob;
	stage::Rect track;
	/// Turns further pages while a finger stays on the track.
	stage::Timer paging;
	double scrolled = 0;
	/// How far it can be scrolled: to the last item.
	double reach = 0;
};

}
