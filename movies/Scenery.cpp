#include "movies/Scenery.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Scenery scenery01();
Scenery scenery02();
Scenery scenery03();
Scenery scenery04();
Scenery scenery05();
Scenery scenery06();
Scenery scenery07();
Scenery scenery08();
Scenery scenery09();
Scenery scenery10();
Scenery scenery11();
Scenery scenery12();
Scenery scenery13();
Scenery scenery14();
Scenery scenery15();
Scenery scenery16();
Scenery scenery17();
Scenery scenery18();
Scenery scenery19();
Scenery scenery20();
Scenery scenery21();
Scenery scenery22();

const Scenery &scenery(int level)
{
	static const std::vector<Scenery> all = {scenery01(), scenery02(), scenery03(), scenery04(), scenery05(),
		scenery06(), scenery07(), scenery08(), scenery09(), scenery10(), scenery11(), scenery12(), scenery13(),
		scenery14(), scenery15(), scenery16(), scenery17(), scenery18(), scenery19(), scenery20(), scenery21(),
		scenery22()};
	return all.at(level - 1);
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

const Telling *Scenery::riddle(const std::string &scene) const
{
	const auto found = std::ranges::find(riddles, scene, &Riddle::scene);
	return found == riddles.end() ? nullptr : &found->way;
}

const ItemLook &Scenery::item(int number) const
{
	if (number > int(items.size()))
		throw std::runtime_error("Nobody has said what item " + std::to_string(number) + " looks like.");
	return items[number - 1];
}

}
