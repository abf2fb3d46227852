/*
 * Draws one jar for the start and one after each press, with the water as high as heightsOf says.
 * The second button is the one handed to it. Below the jars is an empty button between each two
 * neighbours, so a reader compares two jars to find one press.
 */
#include "movies/riddles/Jars.h"

#include <algorithm>

namespace movies {

Jars::Told Jars::tell(const Lock &lock) const
{
	return heightsOf(lock, lock.faces[1]);
}

void Jars::draw(const Sheet &sheet, const Told &told) const
{
	const double pitch = Sheet::width / double(told.size());
	const double width = std::min(pitch * 0.86, sheet.height * 0.76 / sheet.heightOf(jar));
	const double tall = width * sheet.heightOf(jar);
	const double bottom = sheet.height * 0.8;
	const auto [lowest, highest] = std::ranges::minmax(told);
	sheet.backdrop(backdrop);
	const double low = tall * 0.2;
	// The lowest water is a fifth of the jar, the highest ends 1.1 widths below the rim, which
	// leaves room for the swimmer. In a jar 400 high and 80 wide, heights that differ by 4 have
	// steps of (400 - 80 - 88) / 4 = 58. The 1 prevents a division by zero.
	const double step = (tall - low - width * 1.1) / std::max(highest - lowest, 1);

	for (std::size_t day = 0; day < told.size(); ++day) {
		const double left = pitch * (double(day) + 0.5) - width / 2;
		const double deep = low + (told[day] - lowest) * step;
		const Rect water = {left + width * 0.09, bottom - deep, width * 0.82, deep - width * 0.08};
		Pen::rectangle(sheet.paper, water, {{"rx", number(width * 0.1)}, {"fill", "#4aa4e4"}});
		Pen::rectangle(sheet.paper, {water.x, water.y, water.width, width * 0.1}, {{"fill", "#b4e4fc"}});
		// The swimmer is 0.8 widths high and starts 0.64 above the water, which is its four
		// fifths.
		sheet.put(sheet.paper, swimmer, {left + width * 0.1, water.y - width * 0.64, width * 0.8, width * 0.8});
		// The glass comes last, so that it lies over water and swimmer.
		sheet.put(sheet.paper, jar, {left, bottom - tall, width, tall});
	}

	// What happened between two mornings is a press: one empty button for each.
	const double button = std::min(pitch * 0.66, sheet.height * 0.18);
	const double row = (bottom + sheet.height) / 2;
	for (std::size_t press = 1; press < told.size(); ++press) {
		const Point at = {pitch * double(press), row};
		Pen::add(sheet.paper, "use", {{"href", "#locks-button-up"}, {"transform", translate(at, button / 100)}});
		if (press > 1)
			Pen::arrowhead(sheet.paper, {at.x - pitch / 2, row}, {at.x, row}, 0, "#c2591f");
	}
}

}
