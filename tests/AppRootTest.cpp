#include "tests/AppFixture.h"

using AppRoot = AppFixture;
using Key = device::Lifecycle::Key;

TEST_F(AppRoot, TheChosenLanguageLastsUntilTheAppEnds)
{
	start();
	wait(5000);
	EXPECT_EQ(app->languge(), "english");
	tap("l7");
	tap("l19");
	EXPECT_EQ(app->languge(), "chineseT");
	EXPECT_EQ(clip("l7").frame(), 1);
	EXPECT_EQ(clip("l19").frame(), 2);
	EXPECT_EQ(clip("Lam").frame(), 19);
	EXPECT_EQ(clip("Titlecontinue").frame(), 19);
	tap("Titlecontinue");
	EXPECT_EQ(app->languge(), "chineseT");

	startOnHub();
	EXPECT_EQ(app->languge(), "english");
}

TEST_F(AppRoot, WhatHappensToThePhoneHappensToTheLevel)
{
	struct Case {
		std::string event;
		std::function<void()> happens;
		bool saves;
		bool popup;
		bool silence;
		bool stopsClock;
	};
	const device::Lifecycle &life = phone.life;
	const std::vector<Case> cases = {
		{"background", [&] { life.background(); }, true, true, true, true},
		{"idle", [&] { life.idle(); }, true, true, true, true},
		{"exiting", [&] { life.exiting(); }, true, true, true, true},
		{"pause button", [&] { app->popMcFun(); }, true, true, true, true},
		{"a link", [&] { tap("vhelp.backbtn"); }, true, true, true, true},
		{"a minute", [&] { wait(59000); }, true, false, false, false},
		{"any key", [&] { EXPECT_FALSE(life.key(Key::other)); }, true, false, false, true},
		{"back key", [&] { EXPECT_TRUE(life.key(Key::back)); }, true, false, true, true},
	};
	const std::string record = "g12velto1.conf";
	const auto clock = [&] {
		app->currentGame()->saveData();
		return nlohmann::json::parse(phone.memory.content[record])["timeCount"].get<int>();
	};
	for (const Case &c : cases) {
		phone.memory.content.clear();
		startInLevel();
		tap("btnPlay");
		phone.memory.content.erase(record);
		phone.speaker.music = std::make_shared<std::string>("music");

		c.happens();
		EXPECT_EQ(phone.memory.content.contains(record), c.saves) << c.event;
		EXPECT_EQ(shows("popupMc1"), c.popup) << c.event;
		EXPECT_EQ(phone.speaker.music == nullptr, c.silence) << c.event;
		const int time = clock();
		wait(3000);
		EXPECT_EQ(clock() == time, c.stopsClock) << c.event;

		app->continueFun();
		wait(3000);
		EXPECT_GT(clock(), time) << c.event;
		EXPECT_FALSE(shows("popupMc1")) << c.event;
	}
}

TEST_F(AppRoot, OutsideLevelsNothingIsPaused)
{
	startOnMap();
	const int writes = phone.memory.writes;
	phone.life.background();
	phone.life.idle();
	phone.life.exiting();
	phone.life.key(Key::other);
	EXPECT_EQ(phone.memory.writes, writes);
	EXPECT_FALSE(shows("exit_Mc"));
}

TEST_F(AppRoot, AFullDiskCostsNothingAndIsToldOnce)
{
	startInLevel();
	tap("btnPlay");
	phone.memory.content.clear();
	phone.memory.full = true;
	EXPECT_FALSE(shows("cantSave"));
	app->currentGame()->saveData();
	EXPECT_TRUE(shows("cantSave"));
	tap("cantSave.closeBtn");
	wait(5000);
	app->popMcFun();
	app->continueFun();
	tap("Home_btn");
	EXPECT_FALSE(shows("cantSave")) << "The player knows by now";

	app->updateCoins();
	EXPECT_TRUE(phone.memory.content.empty());
	phone.memory.full = false;
	app->updateCoins();
	EXPECT_TRUE(phone.memory.content.contains("Brinmoor_0_1.conf"));
	EXPECT_NE(phone.memory.content["g12velto1.conf"].find("saved"), std::string::npos);

	phone.memory.full = true;
	app->updateCoins();
	EXPECT_TRUE(shows("cantSave"));
	phone.memory.content.clear();
	phone.memory.full = false;
	phone.life.background();
	EXPECT_TRUE(phone.memory.content.contains("Brinmoor_0_1.conf")) << "Who goes to the background may not come back";
}

TEST_F(AppRoot, APurseThatCannotBeOpenedIsToldAndNeverOverwritten)
{
	const std::set<std::string> purse = {"Brinmoor_0_1.conf", "Brinmoor_0_1.conf.copy"};
	storeCoins(5000);
	const auto before = phone.memory.content;
	phone.memory.closed = purse;
	startOnHub();
	EXPECT_TRUE(shows("cantSave"));
	tap("cantSave.closeBtn");
	tap("earnbtn");
	tap("btnTwitterShare");
	tap("mcEarnCoins.btnClose");
	EXPECT_EQ(clip("txtCoins").text(), "50");
	EXPECT_EQ(phone.memory.content, before);
	EXPECT_FALSE(shows("cantSave")) << "The player knows by now";

	phone.memory.closed.clear();
	tap("mcGame1");
	EXPECT_EQ(clip("game1.txtCoins").text(), "5050");
	EXPECT_EQ(stored().totalCoins(), 5050);

	phone.memory.closed = purse;
	start();
	phone.memory.closed.clear();
	wait(5000);
	tap("Titlecontinue");
	EXPECT_FALSE(shows("cantSave"));
	EXPECT_EQ(clip("txtCoins").text(), "5050") << "It was out of reach for a moment only";
}

TEST_F(AppRoot, TheBackKeyAsksBeforeTheAppEnds)
{
	startOnMap();
	phone.life.key(Key::back);
	EXPECT_TRUE(shows("exit_Mc"));
	phone.life.key(Key::back);
	EXPECT_FALSE(shows("exit_Mc"));
	for (const char *button : {"exit_Mc.continu", "exit_Mc.closebtn"}) {
		phone.life.key(Key::back);
		EXPECT_TRUE(shows("exit_Mc")) << "before " << button;
		tap(button);
		EXPECT_FALSE(shows("exit_Mc")) << button;
		phone.life.key(Key::back);
		EXPECT_FALSE(shows("exit_Mc")) << "takes back a dialog that is gone after " << button;
	}
	phone.life.key(Key::back);
	tap("exit_Mc.quit");
	EXPECT_TRUE(phone.hasQuit);

	phone.processorKind = "x86";
	startOnHub();
	EXPECT_FALSE(phone.life.key);
}

TEST_F(AppRoot, AnOpenNoticeStaysWhileTheScreenChanges)
{
	start();
	phone.life.key(Key::back);
	phone.life.unsaved();
	wait(5000);
	EXPECT_TRUE(shows("Titlecontinue"));
	EXPECT_TRUE(shows("exit_Mc"));
	tap("exit_Mc.continu");
	EXPECT_FALSE(shows("exit_Mc"));
	tap("Titlecontinue");
	EXPECT_TRUE(shows("cantSave"));
	tap("cantSave.closeBtn");
	EXPECT_FALSE(shows("cantSave"));
}

TEST_F(AppRoot, LinksCarryTheirTextsWhole)
{
	startOnHub();
	const auto opens = [this](const std::string &button) {
		tap(button);
		return phone.pages.opened.back();
	};
	const std::string mail = "mailto:support@brinmoor.example?subject=Regarding%20Issue%2FFeedback&body=";
	EXPECT_EQ(opens("bEmail"), mail + "Write%20Your%20Issue%20With%20Game%20Name%3ACaldrith%20And%20Level%3A");
	EXPECT_EQ(opens("commentMc"), app::Settings().storePage);
	EXPECT_EQ(opens("iosbtn"), app::Settings().publisherApps);
	tap("androidbtn");
	EXPECT_EQ(opens("Emc.android"), app::Settings().secondPublisherApps);
	EXPECT_FALSE(shows("Emc"));

	tap("mcGame1");
	EXPECT_EQ(opens("game1.bEmail"), mail + "Write%20Your%20Issue%20With%20Game%20Name%20Ombrevale%20And%20Level%3A");
	tap("optionBtn");
	EXPECT_EQ(opens("optionMc.bEmail"), mail + "Write%20Your%20Issue%20With%20Game%20Name%20And%20Level%3A");
}

TEST_F(AppRoot, RestsWhenThePlayerDoes)
{
	startOnMap();
	wait(10'000);
	EXPECT_EQ(stage->untilNext(), std::numeric_limits<double>::infinity());
	tap("game1.Homebtn");
	wait(10'000);
	EXPECT_EQ(stage->untilNext(), std::numeric_limits<double>::infinity());
}
