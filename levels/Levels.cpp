/*
 * Fills in what levels of the same interface share, so that a level's table only has to add its
 * own. Fields that aren't set here keep the defaults of the level.
 */
#include "levels/Levels.h"

namespace levels {

/// The rooms of the last close-ups, up to 48, most of which hold nothing in most levels.
static std::vector<std::pair<std::string, std::string>> lastScenes(const std::vector<int> &rooms)
{
	std::vector<std::pair<std::string, std::string>> scenes;
	// Counts so that the last room always belongs to zoom48: 14 rooms begin at zoom35, 18 at
	// zoom31. A room added at the front leaves the numbers of the others as they are.
	for (int number = 49 - int(rooms.size()); int room : rooms)
		scenes.emplace_back("zoom" + std::to_string(number++), "main" + std::to_string(room));
	return scenes;
}

engine::Level olderLevel(int number, const std::string &title)
{
	engine::Level level;
	level.number = number;
	level.title = title;
	level.record = "g11velto" + std::to_string(number) + ".conf";
	level.emptyScenes = lastScenes({1, 2, 4, 3, 4, 4, 3, 3, 4, 3, 1, 2, 4, 4});
	return level;
}

engine::Level newerLevel(int number, const std::string &title)
{
	engine::Level level;
	level.number = number;
	level.title = title;
	level.record = "g25velto" + std::to_string(number) + ".conf";
	level.generation = 2;
	level.pressedMs = 100;
	level.opensAfterMs = 300;
	level.openingsPlayInRooms = true;
	level.cluesMeetInRooms = true;
	level.emptyScenes = lastScenes({4, 1, 3, 3, 4, 1, 3, 4, 1, 3, 1, 3, 4, 3, 1, 2, 4, 4});
	return level;
}

}
