/*
 * Carries the clips under the stage's root through time. advance() goes from one due moment to the
 * next instead of jumping to the end; at each it shows new frames, then leads glides on, then
 * rings timers. Glides write into the pose of their clip, while actions run through the stage.
 * Since an action may start or cancel timers and glides, both lists are settled before one runs.
 */
#include "stage/Clock.h"

#include "stage/State.h"

#include <algorithm>
#include <cmath>

namespace stage {

namespace {

constexpr double tickMs = 1000 / Stage::frameRate;
/// What a stall may catch up with. The rest of it never happened.
constexpr double longestStall = 4 * tickMs;
/// Timers that wind each other up still let time go by.
constexpr double shortestDelay = 1;
/// A display shows glides this often.
constexpr double glideStep = 1000.0 / 60;

// Turns the share of time passed, from 0 to 1, into a share of the way. The back curves leave that
// range: backInOut gives about -0.1 at 0.25 and 1.1 at 0.75. As expoOut only gets to about 0.999,
// leadOn() sets the final value itself.
double eased(Ease ease, double passed)
{
	switch (ease) {
	case Ease::linear:
		return passed;
	case Ease::quadOut:
		return 1 - (1 - passed) * (1 - passed);
	case Ease::expoOut:
		return 1 - std::exp2(-10 * passed);
	case Ease::backOut:
		return 1 + 2.70158 * std::pow(passed - 1, 3) + 1.70158 * std::pow(passed - 1, 2);
	case Ease::backInOut:
		if (passed > 0.5)
			return 1 - eased(ease, 1 - passed);
		return 2 * passed * passed * (3.59491 * 2 * passed - 2.59491);
	}
	return passed;
}

bool plays(const Node &node)
{
	return node.playing && node.definition->frames > 1;
}

/// Finds the clips that the clock of frames keeps going, each after the one around it.
void findTicking(const std::shared_ptr<Node> &node, std::vector<std::shared_ptr<Node>> &found)
{
	if (plays(*node) || node->everyFrame)
		found.push_back(node);
	for (const Node::Layer &layer : node->layers)
		if (layer.child)
			findTicking(layer.child, found);
}

bool ticksIn(const Node &node)
{
	return plays(node) || node.everyFrame ||
		   std::any_of(node.layers.begin(), node.layers.end(),
			   [](const Node::Layer &layer) { return layer.child && ticksIn(*layer.child); });
}

// A clip can be gone while something still holds it, as the list in tick() does, so an expired
// pointer isn't the only sign.
bool hasEnded(const std::weak_ptr<Node> &owner)
{
	const auto node = owner.lock();
	return !node || node->gone;
}

}

bool Clock::ticks() const
{
	return ticksIn(*stage.root);
}

double Clock::nextEvent() const
{
	double next = never;
	if (ticks())
		next = nextTick == never ? time + tickMs : nextTick;
	for (const Bell &bell : bells)
		if (*bell.running && !hasEnded(bell.owner))
			next = std::min(next, bell.due);
	for (const Glide &glide : glides)
		next = std::min(next, glide.ends);
	return next;
}

double Clock::untilNext() const
{
	return std::max(0.0, std::min(nextEvent() - time, glides.empty() ? never : glideStep));
}

// A stall is cut to the wait for the next event plus four ticks: with nothing but a timer due in
// 5000 ms, a call with 60000 goes on by 5000 ms and four ticks.
void Clock::advance(double milliseconds)
{
	// Quiet time may be as long as it likes; only what should have happened in it can be late.
	const double until = time + std::clamp(milliseconds, 0.0, untilNext() + longestStall);
	while (true) {
		// The first frame after a rest stays as long as any other.
		if (!ticks())
			nextTick = never;
		else if (nextTick == never)
			nextTick = time + tickMs;
		const double next = nextEvent();
		if (next > until)
			break;
		time = std::max(time, next);
		if (nextTick <= time) {
			nextTick += tickMs;
			tick();
		}
		leadOn();
		ringDue();
	}
	time = until;
	leadOn();
}

void Clock::tick()
{
	// The list is made before anything changes, and its pointers keep the clips alive meanwhile.
	// All new frames are shown before the first everyFrame action runs.
	std::vector<std::shared_ptr<Node>> ticking;
	findTicking(stage.root, ticking);
	Stage::State::Turn turn(stage);
	for (const auto &node : ticking)
		if (!node->gone && plays(*node))
			node->showFrame(node->frame % node->definition->frames + 1);
	for (const auto &node : ticking)
		if (!node->gone)
			stage.run(node->everyFrame);
}

void Clock::leadOn()
{
	if (glides.empty())
		return;
	std::vector<Glide> ended;
	std::erase_if(glides, [&](Glide &glide) {
		const auto node = glide.owner.lock();
		if (!node || node->gone)
			return true;
		// The sum decides, as it does for when the clock stops here; a quotient may fall just short of 1.
		const bool isOver = time >= glide.ends;
		// A glide of no length is over at once and never gets to the division. From 40 to 100 with
		// quadOut, half the time gives a share of 0.75 and the value 85.
		const double share = isOver ? 1 : eased(glide.ease, (time - glide.begins) / (glide.ends - glide.begins));
		for (const Course &course : glide.courses)
			node->pose.*course.value = isOver ? course.to : course.from + (course.to - course.from) * share;
		if (isOver)
			ended.push_back(std::move(glide));
		return isOver;
	});
	++stage.changes;
	for (const Glide &glide : ended)
		if (!hasEnded(glide.owner))
			stage.run(glide.done);
}

void Clock::ringDue()
{
	while (true) {
		std::erase_if(bells, [](const Bell &bell) { return !*bell.running || hasEnded(bell.owner); });
		const auto next = std::min_element(
			bells.begin(), bells.end(), [](const Bell &one, const Bell &other) { return one.due < other.due; });
		if (next == bells.end() || next->due > time)
			return;
		// Held here because the bell may be erased, or moved by new timers, before the action has
		// finished.
		const auto action = next->action;
		if (next->interval > 0)
			next->due += next->interval;
		else
			bells.erase(next);
		stage.run(action);
	}
}

Timer Clock::ring(const std::shared_ptr<Node> &owner, double delay, double interval, Action action)
{
	auto running = std::make_shared<bool>(true);
	bells.push_back({owner, time + std::max(delay, shortestDelay), interval,
		std::make_shared<const Action>(std::move(action)), running});
	// Only the bell owns the flag; once it is erased, the Timer's weak pointer leads nowhere.
	return Timer(running);
}

void Clock::glide(const std::shared_ptr<Node> &owner, const Change &to, double seconds, Ease ease, Action done)
{
	Glide glide{owner, {}, time, time + seconds * 1000, ease, std::make_shared<const Action>(std::move(done))};
	const std::pair<std::optional<double>, double Pose::*> wanted[] = {{to.x, &Pose::x}, {to.y, &Pose::y},
		{to.scaleX, &Pose::scaleX}, {to.scaleY, &Pose::scaleY}, {to.rotation, &Pose::rotation},
		{to.alpha, &Pose::alpha}};
	for (const auto &[target, value] : wanted)
		if (target) {
			// One glide at most leads a value: older courses for it go, and the new one starts
			// from where the value is now.
			release(*owner, value);
			owner->moved = owner->moved || value != &Pose::alpha;
			glide.courses.push_back({value, owner->pose.*value, *target});
		}
	glides.push_back(std::move(glide));
}

void Clock::release(const Node &owner, double Pose::*value)
{
	// The glide itself stays, even without courses, and its done action still runs at its end if
	// the clip is there.
	for (Glide &glide : glides)
		if (glide.owner.lock().get() == &owner)
			std::erase_if(glide.courses, [&](const Course &course) { return course.value == value; });
}

}
