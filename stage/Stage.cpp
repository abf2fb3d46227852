#include "stage/Stage.h"

#include "stage/Node.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace stage {

namespace {

constexpr double tickMs = 1000 / Stage::frameRate;
constexpr double never = std::numeric_limits<double>::infinity();
/// Hooks may lead to hooks; so many in one go mean that two of them send each other round and round.
constexpr int mostShowings = 10000;

double eased(Ease ease, double t)
{
	switch (ease) {
	case Ease::linear:
		return t;
	case Ease::quadOut:
		return 1 - (1 - t) * (1 - t);
	case Ease::expoOut:
		return t >= 1 ? 1 : 1 - std::exp2(-10 * t);
	case Ease::backOut:
		return 1 + 2.70158 * std::pow(t - 1, 3) + 1.70158 * std::pow(t - 1, 2);
	}
	return t;
}

cairo_matrix_t identity()
{
	cairo_matrix_t matrix;
	cairo_matrix_init_identity(&matrix);
	return matrix;
}

}

void Stage::State::endTurn()
{
	if (turns > 1) {
		--turns;
		return;
	}
	// Hooks run one after the other, in the order in which their frames came to be shown.
	for (int count = 0; !toRun.empty() && count < mostShowings; ++count) {
		const Showing next = toRun.front();
		toRun.erase(toRun.begin());
		const auto node = next.node.lock();
		if (!node || node->showing != next.showing)
			continue;
		const auto hook = node->hooks.find(node->frame);
		if (hook != node->hooks.end())
			run(Action(hook->second));
	}
	toRun.clear();
	if (const auto held = dragged.lock(); held && !held->onStage())
		letGo(finger, true);
	--turns;
}

void Stage::State::shown(Node &node)
{
	const Showing own{node.weak_from_this(), node.showing};
	const bool known = std::any_of(toRun.begin(), toRun.end(),
		[&](const Showing &other) { return other.showing == own.showing && other.node.lock().get() == &node; });
	if (!known)
		toRun.push_back(own);
}

void Stage::State::run(const Action &action)
{
	if (!action)
		return;
	Turn turn(*this);
	action();
}

void Stage::State::tick()
{
	std::erase_if(playing, [](const auto &weak) {
		const auto node = weak.lock();
		return !node || !node->playing;
	});
	const auto now = playing;
	for (const auto &weak : now) {
		const auto node = weak.lock();
		if (!node || !node->playing || node->definition->frames < 2)
			continue;
		Turn turn(*this);
		node->showFrame(node->frame == node->definition->frames ? 1 : node->frame + 1);
	}
	std::erase_if(everyFrame, [](const auto &weak) {
		const auto node = weak.lock();
		return !node || !node->everyFrame;
	});
	const auto watching = everyFrame;
	for (const auto &weak : watching)
		if (const auto node = weak.lock())
			run(Action(node->everyFrame));
}

void Stage::State::glideOn()
{
	std::vector<Action> ended;
	std::erase_if(glides, [&](Glide &glide) {
		const auto node = glide.node.lock();
		if (!node)
			return true;
		// The sum decides, as it does for when the clock stops here; a quotient may fall just short of 1.
		const bool isOver = now >= glide.begins + glide.lasts;
		const double passed = isOver ? 1 : (now - glide.begins) / glide.lasts;
		const double share = eased(glide.ease, passed);
		auto move = [&](double Node::*value, const std::optional<double> &from, const std::optional<double> &to) {
			if (to)
				(*node).*value = isOver ? *to : *from + (*to - *from) * share;
		};
		move(&Node::x, glide.from.x, glide.to.x);
		move(&Node::y, glide.from.y, glide.to.y);
		move(&Node::scaleX, glide.from.scaleX, glide.to.scaleX);
		move(&Node::scaleY, glide.from.scaleY, glide.to.scaleY);
		move(&Node::rotation, glide.from.rotation, glide.to.rotation);
		move(&Node::alpha, glide.from.alpha, glide.to.alpha);
		++changes;
		if (!isOver)
			return false;
		ended.push_back(std::move(glide.done));
		return true;
	});
	for (const Action &done : ended)
		run(done);
}

void Stage::State::fireDue()
{
	while (true) {
		std::erase_if(timers, [](const Waiting &timer) { return !*timer.running || timer.owner.expired(); });
		auto next = std::min_element(
			timers.begin(), timers.end(), [](const Waiting &a, const Waiting &b) { return a.due < b.due; });
		if (next == timers.end() || next->due > now)
			return;
		const auto action = next->action;
		const auto running = next->running;
		if (next->interval > 0)
			next->due += next->interval;
		else
			timers.erase(next);
		run(*action);
	}
}

bool Stage::State::clockNeeded() const
{
	auto moves = [](const std::weak_ptr<Node> &weak) {
		const auto node = weak.lock();
		return node && node->playing && node->definition->frames > 1;
	};
	auto watches = [](const std::weak_ptr<Node> &weak) {
		const auto node = weak.lock();
		return node && node->everyFrame;
	};
	return std::any_of(playing.begin(), playing.end(), moves) ||
		   std::any_of(everyFrame.begin(), everyFrame.end(), watches);
}

double Stage::State::nextEvent() const
{
	double next = clockNeeded() ? nextTick : never;
	for (const Waiting &timer : timers)
		if (*timer.running && !timer.owner.expired())
			next = std::min(next, timer.due);
	for (const Glide &glide : glides)
		next = std::min(next, glide.begins + glide.lasts);
	return next;
}

Stage::Stage(unsigned seed) : own(std::make_unique<State>(seed))
{
	own->root = std::make_shared<Node>(*own, nullptr, std::make_shared<Definition>());
	own->root->name = "stage";
}

Stage::~Stage() = default;

Clip Stage::root() const
{
	return Clip(own->root);
}

Clip Stage::make(std::shared_ptr<const Movie> movie) const
{
	return make(std::move(movie), "");
}

Clip Stage::make(std::shared_ptr<const Movie> movie, const std::string &symbol) const
{
	const Movie::Content &content = movie->content();
	pugi::xml_node clip = content.document.child("svg");
	if (!symbol.empty()) {
		const auto found = content.byId.find(symbol);
		if (found == content.byId.end())
			return {};
		clip = found->second;
	}
	State::Turn turn(*own);
	auto node = std::make_shared<Node>(*own, movie, content.definition(clip));
	node->name = symbol;
	node->style = content.style;
	for (const auto &[name, value] : node->definition->style)
		node->style[name] = value;
	own->wings.push_back(node);
	node->open();
	return Clip(node);
}

void Stage::preferLabel(std::string label)
{
	own->preferredLabel = std::move(label);
}

double Stage::now() const
{
	return own->now;
}

void Stage::advance(double milliseconds)
{
	State &state = *own;
	const double until = state.now + milliseconds;
	while (true) {
		if (!state.clockNeeded() && state.nextTick <= state.now)
			state.nextTick = state.now + tickMs;
		const double next = state.nextEvent();
		if (next > until)
			break;
		state.now = std::max(state.now, next);
		if (state.clockNeeded() && state.nextTick <= state.now) {
			state.nextTick += tickMs;
			state.tick();
		}
		state.glideOn();
		state.fireDue();
	}
	state.now = until;
	if (!state.glides.empty())
		state.glideOn();
}

double Stage::untilNext() const
{
	if (!own->glides.empty())
		return 1000.0 / 60;
	const double next = own->nextEvent();
	return next == never ? never : std::max(0.0, next - own->now);
}

int Stage::random(int first, int last)
{
	return std::uniform_int_distribution(first, last)(own->chance);
}

Stage::State::Hit Stage::State::hit(const std::shared_ptr<Node> &node, const cairo_matrix_t &toStage, Point place) const
{
	if (!node->visible || !node->takesTouches)
		return {};
	Point inside = place;
	cairo_matrix_t back = toStage;
	if (cairo_matrix_invert(&back) != CAIRO_STATUS_SUCCESS)
		return {};
	cairo_matrix_transform_point(&back, &inside.x, &inside.y);

	// What has a name comes first, from the top; art without one only speaks for the clip around it.
	for (auto layer = node->layers.rbegin(); layer != node->layers.rend(); ++layer) {
		if (!layer->child)
			continue;
		cairo_matrix_t inner = layer->child->toParent();
		cairo_matrix_multiply(&inner, &inner, &toStage);
		Hit found = hit(layer->child, inner, place);
		if (!found.node)
			continue;
		if (node->locked)
			found.swallowed = true;
		if (node->touchedAsOne)
			found.node = node;
		return found;
	}
	for (auto layer = node->layers.rbegin(); layer != node->layers.rend(); ++layer) {
		if (layer->child)
			continue;
		cairo_matrix_t art = layer->part->placeAt(node->frame);
		if (cairo_matrix_invert(&art) != CAIRO_STATUS_SUCCESS)
			continue;
		Point inArt = inside;
		cairo_matrix_transform_point(&art, &inArt.x, &inArt.y);
		if (node->artOf(*layer->part).covers(inArt))
			return {node, node->locked};
	}
	return {};
}

Stage::State::Hit Stage::State::hit(Point place) const
{
	Hit found = hit(root, identity(), place);
	return found.swallowed ? Hit{nullptr, true} : found;
}

void Stage::State::tell(const std::vector<std::weak_ptr<Node>> &chain, Kind kind, const Touch &touch)
{
	for (const auto &weak : chain)
		if (const auto node = weak.lock(); node && (*node).*kind) {
			const TouchAction action = (*node).*kind;
			Turn turn(*this);
			action(touch);
		}
}

static std::vector<std::weak_ptr<Node>> chainFrom(std::shared_ptr<Node> node)
{
	std::vector<std::weak_ptr<Node>> chain;
	for (; node; node = node->parent.lock())
		chain.push_back(node);
	return chain;
}

void Stage::press(Point at)
{
	State &state = *own;
	state.finger = at;
	state.fingerDown = true;
	const auto target = state.hit(at).node;
	state.pressed = target;
	state.heardPress = chainFrom(target);
	state.tell(std::vector(state.heardPress), &Node::press, {Clip(state.pressed), at});
}

void Stage::move(Point at)
{
	own->finger = at;
	own->follow();
}

void Stage::State::follow()
{
	const auto node = dragged.lock();
	if (!node)
		return;
	const Clip clip(node);
	const Point place = clip.fromStage(finger);
	Point next{place.x + grip.x, place.y + grip.y};
	if (dragBounds) {
		next.x = std::clamp(next.x, dragBounds->x, dragBounds->x + dragBounds->width);
		next.y = std::clamp(next.y, dragBounds->y, dragBounds->y + dragBounds->height);
	}
	clip.moveTo(next);
}

void Stage::State::letGo(Point at, bool lost)
{
	finger = at;
	follow();
	fingerDown = false;
	const auto held = pressed.lock();
	const auto over = lost ? nullptr : hit(at).node;
	auto chain = chainFrom(over);
	// Whoever heard the press hears the release too, even if the finger is elsewhere by now.
	for (const auto &weak : heardPress) {
		const auto node = weak.lock();
		const bool told =
			std::any_of(chain.begin(), chain.end(), [&](const auto &other) { return other.lock() == node; });
		if (node && !told)
			chain.push_back(node);
	}
	heardPress.clear();
	pressed.reset();
	tell(chain, &Node::release, {Clip(over ? over : held), at, lost});
	dragged.reset();
	if (held && held == over)
		tell(chainFrom(held), &Node::tap, {Clip(held), at});
}

void Stage::release(Point at)
{
	if (!own->fingerDown)
		return;
	own->finger = at;
	State::Turn turn(*own);
	own->letGo(at, false);
}

void Stage::lose()
{
	if (!own->fingerDown)
		return;
	State::Turn turn(*own);
	own->letGo(own->finger, true);
}

Point Stage::finger() const
{
	return own->finger;
}

Clip Stage::touchedAt(Point place) const
{
	return Clip(own->hit(place).node);
}

}
