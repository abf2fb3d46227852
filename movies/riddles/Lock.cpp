#include "movies/riddles/Lock.h"

#include "movies/sceneries/Scenery.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <set>
#include <stdexcept>

namespace movies {

int Lock::placeOf(int button) const
{
	return int(std::ranges::find(field, button) - field.begin());
}

Lock lockOf(Pen &pen, const engine::Row &row, const Spot &spot)
{
	Lock lock = {.scene = row.scene, .family = spot.faces};
	int parts = 0;
	if (const auto *dials = std::get_if<engine::DialLock>(&row.mechanism)) {
		for (const int dial : dialsByPlace(dials->answer))
			lock.answer.push_back(dials->answer[dial - 1]);
		lock.known = pen.faceCount(spot.faces);
		lock.faces = facesOn(dials->answer, lock.known, pen.isCounted(spot.faces));
		parts = lock.length();
	} else {
		const auto &buttons = std::get<engine::SequenceLock>(row.mechanism);
		lock.answer = buttons.order;
		lock.hasDials = false;
		lock.field = buttonsByPlace(buttons, spot);
		lock.faces.resize(buttons.buttons);
		std::iota(lock.faces.begin(), lock.faces.end(), 1);
		parts = buttons.buttons;
	}
	lock.prop = spot.prop;
	lock.colour = spot.colour;
	lock.columns = columnsFor(parts, pen.placeIn(spot.prop, "lock"));
	lock.look = [&pen, family = spot.faces](int face) -> const Look & { return pen.look(family, face); };
	return lock;
}

/// Goes on from what is set already, in all ways.
static void setOn(
	const Lock &lock, bool mayRepeat, Answer &sofar, const std::function<bool(const Answer &)> &fit, Answers &found)
{
	if (int(sofar.size()) == lock.length()) {
		if (fit(sofar))
			found.push_back(sofar);
		return;
	}
	for (const int face : lock.faces) {
		if (!mayRepeat && std::ranges::count(sofar, face))
			continue;
		sofar.push_back(face);
		setOn(lock, mayRepeat, sofar, fit, found);
		sofar.pop_back();
	}
}

Answers settingsThat(const Lock &lock, const std::function<bool(const Answer &)> &fit)
{
	Answers found;
	Answer sofar;
	setOn(lock, true, sofar, fit, found);
	return found;
}

Answers ordersThat(const Lock &lock, const std::function<bool(const Answer &)> &fit)
{
	Answers found;
	Answer sofar;
	setOn(lock, false, sofar, fit, found);
	return found;
}

Answers choicesOf(const Lock &lock, const std::function<bool(int place, int face)> &fits)
{
	constexpr std::size_t most = 100'000;
	Answers found = {{}};
	for (int place = 0; place < lock.length(); ++place) {
		Answers longer;
		for (const int face : lock.faces) {
			if (!fits(place, face))
				continue;
			for (const Answer &sofar : found) {
				longer.push_back(sofar);
				longer.back().push_back(face);
			}
		}
		if (longer.size() > most)
			throw std::runtime_error("The clue of " + lock.scene + " hardly tells anything.");
		found = std::move(longer);
	}
	return found;
}

std::vector<int> heightsOf(const Lock &lock, int rising)
{
	if (lock.faces.size() != 2)
		throw std::runtime_error("What rises or falls takes two buttons, but " + lock.scene + " has " +
								 std::to_string(lock.faces.size()) + " faces: take another riddle.");
	std::vector<int> heights = {0};
	for (const int face : lock.answer)
		heights.push_back(heights.back() + (face == rising ? 1 : -1));
	return heights;
}

/// The numbers from 1 on, each so many places or a little more from the last one.
static std::vector<int> mixed(int count, int step)
{
	while (std::gcd(step, count) > 1)
		++step;
	std::vector<int> numbers(count);
	for (int index = 0; index < count; ++index)
		numbers[index * step % count] = index + 1;
	return numbers;
}

static std::vector<int> inOrder(int count)
{
	std::vector<int> numbers(count);
	std::iota(numbers.begin(), numbers.end(), 1);
	return numbers;
}

std::vector<int> dialsByPlace(const Answer &answer)
{
	constexpr std::size_t field = 16;
	const int count = int(answer.size());
	// Two faces make a chequer of it.
	return answer.size() >= field && std::ranges::is_sorted(answer) ? mixed(count, 2) : inOrder(count);
}

std::vector<int> buttonsByPlace(const engine::SequenceLock &lock, const Spot &spot)
{
	if (!spot.buttons.empty())
		return spot.buttons;
	const bool goesAlong = lock.order.size() > 3 && std::ranges::is_sorted(lock.order);
	return goesAlong ? mixed(lock.buttons, int(std::ceil(std::sqrt(lock.buttons)))) : inOrder(lock.buttons);
}

std::vector<int> socketsByPlace(const engine::Placement &placement, const Spot &spot)
{
	const int count = int(placement.sockets.size());
	return int(spot.buttons.size()) == count ? spot.buttons : inOrder(count);
}

Runs runsOf(const Answer &order)
{
	Runs runs;
	for (const int button : order) {
		if (runs.empty() || runs.back().first != button)
			runs.emplace_back(button, 0);
		++runs.back().second;
	}
	return runs;
}

Answers strokesOf(const Answer &order, const std::vector<int> &placeOf, int columns)
{
	const auto areNear = [&](int one, int other) {
		const int across = std::abs(placeOf[one] % columns - placeOf[other] % columns);
		const int down = std::abs(placeOf[one] / columns - placeOf[other] / columns);
		return std::max(across, down) <= 1 || across * down == 2;
	};
	Answers strokes;
	for (int button : order) {
		if (strokes.empty() || !areNear(strokes.back().back(), button))
			strokes.emplace_back();
		strokes.back().push_back(button);
	}
	return strokes;
}

/// Faces that players can count on from one to the next leave none out, unless that makes the way round too long.
std::vector<int> facesOn(const Answer &answer, int known, bool isCounted)
{
	constexpr std::size_t fewest = 6;
	constexpr int longestRow = 9;
	std::set<int> faces(answer.begin(), answer.end());
	const int first = *faces.begin();
	const int last = *faces.rbegin();
	if (isCounted && last - first < longestRow)
		for (int face = first; face < last; ++face)
			faces.insert(face);
	// Where only the first one is missing it comes too: whoever turns on from the last expects it.
	if (isCounted && first == 2 && last == known)
		faces.insert(1);
	for (int face = last - 1; face >= 1 && isCounted && faces.size() < fewest; --face)
		faces.insert(face);
	for (int face = 1; face <= known && faces.size() < fewest; ++face)
		faces.insert(face);
	std::vector<int> inTurn(faces.begin(), faces.end());
	// Where nearly each dial turns further than the one before, or less far, its clue could be done without: every
	// other face comes later.
	std::size_t turnsBack = 0;
	for (std::size_t dial = 1; dial < answer.size(); ++dial)
		turnsBack += answer[dial] <= answer[dial - 1];
	const bool goesOn = turnsBack <= answer.size() / 6;
	const bool goesBack = answer.size() > 4 && turnsBack + 2 >= answer.size();
	if (!isCounted && answer.size() > 3 && (goesOn || goesBack))
		std::ranges::stable_partition(
			inTurn, [&](int face) { return std::distance(faces.begin(), faces.find(face)) % 2 == 0; });
	// No dial is right before anybody has turned it, if that can be.
	const auto isWrong = [&](int face) { return !std::ranges::count(answer, face); };
	if (const auto wrong = std::ranges::find_if(inTurn, isWrong); wrong != inTurn.end())
		std::ranges::rotate(inTurn, wrong);
	return inTurn;
}

}
