/*
 * Paints a stage into a cairo picture and compares single points of it, or the whole picture, with
 * what should be seen there. The fixture puts one movie on the stage; a test changes its clips,
 * calls paint() and looks at the picture. What paint() returns matters as much as the colours: it
 * tells whether there was anything to draw anew. Several tests therefore paint twice, or change
 * something hidden, and expect false.
 */
#include "stage/Painter.h"
#include "stage/Movie.h"
#include "stage/Stage.h"

#include <cairo.h>
#include <gtest/gtest.h>

using stage::Clip;

/// Paints a dark room with a few things in it, at half its size.
class PainterTest : public testing::Test {
protected:
	PainterTest()
	{
		theatre.root().add(theatre.make(stage::Movie::read(R"svg(<svg xmlns="http://www.w3.org/2000/svg">
			<g data-name="game" data-frames="3">
				<rect width="800" height="500" fill="#000"/>
				<g data-name="lamp"><rect width="100" height="100" fill="#fff"/></g>
				<g data-name="pane" transform="translate(500 200)"><rect width="100" height="100" fill-opacity="0"/></g>
				<g data-on="2" data-name="red"><rect x="200" width="100" height="100" fill="#f00"/></g>
				<g data-name="panel" transform="translate(400 0)"><rect width="100" height="100" fill="#00f"/>
					<rect width="100" height="50" fill="#f00"/></g>
				<g data-name="clock" data-frames="2" data-move="1 translate(0 0)"/>
				<g data-move="1 translate(600 0); 3 translate(600 0) scale(.001 1)"><rect width="80" height="80" fill="#fff"/></g>
				<g data-name="tilted" transform="translate(700 300) rotate(45)"><rect width="100" height="20" fill="#fff"/></g>
				<g data-name="veil" transform="translate(200 470)"><g opacity=".5">
					<rect x="-100" y="-20" width="1200" height="40" fill="#fff"/></g></g>
				<defs><clipPath id="pane"><rect x="100" y="200" width="50" height="50"/></clipPath></defs>
				<g data-on="3" clip-path="url(#pane)" opacity=".5"><rect y="200" width="300" height="50" fill="#fff"/></g>
			</g></svg>)svg")));
		// The movie is the first thing on the root, and its clip "game" holds all the others.
		// Tests that add movies of their own put them behind it in the list.
		game = theatre.root().children().front()["game"];
	}

	/// The colour at a place of the stage, as 0xRRGGBB.
	unsigned at(double x, double y)
	{
		// Halving fits a picture of 400 by 250, where at(50, 50) reads pixel 25, 25. After a
		// resize to another size the arguments are no longer places of the stage, merely twice the
		// pixel's numbers.
		const unsigned char *data = cairo_image_surface_get_data(painter.picture());
		const unsigned char *pixel =
			data + int(y / 2) * cairo_image_surface_get_stride(painter.picture()) + 4 * int(x / 2);
		// In memory the bytes run blue, green, red on a little-endian machine.
		return unsigned(pixel[2] << 16 | pixel[1] << 8 | pixel[0]);
	}

	/// The colours of a whole picture, without the byte of each that means nothing.
	static std::vector<unsigned> colours(const stage::Painter &painter)
	{
		cairo_surface_t *picture = painter.picture();
		const auto *data = reinterpret_cast<const unsigned *>(cairo_image_surface_get_data(picture));
		// The stride is in bytes, so a quarter of it is the number of pixels in a row.
		const int count = cairo_image_surface_get_stride(picture) / 4 * cairo_image_surface_get_height(picture);
		std::vector<unsigned> colours(data, data + count);
		for (unsigned &colour : colours)
			colour &= 0xFFFFFF;
		return colours;
	}

	// Members are made in this order, and the painter needs the stage, so the stage must stay
	// first. The movie is added in the constructor's body, when the painter already exists.
	stage::Stage theatre{1};
	stage::Painter painter{theatre, 400, 250};
	Clip game;
};

TEST_F(PainterTest, DrawsOnlyWhatHasChanged)
{
	EXPECT_TRUE(painter.paint());
	EXPECT_FALSE(painter.paint());
	EXPECT_EQ(at(50, 50), 0xFFFFFFu);
	// The tilted bar starts at 700, 300. Turned back by 45 degrees, this point lies about 49.5
	// along it and 9.9 across, in the middle of its 100 by 20.
	EXPECT_EQ(at(728, 342), 0xFFFFFFu);

	game["lamp"].moveTo({300, 300});
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(at(50, 50), 0u);
	EXPECT_EQ(at(350, 350), 0xFFFFFFu);

	game["lamp"].hide();
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(at(350, 350), 0u);
	game["lamp"].moveTo({0, 0});
	EXPECT_FALSE(painter.paint()) << "Nobody sees it move";

	game.goTo(2);
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(at(250, 50), 0xFF0000u);
	game.goTo(3);
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(at(250, 50), 0u);
}

TEST_F(PainterTest, LeavesNoHairlineOfADoorThatHasOpened)
{
	painter.paint();
	EXPECT_EQ(at(600, 40), 0xFFFFFFu);
	// On frame 3 the door is 80 * .001 = 0.08 wide, which is 0.04 of a pixel here. Drawn with
	// smooth edges it would still leave a faint grey line, so the point must be entirely black.
	game.goTo(3);
	painter.paint();
	EXPECT_EQ(at(600, 40), 0u);
}

TEST_F(PainterTest, FollowsTheOrderOfClips)
{
	// The panel comes later in the movie and so covers the lamp. The point lies in its lower half,
	// which is blue.
	game["panel"].moveTo({0, 0});
	painter.paint();
	EXPECT_EQ(at(50, 75), 0x0000FFu);
	game["lamp"].toTop();
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(at(50, 75), 0xFFFFFFu);
}

TEST_F(PainterTest, ShowsWhatLayUnderACoverAsItIsNow)
{
	const Clip cover = theatre.make(stage::Movie::read(
		"<svg xmlns='http://www.w3.org/2000/svg'><rect width='800' height='500' fill='#0f0'/></svg>"));
	theatre.root().add(cover);
	painter.paint();
	// The lamp moves beneath the cover, so nothing that can be seen changes and paint() returns
	// false. The painter must still remember the move: once the cover is hidden, both the old
	// place and the new one have to be right.
	game["lamp"].moveTo({300, 300});
	EXPECT_FALSE(painter.paint());
	EXPECT_EQ(at(350, 350), 0x00FF00u);
	cover.hide();
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(at(350, 350), 0xFFFFFFu);
	EXPECT_EQ(at(50, 50), 0u);
}

TEST_F(PainterTest, ShowsAPictureThatStandsAlone)
{
	theatre.root().add(theatre.make(stage::Movie::read(R"svg(<svg xmlns="http://www.w3.org/2000/svg">
		<image width="100" height="100" preserveAspectRatio="none" href="data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR4nGNg+M8AAAICAQB7CYF4AAAAAElFTkSuQmCC"/></svg>)svg")));
	painter.paint();
	EXPECT_EQ(at(50, 50), 0x00FF00u);
}

TEST_F(PainterTest, SurvivesAMaskAtTheVeryEdgeAndShowsLinesWithoutHeight)
{
	// The slide lies wholly to the left of the stage. The line has a box of no height, and only
	// its stroke, from 396 to 404, can be seen; a painter that skipped empty boxes would lose it.
	theatre.root().add(theatre.make(stage::Movie::read(R"svg(<svg xmlns="http://www.w3.org/2000/svg">
		<defs><mask id="all"><rect width="100" height="100" fill="#fff"/></mask></defs>
		<g data-name="slide" transform="translate(-151 0)"><g mask="url(#all)"><rect width="100" height="100"/></g></g>
		<g data-name="line"><path d="M100 400H300" stroke="#0f0" stroke-width="8"/></g></svg>)svg")));
	// At this size, rounding finds a point of the picture between two equal numbers.
	stage::Painter(theatre, 1088, 680).paint();
	painter.paint();
	EXPECT_EQ(at(200, 400), 0x00FF00u);
}

TEST_F(PainterTest, FadesClips)
{
	game["panel"].glide({.alpha = 0.5}, 0.01);
	// The glide is over by then, and half of the blue on black gives 128.
	theatre.advance(20);
	painter.paint();
	EXPECT_NEAR(at(450, 75), 128, 2);
}

TEST_F(PainterTest, DrawsSeeThroughGroupsOnAllSidesOfTheirMiddle)
{
	painter.paint();
	// The group has its origin at 200, 470 and its bar reaches from 100 to 1300 and from 450 to
	// 490. The points lie to the left and right of that origin, above and below it, and close to
	// the edge of the stage.
	for (double x : {110, 300, 790})
		for (double y : {455, 485})
			EXPECT_NEAR(at(x, y) & 0xFF, 128, 2) << x << ' ' << y;
}

TEST_F(PainterTest, DrawsSymbolsAsLargeAsTheStage)
{
	theatre.root().add(theatre.make(stage::Movie::read(R"svg(<svg><symbol id="sun" viewBox="0 0 10 10">
		<circle cx="5" cy="5" r="4" fill="#fff"/></symbol><use href="#sun"/></svg>)svg")));
	painter.paint();
	// Ten units fit into the height of 500, so the symbol is scaled by 50 and centred. The circle
	// then has its middle at 400, 250 and a radius of 200, and both points lie 20 inside its rim.
	EXPECT_EQ(at(220, 250), 0xFFFFFFu);
	EXPECT_EQ(at(580, 250), 0xFFFFFFu);
}

TEST_F(PainterTest, CutsOutWhatComesAndGoes)
{
	game.goTo(3);
	painter.paint();
	EXPECT_EQ(at(50, 225), 0u);
	// The cut leaves 100 to 150 of a white bar that is 300 wide. If the opacity were applied
	// twice, this would be about 0x40.
	EXPECT_NEAR(at(125, 225) & 0xFF, 0x80, 1) << "See-through, and that only once";
	EXPECT_EQ(at(175, 225), 0u);
}

TEST_F(PainterTest, KeepsThingsSharpWhileOthersMove)
{
	// Something has to keep playing, since the test is about things drawn beside a movement.
	game["clock"].play();
	painter.paint();
	// This is 0.4 of a pixel. Unless it is rounded to a whole one, the first column would be a
	// mixture of white and black.
	game["lamp"].moveTo({0.8, 0});
	painter.paint();
	EXPECT_EQ(at(0, 50), 0xFFFFFFu) << "It lies on whole pixels";

	game["lamp"].scaleTo(1.3, 1.3);
	painter.paint();
	theatre.advance(50);
	EXPECT_TRUE(painter.paint()) << "What was stretched for a moment is drawn anew";
	EXPECT_EQ(at(128, 50), 0xFFFFFFu);
	// The lamp is now 130 wide, which is 65 pixels. 128 falls on pixel 64, the last white one, and
	// 131 on pixel 65.
	EXPECT_EQ(at(131, 50), 0u);
	theatre.advance(50);
	// The clock still plays, but it has nothing in it to be seen, so there is nothing to paint.
	EXPECT_FALSE(painter.paint());
}

TEST_F(PainterTest, LetsClipsGlow)
{
	game["lamp"].moveTo({100, 100});
	painter.paint();
	// This is 4 outside the lamp's left edge, which is at 100.
	EXPECT_EQ(at(96, 150), 0u);
	game["lamp"].glow({.colour = 0x00FF00, .alpha = 1, .blur = 20});
	painter.paint();
	const unsigned halo = at(96, 150);
	EXPECT_GT(halo >> 8 & 0xFF, 60u);
	// The halo has neither red nor blue in it, only the green of the glow.
	EXPECT_EQ(halo & 0xFF00FF, 0u);
	EXPECT_EQ(at(150, 150), 0xFFFFFFu);
	game["lamp"].noGlow();
	painter.paint();
	EXPECT_EQ(at(96, 150), 0u);
}

TEST_F(PainterTest, LetsClipsGlowInwardsHoweverTransparentTheyAre)
{
	stage::Glow glow = {.colour = 0xFF0000, .blur = 20, .strength = 2, .isInner = true};
	game["lamp"].glow(glow);
	game["pane"].glow(glow);
	painter.paint();
	// Red over white takes away green and blue, so both of these must be low just inside the edge.
	EXPECT_LT(at(98, 50) & 0xFFFF, 0x4040u) << "It lies on the lamp";
	EXPECT_EQ(at(50, 50), 0xFFFFFFu);
	EXPECT_EQ(at(102, 50), 0u);
	// The pane has no visible fill and lies on black, so what is red here comes from the glow
	// alone.
	const unsigned edge = at(500, 250);
	EXPECT_GT(edge, 0xC00000u);
	EXPECT_EQ(edge & 0xFFFF, 0u);
	EXPECT_EQ(at(550, 250), 0u);
	EXPECT_EQ(at(498, 250), 0u);

	glow.strength = 1;
	game["pane"].glow(glow);
	painter.paint();
	// Half the strength gives half the red. That can be seen only because the edge stays below
	// full red at strength 2.
	EXPECT_NEAR(at(500, 250) >> 16, (edge >> 16) / 2, 1);
}

TEST_F(PainterTest, StretchesTheStageToAnyWindow)
{
	painter.paint();
	painter.resize(200, 500);
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(cairo_image_surface_get_height(painter.picture()), 500);
	// Width and height are scaled differently here, so at() won't do. The lamp is 25 pixels wide
	// and 100 high; row 90 crosses it, pixel 20 is inside and pixel 30 is not.
	const unsigned char *row =
		cairo_image_surface_get_data(painter.picture()) + 90 * cairo_image_surface_get_stride(painter.picture());
	EXPECT_EQ(row[4 * 20], 255);
	EXPECT_EQ(row[4 * 30], 0);
}

/// Whatever was drawn before for nearly the same size, all that rests fits to the point.
TEST_F(PainterTest, ShowsWhatRestsAsIfItHadAlwaysBeenThere)
{
	const auto expectAsNew = [this](int width, int height, const char *when) {
		painter.resize(width, height);
		painter.paint();
		stage::Painter fresh(theatre, width, height);
		fresh.paint();
		// Compared within EXPECT_TRUE, so that a failure doesn't print more than a million
		// numbers.
		EXPECT_TRUE(colours(painter) == colours(fresh)) << when;
	};
	expectAsNew(1600, 1000, "at first");
	expectAsNew(1602, 1001, "in a window that is a little larger");
	expectAsNew(1600, 999, "in a window that is a little smaller");

	// At this width the panel is 200 pixels wide and grows by 0.3 of a pixel, little enough that
	// an older drawing might pass for the right one.
	game["panel"].scaleTo(1.0015, 0.9985);
	expectAsNew(1600, 999, "after it has grown a little");
	game["clock"].play();
	game["panel"].glide({.x = 390.3, .scaleX = 1.009, .scaleY = 1.008}, 0.1);
	// The steps add up to twice the length of the glide, so the panel is at rest at the end while
	// the clock goes on.
	for (int step = 0; step < 20; ++step) {
		theatre.advance(10);
		painter.paint();
	}
	expectAsNew(1600, 999, "after it has come to rest beside something that still plays");
}

TEST_F(PainterTest, ShowsEverythingAfterAMuchLargerWindow)
{
	painter.resize(1600, 1000);
	painter.paint();
	painter.resize(100, 63);
	// This reads pixel 55, 9 of 100 by 63, which is about 440, 71 on the stage: the blue half of
	// the panel.
	EXPECT_EQ(at(110, 18), 0x0000FFu) << "Until it is painted anew, the old picture fills the window";
	EXPECT_TRUE(painter.paint());
	EXPECT_EQ(at(10, 10), 0xFFFFFFu);
	EXPECT_EQ(at(110, 18), 0x0000FFu);
}

TEST_F(PainterTest, LeavesItToAHugeWindowToStretchThePicture)
{
	painter.resize(7680, 4320);
	EXPECT_TRUE(painter.paint());
	const int width = cairo_image_surface_get_width(painter.picture());
	const int height = cairo_image_surface_get_height(painter.picture());
	EXPECT_LE(width * height, 3840 * 2400);
	EXPECT_NEAR(double(width) / height, 16.0 / 9, 0.01);
	// The same size again is no change, even though the picture is smaller than the window that
	// was asked for.
	EXPECT_FALSE(painter.resize(7680, 4320));
	EXPECT_TRUE(painter.resize(3840, 2160));
	EXPECT_EQ(cairo_image_surface_get_width(painter.picture()), 3840);
}

/// A scene of many layers, each as large as the screen and transparent but for a band of its own.
static std::string layers(const char *frame, const char *colour)
{
	// Each band is 500 / 20 = 25 high, so the twenty together fill the stage, and a layer that is
	// left out shows as a gap.
	constexpr int count = 20;
	std::string scene = std::string("<g data-on='") + frame + "'>";
	for (int layer = 0; layer < count; ++layer)
		scene += "<g data-name='layer'><rect width='800' height='500' fill-opacity='0'/><rect y='" +
				 std::to_string(layer * 500 / count) + "' width='800' height='25' fill='" + colour + "'/></g>";
	return scene + "</g>";
}

TEST_F(PainterTest, ShowsAllOfAFullSceneAfterAnother)
{
	const Clip scenes =
		theatre.make(stage::Movie::read("<svg xmlns='http://www.w3.org/2000/svg'><g data-name='play' data-frames='2'>" +
										layers("1", "#0f0") + layers("2", "#f00") + "</g></svg>"));
	theatre.root().add(scenes);
	const Clip play = scenes["play"];
	for (const int frame : {1, 2, 1, 2}) {
		play.goTo(frame);
		painter.paint();
		// Starts in the middle of the first band and goes on from middle to middle.
		for (int y = 12; y < 500; y += 25)
			EXPECT_EQ(at(400, y), frame == 1 ? 0x00FF00u : 0xFF0000u) << "in scene " << frame << " at " << y;
	}
}

TEST_F(PainterTest, DrawsAheadWithoutChangingAnything)
{
	painter.paint();
	game.onFrame(2, [] { FAIL() << "Nobody is there yet"; });
	// The function gets a ghost that is already on frame 2, which is why "red" exists there. What
	// is done to the ghost must not reach the game, whose own frame 2 would set off the failure
	// above.
	painter.prepare(game, 2, true, [](const Clip &ghost) {
		EXPECT_TRUE(ghost["red"]);
		ghost["lamp"].hide();
		ghost["clock"].goTo(2);
	});
	EXPECT_EQ(game.frame(), 1);
	EXPECT_FALSE(game["red"]);
	EXPECT_TRUE(game["lamp"].visible());
	EXPECT_EQ(game["clock"].frame(), 1);
	EXPECT_FALSE(painter.paint());
}

/// It needs seconds, and a machine that is slower or has a larger window needs many more.
TEST_F(PainterTest, DrawsWhatTakesLongInTheEnd)
{
	std::string glow;
	for (int light = 0; light < 130; ++light)
		glow += "<rect width='800' height='500' fill='url(#light)'/>";
	theatre.root().add(theatre.make(stage::Movie::read(
		"<svg xmlns='http://www.w3.org/2000/svg'><defs><radialGradient id='light'><stop stop-color='#0f0'/>"
		"</radialGradient></defs>" +
		glow + "</svg>")));
	painter.resize(1600, 1000);
	// With a limit of time, paint() may return false with work left over, and isWaiting() tells
	// that from having nothing to do. Without the ASSERT, a painter that gave up would keep this
	// loop running without end.
	while (!painter.paint(stage::Painter::Time(50)))
		ASSERT_TRUE(painter.isWaiting());
	EXPECT_EQ(at(50, 50), 0x00FF00u);
}
