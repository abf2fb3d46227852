/*
 * Draws candles whose heights tell in which order they were lit, and a plate that shows that order
 * being made. The clue takes its sizes from what Growing told and turns an early lighting into a
 * short candle. The plate needs no answer, only the number of columns: it repeats the whole row
 * once for each dial, with one more candle burning each time. Both build on the same wax and wick.
 */
#include "movies/riddles/Candles.h"

#include <algorithm>

namespace movies {

void drawWax(pugi::xml_node into, Point foot, double width, double height, const std::string &colour)
{
	const Rect wax = {foot.x - width / 2, foot.y - height, width, height};
	const std::string round = number(width * 0.2);
	Pen::rectangle(into, wax, {{"rx", round}, {"fill", colour}});
	// The second layer shades the colour below it and needs a paint called "turned" in the same
	// drawing.
	Pen::rectangle(into, wax, {{"rx", round}, {"fill", "url(#turned)"}, {"fill-opacity", ".6"}});
}

static void drawCandle(pugi::xml_node into, Point foot, double width, double height, const std::string &colour)
{
	drawWax(into, foot, width, height, colour);
	const double top = foot.y - height;
	Pen::line(into, {foot.x, top}, {foot.x, top - width * 0.2}, "#3a2418", width * 0.07);
}

void Candles::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const int candles = int(told.size());
	// One place more than there are candles leaves room for the whole one at the end.
	const double pitch = Sheet::width / (candles + 1);
	const double size = std::min(pitch * 0.88, sheet.height * 0.33);
	const double table = sheet.height * 5 / 6;
	const double width = size * 0.39;
	const double whole = table - size * 0.6 - width * 1.5;
	const auto footOf = [&](int place) -> Point { return {pitch * (place + 0.5), table - size * 0.3}; };
	for (int place = 0; place < candles; ++place) {
		const Growing::Thing &candle = told[place];
		const Point foot = footOf(place);
		// With four candles, size 1 leaves 0.30 of a whole one and size 4 leaves 0.84, so even the
		// last one lit is visibly shorter than the new one.
		const double height = whole * (0.12 + 0.72 * candle.size / candles);
		drawCandle(sheet.paper, foot, width, height, wax);
		sheet.put(
			sheet.paper, flame, {foot.x - width * 0.75, foot.y - height - width * 1.55, width * 1.5, width * 1.5});
		// The holder comes after the candle, because it has to cover its foot, and the face comes
		// after the holder.
		const Rect box = square(size, {foot.x, table});
		sheet.put(sheet.paper, holder, box);
		sheet.face(sheet.paper, candle.face, shrunk(box, 0.56));
	}
	drawCandle(sheet.paper, footOf(candles), width, whole, wax);
	sheet.put(sheet.paper, holder, square(size, {footOf(candles).x, table}));
}

void Candles::drawPlate(const Sheet &plate) const
{
	const int candles = plate.lock.columns;
	const double pitch = Sheet::width / candles;
	const double apart = pitch * 0.88 / candles;
	const double tall = plate.height * 0.54;
	const double width = apart * 0.56;
	const double fire = apart * 1.1;
	const auto footOf = [&](int lit, int candle) -> Point {
		// Centres the row in its dial's share: four candles stand at -1.5, -0.5, 0.5 and 1.5 steps
		// from the middle. Dividing by 2.0 keeps the halves.
		return {pitch * (lit - 0.5) + apart * (candle - (candles + 1) / 2.0), plate.height * 0.94};
	};
	for (int lit = 1; lit <= candles; ++lit) {
		const Point wick = {footOf(lit, lit).x, plate.height * 0.94 - tall};
		const Point tip = {wick.x + fire * 0.15, wick.y - fire * 0.4};
		Pen::line(plate.paper, tip, {tip.x + apart * 0.72, tip.y - apart * 0.5}, "#7c4a20", apart * 0.26);
		for (int candle = 1; candle <= candles; ++candle) {
			// Each lighting since its own costs a candle 0.16 of its height. In the last of five
			// pictures the first candle has lost 0.64, and the one just lit nothing.
			const double burnt = lit < candle ? 0 : 0.16 * (lit - candle);
			const Point foot = footOf(lit, candle);
			const double height = tall * (1 - burnt);
			// The one that the match is held to stands out from those that burn already.
			const pugi::xml_node own = Pen::add(plate.paper, "g", {{"opacity", lit > candle ? "0.5" : "1"}});
			drawCandle(own, foot, width, height, lit < candle ? "#d8c8b0" : wax);
			if (lit >= candle)
				plate.put(own, flame, {foot.x - fire / 2, foot.y - height - fire, fire, fire});
		}
	}
}

}
