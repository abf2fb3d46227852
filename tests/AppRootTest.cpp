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

TEST_F(AppRoot, TheBackKeyAsksBeforeTheAppEnds)
{
	startOnMap();
	phone.life.key(Key::back);
	EXPECT_TRUE(shows("exit_Mc"));
	phone.life.key(Key::back);
	EXPECT_FALSE(shows("exit_Mc"));
	phone.life.key(Key::back);
	tap("exit_Mc.quit");
	EXPECT_TRUE(phone.hasQuit);

	phone.processorKind = "x86";
	startOnHub();
	EXPECT_FALSE(phone.life.key);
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
