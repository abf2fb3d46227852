/*
 * Draws the faces with their prices in the order of pressing, and for foreign coins a separate
 * sheet of rates. That sheet is the last part; the parts before it share the prices among
 * themselves, and leave a gap for each price that is on another one.
 */
#include "movies/riddles/Prices.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// A line for each coin but the least, with its change at the right.
void Prices::drawRates(const Sheet &sheet) const
{
	static const std::vector<std::pair<int, std::vector<int>>> rates = {{2, {1, 1}}, {5, {2, 2, 1}}};
	const double line = sheet.height / double(rates.size());
	// The longest line has a coin, the sign and three coins in change, which end at 4.5 sizes.
	const double size = std::min(line * 0.96, Sheet::width / 4.5);
	for (double y = line / 2; const auto &[coin, change] : rates) {
		sheet.picture(sheet.paper, coins, coin, square(size, {size / 2, y}));
		double x = size * 1.25;
		// Two bars make an equals sign.
		for (const double bar : {-0.11, 0.11})
			Pen::rectangle(sheet.paper, {x - size * 0.16, y + size * (bar - 0.045), size * 0.32, size * 0.09},
				{{"rx", number(size * 0.04)}, {"fill", "#5a3210"}});
		x += size * 0.75;
		for (const int small : change) {
			sheet.picture(sheet.paper, coins, small, square(size, {x, y}));
			x += size;
		}
		y += line;
	}
}

/// Each face stands on its shelf, and the coins lie below it.
void Prices::draw(const Sheet &all, const Told &told) const
{
	if (areForeign && all.parts == 1)
		throw std::runtime_error("Nobody knows what the coins for " + all.lock.scene + " are worth.");
	if (areForeign && all.part == all.parts - 1)
		return drawRates(all);
	// Without this the sheet of rates would count as one that holds prices, and some would be on
	// no sheet.
	const Sheet sheet = areForeign ? all.withoutLastPart() : all;
	constexpr double shelf = 0.67;
	const int count = int(told.size());
	const int columns = columnsFor(count, sheet.whole());
	const int lines = largestShare(count, columns);
	const double width = Sheet::width / columns;
	const double height = sheet.height / lines;
	const double size = std::min(width * 0.76, height * shelf * 0.94);
	// Up to 12 presses need three coins at most, such as 5, 5, 2, which take 0.93 of the column's
	// width.
	const double coin = std::min(width * 0.31, height * (1 - shelf) * 0.86);
	for (int index = 0; index < count; ++index) {
		const auto &[face, coins] = told[index];
		const double x = (index % columns + 0.5) * width;
		// The whole division comes first and gives the line; multiplying first would put faces
		// between the lines.
		const double top = index / columns * height;
		if (!sheet.holds(index, count)) {
			sheet.gap(sheet.paper, square(size * 0.7, {x, top + height / 2}));
			continue;
		}
		sheet.face(sheet.paper, face, square(size, {x, top + height * shelf - size / 2}));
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
