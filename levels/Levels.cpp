#include "levels/Levels.h"

namespace levels {

engine::Level level01();
engine::Level level02();
engine::Level level03();
engine::Level level04();
engine::Level level05();
engine::Level level06();
engine::Level level07();
engine::Level level08();
engine::Level level09();
engine::Level level10();
engine::Level level11();
engine::Level level12();
engine::Level level13();
engine::Level level14();
engine::Level level15();
engine::Level level16();
engine::Level level17();
engine::Level level18();
engine::Level level19();
engine::Level level20();
engine::Level level21();
engine::Level level22();

const engine::Level &level(int number)
{
	static const std::vector<engine::Level> all = {level01(), level02(), level03(), level04(), level05(), level06(),
		level07(), level08(), level09(), level10(), level11(), level12(), level13(), level14(), level15(), level16(),
		level17(), level18(), level19(), level20(), level21(), level22()};
	return all.at(number - 1);
}

/// The rooms of the last close-ups, up to 48, most of which hold nothing in most levels.
static std::vector<std::pair<std::string, std::string>> lastScenes(const std::vector<int> &rooms)
{
	std::vector<std::pair<std::string, std::string>> scenes;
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
