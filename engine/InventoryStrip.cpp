#include "engine/InventoryStrip.h"

#include "engine/Slider.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

/// The height of the strip that shows at a time.
static constexpr double window = 425;
/// A finger that moves no more than that has only touched.
static constexpr double slack = 8;

InventoryStrip::InventoryStrip(const Level &level, Play &play, LevelStage &scenes, Rules rules)
	: level(level), play(play), scenes(scenes), rules(std::move(rules))
{
}

stage::Clip InventoryStrip::slot(std::size_t number) const
{
	return scenes["mcContent.mcContainer"]["i" + std::to_string(number)];
}

void InventoryStrip::hideinventary()
{
	clicked = 0;
	places.clear();
	for (std::size_t number = 1; number <= Strip::size; ++number) {
		const stage::Clip clip = slot(number);
		places.push_back(clip.at());
		clip.touchAsOne(true);
		clip.onPress([this, number] { downFun(number); });
	}
	pitch = places[1].y - places[0].y;
	scenes["_tween1"].hide();
	scenes["mcContent"].onPress([this] { touch(); });
	scenes.gameMc.onRelease([this](const stage::Touch &touch) { upFun(touch.lost); });
	ScrollbarContentExampleView();
	rearrange();
}

void InventoryStrip::layOut(const Strip &strip)
{
	struct Pile {
		int item;
		std::vector<std::size_t> slots;
	};
	std::vector<Pile> piles;
	for (std::size_t number = 1; const Strip::Slot &slot : strip.slots()) {
		auto pile = std::ranges::find_if(piles, [&](const Pile &pile) { return level.areAlike(pile.item, slot.item); });
		if (pile == piles.end())
			pile = piles.insert(pile, {slot.item, {}});
		pile->slots.push_back(number++);
	}

	homes.assign(strip.slots().size() + 1, {});
	heights.clear();
	for (std::size_t place = 0; place < piles.size(); ++place) {
		const std::vector<std::size_t> &slots = piles[place].slots;
		heights.push_back(slots.size());
		// Each one shows, however many there are.
		constexpr double most = 6;
		constexpr double spread = 16;
		const double apart = std::min(most, spread / double(slots.size()));
		for (std::size_t depth = 0; depth < slots.size(); ++depth) {
			const double aside = (double(depth) - double(slots.size() - 1) / 2) * apart;
			homes[slots[depth]] = {places[place].x + aside, places[place].y + aside};
		}
	}
	reach = std::max(0.0, pitch * double(piles.size()) - window);
}

void InventoryStrip::rearrange()
{
	const double before = reach;
	layOut(play.strip);
	const auto &slots = play.strip.slots();
	for (std::size_t number = 1; number <= Strip::size; ++number) {
		const stage::Clip clip = slot(number);
		const bool isHeld = number <= slots.size();
		if (isHeld && number != clicked) {
			clip.goTo(slots[number - 1].item);
			clip.moveTo(homes[number]);
			clip.toTop();
		}
		clip.show(isHeld && !slots[number - 1].hidden);
	}
	showHeights();
	if (reach != before)
		scrollTo(std::min(scrolled, reach));
}

void InventoryStrip::showHeights() const
{
	for (std::size_t place = 1; place <= places.size(); ++place) {
		const stage::Clip count = scenes["mcContent.mcContainer"].find("count" + std::to_string(place));
		const std::size_t height = place <= heights.size() ? heights[place - 1] : 0;
		count.show(height > 1);
		count.find("number").setText(std::to_string(height));
		count.toTop();
	}
}

void InventoryStrip::object_takenfun(const Reward &reward, stage::Clip spot)
{
	spot.onTap([this, reward, spot] { pickUp(reward, spot); });
}

void InventoryStrip::pickUp(const Reward &reward, stage::Clip spot)
{
	if (play.strip.isFull())
		return;
	scenes.playsound("itemcollect");
	spot.hide();
	spot.onTap(nullptr);
	clickFunction(reward);
}

void InventoryStrip::clickFunction(const Reward &reward)
{
	scenes.enablefalse();
	const stage::Clip flying = scenes["_tween1"];
	Strip next = play.strip;
	next.add(reward.item);
	layOut(next);
	reveal(homes.back());
	const stage::Clip container = scenes["mcContent.mcContainer"];
	const stage::Point home = flying.fromStage(container.toStage({homes.back().x, homes.back().y - scrolled}));
	flying.goTo(reward.item);
	flying.toTop();
	flying.moveTo(flying.fromStage(scenes.stage.finger()));
	flying.scaleTo(1, 1);
	flying.show();
	flying.glide({.x = home.x, .y = home.y, .scaleX = 0.5, .scaleY = 0.5}, 0.8, stage::Ease::quadOut,
		[this, reward] { OncompleteFunction(reward); });
	if (!flying)
		OncompleteFunction(reward);
}

void InventoryStrip::OncompleteFunction(const Reward &reward)
{
	play.take(reward);
	scenes["_tween1"].hide();
	rearrange();
	scenes.enabletrue();
	scenes.stage.catchUp();
}

/// An item that was only touched leans out of the strip: that is where it has to be dragged.
static void leanOut(stage::Clip clip, stage::Point home)
{
	clip.glide(
		{.x = home.x - 14}, 0.1, stage::Ease::quadOut, [=] { clip.glide({.x = home.x}, 0.18, stage::Ease::backOut); });
}

void InventoryStrip::pointAt(const std::vector<int> &items)
{
	for (std::size_t number = 1; const Strip::Slot &held : play.strip.slots()) {
		if (std::ranges::find(items, held.item) != items.end()) {
			reveal(homes[number]);
			leanOut(slot(number), homes[number]);
		}
		++number;
	}
}

void InventoryStrip::downFun(std::size_t number)
{
	if (clicked || number > play.strip.slots().size())
		return;
	const int item = play.strip.slots()[number - 1].item;
	clicked = number;
	const stage::Clip clip = slot(number);
	const stage::Clip name = scenes.bar["txtObject"];
	name.setText(level.items[item - 1]);
	name.moveTo({name.at().x, name.fromStage(clip.bounds().middle()).y});
	clip.toTop();
	clip.moveTo(homes[number]);
	if (!level.window(item)) {
		tool = clip;
		tool.drag();
	} else if (reach == 0) {
		rules.view(item);
	}
}

/// Anywhere on the strip, on an item or beside it.
void InventoryStrip::touch()
{
	touched = scenes.stage.finger();
	before = scrolled;
	isSwiping = false;
	scenes["mcContent"].onEveryFrame([this] { swipe(); });
}

/// A finger that goes up or down scrolls the strip; one that goes aside takes the item along, or opens it.
void InventoryStrip::swipe()
{
	constexpr double aside = 30;
	const stage::Point finger = scenes.stage.finger();
	if (clicked && std::abs(finger.x - touched.x) > aside) {
		scenes["mcContent"].onEveryFrame({});
		if (isSwiping && tool) {
			tool.moveTo(tool.fromStage(finger));
			tool.drag();
		}
		isSwiping = false;
		return;
	}
	isSwiping = isSwiping || (reach > 0 && std::abs(finger.y - touched.y) > slack);
	if (!isSwiping)
		return;
	if (tool) {
		const stage::Point home = homes[clicked];
		tool.moveTo(home);
		tool.drag(stage::Rect{home.x, home.y, 0, 0});
	}
	const double last = scrolled;
	scrollTo(std::clamp(before + touched.y - finger.y, 0.0, reach), 0.04);
	pace = scrolled - last;
}

/// What was pushed rolls on a little, until whole slots show. Less than half a slot is enough to get to the next one.
double InventoryStrip::restingPlace() const
{
	constexpr double enough = 0.3;
	const double slots = (scrolled + 3 * pace - before) / pitch;
	const double whole = slots > 0 ? std::ceil(slots - enough) : std::floor(slots + enough);
	return std::clamp((std::round(before / pitch) + whole) * pitch, 0.0, reach);
}

void InventoryStrip::upFun(bool lost)
{
	scenes["mcContent"].onEveryFrame({});
	if (isSwiping && !lost)
		scrollTo(restingPlace());
	if (clicked)
		letGoOfItem(lost || isSwiping);
	tool = {};
	isSwiping = false;
}

/// Uses it where it was dropped. If it was only touched, it opens or shows how it wants to be used.
void InventoryStrip::letGoOfItem(bool lost)
{
	const std::size_t number = std::exchange(clicked, 0);
	const stage::Clip clip = slot(number);
	scenes.bar["txtObject"].setText("");
	clip.drop();
	const auto &slots = play.strip.slots();
	const int item = number <= slots.size() && !slots[number - 1].hidden ? slots[number - 1].item : 0;
	const stage::Point finger = scenes.stage.finger();
	const bool wasCarried = tool && std::hypot(finger.x - touched.x, finger.y - touched.y) > slack;
	const bool isAnswered = item && !lost;
	// What lies under the strip isn't meant by a finger that only goes along it.
	if (isAnswered && wasCarried && finger.x < leftEdge())
		rules.use(item, clip);
	rearrange();
	if (isAnswered && !wasCarried && !rules.view(item))
		leanOut(clip, homes[number]);
}

double InventoryStrip::leftEdge() const
{
	return scenes["mcContent.mcContainer"].toStage(places[0]).x - 0.65 * pitch;
}

void InventoryStrip::letGo()
{
	upFun(true);
}

void InventoryStrip::stop()
{
	scenes["_tween1"].discard();
	scenes.gameMc.onRelease(nullptr);
	scenes["mcContent"].onPress(nullptr);
	for (std::size_t number = 1; number <= Strip::size; ++number)
		slot(number).onPress(nullptr);
}

void InventoryStrip::ScrollbarContentExampleView()
{
	const stage::Clip bar = scenes.bar["_mcScrollbar"];
	knob = bar["knob"];
	track = {knob.at().x, knob.at().y, 0, bar.bounds().height - knob.bounds().height};
	scrolled = reach = 0;
	makeSlider(knob, track, [this] { update((knob.at().y - track.y) / track.height); });
}

void InventoryStrip::update(double ratio, double seconds)
{
	scrolled = std::round(reach * std::clamp(ratio, 0.0, 1.0));
	scenes["mcContent.mcContainer"].glide({.y = -scrolled}, seconds, stage::Ease::expoOut);
}

void InventoryStrip::reveal(stage::Point home)
{
	const double above = std::floor((home.y - places[0].y) / pitch + 0.5) * pitch;
	scrollTo(std::clamp(std::clamp(scrolled, above + pitch - window, above), 0.0, reach));
}

void InventoryStrip::scrollTo(double distance, double seconds)
{
	const double ratio = reach > 0 ? distance / reach : 0;
	knob.moveTo({track.x, track.y + track.height * ratio});
	update(ratio, seconds);
}

}
