/*
 * Builds small SVG movies from text, puts them on a Stage and checks how clips behave as frames
 * change, time passes and a finger touches them. Hooks, timers and touch actions write words with
 * note; news hands out the log and empties it, so one comparison covers which actions ran, how
 * often and in which order. Tests push time on with advance, which counts in milliseconds. The
 * Touches fixture adds a room of overlapping clips for everything about fingers.
 */
#include "stage/Stage.h"
#include "stage/Movie.h"

#include <gtest/gtest.h>

#include <cmath>

using stage::Change;
using stage::Clip;
using stage::Ease;
using stage::Point;
using stage::Touch;

/// Plays small movies and writes down what happens.
class StageTest : public testing::Test {
protected:
	/// Shows a movie with these clips. Its root clip takes attributes of its own.
	Clip show(const std::string &content, const std::string &attributes = "")
	{
		// Both arguments go into the text as they are, so they must be well-formed SVG. The view
		// box gives the 800 by 500 that the points in the touch tests refer to.
		const auto movie = stage::Movie::read("<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 800 500\"><g "
											  "data-name=\"game\" " +
											  attributes + ">" + content + "</g></svg>");
		// The clip of the whole movie hangs below the root. Tests get the clip named game inside
		// it.
		const Clip clip = theatre.make(movie);
		theatre.root().add(clip);
		return clip["game"];
	}

	void note(const std::string &what) { heard += heard.empty() ? what : " " + what; }

	/// Hands out what was heard since the last time.
	std::string news() { return std::exchange(heard, ""); }

	/// What is heard by the time that code which an event runs has ended, with all that follows from it.
	std::string after(const stage::Action &code)
	{
		// The code runs from a timer because a goTo straight from a test runs the hooks before it
		// returns. Within an event they wait until the code has ended. What the code throws comes
		// out of advance.
		theatre.root().after(1, code);
		theatre.advance(1);
		return news();
	}

	void playFrames(int count)
	{
		// A step is slightly longer than a frame, so that rounding can't leave it just short of
		// the next one.
		for (int frame = 0; frame < count; frame++)
			theatre.advance(1000 / stage::Stage::frameRate + 0.001);
	}

	// The number is the seed for chance; a fixed one makes each run alike.
	stage::Stage theatre{1};

private:
	std::string heard;
};

using Hooks = StageTest;

TEST_F(Hooks, RunEachTimeTheirFrameComesToBeShown)
{
	const Clip game = show("", "data-labels=\"start main1 main2\"");
	for (const char *label : {"main1", "main2"})
		game.onFrame(label, [this, label] { note(label); });

	EXPECT_EQ(after([&] { game.goTo("main1"); }), "main1");
	EXPECT_EQ(after([&] { game.goTo("main1"); }), "") << "It shows that frame already";
	EXPECT_EQ(after([&] { game.goTo("main2"); }), "main2");
	EXPECT_EQ(after([&] { game.goTo("nowhere"); }), "");
	EXPECT_EQ(game.label(), "main2");
	EXPECT_EQ(after([&] { game.goTo("main1"); }), "main1");
	// Frame 2 is main1 and is shown already. Leaving it for 3 and coming back counts as a new
	// showing, so its hook runs once, while main2, passed on the way, isn't heard.
	EXPECT_EQ(after([&] { game.goTo(2), game.goTo(3), game.goTo(2); }), "main1") << "Only what is there in the end";
}

TEST_F(Hooks, RunOnTheSameShowingOnceTheCodeThatBoundThemHasEnded)
{
	const Clip game = show("", "data-labels=\"start main1\"");
	// The clip shows frame 1 all the time. The second hook replaces the first before either has
	// run, so "old" isn't heard. The hook that runs then binds another for the same frame, and
	// this one still gets its turn.
	EXPECT_EQ(after([&] {
		game.onFrame(1, [this] { note("old"); });
		game.onFrame(1, [this, game] {
			game.onFrame(1, [this] { note("newest"); });
			note("new");
		});
		note("code");
	}),
		"code new newest");
}

TEST_F(Hooks, ChangeScenesHoweverDeep)
{
	// The labels are frames 1 to 4. The door exists on frame 2 alone, the key from frame 3 on. A
	// single advance runs the whole chain, each hook starting after the one that changed the frame
	// has ended.
	const Clip game = show(R"(<g data-on="2" data-name="door" data-frames="3"/><g data-on="3-" data-name="key"/>)",
		"data-labels=\"add start game main1\"");
	game.onFrame("add", [&, game] { game.goTo("start"), note("add"); });
	game.onFrame("start", [&, game] {
		const Clip door = game["door"];
		door.onFrame(3, [&, game, door] {
			game.goTo("game");
			// The door went away as soon as the game left frame 2, so this call meets a clip that
			// is gone and must do nothing.
			door.goTo(1);
			note(door ? "still there" : "gone");
		});
		door.goTo(3);
		note("start");
	});
	game.onFrame("game", [&, game] { game.goTo("main1"), note("game"); });
	game.onFrame("main1", [&, game] { note(game["key"] && !game["door"] ? "main1" : "wrong things"); });
	theatre.advance(1);
	EXPECT_EQ(news(), "add start gone game main1");
}

TEST_F(Hooks, KeepWhatTheyRemember)
{
	const Clip game = show("", "data-frames=\"2\"");
	// The count lives inside the hook. If a fresh copy were run at each showing, it would stay at
	// 1. The loop shows frame 2 three times, and the last line makes it 4.
	game.onFrame(2, [this, times = 0]() mutable { note(std::to_string(++times)); });
	for (int frame : {2, 1, 2, 1, 2})
		after([&] { game.goTo(frame); });
	EXPECT_EQ(after([&] { game.goTo(1), game.goTo(2); }), "4");
}

TEST_F(Hooks, HandOnWhatFails)
{
	const Clip game = show("", "data-frames=\"3\"");
	game.onFrame(2, [] { throw std::runtime_error("no more memory"); });
	game.onFrame(3, [this] { note("later"); });
	// Outside an event the hook runs within goTo, so its exception reaches the caller directly.
	EXPECT_THROW(game.goTo(2), std::runtime_error);
	EXPECT_THROW(after([&] {
		// The hook of frame 3 is waiting when the code throws. It must be dropped and not run at
		// some later time.
		game.goTo(3);
		throw std::runtime_error("no more memory");
	}),
		std::runtime_error);
	EXPECT_EQ(news(), "") << "nothing follows from it";
}

TEST_F(StageTest, ChildrenStayWithTheirRunOfFrames)
{
	// The group with the chest has two runs of frames, 3 and 5 to 6. A new run makes a new chest;
	// within a run it stays the same and keeps its frame.
	const Clip game = show(R"svg(
		<g data-name="bar" data-on="2-4"/>
		<g data-on="3 5-6" transform="translate(100 0)"><g><g data-name="chest" data-frames="9"/></g></g>)svg",
		"data-frames=\"7\"");
	EXPECT_TRUE(game.children().empty());

	game.goTo(3);
	const Clip bar = game["bar"];
	const Clip chest = game["chest"];
	ASSERT_TRUE(bar && chest);
	EXPECT_EQ(chest.parent(), game) << "Groups without a name are no clips";
	// The unnamed group is no clip, but its shift by 100 still counts for the place on the stage.
	EXPECT_EQ(chest.toStage(chest.at()).x, 100);
	chest.goTo(9);
	// after counts in milliseconds and glide in seconds, so both would be due after 10 ms, well
	// within the 100 ms that pass below.
	chest.after(10, [this] { note("timer"); });
	chest.glide({.x = 50}, 0.01, Ease::linear, [this] { note("glide"); });

	game.goTo(4);
	EXPECT_EQ(game["bar"], bar) << "It was there all the time";
	EXPECT_FALSE(chest);
	theatre.advance(100);
	EXPECT_EQ(news(), "") << "What it had started went with it";
	game.goTo(5);
	EXPECT_FALSE(bar);
	EXPECT_EQ(game["chest"].frame(), 1) << "It is a new one";
	game["chest"].goTo(5);
	game.goTo(6);
	EXPECT_EQ(game["chest"].frame(), 5);

	// Frames 5 and 6 are one run, so going back to 5 doesn't restore what code removed. Frame 3
	// belongs to another run and brings a new chest.
	game["chest"].remove();
	game.goTo(5);
	EXPECT_FALSE(game["chest"]) << "Code took it away";
	game.goTo(3);
	EXPECT_TRUE(game["chest"]);
}

TEST_F(StageTest, WhatCodeAddsStaysUntilCodeRemovesIt)
{
	const auto movie = stage::Movie::read(R"(<svg xmlns="http://www.w3.org/2000/svg">
		<defs><g id="panel" data-frames="2"><rect width="10" height="10"/></g></defs></svg>)");
	const Clip game = show(R"(<g data-name="low"/><g data-name="high" data-on="2"/>)", "data-frames=\"2\"");
	const Clip panel = theatre.make(movie, "panel");
	// An unknown name gives a clip that counts as false, not an exception.
	EXPECT_FALSE(theatre.make(movie, "nothing"));
	EXPECT_FALSE(panel.onStage());
	game.add(panel, {5, 6});
	panel.goTo(2);
	game.goTo(2);
	EXPECT_EQ(game.children().back(), panel) << "It lies above what the movie brings";
	game["low"].toTop();
	EXPECT_EQ(game.children().back(), game["low"]);

	panel.remove();
	EXPECT_FALSE(panel.onStage());
	EXPECT_FALSE(panel.parent());
	// While it was off the stage the panel kept its frame, and without a new place it also keeps
	// the old one.
	game["high"].add(panel);
	EXPECT_EQ(panel.frame(), 2);
	EXPECT_EQ(panel.at().x, 5);
	// The panel hangs in "high", which hangs in the game. Adding the game to it would close a
	// ring, so the call must change nothing.
	panel.add(game);
	EXPECT_TRUE(game.onStage()) << "A clip can't hang in itself";
	// Frame 1 has no "high", so that clip ends and the panel inside it, too. After remove, in
	// contrast, the panel could still be used.
	game.goTo(1);
	EXPECT_FALSE(panel) << "What held it is gone";
}

TEST_F(StageTest, GoneClipsDoNothing)
{
	const Clip game = show(R"(<g data-name="box" data-frames="3"><rect width="10" height="10"/></g>)");
	const Clip box = game["box"];
	// The clip ends itself in the middle of its own action. The rest of the action still runs, but
	// the timer and the glide it asks for must not start.
	box.onTap([&] {
		box.discard();
		box.goTo(2);
		box.after(1, [&] { note("late"); });
		box.glide({.x = 5}, 0.001, Ease::linear, [&] { note("later"); });
		note("tapped");
	});
	theatre.press({5, 5});
	theatre.release({5, 5});
	theatre.advance(100);
	EXPECT_EQ(news(), "tapped");
	// Three ways to hold no clip: it was discarded, its name wasn't found, or the handle was made
	// empty. They answer alike, with frame 0, where the frames of a living clip count from 1.
	for (const Clip &gone : {box, game["nothing.at.all"], Clip()}) {
		EXPECT_FALSE(gone);
		gone.goTo(2);
		gone.add(game);
		game.add(gone);
		gone.drag();
		gone.setText("boo");
		EXPECT_EQ(gone.frame(), 0);
		EXPECT_EQ(gone.text() + gone.name() + gone.label(), "");
		EXPECT_FALSE(game.overlaps(gone) || gone["box"] || gone.parent());
	}
}

TEST_F(StageTest, TellsOnceWhatAMovieLacks)
{
	const Clip game = show("<g data-name=\"box\"/>");
	theatre.onMissing([this](const std::string &what) { note("(" + what + ")"); });
	for (int time = 0; time < 2; ++time) {
		game["box"];
		game["box.lid"].hide();
		// find looks quietly: unlike the brackets, it reports nothing when the name is missing.
		// Both give a clip on which hide can be called.
		game.find("lock").hide();
		game.goTo("open");
		theatre.make(stage::Movie::read("<svg/>"), "panel");
	}
	EXPECT_EQ(news(), "(game has no box.lid) (game has no frame open) (The library has no panel)");
}

TEST_F(StageTest, PlaysEveryFrameInOrderWhateverTheDisplayDoes)
{
	const Clip game = show("", "data-frames=\"4\"");
	for (int frame = 1; frame <= 4; frame++)
		game.onFrame(frame, [this, frame] { note(std::to_string(frame)); });
	// This runs the hook of frame 1. playFrom then shows 2 at once, and four more frames give 3,
	// 4, 1, 2, although the clip is hidden.
	theatre.advance(1);
	game.play();
	game.stop();
	game.playFrom(2);
	game.hide();
	playFrames(4);
	EXPECT_EQ(news(), "1 2 3 4 1 2");

	theatre.advance(60'000);
	// Ten single digits with their blanks make 19 characters, so a stall of a whole minute may
	// play ten frames at most.
	EXPECT_LT(news().size(), 20U) << "After a stall it goes on and doesn't jump";
	game.onFrame(4, [&] { game.stop(); });
	// Eight frames are enough to reach 4 from wherever the stall left the clip, and it has to stay
	// there.
	playFrames(8);
	EXPECT_EQ(game.frame(), 4);
}

TEST_F(StageTest, CountsQuietTimeWhole)
{
	const Clip game = show("");
	game.every(1000, [this] { note("second"); });
	for (int second = 0; second < 3; second++) {
		EXPECT_NEAR(theatre.untilNext(), 1000, 1);
		// Advancing by just the time that untilNext names must set the timer off. If it fell short
		// by a rounding error, a second would be missing below.
		theatre.advance(theatre.untilNext());
	}
	EXPECT_EQ(news(), "second second second");
}

TEST_F(StageTest, SleepsWhileNothingHappens)
{
	// Infinity means that nothing is due, so whoever drives the stage needn't wake it.
	constexpr double never = std::numeric_limits<double>::infinity();
	const Clip game = show(R"(<g data-name="lamp" data-play="yes"/><g data-name="fire" data-frames="3"/>)");
	theatre.advance(1);
	EXPECT_EQ(theatre.untilNext(), never) << "A single frame plays without moving";

	game["fire"].play();
	EXPECT_LT(theatre.untilNext(), 42);
	game["fire"].stop();
	EXPECT_EQ(theatre.untilNext(), never);

	game["fire"].glide({.x = 9}, 0.5);
	EXPECT_LT(theatre.untilNext(), 42);
	stage::Timer timer = game.after(800, [] {});
	// 20 steps of 30 ms make 600 ms. The glide of half a second is over by then, and 200 of the
	// timer's 800 ms are left.
	for (int step = 0; step < 20; step++)
		theatre.advance(30);
	EXPECT_NEAR(theatre.untilNext(), 200, 1);
	timer.cancel();
	EXPECT_EQ(theatre.untilNext(), never);

	game["fire"].onEveryFrame([] {});
	EXPECT_LT(theatre.untilNext(), 42);
	// An empty action takes the old one away, so that the clip no longer asks for frames.
	game["fire"].onEveryFrame({});
	game["fire"].play();
	game["fire"].remove();
	EXPECT_EQ(theatre.untilNext(), never) << "Nobody sees it play";
}

TEST_F(StageTest, TimeEndsWithItsOwner)
{
	const Clip game = show(R"(<g data-name="a"/><g data-name="b"/>)", "data-frames=\"2\"");
	const Clip a = game["a"];
	const Clip b = game["b"];
	// 100 letters are too long to lie within the string object itself. They have memory of their
	// own, which is freed with the action that holds the copy.
	const std::string big(100, 'x');
	stage::Timer timer;
	// The action cancels its own timer and then still reads what it has captured, so the stage
	// must keep a running action alive until it returns.
	timer = game.every(10, [&, big, left = 2]() mutable {
		note("twice");
		if (--left == 0)
			timer.cancel();
		EXPECT_EQ(big.size(), 100U);
	});
	a.every(15, [&, a, big] {
		note("once");
		a.discard();
		EXPECT_EQ(big.size(), 100U);
	});
	// Both glides end after 50 ms, and as they move different axes the second doesn't replace the
	// first. The end of the first discards the clip, so the second must not report.
	b.glide({.x = 50}, 0.05, Ease::linear, [&, b] { note("there"), b.discard(); });
	b.glide({.y = 50}, 0.05, Ease::linear, [&] { note("too late"); });
	b.onEveryFrame([&, frames = 0]() mutable {
		if (++frames == 1)
			note("frame");
	});
	// In the step from 10 to 20 ms two timers are due. The one for 15 runs before the one for 20,
	// which puts "once" ahead of the second "twice".
	for (int step = 0; step < 20; step++)
		theatre.advance(10);
	EXPECT_EQ(news(), "twice once twice frame there");
}

TEST_F(StageTest, GlidesArriveAndGiveWayToNewerOnes)
{
	const Clip game = show(R"svg(<g data-name="slot" transform="translate(10 20)"/>)svg");
	const Clip slot = game["slot"];
	// From 10 to 110 in 100 ms: after half the time the slot is at 60.
	slot.glide({.x = 110, .y = 20}, 0.1, Ease::linear);
	theatre.advance(50);
	EXPECT_NEAR(slot.at().x, 60, 0.01);
	slot.glide({.x = 0}, 0.02, Ease::backOut);
	theatre.advance(20);
	EXPECT_EQ(slot.at().x, 0);
	// 120 ms have passed since the first glide began, so it would have reached 110 by now if the
	// newer one hadn't replaced it.
	theatre.advance(50);
	EXPECT_EQ(slot.at().x, 0) << "The older glide would have led elsewhere";

	slot.glide({.x = 100}, 0.1);
	slot.moveTo({7, 7});
	theatre.advance(150);
	EXPECT_EQ(slot.at().x, 7) << "Who puts it somewhere wants it there";
}

TEST_F(StageTest, PreferredLabelsShowFirst)
{
	// This comes before the movie is shown, as it decides on which frame a new clip starts. german
	// is the second label, hence frame 2; a clip without that label starts at 1.
	theatre.preferLabel("german");
	const Clip game = show(R"(<g data-name="title" data-labels="english german french"/><g data-name="box"/>)");
	EXPECT_EQ(game["title"].frame(), 2);
	EXPECT_EQ(game["box"].frame(), 1);
}

/// A room with all that may lie under a finger.
class Touches : public StageTest {
protected:
	void SetUp() override
	{
		// Later art lies above earlier art. The button covers 320 to 380 through the shift of its
		// group, and "under" and "over" share 650 to 700. The line of width 30 at height 300
		// reaches from 285 to 315. The half-transparent rectangles over the panel and over the
		// whole room must let fingers through.
		game = show(R"svg(
			<rect width="800" height="500" fill="red"/>
			<g data-name="spot"><circle cx="100" cy="100" r="40" fill-opacity="0"/></g>
			<g data-name="pale" opacity="0"><rect x="200" y="60" width="80" height="80"/></g>
			<g data-name="panel">
				<rect x="300" y="0" width="200" height="200"/>
				<g transform="translate(300 0)"><g data-name="button"><rect x="20" y="20" width="60" height="60"/></g></g>
				<g data-name="label" data-touch="no"><rect x="400" y="20" width="60" height="60"/></g>
				<rect x="300" y="0" width="200" height="200" fill="yellow" opacity="0.2"/>
			</g>
			<g data-name="under"><rect x="600" y="0" width="100" height="100"/></g>
			<g data-name="over"><rect x="650" y="0" width="100" height="100"/></g>
			<g data-name="thick" stroke="black" stroke-width="30"><path d="M0 300H200" fill="none"/></g>
			<rect width="800" height="500" fill="black" opacity="0.3"/>)svg");
	}

	Clip game;
};

TEST_F(Touches, GoToTheInnermostNamedClipWhoseShapeIsHit)
{
	const auto under = [this](Point at) { return theatre.touchedAt(at).name(); };
	// The point 130, 130 is 30 away from the middle of the spot in both directions, which is 42.4
	// in all. That is outside the radius of 40, though inside the square around the circle.
	const struct {
		Point at;
		const char *name;
		const char *why;
	} cases[] = {
		{{100, 100}, "spot", "Transparent art has a shape too"},
		{{130, 130}, "game", "A circle has no corners"},
		{{240, 100}, "pale", "So does art in a transparent group"},
		{{340, 40}, "button", "Light over a panel lets fingers through"},
		{{430, 40}, "panel", "A label is deaf"},
		{{480, 180}, "panel", ""},
		{{670, 40}, "over", "The upper one wins"},
		{{620, 40}, "under", ""},
		{{100, 310}, "thick", "Art is as thick as the group around it says"},
		{{100, 400}, "game", "Art without a name belongs to the clip around it"},
	};
	for (const auto &[at, name, why] : cases)
		EXPECT_EQ(under(at), name) << why;

	game["over"].hide();
	EXPECT_EQ(under({670, 40}), "under");
	game["panel"].touchAsOne(true);
	EXPECT_EQ(under({340, 40}), "panel");
	// Now neither the panel nor what is in it takes touches, so the finger reaches the game below.
	// Locked clips differ: they stop the finger, and nobody is touched.
	game["panel"].takeTouches(false);
	EXPECT_EQ(under({340, 40}), "game");
	game["under"].lockTouches(true);
	EXPECT_EQ(under({670, 40}), "") << "Nothing falls through what is locked";
	game["spot"].moveTo({300, 300});
	// The turn is about the clip's own origin. It takes the middle of the circle from 100, 100 to
	// -100, 100, and the move by 300 puts it at 200, 400.
	game["spot"].rotateTo(90);
	EXPECT_EQ(under({200, 400}), "spot");
}

TEST_F(Touches, AreHeardByWhomTheyConcern)
{
	for (const char *path : {"panel", "panel.button", "under"}) {
		const Clip clip = game[path];
		// Writes + for a press, - for a release and ! for a tap. The target follows in brackets
		// when it is another clip, and a question mark says that the touch was lost.
		const auto tell = [this, clip](const char *what) {
			return [this, clip, what](const Touch &touch) {
				note(clip.name() + what + (touch.target == clip ? "" : "(" + touch.target.name() + ")") +
					 (touch.lost ? "?" : ""));
			};
		};
		clip.onPress(tell("+"));
		clip.onRelease(tell("-"));
		clip.onTap(tell("!"));
	}
	game.onRelease([this] { note("game-"); });
	const Point button{340, 40};
	const Point panel{480, 180};
	const Point under{620, 40};

	// Actions run from the innermost clip outwards, and taps come after the releases. When the
	// finger slips off, the clips where it ends hear the release first, then the pressed ones that
	// haven't heard it yet, and there is no tap. The cases share one movie, so each has to undo
	// what it changes.
	const struct {
		const char *what;
		std::function<void()> happens;
		const char *heard;
	} cases[] = {
		{"A tap", [&] { theatre.press(button), theatre.release(button); },
			"button+ panel+(button) button- panel-(button) game- button! panel!(button)"},
		{"The finger slips off", [&] { theatre.press(button), theatre.release(under); },
			"button+ panel+(button) under- game- button-(under) panel-(under)"},
		{"The clip is hidden meanwhile",
			[&] {
				theatre.press(button);
				game["panel"].hide();
				theatre.release(button);
				game["panel"].show();
			},
			"button+ panel+(button) game- button-(game) panel-(game)"},
		{"The clip is locked meanwhile",
			[&] {
				theatre.press(under);
				// Locking ends the touch at once, and the release counts as lost. The next three
				// calls must then be heard by nobody.
				game["under"].lockTouches(true);
				theatre.release(under);
				theatre.press(under);
				theatre.release(under);
				game["under"].lockTouches(false);
			},
			"under+ under-? game-"},
		{"The finger is lost",
			[&] {
				theatre.press(under);
				theatre.lose();
				// The touch is over already, so the release that still arrives must not be heard a
				// second time.
				theatre.release(under);
			},
			"under+ under-? game-"},
		{"A second finger comes", [&] { theatre.press(under), theatre.press(panel), theatre.release(panel); },
			"under+ under-? game- panel+ panel- game- panel!"},
	};
	for (const auto &[what, happens, heard] : cases) {
		happens();
		EXPECT_EQ(news(), heard) << what;
	}
}

TEST_F(Touches, AreNotHeardByAnEmptyAction)
{
	const Clip spot = game["spot"];
	// The order matters: the second round has to silence the actions bound in the first.
	for (const stage::Action &action : {stage::Action([this] { note("heard"); }), stage::Action()}) {
		spot.onPress(action);
		spot.onTap(action);
		theatre.press({100, 100});
		theatre.release({100, 100});
		EXPECT_EQ(news(), action ? "heard heard" : "");
	}
}

TEST_F(Touches, DragClipsUntilTheFingerLeavesThem)
{
	const Clip under = game["under"];
	int released = 0;
	// The rectangle holds left, top, width and height, so x may run from -100 to 50.
	under.onPress([&] { under.drag(stage::Rect{-100, -100, 150, 200}); });
	// Ordinary releases count 1 and lost ones 10, so the sums below tell which kind came: 1, then
	// 11, then 21.
	under.onRelease([&](const Touch &touch) { released += touch.lost ? 10 : 1; });

	theatre.press({620, 40});
	theatre.move({630, 50});
	EXPECT_EQ(under.at().x, 10);
	theatre.move({700, 50});
	EXPECT_EQ(under.at().x, 50) << "Not out of its rectangle";
	theatre.release({620, 40});
	EXPECT_EQ(under.at().x, 0);
	theatre.move({630, 50});
	EXPECT_EQ(under.at().x, 0) << "The finger has left";
	EXPECT_EQ(released, 1);

	theatre.press({620, 40});
	under.lockTouches(true);
	theatre.move({630, 50});
	EXPECT_EQ(under.at().x, 0);
	EXPECT_EQ(released, 11);
	under.lockTouches(false);

	theatre.press({620, 40});
	under.remove();
	EXPECT_EQ(released, 21);
	// The finger is still down, but remove has ended the drag, and putting the clip back must not
	// take it up again.
	game.add(under);
	theatre.move({630, 50});
	EXPECT_EQ(under.at().x, 0);

	// This touch was lost with remove, so its release isn't counted. Nor does a discarded clip
	// hear of its release below, and the sum stays at 21.
	theatre.release({630, 50});
	theatre.press({620, 40});
	under.discard();
	theatre.move({630, 50});
	theatre.release({630, 50});
	EXPECT_EQ(released, 21);
}

TEST_F(Touches, EndADragWhereTheFingerLeavesTheStage)
{
	const Clip under = game["under"];
	// The finger goes 10 to the right, leaves the stage at the top and returns 20 to the right of
	// its start. Without a track the clip stays at 10, where it was let go. The track has no
	// height, so the clip can move sideways only.
	const struct {
		std::optional<stage::Rect> track;
		double comesBackTo;
		const char *why;
	} cases[] = {
		{{}, 10, "It is let go outside"},
		{stage::Rect{0, 0, 150, 0}, 20, "What runs along a track stays held, since a finger may stray from it"},
	};
	for (const auto &[track, comesBackTo, why] : cases) {
		under.moveTo({0, 0});
		under.onPress([under, track = track] { under.drag(track); });
		theatre.press({620, 40});
		theatre.move({630, 40});
		theatre.move({630, -1});
		theatre.move({640, 40});
		EXPECT_EQ(under.at().x, comesBackTo) << why;
		theatre.release({640, 40});
	}
}

TEST_F(Touches, AreInvitedByAHand)
{
	const Point button{340, 40};
	const Point panel{480, 180};
	const Point under{620, 40};
	// The game fills the whole room. Without the arrow its action would show a hand everywhere.
	game.onTap([] {}, stage::Pointer::arrow);
	EXPECT_FALSE(theatre.isHandAt(under)) << "Who hears of everything invites to nothing";
	game["under"].onPress([] {});
	EXPECT_TRUE(theatre.isHandAt(under));

	// With handInside the hand appears over the named clip within the panel, but not over the
	// panel's own art.
	game["panel"].onPress([] {}, stage::Pointer::handInside);
	EXPECT_TRUE(theatre.isHandAt(button));
	EXPECT_FALSE(theatre.isHandAt(panel));

	theatre.press(under);
	game["under"].drag();
	theatre.move(panel);
	EXPECT_TRUE(theatre.isHandAt(panel)) << "It holds something";
	// Letting go at the point where the drag began puts the clip back there, which the checks
	// below need.
	theatre.release(under);
	game["under"].lockTouches(true);
	EXPECT_FALSE(theatre.isHandAt(under));
	game["under"].lockTouches(false);
	game["under"].onPress(nullptr);
	EXPECT_FALSE(theatre.isHandAt(under));
}

TEST_F(Touches, MayChangeEverythingUnderTheFinger)
{
	const std::string big(100, 'x');
	// The action unbinds itself and discards the whole movie, and then still reads its captured
	// string. The stage must hold on to the action until it has returned, and the release
	// afterwards must cope with an empty stage.
	game["panel.button"].onPress([&, big] {
		game["panel.button"].onPress({});
		theatre.root().children().front().discard();
		note(big.substr(0, 1));
	});
	theatre.press({340, 40});
	theatre.release({340, 40});
	EXPECT_EQ(news(), "x");
	EXPECT_FALSE(game);
}

TEST_F(StageTest, TellsWhatLiesOnWhat)
{
	// The disc reaches to x = 100. The middle square is halved to 25 and starts at 80, 30, which
	// is 36 from the disc's centre and so within its radius of 50. A clip without art overlaps
	// nothing.
	const Clip game = show(R"svg(
		<g data-name="disc"><circle cx="50" cy="50" r="50" fill-opacity="0"/></g>
		<g data-name="middle" transform="translate(80 30) scale(.5)"><rect width="50" height="50"/></g>
		<g data-name="far" transform="translate(300 30)"><rect width="50" height="50"/></g>
		<g data-name="empty"/>)svg");
	const Clip disc = game["disc"];
	EXPECT_TRUE(disc.overlaps(game["middle"]));
	EXPECT_FALSE(disc.overlaps(game["far"]) || disc.overlaps(game["empty"]));
	EXPECT_NEAR(game["middle"].bounds().width, 25, 0.1);
}

TEST_F(StageTest, AThingIsWhereItShows)
{
	// The lines run far beyond the stage, but the hole shows them from 10 to 30 both ways. The
	// bounds may differ from that by 1. The wide rectangle of the letter is faded out on frame 1
	// and counts neither for bounds nor for touches there, unlike art that is merely drawn
	// transparent.
	const Clip game = show(R"svg(
		<defs><clipPath id="hole"><circle cx="20" cy="20" r="10"/></clipPath></defs>
		<g data-name="lattice"><g clip-path="url(#hole)" opacity="0.9">
			<path d="M-400 -400L500 500M500 -400L-400 500" stroke="black" stroke-width="4"/></g></g>
		<g data-name="letter" data-frames="2"><rect x="200" width="50" height="50"/>
			<rect x="200" width="300" height="50" data-fade="1 0; 2 1"/></g>)svg");
	const stage::Rect lattice = game["lattice"].bounds();
	EXPECT_TRUE(stage::Rect({9, 9, 22, 22}).holds(lattice) && lattice.holds({11, 11, 18, 18}));
	const Clip letter = game["letter"];
	EXPECT_NEAR(letter.bounds().width, 50, 0.1);
	EXPECT_FALSE(theatre.touchedAt({400, 20}));
	letter.goTo(2);
	EXPECT_NEAR(letter.bounds().width, 300, 0.1);
	EXPECT_EQ(theatre.touchedAt({400, 20}).name(), "letter");
}

/// Only one place of a huge shape is looked at, and it has to be the right one.
TEST_F(StageTest, WhatIsLargerThanTheStageIsTouchedByItsShape)
{
	// The inner square runs the other way round than the outer one, which makes it a hole by SVG's
	// usual fill rule. The points at 98 and 202 lie 2 beside its edges, so a coarse copy of the
	// shape would give wrong answers.
	const Clip game = show(R"svg(
		<g data-name="behind"><rect width="800" height="500"/></g>
		<g data-name="wall"><path d="M-400 -300H1200V900H-400ZM100 100V200H200V100Z" fill-opacity="0"/></g>)svg");
	ASSERT_TRUE(game["wall"]);
	EXPECT_EQ(theatre.touchedAt({150, 150}).name(), "behind");
	for (const stage::Point at : {stage::Point{98, 150}, {202, 150}, {150, 98}, {700, 400}})
		EXPECT_EQ(theatre.touchedAt(at).name(), "wall") << at.x << ' ' << at.y;
}

TEST_F(StageTest, MoviesMoveThingsUnlessCodeDoes)
{
	// The movement is added to the lid's own shift by 100. Frame 3 lies halfway between 2 and 4,
	// so the lid is at 100 + 30 there and at 100 + 60 on frame 4.
	const Clip game = show(R"svg(<g data-name="lid" transform="translate(100 100)"
		data-move="2 translate(0 0) rotate(0); 4 translate(60 0) rotate(90)" data-on="1-4"/>)svg");
	EXPECT_EQ(game.frames(), 4);
	const Clip lid = game["lid"];
	const auto place = [&] { return lid.toStage(lid.at()); };
	EXPECT_NEAR(place().x, 100, 0.01);
	game.goTo(3);
	EXPECT_NEAR(place().x, 130, 0.01);
	game.goTo(4);
	EXPECT_NEAR(place().x, 160, 0.01);
	EXPECT_NEAR(lid.rotation(), 90, 0.01);
	// From here on the place belongs to code: going back to frame 2 would otherwise put the lid at
	// 100 again.
	lid.moveTo({5, 5});
	game.goTo(2);
	EXPECT_NEAR(place().x, 5, 0.01);
}

TEST_F(StageTest, TextsSayWhatTheyAreTold)
{
	const Clip game = show(R"(<g font-size="20"><text data-name="coins" x="10" y="50">140</text>
		<text data-name="tight" x="10" y="90" data-width="60">Hello</text></g>)");
	const Clip coins = game["coins"];
	EXPECT_EQ(coins.text(), "140");
	const double width = coins.bounds().width;
	// The signs that mean something in SVG have to come back as they were given, as plain letters
	// and not as markup.
	coins.setText("1400 & <more>");
	EXPECT_EQ(coins.text(), "1400 & <more>");
	EXPECT_GT(coins.bounds().width, width);
	coins.setText("");
	EXPECT_EQ(coins.text(), "");

	const Clip tight = game["tight"];
	// Words that are too wide are made to fit the 60 that data-width allows, whether they are far
	// too long or just a little.
	for (const char *words : {"A very long word that has no room", "a bit too wide"}) {
		tight.setText(words);
		EXPECT_NEAR(tight.bounds().width, 59, 3) << words;
	}
}

TEST(Stage, TheSameSeedMeansTheSameChance)
{
	stage::Stage one(7);
	stage::Stage other(7);
	bool ends[2] = {};
	for (int roll = 0; roll < 200; roll++) {
		const int face = one.random(1, 6);
		EXPECT_EQ(face, other.random(1, 6));
		EXPECT_TRUE(face >= 1 && face <= 6);
		// Both ends of the range must turn up within 200 rolls, so 1 and 6 belong to it. As the
		// seed is fixed, the outcome doesn't change from run to run.
		ends[0] |= face == 1;
		ends[1] |= face == 6;
	}
	EXPECT_TRUE(ends[0] && ends[1]);
}
