#pragma once

#include "device/TestDevice.h"
#include "engine/LevelEngine.h"
#include "levels/Levels.h"
#include "script/Player.h"

#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

/// A movie of the game. Reading one takes longer than a test does, so each is read once.
std::shared_ptr<const stage::Movie> builtMovie(device::Device &phone, const std::string &path);

/// Stands in for the app around a level.
class TestHost : public engine::Host {
public:
	device::TestDevice phone;
	bool hasSound = false;
	bool isLeft = false;
	/// The play time of each completion.
	std::vector<int> completions;
	engine::Pages links;

	device::Device &device() override { return phone; }
	std::shared_ptr<const stage::Movie> appMovie() override;
	const engine::Pages &pages() override { return links; }
	std::string languge() override { return "english"; }
	bool bgsoundon() override { return hasSound; }
	int totalCoins() override { return 100 * int(completions.size()); }
	void earnCoins() override {}
	int getCoinsFromTime(int playSeconds) override;
	void popMcFun() override {}
	void rootcallfunction() override { isLeft = true; }
	void getlabelval() override {}
	void Moregamesfun() override {}
	void rateusFun() override {}
};

/// A level with its real movie in the hands of a player, who may begin anywhere in it.
class LevelFixture : public testing::Test {
protected:
	explicit LevelFixture(int number = 1) : level(levels::level(number)) {}
	~LevelFixture() override { leave(); }

	/// Goes on with a game that was saved in that scene with these variables set and these items held.
	void playFrom(const std::string &scene, const std::map<std::string, int> &vars, const std::vector<int> &items = {});
	/// Opens the level on its start scene, with the game that was left last or with this record of one.
	void open();
	void open(const std::string &record);
	void leave();

	void wait(double milliseconds);
	/// Lets time go by until something holds, but not for ever.
	void waitUntil(const std::function<bool()> &holds);
	void tap(const std::string &name) { player->tap(name); }
	/// A touch that takes no time at all.
	void quickTap(const std::string &name);
	/// Drags the slot that shows the item onto an object.
	void use(int item, const std::string &onto);
	void view(int item) { tap(slotOf(item)); }
	/// The slot where an item shows; empty where none does.
	std::string slotOf(int item) const;
	stage::Clip clip(const std::string &name) const { return player->find(name); }
	std::string scene() const { return gameMc.label(); }
	int value(const std::string &var) const { return engine->value(var).value_or(-1); }

	/// The level's table, which a test may change before it plays.
	engine::Level level;
	/// Names of clips that the level's movie does without.
	std::vector<std::string> lacking;
	/// What is shown in place of the level's own movie.
	std::shared_ptr<const stage::Movie> otherMovie;
	TestHost host;
	std::unique_ptr<stage::Stage> stage;
	std::unique_ptr<script::Player> player;
	std::unique_ptr<engine::LevelEngine> engine;
	stage::Clip gameMc;
};

/// The same for one of the levels.
template<int number>
class PlayedLevel : public LevelFixture {
protected:
	PlayedLevel() : LevelFixture(number) {}
};
using Level1 = PlayedLevel<1>;
using Level2 = PlayedLevel<2>;
using Level3 = PlayedLevel<3>;
using Level5 = PlayedLevel<5>;
using Level13 = PlayedLevel<13>;
using Level6 = PlayedLevel<6>;
using Level9 = PlayedLevel<9>;
using Level12 = PlayedLevel<12>;
using Level22 = PlayedLevel<22>;
