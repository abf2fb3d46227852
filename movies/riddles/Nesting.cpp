/*
 * Draws a clue on two sheets and the plate for its lock. The first sheet has the portraits,
 * equally large, each with a face of the lock; the second has the same dolls without faces, each
 * as tall as her size says. The picture chosen by size links the two: players find a doll's place
 * in the order on the shelf and her face on her portrait. Shelf and plate take their proportions
 * from one function, so both grow in the same steps.
 */
#include "movies/riddles/Nesting.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// How high a doll is whose width is 1.
static constexpr double slender = 1.4;

/// How wide a doll is beside the tallest one.
static double shareOf(int size, int dolls)
{
	constexpr double smallest = 0.4;
	// Sizes count from 1: of four dolls they get 0.4, 0.6, 0.8 and 1. There must be at least two,
	// as it divides by dolls - 1.
	return smallest + (1 - smallest) * (size - 1) / (dolls - 1);
}

/// Each hangs in a frame of her own, on a high sheet in two rows.
void Nesting::drawPortraits(const Sheet &sheet, const Told &told) const
{
	const int count = int(told.size());
	const int rows = sheet.height > Sheet::width * 0.5 && count > 3 ? 2 : 1;
	const int columns = largestShare(count, rows);
	const double high = sheet.height / rows;
	// The 60 leaves room for the frame, which is 48 higher than the picture.
	const double width = std::min(Sheet::width / columns * 0.8, (high - 60) / slender);
	const double height = width * slender;
	const double pitch = std::min(Sheet::width / columns, width * 1.4);
	for (int index = 0; index < count; ++index) {
		const Point steps = fromMiddle(index, count, columns);
		const Point middle = {Sheet::width / 2 + steps.x * pitch, sheet.height / 2 + steps.y * high};
		const Rect frame = {middle.x - pitch * 0.48, middle.y - height / 2 - 24, pitch * 0.96, height + 48};
		Pen::rectangle(sheet.paper, frame, {{"rx", "20"}, {"fill", "url(#brass)"}});
		const Rect ground = {frame.x + 13, frame.y + 13, frame.width - 26, frame.height - 26};
		Pen::rectangle(sheet.paper, ground, {{"rx", "11"}, {"fill", "#5a3a4c"}});
		sheet.picture(
			sheet.paper, family, told[index].size, {middle.x - width / 2, middle.y - height / 2, width, height});
		sheet.face(sheet.paper, told[index].face, square(width * 0.5, {middle.x, middle.y + height * 0.23}));
	}
}

/// They stand in another order than their portraits hang.
void Nesting::drawShelf(const Sheet &sheet, const Told &told) const
{
	const int dolls = int(told.size());
	double all = 0;
	for (const Growing::Thing &doll : told)
		all += shareOf(doll.size, dolls);
	// Sizes 1 to 4 add up to 2.8 times the tallest one's width. Either that row or the height of
	// the tallest fills the sheet, whichever is tighter.
	const double tallest = std::min(Sheet::width / all, sheet.height / slender);
	double left = (Sheet::width - all * tallest) / 2;
	for (auto doll = told.rbegin(); doll != told.rend(); ++doll) {
		const double width = shareOf(doll->size, dolls) * tallest;
		sheet.picture(sheet.paper, family, doll->size, {left, sheet.height - width * slender, width, width * slender});
		left += width;
	}
}

void Nesting::draw(const Sheet &sheet, const Told &told) const
{
	// Part 0 has the portraits and part 1 the shelf, so neither would make sense alone.
	if (sheet.parts != 2)
		throw std::runtime_error("The dolls of " + sheet.lock.scene + " need one clue, and a shelf in a room.");
	if (sheet.part == 0)
		drawPortraits(sheet, told);
	else
		drawShelf(sheet, told);
}

void Nesting::drawPlate(const Sheet &plate) const
{
	const int dolls = plate.lock.columns;
	const double pitch = Sheet::width / dolls;
	for (int size = 1; size <= dolls; ++size) {
		const double height = plate.height * 0.96 * shareOf(size, dolls);
		const double width = height / slender;
		plate.put(plate.paper, bare, {pitch * (size - 0.5) - width / 2, plate.height * 0.98 - height, width, height});
	}
}

}
