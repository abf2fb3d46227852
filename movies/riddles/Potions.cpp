/*
 * Draws one sheet for each drink, with its face and what it made of the drinker, and a last sheet
 * with the whole story in order. Players find the changed picture in the story, and its place
 * there tells when that drink was taken.
 */
#include "movies/riddles/Potions.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// The face stands at the upper left of what came of it, or above it on a high label.
void Potions::drawLabel(const Sheet &sheet, const Growing::Thing &drink) const
{
	const double size = std::min({Sheet::width * 0.74, sheet.height * 0.74});
	const bool isHigh = sheet.height > Sheet::width * 1.3;
	const double face = size * (isHigh ? 0.74 : 0.54);
	const double middle = Sheet::width / 2;
	// Stacked, both take 1.74 * 0.74, or about 1.29 widths, which fits since the sheet is higher
	// than 1.3. Otherwise they share a square and overlap at a corner, with the face on top.
	const double top = sheet.height / 2 - (isHigh ? face + size : size / 0.74) / 2;
	const Rect changed = isHigh ? Rect{middle - size / 2, top + face, size, size}
								: Rect{Sheet::width - size, sheet.height - size, size, size};
	sheet.picture(sheet.paper, changes, drink.size, changed);
	sheet.face(sheet.paper, drink.face,
		isHigh ? square(face, {middle, top + face / 2}) : square(face, {face / 2, top + face / 2}));
}

/// He comes first, and then all that he was.
void Potions::drawStory(const Sheet &sheet, int drinks) const
{
	const int pictures = drinks + 1;
	const double pitch = Sheet::width / pictures;
	const double size = std::min(pitch * 0.78, sheet.height);
	const auto at = [&](int place) { return Point{pitch * (place + 0.5), sheet.height / 2}; };
	for (int place = 0; place < pictures; ++place) {
		// The drinker himself is the last picture. With four drinks the row is 5, 1, 2, 3, 4.
		sheet.picture(sheet.paper, changes, place == 0 ? pictures : place, square(size, at(place)));
		if (place > 0)
			Pen::arrowhead(sheet.paper, at(place - 1), at(place), 0.5, "#b8402c", size / 80);
	}
}

void Potions::draw(const Sheet &sheet, const Told &told) const
{
	const int drinks = int(told.size());
	if (sheet.parts != drinks + 1)
		throw std::runtime_error(
			"The clue of " + sheet.lock.scene + " needs a flask for each dial, and a thing in a room.");
	if (sheet.part == drinks)
		drawStory(sheet, drinks);
	else
		drawLabel(sheet, told[sheet.part]);
}

}
