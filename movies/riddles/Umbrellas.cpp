/*
 * Turns the presses of a lock into pictures of friends on a raft, where each press takes one
 * umbrella away or brings it back. tell makes the sets of umbrellas, one more than there are
 * presses, and draw gives each sheet its share. With setsOutInRoom the first set goes to the last
 * part instead, so the indices of the others move by one.
 */
#include "movies/riddles/Umbrellas.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Umbrellas::Told Umbrellas::tell(const Lock &lock) const
{
	Told told(1);
	if (!beginsEmpty)
		told.front().insert(lock.faces.begin(), lock.faces.end());
	for (const int face : lock.answer) {
		std::set<int> next = told.back();
		// A face that was there goes, one that wasn't comes. With 1, 2 and 3 all up, the presses
		// 2, 2, 3 leave 1 3, then 1 2 3, then 1 2.
		if (!next.erase(face))
			next.insert(face);
		told.push_back(next);
	}
	return told;
}

/// All of them on their raft, some below their umbrellas. These lie behind the heads, so that nobody is hidden.
static void drawFriends(
	const Sheet &sheet, const Umbrellas &look, const std::set<int> &umbrellas, const Rect &place, double size)
{
	const std::vector<int> &faces = sheet.lock.faces;
	// The first begins at the left edge and the last ends at the right one.
	const double apart = (place.width - size) / double(faces.size() - 1);
	const double ground = place.y + place.height - place.width / 12;
	const auto left = [&](std::size_t index) { return place.x + apart * double(index); };
	for (std::size_t index = 0; index < faces.size(); ++index)
		if (umbrellas.contains(faces[index]))
			sheet.face(
				sheet.paper, faces[index], square(size * 0.86, {left(index) + size * 0.68, ground - size * 0.96}));
	for (std::size_t index = 0; index < faces.size(); ++index)
		sheet.picture(sheet.paper, look.friends, faces[index], {left(index), ground - size, size, size});
	// Put last, so that it covers the lower edge of the friends, which lies at half its height.
	sheet.put(sheet.paper, look.raft, {place.x, ground - place.width / 24, place.width, place.width / 12});
}

/// In how many lines they become largest: each picture is wider than high.
static int linesFor(int pictures, const Rect &box)
{
	// Six pictures in 1000 by 600 get 67 in one line, 133 in two lines of three and 114 in three
	// lines of two, so two win. A tie keeps fewer lines.
	const auto sizeIn = [&](int lines) {
		const int columns = largestShare(pictures, lines);
		return std::min(box.width / columns * 0.4, box.height / lines * 0.57);
	};
	int best = 1;
	for (int lines = 2; lines <= pictures; ++lines)
		if (sizeIn(lines) > sizeIn(best))
			best = lines;
	return best;
}

void Umbrellas::draw(const Sheet &sheet, const Told &told) const
{
	if (setsOutInRoom && sheet.parts == 1)
		throw std::runtime_error("How they set out who tell the lock of " + sheet.lock.scene + " is seen in no room.");
	if (setsOutInRoom && sheet.part == sheet.parts - 1) {
		const double size = std::min(sheet.height * 0.57, Sheet::width * 0.3);
		return drawFriends(sheet, *this, told.front(), shrunk(sheet.whole(), 0.96), size);
	}
	const Sheet paper = setsOutInRoom ? sheet.withoutLastPart() : sheet;
	paper.backdrop(backdrop);
	const int first = setsOutInRoom ? 1 : 0;
	const std::vector<int> own = paper.ownOf(int(told.size()) - first);
	const Rect room = shrunk(paper.whole(), 0.97);
	// A copy, since lines is filled in where it is 0. What stands at either end of the trail takes
	// a place too.
	Trail wide = trail;
	if (!wide.lines)
		wide.lines = linesFor(int(own.size()) + !trail.from.empty() + !trail.to.empty(), room);
	const std::vector<Rect> places = wide.draw(paper, room, int(own.size()));
	const double pitch = own.size() > 1 ? places[1].x - places[0].x : places[0].width;
	for (std::size_t index = 0; index < own.size(); ++index) {
		const Rect &place = places[index];
		const Rect raft = {place.middle().x - pitch * 0.43, place.y, pitch * 0.86, place.height};
		drawFriends(paper, *this, told[own[index] + first], raft, std::min(pitch * 0.4, place.height * 0.68));
	}
}

}
