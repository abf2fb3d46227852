/*
 * Draws the compartments of a tray, where a face of 0 marks the place that is empty. A round tray
 * shows a single compartment and nothing else. Otherwise the thief first takes a strip off the
 * room, and the rest is shared out between the compartments of this sheet and narrow slats for
 * those that lie before and after them.
 */
#include "movies/riddles/Missing.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace movies {

static void drawFace(const Sheet &sheet, const Missing &look, int face, const Rect &place)
{
	const Point middle = place.middle();
	const bool isGone = face == 0;
	if (!look.bed.empty()) {
		sheet.picture(sheet.paper, look.bed, isGone ? 3 : 1, place);
		if (isGone)
			return;
		// Comes between pictures 2 and 1 of the bed, so that what is before the face covers it and
		// what is behind doesn't.
		sheet.face(sheet.paper, face, square(place.width * 0.74, {middle.x, middle.y - place.width * 0.09}));
		sheet.picture(sheet.paper, look.bed, 2, place);
		return;
	}
	Pen::add(sheet.paper, "circle",
		{{"cx", number(middle.x)}, {"cy", number(middle.y)}, {"r", number(place.width / 2)},
			{"fill", isGone ? "#1c0e14" : "#fff8ea"}, {"fill-opacity", isGone ? ".6" : "1"}});
	if (isGone)
		sheet.put(sheet.paper, look.rest, shrunk(place, 0.8));
	else
		sheet.face(sheet.paper, std::max(1, face), shrunk(place, 0.86));
}

/// The last one lies in the middle of the others.
static void drawCoin(const Sheet &sheet, const Missing &look, const Missing::Compartment &faces)
{
	constexpr double radius = 735;
	const Point middle = sheet.whole().middle();
	Pen::dot(sheet.paper, middle, radius, look.tray);
	const int around = int(faces.size()) - 1;
	// Half the distance between two neighbours on a ring of radius 1. The ring is chosen so that
	// circles which touch each other would reach 95 hundredths of the coin's radius.
	const double half = std::sin(std::numbers::pi / around);
	const double ring = radius * 0.95 / (1 + half);
	// Neither wider than the distance to a neighbour nor than that to the middle one. With six
	// faces, five lie around: half is 0.588, ring about 440, and the ring sets the limit, which
	// gives a size of about 418.
	const double size = std::min(2 * half * ring, ring) * 0.95;
	drawFace(sheet, look, faces.back(), square(size, middle));
	for (int index = 0; index < around; ++index) {
		// Starts at the top and goes clockwise, as y grows downwards.
		const double turn = 2 * std::numbers::pi * index / around;
		drawFace(sheet, look, faces[index],
			square(size, {middle.x + ring * std::sin(turn), middle.y - ring * std::cos(turn)}));
	}
}

static void drawCompartment(const Sheet &sheet, const Missing &look, const Missing::Compartment &faces, const Rect &box)
{
	Pen::rectangle(sheet.paper, {box.x, box.y, box.width, box.height}, {{"rx", "18"}, {"fill", look.tray}});
	const Rect inner = {box.x + 9, box.y + 9, box.width - 18, box.height - 18};
	Pen::rectangle(sheet.paper, inner, {{"rx", "12"}, {"fill", "#2a1620"}, {"fill-opacity", ".5"}});
	const std::vector<Rect> places = cells(int(faces.size()), inner);
	for (std::size_t index = 0; index < faces.size(); ++index)
		drawFace(sheet, look, faces[index], shrunk(places[index], 0.97));
}

/// How high a compartment has to be for so many faces, if it may be as high as said.
static double heightFor(std::size_t faces, double width, double most)
{
	// Twice the 5 that draw() leaves around a compartment and twice the 9 of its rim. Change these
	// together, or the faces no longer get the room that was measured here.
	constexpr double edges = 28;
	const std::vector<Rect> places = cells(int(faces), {0, 0, width - edges, most - edges});
	return places.back().y + places.back().height - places.front().y + edges;
}

/// The thief stands where there is room; returns what is left.
static Rect drawThief(const Sheet &sheet, const std::string &thief, Rect room)
{
	const double size = std::min(150.0, room.height * 0.4);
	if (room.width > room.height) {
		// Shortened first, so that the thief begins just where the remaining room ends.
		room.width -= size;
		sheet.put(sheet.paper, thief, {room.x + room.width, room.y + room.height - size, size, size});
	} else {
		room.height -= size;
		sheet.put(sheet.paper, thief, {room.x + room.width - size, room.y + room.height, size, size});
	}
	return room;
}

void Missing::draw(const Sheet &sheet, const Told &told) const
{
	const std::vector<int> own = sheet.ownOf(int(told.size()));
	if (isRound)
		return drawCoin(sheet, *this, told[own.front()]);
	sheet.backdrop(backdrop);
	const Rect room = drawThief(sheet, thief, shrunk(sheet.whole(), 0.96));
	// All stand side by side as the dials do, unless the paper is far too high for that.
	const int count = int(own.size());
	const int lines = room.height > room.width * 0.9 && count > 3 ? 2 : 1;
	const int columns = largestShare(count, lines);
	// Compartments that another clue shows are closed here: so everybody sees which dials these ones are for.
	constexpr double closed = 0.16;
	// Counts the compartments ahead of this sheet's first and behind its last, which takes its own
	// to be consecutive. If it has the third and fourth of five, before is 2 and after is 1, and
	// width is the room's divided by 2.48.
	const int before = lines == 1 ? own.front() : 0;
	const int after = lines == 1 ? int(told.size()) - 1 - own.back() : 0;
	const double width = room.width / (columns + closed * (before + after));
	// Measured on one compartment and used for all, so each should hold equally many faces.
	const double height = heightFor(told[own.front()].size(), width, std::min(room.height / lines, width * 3.4));
	for (int index = 0; index < count; ++index) {
		const int line = index / columns;
		const int inLine = std::min(columns, count - line * columns);
		// A shorter last line is centred by its own number. Slats push everything towards the side
		// that has fewer of them.
		const Rect box = {room.middle().x + (index % columns - inLine / 2.0 + closed * (before - after) / 2) * width,
			room.middle().y + (line - lines / 2.0) * height, width, height};
		drawCompartment(sheet, *this, told[own[index]], {box.x + 5, box.y + 5, box.width - 10, box.height - 10});
	}
	const double slat = closed * width;
	for (int index = 0; index < before + after; ++index) {
		// The index runs on from the left slats to the right ones, which therefore only have to
		// skip the open compartments.
		const double left = room.x + index * slat + (index < before ? 0 : columns * width);
		Pen::rectangle(sheet.paper, {left + 3, room.middle().y - height / 2 + 5, slat - 6, height - 10},
			{{"rx", "8"}, {"fill", tray}});
	}
}

}
