/*
 * Draws sleepers side by side, each with a candle burnt down as far as its thing's size says. A
 * sheet shows just the things that are its own, but candles are measured against the number of all
 * things, so that lengths can be compared between pieces.
 */
#include "movies/riddles/NightLights.h"

#include <algorithm>

namespace movies {

/// What is left of one, on its stand.
static void drawLight(const Sheet &sheet, const Candles &look, Point foot, double width, double height)
{
	drawWax(sheet.paper, foot, width, height, look.wax);
	sheet.put(
		sheet.paper, look.flame, {foot.x - width * 0.75, foot.y - height - width * 1.55, width * 1.5, width * 1.5});
	Pen::rectangle(sheet.paper, {foot.x - width * 1.1, foot.y - width * 0.1, width * 2.2, width * 0.5},
		{{"rx", number(width * 0.25)}, {"fill", "url(#boards-brass)"}});
}

/// Behind each candle one sees how long it was.
void NightLights::draw(const Sheet &sheet, const Told &told) const
{
	const std::vector<int> own = sheet.ownOf(int(told.size()));
	const double pitch = Sheet::width / double(own.size());
	const double ground = sheet.height * 0.94;
	const double sleeper = std::min(pitch * 0.7, sheet.height * 0.78);
	const double width = std::min(pitch * 0.13, sheet.height * 0.16);
	// Even a candle of this length would have its flame on the sheet: the top would be 0.05 of a
	// candle's width below the edge.
	const double whole = ground - width * 1.9;
	for (double left = 0; const int index : own) {
		const Growing::Thing &thing = told[index];
		const Point foot = {left + pitch * 0.84, ground - width * 0.3};
		sheet.picture(sheet.paper, pictures, thing.face, {left, ground - sleeper, sleeper, sleeper});
		Pen::rectangle(sheet.paper, {foot.x - width / 2, foot.y - whole, width, whole},
			{{"rx", number(width * 0.2)}, {"fill", candles.wax}, {"fill-opacity", ".14"}});
		// Of five, size 1 leaves 0.228 of the whole and size 5 leaves 0.9, so even the shortest
		// has some wax.
		drawLight(sheet, candles, foot, width, whole * (0.06 + 0.84 * thing.size / double(told.size())));
		left += pitch;
	}
}

}
