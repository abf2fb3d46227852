#include "movies/riddles/Neighbours.h"

#include <algorithm>
#include <stdexcept>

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
	return 2 + photo.hidden + (photo.isFirst ? 1 : 0);
}

/// Who stands in a photo, from left to right. One that hung in the sun for long has lost all faces.
static void drawRow(const Sheet &sheet, const Neighbours &look, pugi::xml_node own, const Neighbours::Photo &photo,
	double size, bool isFaded)
{
	double x = -size * widthOf(photo) / 2;
	const auto next = [&](int places) {
		const Rect box = {x, -size / 2, size * places, size};
		x += size * places;
		return box;
	};
	const auto stand = [&](int face) {
		if (isFaded)
			sheet.put(own, look.carrier, next(1));
		else
			drawCarrier(sheet, look, own, face, next(1));
	};
	if (photo.isFirst)
		sheet.put(own, look.first, next(1));
	stand(photo.left);
	const double middle = x + size * photo.hidden / 2;
	// What looks out behind the cover says how many it hides.
	for (int place = 0; place < photo.hidden; ++place)
		sheet.put(own, look.carrier, next(1));
	stand(photo.right);
	if (photo.hidden == 0)
		return;
	// It also stands before the ends of both, so that something is seen to be behind it.
	const pugi::xml_node place =
		Pen::add(own, "g", {{"transform", translate({middle, 0}) + " scale(" + number(photo.hidden) + " 1)"}});
	sheet.put(place, look.cover, square(size * 1.16));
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
	drawRow(sheet, look, own, photo, size, false);
}

/// The four corners that held a photo, and on the paper between them what has come through: enough to know it by.
static void drawGap(
	const Sheet &sheet, const Neighbours &look, const Neighbours::Photo &photo, Point middle, double size)
{
	const double width = size * (widthOf(photo) + 0.18);
	const double height = size * 1.38;
	Pen::rectangle(sheet.paper, {middle.x - width / 2, middle.y - height / 2, width, height},
		{{"fill", "#fff"}, {"fill-opacity", ".45"}});
	drawRow(sheet, look, Pen::add(sheet.paper, "g", {{"transform", translate(middle)}, {"opacity", ".4"}}), photo, size,
		true);
	for (const int side : {-1, 1})
		for (const int end : {-1, 1})
			Pen::add(sheet.paper, "path",
				{{"d", 'M' + number(middle.x + side * width * 0.51) + ' ' + number(middle.y + end * height * 0.52) +
						   'h' + number(-side * size * 0.36) + 'l' + number(side * size * 0.36) + ' ' +
						   number(-end * size * 0.36) + 'z'},
					{"fill", "#4a3428"}});
}

using Line = std::vector<Neighbours::Photo>;

static std::vector<Line> dealOut(const Line &photos, int lines)
{
	std::vector<Line> all(lines);
	for (std::size_t index = 0; index < photos.size(); ++index)
		all[index % lines].push_back(photos[index]);
	return all;
}

static int widthOf(const Line &line)
{
	int places = 0;
	for (const Neighbours::Photo &photo : line)
		places += widthOf(photo);
	return places;
}

/// How large one of those who stand in the row becomes.
static double sizeIn(const Rect &room, const std::vector<Line> &lines)
{
	int most = 0;
	for (const Line &line : lines)
		most = std::max(most, widthOf(line));
	const double between = 0.4 * double(lines.front().size());
	return std::min(room.width / (most + between), room.height / double(lines.size()) / 1.56);
}

/// The row itself, empty, at the foot of the room; returns how high it is.
static double drawEmptyRow(const Sheet &sheet, const Neighbours &look, const Rect &room)
{
	const int length = sheet.lock.length() + 1;
	const double size = std::min(room.width / length, room.height * 0.26);
	const double left = room.middle().x - size * length / 2;
	const double top = room.y + room.height - size;
	sheet.put(sheet.paper, look.first, {left, top, size, size});
	for (int place = 1; place < length; ++place)
		drawCarrier(sheet, look, sheet.paper, 0, {left + size * place, top, size, size});
	return size;
}

/// The row itself stands empty below its photos, unless the lock is the row. Of several sheets only the last one has
/// it, and only below a single photo, which leaves it the room.
void Neighbours::draw(const Sheet &all, const Told &photos) const
{
	if (lacksOne && all.parts == 1)
		throw std::runtime_error("The photo that the clue of " + all.lock.scene + " lacks hangs in no room.");
	const Photo *taken = lacksOne ? &photos.back() : nullptr;
	if (taken && all.part == all.parts - 1) {
		const double size = std::min(Sheet::width / (widthOf(*taken) + 0.2), all.height / 1.4);
		return drawPhoto(all, *this, *taken, all.whole().middle(), size, 0);
	}
	const Sheet sheet = lacksOne ? all.withoutLastPart() : all;
	Line own;
	for (const int photo : sheet.ownOf(int(photos.size())))
		own.push_back(photos[photo]);

	Rect room = shrunk(sheet.whole(), 0.95);
	const bool hasRow = sheet.parts == 1 || (sheet.part == sheet.parts - 1 && own.size() == 1);
	if (hasRow && room.height > 420 && !isLock)
		room.height -= drawEmptyRow(sheet, *this, room);

	std::vector<Line> lines = dealOut(own, 1);
	for (int more = 2; more <= int(own.size()); ++more)
		if (const std::vector<Line> other = dealOut(own, more); sizeIn(room, other) > sizeIn(room, lines))
			lines = other;

	const double size = sizeIn(room, lines);
	const double height = room.height / double(lines.size());
	double y = room.y + height / 2;
	Chance chance(sheet.lock.scene + "-tilt");
	for (const Line &line : lines) {
		const double gap = (room.width - widthOf(line) * size) / double(line.size() + 1);
		double x = room.x + gap;
		for (const Photo &photo : line) {
			const double length = size * widthOf(photo);
			const Point middle = {x + length / 2, y};
			const double tilt = chance.share() * 4 - 2;
			if (taken && photo == *taken)
				drawGap(sheet, *this, photo, middle, size);
			else
				drawPhoto(sheet, *this, photo, middle, size, tilt);
			x += length + gap;
		}
		y += height;
	}
}

}
