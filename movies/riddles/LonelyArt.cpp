#include "movies/riddles/Lonely.h"

#include <algorithm>

namespace movies {

static void drawPlaceOf(const Sheet &sheet, int face, const Rect &place)
{
	if (face)
		sheet.face(sheet.paper, face, place);
	else
		Pen::rectangle(sheet.paper, shrunk(place, 0.8),
			{{"rx", number(place.width * 0.3)}, {"fill", "#fff"}, {"fill-opacity", ".45"}, {"stroke", "#7a5634"},
				{"stroke-width", "4"}, {"stroke-dasharray", "11 8"}});
}

static void drawGroup(const Sheet &sheet, const std::string &holder, const Lonely::Group &group, const Rect &box)
{
	const double top = std::min(box.width * 0.16, box.height * 0.2);
	Pen::rectangle(sheet.paper, {box.x, box.y + top * 0.6, box.width, box.height - top * 0.6},
		{{"rx", "20"}, {"fill", "#6b4a2a"}, {"fill-opacity", ".13"}});
	sheet.put(sheet.paper, holder, {box.x, box.y, box.width, top});
	const std::vector<Rect> places =
		cells(int(group.size()), shrunk({box.x, box.y + top, box.width, box.height - top}, 0.96));
	for (std::size_t index = 0; index < group.size(); ++index) {
		const Rect place = shrunk(places[index], 0.92);
		drawPlaceOf(sheet, group[index], place);
	}
}

/// Two and two hang on short lines, one below the other, which two cords keep together.
static void drawWashing(const Sheet &sheet, const Lonely &twins, const Lonely::Group &group, const Rect &box)
{
	constexpr int perLine = 2;
	const int lines = largestShare(int(group.size()), perLine);
	// Who hangs alone is no larger than others.
	const double width = std::min(box.width, box.height / std::max(2, lines) * 1.8) * 0.9;
	const double left = box.middle().x - width / 2;
	const double pegs = width * 0.16;
	const double size = width * 0.48;
	// Lines of one group are nearer to each other than to the next group.
	const double pitch = std::min(box.height / lines, size * 1.35);
	// A single line has nothing to be kept together with: of its cords only two red specks would be left.
	if (lines > 1)
		for (const double x : {left, left + width})
			Pen::line(sheet.paper, {x, box.y + pegs / 2}, {x, box.y + (lines - 1) * pitch + pegs / 2}, "#b3262e", 7);
	for (std::size_t index = 0; index < group.size(); ++index) {
		const double top = box.y + double(index / perLine) * pitch;
		const Rect place =
			square(size, {left + width * (double(index % perLine) + 0.5) / perLine, top + pegs * 0.6 + size / 2});
		if (group[index])
			sheet.face(sheet.paper, group[index], place);
		else
			sheet.put(sheet.paper, twins.missing, place);
	}
	for (int line = 0; line < lines; ++line)
		sheet.put(sheet.paper, twins.holder, {left, box.y + line * pitch, width, pegs});
}

/// The groups hang as the dials stand.
void Lonely::draw(const Sheet &sheet, const Told &groups) const
{
	const std::vector<int> own = sheet.ownOf(int(groups.size()));
	const Rect room = shrunk(sheet.whole(), 0.97);
	const int count = int(own.size());
	const int columns = std::min(count, sheet.lock.columns);
	const int lines = largestShare(count, columns);
	const double width = room.width / columns;
	const double height = std::min(room.height / lines, width * 1.9);
	for (int index = 0; index < count; ++index) {
		const int line = index / columns;
		const int inLine = std::min(columns, count - line * columns);
		const Rect box = {room.middle().x + (index % columns - inLine / 2.0) * width,
			room.middle().y + (line - lines / 2.0) * height, width, height};
		const Rect inner = {box.x + 7, box.y + 5, box.width - 14, box.height - 10};
		if (missing.empty())
			drawGroup(sheet, holder, groups[own[index]], inner);
		else
			drawWashing(sheet, *this, groups[own[index]], inner);
	}
}

}
