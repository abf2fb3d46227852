#include "movies/riddles/Tries.h"

#include <algorithm>

namespace movies {

/// A box in pencil, a little askew.
static void drawByHand(pugi::xml_node into, const Rect &box, int turn)
{
	const Point middle = box.middle();
	const pugi::xml_node own =
		Pen::add(into, "g", {{"transform", translate(middle) + " rotate(" + number(turn % 3 * 2.5 - 2.5) + ')'}});
	Pen::rectangle(own, square(box.width),
		{{"rx", number(box.width * 0.14)}, {"fill", "#fff"}, {"fill-opacity", ".6"}, {"stroke", "#3c5ca8"},
			{"stroke-width", number(box.width * 0.05)}});
}

/// A row each for the tries, with the marks under their faces, and an empty one that has only right marks. Beside a
/// bulb, where there is little height and the empty dials lie below anyway, the tries stand side by side.
void Tries::draw(const Sheet &sheet, const Told &tries) const
{
	constexpr double gap = 0.5;
	const int dials = sheet.lock.length();
	const bool isFlat = sheet.parts == 1 && sheet.height < sheet.width * 0.35;
	const int rows = sheet.parts == 1 && !isFlat ? int(tries.size()) + 1 : 1;
	const double columns = isFlat ? double(tries.size()) * (dials + gap) - gap : dials;
	const double pitch = std::min(sheet.width / columns, sheet.height / rows / 1.5);
	const double start = (sheet.width - pitch * columns) / 2;
	const double top = (sheet.height - pitch * 1.5 * rows) / 2;
	const auto drawRow = [&](int row, const Told::value_type *marks) {
		const double left = start + (isFlat ? pitch * (dials + gap) * row : 0);
		const double y = top + (isFlat ? 0 : pitch * 1.5 * row);
		if (!isSketched)
			Pen::rectangle(sheet.paper, {left, y, pitch * dials, pitch},
				{{"rx", number(pitch * 0.16)}, {"fill", "#2a1a10"}, {"fill-opacity", marks ? ".5" : ".85"}});
		for (int dial = 0; dial < dials; ++dial) {
			const Rect place = {left + pitch * dial, y, pitch, pitch};
			if (isSketched)
				drawByHand(sheet.paper, shrunk(place, 0.86), dial + row);
			else
				sheet.gap(sheet.paper, shrunk(place, 0.9));
			const auto [face, mark] = marks ? (*marks)[dial] : std::pair(0, Mark::right);
			if (face)
				sheet.face(sheet.paper, face, shrunk(place, 0.66));
			const std::string &sign = mark == Mark::right ? right : mark == Mark::elsewhere ? elsewhere : never;
			sheet.put(sheet.paper, sign, {place.x, y + pitch * 1.03, pitch, pitch * 0.44});
		}
	};
	int row = 0;
	for (const int own : sheet.ownOf(int(tries.size())))
		drawRow(row++, &tries[own]);
	if (sheet.parts == 1 && !isFlat)
		drawRow(row, nullptr);
}

}
