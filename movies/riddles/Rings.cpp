#include "movies/riddles/Rings.h"

#include <cmath>
#include <numbers>

namespace movies {

/// A year ring, as uneven as trees grow: nowhere larger than the ellipse of that size, and every one like the next.
static std::string yearRing(Point middle, double wide, double high)
{
	constexpr int corners = 22;
	const auto corner = [&](int index) -> Point {
		const double turn = 2 * std::numbers::pi * index / corners;
		const double grown = 0.97 + 0.018 * std::sin(2 * turn + 0.6) + 0.012 * std::sin(5 * turn + 1);
		return {middle.x + wide * grown * std::cos(turn), middle.y + high * grown * std::sin(turn)};
	};
	const auto between = [&](int index) {
		const Point from = corner(index);
		const Point to = corner(index + 1);
		return number((from.x + to.x) / 2) + ' ' + number((from.y + to.y) / 2);
	};
	std::string way = 'M' + between(-1);
	for (int index = 0; index < corners; ++index) {
		const Point at = corner(index);
		way += 'Q' + numbers(at) + ' ' + between(index);
	}
	return way + 'Z';
}

/// The wood within the bark, with so many year rings.
static void drawWood(pugi::xml_node into, Point middle, int rings, double wide, double high, double line)
{
	for (int ring = rings; ring > 0; --ring)
		Pen::add(into, "path",
			{{"d", yearRing(middle, wide * ring, high * ring)}, {"fill", ring % 2 ? "#fbe4b4" : "#eec78c"},
				{"stroke", "#a8703c"}, {"stroke-width", number(line)}});
}

/// Neighbours lie on different sides, so that nobody reads them as a row.
void Rings::draw(const Sheet &sheet, const Told &told) const
{
	const Point middle = sheet.whole().middle();
	const int rings = int(told.size());
	const double wide = Sheet::width / 2 / rings;
	const double high = sheet.height / 2 / rings;
	drawWood(sheet.paper, middle, rings, wide, high, 6);
	for (const Growing::Thing &thing : told) {
		const double far = thing.size == 1 ? 0 : thing.size - 0.5;
		const double tilt = (thing.size % 4 < 2 ? 14 : -14) * std::numbers::pi / 180;
		const double side = thing.size % 2 ? 1 : -1;
		const Point at = {middle.x + side * far * wide * std::cos(tilt), middle.y + far * high * std::sin(tilt)};
		// It lies in the wood as the rings do, but not so flat that it couldn't be told.
		const pugi::xml_node lying = Pen::add(
			sheet.paper, "g", {{"transform", translate(at) + " scale(1.25 " + number(1.35 * high / wide) + ')'}});
		// Burnt in, so light catches the edge that is turned to it.
		sheet.shadow(lying, thing.face, square(wide * 0.98, {3, 7}), "#fff4d8");
		sheet.shadow(lying, thing.face, square(wide * 0.98), "#4a2414");
	}
}

/// Each tree stands behind its own slice, whose youngest ring is marked: that is the one its dial asks for.
void Rings::drawPlate(const Sheet &plate) const
{
	const int trees = plate.lock.columns;
	const double pitch = Sheet::width / trees;
	const double wide = pitch * 0.46 / trees;
	const double high = wide * 0.56;
	for (int tree = 1; tree <= trees; ++tree) {
		const Point middle = {pitch * (tree - 0.5), plate.height * 0.96 - high * trees};
		const double size = plate.height * (0.16 + 0.28 * tree / trees);
		plate.put(plate.paper, this->tree, {middle.x - size / 2, middle.y - high * tree - size * 0.94, size, size});
		drawWood(plate.paper, middle, tree, wide, high, 3);
		Pen::add(plate.paper, "path",
			{{"d", yearRing(middle, wide * (tree - 0.5), high * (tree - 0.5))}, {"fill", "none"}, {"stroke", "#d8481f"},
				{"stroke-width", number(high * 0.9)}});
	}
}

}
