#include "movies/riddles/Stitches.h"

#include <cmath>
#include <numbers>
#include <stdexcept>

namespace movies {

/// The thread always leaps to the farthest place but one, which makes a star of it: it never runs along the ring, and
/// passes no flower on its way to another.
Stitches::Told Stitches::tell(const Lock &lock) const
{
	const int count = lock.length();
	if (!lock.hasDials || (count != 5 && count != 7))
		throw std::runtime_error("A thread makes a star of five or seven flowers, not of what " + lock.scene + " has.");
	Told told = {Answer(count), {}};
	int place = count / 2 + 1;
	for (const int face : lock.answer) {
		told.ring[place] = face;
		told.way.push_back(place);
		place = (place + count / 2) % count;
	}
	return told;
}

Answers Stitches::readings(const Told &told, const Lock &)
{
	Answer sewn;
	for (const int place : told.way)
		sewn.push_back(told.ring[place]);
	return fromItsBeginning(sewn, told.isDirected);
}

/// A row of long stitches, with an arrow of two short ones that far before its end, clear of where it crosses others.
static void sew(const Sheet &sheet, Point from, Point to, const std::string &thread, double before)
{
	const auto pair = [](Point at) { return number(at.x) + ' ' + number(at.y); };
	const double length = std::hypot(to.x - from.x, to.y - from.y);
	const Point along = {(to.x - from.x) / length, (to.y - from.y) / length};
	const auto stitch = [&](const std::string &line, const char *dashes) {
		Pen::add(sheet.paper, "path",
			{{"d", line}, {"fill", "none"}, {"stroke", thread}, {"stroke-width", "11"}, {"stroke-dasharray", dashes},
				{"stroke-linecap", "round"}, {"stroke-linejoin", "round"}});
	};
	stitch('M' + pair(from) + 'L' + pair(to), "20 19");
	const Point tip = {to.x - along.x * before, to.y - along.y * before};
	const auto barb = [&](double side) {
		return Point{tip.x - along.x * 30 - along.y * side, tip.y - along.y * 30 + along.x * side};
	};
	stitch('M' + pair(barb(24)) + 'L' + pair(tip) + 'L' + pair(barb(-24)), "");
}

void Stitches::draw(const Sheet &sheet, const Told &told) const
{
	const int count = int(told.ring.size());
	const double flowerSize = std::min(sheet.height * 0.37, 1100.0 / count);
	const double end = std::min(150.0, sheet.height * 0.32);
	const Point middle = sheet.whole().middle();
	const double wide = Sheet::width / 2 - flowerSize * 0.86;
	const double high = (sheet.height - flowerSize) / 2;
	const auto placeOf = [&](int place) {
		const double turn = 2 * std::numbers::pi * place / count;
		const double up = std::cos(turn);
		// The topmost flower stands clear of the thread below it, the lowest two on the ground.
		const double rise = up > 0 ? std::pow(up, 1.7) : up / std::cos(std::numbers::pi / count);
		return Point{middle.x + wide * std::sin(turn), middle.y - high * rise};
	};
	const double edge = flowerSize * 0.5 + 9;
	const Point begins = {end / 2, sheet.height - end / 2};
	const Point ends = {Sheet::width - end / 2, sheet.height - end / 2};
	sew(sheet, {begins.x + end * 0.55, begins.y}, placeOf(told.way.front()), thread, edge);
	for (int index = 0; index + 1 < count; ++index)
		sew(sheet, placeOf(told.way[index]), placeOf(told.way[index + 1]), thread, edge);
	sew(sheet, placeOf(told.way.back()), {ends.x, ends.y - end * 0.5}, thread, 8);
	for (int place = 0; place < count; ++place) {
		sheet.put(sheet.paper, flower, square(flowerSize, placeOf(place)));
		sheet.face(sheet.paper, told.ring[place], square(flowerSize * 0.56, placeOf(place)));
	}
	sheet.put(sheet.paper, from, square(end, begins));
	sheet.put(sheet.paper, to, square(end, ends));
}

}
