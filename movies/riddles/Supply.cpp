/*
 * Tells an order made of runs as a box that empties. tell turns the answer into the counts left in
 * the box, and draw shows for each taker on its sheet the box before and after. It takes the rows
 * from the very first count, so the boxes of one riddle are alike in shape on whatever sheet they
 * stand.
 */
#include "movies/riddles/Supply.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// How many things lie side by side in the box.
static constexpr int inRow = 5;

static int rowsFor(int things)
{
	return largestShare(things, inRow);
}

Supply::Told Supply::tell(const Lock &lock) const
{
	if (lock.hasDials)
		throw std::runtime_error(lock.scene + " has dials, which nobody presses.");
	Told told = {{}, {rowsFor(lock.length()) * inRow}};
	for (const auto &[face, times] : runsOf(lock.answer)) {
		told.faces.push_back(face);
		// Each count builds on the one before, so left holds one entry more than faces: a start of
		// 20 with runs of 3 and 5 gives 20, 17, 12. draw relies on that when it reads left[index +
		// 1].
		told.left.push_back(told.left.back() - times);
	}
	return told;
}

/// Hollows show what is gone.
static void drawBox(const Sheet &sheet, const Supply &look, Point middle, int rows, int things, double size)
{
	const double width = (inRow + 0.5) * size;
	const double height = (rows + 0.5) * size;
	const Rect box = {middle.x - width / 2, middle.y - height / 2, width, height};
	const std::string round = number(size * 0.3);
	Pen::rectangle(sheet.paper, {box.x, box.y + size * 0.14, width, height},
		{{"rx", round}, {"fill", "#3a2010"}, {"fill-opacity", ".4"}});
	Pen::rectangle(sheet.paper, box, {{"rx", round}, {"fill", look.box}});
	for (int place = 0; place < rows * inRow; ++place) {
		const Point at = {box.x + size * (place % inRow + 0.75), box.y + size * (place / inRow + 0.75)};
		if (place < things)
			sheet.put(sheet.paper, look.thing, square(size * 0.9, at));
		else
			Pen::rectangle(
				sheet.paper, square(size * 0.6, at), {{"rx", round}, {"fill", "#3a2010"}, {"fill-opacity", ".3"}});
	}
}

/// Below each other: the box, who takes something, and the box again.
void Supply::draw(const Sheet &sheet, const Told &told) const
{
	const std::vector<int> own = sheet.ownOf(int(told.faces.size()));
	const int rows = rowsFor(told.left.front());
	const double pitch = Sheet::width / double(own.size());
	// A box is 5.5 sizes wide. Upright, both boxes and the gap between them take 2 * rows + 4.8
	// sizes, so four rows get 13 with a little margin. The gap is 3.8 sizes, enough for the face
	// of 3.3.
	const double size = std::min(pitch * 0.92 / (inRow + 0.5), sheet.height / (2 * rows + 5));
	const double away = (rows + 4.3) * size / 2;
	Point at = {pitch / 2, sheet.height / 2};
	for (int index : own) {
		drawBox(sheet, *this, {at.x, at.y - away}, rows, told.left[index], size);
		drawBox(sheet, *this, {at.x, at.y + away}, rows, told.left[index + 1], size);
		sheet.face(sheet.paper, told.faces[index], square(size * 3.3, at));
		for (const double side : {-2.3, 2.3}) {
			const Point arrow = {at.x + side * size, at.y};
			Pen::arrowhead(sheet.paper, arrow, {arrow.x, arrow.y + 1}, 0, "#c2591f", size / 24);
		}
		at.x += pitch;
	}
}

}
