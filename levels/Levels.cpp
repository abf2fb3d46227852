#include "levels/Levels.h"

#include <map>

namespace levels {

engine::Level level01();
engine::Level level02();
engine::Level level03();

const engine::Level *level(int number)
{
	static const std::map<int, engine::Level> all = {{1, level01()}, {2, level02()}, {3, level03()}};
	auto found = all.find(number);
	return found == all.end() ? nullptr : &found->second;
}

}
