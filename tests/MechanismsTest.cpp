/*
 * Plays single rooms through a level fixture and checks how locks, item sets, tools, hints and
 * toys answer. Tests on the stage begin with playFrom, which takes a scene, preset variables and
 * held items; they then act by tap, use, view or raw presses and read back variables, frames and
 * visibility. A test may call playFrom again to set up another situation. Openings and tools take
 * time, so waits separate an action from what it should lead to.
 */
#include "tests/LevelFixture.h"

using namespace engine;

TEST_F(Level1, LocksWaitForTheirClue)
{
	// Sets the five dials straight to the answer, q1 to 7 and so on up to q5 at 3, then tries the
	// lock. The dials alone open nothing; lock1 has to be tapped after them.
	const auto turnDials = [this] {
		const std::vector<int> answer = {7, 14, 6, 5, 3};
		for (std::size_t dial = 0; dial < answer.size(); ++dial)
			gameMc["zm2_mc.q" + std::to_string(dial + 1)].goTo(answer[dial]);
		tap("lock1");
	};
	playFrom("zoom2", {});
	EXPECT_TRUE(clip("asleep").visible());
	turnDials();
	EXPECT_EQ(value("puzzle1"), 0);
	for (int dial = 1; dial <= 5; ++dial) {
		const stage::Clip turned = clip("zm2_mc.q" + std::to_string(dial));
		// turned follows the clip on the stage, so its frame must be kept before the tap to have
		// something to compare with.
		const int before = turned.frame();
		quickTap("zm2_mc.q" + std::to_string(dial));
		EXPECT_NE(turned.frame(), before) << "they turn even now";
	}
	playFrom("zoom2", {{"puzzle42", 1}});
	EXPECT_FALSE(clip("asleep").visible());
	// The clue is there now but the dials aren't at the answer, so the clue by itself must not
	// open the lock.
	tap("lock1");
	EXPECT_EQ(value("puzzle1"), 0);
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
	// Three right presses bring loadMc1 to frame 6. The fourth in order is 2, so the 1 that
	// follows is wrong and sends it back to frame 1.
	press({2, 2, 1});
	EXPECT_EQ(clip("loadMc1").frame(), 6);
	press({1});
	EXPECT_EQ(clip("loadMc1").frame(), 1);
	// This is order without its first press. It would open the lock if the wrong press before it
	// had counted as the start of a new try. It also ends on a wrong press, so the full order
	// afterwards begins afresh.
	press({2, 1, 2, 2, 1, 1, 1});
	EXPECT_EQ(value("puzzle2"), 0) << "a wrong press counts for nothing";
	press(order);
	EXPECT_EQ(value("puzzle2"), 1);
}

TEST_F(Level1, AHandShowsWhatAnswersAndNothingThatIsHidden)
{
	const auto isHandOver = [this](const std::string &name) { return stage->isHandAt(player->reach(clip(name))); };
	playFrom("main1", {}, {9});
	EXPECT_TRUE(isHandOver("main2"));
	EXPECT_TRUE(isHandOver("hint_btn"));
	EXPECT_TRUE(isHandOver(slotOf(9)));
	// A tap on such a name leads into its scene, but the hand must not give the place away.
	for (const Row &row : level.rows)
		if (row.room == "main1") {
			EXPECT_FALSE(isHandOver(row.scene)) << row.scene;
		}

	playFrom("zoom4", {});
	EXPECT_TRUE(isHandOver("zm4_mc.q1")) << "also while it waits for its clue";
	EXPECT_TRUE(isHandOver("downbtn"));

	playFrom("zoom2", {{"puzzle42", 1}});
	EXPECT_TRUE(isHandOver("lock1"));
	const std::vector<int> answer = {7, 14, 6, 5, 3};
	for (std::size_t dial = 0; dial < answer.size(); ++dial) {
		const std::string name = "zm2_mc.q" + std::to_string(dial + 1);
		EXPECT_TRUE(isHandOver(name));
		clip(name).goTo(answer[dial]);
	}
	tap("lock1");
	// The opening holds touches locked for a while. Only afterwards can lock1 be seen to have
	// stopped answering and obj1 to have become reachable.
	waitUntil([this] { return !gameMc.touchesLocked(); });
	EXPECT_FALSE(isHandOver("lock1"));
	EXPECT_TRUE(isHandOver("zm2_mc.obj1"));
	tap("zm2_mc.obj1");
	wait(1000);
	// Asks about the bare point in the middle of zm2_mc, since obj1 has been taken and nothing
	// there should answer.
	EXPECT_FALSE(stage->isHandAt(clip("zm2_mc").bounds().middle()));
}

/// Some of the stove's feathers are longer than the dials that show them.
TEST_F(Level12, ATouchAnywhereOnADialBringsItsNextFace)
{
	playFrom("zoom36", {});
	wait(500);
	const stage::Clip dial = clip("q1");
	const stage::Point middle = dial.toStage(dial.at());
	// The offsets are parts of the dial's height: at a height of 100 they press 30 above the
	// middle, on it and 30 below.
	for (const double down : {-0.3, 0.0, 0.3}) {
		const stage::Point place = {middle.x, middle.y + down * dial.bounds().height};
		dial.goTo(1);
		// The last frame is not one of the faces. With 4 frames the presses come at 1, 2 and 3,
		// and the third leads back to 1.
		for (int face = 1; face < dial.frames(); ++face) {
			EXPECT_EQ(dial.frame(), face);
			stage->press(place);
			stage->release(place);
		}
		EXPECT_EQ(dial.frame(), 1) << "after the last face comes the first";
	}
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

	// With both variables set before zoom8 is entered, the first visit already shows the hint.
	// Above, the second clue came while the player stood in the room, and the hint stayed away.
	playFrom("main2", {{"puzzle7", 1}, {"puzzlein2", 1}});
	tap("zoom8");
	EXPECT_TRUE(clip("hint_btn").visible());
}

TEST_F(Level22, InTheNewerLevelsButtonsStayDownALittleLonger)
{
	playFrom("zoom15", {{"puzzlein3", 1}, {"puzzle13", 1}});
	quickTap("q1");
	// The waits add up: the button is still down after 80 and up again after 140, so its return
	// must fall between the two.
	wait(80);
	EXPECT_EQ(clip("q1").frame(), 2);
	wait(60);
	EXPECT_EQ(clip("q1").frame(), 1);
}

TEST_F(Level13, APressCountsOnceHoweverLongItLasts)
{
	playFrom("zoom17", {{"i34_hit", 1}});
	wait(500);
	player->press("q1");
	EXPECT_EQ(clip("loadMc1").frame(), 2) << "before the finger lifts";
	wait(3000);
	// Sliding onto another button with the finger still down must not count as a press of q7, nor
	// may the release count q1 again. Either would move loadMc1 on from frame 2.
	stage->move(clip("q7").bounds().middle());
	wait(100);
	player->release();
	EXPECT_EQ(clip("loadMc1").frame(), 2);
}

TEST_F(Level3, InTheOlderLevelsCluesMeetAtTheirLock)
{
	playFrom("main2", {{"puzzle30", 1}, {"puzzle44", 1}});
	// Both clues are known, yet the first visit only brings them together. The hint appears from
	// the second visit on.
	tap("zoom31");
	EXPECT_FALSE(clip("hint_btn").visible());
	tap("downbtn");
	tap("zoom31");
	EXPECT_TRUE(clip("hint_btn").visible());
}

TEST_F(Level6, ALockThatIsLeftStartsOver)
{
	playFrom("zoom27", {{"puzzle52", 1}}, {23});
	for (const char *button : {"q2", "q1", "q1"})
		tap(button);
	EXPECT_EQ(clip("loadMc1").frame(), 6);
	view(23);
	tap("closeBtn");
	EXPECT_EQ(clip("loadMc1").frame(), 1) << "after a look at a paper too";

	// The same rule for a lock whose buttons keep their own state: q2 stays at frame 2 after the
	// tap until the look at item 23 resets it.
	playFrom("zoom9", {}, {23});
	tap("q2");
	EXPECT_EQ(clip("q2").frame(), 2);
	view(23);
	tap("closeBtn");
	EXPECT_EQ(clip("q2").frame(), 1);
}

TEST_F(Level1, ASetTakesItsItemsAndNoOthers)
{
	playFrom("zoom10", {}, {1, 6, 4});
	// The slot's place is kept before the item is dragged, to show that a refused item returns to
	// it.
	const stage::Rect home = clip(slotOf(1)).bounds();
	use(1, "zm10_mc");
	EXPECT_EQ(value("i1_hit"), 0);
	EXPECT_EQ(clip(slotOf(1)).bounds().y, home.y);
	use(6, "Home_btn");
	EXPECT_EQ(value("i6_hit"), 0) << "beside it";
	use(6, "zm10_mc");
	EXPECT_EQ(value("i6_hit"), 1);
	EXPECT_TRUE(clip("zm10_mc.i3").visible()) << "in its own place";
	EXPECT_FALSE(clip("zm10_mc.i2").visible());
	EXPECT_FALSE(clip("zm10_mc.i1").visible());
	EXPECT_NE(slotOf(4), "") << "each one is dropped by itself";
	EXPECT_EQ(slotOf(1), "mcContainer.i1");
	// One item of a set opens nothing yet, so placing it must leave touches free.
	EXPECT_FALSE(gameMc.touchesLocked());
}

/// The pattern on the fireplace's iron is drawn far beyond what shows of it.
TEST_F(Level1, AMatchLightsNothingFromItsSlot)
{
	playFrom("zoom43", {}, {37});
	tap(slotOf(37));
	EXPECT_EQ(value("i37_hit"), 0);
	use(37, "zm43_mc");
	EXPECT_EQ(value("i37_hit"), 1);
}

/// The last item opens the thing a moment later, when the player may have gone already.
TEST_F(Level3, AnOpeningThatIsMissedIsDoneOnTheNextVisit)
{
	playFrom("zoom28", {{"i19_hit", 1}, {"i20_hit", 1}, {"i21_hit", 1}, {"i22_hit", 1}}, {23});
	const stage::Point slot = player->reach(clip(slotOf(23)));
	const stage::Rect target = clip("zm28").bounds();
	// A raw press and release drop the item, so that the player can leave right after the drop.
	// The hit counts at once, although the opening is still to come.
	stage->press(slot);
	stage->release(target.middle());
	EXPECT_EQ(value("i23_hit"), 1);
	quickTap("downbtn");
	wait(500);
	EXPECT_EQ(scene(), "main4");
	// Leaving in the middle of the opening must not leave its touch lock behind.
	EXPECT_FALSE(gameMc.touchesLocked());
	tap("zoom28");
	// The missed opening isn't played again: the thing already stands at its last frame, and obj25
	// can be taken.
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
	// This is the tool's last piece of work. It leaves the slots as before but doesn't come back,
	// and only then does item 32 move up from i2 to i1.
	use(1, "zm9");
	EXPECT_EQ(slotOf(1), "");
	EXPECT_EQ(slotOf(32), "mcContainer.i2") << "its slot stays free for it while it is at work";
	wait(3000);
	EXPECT_EQ(slotOf(1), "");
	EXPECT_EQ(slotOf(32), "mcContainer.i1");
}

/// The saw opens the bars and the knife the sack behind them; a player may leave between the two.
TEST_F(Level5, AThingMayOpenInTwoSteps)
{
	playFrom("zoom11", {}, {9, 7});
	use(9, "zm11_mc");
	// The wrong tool comes first and must change nothing. Item 7 then opens as far as frame 19,
	// and item 9 goes on from there to the last frame.
	EXPECT_EQ(clip("zm11_mc").frame(), 1);
	use(7, "zm11_mc");
	wait(3000);
	EXPECT_EQ(clip("zm11_mc").frame(), 19);
	// Leaving and continuing has to restore the half-open state at frame 19, not the closed one.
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
	// The second round shows that the closed thing and the returned tool work just as they did the
	// first time.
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
	// slotOf gives an empty string for an item that has no slot, so the sum is empty only if both
	// items are gone.
	EXPECT_EQ(slotOf(25) + slotOf(26), "");
}

TEST(Row, ItsWordsStandInAnyOrder)
{
	const Row inOrder = placeSet("zoom1", "main1", {1, 2}).sets("a").guards(61, "b").gives(3, "a").gives(4, "b");
	// Here gives comes before guards and sets, so the later words must still reach the rewards
	// already named. Both orders have to end with the same total of 4.
	const Row turned = placeSet("zoom1", "main1", {1, 2}).gives(3, "a").gives(4, "b").guards(61, "b").sets("a");
	for (const Row &row : {inOrder, turned})
		EXPECT_EQ(row.rewards[0].taken + row.rewards[1].taken, 4);
	EXPECT_EQ(dialLock("zoom1", "main1", {1}).gives(1, "a").sets("b").rewards[0].taken, 1);
}

TEST_F(Level1, AClueCanBeShownAgainBesideItsLock)
{
	playFrom("zoom4", {{"puzzle43", 1}});
	for (const int frame : {2, 1, 2}) {
		tap("hint_btn");
		EXPECT_EQ(clip("hint_btn").frame(), frame);
	}
	tap("downbtn");
	tap("zoom4");
	// The hint was left open at frame 2; coming back to the lock finds it closed.
	EXPECT_EQ(clip("hint_btn").frame(), 1);
}

TEST_F(Level1, AHintNeverHidesHowItsLockOpens)
{
	playFrom("zoom4", {{"puzzle43", 1}});
	tap("hint_btn");
	for (const int button : {2, 2, 1, 2, 2, 1, 1, 1}) {
		// Checked before each of the eight presses, so the hint stays open up to the last one and
		// closes with the press that solves the lock.
		EXPECT_EQ(clip("hint_btn").frame(), 2);
		quickTap("q" + std::to_string(button));
	}
	EXPECT_EQ(clip("hint_btn").frame(), 1);
	waitUntil([this] { return !gameMc.touchesLocked(); });
	tap("hint_btn");
	EXPECT_EQ(clip("hint_btn").frame(), 2) << "whoever wants to see it again may do so";

	playFrom("zoom37", {{"puzzle55", 1}});
	tap("hint_btn");
	// One dial of two is right, so the lock stays shut and the hint stays open. Setting q2 to 9
	// completes the answer.
	clip("zm37_mc.q1").goTo(10);
	tap("lock1");
	EXPECT_EQ(clip("hint_btn").frame(), 2) << "it is still needed";
	clip("zm37_mc.q2").goTo(9);
	tap("lock1");
	EXPECT_EQ(clip("hint_btn").frame(), 1);
}

TEST_F(Level1, AThingWithoutAnOpeningLeavesTouchesFree)
{
	std::string document = host.phone.packaged("Asset/velto1.svg").value();
	// Renames each a1 key to b1. The loop needs no step of its own: the replaced text no longer
	// matches, so the next search from the same place moves on.
	for (std::size_t at = 0; (at = document.find("\"a1:", at)) != document.npos;)
		document.replace(at, 3, "\"b1");
	otherMovie = stage::Movie::read(document);
	lacking = {"a1"};
	playFrom("zoom21", {});
	tap("zm21_mc");
	EXPECT_EQ(value("puzzle18"), 1);
	EXPECT_FALSE(gameMc.touchesLocked());
}

/// In the first levels they lie loose in their window.
TEST_F(Level1, PiecesShowOnceTheyAreFound)
{
	const struct {
		int level;
		const char *var;
		int item;
		std::string found;
		std::string missing;
	} cases[] = {{1, "puzzle18", 18, "i1", "i2"}, {12, "puzzle38", 31, "in12_mc.i1", "in12_mc.i2"}};
	for (const auto &c : cases) {
		// The running game is left before level is exchanged, so that playFrom starts the next
		// case with its own level.
		leave();
		level = levels::level(c.level);
		playFrom("main1", {{c.var, 2}}, {c.item});
		view(c.item);
		EXPECT_TRUE(gameMc[c.found].visible()) << "level " << c.level;
		EXPECT_FALSE(gameMc[c.missing].visible()) << "level " << c.level;
	}
}

/// A duck in a bath full of gold quacks as often as it is touched. What it guards is taken as ever.
TEST_F(Level9, ToysPlayOnceRound)
{
	playFrom("zoom23", {});
	const stage::Clip duck = clip("back_zoom23.toy");
	for (int touch = 1; touch <= 2; ++touch) {
		// After 400 the duck is in motion and after 2000 it is back at frame 1, ready for the
		// second touch.
		quickTap("back_zoom23");
		wait(400);
		EXPECT_GT(duck.frame(), 1);
		wait(1600);
		EXPECT_EQ(duck.frame(), 1);
	}
	const int item = level.row("zoom23")->rewards.front().item;
	tap("obj" + std::to_string(item));
	wait(900);
	EXPECT_FALSE(slotOf(item).empty());
}

/// The painters' family picture hangs high in the shaft, and is small there.
TEST_F(Level5, WhatTellsSomethingInARoomCanBeSeenClosely)
{
	playFrom("main1", {});
	tap("sight-zoom19");
	EXPECT_TRUE(clip("closer-zoom19").visible());
	EXPECT_GT(clip("closer-zoom19").bounds().height, 2 * clip("sight-zoom19").bounds().height);
	tap("closer-zoom19");
	EXPECT_FALSE(clip("closer-zoom19").visible());
	// The closer view lies over the room: closing it needs no change of scene.
	EXPECT_EQ(scene(), "main1");
}

/// A music box with a crank stands in the hall.
TEST_F(Level13, WhatPlaysInAThingThatIsLookedAtPlaysAgain)
{
	playFrom("main1", {});
	tap("sight-zoom23");
	const stage::Clip toy = clip("closer-zoom23.toy");
	// Lets the toy come to rest at frame 1, so that a later frame can only come from the tap.
	wait(5000);
	EXPECT_EQ(toy.frame(), 1);
	player->tap(player->reach(toy));
	wait(300);
	EXPECT_GT(toy.frame(), 1);
	EXPECT_TRUE(clip("closer-zoom23").visible());
	// A tap on the toy plays it and keeps the view open, while a tap at this point closes the
	// view.
	player->tap(stage::Point{60, 440});
	EXPECT_FALSE(clip("closer-zoom23").visible());
}
