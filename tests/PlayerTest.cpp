/*
 * Builds a small room from SVG text and lets a script's player tap in it by name, checking which
 * thing gets the touch or what the refusal says. SetUp puts the room on the stage and has its
 * things write their names to tapped; obstacleTo turns a thrown Obstacle into text, or an empty
 * string where the tap went through.
 */
#include "script/Player.h"
#include "stage/Movie.h"

#include <gtest/gtest.h>

using script::Obstacle;

/// A small room: a chest behind a curtain, a lamp beside it, and two boxes with a lid each.
class PlayerTest : public testing::Test {
protected:
	void SetUp() override
	{
		const auto movie = stage::Movie::read(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 500">
			<g data-name="chest"><rect x="100" y="100" width="100" height="100"/></g>
			<g data-name="curtain"><rect x="90" y="90" width="80" height="200"/></g>
			<g data-name="lamp" data-touch="no"><rect x="300" y="100" width="50" height="50"/></g>
			<g data-name="ghost" display="none"><rect x="400" y="100" width="50" height="50"/></g>
			<g data-name="red"><g data-name="lid"><rect x="500" y="100" width="50" height="50"/></g></g>
			<g data-name="blue"><g data-name="lid"><rect x="600" y="100" width="50" height="50"/></g></g>
		</svg>)");
		room = stage.make(movie);
		stage.root().add(room);
		for (const char *name : {"chest", "curtain", "lamp", "ghost", "red.lid", "blue.lid"})
			room[name].onTap([this, name] { tapped = name; });
	}

	std::string obstacleTo(const std::string &name)
	{
		try {
			player.tap(name);
			return "";
		} catch (const Obstacle &obstacle) {
			return obstacle.what();
		}
	}

	stage::Stage stage{1};
	stage::Clip room;
	// Time for the player passes only as the stage is advanced, so no test really waits. The stage
	// is declared before the player because the player is built with it.
	script::Player player{stage, [this](double milliseconds) { stage.advance(milliseconds); }};
	std::string tapped;
};

TEST_F(PlayerTest, TouchesThingsWhereTheyShow)
{
	// The chest spans 100 to 200 and the curtain 90 to 170, so a touch in the middle, at 150,
	// would hit the curtain.
	player.tap("chest");
	EXPECT_EQ(tapped, "chest") << "Only its right edge isn't behind the curtain";
	player.tap("blue.lid");
	EXPECT_EQ(tapped, "blue.lid");
	player.tap("red");
	EXPECT_EQ(tapped, "red.lid");
}

TEST_F(PlayerTest, SaysWhatLiesInTheWay)
{
	EXPECT_EQ(obstacleTo("door"), "there is no door");
	EXPECT_EQ(obstacleTo("ghost"), "ghost is hidden");
	EXPECT_EQ(obstacleTo("lamp"), "lamp takes no touches");
	EXPECT_EQ(obstacleTo("lid"), "lid could be red.lid, blue.lid");
	// Three times as large and moved by -200, the curtain reaches from 70 to 310 across and from
	// 70 to 670 down, which leaves no edge of the chest free.
	room["curtain"].scaleTo(3, 3);
	room["curtain"].moveTo({-200, -200});
	EXPECT_EQ(obstacleTo("chest"), "chest lies behind curtain");
	room.lockTouches(true);
	EXPECT_EQ(obstacleTo("lamp").find("lamp is deaf"), 0U);
}
