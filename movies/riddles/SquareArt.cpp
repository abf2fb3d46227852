/*
 * Draws a told square: a dark board of fields and, where the sheet is high enough, a row for the
 * lock's own dials below it. Square::draw settles one pitch and one left edge for both, so that
 * each asked field stands straight above its dial. The board comes first, with faces, gaps and
 * covers, and then the dials.
 */
#include "movies/riddles/Square.h"

#include <algorithm>

namespace movies {

/// Points down, where the dial of a column is.
static void drawPointer(const Sheet &sheet, Point at, double scale)
{
	Pen::add(sheet.paper, "path", {{"d", "M-12 -9H12L0 9Z"}, {"fill", "#c2591f"}, {"transform", translate(at, scale)}});
}

static void drawFields(const Sheet &sheet, const Square &square, const Square::Told &rows, Point corner, double pitch)
{
	const int size = int(rows.size());
	// Covers wait here until all cards are drawn, or the next card would hide what runs over the
	// edge.
	std::vector<Rect> covered;
	Pen::rectangle(sheet.paper, {corner.x - 8, corner.y - 8, pitch * size + 16, pitch * size + 16},
		{{"rx", "16"}, {"fill", "url(#wood-dark)"}});
	for (int row = 0; row < size; ++row)
		for (int column = 0; column < size; ++column) {
			const Square::Field &field = rows[row][column];
			const Rect box = shrunk({corner.x + pitch * column, corner.y + pitch * row, pitch, pitch}, 0.92);
			// This is asked first, so that the face of an asked field never gets onto the paper.
			if (field.isAsked) {
				sheet.gap(sheet.paper, box);
				drawPointer(sheet, box.middle(), pitch / 75);
				continue;
			}
			Pen::rectangle(sheet.paper, box, {{"rx", "10"}, {"fill", "url(#locks-card)"}});
			if (field.isSeen())
				sheet.face(sheet.paper, field.face, shrunk(box, 0.84));
			else
				covered.push_back(box);
		}
	// What was spilled runs over the edges of its field.
	for (const Rect &box : covered)
		sheet.put(sheet.paper, square.cover, box);
}

/// Fields that are asked look like the lock's dials, and point down to their own, which is drawn where there is room.
void Square::draw(const Sheet &sheet, const Told &rows) const
{
	const int size = int(rows.size());
	// The dials take a quarter of a pitch as a space and one more row: four rows need a sheet
	// higher than 115 * 5.25 = 603.75.
	const bool hasDials = sheet.height > 115 * (size + 1.25);
	const double lines = hasDials ? size + 1.25 : size;
	const double pitch = std::min(sheet.width / size, sheet.height / lines) * 0.98;
	const double left = (sheet.width - pitch * size) / 2;
	const double top = (sheet.height - pitch * lines) / 2;
	drawFields(sheet, *this, rows, {left, top}, pitch);
	if (!hasDials)
		return;
	const double dials = top + pitch * (size + 0.25);
	Pen::rectangle(
		sheet.paper, {left - 8, dials - 6, pitch * size + 16, pitch + 12}, {{"rx", "16"}, {"fill", "#2a1a10"}});
	for (int column = 0; column < size; ++column) {
		const Rect dial = {left + pitch * column, dials, pitch, pitch};
		drawPointer(sheet, {dial.middle().x, dials - pitch * 0.12}, pitch / 130);
		sheet.gap(sheet.paper, shrunk(dial, 0.92));
	}
}

}
