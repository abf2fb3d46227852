/*
 * Draws a line-up in which the number of presses for each face becomes a height on the wall. Loads
 * gives the faces with their counts in order, and the first part shows them side by side from left
 * to right. Other parts show the last one alone with its number, for a line-up from which that one
 * is gone.
 */
#include "movies/riddles/Heights.h"

#include <algorithm>

namespace movies {

Heights::Told Heights::tell(const Lock &lock) const
{
	return Loads{}.tell(lock);
}

/// How much is free above a face, as a share of its height.
static double freeAbove(const Look &face)
{
	double share = 0;
	// Looks at ever higher strips from the top until one is at least a hundredth full, or about
	// half the face is passed. If the strips down to 0.05 and 0.1 are free and the one to 0.15
	// isn't, the share is 0.1.
	while (share < 0.5 && face.filling({0, 0, 1, share + 0.05}) < 0.01)
		share += 0.05;
	return share;
}

/// Whoever was taken away hangs elsewhere, with the number on the same plate as on the wall.
static void drawTaken(const Sheet &sheet, int face, int size)
{
	const double height = sheet.height;
	sheet.face(sheet.paper, face, square(height, {Sheet::width / 2, height * 0.42}));
	sheet.sign(sheet.paper, "measures", size, square(height * 0.46, {Sheet::width / 2, height * 0.86}));
}

/// A board lies on each head and has the number of its line on the wall.
void Heights::draw(const Sheet &sheet, const Told &told) const
{
	if (sheet.part > 0)
		return drawTaken(sheet, told.back().first, told.back().second);
	sheet.backdrop(backdrop);
	const int tallest = std::ranges::max(told, {}, &Runs::value_type::second).second;
	const double pitch = Sheet::width / double(told.size());
	const double plate = std::min(pitch * 0.5, sheet.height * 0.19);
	// Leaves room for a plate above the highest line. On a sheet 600 high with plates of 100 and a
	// tallest of 8, a unit is (600 - 120) / 8 = 60, and a size of 3 has its line at 420.
	const double unit = (sheet.height - plate * 1.2) / tallest;
	const auto lineOf = [&](int size) { return sheet.height - size * unit; };

	std::string lines;
	for (int size = 1; size <= tallest; ++size)
		lines += "M0 " + number(lineOf(size)) + 'H' + number(Sheet::width);
	Pen::add(
		sheet.paper, "path", {{"d", lines}, {"stroke", "#7a5634"}, {"stroke-opacity", ".4"}, {"stroke-width", "3"}});

	const pugi::xml_node wall = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(sheet.whole(), 16)}});
	for (std::size_t index = 0; const auto &[face, size] : told) {
		const double x = pitch * (double(index) + 0.5);
		// The index is raised here in every pass, so x must be worked out before it.
		if (++index == told.size() && !left.empty()) {
			// The line is 170 below the upper edge of a drawing 250 wide, and 170 / 250 = 0.68.
			sheet.put(wall, left, {x - pitch / 2, lineOf(size) - pitch * 0.68, pitch, pitch * sheet.heightOf(left)});
			break;
		}
		const double top = lineOf(size);
		const double head = pitch * 0.6;
		const double width = head * 0.92;
		// Lifts the square of the head by what is free in it, so that the face itself touches the
		// board and not its empty margin.
		const double crown = top - head * freeAbove(sheet.lock.look(face));
		sheet.put(wall, body, {x - width / 2, crown + head * 0.74, width, width * sheet.heightOf(body)});
		sheet.face(wall, face, square(head, {x, crown + head / 2}));
		Pen::rectangle(wall, {x - pitch * 0.4, top - 7, pitch * 0.8, 14}, {{"rx", "4"}, {"fill", "url(#wood-dark)"}});
		sheet.sign(wall, "measures", size, square(plate, {x, top - plate / 2 - 2}));
	}
	sheet.backdrop(front);
	// One arrow stands on each border between two neighbours, so five of them have four.
	for (std::size_t index = 1; index < told.size(); ++index) {
		const double x = pitch * double(index);
		const double y = sheet.height * 0.84;
		Pen::arrowhead(sheet.paper, {x, y}, {x + 1, y}, 0, "#f2c060", 2);
	}
}

}
