/*
 * Draws the answer as rows of beds with a washing line above each, one picture for each dial in
 * its order. In a row the bumps come first, then the quilt over their lower part, then the line
 * and what hangs from it.
 */
#include "movies/riddles/Laundry.h"

#include <algorithm>

namespace movies {

Laundry::Told Laundry::tell(const Lock &lock) const
{
	return lock.answer;
}

/// A line is stretched over each row of beds. Whoever lies in them is no more than a bump.
void Laundry::draw(const Sheet &sheet, const Told &told) const
{
	const int columns = sheet.lock.columns;
	const int rows = largestShare(int(told.size()), columns);
	const double pitch = Sheet::width / columns;
	const double high = sheet.height / rows;
	const double bed = std::min(high * 0.24, pitch * 0.3);
	const double size = std::min(pitch * 0.92, high - bed - high * 0.06);
	// Keeps the quilt's measure of 110 to 40: a row 300 high with a pitch of 250 has beds 72 high
	// and strips 198 wide.
	const double strip = bed * 110 / 40;
	for (int row = 0; row < rows; ++row) {
		const double top = high * row;
		const double line = top + high * 0.05;
		const int end = std::min((row + 1) * columns, int(told.size()));
		for (int place = row * columns; place < end; ++place)
			Pen::add(sheet.paper, "ellipse",
				{{"cx", number(pitch * (place % columns + 0.5))}, {"cy", number(top + high - bed * 0.8)},
					{"rx", number(pitch * 0.3)}, {"ry", number(bed * 0.36)}, {"fill", "#eef0ff"}});
		const pugi::xml_node beds =
			Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip({0, top + high - bed, Sheet::width, bed}, 4)}});
		for (double x = 0; x < Sheet::width; x += strip)
			sheet.put(beds, quilt, {x, top + high - bed, strip, bed});
		Pen::line(sheet.paper, {0, line}, {Sheet::width, line}, "#8a6a9c", 5);
		// The picture's upper edge is 0.04 of its size above the line.
		for (int place = row * columns; place < end; ++place)
			sheet.picture(sheet.paper, pictures, told[place],
				square(size, {pitch * (place % columns + 0.5), line + size * 0.46}));
	}
}

}
