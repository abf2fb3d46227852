/*
 * Tells the answer of a lock with two faces as the way of a note that bounces between the ceiling
 * and the floor of a tube. tell() keeps the first face and, for each later press, whether it
 * repeats the one before. readings() replays these flags from a starting face, and draw() takes
 * the traced way from there. The picture has both faces at each bounce, so that beyond the traced
 * start the drums tell which one is hit.
 */
#include "movies/ways/Bounces.h"

#include <stdexcept>

namespace movies {

Bounces::Told Bounces::tell(const Lock &lock) const
{
	if (lock.faces.size() != 2)
		throw std::runtime_error("A tube has a ceiling and a floor, but " + lock.scene + " has " +
								 std::to_string(lock.faces.size()) + " faces: tell it in another way.");
	// The answer must have at least one press. With faces 1 and 2, the answer 1 1 2 gives first =
	// 1 and drums = {true, false}: one flag fewer than presses.
	Told told = {.first = lock.answer.front(), .drums = {}};
	for (int press = 1; press < lock.length(); ++press)
		told.drums.push_back(lock.answer[press] == lock.answer[press - 1]);
	return told;
}

Answers Bounces::readings(const Told &told, const Lock &lock)
{
	const auto from = [&](int side) {
		Answer bounces = {side};
		for (const bool hasDrum : told.drums) {
			side = hasDrum ? side : lock.faces[side == lock.faces[0] ? 1 : 0];
			bounces.push_back(side);
		}
		return bounces;
	};
	// Without a known start the flags fit two answers, each with the faces of the other swapped:
	// {true, false} reads as 1 1 2 or as 2 2 1.
	if (told.showsFirst)
		return {from(told.first)};
	return {from(lock.faces[0]), from(lock.faces[1])};
}

void Bounces::draw(const Sheet &sheet, const Told &told) const
{
	const double scale = sheet.height / Sheet::usualHeight;
	sheet.scene(tube);
	const double blowerWidth = 176;
	const double bell = sheet.height / 2;
	const double blowerHeight = blowerWidth * sheet.heightOf(blower);
	const int bounces = int(told.drums.size()) + 1;
	const double pitch = (Sheet::width - blowerWidth - 16) / bounces;
	const double size = std::min(pitch * 0.96, 90.0);
	const auto at = [&](int bounce, int face) {
		const bool isAbove = face == sheet.lock.faces[0];
		const double wall = (isAbove ? 60 : 540) * scale;
		return Point{blowerWidth + pitch * (bounce + 0.6), wall + (isAbove ? 0.56 : -0.56) * size};
	};
	for (int bounce = 0; bounce < bounces; ++bounce)
		for (const int face : sheet.lock.faces) {
			Pen::dot(sheet.paper, at(bounce, face), size * 0.52, "#8c5014");
			Pen::dot(sheet.paper, at(bounce, face), size * 0.47, "#fff8e4");
			sheet.face(sheet.paper, face, square(size * 0.84, at(bounce, face)));
		}
	// Flag n stands between bounces n and n + 1, whose centres are n + 0.6 and n + 1.6 pitches
	// along, so its drum goes halfway, at n + 1.1.
	for (int bounce = 0; bounce + 1 < bounces; ++bounce)
		if (told.drums[bounce])
			sheet.put(sheet.paper, drum, square(pitch * 1.6, {blowerWidth + pitch * (bounce + 1.1), bell}));

	// Its way as far as everybody needs it to know how it bounces, and the note that is about to go on.
	const int shown = std::min(3, bounces);
	const Answer first = readings(told, sheet.lock).front();
	Point last = {blowerWidth, bell};
	std::string way = 'M' + number(last.x) + ' ' + number(last.y);
	for (int bounce = 0; bounce < shown; ++bounce) {
		const Point place = at(bounce, first[bounce]);
		// Moves the corner of the way from the centre of the face towards the middle of the tube,
		// so that the line turns beside the face and doesn't cross it.
		const double edge = (place.y < bell ? 0.68 : -0.68) * size;
		last = {place.x, place.y + edge};
		way += 'L' + number(last.x) + ' ' + number(last.y);
	}
	Pen::add(sheet.paper, "path",
		{{"d", way}, {"fill", "none"}, {"stroke", "#ffe08c"}, {"stroke-width", "9"}, {"stroke-linecap", "round"},
			{"stroke-linejoin", "round"}, {"stroke-dasharray", "1 17"}});
	sheet.put(sheet.paper, blower, {0, bell - blowerHeight / 2, blowerWidth, blowerHeight});
	const double away = last.y < bell ? 1 : -1;
	sheet.put(sheet.paper, note, square(pitch * 1.25, {last.x + pitch * 0.24, last.y + away * pitch * 0.7}));
}

}
