/*
 * Plays whole levels through the engine: starting, saving, going on, hints, windows, the clock and
 * the ending. playFrom() begins at a chosen scene with given variables and items, open() with a
 * record starts from that text, and open() without one starts from what the phone still holds. The
 * tests then tap and wait, and look at the scene, the slots, the variables and the host, which
 * notes completions and opened pages. Much of it is about what must not happen twice, or must not
 * be lost when something cuts in.
 */
#include "tests/LevelFixture.h"

#include <algorithm>

using namespace engine;

TEST_F(Level3, TheNewerInterfaceHasItsOwnPanels)
{
	// The generation and the host's links are set before the play begins, so that it starts with
	// them.
	level.generation = 2;
	host.hasSound = true;
	host.links.help = "https://brinmoor.example/help";
	host.links.developer = "https://brinmoor.example/apps";
	playFrom("zoom35", {{"i27_hit", 1}, {"i28_hit", 1}}, {28});
	tap("helpbtn");
	tap("ios");
	EXPECT_EQ(host.phone.pages.opened, std::vector<std::string>({host.links.help, host.links.developer}));

	tap("btnMute");
	const stage::Point knob = player->reach(clip("volumeslider.mc"));
	// A drag of 100 to the left takes the volume from 1 to a half. Dragging far past the right end
	// gives exactly 1 and no more.
	player->drag(knob, {knob.x - 100, knob.y});
	EXPECT_NEAR(host.phone.speaker.musicVolume, 0.5, 0.02) << "it began at 1";
	player->drag(player->reach(clip("volumeslider.mc")), {790, knob.y});
	EXPECT_EQ(host.phone.speaker.musicVolume, 1);
	tap("_closeBtn");

	// The bar belongs to the rooms: it appears on leaving the close-up and goes on entering one.
	tap("downbtn");
	EXPECT_TRUE(clip("fGamePlayUI_1.bar").visible());
	tap("zoom35");
	EXPECT_FALSE(clip("fGamePlayUI_1.bar").visible());
	wait(2000);
	// Only the minutes are compared, because the taps before have taken some time themselves.
	EXPECT_EQ(clip("timeText").text().substr(0, 3), "00:");
	use(28, "zm35");
	wait(8000);
	ASSERT_EQ(scene(), "cong");
	EXPECT_EQ(clip("starMc").frame(), 5);
	EXPECT_EQ(clip("txtLCoins").text(), "100");
	tap("playagnbtn");
	EXPECT_EQ(scene(), "start");
}

TEST_F(Level1, TheClockCountsWhatIsPlayed)
{
	open("{}");
	tap("btnPlay");
	// Before the first second has passed the text has no leading zeros.
	EXPECT_EQ(clip("timeText").text(), "0:0");
	wait(1000);
	EXPECT_EQ(clip("timeText").text(), "00:01");
	// The 30 seconds of the pause don't count: 1 second before and 60 after make 01:01.
	engine->pause();
	wait(30'000);
	engine->resume();
	wait(60'000);
	EXPECT_EQ(clip("timeText").text(), "01:01");
	// 5999 seconds and one more are 6000, that is 100 minutes. The minutes grow to three digits
	// and don't turn into hours.
	playFrom("main1", {{"timeCount", 5999}});
	wait(1000);
	EXPECT_EQ(clip("timeText").text(), "100:00");
}

TEST_F(Level1, ButtonsAroundAPanelCanBeTouched)
{
	// In main2, puzzle41 at 1 sets off the ending. The way home has to work around the closing
	// panel and, below, around the question that a saved game brings up.
	playFrom("main2", {{"puzzle41", 1}});
	wait(1500);
	ASSERT_EQ(scene(), "cong");
	tap("Home_btn");
	EXPECT_TRUE(host.isLeft);

	playFrom("main2", {});
	open();
	tap("btnPlay");
	ASSERT_TRUE(player->shows(clip("fgameIndicationUI")));
	tap("Home_btn");
	EXPECT_TRUE(host.isLeft);
}

TEST_F(Level1, ASavedGameOutlivesAFileThatCannotBeOpened)
{
	device::MemoryFiles &files = host.phone.memory;
	// Puts a record in place that exists but can't be opened. The game before is left first, so
	// that it has no more to write into the record under test.
	const auto openClosed = [&](const std::string &record) {
		leave();
		files.content = {{level.record, record}};
		files.closed = {level.record};
		open();
		EXPECT_FALSE(gameMc["btnContinue"].visible());
	};
	const std::string saved = R"({"saved": "saved", "labelname": "main2"})";
	openClosed(saved);
	files.closed.clear();
	// The file can be opened again by now, so the touch finds the saved game after all and asks
	// before replacing it.
	tap("btnPlay");
	tap("fgameIndicationUI.btnContinue");
	EXPECT_EQ(scene(), "main2") << "It can be opened just in time";

	openClosed(saved);
	// Here the file is still closed, and a new game starts without a question. Saving it must not
	// touch the record that can't be read.
	tap("btnPlay");
	EXPECT_EQ(scene(), "main1");
	engine->saveData();
	EXPECT_EQ(files.content[level.record], saved);
	files.closed.clear();
	engine->saveData();
	// As soon as the file opens, the old game is put aside under another name before the new one
	// takes its place.
	EXPECT_NE(files.content[level.record + ".damaged"].find("main2"), std::string::npos);
	open();
	tap("btnContinue");
	EXPECT_EQ(scene(), "main1") << "The new game is the one that is played";

	openClosed("{}");
	tap("btnPlay");
	files.closed.clear();
	open();
	EXPECT_TRUE(gameMc["btnContinue"].visible()) << "Nothing stood in the way of the new game";
}

TEST_F(Level1, SheetsStayUntilTheyAreClosed)
{
	open("{}");
	tap("btnPlay");
	tap("infrm_btn");
	// The sheet stays open across the change of scene. The button is at frame 2 while its sheet is
	// open and at 1 when it is closed.
	tap("zoom5");
	EXPECT_EQ(scene(), "zoom5");
	EXPECT_EQ(clip("infrm_btn").frame(), 2);
	tap("infrm_btn");
	EXPECT_EQ(clip("infrm_btn").frame(), 1);
	// The help that came with the new game is still there as well. Once closed, it doesn't return
	// with the next scene.
	EXPECT_TRUE(player->shows(clip("vhelp")));
	tap("vhelp.closebtn");
	tap("downbtn");
	EXPECT_FALSE(player->shows(clip("vhelp")));
}

/// Behind these buttons a puzzle waits, but the room only shows how far they are.
TEST_F(Level1, RoomsDontLeadIntoPuzzles)
{
	// All four buttons are in place, which is what the puzzle waits for. Time alone must not lead
	// there; a tap on zoom10 goes directly to zoom61, and the way back leads to the room.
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
	// With puzzle4 at 1 the object of zoom6 is taken, so its mark stays hidden while the others
	// show.
	playFrom("main1", {{"puzzle4", 1}, {"puzzle50", 1}});
	quickTap("hint_btn");
	for (const char *left : {"hzoom4.mc", "hzoom5.mc", "hzoom40.mc"}) {
		EXPECT_TRUE(clip(left).visible()) << left;
		EXPECT_EQ(clip(left).frames(), 1) << "it tells nothing else";
	}
	EXPECT_FALSE(clip("hzoom6.mc").visible()) << "the button was taken";
	wait(500);
	// The second touch comes 500 ms after the first, and the look comes at 1050. A second counted
	// anew would still show the marks then.
	quickTap("hint_btn");
	wait(550);
	EXPECT_FALSE(clip("hzoom5.mc").visible()) << "a second touch makes it no longer";

	quickTap("hint_btn");
	// Leaving the room ends the hint: the marks of main2 mustn't light up for the rest of the
	// second.
	quickTap("main2");
	EXPECT_FALSE(clip("hzoom7.mc").visible());
}

TEST_F(Level1, AnEmptyBoxGoesWhenItIsClosed)
{
	playFrom("main1", {{"puzzle33", 2}}, {22, 33, 3});
	view(33);
	EXPECT_EQ(scene(), "iner6");
	// While its window is open the box is out of the strip. When it closes, an emptied box doesn't
	// come back: item 3 moves up from the third slot to the second, and 37 follows it.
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

TEST_F(Level1, OneWindowIsOpenAtATime)
{
	playFrom("main1", {{"puzzle33", 2}}, {33, 3});
	view(33);
	// The touch on a second item is ignored and not kept, so after closing the first window it has
	// to be touched again.
	view(3);
	EXPECT_EQ(scene(), "iner6");
	tap("closeBtn");
	view(3);
	EXPECT_EQ(scene(), "iner7");
}

TEST_F(Level1, TheTaskIsSaidWheneverThePlayerTurnsBack)
{
	playFrom("zoom1", {}, {3});
	const stage::Clip task = clip("mcNewGameInfotxt");
	EXPECT_TRUE(task.visible());
	// Coming back into the close-up by its hotspot doesn't repeat the task, nor does opening a
	// window; closing the window does.
	tap("downbtn");
	tap("zoom1");
	EXPECT_FALSE(task.visible());
	view(3);
	EXPECT_FALSE(task.visible());
	tap("closeBtn");
	EXPECT_TRUE(task.visible());
}

TEST_F(Level2, WhatLiesBehindARimCanBeTakenWhereverItIsTouched)
{
	playFrom("zoom19", {});
	wait(500);
	const stage::Rect paper = clip("obj17").bounds();
	// A point 15 percent in from the left edge, touched directly, because a tap on the clip would
	// choose its own place.
	stage->press({paper.x + paper.width * 0.15, paper.middle().y});
	stage->release(stage->finger());
	wait(900);
	EXPECT_NE(slotOf(17), "");
}

TEST_F(Level1, WhatIsLeftInABoxWaitsThere)
{
	playFrom("main1", {{"puzzle33", 2}}, {22, 33});
	view(33);
	tap("in6_mc");
	wait(3000);
	// The box is open but still holds item 37, so it goes back to the strip. The second visit
	// finds it open: obj37 can be taken without touching in6_mc again.
	tap("closeBtn");
	EXPECT_EQ(slotOf(37), "");
	view(33);
	tap("obj37");
	wait(900);
	tap("closeBtn");
	EXPECT_EQ(slotOf(33), "");
	EXPECT_EQ(slotOf(37), "mcContainer.i2");
}

TEST_F(Level1, EndsOnceAndBeginsAnew)
{
	playFrom("main2", {{"puzzle41", 1}});
	wait(400);
	// Walking out of the room and back while the ending is due must not start a second one.
	tap("main1");
	tap("main2");
	wait(3000);
	EXPECT_EQ(scene(), "cong");
	EXPECT_EQ(host.completions.size(), 1u);
	tap("playagnbtn");
	EXPECT_FALSE(gameMc["btnContinue"].visible());
	tap("btnPlay");
	// The new game begins with fresh variables. If puzzle41 were still set, another ending would
	// have come within these seconds.
	wait(3000);
	EXPECT_EQ(scene(), "main1");
	EXPECT_EQ(host.completions.size(), 1u);
}

/// The last door closes behind players wherever they are by then.
TEST_F(Level1, WhatIsUnderWayEndsWithThePlay)
{
	playFrom("main2", {{"puzzle41", 1}}, {3});
	// A window is open when the ending comes, and the ending goes ahead all the same.
	view(3);
	wait(1500);
	EXPECT_EQ(scene(), "cong");
	EXPECT_FALSE(clip("fGamePlayUI.bar").visible()) << "the way out is found";

	playFrom("main2", {{"puzzle41", 1}});
	tap("zoom7");
	wait(300);
	// Item 5 is touched too late to arrive. The ending cuts its flight short, and puzzle5 stays 0.
	tap("obj5");
	wait(2000);
	EXPECT_EQ(scene(), "cong");
	EXPECT_EQ(value("puzzle5"), 0);
	tap("playagnbtn");
	tap("btnPlay");
	// A new game starts with the help open, which would cover the hotspots.
	gameMc["vhelp"].hide();
	tap("zoom6");
	tap("obj4");
	wait(900);
	// The first slot is free and the touches work, so nothing of the flight that was cut short has
	// reached the new game.
	EXPECT_EQ(slotOf(4), "mcContainer.i1");
}

TEST_F(Level1, AnEndingThatIsLeftComesAgain)
{
	playFrom("main2", {{"puzzle41", 1}});
	wait(400);
	tap("Home_btn");
	EXPECT_TRUE(host.isLeft);
	open();
	// Waiting at the start brings no ending. It comes, once, when the saved game is continued.
	wait(3000);
	EXPECT_TRUE(host.completions.empty());
	tap("btnContinue");
	wait(2000);
	EXPECT_EQ(host.completions.size(), 1u);
}

TEST_F(Level1, StarsCountMinutesOverAQuarterOfAnHour)
{
	// Up to 900 seconds give five stars, and every minute begun after that costs one: 901 to 960
	// give four, 961 to 1020 three. One star is the least.
	const std::vector<std::pair<int, int>> starsAfter = {
		{0, 5}, {900, 5}, {901, 4}, {960, 4}, {961, 3}, {1020, 3}, {1021, 2}, {1080, 2}, {1081, 1}, {100'000, 1}};
	for (const auto &[seconds, stars] : starsAfter) {
		// The last second passes on the way to the end.
		playFrom("main2", {{"puzzle41", 1}, {"timeCount", seconds - 1}});
		wait(1500);
		// The first case starts from -1, which counts as 0, so after one second the time is 1.
		ASSERT_EQ(host.completions.back(), std::max(1, seconds));
		EXPECT_EQ(clip("starMc").frame(), stars) << seconds;
	}
}

TEST_F(Level1, NoRecordBreaksALevel)
{
	struct Case {
		std::string record;
		std::string scene;
		std::vector<int> items = {};
	};
	// The first six name no place to play in, or none at all, and fall back to main1. A slot holds
	// two flags, the item's number and its name; it counts only when both flags are true and the
	// item exists. In the last record 6.0 passes as item 6 and the broken slots are skipped, so
	// items 6 and 1 move up to the first two.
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
			"inven3": [true, true, 6.0, "i6"], "inven4": [], "inven5": [true], "inven7": [true, true, 1, "i1"]})",
			"main2", {6, 1}},
	};
	for (const Case &c : cases) {
		open(c.record);
		tap("btnContinue");
		EXPECT_EQ(scene(), c.scene) << c.record;
		// A text and a negative number both count as 0.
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

	// None of these can be read as a saved game, down to bytes that aren't valid UTF-8. There is
	// nothing to go on with and nothing to ask about, so the new game starts at once.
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
	// Copied without saving or leaving first: taking the item must have stored it already.
	const std::string left = host.phone.memory.content[level.record];
	open(left);
	tap("btnContinue");
	EXPECT_EQ(slotOf(4), "mcContainer.i1");
	EXPECT_EQ(value("puzzle4"), 1);
}

TEST_F(Level1, GoesOnBehindTheWindowThatWasOpen)
{
	// A room, a close-up and a puzzle. A window is no place to start in, so the record keeps the
	// scene behind it, and the item that was being viewed is back in its slot.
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
	// Set before opening, so that the movie comes up without these clips. Text, hints, locks and
	// movements among them are then missing along a whole stretch of play.
	lacking = {"lock1", "loadMc1", "hint_btn", "_tween1", "txtObject", "btnContinue"};
	open("{}");
	tap("btnPlay");
	gameMc["vhelp"].hide();
	tap("zoom3");
	tap("downbtn");
	tap("zoom4");
	// The order that opens zoom4, after which obj2 can be taken.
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
	// The question has two ways out, and both are tried on the same saved game: btnContinue brings
	// back its scene and item, btnPlay gives them up for an empty start.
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
	// Measured before the touch, since the question comes up afterwards. Its own btnPlay would
	// discard the saved game, so it must not lie where the finger already is.
	const stage::Rect play = clip("btnPlay").bounds();
	quickTap("btnPlay");
	EXPECT_FALSE(clip("fgameIndicationUI.btnPlay").bounds().overlaps(play));
}

TEST_F(Level1, SharesItsOwnPageWhole)
{
	host.links.level = "https://brinmoor.example/?from=share&level=";
	host.links.googleShare = "https://google.example";
	host.links.facebookShare = "https://facebook.example";
	host.links.twitterShare = "https://twitter.example";
	// The link with the level's number behind it, fully escaped. An ampersand left as it is would
	// end the parameter early, and the shared page would lose its level.
	const std::string page = "https%3A%2F%2Fbrinmoor.example%2F%3Ffrom%3Dshare%26level%3D1";
	playFrom("main1", {});
	for (const char *button : {"google_btn", "facebook_btn", "twitter_btn"})
		tap(button);
	const std::vector<std::string> opened = {"https://google.example/share?url=" + page,
		"https://facebook.example/sharer.php?u=" + page + "&t=The%20Castle%20Study",
		"https://twitter.example/home?status=" + page};
	EXPECT_EQ(host.phone.pages.opened, opened);
}
