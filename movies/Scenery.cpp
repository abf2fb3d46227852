#include "movies/Scenery.h"

#include <algorithm>
#include <map>

namespace movies {

Scenery scenery01();
Scenery scenery02();
Scenery scenery03();

const Scenery *scenery(int level)
{
	static const std::map<int, Scenery> all = {{1, scenery01()}, {2, scenery02()}, {3, scenery03()}};
	const auto found = all.find(level);
	return found == all.end() ? nullptr : &found->second;
}

BoardLook BoardLook::fitted(double width, double height) const
{
	double left = cells.front().first;
	double right = left;
	double top = cells.front().second;
	double bottom = top;
	for (const auto &[x, y] : cells) {
		left = std::min(left, x);
		right = std::max(right, x);
		top = std::min(top, y);
		bottom = std::max(bottom, y);
	}
	const double scale = std::min(width / (right - left + size), height / (bottom - top + size));
	BoardLook fitted{faces, size * scale, cells, {}};
	for (auto &[x, y] : fitted.cells) {
		x = (x - (left + right) / 2) * scale;
		y = (y - (top + bottom) / 2) * scale;
	}
	return fitted;
}

const Spot *Scenery::spot(const std::string &scene) const
{
	const auto found = std::find_if(spots.begin(), spots.end(), [&](const Spot &spot) { return spot.scene == scene; });
	return found == spots.end() ? nullptr : &*found;
}

const Room *Scenery::room(const std::string &label) const
{
	const auto found = std::find_if(rooms.begin(), rooms.end(), [&](const Room &room) { return room.label == label; });
	return found == rooms.end() ? nullptr : &*found;
}

}
