#pragma once

#include "engine/LevelStage.h"
#include "engine/Play.h"

#include <functional>

namespace engine {

/// The strip at the edge of the screen: items fly into it, and players take them out again with a finger. It has 34
/// slots, one for each item. Those that are alike lie on one another, in the place of the first.
class InventoryStrip {
public:
	struct Rules {
		/// Opens the item's inner window, if it has one.
		std::function<bool(int item)> view;
		/// Tries to use the item where its slot was dropped.
		std::function<void(int item, stage::Clip slot)> use;
	};

	InventoryStrip(const Level &level, Play &play, LevelStage &scenes, Rules rules);

	/// Binds the slots, as the scene "game" brings them.
	void hideinventary();
	/// Shows the slots as they are now.
	void rearrange();
	/// Makes a spot give its item at a touch.
	void object_takenfun(const Reward &reward, stage::Clip spot);
	void pickUp(const Reward &reward, stage::Clip spot);
	/// Shows that these wait to be looked at.
	void pointAt(const std::vector<int> &items);
	/// Puts back what a finger holds.
	void letGo();
	/// Its items can't be taken any more, and one that is still on its way never arrives.
	void stop();

private:
	stage::Clip slot(std::size_t number) const;
	void showHeights() const;
	/// Finds all items their homes, as if these were held.
	void layOut(const Strip &strip);
	void downFun(std::size_t number);
	void touch();
	void swipe();
	double restingPlace() const;
	void letGoOfItem(bool lost);
	double leftEdge() const;
	void upFun(bool lost);
	void clickFunction(const Reward &reward);
	void OncompleteFunction(const Reward &reward);
	void ScrollbarContentExampleView();
	void update(double ratio, double seconds = 0.5);
	void scrollTo(double distance, double seconds = 0.5);
	/// Scrolls no farther than it takes to see that home.
	void reveal(stage::Point home);

	const Level &level;
	Play &play;
	LevelStage &scenes;
	Rules rules;
	/// Where things can lie, from the first place on.
	std::vector<stage::Point> places;
	double pitch = 0;
	/// How many lie in each place.
	std::vector<std::size_t> heights;
	/// Where the item of each slot lies, from slot 1 on.
	std::vector<stage::Point> homes;
	/// The slot that a finger holds; 0 for none.
	std::size_t clicked = 0;
	/// What it holds, if that can be taken along: an item with an inner window only opens.
	stage::Clip tool;
	/// Where it came down, and how far the strip was scrolled then.
	stage::Point touched;
	double before = 0;
	bool isSwiping = false;
	/// How far it has just scrolled within a frame.
	double pace = 0;
	stage::Clip knob;
	stage::Rect track;
	double scrolled = 0;
	/// How far it can be scrolled: to the last item.
	double reach = 0;
};

}
