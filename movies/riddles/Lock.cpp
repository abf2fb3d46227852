/*
 * Turns a row of the game and its spot into a Lock, and holds the searches with which riddles look
 * for answers that fit a clue. The searches spend the lock's patience or check how many answers
 * they have, so a vague clue ends in an exception instead of an endless run. The rest lays out
 * parts by place or breaks orders into runs, strokes and heights. Buttons, dials and faces count
 * from 1, places from 0.
 */
#include "movies/riddles/Lock.h"

#include "movies/sceneries/Scenery.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <stdexcept>

namespace movies {

// The count isn't reset here, so searches on the same lock add up.
void Patience::spend()
{
	constexpr int enough = 4'000'000;
	if (++spent > enough)
		throw std::runtime_error("Nobody finds a riddle of this kind for such an answer.");
}

int Lock::placeOf(int button) const
{
	// Gives the size of the field if the button isn't in it.
	return int(std::ranges::find(field, button) - field.begin());
}

static std::vector<int> inOrder(int count)
{
	std::vector<int> numbers(count);
	std::iota(numbers.begin(), numbers.end(), 1);
	return numbers;
}

Lock lockOf(const PropFacts &props, const engine::Row &row, const Spot &spot)
{
	Lock lock = {.scene = row.scene, .family = spot.faces};
	int parts = 0;
	if (const auto *dials = std::get_if<engine::DialLock>(&row.mechanism)) {
		for (const int dial : dialsByPlace(dials->answer))
			lock.answer.push_back(dials->answer[dial - 1]);
		lock.faces = inOrder(facesOn(dials->answer, props.faceCount(spot.faces)));
		parts = lock.length();
	} else {
		const auto &buttons = std::get<engine::SequenceLock>(row.mechanism);
		lock.answer = buttons.order;
		lock.hasDials = false;
		lock.field = buttonsByPlace(buttons, spot);
		lock.faces = inOrder(buttons.buttons);
		parts = buttons.buttons;
	}
	lock.prop = spot.prop;
	lock.colour = spot.colour;
	lock.columns = columnsFor(parts, props.placeIn(spot.prop, "lock"));
	// Holds on to the props by reference, so they have to outlive the lock.
	lock.look = [&props, family = spot.faces](int face) -> const Look & { return props.look(family, face); };
	return lock;
}

static void checkCount(const Lock &lock, const Answers &found)
{
	constexpr std::size_t most = 100'000;
	if (found.size() > most)
		throw std::runtime_error("The clue of " + lock.scene + " hardly tells anything.");
}

/// Goes on from what is set already, in all ways.
static void setOn(
	const Lock &lock, bool mayRepeat, Answer &sofar, const std::function<bool(const Answer &)> &fit, Answers &found)
{
	// Unfinished answers cost patience too: 4 dials with 6 faces take 1 + 6 + 36 + 216 + 1296 =
	// 1555 steps.
	lock.patience.spend();
	if (int(sofar.size()) == lock.length()) {
		if (fit(sofar))
			found.push_back(sofar);
		return checkCount(lock, found);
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

Answers rowsThat(const Lock &lock, const std::set<int> &faces, const std::function<bool(const Answer &)> &fit)
{
	Answers found;
	// The set is sorted, so the row starts as the first permutation and none is missed. Ten faces
	// make 3,628,800 rows, which a fresh patience still allows.
	Answer row(faces.begin(), faces.end());
	do {
		lock.patience.spend();
		if (fit(row))
			found.push_back(row);
	} while (std::ranges::next_permutation(row).found);
	return found;
}

Answers choicesOf(const Lock &lock, const std::function<bool(int place, int face)> &fits)
{
	// Starts from one empty answer, which each place multiplies: 2 fitting faces and then 3 make 6
	// answers. If none fits a place, nothing is left.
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
		checkCount(lock, longer);
		found = std::move(longer);
	}
	return found;
}

std::vector<int> facesAround(const Lock &lock, std::size_t enough)
{
	std::vector<int> faces;
	for (const int face : lock.answer)
		if (!std::ranges::count(faces, face))
			faces.push_back(face);
	// An answer of 3 1 3 with 4 enough and faces from 1 to 6 gives 3 1 2 4.
	for (const int face : lock.faces)
		if (faces.size() < enough && !std::ranges::count(faces, face))
			faces.push_back(face);
	return faces;
}

std::vector<int> heightsOf(const Lock &lock, int rising)
{
	std::vector<int> heights = {0};
	for (const int face : lock.answer)
		heights.push_back(heights.back() + (face == rising ? 1 : -1));
	return heights;
}

/// The numbers from 1 on, each so many places or a little more from the last one.
static std::vector<int> mixed(int count, int step)
{
	// Only a step that shares no divisor with the count reaches every place. For 9 and 3 it
	// becomes 4, which gives 1 8 6 4 2 9 7 5 3.
	while (std::gcd(step, count) > 1)
		++step;
	std::vector<int> numbers(count);
	for (int index = 0; index < count; ++index)
		numbers[index * step % count] = index + 1;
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
	// In plain order, such buttons would just be pressed along the field.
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
		// A button that comes back later starts a new run: 2 2 5 2 becomes 2 twice, 5 once, 2
		// once.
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
		// Near is the same place, one beside it or a knight's leap. Two straight across isn't, as
		// the stroke would run over the button between.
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

int facesOn(const Answer &answer, int known)
{
	constexpr int fewest = 6;
	// A highest face of 3 gives 6 if 9 are known, but 4 if only 4 are. The answer must not be
	// empty.
	return std::max(std::ranges::max(answer), std::min(fewest, known));
}

}
