/*
 * Checks the level tables in two ways: by rules alone and on the real stage. A Wanderer plays a
 * table in an order drawn from a seed, which is quick enough for hundreds of orders. The stage
 * tests touch the real movie, and InAHurry joins both: a Wanderer brings the game to some point,
 * hurried hands go on with it on the stage, and a second Wanderer must be able to finish what they
 * left.
 */
#include "levels/Wanderer.h"
#include "movies/sceneries/Scenery.h"
#include "tests/LevelFixture.h"

#include <algorithm>
#include <array>
#include <random>
#include <set>

using namespace engine;
using levels::Wanderer;

namespace {

class EveryLevel : public testing::TestWithParam<int> {};

/// Plays with the hands, in a hurry: touches what leads on before the last touch has had its effect, and tries items
/// wherever that comes to mind.
class InAHurry : public LevelFixture, public testing::WithParamInterface<int> {
protected:
	InAHurry() : LevelFixture(GetParam()) {}

	// Gives 0 to count - 1, so count has to be at least 1. The draws depend on the seed set at the
	// start of each round, which makes a failure repeatable.
	int anyOf(int count) { return std::uniform_int_distribution(0, count - 1)(chance); }

	void doSomething()
	{
		const Row *row = level.row(scene());
		try {
			if (row && anyOf(2) == 0)
				open(*row);
			else if (anyOf(8) == 0)
				tryItem(row ? level.clipOf(*row) : "hint_btn");
			else
				touchSomething();
		} catch (const script::Obstacle &) {
			// In a hurry one often misses.
		}
		// Often too short for the last touch to have had its effect, so the next one comes in the
		// middle of it.
		wait(std::array{0, 10, 100, 1000}[anyOf(4)]);
	}

	std::vector<int> held()
	{
		// Items are read from the saved record and not from the strip, so the engine has to save
		// first.
		engine->saveData();
		return LevelRecord(host.phone.memory, level.record).progress().items;
	}

	std::mt19937 chance;

private:
	void touchSomething()
	{
		const bool isRoom = SceneName(scene()).kind == "main";
		const std::set<std::string> kinds =
			isRoom ? std::set<std::string>{"main", "zoom"} : std::set<std::string>{"obj", "closeBtn", "skip_btn"};
		// A name stands here once for each clip that bears it, so names found twice are drawn more
		// often.
		std::vector<std::string> names;
		const auto look = [&](const stage::Clip &around) {
			for (const stage::Clip &thing : around.children())
				if (thing.visible() && kinds.count(SceneName(thing.name()).kind))
					names.push_back(thing.name());
		};
		look(gameMc);
		if (const Row *row = level.row(scene()))
			look(gameMc.find(level.clipOf(*row)));
		// Outside a room the hands go back in about a third of the cases, and whenever nothing
		// else can be touched, so they don't stay in one scene for good.
		if (names.empty() || (!isRoom && anyOf(3) == 0))
			names = {"downbtn"};
		quickTap(names[anyOf(int(names.size()))]);
	}

	void tryItem(const std::string &onto)
	{
		if (const std::vector<int> items = held(); !items.empty())
			use(items[anyOf(int(items.size()))], onto);
	}

	void open(const Row &row)
	{
		const stage::Clip thing = gameMc.find(level.clipOf(row));
		if (std::holds_alternative<std::monostate>(row.mechanism))
			touchSomething();
		if (std::holds_alternative<TapTrigger>(row.mechanism))
			quickTap(level.clipOf(row));
		if (const auto *placement = std::get_if<Placement>(&row.mechanism))
			use(placement->sockets[anyOf(int(placement->sockets.size()))].takes.back(), level.clipOf(row));
		if (const auto *dials = std::get_if<DialLock>(&row.mechanism)) {
			// Turns the dials straight to the answer without touching them; only the lock itself
			// is tapped.
			for (std::size_t dial = 0; dial < dials->answer.size(); ++dial)
				thing["q" + std::to_string(dial + 1)].goTo(dials->answer[dial]);
			quickTap("lock1");
		}
		if (const auto *buttons = std::get_if<SequenceLock>(&row.mechanism))
			for (const int button : buttons->order)
				quickTap("q" + std::to_string(button));
	}
};

/// Touches what shows in a room before anything else was touched.
class AtFirst : public LevelFixture, public testing::WithParamInterface<int> {
protected:
	AtFirst() : LevelFixture(GetParam()) {}

	void enter(const std::string &room, bool goesOn)
	{
		// A game that goes on starts in the room at once. A new one has to walk: for main3 it taps
		// main2 and then main3, and for main1 nothing.
		if (goesOn)
			return playFrom(room, {});
		open("{}");
		tap("btnPlay");
		gameMc.find("vhelp").hide();
		for (int next = 2; scene() != room; ++next)
			tap("main" + std::to_string(next));
	}
};

}

/// Each thing is the first that is touched, in a new game and in one that goes on.
TEST_P(AtFirst, EverythingCanBeTouched)
{
	for (const bool goesOn : {false, true})
		for (const movies::Room &room : movies::scenery(GetParam()).rooms) {
			enter(room.label, goesOn);
			const auto things = player->touchables();
			ASSERT_GT(things.size(), 5U) << room.label;
			for (const auto &thing : things) {
				// Enters anew before each touch, since the touch before may have changed the room.
				// The places found at first still hold, as the room is back in its first state.
				enter(room.label, goesOn);
				player->tap(thing.at);
				wait(1000);
			}
		}
}

TEST_P(EveryLevel, CanBePlayedInAnyOrder)
{
	const Level &level = levels::level(GetParam());
	for (unsigned seed = 0; seed < 300; ++seed) {
		Wanderer player(level, seed);
		player.playOn();
		// Nothing may stay closed, and no item may be left in the hands at the end.
		ASSERT_EQ(player.closed(), "") << "can't be finished in order " << seed << "; the player holds"
									   << player.held();
		ASSERT_EQ(player.held(), "") << "has no use in order " << seed;
		ASSERT_LE(player.mostHeld, Strip::size);
	}
}

TEST_P(EveryLevel, HasTheInterfaceOfItsTime)
{
	const Level &level = levels::level(GetParam());
	EXPECT_EQ(level.generation, level.number < 12 ? 1 : 2);
}

/// Whatever players do, the level can still be finished, and nothing is left over.
TEST_P(InAHurry, BreaksNothing)
{
	const int rooms = int(movies::scenery(GetParam()).rooms.size());
	for (int seed = 0; seed < 10; ++seed) {
		chance.seed(seed);
		// The argument of playOn grows from 0 to 72 with the seed, so the rounds take over from
		// different points.
		Wanderer before(level, seed);
		before.playOn(8 * seed);
		std::vector<int> items;
		for (const Strip::Slot &slot : before.play.strip.slots())
			items.push_back(slot.item);
		playFrom("main" + std::to_string(1 + anyOf(rooms)), before.play.values(), items);
		for (int step = 0; step < 300 && scene() != "cong"; ++step)
			doSomething();
		// Gives what the last touches began time to end. Touches that are still locked after that
		// would stay so for the player.
		wait(6000);
		ASSERT_FALSE(gameMc.touchesLocked()) << seed << " in " << scene();
		if (scene() == "cong")
			continue;

		// Takes over the variables and items as the stage left them. Whether the level can still
		// be finished is then decided by the rules alone.
		Wanderer after(level, seed);
		for (const auto &[var, now] : before.play.values())
			after.play.set(var, value(var));
		// In an inner window an item needn't show in a slot, so only other scenes are checked for
		// that.
		const bool isWindow = SceneName(scene()).kind == "iner";
		for (const int item : held()) {
			ASSERT_TRUE(isWindow || slotOf(item) != "") << item << " doesn't show after " << seed;
			after.play.strip.add(item);
		}
		after.play.inerwindowfun();
		after.playOn();
		ASSERT_EQ(after.closed(), "") << seed;
		ASSERT_EQ(after.held(), "") << seed;
	}
}

TEST_P(EveryLevel, NamesWhatItUses)
{
	const Level &level = levels::level(GetParam());
	std::set<std::string> scenes;
	for (const Row &row : level.rows) {
		EXPECT_TRUE(scenes.insert(row.scene).second) << row.scene << " stands twice";
		for (const Reward &reward : row.rewards)
			EXPECT_TRUE(level.items.contains(reward.item)) << row.scene;
		if (const auto *dials = std::get_if<DialLock>(&row.mechanism)) {
			EXPECT_FALSE(dials->answer.empty()) << row.scene << " has no answer";
		}
		if (const auto *lock = std::get_if<SequenceLock>(&row.mechanism)) {
			// Stops here when the order is empty, because the next line reads the largest element
			// and there would be none.
			ASSERT_FALSE(lock->order.empty()) << row.scene << " has no answer";
			EXPECT_LE(*std::max_element(lock->order.begin(), lock->order.end()), lock->buttons) << row.scene;
		}
	}
	EXPECT_TRUE(level.guardOf(61));
	EXPECT_TRUE(level.guardOf(62));
}

// The end of a Range is left out, so it takes count + 1 to include the last level.
INSTANTIATE_TEST_SUITE_P(Levels, EveryLevel, testing::Range(1, levels::count + 1));
INSTANTIATE_TEST_SUITE_P(Levels, AtFirst, testing::Range(1, levels::count + 1));
INSTANTIATE_TEST_SUITE_P(Levels, InAHurry, testing::Range(1, levels::count + 1));
