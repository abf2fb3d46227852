#include "engine/InventoryStrip.h"

#include "engine/Slider.h"

#include <algorithm>
#include <cmath>

namespace engine {

/// The height of the strip that shows at a time.
static constexpr double window = 425;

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
	homes.assign(1, {});
	for (std::size_t number = 1; number <= Strip::size; ++number) {
		const stage::Clip clip = slot(number);
		homes.push_back(clip.at());
		clip.touchAsOne(true);
		clip.onPress([this, number] { downFun(number); });
	}
	scenes["_tween1"].hide();
	scenes.gameMc.onRelease([this](const stage::Touch &touch) { upFun(touch.lost); });
	ScrollbarContentExampleView();
	rearrange();
}

void InventoryStrip::rearrange()
{
	const auto &slots = play.strip.slots();
	for (std::size_t number = 1; number <= Strip::size; ++number) {
		const stage::Clip clip = slot(number);
		const bool isHeld = number <= slots.size();
		if (isHeld)
			clip.goTo(slots[number - 1].item);
		clip.show(isHeld && !slots[number - 1].hidden);
	}
	if (reach != endOf(slots.size())) {
		reach = endOf(slots.size());
		scrollTo(std::min(scrolled, reach));
	}
}

void InventoryStrip::object_takenfun(const Reward &reward, stage::Clip spot)
{
	spot.onTap([this, reward, spot] {
		if (play.strip.isFull())
			return;
		scenes.playsound("itemcollect");
		spot.hide();
		spot.onTap(nullptr);
		clickFunction(reward);
	});
}

void InventoryStrip::clickFunction(const Reward &reward)
{
	scenes.enablefalse();
	const stage::Clip flying = scenes["_tween1"];
	const std::size_t free = play.strip.slots().size() + 1;
	reach = endOf(free);
	scrollTo(reach);
	const stage::Clip container = scenes["mcContent.mcContainer"];
	const stage::Point home = flying.fromStage(container.toStage({homes[free].x, homes[free].y - scrolled}));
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
}

void InventoryStrip::mouseOver(std::size_t number)
{
	const stage::Clip clip = slot(number);
	const stage::Clip name = scenes.bar["txtObject"];
	const auto item = level.items.find(clip.frame());
	name.setText(item == level.items.end() ? "" : item->second);
	name.moveTo({name.at().x, name.fromStage(clip.bounds().middle()).y});
}

void InventoryStrip::mouseOut()
{
	scenes.bar["txtObject"].setText("");
}

void InventoryStrip::downFun(std::size_t number)
{
	if (clicked || number > play.strip.slots().size())
		return;
	clicked = number;
	mouseOver(number);
	const stage::Clip clip = slot(number);
	clip.toTop();
	if (!rules.view(play.strip.slots()[number - 1].item))
		clip.drag();
}

void InventoryStrip::upFun(bool lost)
{
	if (!clicked)
		return;
	const std::size_t number = clicked;
	const stage::Clip clip = slot(number);
	mouseOut();
	clip.drop();
	clicked = 0;
	const auto &slots = play.strip.slots();
	if (!lost && number <= slots.size() && !slots[number - 1].hidden)
		rules.use(number, clip);
	clip.moveTo(homes[number]);
	rearrange();
}

void InventoryStrip::letGo()
{
	upFun(true);
}

void InventoryStrip::stop()
{
	scenes["_tween1"].discard();
	scenes.gameMc.onRelease([this] { mouseOut(); });
	for (std::size_t number = 1; number <= Strip::size; ++number)
		slot(number).onPress([this, number] { mouseOver(number); });
}

void InventoryStrip::ScrollbarContentExampleView()
{
	const stage::Clip bar = scenes.bar["_mcScrollbar"];
	knob = bar["knob"];
	track = {knob.at().x, knob.at().y, 0, bar.bounds().height - knob.bounds().height};
	scrolled = reach = 0;
	makeSlider(knob, track, [this] { update((knob.at().y - track.y) / track.height); });
	const auto turnPages = [this, bar](const stage::Touch &touch) {
		if (touch.target == knob)
			return;
		turnPage();
		paging = bar.every(400, [this] { turnPage(); });
	};
	bar.onPress(turnPages, stage::Pointer::arrow);
	bar.onRelease([this] { paging.cancel(); });
	for (const stage::Clip &clip : {scenes["mcContent"], bar})
		clip.onWheel([this](const stage::Touch &touch) { scrollBy(touch.notches * slotHeight()); });
}

void InventoryStrip::update(double ratio)
{
	scrolled = reach * std::clamp(ratio, 0.0, 1.0);
	scenes["mcContent.mcContainer"].glide({.y = -std::round(scrolled)}, 0.5, stage::Ease::expoOut);
}

double InventoryStrip::endOf(std::size_t slots) const
{
	return std::max(0.0, slotHeight() * double(slots) - window);
}

void InventoryStrip::scrollTo(double distance)
{
	const double ratio = reach > 0 ? distance / reach : 0;
	knob.moveTo({track.x, track.y + track.height * ratio});
	update(ratio);
}

/// As far as there are items.
void InventoryStrip::scrollBy(double distance)
{
	const double there = std::clamp(scrolled + distance, 0.0, reach);
	if (there != scrolled)
		scrollTo(there);
}

/// Towards the finger, but not past it.
void InventoryStrip::turnPage()
{
	const double way = knob.fromStage(scenes.stage.finger()).y - knob.fromStage(knob.bounds().middle()).y;
	scrollBy(std::clamp(reach * way / track.height, -window, window));
}

}
