#include "stage/Finger.h"

#include "stage/State.h"

#include <algorithm>

namespace stage {

namespace {

struct Hit {
	std::shared_ptr<Node> node;
	/// It lies in something locked, which nobody hears of.
	bool isSwallowed = false;
};

/// What has a name comes first, from the top; art without one only speaks for the clip around it.
Hit hit(const std::shared_ptr<Node> &node, Point inParent)
{
	cairo_matrix_t toClip = node->pose.matrix();
	if (!node->visible || !node->takesTouches || cairo_matrix_invert(&toClip) != CAIRO_STATUS_SUCCESS)
		return {};
	const Point at = through(toClip, inParent);
	for (auto layer = node->layers.rbegin(); layer != node->layers.rend(); ++layer) {
		if (!layer->child)
			continue;
		if (const Hit found = hit(layer->child, at); found.node)
			return {node->touchedAsOne ? node : found.node, found.isSwallowed || node->locked};
	}
	for (auto layer = node->layers.rbegin(); layer != node->layers.rend(); ++layer) {
		if (layer->child)
			continue;
		cairo_matrix_t toArt = layer->part->placeAt(node->frame);
		if (cairo_matrix_invert(&toArt) == CAIRO_STATUS_SUCCESS &&
			node->artOf(*layer->part)->covers(through(toArt, at)))
			return {node, node->locked};
	}
	return {};
}

std::vector<std::shared_ptr<Node>> withAllAround(std::shared_ptr<Node> node)
{
	std::vector<std::shared_ptr<Node>> chain;
	for (; node; node = node->parent.lock())
		chain.push_back(node);
	return chain;
}

bool isDeaf(const std::shared_ptr<Node> &node)
{
	const auto chain = withAllAround(node);
	return !node->onStage() || std::any_of(chain.begin(), chain.end(), [](const auto &node) { return node->locked; });
}

}

std::shared_ptr<Node> Finger::reach(Point at) const
{
	const Hit found = hit(stage.root, at);
	return found.isSwallowed ? nullptr : found.node;
}

/// What is dragged stays in hand, whatever it passes.
bool Finger::isHandAt(Point at) const
{
	const auto held = dragged.lock();
	const auto meant = held ? held : reach(at);
	for (const auto &node : withAllAround(meant))
		if (const TouchAction &answer = node->press ? node->press : node->tap)
			return answer.pointer == Pointer::hand || (answer.pointer == Pointer::handInside && node != meant);
	return false;
}

void Finger::tell(const Chain &chain, TouchAction Node::*kind, const Touch &touch)
{
	for (const auto &node : chain)
		if (const TouchAction action = (*node).*kind; action && !node->gone)
			action(touch);
}

void Finger::press(Point place)
{
	// There is one finger. Where a second one comes, the first has been forgotten.
	lose();
	at = place;
	isDown = true;
	const auto target = reach(at);
	const Chain chain = withAllAround(target);
	pressed = target;
	heardPress.assign(chain.begin(), chain.end());
	Stage::State::Turn turn(stage);
	tell(chain, &Node::press, {Clip(target), at});
}

/// Beyond the stage there is nothing. Only what runs along a track stays held there, since a finger may stray from it.
void Finger::move(Point place)
{
	at = place;
	follow();
	const bool isOnStage = Rect{0, 0, Stage::width, Stage::height}.contains(place);
	if (!isOnStage && !(dragged.lock() && dragBounds))
		lose();
}

void Finger::release(Point place)
{
	at = place;
	follow();
	letGo(false);
}

void Finger::lose()
{
	letGo(true);
}

void Finger::wheel(Point place, double notches)
{
	if (isDown)
		return;
	const auto target = reach(place);
	Stage::State::Turn turn(stage);
	tell(withAllAround(target), &Node::wheel, {Clip(target), place, false, notches});
}

void Finger::letGo(bool isLost)
{
	if (!isDown)
		return;
	isDown = false;
	const auto held = pressed.lock();
	const auto over = isLost ? nullptr : reach(at);
	Chain chain = withAllAround(over);
	// Whoever heard the press hears the release too, even if the finger is elsewhere by now.
	for (const auto &weak : heardPress)
		if (const auto node = weak.lock(); node && std::find(chain.begin(), chain.end(), node) == chain.end())
			chain.push_back(node);
	heardPress.clear();
	pressed.reset();

	Stage::State::Turn turn(stage);
	tell(chain, &Node::release, {Clip(over ? over : held), at, isLost});
	dragged.reset();
	if (held && held == over)
		tell(withAllAround(held), &Node::tap, {Clip(held), at});
}

void Finger::letGoOfLost()
{
	const auto held = pressed.lock();
	const auto moved = dragged.lock();
	if ((held && !held->gone && isDeaf(held)) || (moved && !moved->gone && isDeaf(moved)))
		lose();
}

void Finger::drag(const std::shared_ptr<Node> &node, std::optional<Rect> bounds)
{
	if (!isDown)
		return;
	const Point finger = Clip(node).fromStage(at);
	dragged = node;
	dragBounds = bounds;
	grip = {node->pose.x - finger.x, node->pose.y - finger.y};
}

void Finger::drop(const Node &node)
{
	if (dragged.lock().get() == &node)
		dragged.reset();
}

void Finger::follow()
{
	const Clip clip{dragged};
	if (!clip)
		return;
	const Point finger = clip.fromStage(at);
	Point place{finger.x + grip.x, finger.y + grip.y};
	if (dragBounds) {
		place.x = std::clamp(place.x, dragBounds->x, dragBounds->x + dragBounds->width);
		place.y = std::clamp(place.y, dragBounds->y, dragBounds->y + dragBounds->height);
	}
	clip.moveTo(place);
}

}
