/*
 * Plays the map of levels on a phone whose memory, network and lifetime the tests control. They
 * start the app on the map or in a level, tap clips by name and let time pass, then compare what
 * the stage shows with what the record holds. Three matters return throughout: what a completed
 * level pays and when that is stored, which levels and pages are open, and how a download can
 * fail, stall or be left.
 */
#include "levels/Levels.h"
#include "stage/Painter.h"
#include "stage/State.h"
#include "tests/AppFixture.h"

using HubLevelMap = AppFixture;

// From level 4 on, and for any level completed again, the cases follow 90,000 divided by the
// seconds, rounded to the nearest whole coin and at most 100. So 904 s give 99.6 and pay 100, 905
// s give 99.4 and pay 99, and 180,000 s give 0.5 and still pay 1. A time of 0 pays nothing.
TEST(CompletionReward, PaysForSpeed)
{
	struct Case {
		int level;
		int seconds;
		// Whether the level had been completed before. The first completions of levels 2 and 3 in
		// this table pay 100 whatever the time.
		bool again;
		int coins;
	};
	const std::vector<Case> cases = {
		{4, 1, false, 100},
		{4, 904, false, 100},
		{4, 905, false, 99},
		{4, 1000, false, 90},
		{4, 1350, false, 67},
		{4, 1440, false, 63},
		{4, 1800, false, 50},
		{4, 7200, false, 13},
		{4, 180'000, false, 1},
		{4, 180'001, false, 0},
		{4, 2'000'000'000, false, 0},
		{4, 0, false, 0},
		{3, 0, false, 100},
		{2, 7200, false, 100},
		{2, 1800, true, 50},
		{1, 0, true, 0},
		{22, 900, true, 100},
	};
	for (const Case &c : cases)
		EXPECT_EQ(app::LevelMap::reward(c.level, c.seconds, c.again), c.coins)
			<< "level " << c.level << " in " << c.seconds << " s";
}

TEST_F(HubLevelMap, ACompletionAndItsRewardAreWrittenTogether)
{
	startInLevel();
	const int writes = phone.memory.writes;
	EXPECT_EQ(app->getCoinsFromTime(3600), 100);
	// With a single write the app can't die between the completion and its coins.
	EXPECT_EQ(phone.memory.writes, writes + 1);
	// The second time counts by the clock: 90,000 / 3600 = 25, which makes 125 in all.
	EXPECT_EQ(app->getCoinsFromTime(3600), 25);
	EXPECT_EQ(stored().totalCoins(), 125);
	EXPECT_TRUE(stored().levelCompleted(1));

	app->rootcallfunction();
	EXPECT_EQ(clip("a1.mc").frame(), 3);
	EXPECT_EQ(clip("game1.txtCoins").text(), "125");
}

TEST_F(HubLevelMap, TheLastLevelCompletesTheWorld)
{
	app::HubRecord record(phone.memory);
	// Completes all levels but the first, so that one more completes the world.
	for (int level = levels::count; level > 1; --level)
		record.completeLevel(level);
	record.storeData1();
	startOnMap();
	EXPECT_EQ(stored().number("gCount1"), levels::count - 1) << "Whatever the file says, the map counts anew";
	EXPECT_FALSE(stored().flag("isVeltoCompleted"));

	tap("a1");
	wait(100);
	app->getCoinsFromTime(900);
	EXPECT_EQ(stored().number("SnumLevelCompleted"), levels::count);
	EXPECT_EQ(stored().number("gCount1"), levels::count);
	EXPECT_TRUE(stored().flag("isVeltoCompleted"));
	tap("gameMc.Home_btn");
	tap("game1.Homebtn");
	EXPECT_FALSE(clip("mcGame2.lock1").visible());
}

TEST_F(HubLevelMap, ShowsWhatIsOpenAndRemembersThePage)
{
	storeUnlocked(22);
	startOnMap();
	EXPECT_FALSE(clip("a1.mcLock").visible());
	EXPECT_TRUE(clip("a2.mcLock").visible());
	EXPECT_FALSE(shows("L1"));
	// L1 is gone on the first page and L2 on this one, as there is nothing further to turn to.
	turnTo(22);
	EXPECT_FALSE(shows("L2"));
	tap("game1.Homebtn");
	// Coming back from the hub has to open the page that was left, not the first.
	tap("mcGame1");
	EXPECT_FALSE(clip("a22.mcLock").visible());
	EXPECT_TRUE(shows("L1"));
	EXPECT_FALSE(shows("L2"));
}

TEST_F(HubLevelMap, EveryStartIsQuietUntilThePlayerWantsSound)
{
	// The first round ends with the sound stored as on, and the second start has to be quiet all
	// the same.
	for (int start = 1; start <= 2; ++start) {
		startOnMap();
		EXPECT_FALSE(app->bgsoundon());
		EXPECT_EQ(clip("muteBtn").frame(), 2);
		const int writes = phone.memory.writes;
		tap("muteBtn");
		EXPECT_TRUE(app->bgsoundon());
		EXPECT_EQ(clip("muteBtn").frame(), 1);
		EXPECT_EQ(phone.memory.writes, writes) << "It goes with the next change that matters";
		app->updateCoins();
		EXPECT_TRUE(stored().flag("bgsoundon"));
	}
}

TEST_F(HubLevelMap, EveryKindOfFailedDownloadCanBeTriedAgainOrLeft)
{
	struct Case {
		std::string trouble;
		device::TestHttp::Reply reply;
		std::string says;
	};
	const std::string movie = phone.packaged("Asset/velto1.svg").value();
	// Besides errors and broken files there are two valid movies of the wrong level. The last of
	// these even has its first "velto1" renamed, so the name alone can't be what tells them apart.
	const std::vector<Case> cases = {
		{"an error of the server", {"", 503}, "Error On Loading503"},
		{"half a movie", {movie.substr(0, movie.size() / 2)}, "Error On Loading"},
		{"no movie", {"<html>Welcome to this hotel</html>"}, "Error On Loading"},
		{"no scenes", {"<svg xmlns='http://www.w3.org/2000/svg'/>"}, "Error On Loading"},
		{"another level", {movie}, "Error On Loading"},
		{"another level under this one's name", {std::string(movie).replace(movie.find("velto1"), 6, "velto2")},
			"Error On Loading"},
		{"nothing", {""}, "Error On Loading"},
	};
	storeUnlocked(2);
	for (const Case &c : cases) {
		startOnMap();
		// The reply refers to this case, which lives until the round ends. The next round sets its
		// own.
		phone.web.reply = [&c](const std::string &) { return c.reply; };
		tap("a2");
		wait(0);
		EXPECT_EQ(clip("mcLoadMC.txtInfo").text(), c.says) << c.trouble;
		const std::size_t asked = phone.web.asked.size();
		tap("reset_btn");
		wait(0);
		// One tap asks exactly once more, and for the same address.
		EXPECT_EQ(phone.web.asked.size(), asked + 1) << c.trouble;
		EXPECT_EQ(phone.web.asked.back(), "http://levels/velto2.svg");
		tap("mcLoadMC.Homebtn");
		EXPECT_FALSE(shows("mcLoadMC")) << c.trouble;
		EXPECT_FALSE(shows("mcHider")) << c.trouble;
		EXPECT_TRUE(shows("a2")) << c.trouble;
	}
}

// Searches depth first and returns the movie of the first node with that name. Layers without a
// child are skipped.
static std::shared_ptr<const stage::Movie> movieOf(const stage::Node &around, const std::string &name)
{
	if (around.name == name)
		return around.movie;
	for (const stage::Node::Layer &layer : around.layers)
		if (const auto found = layer.child ? movieOf(*layer.child, name) : nullptr)
			return found;
	return nullptr;
}

TEST_F(HubLevelMap, ALevelLeavesNothingInTheWayOfTheNext)
{
	storeUnlocked(2);
	startInLevel();
	stage::Painter painter(*stage, 80, 50);
	painter.paint();
	// A weak pointer, so that the test itself doesn't keep the movie alive.
	const std::weak_ptr<const stage::Movie> last = movieOf(*stage->state().root, "gameMc");
	EXPECT_FALSE(last.expired());
	tap("gameMc.Home_btn");
	// Paints once more after the level is left, so that the painter can let go of what it held for
	// the last picture.
	painter.paint();
	// Without a network the next level can't arrive, so the old one has to be gone before the new
	// one is even loaded.
	phone.net.on = false;
	tap("a2");
	EXPECT_TRUE(last.expired()) << "Two levels at once are more than a small phone can hold";
}

TEST_F(HubLevelMap, OnlyADownloadThatStandsStillCanBeLeft)
{
	storeUnlocked(2);
	startOnMap();
	const stage::Point icon = player->reach(clip("a2"));
	stage->press(icon);
	stage->release(icon);
	// Holding the transfer and clearing the list keeps it open, so that the test decides what
	// progress it reports.
	const auto transfer = phone.web.waiting.back().lock();
	phone.web.waiting.clear();
	const auto load = [&](std::int64_t loaded, std::int64_t total, const std::string &says) {
		transfer->answers.progress(loaded, total);
		EXPECT_EQ(clip("mcLoadMC.txtInfo").text(), says);
	};
	// Four pauses of 9 s make 36 s together, but each new percent starts the waiting anew.
	for (int step = 1; step <= 4; ++step) {
		load(step, 100, std::to_string(step) + "%");
		wait(9000);
		EXPECT_FALSE(shows("mcLoadMC.Homebtn")) << step;
	}
	load(1, std::numeric_limits<std::int64_t>::max(), "0%");
	// Data arrives every second, yet the shown percentage stays at 0 for 11 s. What counts is the
	// progress that a player can see.
	for (int loaded = 2; loaded <= 12; ++loaded) {
		wait(1000);
		load(loaded, std::numeric_limits<std::int64_t>::max(), "0%");
	}
	for (const char *part : {"Stxt", "reset_btn", "Homebtn"})
		EXPECT_TRUE(shows(std::string("mcLoadMC.") + part)) << part << " is missed by whose download crawls";
	load(5, 10, "50%");
	EXPECT_FALSE(shows("mcLoadMC.Homebtn")) << "It goes on after all";
	wait(10'100);
	tap("mcLoadMC.Homebtn");
	EXPECT_TRUE(shows("a2"));
}

TEST_F(HubLevelMap, HomeAnswersWhileAMovieIsOpened)
{
	startOnMap();
	// Presses and releases directly, so that the test advances the time itself.
	const auto touch = [this](const std::string &name) {
		const stage::Point at = player->reach(clip(name));
		stage->press(at);
		stage->release(at);
	};
	touch("a1");
	EXPECT_FALSE(shows("mcLoadMC.Homebtn"));
	stage->advance(10'100);
	touch("mcLoadMC.Homebtn");
	EXPECT_FALSE(shows("mcLoadMC"));
	// Gives the opening time to finish, and its result must not bring up the level that was left.
	wait(1000);
	EXPECT_EQ(app->currentGame(), nullptr);
	EXPECT_TRUE(shows("a1"));
}

TEST_F(HubLevelMap, ADownloadThatWasLeftBringsNothing)
{
	storeUnlocked(2);
	startOnMap();
	// The download starts without a network, which is back before the player leaves. The long wait
	// gives any later attempt the time to show itself.
	phone.net.on = false;
	player->tap("a2");
	phone.net.on = true;
	tap("mcLoadMC.Homebtn");
	wait(20000);
	EXPECT_EQ(app->currentGame(), nullptr);
	EXPECT_TRUE(shows("a2"));
}

TEST_F(HubLevelMap, APlayIsPaidOnceWheneverTheAppDies)
{
	// Lets the app die after 0 to 5 writes, so that the end of the level is cut at different
	// places.
	for (int writes = 0; writes < 6; ++writes) {
		phone.memory.content.clear();
		phone.mortal.writesLeft = 1000;
		startInLevel();
		tap("btnPlay");
		// Going to the background saves the game, so there is one to lose when the level ends.
		phone.life.background();
		phone.mortal.writesLeft = writes;
		clip("gameMc").goTo("cong");

		phone.mortal.writesLeft = 1000;
		startInLevel();
		const bool isSaved = engine::LevelRecord(phone.memory, "g12velto1.conf").isSaved();
		// Either the saved game is still there and nothing has been paid, or it is gone and the
		// 100 coins are there. Both or neither would be wrong.
		EXPECT_EQ(app->totalCoins(), isSaved ? 0 : 100) << "after " << writes << " writes";
	}
}

TEST_F(HubLevelMap, ALevelThatWasLeftIsGone)
{
	startInLevel();
	ASSERT_TRUE(app->currentGame());
	tap("gameMc.Home_btn");
	EXPECT_EQ(app->currentGame(), nullptr);
	const int writes = phone.memory.writes;
	// Two minutes and a trip to the background give a forgotten level every occasion to save
	// itself.
	wait(120'000);
	phone.life.background();
	EXPECT_EQ(phone.memory.writes, writes);

	tap("a1");
	wait(100);
	EXPECT_TRUE(app->currentGame());
}
