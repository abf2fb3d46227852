/*
 * Draws things of growing size on the rings of a cut trunk, one ring for each, and on the plate a
 * row of trees from small to large.
 */
#include "movies/ways/Rings.h"

#include <cmath>
#include <numbers>

namespace movies {

/// Neighbours lie on different sides, so that nobody reads them as a row.
void Rings::draw(const Sheet &sheet, const Told &told) const
{
	const Point middle = sheet.whole().middle();
	const int rings = int(told.size());
	const double wide = Sheet::width / 2 / rings;
	const double high = sheet.height / 2 / rings;
	// From the outermost inwards, as each smaller ellipse must cover the middle of the one before
	// to leave a ring.
	for (int ring = rings; ring > 0; --ring)
		Pen::add(sheet.paper, "ellipse",
			{{"cx", number(middle.x)}, {"cy", number(middle.y)}, {"rx", number(wide * ring)},
				{"ry", number(high * ring)}, {"fill", ring % 2 ? "#fbe4b4" : "#eec78c"}, {"stroke", "#a8703c"},
				{"stroke-width", "6"}});
	for (const Growing::Thing &thing : told) {
		// Size 1 lies in the centre, and others in the middle of their ring: size 3 is 2.5 ring
		// widths out.
		const double far = thing.size == 1 ? 0 : thing.size - 0.5;
		// Odd sizes go right and even ones left, while the tilt changes every two sizes: 2 and 3
		// lie above the middle, 4 and 5 below it.
		const double tilt = (thing.size % 4 < 2 ? 14 : -14) * std::numbers::pi / 180;
		const double side = thing.size % 2 ? 1 : -1;
		const Point at = {middle.x + side * far * wide * std::cos(tilt), middle.y + far * high * std::sin(tilt)};
		sheet.shadow(sheet.paper, thing.face, square(wide * 0.98, at), "#4a2414");
	}
}

void Rings::drawPlate(const Sheet &plate) const
{
	const int trees = plate.lock.columns;
	const double pitch = Sheet::width / trees;
	for (int tree = 0; tree < trees; ++tree) {
		// Grows evenly from 0.4 to 0.98 of the height: four trees get 0.4, 0.593, 0.787 and 0.98.
		const double size = plate.height * (0.4 + 0.58 * tree / (trees - 1));
		const double x = pitch * (tree + 0.5);
		plate.put(plate.paper, this->tree, {x - size / 2, plate.height * 0.98 - size, size, size});
		if (tree + 1 < trees)
			Pen::arrowhead(plate.paper, {x, plate.height / 2}, {x + pitch, plate.height / 2}, 0.5, "#c2591f", 3);
	}
}

}
