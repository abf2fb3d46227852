/*
 * Draws the things to be counted at their stored places, and on the plate the kind that is asked
 * for at each dial.
 */
#include "movies/ways/Counting.h"

namespace movies {

void Counting::draw(const Sheet &sheet, const Told &told) const
{
	sheet.scene(scene);
	// On a flat sheet the same things lie closer together.
	const double scale = std::min(1.0, sheet.height / Sheet::usualHeight);
	for (const int own : sheet.ownOf(int(told.things.size()))) {
		// The x is used as it is, while y is a share of the height: 0.5 is halfway down a sheet of
		// any height.
		const auto &[kind, at] = told.things[own];
		sheet.put(sheet.paper, kinds[kind].drawing, square(size * scale, {at.x, at.y * sheet.height}));
	}
}

void Counting::drawPlate(const Sheet &plate) const
{
	std::vector<std::string> drawings;
	for (const Kind &kind : kinds)
		drawings.push_back(kind.drawing);
	drawKinds(plate, drawings);
}

void drawKinds(const Sheet &plate, const std::vector<std::string> &drawings)
{
	const std::vector<int> asked = kindsOf(plate.lock);
	const double pitch = Sheet::width / plate.lock.columns;
	// What is asked for is an index into the drawings, so these must come in the order of the
	// kinds; at() throws for an index beyond them.
	for (std::size_t dial = 0; dial < asked.size(); ++dial)
		plate.put(plate.paper, drawings.at(asked[dial]),
			square(plate.height * 0.86, {pitch * (dial % plate.lock.columns + 0.5), plate.height / 2}));
}

}
