/*
 * Shows a row of dials as what a diver breathed out on his way, and draws the lock's plate that
 * tells how to read it. The clue runs in reverse, with the last breath low beside him at the left
 * and the first one high at the right. On the plate he stands at the right and the heights fall
 * towards him, so height, not side, links the two pictures.
 */
#include "movies/riddles/Breaths.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Breaths::Told Breaths::tell(const Lock &lock) const
{
	// The plate gives each column one bubble, so a single row must have room for the whole answer.
	if (!lock.hasDials || lock.columns < lock.length())
		throw std::runtime_error(lock.scene + " has no single row of dials for what a diver breathes.");
	return {lock.answer.rbegin(), lock.answer.rend()};
}

/// A string of tiny bubbles, from where he was then up to what he breathed there.
static void drawRising(const Sheet &sheet, double x, double ground, double top, const char *colour)
{
	// Dashes without length but with round caps come out as dots, 26 apart.
	Pen::add(sheet.paper, "path",
		{{"d", 'M' + number(x) + ' ' + number(ground) + 'V' + number(top)}, {"stroke", colour}, {"stroke-width", "9"},
			{"stroke-dasharray", "0 26"}, {"stroke-linecap", "round"}});
}

void Breaths::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const double ground = sheet.height * 0.95;
	const double pitch = Sheet::width / (double(told.size()) + 1.3);
	const double size = pitch * 1.5;
	const double lowest = ground - size * 0.72;
	const double highest = pitch * 0.66;
	// Both ends are included, so at least two breaths are needed to divide the height.
	const double rise = (lowest - highest) / double(told.size() - 1);
	// On a flat sheet neighbours are almost side by side.
	const double face = std::min(pitch * 1.24, sheet.height * 0.34);
	Pen::add(sheet.paper, "path",
		{{"d", 'M' + number(size) + ' ' + number(ground) + 'H' + number(Sheet::width - 16)}, {"stroke", "#a87848"},
			{"stroke-width", "9"}, {"stroke-dasharray", "20 24"}, {"stroke-linecap", "round"}});
	for (std::size_t place = 0; place < told.size(); ++place) {
		// Place 0 is the last breath and lies lowest, next to the diver; each further place is
		// older and one rise higher.
		const Point at = {pitch * (double(place) + 1.75), lowest - rise * double(place)};
		drawRising(sheet, at.x, ground - 34, at.y + face * 0.5, "#fff");
		sheet.face(sheet.paper, told[place], square(face, at));
	}
	// Mirrored, since he walks to the left here while the plate uses the same drawing unturned.
	const pugi::xml_node turned =
		Pen::add(sheet.paper, "g", {{"transform", translate({size * 0.5, ground - size * 0.47}) + " scale(-1 1)"}});
	sheet.put(turned, diver, square(size));
}

/// What belongs on each dial floats above it.
void Breaths::drawPlate(const Sheet &plate) const
{
	const int dials = plate.lock.columns;
	const double end = plate.height * 0.94;
	const double pitch = (Sheet::width - end * 0.4) / dials;
	const double size = plate.height * 0.27;
	const double rise = plate.height * 0.5 / (dials - 1);
	for (int dial = 0; dial < dials; ++dial) {
		// The first dial gets the highest bubble, so it asks for the first breath. With five dials
		// on a plate 200 high, the middles go from about 35 down to 135 in steps of 25.
		const Point at = {pitch * (dial + 0.5), size * 0.65 + rise * dial};
		drawRising(plate, at.x, plate.height - 14, at.y + size * 0.6, "#5ca8c4");
		plate.put(plate.paper, bubble, square(size, at));
	}
	plate.put(plate.paper, diver, square(end, {Sheet::width - end * 0.36, plate.height - end * 0.5}));
}

}
