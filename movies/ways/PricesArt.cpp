/*
 * Draws a table of prices: a face in each cell with its coins in a row below, and arrows that lead
 * from one cell to the next.
 */
#include "movies/ways/Prices.h"

#include <algorithm>

namespace movies {

/// Each face stands on its shelf, and the coins lie below it.
void Prices::draw(const Sheet &sheet, const Told &told) const
{
	// The share of a cell's height down to the shelf; the coins get the rest.
	constexpr double shelf = 0.67;
	const int count = int(told.prices.size());
	const int columns = columnsFor(count, sheet.whole());
	const int lines = (count + columns - 1) / columns;
	const double width = Sheet::width / columns;
	const double height = sheet.height / lines;
	const double size = std::min(width * 0.76, height * shelf * 0.94);
	const double coin = std::min(width * 0.31, height * (1 - shelf) * 0.86);
	for (int index = 0; index < count; ++index) {
		const auto &[face, coins] = told.prices[index];
		const double x = (index % columns + 0.5) * width;
		const double top = index / columns * height;
		if (!sheet.holds(index, count)) {
			sheet.gap(sheet.paper, square(size * 0.7, {x, top + height / 2}));
			continue;
		}
		sheet.face(sheet.paper, face, square(size, {x, top + height * shelf - size / 2}));
		// Centres the row of coins: three of them are shifted by -1, 0 and 1 coin widths. At 0.31
		// of the cell's width each, three still fit into it.
		for (int place = 0; place < int(coins.size()); ++place)
			sheet.picture(sheet.paper, this->coins, coins[place],
				square(coin, {x + (place - (coins.size() - 1) / 2.0) * coin, top + height * (1 + shelf) / 2}));
		if (index + 1 < count) {
			const Point at = {x + width * 0.48, top + height * shelf / 2};
			Pen::arrowhead(sheet.paper, at, {at.x + 1, at.y}, 0, "#c2591f", width / 160);
		}
	}
}

}
