/*
 * Plays the hub as a player would, with taps and waits, against a phone whose memory, network,
 * adverts, web replies and server clock the tests set by hand. A test starts on the hub or the
 * map, acts, and then compares what is on screen with the record that stored() reads back. Coins
 * are the thread between the parts: the gift box, videos and shares earn them, and levels cost 100
 * of them. The last test cuts the phone off in the middle of such actions and weighs what is left.
 */
#include "levels/Levels.h"
#include "tests/AppFixture.h"

#include <algorithm>
#include <random>

namespace {

class Hub : public AppFixture {
protected:
	/// Opens the gift box and sees the animation to its end.
	void openGift()
	{
		tap("btnGiftBox");
		wait(7000);
	}

	stage::Clip giftBox() const { return clip("mcEarnCoins")["mcGiftBox"]; }
};

// Seconds, as phone.serverSeconds counts them.
constexpr int day = 24 * 60 * 60;

}

TEST_F(Hub, WorldsOpenWhenAllBeforeThemAreCompleted)
{
	struct Case {
		std::vector<std::string> flags;
		std::vector<int> open;
	};
	// A world opens when all worlds before it are completed, so a gap stops the chain: in the
	// fifth case world 3 isn't completed, and 4 to 6 stay shut although 4 and 5 are. An "Opened"
	// flag opens its own world past the chain, as isTashikOpened does for 3 while 2 stays locked.
	const std::vector<Case> cases = {
		{{}, {1}},
		{{"isVeltoCompleted"}, {1, 2}},
		{{"isMorrinCompleted"}, {1}},
		{{"isVeltoCompleted", "isMorrinCompleted"}, {1, 2, 3}},
		{{"isVeltoCompleted", "isMorrinCompleted", "isQuellanCompleted", "isDravoCompleted"}, {1, 2, 3}},
		{{"isVeltoCompleted", "isMorrinCompleted", "isTashikCompleted", "isQuellanCompleted", "isDravoCompleted"},
			{1, 2, 3, 4, 5, 6}},
		{{"isTashikOpened"}, {1, 3}},
		{{"isIlsemOpened", "isVeltoCompleted"}, {1, 2, 6}},
	};
	for (const Case &c : cases) {
		// Without this the flags of the case before would still be in the record and open worlds
		// that this case expects to be shut.
		phone.memory.content.clear();
		app::HubRecord record(phone.memory);
		for (const std::string &flag : c.flags)
			record.set(flag, true);
		record.storeData1();
		startOnHub();
		// World 1 has no lock to look at here; it stands in the lists for completeness.
		for (int world = 2; world <= 6; ++world) {
			const bool open = std::find(c.open.begin(), c.open.end(), world) != c.open.end();
			const stage::Clip lock = clip("mcGame" + std::to_string(world) + ".lock1");
			EXPECT_EQ(lock.visible(), !open) << world;
			EXPECT_EQ(lock.frame(), open ? 2 : 1) << world;
		}
	}
}

TEST_F(Hub, ALockedWorldOpensForNothingAndHasAWayBack)
{
	startOnHub();
	// The question about a locked world has three answers: btnClose changes nothing, btnConfirm
	// opens the world that was touched and no other, and btnConfirm1 opens the remaining ones at
	// once, whichever was touched.
	tap("mcGame3");
	tap("mcGameSelectionContainer.btnClose");
	EXPECT_TRUE(clip("mcGame3.lock1").visible());

	tap("mcGame3");
	tap("mcGameSelectionContainer.btnConfirm");
	EXPECT_TRUE(stored().flag("isTashikOpened"));
	EXPECT_FALSE(stored().flag("isMorrinOpened"));

	tap("mcGame3");
	EXPECT_FALSE(shows("mcGame1"));
	tap("game3.Homebtn");
	EXPECT_TRUE(shows("mcGame1"));

	tap("mcGame4");
	tap("mcGameSelectionContainer.btnConfirm1");
	for (const char *world : {"isMorrinOpened", "isQuellanOpened", "isDravoOpened", "isIlsemOpened"})
		EXPECT_TRUE(stored().flag(world)) << world;
}

TEST_F(Hub, TheGiftBoxOpensOnceADay)
{
	struct State {
		bool available;
		bool checking;
		int frame;
	};
	// Compares the stored record with the picture, so that neither can run ahead of the other. The
	// box stands at frame 1 while it can be opened, at 3 while it opens and at 2 once it is empty.
	// An untouched record has no availability flag yet, which has to count as available.
	const auto expect = [this](const char *when, State state) {
		const app::HubRecord record = stored();
		EXPECT_EQ(record.flag("isGiftBoxAvaiable", true), state.available) << when;
		EXPECT_EQ(record.flag("isCheckingTime"), state.checking) << when;
		EXPECT_EQ(giftBox().frame(), state.frame) << when;
	};
	// The box is judged anew when the panel opens, so a change of the server's clock shows only
	// after this.
	const auto reopenPanel = [this] {
		tap("mcEarnCoins.btnClose");
		tap("earnbtn");
		wait(0);
	};

	startOnHub();
	tap("earnbtn");
	expect("untouched", {true, false, 1});

	// Opening needs the server's time. Without a network nothing may be stamped or paid, or the
	// player would lose the day's gift.
	phone.net.on = false;
	tap("btnGiftBox");
	expect("opened without a network", {true, false, 1});
	EXPECT_TRUE(shows("Internet"));
	tap("Internet.closeBtn");
	phone.net.on = true;

	tap("btnGiftBox");
	wait(1000);
	expect("opening", {true, false, 3});
	// The gift is stamped and paid at the end of the animation. Who closes the panel after one of
	// its seconds has neither lost the gift nor gained coins.
	reopenPanel();
	expect("closed too early", {true, false, 1});
	EXPECT_EQ(app->totalCoins(), 0);

	openGift();
	const int gift = app->totalCoins();
	expect("opened", {false, true, 2});
	EXPECT_TRUE(gift >= 100 && gift <= 200) << gift;
	openGift();
	EXPECT_TRUE(shows("mcGiftNotFound"));
	// The hand appears over what can be touched: the message itself is no button, its closing
	// cross is.
	EXPECT_FALSE(stage->isHandAt(clip("mcGiftNotFound").bounds().middle()));
	EXPECT_TRUE(stage->isHandAt(clip("mcGiftNotFound.closeBtn").bounds().middle()));
	tap("mcGiftNotFound.closeBtn");

	// The limit is exact: 86399 seconds after the gift the box is still shut, and at 86400 it
	// opens.
	phone.serverSeconds += day - 1;
	reopenPanel();
	expect("a second too early", {false, true, 2});
	phone.serverSeconds += 1;
	reopenPanel();
	expect("a day later", {true, true, 1});
	openGift();
	EXPECT_GT(app->totalCoins(), gift);
	expect("opened again", {false, true, 2});
}

TEST_F(Hub, WhileTheGiftOpensNothingBehindItIsTouched)
{
	startOnHub();
	tap("earnbtn");
	// The places are looked up before the box is touched, while the offers can still be reached.
	// Afterwards the taps go to bare points, whatever lies over them.
	std::vector<stage::Point> offers;
	for (const char *offer : {"mcWatchVideo", "btnTwitterShare", "btnGetPromoCode", "btnFBShare", "btnGoogleShare"})
		offers.push_back(player->reach(clip(std::string("mcEarnCoins.") + offer)));

	tap("btnGiftBox");
	for (int second = 1; second <= 5; ++second)
		for (const stage::Point offer : offers)
			player->tap(offer);
	// After 25 taps the box is still opening, and no advert, coin or page has come of them.
	// Closing the panel is the one thing that still works.
	EXPECT_EQ(giftBox().frame(), 3);
	EXPECT_FALSE(phone.adverts.showing);
	EXPECT_EQ(app->totalCoins(), 0);
	EXPECT_TRUE(phone.pages.opened.empty());
	tap("mcEarnCoins.btnClose");
	EXPECT_FALSE(shows("mcEarnCoins"));
}

TEST_F(Hub, AGiftThatWaitsIsToldAtEveryReturn)
{
	startOnHub();
	tap("earnbtn");
	openGift();
	tap("mcEarnCoins.btnClose");
	tap("mcGame1");
	wait(0);
	EXPECT_FALSE(shows("gift_Mc"));
	phone.serverSeconds += day;
	// Both ways count as a return, into the world and back to the hub, and closing the reminder
	// doesn't silence it for the next one.
	for (const char *door : {"game1.Homebtn", "mcGame1", "game1.Homebtn"}) {
		tap(door);
		wait(0);
		EXPECT_TRUE(shows("gift_Mc")) << door;
		tap("gift_Mc.closebtn");
	}
	tap("mcGame1");
	wait(0);
	tap("gift_Mc.collect_btn");
	EXPECT_FALSE(shows("gift_Mc"));
	EXPECT_TRUE(shows("mcEarnCoins"));
}

TEST_F(Hub, AClockThatWentWrongCostsADayAtMost)
{
	// Asking has side effects: the panel is closed and opened again, so it must be open and
	// uncovered beforehand.
	const auto isAvailable = [this] {
		tap("mcEarnCoins.btnClose");
		tap("earnbtn");
		wait(0);
		return giftBox().frame() == 1;
	};
	startOnHub();
	tap("earnbtn");
	// The gift is stamped with a time far in the future. Once the clock is right again, the wait
	// has to run from the corrected time, for a day after it the box is open, long before the
	// stamp is reached.
	phone.serverSeconds *= 1000;
	openGift();
	phone.serverSeconds /= 1000;
	EXPECT_FALSE(isAvailable());
	// A server time of 0 is no time: the box stays shut and the Internet panel comes up, which
	// must be closed before the panel below can be touched again.
	const std::int64_t now = std::exchange(phone.serverSeconds, 0);
	EXPECT_FALSE(isAvailable()) << "Nobody has set the clock yet";
	tap("Internet.closeBtn");
	phone.serverSeconds = now;
	EXPECT_FALSE(isAvailable());
	phone.serverSeconds += day - 1;
	EXPECT_FALSE(isAvailable());
	phone.serverSeconds += 1;
	EXPECT_TRUE(isAvailable());
}

TEST_F(Hub, ABadTimeStampsAndPaysNothing)
{
	startOnHub();
	tap("earnbtn");
	// Nothing, a word, digits with a letter behind them, a negative number, zero, a number too
	// large for 64 bits and a number wrapped in markup: each is refused as a whole, not read as
	// far as it goes.
	for (const char *reply : {"", "soon", "12x", "-5", "0", "99999999999999999999", "<html>1800000000</html>"}) {
		phone.web.reply = [reply](const std::string &) { return device::TestHttp::Reply{reply}; };
		tap("btnGiftBox");
		EXPECT_TRUE(shows("Internet")) << reply;
		tap("Internet.closeBtn");
		EXPECT_EQ(giftBox().frame(), 1) << reply;
	}
	// Blanks and line ends around the number are allowed, and the time doesn't fit into 32 bits,
	// so it must not be cut on its way into the record.
	phone.web.reply = [](const std::string &) { return device::TestHttp::Reply{" 5000000000\r\n"}; };
	openGift();
	EXPECT_GE(app->totalCoins(), 100);
	EXPECT_EQ(stored().number("numLastGiftOpenTime"), 5'000'000'000);
}

TEST_F(Hub, ASlowTimeServerOpensTheGiftOnceHoweverOftenItIsTouched)
{
	startOnHub();
	tap("earnbtn");
	wait(0);
	const stage::Point box = player->reach(clip("btnGiftBox"));
	// Three touches before any answer leave three requests waiting. They are answered by hand
	// below, one after the other.
	for (int touch = 1; touch <= 3; ++touch) {
		stage->press(box);
		stage->release(box);
	}
	const auto slow = std::exchange(phone.web.waiting, {});
	const auto answer = [&](std::size_t touch) {
		// The list doesn't own the requests. One that the app has dropped meanwhile can't be
		// answered and is passed over.
		if (const auto request = slow.at(touch).lock())
			request->answers.done(std::to_string(phone.serverSeconds));
		// Longer than the 7 seconds that openGift() allows, so that a second gift would have been
		// paid by the time the coins are compared.
		wait(10'000);
	};
	answer(0);
	const int gift = app->totalCoins();
	EXPECT_GT(gift, 0);
	answer(1);
	answer(2);
	EXPECT_EQ(app->totalCoins(), gift);
}

TEST_F(Hub, TheSocialRewardIsPaidOnce)
{
	startOnHub();
	tap("earnbtn");
	const stage::Point offer = player->reach(clip("btnTwitterShare"));
	player->tap(offer);
	// The second touch falls in the same session and the third after a new start, so the payment
	// has to be remembered in the record too.
	player->tap(offer);
	EXPECT_EQ(stored().totalCoins(), 50);
	startOnHub();
	tap("earnbtn");
	player->tap(offer);
	EXPECT_EQ(clip("mcEarnCoins.txtCoins").text(), "50");
}

TEST_F(Hub, ALevelIsSoldAsSoonAsThereAreEnoughCoins)
{
	// A level costs 100 and a video brings 20: 60 becomes 80, which isn't enough, and then 100.
	// The panel stands at frame 2 while coins are lacking and at frame 1 when the level can be
	// bought.
	storeCoins(60);
	startOnMap();
	tap("a5");
	EXPECT_EQ(clip("mcLevelSection").frame(), 2);

	// Earned in the panel itself.
	player->press("mcLevelSection.mcWatchVideo");
	EXPECT_FALSE(shows("LoaderAnim")) << "The finger may still slip off";
	player->release();
	EXPECT_TRUE(shows("LoaderAnim"));
	phone.adverts.watch();
	EXPECT_EQ(clip("mcLevelSection").frame(), 2);
	EXPECT_EQ(clip("mcLevelSection.txtCoins").text(), "80");

	// Earned elsewhere: the panel comes back.
	tap("mcLevelSection.btnConfirm");
	EXPECT_FALSE(shows("mcLevelSection"));
	tap("mcEarnCoins.mcWatchVideo");
	phone.adverts.watch();
	EXPECT_FALSE(shows("mcEarnCoins"));
	EXPECT_EQ(clip("mcLevelSection").frame(), 1);
	tap("mcLevelSection.btnConfirm");
	EXPECT_EQ(stored().totalCoins(), 0);
	EXPECT_TRUE(stored().levelUnlocked(5));
	// Level 5 is bought by itself; the levels before it stay locked.
	EXPECT_FALSE(stored().levelUnlocked(2));
}

TEST_F(Hub, AnOfferWaitsBehindTheGiftOfTheDay)
{
	storeCoins(60);
	startOnMap();
	tap("a5");
	// Even the smallest gift, 100, makes 160 with the 60 coins in store. The level is affordable
	// at once, but its offer has to wait until the gift's panel is closed.
	app->showDailyGift();
	tap("gift_Mc.collect_btn");
	openGift();
	EXPECT_TRUE(shows("mcEarnCoins")) << "The player didn't come for the level";
	tap("mcEarnCoins.btnClose");
	EXPECT_TRUE(shows("mcLevelSection"));
	tap("mcLevelSection.btnConfirm");
	EXPECT_TRUE(stored().levelUnlocked(5));
}

TEST_F(Hub, WhoGivesUpEarningIsNotAskedAgain)
{
	storeCoins(90);
	startOnMap();
	tap("a5");
	tap("mcLevelSection.btnConfirm");
	// Closing the panel drops the offer for level 5. The 50 coins for sharing then make 140,
	// enough for the level, and still nobody is asked.
	tap("mcEarnCoins.btnClose");
	tap("game1.Homebtn");
	tap("earnbtn");
	tap("btnTwitterShare");
	EXPECT_EQ(app->totalCoins(), 140);
	EXPECT_FALSE(shows("mcLevelSection"));
	EXPECT_TRUE(shows("mcEarnCoins"));
}

/// The phone is killed just after some write, wherever the app stands then. Whatever the player did, coins and bought
/// levels together are worth what was earned: an action counts as a whole or not at all.
TEST_F(Hub, NothingIsLostWhenTheAppIsKilled)
{
	// A fixed seed, so that a failure comes back in the same life on the next run.
	std::mt19937 random(7);
	// A bought level counts as the 100 coins it cost, so a purchase leaves the worth unchanged.
	// Coins taken without the level, or a level without payment, would shift it by 100.
	const auto worth = [this] {
		const app::HubRecord record = stored();
		int coins = record.totalCoins();
		for (int level = 2; level <= levels::count; ++level)
			coins += record.levelUnlocked(level) ? 100 : 0;
		return coins;
	};
	// A level that is already open goes straight to loading, so there is no panel to answer.
	// Whether it is affordable is read before the tap, because the purchase itself changes the
	// total.
	const auto buyLevel = [this](int level) {
		turnTo(level);
		tap("a" + std::to_string(level) + ".mc");
		if (clip("mcLoadMC").visible()) {
			wait(0);
			tap("mcLoadMC.Homebtn");
			return;
		}
		const bool affordable = app->totalCoins() >= 100;
		tap(affordable ? "mcLevelSection.btnConfirm" : "mcLevelSection.btnClose");
		wait(0);
		if (affordable)
			tap("mcLoadMC.Homebtn");
	};

	int earned = 0;
	for (int life = 0; life < 500; ++life) {
		// Enough writes for the start itself; the phone may only die during the actions that
		// follow.
		phone.mortal.writesLeft = 1000;
		phone.net.on = true;
		startOnMap();
		// Nobody plays what they buy.
		phone.net.on = false;
		// From 0 to 5 writes are left. With 0 the life ends before its first action, and otherwise
		// the action that uses up the last write is the last one.
		phone.mortal.writesLeft = int(random() % 6);
		while (phone.mortal.writesLeft > 0) {
			int gain = 0;
			switch (random() % 3) {
			case 0:
				gain = 20;
				phone.adverts.watch();
				break;
			case 1:
				gain = app->getCoinsFromTime(900 + int(random() % 900));
				break;
			default:
				buyLevel(2 + int(random() % 21));
			}
			// An action that was cut off may count or not, hence the range. Buying has a gain of
			// 0, so there the worth must stay exactly the same.
			ASSERT_GE(worth(), earned) << "in life " << life;
			ASSERT_LE(worth(), earned + gain) << "in life " << life;
			// Taken from the record and not added up, since only the record knows whether a
			// cut-off action counted.
			earned = worth();
		}
	}
	// Shows that the lives really earned something; a loop in which nothing happens would pass the
	// checks above.
	EXPECT_GT(earned, 5000);
}
