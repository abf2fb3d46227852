#include "movies/riddles/Strikes.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Strikes::Told Strikes::tell(const Lock &lock) const
{
	const Told told = Loads{}.tell(lock);
	if (std::ranges::any_of(told, [](const auto &run) { return run.second > 12; }))
		throw std::runtime_error(lock.scene + " is pressed more often than a clock strikes.");
	return told;
}

/// The shutters are open, and one sees which bell hangs there.
static void openBelfry(const Sheet &sheet, int face, const Rect &tower)
{
	const double scale = tower.width / 100;
	sheet.put(sheet.paper, "clues/open-belfry", tower);
	sheet.face(sheet.paper, face, square(60 * scale, {tower.middle().x, tower.y + 96 * scale}));
}

/// The towers as they stand in the town, in another order than their bells on the lock.
void Strikes::drawTown(const Sheet &sheet) const
{
	if (sheet.parts == 1)
		throw std::runtime_error("The towers of " + sheet.lock.scene + " stand in no room.");
	std::vector<int> faces = sheet.lock.faces;
	Chance chance(sheet.lock.scene + roofs);
	chance.mix(faces);
	const double width = Sheet::width / double(faces.size());
	const double scale = width / 108;
	for (std::size_t index = 0; index < faces.size(); ++index) {
		const double x = (double(index) + 0.5) * width;
		const Rect place = {x - 50 * scale, 0, 100 * scale, 260 * scale};
		sheet.put(sheet.paper, tower, place);
		sheet.picture(sheet.paper, roofs, faces[index], place);
		openBelfry(sheet, faces[index], place);
	}
	sheet.put(sheet.paper, houses, {0, 0, Sheet::width, 260 * scale});
}

/// The first tower whose bell has another place on the lock.
static int firstElsewhere(const Strikes::Told &towers, const Lock &lock)
{
	int place = 0;
	while (place < int(towers.size()) && lock.placeOf(towers[place].first) == place)
		++place;
	return place;
}

/// The towers stand in one street, and arrows lead from each to the next. Where roofs tell the bells, one belfry is
/// open already: so nobody takes the towers for the buttons in their row.
void Strikes::drawStreet(const Sheet &sheet, const Told &told) const
{
	const int count = int(told.size());
	const double width = Sheet::width / count;
	const double scale = std::min(width / 108, sheet.height / 260);
	const double top = (sheet.height - 260 * scale) / 2;
	const int open = firstElsewhere(told, sheet.lock);
	for (int index = 0; index < count; ++index) {
		const auto &[face, hour] = told[index];
		const double x = (index + 0.5) * width;
		if (!sheet.holds(index, count)) {
			sheet.gap(sheet.paper, square(60 * scale, {x, top + 130 * scale}));
			continue;
		}
		const Point clock = {x, top + 178 * scale};
		const Rect place = {x - 50 * scale, top, 100 * scale, 260 * scale};
		sheet.put(sheet.paper, tower, place);
		if (roofs.empty())
			sheet.face(sheet.paper, face, square(60 * scale, {x, top + 94 * scale}));
		else
			sheet.picture(sheet.paper, roofs, face, place);
		if (!roofs.empty() && index == open)
			openBelfry(sheet, face, place);
		Pen::add(sheet.paper, "path",
			{{"d", "M-1.400 4V-25H1.400V4Z"}, {"fill", "#3a2c3c"}, {"transform", translate(clock, scale)}});
		Pen::add(sheet.paper, "path",
			{{"d", "M-2.500 4V-11H-5.500L0 -20L5.500 -11H2.500V4Z"}, {"fill", "#c42c3c"},
				{"transform", translate(clock, scale) + " rotate(" + std::to_string(hour * 30) + ')'}});
		if (index + 1 < count) {
			const Point next = {x + width / 2, top + 236 * scale};
			Pen::arrowhead(sheet.paper, next, {next.x + 1, next.y}, 0, "#c2591f", scale);
		}
	}
}

void Strikes::draw(const Sheet &sheet, const Told &told) const
{
	if (roofs.empty())
		drawStreet(sheet, told);
	else if (sheet.part == sheet.parts - 1)
		drawTown(sheet);
	else
		drawStreet(sheet.withoutLastPart(), told);
}

}
