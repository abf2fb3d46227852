/*
 * Shows which fields an order of buttons visits, but of the order itself only the first and the
 * last place, and finds all orders that fit this. What is told are places of the field; the search
 * walks over them by knight's leaps and turns each full way back into buttons. Drawing gives the
 * board to the first part and the lesson to those after it.
 */
#include "movies/riddles/Leaps.h"

#include <algorithm>
#include <cstdlib>

namespace movies {

Leaps::Told Leaps::tell(const Lock &lock) const
{
	Told told;
	for (const int button : lock.answer)
		told.treats.push_back(lock.placeOf(button));
	// Both ends are read before sorting wipes out the order; the answer must not be empty.
	told.first = told.treats.front();
	told.last = told.treats.back();
	std::ranges::sort(told.treats);
	return told;
}

/// Two fields ahead and one aside.
static bool isLeap(int from, int to, int columns)
{
	// Of whole numbers, only 1 and 2 multiply to 2. In 3 columns, place 0 to 5 is 2 across and 1
	// down, while 0 to 4 gives 1.
	return std::abs(from % columns - to % columns) * std::abs(from / columns - to / columns) == 2;
}

/// All ways that go on from the last place of a way, over what lies there still.
static void leapOn(Answer &way, const Leaps::Told &told, const Lock &lock, Answers &found)
{
	lock.patience.spend();
	if (way.size() == told.treats.size()) {
		if (way.back() == told.last) {
			found.emplace_back();
			for (const int place : way)
				found.back().push_back(lock.field[place]);
		}
		return;
	}
	for (const int place : told.treats)
		if (!std::ranges::count(way, place) && isLeap(way.back(), place, lock.columns)) {
			way.push_back(place);
			leapOn(way, told, lock, found);
			// Taken back, so that the next place is tried from the same way.
			way.pop_back();
		}
}

Answers Leaps::readings(const Told &told, const Lock &lock)
{
	Answers found;
	Answer way = {told.first};
	leapOn(way, told, lock, found);
	return found;
}

void Leaps::draw(const Sheet &sheet, const Told &told) const
{
	if (sheet.part > 0) {
		sheet.put(sheet.paper, lesson, sheet.whole());
		return;
	}
	sheet.backdrop(backdrop);
	const Rect room = shrunk(sheet.whole(), 0.94);
	const Rect board = square(std::min(room.width, room.height), room.middle());
	Pen::rectangle(sheet.paper, board, {{"rx", "26"}, {"fill", "url(#wood-dark)"}});
	const std::vector<Rect> fields = cells(int(sheet.lock.field.size()), shrunk(board, 0.92), sheet.lock.columns);
	for (const Rect &field : fields)
		Pen::add(sheet.paper, "use", {{"href", "#locks-button-up"}, {"transform", layInto(square(100), field)}});
	for (const int place : told.treats) {
		const Rect &field = fields[place];
		const bool isFirst = place == told.first;
		sheet.put(sheet.paper, isFirst ? knight : treat, shrunk(field, isFirst ? 0.78 : 0.4));
		if (!isFirst && place != told.last)
			continue;
		// How many fields he has been to, on a tag at the corner.
		const Rect tag = square(field.width * 0.38, {field.x + field.width * 0.83, field.y + field.height * 0.2});
		Pen::dot(sheet.paper, tag.middle(), tag.width / 2, "#d8402c");
		Pen::dot(sheet.paper, tag.middle(), tag.width * 0.43, "#fff8ea");
		sheet.sign(sheet.paper, "numbers", isFirst ? 1 : int(told.treats.size()), shrunk(tag, 0.8));
	}
}

}
