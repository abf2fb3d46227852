/*
 * Draws a way along which a trace stands for each face. tell picks one of three variants: later
 * traces hidden, two pictures swapped, or the plain answer; snowedOver wins if elsewhere is set
 * too. drawWay first counts groups, then asks the trail for their stops and spreads the members of
 * each group over its stop. If owners are set, the last part shows them, and the way is left to
 * the other parts.
 */
#include "movies/riddles/Traces.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Traces::Told Traces::tell(const Lock &lock) const
{
	if (!snowedOver.empty()) {
		// With two faces and no equal neighbours the order strictly alternates, so its first two
		// traces tell the rest.
		if (lock.faces.size() != 2 || std::ranges::adjacent_find(lock.answer) != lock.answer.end())
			throw std::runtime_error("Nobody plays leapfrog in the order of " + lock.scene + '.');
		return {.meanings = lock.answer, .seen = 2};
	}
	if (elsewhere.empty())
		return {lock.answer};
	if (lock.length() != 2)
		throw std::runtime_error("Only two pictures can stand at each other's dial in " + lock.scene + '.');
	return {.meanings = {lock.answer[1], lock.answer[0]}, .isSwapped = true};
}

void Traces::drawOwners(const Sheet &sheet) const
{
	if (sheet.parts == 1)
		throw std::runtime_error("Who leaves the traces of " + sheet.lock.scene + " stands in no room.");
	const std::vector<int> &faces = ownersStand.empty() ? sheet.lock.faces : ownersStand;
	// ownersStand may change the order only: a face left out or named twice throws.
	if (!std::ranges::is_permutation(faces, sheet.lock.faces))
		throw std::runtime_error("Each owner of the traces of " + sheet.lock.scene + " stands in one place.");
	const std::vector<Rect> places = cells(int(faces.size()), sheet.whole());
	for (std::size_t index = 0; index < faces.size(); ++index) {
		const Rect &place = places[index];
		const Point hand = {place.x + place.width * 0.79, place.y + place.height * 0.54};
		sheet.picture(sheet.paper, owners, faces[index], place);
		sheet.face(sheet.paper, faces[index], square(place.width * 0.42, hand));
	}
}

/// Those who come together stand side by side on the ground of their stop. Who comes alone is no larger than they are:
/// it is heads that count.
static void addGroup(std::vector<Rect> &places, const Rect &stop, int size, double share)
{
	// Three members stand at -0.25, 0 and 0.25 of the stop's width from its middle. A single one
	// would divide by zero, hence its own case.
	const double apart = size == 1 ? 0 : stop.width * 0.5 / (size - 1);
	const double middle = stop.x + stop.width / 2;
	for (int member = 0; member < size; ++member)
		places.push_back({middle + apart * (member - (size - 1) / 2.0) - stop.width * share / 2,
			stop.y + stop.height * (1 - share), stop.width * share, stop.height * share});
}

void Traces::drawWay(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const std::vector<int> own = sheet.ownOf(int(told.meanings.size()));
	const Rect whole = shrunk(sheet.whole(), 0.96);
	const double below = told.isSwapped ? whole.height * 0.2 : 0;
	std::vector<int> groups;
	// Only neighbours on this sheet are compared, by meaning: 3 3 1 gives groups of 2 and 1.
	for (std::size_t index = 0; index < own.size(); ++index)
		if (comesInGroups && index > 0 && told.meanings[own[index]] == told.meanings[own[index - 1]])
			++groups.back();
		else
			groups.push_back(1);
	const std::vector<Rect> stops =
		trail.draw(sheet, {whole.x, whole.y, whole.width, whole.height - below}, int(groups.size()));
	const double share = std::ranges::max(groups) > 1 ? 0.76 : 1;
	std::vector<Rect> places;
	for (std::size_t stop = 0; stop < stops.size(); ++stop)
		addGroup(places, stops[stop], groups[stop], share);
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Rect &place = places[index];
		// own[index] is the place in the whole order, not on this sheet, so a later sheet may show
		// nothing but snow.
		if (told.seen > 0 && own[index] >= told.seen)
			sheet.put(sheet.paper, snowedOver, place);
		else
			sheet.picture(sheet.paper, pictures, told.meanings[own[index]], place);
		if (told.isSwapped)
			sheet.put(sheet.paper, elsewhere, {place.x, whole.y + whole.height - below, place.width, below});
	}
}

void Traces::draw(const Sheet &sheet, const Told &told) const
{
	if (owners.empty())
		drawWay(sheet, told);
	else if (sheet.part == sheet.parts - 1)
		drawOwners(sheet);
	else
		drawWay(sheet.withoutLastPart(), told);
}

}
