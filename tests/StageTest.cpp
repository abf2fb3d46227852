#include "stage/Stage.h"
#include "stage/Movie.h"
#include "stage/Painter.h"

#include <cairo.h>
#include <gtest/gtest.h>

#include <cmath>

using namespace stage;

namespace {

std::shared_ptr<const Movie> movie(const std::string &content)
{
	return Movie::read("<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 800 500'>" + content + "</svg>");
}

std::string box(const std::string &attributes = "")
{
	return "<rect width='100' height='100' " + attributes + "/>";
}

class StageTest : public testing::Test {
protected:
	Clip show(const std::string &content)
	{
		const Clip clip = stage.make(movie(content));
		stage.root().add(clip);
		return clip;
	}

	void tap(Point place)
	{
		stage.press(place);
		stage.release(place);
	}

	/// Something that writes down its name.
	Action noting(const std::string &name)
	{
		return [this, name] { heard += name + ' '; };
	}

	Stage stage{1};
	std::string heard;
};

}

TEST_F(StageTest, HooksRunWhenTheirFrameComesToBeShown)
{
	const Clip clip = show("<g data-name='door' data-frames='5' data-labels='open:3'/>")["door"];
	clip.onFrame("open", noting("open"));
	clip.goTo(3);
	clip.goTo(3);
	EXPECT_EQ(heard, "open ") << "a frame that is shown already isn't shown again";

	clip.onFrame(3, noting("late"));
	EXPECT_EQ(heard, "open late ") << "a hook bound to the shown frame runs on that showing";

	heard.clear();
	clip.onFrame(1, [&] {
		heard += "one ";
		clip.goTo(4);
		heard += "after ";
	});
	clip.onFrame(4, [&] {
		heard += "four ";
		clip.goTo(5);
	});
	clip.onFrame(5, noting("five"));
	clip.goTo(1);
	EXPECT_EQ(heard, "one after four five ") << "a scene change inside a hook waits for the hook to end";
}

TEST_F(StageTest, ScenesAreNewAtEachEntryAndStayWhileTheirFramesLast)
{
	const Clip level =
		show("<g data-name='level' data-labels='start a b c'><g data-on='2-3'><g data-name='bar' "
			 "data-frames='2'/></g><g data-on='2'><g data-name='dial' data-frames='9'/></g></g>")["level"];
	level.goTo("a");
	const Clip bar = level["bar"];
	const Clip dial = level["dial"];
	bar.goTo(2);
	dial.goTo(7);
	dial.after(10, noting("timer"));
	dial.glide({.x = 50}, 0.01, Ease::linear, noting("glide"));

	level.goTo("b");
	EXPECT_EQ(bar.frame(), 2) << "the bar spans both scenes";
	EXPECT_FALSE(dial) << "the dial went with its scene";
	stage.advance(100);
	EXPECT_EQ(heard, "") << "what a clip started ends with it";

	level.goTo("a");
	EXPECT_EQ(level["dial"].frame(), 1);
	dial.goTo(3);
	EXPECT_EQ(dial.frame(), 0) << "a clip that is gone takes every call";
}

TEST_F(StageTest, TouchesGoToTheInnermostThingThatHearsThem)
{
	const std::string at = "transform='translate(200 0)'";
	const Clip scene =
		show("<g data-name='panel'>" + box("fill-opacity='0'") + "<g data-name='button'>" + box() +
			 "</g><g data-name='words' data-touch='no'>" + box() + "</g>" + box("opacity='.5'") +
			 "</g><g data-name='slot' " + at + ">" + box() + "<g data-name='item'>" + box() + "</g></g>");
	for (const char *name : {"panel", "panel.button", "slot", "slot.item"})
		scene[name].onPress(
			[this, name](const Touch &touch) { heard += std::string(name) + '<' + touch.target.name() + ' '; });

	tap({50, 50});
	EXPECT_EQ(heard, "panel.button<button panel<button ") << "through words and light, and up to the panel";
	scene["panel.button"].hide();
	heard.clear();
	tap({50, 50});
	EXPECT_EQ(heard, "panel<panel ") << "hidden things hear nothing; a clear shape does";

	scene["slot"].touchAsOne(true);
	heard.clear();
	tap({250, 50});
	EXPECT_EQ(heard, "slot<slot ");

	scene.lockTouches(true);
	heard.clear();
	tap({250, 50});
	EXPECT_EQ(heard, "") << "locked, and nothing behind it is reached";
}

TEST_F(StageTest, WhoeverHeardThePressHearsTheRelease)
{
	const Clip scene = show("<g data-name='room'><g data-name='item'>" + box() + "</g></g>");
	const Clip item = scene["room.item"];
	std::vector<bool> releases;
	scene["room"].onRelease([&](const Touch &touch) { releases.push_back(touch.lost); });
	item.onTap(noting("tap"));
	item.onPress([item] { item.drag(Rect{0, 0, 60, 0}); });

	stage.press({50, 50});
	stage.move({400, 300});
	EXPECT_EQ(item.at().x, 60) << "the drag stays in its bounds";
	EXPECT_EQ(item.at().y, 0);
	item.hide();
	stage.release({400, 300});
	EXPECT_EQ(releases, std::vector{false});
	EXPECT_EQ(heard, "") << "released elsewhere is no tap";

	item.show();
	item.moveTo({0, 0});
	tap({50, 50});
	EXPECT_EQ(heard, "tap ");

	stage.press({50, 50});
	stage.lose();
	stage.press({50, 50});
	scene.lockTouches(true);
	EXPECT_EQ(releases, (std::vector{false, false, true, true})) << "a lost finger and a lock let go of what is held";
}

TEST_F(StageTest, TimePassesInOrder)
{
	const Clip clip = show("<g data-name='film' data-frames='4'/>")["film"];
	EXPECT_TRUE(std::isinf(stage.untilNext())) << "a still stage needs no time";

	for (int frame = 1; frame <= 4; ++frame)
		clip.onFrame(frame, noting(std::to_string(frame)));
	clip.onFrame(4, [&] {
		heard += "4 ";
		clip.stop();
	});
	heard.clear();
	clip.playFrom(2);
	stage.advance(1000);
	EXPECT_EQ(heard, "2 3 4 ") << "no frame is left out after a stall";

	heard.clear();
	Timer called;
	Timer calledOff = clip.after(50, noting("never"));
	called = clip.every(100, [&] {
		heard += "tick ";
		if (heard.size() > 10)
			called.cancel();
	});
	clip.after(150, noting("once"));
	calledOff.cancel();
	stage.advance(1000);
	EXPECT_EQ(heard, "tick once tick ");

	clip.glide({.x = 100, .rotation = 90}, 1);
	stage.advance(500);
	EXPECT_NEAR(clip.at().x, 75, 0.01) << "glides slow down towards their end";
	stage.advance(500.1);
	EXPECT_EQ(clip.at().x, 100);
	EXPECT_EQ(clip.rotation(), 90);
	EXPECT_TRUE(std::isinf(stage.untilNext()));
}

TEST_F(StageTest, ClipsOpenOnTheChosenLanguage)
{
	stage.preferLabel("greek");
	const Clip scene = show("<text data-name='coins'>0</text><g data-name='play' data-labels='english greek'/>");
	EXPECT_EQ(scene["play"].frame(), 2);
	scene["coins"].setText("a < b");
	EXPECT_EQ(scene["coins"].text(), "a < b");
	scene["missing.child"].setText("nothing happens");
}

TEST_F(StageTest, KnowsWhereThingsMeet)
{
	const Clip scene = show("<g data-name='ring'><path d='M0 0H100V100H0ZM20 20V80H80V20Z'/></g><g data-name='pea' "
							"transform='translate(45 45)'><circle r='5'/></g>");
	EXPECT_TRUE(scene["ring"].overlaps(scene["pea"])) << "their boxes do";
	EXPECT_FALSE(scene["ring"].touches(scene["pea"])) << "but the pea lies in the hole";
	scene["pea"].moveTo({10, 50});
	EXPECT_TRUE(scene["ring"].touches(scene["pea"]));
}

TEST_F(StageTest, DrawsOnlyWhatHasChanged)
{
	const Clip scene =
		show("<rect width='800' height='500' fill='#000'/><g data-name='lamp'>" + box("fill='#fff'") + "</g>");
	Painter painter(stage, 400, 250);
	auto brightness = [&](int x, int y) {
		const unsigned char *data = cairo_image_surface_get_data(painter.picture());
		return int(data[y * cairo_image_surface_get_stride(painter.picture()) + 4 * x]);
	};
	EXPECT_TRUE(painter.paint());
	EXPECT_FALSE(painter.paint());
	EXPECT_EQ(brightness(25, 25), 255);
	scene["lamp"].moveTo({300, 300});
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(brightness(25, 25), 0);
	EXPECT_EQ(brightness(175, 175), 255) << "the stage is stretched to the screen";
}

TEST(MovieTest, RefusesWhatIsNoMovie)
{
	const std::pair<std::string, std::string> cases[] = {
		{"", "nothing"},
		{"<svg><g data-name='door'>", "cut short"},
		{"<html/>", "no SVG"},
		{"<svg><image href='http://elsewhere.example/a.png'/></svg>", "refers to something outside"},
		{"<svg><defs><g id='a'><use href='#b'/></g><g id='b'><use href='#a'/></g></defs></svg>", "holds itself"},
		{std::string(65 << 20, ' '), "far too large"},
	};
	for (const auto &[document, fault] : cases)
		EXPECT_THROW(Movie::read(document), MovieError) << fault;
}

TEST(MovieTest, BringsItsSounds)
{
	const auto withSound = movie("<metadata><sound name='click'>T2dnUw==</sound></metadata>");
	ASSERT_TRUE(withSound->sound("click"));
	EXPECT_EQ(*withSound->sound("click"), "OggS");
	EXPECT_FALSE(withSound->sound("clack"));
}
