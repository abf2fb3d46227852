#include "engine/Level.h"

#include <algorithm>

namespace engine {

namespace {

Row closeUp(std::string scene, std::string room, Row::Mechanism mechanism)
{
	Row row;
	row.scene = std::move(scene);
	row.room = std::move(room);
	row.mechanism = std::move(mechanism);
	return row;
}

Row innerWindow(std::string scene, std::vector<int> openedBy, Row::Mechanism mechanism)
{
	Row row = closeUp(std::move(scene), "", std::move(mechanism));
	row.openedBy = std::move(openedBy);
	return row;
}

std::vector<std::string> useFlags(const std::vector<int> &items)
{
	std::vector<std::string> flags;
	for (int item : items)
		flags.push_back("i" + std::to_string(item) + "_hit");
	return flags;
}

Placement placement(Placement::Form form, std::vector<int> items, double opensAfterMs)
{
	Placement placement;
	placement.form = form;
	placement.flags = useFlags(items);
	placement.items = std::move(items);
	placement.opensAfterMs = opensAfterMs;
	return placement;
}

}

Row Row::sets(std::string var) &&
{
	this->var = std::move(var);
	return std::move(*this);
}

Row Row::remembers(std::string var) &&
{
	cluesKnown = std::move(var);
	return std::move(*this);
}

Row Row::opensAfter(double milliseconds) &&
{
	if (auto *lock = std::get_if<SequenceLock>(&mechanism))
		lock->opensAfterMs = milliseconds;
	if (auto *placement = std::get_if<Placement>(&mechanism))
		placement->opensAfterMs = milliseconds;
	return std::move(*this);
}

Row Row::gives(int item, std::string var) &&
{
	const bool opens =
		!std::holds_alternative<std::monostate>(mechanism) && !std::holds_alternative<Placement>(mechanism);
	if (this->var.empty() && opens)
		this->var = var;
	const bool countsOpening = this->var == var || (guard && guard->passed == var);
	rewards.push_back({item, std::move(var), countsOpening ? 2 : 1});
	return std::move(*this);
}

Row Row::hint() &&
{
	hasHint = true;
	return std::move(*this);
}

Row Row::guards(int challenge, std::string passed, int checkpointFrame, int replayFrame) &&
{
	guard = Guard{challenge, std::move(passed), checkpointFrame, replayFrame};
	return std::move(*this);
}

Row Row::ends(Ending ending) &&
{
	this->ending = ending;
	return std::move(*this);
}

Row Row::stays() &&
{
	neverHides = true;
	return std::move(*this);
}

Row look(std::string scene, std::string room)
{
	return closeUp(std::move(scene), std::move(room), {});
}

Row pickUp(std::string scene, std::string room, int item, std::string var)
{
	return closeUp(std::move(scene), std::move(room), {}).gives(item, std::move(var));
}

Row dialLock(std::string scene, std::string room, std::vector<int> answer)
{
	return closeUp(std::move(scene), std::move(room), DialLock{std::move(answer)});
}

Row sequence(std::string scene, std::string room, int buttons, std::vector<int> order)
{
	SequenceLock lock;
	lock.buttons = buttons;
	lock.order = std::move(order);
	return closeUp(std::move(scene), std::move(room), std::move(lock));
}

Row tap(std::string scene, std::string room)
{
	return closeUp(std::move(scene), std::move(room), TapTrigger{});
}

Row place(std::string scene, std::string room, int item, std::string flag)
{
	Placement single = placement(Placement::Form::single, {item}, 0);
	if (!flag.empty())
		single.flags = {std::move(flag)};
	return closeUp(std::move(scene), std::move(room), std::move(single));
}

Row placeSet(std::string scene, std::string room, std::vector<int> items)
{
	return closeUp(std::move(scene), std::move(room), placement(Placement::Form::set, std::move(items), 10));
}

Row placeInOrder(std::string scene, std::string room, std::vector<int> items)
{
	Placement inOrder = placement(Placement::Form::inOrder, std::move(items), 100);
	inOrder.locksTouches = false;
	return closeUp(std::move(scene), std::move(room), std::move(inOrder));
}

Row lookInside(std::string scene, std::vector<int> openedBy)
{
	return innerWindow(std::move(scene), std::move(openedBy), {});
}

Row tapInside(std::string scene, std::vector<int> openedBy)
{
	return innerWindow(std::move(scene), std::move(openedBy), TapTrigger{});
}

Row placeInside(std::string scene, std::vector<int> openedBy, int item)
{
	return innerWindow(std::move(scene), std::move(openedBy), placement(Placement::Form::single, {item}, 0));
}

Row collect(std::string scene, std::vector<int> items)
{
	return innerWindow(std::move(scene), items, Collection{items});
}

Row collectAndTap(std::string scene, std::vector<int> items)
{
	return innerWindow(std::move(scene), items, TapTrigger{items});
}

std::vector<int> presses(std::vector<std::pair<int, int>> timesOfButton)
{
	std::vector<int> order;
	for (auto [button, times] : timesOfButton)
		order.insert(order.end(), times, button);
	return order;
}

const Row *Level::row(const std::string &scene) const
{
	auto found = std::find_if(rows.begin(), rows.end(), [&](const Row &row) { return row.scene == scene; });
	return found == rows.end() ? nullptr : &*found;
}

const Row *Level::window(int item) const
{
	auto found = std::find_if(rows.begin(), rows.end(), [&](const Row &row) {
		return std::find(row.openedBy.begin(), row.openedBy.end(), item) != row.openedBy.end();
	});
	return found == rows.end() ? nullptr : &*found;
}

const Row *Level::guardOf(int challenge) const
{
	auto found = std::find_if(
		rows.begin(), rows.end(), [&](const Row &row) { return row.guard && row.guard->challenge == challenge; });
	return found == rows.end() ? nullptr : &*found;
}

std::string Level::clipOf(const Row &row) const
{
	std::string name = row.room.empty() ? innerClipName : clipName;
	return name.replace(name.find('#'), 1, row.scene.substr(row.scene.find_first_of("0123456789")));
}

}
