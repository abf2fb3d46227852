/*
 * Plays scenes of a level through the Level1 fixture and looks at what reached the test speaker:
 * the music, its volume and the list of effects played. host.hasSound is set before playFrom where
 * a test wants sound from the start; taps and drags on named clips then do the rest.
 */
#include "tests/LevelFixture.h"

#include <algorithm>

TEST_F(Level1, TheVolumeFollowsTheKnobAndNothingElse)
{
	host.hasSound = true;
	playFrom("main1", {});
	tap("btnMute");
	const stage::Point knob = player->reach(clip("volumeslider.mc"));
	// 100 to the left takes the volume from 1 to 0.5, so a whole volume is about 200 wide.
	player->drag(knob, {knob.x - 100, knob.y});
	EXPECT_NEAR(host.phone.speaker.musicVolume, 0.5, 0.02) << "it began at 1";
	// The knob has moved, so its place is looked up again before it is dragged. Far to the right
	// the volume stops at 1.25.
	player->drag(player->reach(clip("volumeslider.mc")), {790, knob.y});
	EXPECT_EQ(host.phone.speaker.musicVolume, 1.25);
	player->drag(player->reach(clip("volumeslider.mc")), {5, 100});
	EXPECT_EQ(host.phone.speaker.musicVolume, 0);
	stage->move({700, 470});
	wait(100);
	EXPECT_EQ(host.phone.speaker.musicVolume, 0);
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
	// Neighbours in the list are compared, so a sound may come back as long as another was heard
	// in between.
	EXPECT_EQ(std::ranges::adjacent_find(played), played.end());
}

TEST_F(Level1, HearsWhatThingsAreMadeOf)
{
	host.hasSound = true;
	const auto dialIn = [this](const char *scene) {
		playFrom(scene, {});
		// What the start of the scene played is dropped, so that the first entry is the sound of
		// the tap.
		host.phone.speaker.played.clear();
		tap("q1");
		// The bytes are copied, as the next call empties the list.
		return *host.phone.speaker.played.at(0);
	};
	const std::string throne = dialIn("zoom23");
	EXPECT_EQ(dialIn("zoom39"), throne) << "the clock is of wood, too";
	EXPECT_NE(dialIn("zoom17"), throne) << "the gargoyle is of stone";
}

/// Plays run in silence, and yet have to notice.
TEST_F(Level1, ASoundThatTheMovieLacksIsNamed)
{
	std::string document = host.phone.packaged("Asset/velto1.svg").value();
	// The name with its two quotes is 10 characters long. If it weren't in the document, replace
	// would throw.
	document.replace(document.find("\"arrowsnd\""), 10, "\"arowsnd\"");
	otherMovie = stage::Movie::read(document);
	for (const bool hasSound : {false, true}) {
		host.hasSound = hasSound;
		playFrom("main1", {});
		std::string missing;
		// Messages are strung together, so the comparison below also fails if the same lack is
		// told twice.
		stage->onMissing([&](const std::string &what) { missing += what; });
		tap("main2");
		EXPECT_EQ(missing, "The movie has no sound arrowsnd");
	}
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
	// One effect since the switch, and still no music: the effects button must leave the music
	// alone.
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
		// The speaker is emptied first, so music found afterwards was started by resume.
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
