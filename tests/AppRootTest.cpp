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
