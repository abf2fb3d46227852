/*
 * Each part draws the whole grid of the answer, with faces in the places it holds and dashed
 * outlines in the others. On the last of several parts the grid is turned as one group, so the
 * places change ends along with the faces.
 */
#include "movies/riddles/TurnedOver.h"

namespace movies {

/// What other things tell is an empty place.
void TurnedOver::draw(const Sheet &sheet, const Told &told) const
{
	const Point middle = sheet.whole().middle();
	// A lone part is also the last, but stays upright.
	const bool isTurned = sheet.parts > 1 && sheet.part == sheet.parts - 1;
	const pugi::xml_node own =
		Pen::add(sheet.paper, "g", {{"transform", isTurned ? "rotate(180 " + numbers(middle) + ')' : ""}});
	const int count = int(told.size());
	const std::vector<Rect> places = cells(count, sheet.whole(), sheet.lock.columns);
	for (int index = 0; index < count; ++index) {
		if (sheet.holds(index, count)) {
			sheet.face(own, told[index], shrunk(places[index], 0.84));
			continue;
		}
		const Rect gap = shrunk(places[index], 0.66);
		Pen::rectangle(own, gap,
			{{"rx", number(gap.width * 0.15)}, {"fill", "none"}, {"stroke", "#6b4a2a"}, {"stroke-opacity", ".55"},
				{"stroke-width", number(gap.width * 0.05)}, {"stroke-dasharray", number(gap.width * 0.14)}});
	}
}

}
