#include "tests/LevelFixture.h"

using namespace engine;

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

TEST_F(Level2, WhoGoesOnWhileAnItemFliesIsUnderstood)
{
	playFrom("zoom6", {{"puzzle3", 1}, {"i35_hit", 1}});
	const stage::Point next = player->reach(clip("obj3"));
	const stage::Point back = player->reach(clip("downbtn"));
	tap("obj4");
	for (const stage::Point at : {next, back}) {
		stage->press(at);
		stage->release(at);
	}
	wait(1800);
	EXPECT_EQ(value("puzzle3"), 2);
	EXPECT_EQ(scene(), "main2");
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
	const double apart = clip("mcContainer.i5").bounds().middle().y - from.y;
	const auto moveTo = [&](double x, double y) {
		stage->move({x, y});
		wait(600);
	};
	stage->press(from);
	moveTo(from.x, from.y - 100);
	EXPECT_NEAR(item.bounds().middle().y, from.y - 100, 2) << "it lies under the finger";
	EXPECT_NEAR(clip("mcContainer.i5").bounds().middle().y - item.bounds().middle().y, apart, 2) << "among the others";
	moveTo(300, 300);
	EXPECT_NEAR(item.bounds().middle().x, 300, 2);
	moveTo(300, 200);
	EXPECT_NEAR(item.bounds().middle().y, 200, 2);
	EXPECT_NEAR(clip("mcContainer.i5").bounds().middle().y, from.y - 100 + apart, 2) << "the strip stays where it is";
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
	tap("closeBtn");
	stage->press(clip(slotOf(30)).bounds().middle());
	stage->move({300, 200});
	wait(100);
	stage->release({300, 200});
	EXPECT_EQ(scene(), "iner5") << "it was carried out of the strip";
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

TEST_F(Level1, InARoomAThingStirsUnderAnItemAlsoWhenItHasNothingMoreToGive)
{
	playFrom("main1", {{"puzzle4", 1}}, {4});
	EXPECT_FALSE(clip("zoom6").visible());
	const double home = clip("back_zoom6").at().y;
	use(4, "back_zoom6");
	wait(50);
	EXPECT_NE(clip("back_zoom6").at().y, home);
	wait(1000);
	EXPECT_EQ(scene(), "main1");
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

TEST_F(Level1, ThingsThatAreAlikeLieOnOneAnother)
{
	// Buttons, feathers that are looked at, and among them a key and a button of another set.
	playFrom("zoom10", {}, {4, 8, 22, 5, 24, 6, 9});
	const auto isOn = [this](int item, int other) {
		return clip(slotOf(item)).bounds().contains(clip(slotOf(other)).bounds().middle());
	};
	EXPECT_TRUE(isOn(4, 5) && isOn(4, 6) && isOn(8, 9));
	EXPECT_FALSE(isOn(4, 24) || isOn(4, 8) || isOn(4, 22));
	EXPECT_EQ(clip("count1.number").text(), "3");
	EXPECT_FALSE(clip("count3").visible()) << "a single thing isn't counted";
	for (const int item : {4, 5, 6})
		use(item, "zm10_mc");
	EXPECT_EQ(value("i4_hit") + value("i5_hit") + value("i6_hit"), 3) << "each can be taken from the pile";
}

TEST_F(Level1, AFingerThatStaysOnTheStripUsesNothing)
{
	playFrom("zoom43", {}, {37});
	wait(500);
	const stage::Point match = clip(slotOf(37)).bounds().middle();
	stage->press(match);
	stage->move({match.x - 20, match.y + 90});
	wait(100);
	stage->release({match.x - 20, match.y + 90});
	EXPECT_EQ(value("i37_hit"), 0);
	use(37, "zm43_mc");
	EXPECT_EQ(value("i37_hit"), 1);
}

/// A lock that is asleep says which paper would wake it.
TEST_F(Level1, APaperThatNobodyHasReadLeansOutWhereItIsMissed)
{
	playFrom("zoom37", {}, {22, 30});
	wait(500);
	const auto leansOut = [this](int item) {
		const stage::Clip slot = clip(slotOf(item));
		const double home = slot.at().x;
		stage->press(clip("lock1").bounds().middle());
		stage->release(stage->finger());
		wait(100);
		const bool leans = slot.at().x < home - 5;
		wait(500);
		return leans;
	};
	EXPECT_TRUE(leansOut(30));
	EXPECT_FALSE(leansOut(22));
	view(30);
	tap("closeBtn");
	EXPECT_FALSE(leansOut(30)) << "it has been read";
}
