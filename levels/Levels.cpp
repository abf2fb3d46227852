#include "levels/Levels.h"

#include <map>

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

const engine::Level *level(int number)
{
	static const std::map<int, engine::Level> all = {
		{1, level01()},
		{2, level02()},
		{3, level03()},
		{4, level04()},
		{5, level05()},
		{6, level06()},
		{7, level07()},
		{8, level08()},
		{9, level09()},
		{10, level10()},
		{11, level11()},
		{12, level12()},
		{13, level13()},
		{14, level14()},
		{15, level15()},
		{16, level16()},
		{17, level17()},
		{18, level18()},
		{19, level19()},
		{20, level20()},
		{21, level21()},
		{22, level22()},
	};
	auto found = all.find(number);
	return found == all.end() ? nullptr : &found->second;
}

static engine::Level standIn(int number)
{
	engine::Level level;
	level.number = number;
	level.generation = number < 12 ? 1 : 2;
	level.record = (number < 12 ? "g11velto" : "g25velto") + std::to_string(number) + ".conf";
	level.title = "Velto " + std::to_string(number);
	return level;
}

const engine::Level &playable(int number)
{
	static std::map<int, engine::Level> standIns;
	const engine::Level *made = level(number);
	return made ? *made : standIns.try_emplace(number, standIn(number)).first->second;
}

}
