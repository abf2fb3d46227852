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
	static const std::vector<engine::Level> all = {
		level01(), level02(), level03(), level04(), level05(), level06(), level07(), level08(), level09(), level10(),
		level11(), level12(), level13(), level14(), level15(), level16(), level17(), level18(), level19(), level20(),
		level21(), level22()};
	return all.at(number - 1);
}

}
