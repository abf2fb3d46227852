/*
 * Draws photos that each show two neighbours of a row, with a cover before the places hidden
 * between them. draw() first sets aside a strip for the empty row if there is room, then finds the
 * number of lines that allows the largest photos, and spreads them out. drawPhoto() builds each
 * photo around its own origin, so that it can be tilted as a whole. widthOf() is the measure that
 * both share: it must agree with the places that drawPhoto() fills.
 */
#include "movies/ways/Neighbours.h"

#include <algorithm>

namespace movies {

static void drawCarrier(const Sheet &sheet, const Neighbours &look, pugi::xml_node into, int face, const Rect &box)
{
	sheet.put(into, look.carrier, box);
	const Rect window = shrunk(box, 0.66);
	if (face)
		sheet.face(into, face, window);
	else
		sheet.gap(into, window);
}

/// How many places a photo is wide. What hides others is as wide as they are.
static int widthOf(const Neighbours::Photo &photo)
{
	// A photo with the first thing and one hidden place is 2 + 1 + 1 = 4 places wide.
	return 2 + photo.hidden + (photo.isFirst ? 1 : 0);
}

static void drawPhoto(
	const Sheet &sheet, const Neighbours &look, const Neighbours::Photo &photo, Point middle, double size, double tilt)
{
	const double length = size * widthOf(photo);
	const pugi::xml_node own =
		Pen::add(sheet.paper, "g", {{"transform", translate(middle) + " rotate(" + number(tilt) + ')'}});
	const double edge = size * 0.09;
	const Rect picture = {-length / 2, -size * 0.6, length, size * 1.2};
	const Rect card = {picture.x - edge, picture.y - edge, picture.width + 2 * edge, picture.height + 2 * edge};
	Pen::rectangle(own, {card.x + 3, card.y + 6, card.width, card.height},
		{{"rx", "5"}, {"fill", "#000"}, {"fill-opacity", ".3"}});
	Pen::rectangle(own, card, {{"rx", "5"}, {"fill", "#fffdf6"}});
	Pen::rectangle(own, picture, {{"fill", "#a9dcec"}});
	Pen::rectangle(own, {picture.x, size * 0.36, length, size * 0.24}, {{"fill", look.ground}});

	double x = picture.x;
	// Hands out boxes from left to right and moves x on, so the order of the calls is the order in
	// the photo: the first thing, left, hidden places, right.
	const auto next = [&](int places) {
		const Rect box = {x, -size / 2, size * places, size};
		x += size * places;
		return box;
	};
	if (photo.isFirst)
		sheet.put(own, look.first, next(1));
	drawCarrier(sheet, look, own, photo.left, next(1));
	const Rect between = next(photo.hidden);
	drawCarrier(sheet, look, own, photo.right, next(1));
	if (photo.hidden == 0)
		return;
	// It also stands before the ends of both, so that something is seen to be behind it.
	const pugi::xml_node place = Pen::add(
		own, "g", {{"transform", translate({between.middle().x, 0}) + " scale(" + number(photo.hidden) + " 1)"}});
	// The square is stretched by the number of hidden places. For two of them it becomes 2.32
	// sizes wide over a space of 2, and so overlaps each neighbour by 0.16.
	sheet.put(place, look.cover, square(size * 1.16));
}

/// The row itself stands empty below its photos, unless these are on several sheets.
void Neighbours::draw(const Sheet &sheet, const Told &photos) const
{
	Rect room = shrunk(sheet.whole(), 0.95);
	// One place more than the lock has presses, for the drawing that the row begins with.
	const int length = sheet.lock.length() + 1;
	if (sheet.parts == 1 && room.height > 420) {
		const double size = std::min(room.width / length, room.height * 0.26);
		room.height -= size;
		const double left = room.middle().x - size * length / 2;
		sheet.put(sheet.paper, first, {left, room.y + room.height, size, size});
		for (int place = 1; place < length; ++place)
			drawCarrier(sheet, *this, sheet.paper, 0, {left + size * place, room.y + room.height, size, size});
	}

	const std::vector<int> own = sheet.ownOf(int(photos.size()));
	// The largest size at which the photos fit on that many lines. They are dealt out in turn: of
	// five photos on two lines, the first line gets 0, 2 and 4 and the second 1 and 3. The fullest
	// line has three, so 0.4 * 3 = 1.2 places are kept free between them.
	const auto sizeIn = [&](int lines) {
		int most = 0;
		for (int line = 0; line < lines; ++line) {
			int places = 0;
			for (std::size_t index = line; index < own.size(); index += lines)
				places += widthOf(photos[own[index]]);
			most = std::max(most, places);
		}
		const double between = 0.4 * ((int(own.size()) + lines - 1) / lines);
		return std::min(room.width / (most + between), room.height / lines / 1.56);
	};
	int lines = 1;
	// Strictly larger, so that of two equally good layouts the one with fewer lines stays.
	for (int more = 2; more <= int(own.size()); ++more)
		if (sizeIn(more) > sizeIn(lines))
			lines = more;
	const double size = sizeIn(lines);
	Chance chance(sheet.lock.scene + "-tilt");
	for (int line = 0; line < lines; ++line) {
		double places = 0;
		int count = 0;
		for (std::size_t index = line; index < own.size(); index += lines, ++count)
			places += widthOf(photos[own[index]]);
		// What is left of the width is shared among the spaces between the photos and at both
		// ends, so a line with fewer photos is spread more widely.
		const double gap = (room.width - places * size) / (count + 1);
		double x = room.x + gap;
		for (std::size_t index = line; index < own.size(); index += lines) {
			const Photo &photo = photos[own[index]];
			const double length = size * widthOf(photo);
			const double y = room.y + room.height * (line + 0.5) / lines;
			drawPhoto(sheet, *this, photo, {x + length / 2, y}, size, chance.share() * 4 - 2);
			x += length + gap;
		}
	}
}

}
