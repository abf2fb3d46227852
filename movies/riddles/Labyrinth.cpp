#include "movies/riddles/Labyrinth.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <set>
#include <stdexcept>

namespace movies {

using Place = Labyrinth::Place;
using Kind = Labyrinth::Kind;

static int add(Labyrinth::Told &told, const Place &place, int from)
{
	told.places.push_back(place);
	const int added = int(told.places.size()) - 1;
	if (from >= 0)
		told.passages.emplace_back(from, added);
	return added;
}

/// Digs ways through a field of squares, each of which holds one thing.
class Digger {
public:
	Digger(int columns, int rows, Chance &chance) : columns(columns), rows(rows), chance(chance) {}

	/// From the left side to the right one, over so many squares; empty where that was too hard.
	std::vector<Point> wayThrough(int length)
	{
		taken.clear();
		patience = 500;
		std::vector<Point> way = {{0, double(chance.below(rows))}};
		taken.insert({0, int(way[0].y)});
		return goOn(way, length) ? way : std::vector<Point>();
	}
	/// A free square beside another one.
	std::optional<Point> beside(Point from)
	{
		const std::vector<Point> free = freeAround(from);
		if (free.empty())
			return {};
		taken.insert({int(free[0].x), int(free[0].y)});
		return free[0];
	}

private:
	std::vector<Point> freeAround(Point from)
	{
		std::vector<Point> free;
		for (const Point step : {Point{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) {
			const Point to = {from.x + step.x, from.y + step.y};
			const bool isInside = to.x >= 0 && to.y >= 0 && to.x < columns && to.y < rows;
			if (isInside && !taken.count({int(to.x), int(to.y)}))
				free.push_back(to);
		}
		chance.mix(free);
		return free;
	}
	bool goOn(std::vector<Point> &way, int length)
	{
		const Point last = way.back();
		if (int(way.size()) == length)
			return last.x == columns - 1;
		if (columns - 1 - last.x > length - int(way.size()) || --patience < 0)
			return false;
		for (const Point next : freeAround(last)) {
			way.push_back(next);
			taken.insert({int(next.x), int(next.y)});
			if (goOn(way, length))
				return true;
			taken.erase({int(next.x), int(next.y)});
			way.pop_back();
		}
		return false;
	}

	int columns;
	int rows;
	Chance &chance;
	std::set<std::pair<int, int>> taken;
	int patience = 0;
};

static bool pressesAgain(const Lock &lock)
{
	return std::set<int>(lock.answer.begin(), lock.answer.end()).size() < lock.answer.size();
}

/// What lies on the false ways: the buttons that aren't pressed, or some that could be pressed once more.
static std::vector<int> falseButtons(const Lock &lock, Chance &chance, int ends)
{
	std::vector<int> buttons;
	for (const int button : lock.faces)
		if (!std::ranges::count(lock.answer, button))
			buttons.push_back(button);
	for (int end = 0; end < ends && pressesAgain(lock); ++end)
		buttons.push_back(lock.faces[chance.below(int(lock.faces.size()))]);
	chance.mix(buttons);
	return buttons;
}

/// A way off the right one, with some buttons on it, or a bend where there are none left.
static bool addFalseWay(Labyrinth::Told &told, Digger &digger, int from, std::vector<int> buttons)
{
	if (buttons.empty())
		buttons.push_back(0);
	for (const int button : buttons) {
		const std::optional<Point> at = digger.beside(told.places[from].at);
		if (!at)
			return false;
		from = add(told, {button ? Kind::button : Kind::bend, *at, button}, from);
	}
	const std::optional<Point> end = digger.beside(told.places[from].at);
	if (end)
		add(told, {Kind::end, *end}, from);
	return end.has_value();
}

static std::optional<Labyrinth::Told> dig(const Lock &lock, Digger &digger, Chance &chance, int ends)
{
	const int length = lock.length();
	const std::vector<Point> way = digger.wayThrough(length + 2);
	if (way.empty())
		return {};
	Labyrinth::Told told;
	int last = add(told, {Kind::start, way.front()}, -1);
	for (int press = 0; press < length; ++press)
		last = add(told, {Kind::button, way[press + 1], lock.answer[press]}, last);
	add(told, {Kind::goal, way.back()}, last);

	const std::vector<int> buttons = falseButtons(lock, chance, ends);
	for (int end = 0; end < ends; ++end) {
		std::vector<int> own;
		for (std::size_t index = end; index < buttons.size(); index += ends)
			own.push_back(buttons[index]);
		// The first fork comes soon, the last one late.
		const int from = 1 + (length - 1) * end / ends + chance.below(std::max(1, length / ends));
		if (!addFalseWay(told, digger, from, own))
			return {};
	}
	return told;
}

/// Three rows are low enough for any paper, and for the card of a hint.
static Labyrinth::Told digAnywhere(const Lock &lock, int ends)
{
	constexpr int rows = 3;
	constexpr int mostColumns = 12;
	constexpr int tries = 200;
	Chance chance(lock.scene);
	const int things = lock.length() + 2 + 2 * ends;
	for (int columns = largestShare(things, rows); columns <= mostColumns; ++columns) {
		Digger digger(columns, rows, chance);
		for (int count = 0; count < tries; ++count)
			if (const std::optional<Labyrinth::Told> told = dig(lock, digger, chance, ends))
				return *told;
	}
	throw std::runtime_error(
		"No labyrinth is large enough for the " + std::to_string(lock.length()) + " presses of " + lock.scene + '.');
}

/// Where buttons lie side by side on the lock and the way doesn't lead from one to the other: between them something
/// may stand in the way.
static std::vector<std::pair<int, Point>> placesToBlock(const Labyrinth::Told &told, const Lock &lock)
{
	const auto isOnWay = [&](int one, int other) {
		return std::ranges::any_of(told.passages, [&](const Labyrinth::Passage &passage) {
			const int from = told.places[passage.first].button;
			const int to = told.places[passage.second].button;
			return (from == one && to == other) || (from == other && to == one);
		});
	};
	std::vector<std::pair<int, Point>> found;
	for (std::size_t place = 0; place + 1 < lock.field.size(); ++place) {
		const int left = lock.field[place];
		const int right = lock.field[place + 1];
		if (int(place) % lock.columns == lock.columns - 1 || isOnWay(left, right))
			continue;
		const auto from = std::ranges::find(told.places, left, &Place::button);
		if (from != told.places.end() && std::ranges::count(lock.answer, right))
			found.emplace_back(int(from - told.places.begin()), Point{from->at.x + 0.5, from->at.y});
	}
	return found;
}

/// A button that lies beside that place; -1 where none does.
static int buttonBeside(const Labyrinth::Told &told, Point at)
{
	const auto beside = std::ranges::find_if(told.places, [&](const Place &place) {
		return place.kind == Kind::button && std::abs(place.at.x - at.x) + std::abs(place.at.y - at.y) == 1;
	});
	return beside == told.places.end() ? -1 : int(beside - told.places.begin());
}

/// The buttons lie as on the lock. Those that aren't pressed are where a false way ends, and some more ways between
/// neighbours are blocked.
static Labyrinth::Told mapOf(const Lock &lock, int ends, Kind falseEnd)
{
	const auto at = [&](int button) {
		const int place = lock.placeOf(button);
		return Point{double(place % lock.columns), double(place / lock.columns)};
	};
	const auto outside = [&](Point place) {
		return Point{place.x < lock.columns / 2.0 ? -1.0 : double(lock.columns), place.y};
	};
	Labyrinth::Told told;
	int last = add(told, {Kind::start, outside(at(lock.answer.front()))}, -1);
	for (const int button : lock.answer)
		last = add(told, {Kind::button, at(button), button}, last);
	add(told, {Kind::goal, outside(at(lock.answer.back()))}, last);

	std::vector<std::pair<int, Point>> blocked = placesToBlock(told, lock);
	Chance(lock.scene).mix(blocked);
	blocked.resize(std::min(blocked.size(), std::size_t(ends)));
	for (const auto &[from, where] : blocked)
		add(told, {Kind::end, where}, from);
	for (const int button : lock.field)
		if (!std::ranges::count(lock.answer, button))
			add(told, {falseEnd, at(button)}, buttonBeside(told, at(button)));
	return told;
}

Labyrinth::Told Labyrinth::tell(const Lock &lock) const
{
	const int count = int(ends.size());
	if (lock.family.empty())
		return mapOf(lock, count, elsewhere.empty() ? Kind::end : Kind::elsewhere);
	Told told = digAnywhere(lock, elsewhere.empty() ? count : int(elsewhere.size()));
	if (!elsewhere.empty())
		for (Place &place : told.places)
			if (place.kind == Kind::end)
				place.kind = Kind::elsewhere;
	return told;
}

/// Tries each passage that hasn't been used yet.
static void walkOn(const Labyrinth::Told &told, int at, std::set<int> &seen, Answer &pressed, Answers &found)
{
	const Place &place = told.places[at];
	if (place.kind == Kind::goal)
		found.push_back(pressed);
	const bool leadsOn = place.kind == Kind::start || place.kind == Kind::button || place.kind == Kind::bend;
	if (!leadsOn || !seen.insert(at).second)
		return;
	if (place.button)
		pressed.push_back(place.button);
	for (const auto &[one, other] : told.passages)
		if (one == at || other == at)
			walkOn(told, one == at ? other : one, seen, pressed, found);
	if (place.button)
		pressed.pop_back();
	seen.erase(at);
}

Answers Labyrinth::readings(const Told &told, const Lock &)
{
	Answers found;
	std::set<int> seen;
	Answer pressed;
	walkOn(told, 0, seen, pressed, found);
	return found;
}

}
