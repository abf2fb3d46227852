#include "levels/Levels.h"

#include <map>

namespace levels {

engine::Level level01();

const engine::Level *level(int number)
{
	static const std::map<int, engine::Level> all = {{1, level01()}};
	auto found = all.find(number);
	return found == all.end() ? nullptr : &found->second;
}

}
