/*
 * Passes the calls of a stage on to its State and settles when hooks run. Whatever may show frames
 * happens within a Turn: shown() puts nodes into a queue, and the outermost Turn empties it with
 * runHooks() as it ends. run() opens a further Turn for its action, so that what a hook shows
 * joins the same queue and waits for its place in it.
 */
#include "stage/Stage.h"

#include "stage/State.h"

#include <algorithm>
#include <exception>
#include <iostream>

namespace stage {

Stage::State::State(unsigned seed)
	: root(std::make_shared<Node>(*this, nullptr, std::make_shared<Definition>())), chance(seed)
{
	root->name = "stage";
}

Stage::State::Turn::~Turn() noexcept(false)
{
	// The count falls only after the hooks, even when one throws. While they run it stays at 1, so
	// a Turn opened by run() makes it 2, and its end doesn't start runHooks() again.
	const struct End {
		~End() { --turns; }
		int &turns;
	} end{state.turns};
	// Nothing follows from what has failed.
	if (state.turns == 1 && std::uncaught_exceptions() == 0)
		state.runHooks();
}

/// Hooks run one after the other, in the order in which their frames came to be shown.
void Stage::State::runHooks()
{
	/// Hooks may lead to hooks; so many in one go mean that two of them send each other round and round.
	constexpr int most = 10000;
	for (int count = 0; count < most; ++count) {
		if (showings.empty())
			finger.letGoOfLost();
		// letGoOfLost() may lead to new showings, so the queue is asked a second time.
		if (showings.empty())
			return;
		const Showing next = showings.front();
		showings.pop_front();
		const auto node = next.node.lock();
		// An entry holds only while its node still has the number noted in it: queued with 5 and
		// now at 6, it is passed over.
		if (!node || node->gone || node->showing != next.number)
			continue;
		if (const auto hook = node->hooks.find(node->frame); hook != node->hooks.end())
			run(hook->second);
	}
	showings.clear();
}

void Stage::State::shown(Node &node)
{
	const bool isKnown = std::any_of(showings.begin(), showings.end(),
		[&](const Showing &other) { return other.number == node.showing && other.node.lock().get() == &node; });
	if (!isKnown)
		showings.push_back({node.weak_from_this(), node.showing});
}

void Stage::State::run(const std::shared_ptr<const Action> &action)
{
	if (!action || !*action)
		return;
	// An action may replace or remove itself while it runs; this copy keeps it alive until it has
	// returned.
	const auto kept = action;
	Turn turn(*this);
	(*kept)();
}

void Stage::State::miss(const std::string &what)
{
	if (!missed.insert(what).second)
		return;
	if (tellMissing)
		tellMissing(what);
	else
		std::cerr << what << '\n';
}

void Stage::onMissing(std::function<void(const std::string &what)> tell)
{
	own->tellMissing = std::move(tell);
}

void Stage::miss(const std::string &what) const
{
	own->miss(what);
}

Stage::Stage(unsigned seed) : own(std::make_unique<State>(seed)) {}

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
	const pugi::xml_node whole = content.document.child("svg");
	pugi::xml_node clip = whole;
	if (!symbol.empty()) {
		const auto found = content.byId.find(symbol);
		if (found == content.byId.end()) {
			own->miss("The library has no " + symbol);
			return {};
		}
		clip = found->second;
	}
	// Hooks of what open() shows run no sooner than the end of this turn, when the node already
	// lies in the wings.
	State::Turn turn(*own);
	auto node = std::make_shared<Node>(*own, movie, content.definition(clip, content.styleIn(whole, {})));
	node->name = symbol;
	own->wings.push_back(node);
	node->open();
	return Clip(node);
}

void Stage::preferLabel(std::string label)
{
	own->preferredLabel = std::move(label);
}

void Stage::press(Point at)
{
	own->finger.press(at);
}

void Stage::move(Point at)
{
	own->finger.move(at);
}

void Stage::release(Point at)
{
	own->finger.release(at);
}

void Stage::lose()
{
	own->finger.lose();
}

void Stage::wheel(Point at, double notches)
{
	own->finger.wheel(at, notches);
}

Point Stage::finger() const
{
	return own->finger.place();
}

bool Stage::isDragging() const
{
	return own->finger.isDragging();
}

Clip Stage::touchedAt(Point place) const
{
	return Clip(own->finger.reach(place));
}

bool Stage::isHandAt(Point place) const
{
	return own->finger.isHandAt(place);
}

void Stage::advance(double milliseconds)
{
	own->clock.advance(milliseconds);
}

double Stage::untilNext() const
{
	return own->clock.untilNext();
}

int Stage::random(int first, int last)
{
	// Both ends belong to it, so 1 and 6 give a die; first must not be greater than last.
	return std::uniform_int_distribution(first, last)(own->chance);
}

}
