#include "movies/Scenery.h"

#include <algorithm>
#include <cmath>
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

double BoardLook::scaleIn(double width, double height) const
{
	double ownWidth = 0;
	double ownHeight = 0;
	for (const auto &[x, y] : cells) {
		ownWidth = std::max(ownWidth, 2 * std::abs(x) + size);
		ownHeight = std::max(ownHeight, 2 * std::abs(y) + size);
	}
	return std::min(width / ownWidth, height / ownHeight);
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
