#include "tests/LevelFixture.h"

using namespace engine;

namespace {

class Level1 : public LevelFixture {
protected:
	/// A board that one hop solves: the piece on that cell belongs on the other one.
	void leaveOneHop(Challenge &challenge, int from, int to)
	{
		auto &board = std::get<CellBoard>(challenge.board);
		for (std::size_t cell = 0; cell < board.start.size(); ++cell)
			board.start[cell] = board.goal[cell] ? board.goal[cell] : board.empty;
		std::swap(board.start[from - 1], board.start[to - 1]);
	}

	/// Moves it, up to the moment in which it lies there.
	void hop(const std::string &board, int from, int to)
	{
		quickTap(board + ".i" + std::to_string(from));
		quickTap(board + ".i" + std::to_string(to));
		waitUntil([this] { return !gameMc.touchesLocked(); });
	}
};

class Level2 : public LevelFixture {
protected:
	Level2() : LevelFixture(2) {}
};

class Level3 : public LevelFixture {
protected:
	Level3() : LevelFixture(3) {}
};

class Level5 : public LevelFixture {
protected:
	Level5() : LevelFixture(5) {}
};

class Level6 : public LevelFixture {
protected:
	Level6() : LevelFixture(6) {}
};

class Level22 : public LevelFixture {
protected:
	Level22() : LevelFixture(22) {}
};

}

// Items and openings

TEST_F(Level2, ATouchGivesWhatItTouches)
{
	playFrom("zoom6", {{"puzzle3", 1}, {"i35_hit", 1}});
	tap("obj4");
	wait(900);
	EXPECT_EQ(value("puzzle4"), 1);
	EXPECT_EQ(value("puzzle3"), 1);
	EXPECT_NE(slotOf(4), "");
	tap("obj3");
	wait(900);
	EXPECT_EQ(value("puzzle3"), 2);
	EXPECT_NE(slotOf(3), "");
}

TEST_F(Level1, AFullStripTakesNothingMore)
{
	playFrom("zoom6", {}, std::vector<int>(Strip::size, 22));
	tap("obj4");
	wait(900);
	EXPECT_EQ(value("puzzle4"), 0);
	EXPECT_TRUE(clip("obj4").visible());
	EXPECT_FALSE(gameMc.touchesLocked());
}

TEST_F(Level1, AFingerScrollsTheStripOrTakesItsItemAlong)
{
	playFrom("zoom6", {}, std::vector<int>(12, 22));
	wait(500);
	const stage::Clip item = clip("mcContainer.i3");
	const stage::Point from = item.bounds().middle();
	const auto moveTo = [&](double x, double y) {
		stage->move({x, y});
		wait(600);
	};
	stage->press(from);
	moveTo(from.x, from.y - 100);
	EXPECT_NEAR(item.bounds().middle().y, from.y - 100, 2) << "it lies under the finger";
	EXPECT_NEAR(clip("mcContainer.i5").bounds().middle().y - item.bounds().middle().y, 168, 2) << "among the others";
	moveTo(300, 300);
	EXPECT_NEAR(item.bounds().middle().x, 300, 2);
	moveTo(300, 200);
	EXPECT_NEAR(item.bounds().middle().y, 200, 2);
	EXPECT_NEAR(clip("mcContainer.i5").bounds().middle().y, from.y + 68, 2) << "the strip stays where it is";
	stage->release({300, 200});
	wait(600);
	EXPECT_NEAR(item.bounds().middle().y, from.y - 100, 2);
}

TEST_F(Level1, AFingerThatScrollsTheStripOpensNothing)
{
	playFrom("zoom6", {}, {22, 22, 22, 30, 22, 22, 22, 22, 22, 22});
	wait(500);
	const stage::Point paper = clip(slotOf(30)).bounds().middle();
	const auto swipeFrom = [&](stage::Point from) {
		const double before = clip("mcContainer").bounds().y;
		stage->press(from);
		stage->move({from.x, from.y - 40});
		wait(100);
		stage->release({from.x, from.y - 40});
		wait(600);
		return before - clip("mcContainer").bounds().y;
	};
	EXPECT_GE(swipeFrom(paper), 40);
	EXPECT_EQ(scene(), "zoom6");
	EXPECT_GE(swipeFrom({paper.x - 42, paper.y}), 40) << "beside the items";
	view(30);
	EXPECT_EQ(scene(), "iner5");
}

TEST_F(Level1, TheStripShowsWhereAnItemLands)
{
	playFrom("zoom6", {}, std::vector<int>(12, 22));
	tap("obj4");
	wait(900);
	const stage::Rect place = clip(slotOf(4)).bounds();
	EXPECT_LE(place.y + place.height, stage::Stage::height);
	use(4, "Home_btn");
	EXPECT_EQ(clip(slotOf(4)).bounds().y, place.y);
}

TEST_F(Level1, LocksWaitForTheirClue)
{
	const auto turnDials = [this] {
		const std::vector<int> answer = {7, 14, 6, 5, 3};
		for (std::size_t dial = 0; dial < answer.size(); ++dial)
			gameMc["zm2_mc.q" + std::to_string(dial + 1)].goTo(std::to_string(answer[dial]));
		tap("lock1");
	};
	playFrom("zoom2", {});
	EXPECT_TRUE(clip("asleep").visible());
	turnDials();
	EXPECT_EQ(value("puzzle1"), 0);
	playFrom("zoom2", {{"puzzle42", 1}});
	EXPECT_FALSE(clip("asleep").visible());
	const double handle = clip("lock1").at().y;
	tap("lock1");
	EXPECT_EQ(value("puzzle1"), 0);
	EXPECT_NE(clip("lock1").at().y, handle) << "it gives a little";
	tap("lock1");
	wait(500);
	EXPECT_EQ(clip("lock1").at().y, handle);
	turnDials();
	EXPECT_EQ(value("puzzle1"), 1);

	const auto press = [this](const std::vector<int> &buttons) {
		for (const int button : buttons)
			tap("q" + std::to_string(button));
	};
	const std::vector<int> order = {2, 2, 1, 2, 2, 1, 1, 1};
	playFrom("zoom4", {});
	press(order);
	EXPECT_EQ(value("puzzle2"), 0);
	EXPECT_FALSE(clip("hint_btn").visible());
	playFrom("zoom4", {{"puzzle43", 1}});
	EXPECT_TRUE(clip("hint_btn").visible());
	press({2, 2, 1});
	EXPECT_EQ(clip("loadMc1").frame(), 6);
	press({1});
	EXPECT_EQ(clip("loadMc1").frame(), 1);
	press({2, 1, 2, 2, 1, 1, 1});
	EXPECT_EQ(value("puzzle2"), 0) << "a wrong press counts for nothing";
	press(order);
	EXPECT_EQ(value("puzzle2"), 1);
}

TEST_F(Level22, AHintWaitsUntilItsCluesHaveMet)
{
	playFrom("zoom8", {{"puzzle7", 1}}, {4});
	view(4);
	tap("in2_mc");
	waitUntil([this] { return !gameMc.touchesLocked(); });
	tap("closeBtn");
	EXPECT_EQ(value("puzzle41"), 1);
	EXPECT_FALSE(clip("hint_btn").visible());

	playFrom("main2", {{"puzzle7", 1}, {"puzzlein2", 1}});
	tap("zoom8");
	EXPECT_TRUE(clip("hint_btn").visible());
}

TEST_F(Level22, InTheNewerLevelsButtonsStayDownALittleLonger)
{
	playFrom("zoom15", {{"puzzlein3", 1}, {"puzzle13", 1}});
	quickTap("q1");
	wait(80);
	EXPECT_EQ(clip("q1").frame(), 2);
	wait(60);
	EXPECT_EQ(clip("q1").frame(), 1);
}

TEST_F(Level3, InTheOlderLevelsCluesMeetAtTheirLock)
{
	playFrom("main2", {{"puzzle30", 1}, {"puzzle44", 1}});
	tap("zoom31");
	EXPECT_FALSE(clip("hint_btn").visible());
	tap("downbtn");
	tap("zoom31");
	EXPECT_TRUE(clip("hint_btn").visible());
}

/// Whoever looks at a note in between finds the lock as it was left; it is as it was made when the player has walked
/// away.
TEST_F(Level6, AClueCanBeLookedAtWhileALockIsTried)
{
	playFrom("zoom27", {{"puzzle52", 1}}, {23});
	for (const char *button : {"q2", "q1", "q1"})
		tap(button);
	view(23);
	tap("closeBtn");
	EXPECT_EQ(clip("loadMc1").frame(), 6);
	tap("downbtn");
	tap("zoom27");
	EXPECT_EQ(clip("loadMc1").frame(), 1);

	playFrom("zoom9", {}, {23});
	tap("q2");
	view(23);
	tap("closeBtn");
	EXPECT_EQ(clip("q2").frame(), 2);
	tap("downbtn");
	tap("zoom9");
	EXPECT_EQ(clip("q2").frame(), 2) << "dials stay as they were turned";
	playFrom("zoom9", {}, {23});
	EXPECT_EQ(clip("q2").frame(), 1);
}

TEST_F(Level1, WhatIsTouchedInVainAnswers)
{
	playFrom("zoom10", {}, {6});
	for (const std::string &name : {slotOf(6), std::string("zm10_mc")}) {
		const stage::Point home = clip(name).at();
		tap(name);
		EXPECT_TRUE(clip(name).at().x != home.x || clip(name).at().y != home.y) << name;
		wait(500);
		EXPECT_EQ(clip(name).at().x, home.x) << name;
		EXPECT_EQ(clip(name).at().y, home.y) << name;
	}
}

TEST_F(Level1, ASetTakesItsItemsAndNoOthers)
{
	playFrom("zoom10", {}, {1, 6, 4});
	const stage::Rect home = clip(slotOf(1)).bounds();
	const double thing = clip("zm10_mc").at().y;
	use(1, "zm10_mc");
	EXPECT_EQ(value("i1_hit"), 0);
	EXPECT_NE(clip("zm10_mc").at().y, thing) << "it gives a little";
	wait(500);
	EXPECT_EQ(clip("zm10_mc").at().y, thing);
	EXPECT_EQ(clip(slotOf(1)).bounds().y, home.y);
	use(6, "Home_btn");
	EXPECT_EQ(value("i6_hit"), 0) << "beside it";
	use(6, "zm10_mc");
	EXPECT_EQ(value("i6_hit"), 1);
	EXPECT_FALSE(clip("zm10_mc.i1").visible());
	EXPECT_TRUE(clip("zm10_mc.i3").visible()) << "in its own place";
	EXPECT_EQ(slotOf(4), "mcContainer.i2") << "the strip closes up";
	EXPECT_FALSE(gameMc.touchesLocked());
}

/// The last item opens the thing a moment later, when the player may have gone already.
TEST_F(Level3, AnOpeningThatIsMissedIsDoneOnTheNextVisit)
{
	playFrom("zoom28", {{"i19_hit", 1}, {"i20_hit", 1}, {"i21_hit", 1}, {"i22_hit", 1}}, {23});
	const stage::Point slot = player->reach(clip(slotOf(23)));
	const stage::Rect target = clip("zm28").bounds();
	stage->press(slot);
	stage->release(target.middle());
	EXPECT_EQ(value("i23_hit"), 1);
	quickTap("downbtn");
	wait(500);
	EXPECT_EQ(scene(), "main4");
	EXPECT_FALSE(gameMc.touchesLocked());
	tap("zoom28");
	EXPECT_EQ(clip("zm28").frame(), clip("zm28").frames());
	tap("obj25");
	wait(900);
	EXPECT_EQ(value("puzzle28"), 1);
}

TEST_F(Level3, AToolComesBackUntilAllIsDone)
{
	playFrom("zoom2", {}, {1, 32});
	use(1, "zm2");
	EXPECT_EQ(slotOf(1), "");
	wait(3000);
	EXPECT_EQ(slotOf(1), "mcContainer.i1");
	tap("downbtn");
	tap("main2");
	tap("zoom9");
	use(1, "zm9");
	wait(3000);
	EXPECT_EQ(slotOf(1), "");
	EXPECT_EQ(slotOf(32), "mcContainer.i1");
}

/// The saw opens the bars and the knife the sack behind them; a player may leave between the two.
TEST_F(Level5, AThingMayOpenInTwoSteps)
{
	playFrom("zoom11", {}, {9, 7});
	use(9, "zm11_mc");
	EXPECT_EQ(clip("zm11_mc").frame(), 1);
	use(7, "zm11_mc");
	wait(3000);
	EXPECT_EQ(clip("zm11_mc").frame(), 19);
	leave();
	open();
	tap("btnContinue");
	EXPECT_EQ(clip("zm11_mc").frame(), 19);
	use(9, "zm11_mc");
	wait(3000);
	EXPECT_EQ(clip("zm11_mc").frame(), clip("zm11_mc").frames());
	EXPECT_EQ(slotOf(9), "mcContainer.i1") << "The knife has work left elsewhere.";
	tap("obj11");
	wait(900);
	EXPECT_EQ(value("puzzle11"), 1);
}

/// What the magnifier shows can be looked at again, until the lock that it opens is open.
TEST_F(Level6, AThingMayCloseAgainAndGiveItsToolBack)
{
	playFrom("main1", {}, {25, 26});
	for (int look = 0; look < 2; ++look) {
		view(25);
		use(26, "in8mc");
		wait(4000);
		EXPECT_EQ(clip("in8mc").frame(), clip("in8mc").frames());
		wait(25000);
		EXPECT_EQ(clip("in8mc").frame(), 1);
		EXPECT_NE(slotOf(26), "");
		tap("closeBtn");
	}
	EXPECT_EQ(value("puzzle47"), 1);
	playFrom("main1", {{"puzzle47", 1}, {"puzzle31", 1}}, {25, 26});
	EXPECT_EQ(slotOf(25) + slotOf(26), "");
}

TEST(Row, ItsWordsStandInAnyOrder)
{
	const Row inOrder = placeSet("zoom1", "main1", {1, 2}).sets("a").guards(61, "b").gives(3, "a").gives(4, "b");
	const Row turned = placeSet("zoom1", "main1", {1, 2}).gives(3, "a").gives(4, "b").guards(61, "b").sets("a");
	for (const Row &row : {inOrder, turned})
		EXPECT_EQ(row.rewards[0].taken + row.rewards[1].taken, 4);
	EXPECT_EQ(dialLock("zoom1", "main1", {1}).gives(1, "a").sets("b").rewards[0].taken, 1);
}

// Fingers

/// What is tried in vain is answered by the thing itself, whether it opens, holds an item or only tells something.
TEST_F(Level1, NothingThatIsTouchedStaysDead)
{
	const auto moves = [this](const std::string &name, const std::function<void()> &tried) {
		const double rest = clip(name).bounds().y;
		tried();
		wait(60);
		const bool hasMoved = clip(name).bounds().y > rest + 1;
		wait(900);
		EXPECT_NEAR(clip(name).bounds().y, rest, 0.1) << name;
		return hasMoved;
	};
	const auto dropOn = [this](const std::string &name) {
		stage->press(player->reach(clip(slotOf(22))));
		stage->release(clip(name).bounds().middle());
	};
	playFrom("main1", {}, {22});
	EXPECT_TRUE(moves("zm4_mc", [&] { dropOn("zoom4"); }));
	EXPECT_TRUE(moves("back_zoom1", [&] { dropOn("zoom1"); }));
	dropOn("zoom1");
	EXPECT_TRUE(clip("hzoom1.mc").visible()) << "look closer";
	wait(900);
	EXPECT_FALSE(clip("hzoom1.mc").visible());
	tap("zoom1");
	EXPECT_TRUE(moves("back_zoom1", [this] { quickTap("back_zoom1"); }));
	tap("downbtn");
	tap("zoom6");
	EXPECT_TRUE(moves("obj4", [this] { quickTap("back_zoom6"); }));
}

TEST_F(Level1, ADragThatIsLostBringsTheItemHome)
{
	playFrom("zoom10", {}, {4});
	const stage::Rect home = clip(slotOf(4)).bounds();
	const stage::Rect target = clip("zm10_mc").bounds();
	stage->press(player->reach(clip(slotOf(4))));
	stage->move(target.middle());
	stage->lose();
	EXPECT_EQ(clip(slotOf(4)).bounds().x, home.x);
	EXPECT_EQ(value("i4_hit"), 0);
	use(4, "zm10_mc");
	EXPECT_EQ(value("i4_hit"), 1);
}

TEST_F(Level1, AnItemDoesntFollowAFingerIntoAnotherScene)
{
	leaveOneHop(level.challenge62, 1, 17);
	playFrom("zoom62", {{"puzzle29", 1}}, {22});
	const double home = clip(slotOf(22)).bounds().x;
	hop("puzz62", 17, 1);
	stage->press(player->reach(clip(slotOf(22))));
	stage->move({300, 250});
	EXPECT_NE(clip(slotOf(22)).bounds().x, home);
	wait(700);
	EXPECT_EQ(scene(), "zoom35");
	EXPECT_EQ(clip(slotOf(22)).bounds().x, home);
}

TEST_F(Level3, AnEndingTakesWhatAFingerHolds)
{
	playFrom("zoom35", {{"i27_hit", 1}, {"i28_hit", 1}}, {28, 32});
	const double home = clip(slotOf(32)).bounds().x;
	use(28, "zm35");
	stage->press(player->reach(clip(slotOf(32))));
	stage->move({300, 250});
	waitUntil([this] { return gameMc.touchesLocked(); });
	EXPECT_EQ(clip(slotOf(32)).bounds().x, home);
	stage->release({300, 250});
	wait(4000);
	EXPECT_TRUE(gameMc.touchesLocked()) << "until the end";
	wait(1000);
	EXPECT_EQ(scene(), "cong");
	EXPECT_FALSE(gameMc.touchesLocked());
}

TEST_F(Level1, TheVolumeFollowsTheKnobAndNothingElse)
{
	host.hasSound = true;
	playFrom("main1", {});
	tap("btnMute");
	const stage::Point knob = player->reach(clip("volumeslider.mc"));
	player->drag(knob, {knob.x - 100, knob.y});
	EXPECT_NEAR(host.phone.speaker.musicVolume, 0.5, 0.02) << "it began at 1";
	player->drag(player->reach(clip("volumeslider.mc")), {790, knob.y});
	EXPECT_EQ(host.phone.speaker.musicVolume, 1.25);
	player->drag(player->reach(clip("volumeslider.mc")), {5, 100});
	EXPECT_EQ(host.phone.speaker.musicVolume, 0);
	stage->move({700, 470});
	wait(100);
	EXPECT_EQ(host.phone.speaker.musicVolume, 0);
}

TEST_F(Level3, TheNewerInterfaceHasItsOwnPanels)
{
	level.generation = 2;
	host.hasSound = true;
	host.links.help = "https://brinmoor.example/help";
	host.links.developer = "https://brinmoor.example/apps";
	playFrom("zoom35", {{"i27_hit", 1}, {"i28_hit", 1}}, {28});
	EXPECT_FALSE(clip("fGamePlayUI_1.bar").visible());
	tap("helpbtn");
	tap("ios");
	EXPECT_EQ(host.phone.pages.opened, std::vector<std::string>({host.links.help, host.links.developer}));

	tap("btnMute");
	const stage::Point knob = player->reach(clip("volumeslider.mc"));
	player->drag(knob, {knob.x - 100, knob.y});
	EXPECT_NEAR(host.phone.speaker.musicVolume, 0.5, 0.02) << "it began at 1";
	player->drag(player->reach(clip("volumeslider.mc")), {790, knob.y});
	EXPECT_EQ(host.phone.speaker.musicVolume, 1);
	tap("_closeBtn");

	tap("downbtn");
	EXPECT_TRUE(clip("fGamePlayUI_1.bar").visible());
	tap("zoom35");
	wait(2000);
	EXPECT_EQ(clip("timeText").text().substr(0, 3), "00:");
	use(28, "zm35");
	wait(8000);
	ASSERT_EQ(scene(), "cong");
	wait(2500);
	EXPECT_EQ(clip("starMc").frame(), 5);
	EXPECT_EQ(clip("txtLCoins").text(), "100");
	tap("playagnbtn");
	EXPECT_EQ(scene(), "start");
}

TEST_F(Level1, IsHeard)
{
	host.hasSound = true;
	playFrom("zoom1", {});
	const device::TestSounds &speaker = host.phone.speaker;
	ASSERT_TRUE(speaker.music);
	EXPECT_EQ(speaker.music, host.appMovie()->sound("soundBg"));
	tap("downbtn");
	ASSERT_EQ(speaker.played.size(), 1U);
	EXPECT_EQ(speaker.played.front()->substr(0, 4), "OggS");
}

TEST_F(Level1, HearsNoSoundTwiceInARow)
{
	host.hasSound = true;
	playFrom("main1", {});
	for (int round = 0; round < 4; ++round) {
		tap("main2");
		tap("main1");
	}
	const std::vector<device::Sounds::Recording> &played = host.phone.speaker.played;
	ASSERT_EQ(played.size(), 8U);
	EXPECT_EQ(std::ranges::adjacent_find(played), played.end());
}

TEST_F(Level1, MusicAndEffectsAreSwitchedEachForItself)
{
	playFrom("main1", {});
	tap("main2");
	EXPECT_TRUE(host.phone.speaker.played.empty());
	tap("btnMute");
	EXPECT_EQ(clip("bgsoundBtn").frame(), 2);
	tap("effectsoundBtn");
	tap("_closeBtn");
	tap("main1");
	EXPECT_EQ(host.phone.speaker.played.size(), 1u);
	EXPECT_FALSE(host.phone.speaker.music);
	tap("btnMute");
	tap("bgsoundBtn");
	EXPECT_TRUE(host.phone.speaker.music);
	tap("bgsoundBtn");
	EXPECT_FALSE(host.phone.speaker.music);
}

TEST_F(Level1, AfterAPauseTheMusicPlaysWhereItShould)
{
	for (const bool hasSound : {false, true}) {
		host.hasSound = hasSound;
		playFrom("main2", {{"puzzle41", 1}});
		host.phone.speaker.stopAll();
		engine->pause();
		engine->resume();
		EXPECT_EQ(host.phone.speaker.music != nullptr, hasSound);
		wait(1500);
		ASSERT_EQ(scene(), "cong");
		engine->pause();
		engine->resume();
		EXPECT_FALSE(host.phone.speaker.music) << "the result is looked at in silence";
	}
}

TEST_F(Level1, TheClockCountsWhatIsPlayed)
{
	open("{}");
	tap("btnPlay");
	EXPECT_EQ(clip("timeText").text(), "0:0");
	wait(1000);
	EXPECT_EQ(clip("timeText").text(), "00:01");
	engine->pause();
	wait(30'000);
	engine->resume();
	wait(60'000);
	EXPECT_EQ(clip("timeText").text(), "01:01");
	playFrom("main1", {{"timeCount", 5999}});
	wait(1000);
	EXPECT_EQ(clip("timeText").text(), "100:00");
}

// Rooms

/// Behind these buttons a puzzle waits, but the room only shows how far they are.
TEST_F(Level1, RoomsDontLeadIntoPuzzles)
{
	const std::map<std::string, int> buttons = {
		{"puzzle8", 1}, {"i4_hit", 1}, {"i5_hit", 1}, {"i6_hit", 1}, {"i7_hit", 1}};
	playFrom("main2", buttons);
	wait(3000);
	EXPECT_EQ(scene(), "main2");
	EXPECT_EQ(clip("zm10_mc").frame(), 3);
	tap("zoom10");
	EXPECT_EQ(scene(), "zoom61");
	tap("downbtn");
	EXPECT_EQ(scene(), "main2");
}

TEST_F(Level1, TheHintOfARoomShowsWhereSomethingIsLeftForASecond)
{
	playFrom("main1", {{"puzzle4", 1}});
	quickTap("hint_btn");
	EXPECT_TRUE(clip("hzoom5.mc").visible());
	EXPECT_FALSE(clip("hzoom6.mc").visible()) << "the button was taken";
	wait(500);
	quickTap("hint_btn");
	wait(550);
	EXPECT_FALSE(clip("hzoom5.mc").visible());

	tap("hint_btn");
	tap("main2");
	tap("hint_btn");
	wait(700);
	EXPECT_TRUE(clip("hzoom7.mc").visible()) << "each room has a second of its own";
}

// Inner windows

TEST_F(Level1, AnEmptyBoxGoesWhenItIsClosed)
{
	playFrom("main1", {{"puzzle33", 2}}, {22, 33, 3});
	view(33);
	EXPECT_EQ(scene(), "iner6");
	EXPECT_EQ(slotOf(33), "");
	tap("in6_mc");
	wait(3000);
	tap("obj37");
	wait(900);
	EXPECT_EQ(slotOf(33), "") << "it is open";
	tap("closeBtn");
	EXPECT_EQ(scene(), "main1");
	EXPECT_EQ(slotOf(33), "");
	EXPECT_EQ(slotOf(3), "mcContainer.i2");
	EXPECT_EQ(slotOf(37), "mcContainer.i3");
}

/// The way back from the second puzzle may lead out of a window.
TEST_F(Level1, AWindowThatPlayersAreCalledOutOfGivesItsItemBack)
{
	leaveOneHop(level.challenge62, 1, 17);
	playFrom("zoom62", {{"puzzle29", 1}, {"puzzle30", 2}}, {30});
	hop("puzz62", 17, 1);
	wait(100);
	stage->press(player->reach(clip(slotOf(30))));
	EXPECT_EQ(scene(), "iner5");
	wait(600);
	stage->release(stage->finger());
	EXPECT_EQ(scene(), "zoom35");
	EXPECT_NE(slotOf(30), "");
	EXPECT_FALSE(clip("fGamePlayUI.bar").visible()) << "it belongs to the rooms";
	tap("downbtn");
	EXPECT_TRUE(clip("fGamePlayUI.bar").visible());
}

// Puzzles

TEST_F(Level1, APuzzleIsWonAtOnce)
{
	leaveOneHop(level.challenge61, 1, 11);
	playFrom("zoom61", {{"puzzle8", 1}, {"puzzle56", 1}}, {3});
	hop("puzz61", 11, 1);
	quickTap("downbtn");
	EXPECT_EQ(value("puzzle61"), 1);
	EXPECT_EQ(slotOf(3), "") << "its clue has served";
	wait(1000);
	EXPECT_EQ(scene(), "main2") << "nobody is called back";
	tap("zoom10");
	wait(3000);
	EXPECT_EQ(value("puzzle44"), 1);
	tap("obj8");
	wait(900);
	EXPECT_EQ(value("puzzle8"), 2);
}

TEST_F(Level1, ACallRightAfterTheWinChangesNothing)
{
	leaveOneHop(level.challenge61, 1, 11);
	playFrom("zoom61", {{"puzzle8", 1}, {"puzzle56", 1}});
	hop("puzz61", 11, 1);
	open();
	quickTap("btnContinue");
	EXPECT_EQ(scene(), "zoom61");
	wait(3000);
	EXPECT_EQ(scene(), "zoom10");
	gameMc["vhelp"].hide();
	tap("obj8");
}

TEST_F(Level1, ThePuzzleWaitsForItsClueAndCanBeSkipped)
{
	leaveOneHop(level.challenge61, 1, 11);
	playFrom("zoom61", {{"puzzle8", 1}}, {3});
	for (const char *control : {"skip_btn", "reset_btn", "hint_btn"})
		EXPECT_FALSE(clip(control).visible()) << control;
	EXPECT_TRUE(clip("cover").visible());
	hop("puzz61", 11, 1);
	wait(1000);
	EXPECT_EQ(value("puzzle61"), 0);

	view(3);
	tap("closeBtn");
	EXPECT_FALSE(clip("cover").visible());
	EXPECT_EQ(scene(), "zoom61");
	tap("skip_btn");
	EXPECT_EQ(value("puzzle61"), 1);
	EXPECT_EQ(scene(), "zoom10");
	EXPECT_TRUE(gameMc.touchesLocked()) << "while it opens";
	wait(3000);
	EXPECT_FALSE(gameMc.touchesLocked());
	tap("obj8");
}

// The end

TEST_F(Level1, EndsOnceAndBeginsAnew)
{
	playFrom("main2", {{"puzzle41", 1}});
	wait(400);
	tap("main1");
	tap("main2");
	wait(3000);
	EXPECT_EQ(scene(), "cong");
	EXPECT_EQ(host.completions.size(), 1u);
	tap("playagnbtn");
	EXPECT_FALSE(gameMc["btnContinue"].visible());
	tap("btnPlay");
	wait(3000);
	EXPECT_EQ(scene(), "main1");
	EXPECT_EQ(host.completions.size(), 1u);
}

/// The last door closes behind players wherever they are by then.
TEST_F(Level1, WhatIsUnderWayEndsWithThePlay)
{
	playFrom("main2", {{"puzzle41", 1}}, {3});
	view(3);
	wait(1500);
	EXPECT_EQ(scene(), "cong");
	EXPECT_FALSE(clip("fGamePlayUI.bar").visible()) << "the way out is found";

	playFrom("main2", {{"puzzle41", 1}});
	tap("zoom7");
	wait(300);
	tap("obj5");
	wait(2000);
	EXPECT_EQ(scene(), "cong");
	EXPECT_EQ(value("puzzle5"), 0);
	tap("playagnbtn");
	tap("btnPlay");
	gameMc["vhelp"].hide();
	tap("zoom6");
	tap("obj4");
	wait(900);
	EXPECT_EQ(slotOf(4), "mcContainer.i1");
}

TEST_F(Level1, AnEndingThatIsLeftComesAgain)
{
	playFrom("main2", {{"puzzle41", 1}});
	wait(400);
	tap("Home_btn");
	EXPECT_TRUE(host.isLeft);
	open();
	wait(3000);
	EXPECT_TRUE(host.completions.empty());
	tap("btnContinue");
	wait(2000);
	EXPECT_EQ(host.completions.size(), 1u);
}

TEST_F(Level1, StarsCountMinutesOverAQuarterOfAnHour)
{
	const std::vector<std::pair<int, int>> starsAfter = {
		{0, 5}, {900, 5}, {901, 4}, {960, 4}, {961, 3}, {1020, 3}, {1021, 2}, {1080, 2}, {1081, 1}, {100'000, 1}};
	for (const auto &[seconds, stars] : starsAfter) {
		// The last second passes on the way to the end.
		playFrom("main2", {{"puzzle41", 1}, {"timeCount", seconds - 1}});
		wait(1500);
		ASSERT_EQ(host.completions.back(), std::max(1, seconds));
		EXPECT_EQ(clip("starMc").frame(), stars) << seconds;
	}
}

// Records

TEST_F(Level1, NoRecordBreaksALevel)
{
	struct Case {
		std::string record;
		std::string scene;
		std::vector<int> items = {};
	};
	const std::vector<Case> cases = {
		{R"({"saved": "saved", "labelname": "cong"})", "main1"},
		{R"({"saved": "saved", "labelname": "game"})", "main1"},
		{R"({"saved": "saved", "labelname": "iner1"})", "main1"},
		{R"({"saved": "saved", "labelname": "zoom99"})", "main1"},
		{R"({"saved": "saved", "labelname": 7})", "main1"},
		{R"({"saved": "saved"})", "main1"},
		{R"({"saved": "saved", "inven1": [false, true, 4, "i4"], "inven2": [true, true, -4, "i-4"]})", "main1"},
		{R"({"saved": "saved", "labelname": "zoom3", "puzzle4": "1", "puzzle5": -3, "timeCount": 1e99})", "zoom3"},
		{R"({"saved": "saved", "labelname": "main2", "inven1": [true, true, 99, "i99"], "inven2": "i4",
			"inven3": [true, true, 6, "i6"], "inven4": [], "inven5": [true], "inven7": [true, true, 1, "i1"]})",
			"main2", {6, 1}},
	};
	for (const Case &c : cases) {
		open(c.record);
		tap("btnContinue");
		EXPECT_EQ(scene(), c.scene) << c.record;
		EXPECT_EQ(value("puzzle4"), 0);
		EXPECT_EQ(value("puzzle5"), 0);
		for (std::size_t slot = 0; slot < c.items.size(); ++slot)
			EXPECT_EQ(slotOf(c.items[slot]), "mcContainer.i" + std::to_string(slot + 1));
		EXPECT_FALSE(gameMc["mcContent.mcContainer.i" + std::to_string(c.items.size() + 1)].visible());
	}

	open(R"({"saved": "saved", "labelname": "zoom61", "puzzle56": 1, "puzzle8": "1"})");
	tap("btnContinue");
	gameMc["vhelp"].hide();
	tap("skip_btn");
	tap("downbtn");
	EXPECT_EQ(scene(), "main2") << "a puzzle without the lock before it";

	for (const char *record : {"", "[]", "null", "{\"saved\": \"sav", "\x80\xff"}) {
		open(std::string(record));
		EXPECT_FALSE(gameMc["btnContinue"].visible()) << record;
		tap("btnPlay");
		EXPECT_EQ(scene(), "main1");
	}
}

TEST_F(Level1, WhatWasGainedOutlivesThePhone)
{
	playFrom("zoom6", {});
	tap("obj4");
	wait(900);
	const std::string left = host.phone.memory.content[level.record];
	open(left);
	tap("btnContinue");
	EXPECT_EQ(slotOf(4), "mcContainer.i1");
	EXPECT_EQ(value("puzzle4"), 1);
}

TEST_F(Level1, GoesOnBehindTheWindowThatWasOpen)
{
	for (const char *place : {"main3", "zoom4", "zoom62"}) {
		playFrom(place, {{"puzzle29", 1}}, {30, 22});
		view(30);
		ASSERT_EQ(scene(), "iner5");
		open();
		tap("btnContinue");
		EXPECT_EQ(scene(), place);
		EXPECT_EQ(slotOf(30), "mcContainer.i1");
	}
}

/// Artists may leave out what isn't needed to play on.
TEST_F(Level1, PassesOverWhatAMovieLacks)
{
	lacking = {"lock1", "loadMc1", "hint_btn", "_tween1", "txtObject", "btnContinue"};
	open("{}");
	tap("btnPlay");
	gameMc["vhelp"].hide();
	tap("zoom3");
	tap("downbtn");
	tap("zoom4");
	for (const int button : {2, 2, 1, 2, 2, 1, 1, 1})
		tap("q" + std::to_string(button));
	wait(2000);
	tap("obj2");
	EXPECT_EQ(slotOf(2), "mcContainer.i1");
	tap("downbtn");
	tap("main2");
	tap("zoom2");
	tap("zm2_mc.q1");
	tap("downbtn");
	EXPECT_EQ(scene(), "main2");
}

TEST_F(Level1, ANewGameAsksBeforeItTakesTheOldOnesPlace)
{
	playFrom("zoom3", {{"puzzle3", 1}}, {3});
	engine->saveData();
	open();
	quickTap("btnPlay");
	tap("fgameIndicationUI.btnContinue");
	EXPECT_EQ(scene(), "zoom3");
	EXPECT_NE(slotOf(3), "");
	open();
	quickTap("btnPlay");
	tap("fgameIndicationUI.btnPlay");
	EXPECT_EQ(scene(), "main1");
	EXPECT_EQ(slotOf(3), "");
	EXPECT_EQ(value("puzzle3"), 0);
}

/// Who touches a button twice means that button, not what comes up in its place.
TEST_F(Level1, ATouchTooManyLosesNoGame)
{
	playFrom("zoom3", {{"puzzle3", 1}}, {3});
	open();
	const stage::Rect play = clip("btnPlay").bounds();
	quickTap("btnPlay");
	const stage::Rect newGame = clip("fgameIndicationUI.btnPlay").bounds();
	EXPECT_FALSE(newGame.overlaps(play));
	wait(150);
	stage->press(newGame.middle());
	stage->release(newGame.middle());
	wait(1000);
	EXPECT_EQ(scene(), "start");
	tap("fgameIndicationUI.btnContinue");
	EXPECT_NE(slotOf(3), "");
}

TEST_F(Level1, SharesItsOwnPageWhole)
{
	host.links.level = "https://brinmoor.example/?from=share&level=";
	host.links.googleShare = "https://google.example";
	host.links.facebookShare = "https://facebook.example";
	host.links.twitterShare = "https://twitter.example";
	const std::string page = "https%3A%2F%2Fbrinmoor.example%2F%3Ffrom%3Dshare%26level%3D1";
	playFrom("main1", {});
	for (const char *button : {"google_btn", "facebook_btn", "twitter_btn"})
		tap(button);
	const std::vector<std::string> opened = {"https://google.example/share?url=" + page,
		"https://facebook.example/sharer.php?u=" + page + "&t=The%20Castle%20Study",
		"https://twitter.example/home?status=" + page};
	EXPECT_EQ(host.phone.pages.opened, opened);
}
