/*
 * Finds room between the cells and buttons of a board, treating cells as circles. The size of a
 * button follows from the room around it, and plates are tried on several sides of each cell
 * against both cells and buttons.
 */
#include "movies/boards/BoardSpace.h"

#include <algorithm>

namespace movies {

double roomAround(const BoardLook &look, Point place, int own)
{
	double room = 1000;
	for (int cell = 1; cell <= int(look.cells.size()); ++cell)
		if (cell != own)
			room = std::min(room, distance(place, look.cell(cell)) - look.size / 2);
	return room;
}

double buttonRadius(const BoardLook &look, Point at)
{
	double radius = std::min(32.0, roomAround(look, at));
	// Two buttons 50 apart get at most 24 each, which leaves 2 between them. A distance of 0 is
	// the button itself and must not count.
	for (const Point &other : look.buttons)
		if (const double apart = distance(at, other); apart > 0)
			radius = std::min(radius, apart / 2 - 1);
	return radius;
}

static Rect plateAt(const BoardLook &look, double size, int cell, Point side)
{
	const bool isAslant = side.x && side.y;
	const double far = isAslant ? look.size * 0.35 + size * 0.32 : look.size * 0.52 + size * 0.5;
	const Point middle = look.cell(cell);
	return square(size, {middle.x + side.x * far, middle.y + side.y * far});
}

/// How far a plate would be from all that it could hide, at most as far as it needs to be.
static double roomFor(const BoardLook &look, double size, int cell, Point side)
{
	const Point place = plateAt(look, size, cell, side).middle();
	double room = roomAround(look, place, cell);
	for (const Point &button : look.buttons)
		room = std::min(room, distance(place, button) - buttonRadius(look, button) - look.size * 0.06);
	// The cap makes all sides with enough room equal, so that the order in the list of sides
	// decides between them.
	return std::min(room, look.size * 0.16);
}

std::vector<Rect> platesBeside(const BoardLook &look, bool isSquare)
{
	// Plates stay large enough to be read beside small cells, and fit between square ones.
	double size = std::max(look.size * look.plate, 25.0);
	// Square cells of size 80 whose middles are 120 apart leave a gap of 40, so a plate gets at
	// most 36.
	if (isSquare)
		size = std::min(size, std::max(roomAround(look, look.cells.front(), 1) - look.size / 2, 22.0) * 0.9);

	std::vector<Rect> plates;
	const int count = int(look.cells.size());
	std::vector<Point> sides = {{0, 1}, {1, 0}, {-1, 0}, {0, -1}};
	// Round cells leave room at their corners.
	if (!isSquare)
		sides.insert(sides.begin(), {{1, 1}, {-1, 1}, {1, -1}, {-1, -1}});
	const auto leastRoom = [&](Point side) {
		double least = look.size;
		for (int cell = 1; cell <= count; ++cell)
			least = std::min(least, roomFor(look, size, cell, side));
		return least;
	};
	const Point common = *std::ranges::max_element(sides, {}, leastRoom);
	// Holds only if the best common side reaches the capped room at every cell; otherwise each
	// cell takes its own best side.
	const bool fits = leastRoom(common) >= look.size * 0.16;
	for (int cell = 1; cell <= count; ++cell) {
		const auto own =
			std::ranges::max_element(sides, {}, [&](Point side) { return roomFor(look, size, cell, side); });
		plates.push_back(plateAt(look, size, cell, fits ? common : *own));
	}
	return plates;
}

}
