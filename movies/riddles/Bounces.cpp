/*
 * Shows two-button presses as a note that bounces between the ceiling and the floor of a tube.
 * Telling keeps the first face and, for each later press, whether it repeats the one before, which
 * becomes a drum. Drawing hangs both faces at each bounce, puts the drums between them and dots
 * only part of the way. It reads the places of the bounces from the sheet's lock, so what was told
 * must come from that same lock.
 */
#include "movies/riddles/Bounces.h"

#include <algorithm>

namespace movies {

Bounces::Told Bounces::tell(const Lock &lock) const
{
	Told told = {.first = lock.answer.front(), .drums = {}};
	// There is one entry fewer than presses: 1 1 2 1 gives true, false, false.
	for (int press = 1; press < lock.length(); ++press)
		told.drums.push_back(lock.answer[press] == lock.answer[press - 1]);
	return told;
}

void Bounces::draw(const Sheet &sheet, const Told &told) const
{
	const double scale = sheet.height / Sheet::usualHeight;
	sheet.backdrop(tube);
	const double blowerWidth = 176;
	const double bell = sheet.height / 2;
	const double blowerHeight = blowerWidth * sheet.heightOf(blower);
	const int bounces = int(told.drums.size()) + 1;
	const double pitch = (Sheet::width - blowerWidth - 16) / bounces;
	// Many bounces shrink the faces: a pitch of 101 is capped at 90, while a pitch of 50 gives 48.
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
	for (int bounce = 0; bounce + 1 < bounces; ++bounce)
		if (told.drums[bounce])
			sheet.put(sheet.paper, drum, square(pitch * 1.25, {blowerWidth + pitch * (bounce + 1.1), bell}));

	const auto rebound = [&](int bounce) {
		const Point place = at(bounce, sheet.lock.answer[bounce]);
		return Point{place.x, place.y + (place.y < bell ? 0.68 : -0.68) * size};
	};
	// Its way from one bounce to another, back from each drum between them.
	const auto wayAlong = [&](int from, int to) {
		std::string way;
		for (int bounce = from; bounce <= to; ++bounce) {
			const Point place = rebound(bounce);
			// The drum stands half a pitch before this bounce. The way touches it on the side
			// where the note lands, which is also the side it came from.
			if (bounce > from && told.drums[bounce - 1])
				way += 'L' + number(place.x - pitch / 2) + ' ' + number(bell + (place.y < bell ? -0.62 : 0.62) * pitch);
			way += 'L' + numbers(place);
		}
		return way;
	};
	const auto dot = [&](std::string way) {
		// Each point is written as a line to it, so that pieces can be joined; the first one has
		// to become a move.
		way.front() = 'M';
		Pen::add(sheet.paper, "path",
			{{"d", way}, {"fill", "none"}, {"stroke", "#ffe08c"}, {"stroke-width", "9"}, {"stroke-linecap", "round"},
				{"stroke-linejoin", "round"}, {"stroke-dasharray", "1 17"}});
	};
	// Its way as far as everybody needs it to know how it bounces, and the note that is about to go on. The first drum
	// shows what all of them do.
	const int firstDrum = int(std::ranges::find(told.drums, true) - told.drums.begin());
	// A drum at 0 or 1 lies within the first three bounces, and one at 2 needs the fourth. A later
	// one gets a piece of its own below. Without drums firstDrum is their number, and the check
	// against bounces leaves that piece out.
	const int shown = std::min(firstDrum == 2 ? 4 : 3, bounces);
	dot('L' + number(blowerWidth) + ' ' + number(bell) + wayAlong(0, shown - 1));
	if (firstDrum >= shown && firstDrum + 1 < bounces)
		dot(wayAlong(firstDrum, firstDrum + 1));
	const Point last = rebound(shown - 1);
	sheet.put(sheet.paper, blower, {0, bell - blowerHeight / 2, blowerWidth, blowerHeight});
	const double away = last.y < bell ? 1 : -1;
	sheet.put(sheet.paper, note, square(pitch * 1.25, {last.x + pitch * 0.24, last.y + away * pitch * 0.7}));
}

}
