#include "movies/sceneries/Scenery.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Point BoardLook::cell(int number) const
{
	if (number > int(cells.size()))
		throw std::runtime_error("Nobody has said where cell " + std::to_string(number) + " of a board lies.");
	return cells[number - 1];
}

BoardLook BoardLook::fitted(double width, double height) const
{
	const auto [left, right] = std::ranges::minmax(cells, {}, &Point::x);
	const auto [top, bottom] = std::ranges::minmax(cells, {}, &Point::y);
	const double scale = fit({0, 0, right.x - left.x + size, bottom.y - top.y + size}, {0, 0, width, height});
	BoardLook fitted = *this;
	fitted.size *= scale;
	fitted.buttons.clear();
	for (auto &[x, y] : fitted.cells) {
		x = (x - (left.x + right.x) / 2) * scale;
		y = (y - (top.y + bottom.y) / 2) * scale;
	}
	return fitted;
}

std::vector<Point> grid(int columns, int rows, double pitch)
{
	std::vector<Point> cells;
	for (int cell = 0; cell < columns * rows; ++cell)
		cells.push_back({(cell % columns - (columns - 1) / 2.0) * pitch, (cell / columns - (rows - 1) / 2.0) * pitch});
	return cells;
}

const Spot &Scenery::spot(const std::string &scene) const
{
	const auto found = std::ranges::find(spots, scene, &Spot::scene);
	if (found == spots.end())
		throw std::runtime_error("Nobody has said where " + scene + " is.");
	return *found;
}

const Room &Scenery::room(const std::string &label) const
{
	const auto found = std::ranges::find(rooms, label, &Room::label);
	if (found == rooms.end())
		throw std::runtime_error("Nobody has said what " + label + " looks like.");
	return *found;
}

const Riddle *Scenery::riddle(const std::string &scene) const
{
	const auto found = std::ranges::find(riddles, scene, &Riddle::scene);
	return found == riddles.end() ? nullptr : &*found;
}

const ItemLook &Scenery::item(int number) const
{
	const auto found = std::ranges::find(items, number, &PaintedItem::number);
	if (found == items.end())
		throw std::runtime_error("Nobody has said what item " + std::to_string(number) + " looks like.");
	return found->look;
}

}
