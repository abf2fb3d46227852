/*
 * Acts as a player's finger on the stage. Names are looked up by all() and narrowed to one clip by
 * find() or reach(); placeOf() then probes the stage for a point where a touch arrives at it.
 * tap(), press() and drag() turn such points into presses, moves and releases, each followed by a
 * wait in which the game can react. Where no touch can arrive, obstacle() works out the reason and
 * it is thrown.
 */
#include "script/Player.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace script {

using stage::Clip;
using stage::Point;
using stage::Rect;

constexpr Rect wholeStage = {0, 0, stage::Stage::width, stage::Stage::height};
constexpr double fingerDownMs = 80;
constexpr double fingerRestsMs = 120;
constexpr int dragSteps = 8;

static void collect(const Clip &clip, std::vector<Clip> &into)
{
	for (const Clip &child : clip.children()) {
		into.push_back(child);
		collect(child, into);
	}
}

/// Whether the clip has the last name of a path, and clips around it the names before.
static bool answersTo(Clip clip, std::string_view path)
{
	// Cuts the last name off the path: of mcEarnCoins.btnClose it returns btnClose and leaves
	// mcEarnCoins.
	const auto takeLast = [&] {
		const std::size_t dot = path.rfind('.');
		const std::string_view last = path.substr(dot == path.npos ? 0 : dot + 1);
		path = path.substr(0, dot == path.npos ? 0 : dot);
		return last;
	};
	std::string_view name = takeLast();
	if (clip.name() != name)
		return false;
	while (!path.empty()) {
		name = takeLast();
		// A clip further out may bear the name, not just the parent, so a path can leave out what
		// lies between.
		do
			clip = clip.parent();
		while (clip && clip.name() != name);
		if (!clip)
			return false;
	}
	return true;
}

static bool isInside(Clip clip, const Clip &outer)
{
	while (clip && !(clip == outer))
		clip = clip.parent();
	return bool(clip);
}

static std::string names(const std::vector<Clip> &clips)
{
	std::string all;
	for (const Clip &clip : clips)
		all += (all.empty() ? "" : ", ") + Player::path(clip);
	return all;
}

/// The middles of so many rows and columns, those close to the middle of the area first.
static std::vector<Point> placesIn(const Rect &area, int rows)
{
	std::vector<Point> places;
	for (int row = 0; row < rows; row++)
		for (int column = 0; column < rows; column++)
			places.push_back({area.x + area.width * (column + 0.5) / rows, area.y + area.height * (row + 0.5) / rows});
	const Point middle = area.middle();
	const auto fromMiddle = [&](Point at) { return std::hypot(at.x - middle.x, at.y - middle.y); };
	// With an odd number of rows the exact middle comes first. The sort is stable, so places
	// equally far off keep their order by row and column.
	std::ranges::stable_sort(places, {}, fromMiddle);
	return places;
}

Player::Player(stage::Stage &stage, std::function<void(double)> wait) : stage(stage), wait(std::move(wait)) {}

std::string Player::path(const Clip &clip)
{
	std::string path = clip.name();
	// The outermost one is the stage itself.
	for (Clip outer = clip.parent(); outer && outer.parent(); outer = outer.parent())
		if (!outer.name().empty())
			path = outer.name() + "." + path;
	return path;
}

std::vector<Clip> Player::all(const std::string &name) const
{
	std::vector<Clip> clips;
	collect(stage.root(), clips);
	std::erase_if(clips, [&](const Clip &clip) { return !answersTo(clip, name); });
	if (clips.empty())
		throw Obstacle("there is no " + name);
	return clips;
}

Clip Player::find(const std::string &name) const
{
	std::vector<Clip> clips = all(name);
	// Narrows the choice only if something is left, so a single hidden clip is still found, as
	// "expect hidden" needs.
	const auto prefer = [&](const auto &isBetter) {
		if (std::ranges::any_of(clips, isBetter))
			std::erase_if(clips, [&](const Clip &clip) { return !isBetter(clip); });
	};
	prefer([](const Clip &clip) { return clip.parent().takesTouches(); });
	prefer([this](const Clip &clip) { return shows(clip); });
	if (clips.size() > 1)
		throw Obstacle(name + (shows(clips.front()) ? " could be " : " isn't shown: there are ") + names(clips));
	return clips.front();
}

bool Player::shows(const Clip &clip) const
{
	for (Clip outer = clip; outer; outer = outer.parent())
		if (!outer.visible())
			return false;
	// Bounds on the stage are enough here: a clip that lies behind another still counts as shown.
	return clip.bounds().overlaps(wholeStage);
}

std::optional<Point> Player::placeOf(const Clip &clip) const
{
	const Rect area = clip.bounds().within(wholeStage);
	if (!shows(clip))
		return {};
	// A place on something inside the clip, used only if none is found on the clip itself.
	std::optional<Point> part;
	// The middle first, then closer and closer around it.
	for (const int rows : {1, 3, 9, 27}) {
		// Stops once the places would lie less than 1.5 apart: 12 / 9 is 1.33, so a clip of 12 by
		// 12 isn't probed beyond 3 rows.
		const bool isCloseEnough = std::max(area.width, area.height) / rows < 1.5;
		if (rows > 3 && isCloseEnough)
			break;
		for (const Point at : placesIn(area, rows)) {
			const Clip touched = stage.touchedAt(at);
			if (touched && touched == clip)
				return at;
			if (!part && touched && isInside(touched, clip))
				part = at;
		}
	}
	return part;
}

std::string Player::obstacle(const Clip &clip) const
{
	for (Clip outer = clip; outer; outer = outer.parent()) {
		if (!outer.visible())
			return path(clip) + " is hidden" + (outer == clip ? "" : " with " + path(outer));
		if (outer.touchesLocked())
			return path(clip) + " is deaf: " + path(outer) +
				   " takes no touches while something moves: wait before this";
	}
	const Rect area = clip.bounds().within(wholeStage);
	if (area.isEmpty())
		return path(clip) + " lies outside the stage or shows nothing";
	const Clip over = stage.touchedAt(area.middle());
	// If nothing is there, or only what surrounds the clip, touches pass the clip by; otherwise
	// something covers it.
	if (!over || isInside(clip, over))
		return path(clip) + " takes no touches";
	return path(clip) + " lies behind " + path(over);
}

Point Player::reach(const Clip &clip) const
{
	if (const auto place = placeOf(clip))
		return *place;
	throw Obstacle(obstacle(clip));
}

Point Player::reach(const std::string &name) const
{
	std::vector<Clip> reached;
	Point at;
	// Clips of the same name count only if a touch reaches them, so a covered twin does no harm.
	// If none is reached, find() picks one and its obstacle is thrown.
	for (const Clip &clip : all(name)) {
		if (const auto place = placeOf(clip)) {
			reached.push_back(clip);
			at = *place;
		}
	}
	if (reached.size() > 1)
		throw Obstacle(name + " could be " + names(reached));
	return reached.empty() ? reach(find(name)) : at;
}

Point Player::placeOn(const std::string &name) const
{
	const Clip clip = find(name);
	if (const auto place = placeOf(clip))
		return *place;
	const Point middle = clip.bounds().within(wholeStage).middle();
	const Clip over = stage.touchedAt(middle);
	// What something is dropped on needn't take touches itself, as long as nothing foreign lies
	// over its middle.
	if (!shows(clip) || (over && !isInside(clip, over)))
		throw Obstacle(obstacle(clip));
	return middle;
}

std::vector<Player::Touchable> Player::touchables() const
{
	// A quick look over the stage finds all but the smallest things.
	constexpr double step = 10;
	std::vector<Clip> seen;
	for (double y = step / 2; y < stage::Stage::height; y += step)
		for (double x = step / 2; x < stage::Stage::width; x += step)
			if (const Clip clip = stage.touchedAt({x, y});
				clip && std::find(seen.begin(), seen.end(), clip) == seen.end())
				seen.push_back(clip);

	std::vector<Clip> clips;
	collect(stage.root(), clips);
	std::vector<Touchable> found;
	for (const Clip &clip : clips) {
		const Rect bounds = clip.bounds();
		// What is under 20 in width or height may slip between looks that are 10 apart, so it is
		// probed in any case; bigger clips must have been seen.
		const bool isSmall = bounds.width < 2 * step || bounds.height < 2 * step;
		if (!isSmall && std::find(seen.begin(), seen.end(), clip) == seen.end())
			continue;
		const auto place = placeOf(clip);
		// placeOf() may also give a place on a clip inside, which doesn't make the outer one
		// touchable itself.
		if (place && stage.touchedAt(*place) == clip)
			found.push_back({clip, *place});
	}
	return found;
}

void Player::tap(const std::string &name)
{
	tap(reach(name));
}

void Player::press(const std::string &name)
{
	press(reach(name));
}

void Player::drag(const std::string &name, const std::string &onto)
{
	drag(reach(name), placeOn(onto));
}

void Player::tap(Point at)
{
	press(at);
	release();
}

void Player::press(Point at)
{
	stage.press(at);
	wait(fingerDownMs);
}

void Player::drag(Point from, Point to)
{
	press(from);
	// Eight moves, 10 ms apart, at 1/8 to 8/8 of the way, so the finger is at its goal before it
	// lets go.
	for (int step = 1; step <= dragSteps; step++) {
		const double share = double(step) / dragSteps;
		stage.move({from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share});
		wait(fingerDownMs / dragSteps);
	}
	release();
}

void Player::release()
{
	// Lets go where the finger is, so the last press or move decides the place.
	stage.release(stage.finger());
	wait(fingerRestsMs);
}

}
