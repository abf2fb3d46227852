/*
 * Tries out the strip of items beside the room: taking objects into it, scrolling it, dragging
 * items onto targets and losing them again. playFrom() sets up a scene, the puzzle variables and
 * the items in the strip, and then the tests touch either through the player's taps or directly on
 * the stage, where a drag can be stopped halfway. A take or a drop shows in two places that have
 * to agree, the variable and the slot. Slots are named mcContainer.i1, i2 and so on from the top.
 */
#include "tests/LevelFixture.h"

using namespace engine;

TEST_F(Level2, ATouchGivesWhatItTouches)
{
	// Both objects lie in the same close-up, and puzzle3 is already at 1. Taking obj4 must leave
	// it there, and only obj3 raises it to 2.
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

TEST_F(Level2, TouchesWhileAnItemFliesAreLost)
{
	playFrom("zoom6", {{"puzzle3", 1}, {"i35_hit", 1}});
	// Found before the first touch, so that the second one can follow while obj4 is still on its
	// way. It isn't kept for later either: after 1800 ms, twice the time a single take is given,
	// obj3 still lies there.
	const stage::Point next = player->reach(clip("obj3"));
	quickTap("obj4");
	stage->press(next);
	stage->release(next);
	wait(1800);
	EXPECT_EQ(value("puzzle4"), 1);
	EXPECT_EQ(value("puzzle3"), 1);
	EXPECT_EQ(scene(), "zoom6");
}

TEST_F(Level1, AFullStripTakesNothingMore)
{
	// Every slot is taken. The object has to stay in the room with its variable at 0, and the
	// touches must not remain locked for a flight that never happens.
	playFrom("zoom6", {}, std::vector<int>(Strip::size, 22));
	tap("obj4");
	wait(900);
	EXPECT_EQ(value("puzzle4"), 0);
	EXPECT_TRUE(clip("obj4").visible());
	EXPECT_FALSE(gameMc.touchesLocked());
}

TEST_F(Level1, AnItemFollowsTheFingerOrOpensAtOnce)
{
	playFrom("zoom6", {}, {22, 30, 22, 22, 22, 22, 22, 22, 22, 22});
	wait(500);
	const stage::Point key = clip("mcContainer.i1").bounds().middle();
	stage->press(key);
	// First a place further down the strip, then one in the room: the item's middle stays under
	// the finger in both.
	for (const stage::Point at : {stage::Point{key.x, key.y + 90}, stage::Point{300, 300}}) {
		stage->move(at);
		wait(50);
		EXPECT_NEAR(clip("mcContainer.i1").bounds().middle().x, at.x, 2);
		EXPECT_NEAR(clip("mcContainer.i1").bounds().middle().y, at.y, 2);
	}
	stage->release({300, 300});
	EXPECT_NEAR(clip("mcContainer.i1").bounds().middle().y, key.y, 2) << "nothing there takes it";
	EXPECT_EQ(scene(), "zoom6");

	// Item 30 opens on the press alone, without waiting for the release.
	stage->press(clip(slotOf(30)).bounds().middle());
	EXPECT_EQ(scene(), "iner5") << "a paper is looked at";
	stage->release(stage->finger());
}

TEST_F(Level1, TheStripShowsWhereAnItemLands)
{
	// With twelve items in the strip the thirteenth would land below the stage, so the strip
	// scrolls until its slot is in sight. A drop that nobody takes then brings it back to the same
	// height, with the scrolling kept.
	playFrom("zoom6", {}, std::vector<int>(12, 22));
	tap("obj4");
	wait(900);
	const stage::Rect place = clip(slotOf(4)).bounds();
	EXPECT_LE(place.y + place.height, stage::Stage::height);
	use(4, "Home_btn");
	EXPECT_EQ(clip(slotOf(4)).bounds().y, place.y);
}

TEST_F(Level1, AWheelScrollsAsFarAsThereAreItems)
{
	playFrom("zoom6", {}, std::vector<int>(12, 22));
	const stage::Point slot = clip("mcContainer.i2").bounds().middle();
	const stage::Point bar = clip("_mcScrollbar").bounds().middle();
	// From one slot to the next; one notch of the wheel scrolls by this much.
	const double pitch = clip("mcContainer.i2").at().y - clip("mcContainer.i1").at().y;
	// The container moves up as the strip scrolls down, hence the minus. The wait lets the
	// movement end before it is measured.
	const auto scrolledAfter = [&](stage::Point at, double notches) {
		stage->wheel(at, notches);
		wait(600);
		return -clip("mcContainer").at().y;
	};
	stage->wheel(slot, 1);
	// The notch just before and this one come without a pause, so the second must add to where the
	// first is heading and not to where the strip stands.
	EXPECT_NEAR(scrolledAfter(slot, 1), 2 * pitch, 1) << "quick notches add up";
	EXPECT_NEAR(scrolledAfter({slot.x, slot.y + pitch / 2}, -1), pitch, 1) << "between two slots";

	stage->press({slot.x, 61});
	EXPECT_EQ(clip("txtObject").text(), "") << "what has gone behind the head of the strip is out of reach";
	stage->release(stage->finger());

	// From here on the strip stays one slot down: the wheel is ignored over the room, while an
	// item is held, while touches are locked and under a panel.
	EXPECT_NEAR(scrolledAfter({300, 300}, 1), pitch, 1) << "over the room";
	stage->press(slot);
	EXPECT_NEAR(scrolledAfter(slot, 1), pitch, 1) << "an item is held";
	stage->release(slot);
	gameMc.lockTouches(true);
	EXPECT_NEAR(scrolledAfter(slot, 1), pitch, 1);
	gameMc.lockTouches(false);
	tap("btnMute");
	EXPECT_NEAR(scrolledAfter(slot, 1), pitch, 1) << "a panel lies over it";
	tap("_closeBtn");

	// Fifty notches are far too many either way. The strip stops at twelve slots' height less 425,
	// and on the way back at 0.
	EXPECT_NEAR(scrolledAfter(bar, 50), 12 * pitch - 425, 1);
	EXPECT_EQ(scrolledAfter(bar, -50), 0);
}

TEST_F(Level1, ATouchOnTheTrackTurnsPagesUpToTheFinger)
{
	playFrom("zoom6", {}, std::vector<int>(Strip::size, 22));
	const stage::Clip knob = clip("_mcScrollbar.knob");
	const stage::Rect track = clip("_mcScrollbar").bounds();
	const double start = knob.at().y;
	const stage::Point finger{track.middle().x, track.y + track.height * 0.6};
	stage->press(finger);
	// Time for the first page only. The knob is still above the finger, which shows that it comes
	// in steps and doesn't jump.
	wait(100);
	const double page = knob.at().y - start;
	EXPECT_GT(page, 0);
	EXPECT_LT(knob.bounds().y + knob.bounds().height, finger.y);
	wait(3000);
	EXPECT_NEAR(knob.bounds().middle().y, finger.y, 1) << "it is held";
	stage->release(finger);

	const double there = knob.at().y;
	// A short touch above the knob turns a single page back, as large as the first one, although
	// there is time for more.
	stage->press({finger.x, track.y + 10});
	stage->release({finger.x, track.y + 10});
	wait(3000);
	EXPECT_NEAR(there - knob.at().y, page, 1);
}

TEST_F(Level1, WhatIsDroppedInARoomComesBack)
{
	playFrom("main1", {}, {4});
	const stage::Rect home = clip(slotOf(4)).bounds();
	// The drop lands on the way into zoom6. It must neither lead there nor show the hint mark, as
	// a tap might.
	use(4, "zoom6");
	wait(1000);
	EXPECT_EQ(scene(), "main1");
	EXPECT_FALSE(clip("hzoom6.mc").visible());
	EXPECT_EQ(clip(slotOf(4)).bounds().x, home.x);
}

TEST_F(Level1, ADragThatIsLostBringsTheItemHome)
{
	playFrom("zoom10", {}, {4});
	const stage::Rect home = clip(slotOf(4)).bounds();
	const stage::Rect target = clip("zm10_mc").bounds();
	stage->press(player->reach(clip(slotOf(4))));
	stage->move(target.middle());
	// The item is right over its target when the touch is lost. That is no drop: the variable
	// stays 0, and the item can be used properly afterwards.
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
	// Dropping item 28 sets off the ending while a finger already drags item 32. When the touches
	// are locked, 32 goes home at once, and the later release finds nothing to drop.
	use(28, "zm35");
	stage->press(player->reach(clip(slotOf(32))));
	stage->move({300, 250});
	waitUntil([this] { return gameMc.touchesLocked(); });
	EXPECT_EQ(clip(slotOf(32)).bounds().x, home);
	stage->release({300, 250});
	EXPECT_TRUE(clip("downbtn").visible());
	wait(4000);
	EXPECT_TRUE(gameMc.touchesLocked()) << "until the end";
	wait(1000);
	EXPECT_EQ(scene(), "cong");
	EXPECT_FALSE(gameMc.touchesLocked());
	// After the ending an item can still be pressed for its name but no longer dragged.
	stage->press(clip(slotOf(32)).bounds().middle());
	EXPECT_EQ(clip("txtObject").text(), level.items[32]) << "what is left still tells its name";
	stage->move({300, 250});
	EXPECT_EQ(clip(slotOf(32)).bounds().x, home);
	stage->release({300, 250});
	EXPECT_EQ(clip("txtObject").text(), "");
}

TEST_F(Level1, EachItemHasASlotOfItsOwn)
{
	playFrom("zoom10", {}, {4, 5, 6, 7});
	const double pitch = clip("mcContainer.i2").at().y - clip("mcContainer.i1").at().y;
	EXPECT_GT(pitch, clip("mcContainer.i1").bounds().height);
	for (const int item : {4, 5, 6, 7})
		EXPECT_NEAR(clip(slotOf(item)).at().y, clip("mcContainer.i1").at().y + pitch * (item - 4), 0.01);
}

TEST_F(Level6, OfTwoThatAreAlikeTheOneThatIsDroppedGoes)
{
	playFrom("zoom28", {}, {19, 1, 19});
	// Item 19 is in the first and the third slot, and the third is dragged. Taking away the first
	// by its number instead would leave 1 in slot i1 and 19 in i2.
	player->drag("mcContainer.i3", "zm28");
	EXPECT_EQ(value("i19_hit"), 1);
	EXPECT_EQ(slotOf(19), "mcContainer.i1");
	EXPECT_EQ(slotOf(1), "mcContainer.i2");
}
