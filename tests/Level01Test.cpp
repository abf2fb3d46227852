/*
 * Checks the data of level 1 against tables written out by hand: when each hotspot goes, which
 * item a close-up gives, which clue its hint waits for and when items are spent. No stage is
 * needed, as the questions go straight to an engine::Play. Each moment is tried from both sides:
 * justBefore() has everything done but the one step, and justThen() has nothing done but that
 * step. Together they show that this variable, at this value, decides alone.
 */
#include "engine/Play.h"
#include "levels/Levels.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace engine;

namespace {

/// A variable that has come so far.
struct When {
	// Empty where there is nothing to wait for.
	std::string var;
	// Many puzzles go in two steps: {"puzzle8"} means the first and {"puzzle8", 2} the second.
	int value = 1;
};

/// What a player meets in level 1's close-ups, as its makers wrote it down.
struct CloseUp {
	std::string scene;
	std::string room;
	/// Its hotspot goes; never where no variable is named.
	When hidden;
	// Item, variable and the value the variable has once the item is taken. Item 0 stands for a
	// close-up that gives nothing.
	Reward reward = {};
	/// The clue that a hint button waits for.
	std::string hint = "";
};

// Close-ups often share a variable: zoom1 goes when puzzle1 reaches 1, and zoom2, which needs that
// step, goes with its item at 2. Empty braces, as for zoom20 and zoom46, mark a hotspot that stays
// to the end.
const std::vector<CloseUp> closeUps = {
	{"zoom1", "main1", {"puzzle1"}},
	{"zoom2", "main2", {"puzzle1", 2}, {1, "puzzle1", 2}},
	{"zoom3", "main1", {"puzzle2"}},
	{"zoom4", "main1", {"puzzle2", 2}, {2, "puzzle2", 2}, "puzzle43"},
	{"zoom5", "main1", {"puzzle3"}, {3, "puzzle3", 1}},
	{"zoom6", "main1", {"puzzle4"}, {4, "puzzle4", 1}},
	{"zoom7", "main2", {"puzzle5"}, {5, "puzzle5", 1}},
	{"zoom8", "main3", {"puzzle6"}, {6, "puzzle6", 1}},
	{"zoom9", "main4", {"puzzle7"}, {7, "puzzle7", 1}},
	{"zoom10", "main2", {"puzzle8", 2}, {8, "puzzle8", 2}},
	{"zoom11", "main1", {"puzzle9"}, {9, "puzzle9", 1}},
	{"zoom12", "main2", {"puzzle10"}, {10, "puzzle10", 1}},
	{"zoom13", "main3", {"puzzle11"}, {11, "puzzle11", 1}},
	{"zoom14", "main4", {"puzzle12"}, {12, "puzzle12", 1}},
	{"zoom15", "main3", {"puzzle13", 2}, {13, "puzzle13", 2}, "puzzle51"},
	{"zoom16", "main2", {"puzzle17"}},
	{"zoom17", "main4", {"puzzle14", 2}, {34, "puzzle14", 2}},
	{"zoom18", "main3", {"puzzle15"}, {15, "puzzle15", 1}},
	{"zoom19", "main4", {"puzzle16", 2}, {16, "puzzle16", 2}},
	{"zoom20", "main2", {}, {17, "puzzle17", 2}, "puzzle45"},
	{"zoom21", "main3", {"puzzle18", 2}, {18, "puzzle18", 2}},
	{"zoom22", "main4", {"puzzle19"}, {19, "puzzle19", 1}},
	{"zoom23", "main4", {"puzzle20", 2}, {20, "puzzle20", 2}, "puzzle53"},
	{"zoom24", "main3", {"puzzle21"}},
	{"zoom25", "main2", {"puzzle21", 2}, {21, "puzzle21", 2}, "puzzle46"},
	{"zoom26", "main2", {"puzzle22", 2}, {22, "puzzle22", 2}, "puzzle54"},
	{"zoom27", "main4", {"puzzle23"}},
	{"zoom28", "main3", {"puzzle23", 2}, {23, "puzzle23", 2}, "i22_hit"},
	{"zoom29", "main2", {"puzzle24"}},
	{"zoom30", "main4", {"puzzle24", 2}, {24, "puzzle24", 2}, "puzzle47"},
	{"zoom31", "main4", {"puzzle25"}, {25, "puzzle25", 1}},
	{"zoom32", "main1", {"puzzle26"}, {26, "puzzle26", 1}},
	{"zoom33", "main2", {"puzzle27"}, {27, "puzzle27", 1}},
	{"zoom34", "main3", {"puzzle28"}, {28, "puzzle28", 1}},
	{"zoom35", "main3", {"puzzle29", 2}, {29, "puzzle29", 2}},
	{"zoom36", "main4", {"puzzle30", 2}, {30, "puzzle30", 2}},
	{"zoom37", "main2", {"puzzle31", 2}, {31, "puzzle31", 2}, "puzzle55"},
	{"zoom38", "main3", {"puzzle32"}},
	{"zoom39", "main3", {"puzzle32", 2}, {32, "puzzle32", 2}, "puzzle49"},
	{"zoom40", "main1", {"puzzle33"}},
	{"zoom41", "main3", {"puzzle33", 2}, {33, "puzzle33", 2}, "puzzle50"},
	{"zoom42", "main1", {"puzzle34"}, {14, "puzzle34", 1}},
	{"zoom43", "main2", {"puzzle35"}},
	{"zoom44", "main2", {"puzzle35", 2}, {35, "puzzle35", 2}, "i37_hit"},
	{"zoom45", "main3", {"puzzle36"}, {36, "puzzle36", 1}},
	{"zoom46", "main2", {}},
};

/// Items leave the strip when their clue has served.
const std::vector<std::pair<When, std::vector<int>>> spentItems = {
	{{"puzzle13"}, {8, 9, 10, 11, 12}},
	{{"puzzle14"}, {16}},
	{{"puzzle20"}, {18, 19}},
	{{"puzzle22"}, {21}},
	{{"puzzle31"}, {30}},
	{{"puzzle37", 2}, {33}},
	{{"puzzle61"}, {3}},
};

const Level &level = levels::level(1);

/// Everything is over, but for what waits for this.
Play justBefore(const When &when)
{
	Play play(level);
	// Runs over a copy, since the loop itself changes the play's values.
	for (const auto &[var, value] : std::map(play.values()))
		play.set(var, 2);
	// For {"puzzle8", 2} everything stands at 2 and puzzle8 at 1. If the hotspot were tied to
	// another variable by mistake, it would already be gone here.
	play.set(when.var, when.value - 1);
	return play;
}

Play justThen(const When &when)
{
	Play play(level);
	// Set straight to its value, with everything else as at the start of a game.
	play.set(when.var, when.value);
	return play;
}

}

TEST(Level01, HidesHotspotsAndOffersHintsInTime)
{
	for (const CloseUp &c : closeUps) {
		const Row &row = *level.row(c.scene);
		EXPECT_EQ(row.room, c.room) << c.scene;
		EXPECT_FALSE(justBefore(c.hidden).isDone(row)) << c.scene << " goes without " << c.hidden.var;
		// Where no variable is named, the answer must be no on both sides.
		EXPECT_EQ(justThen(c.hidden).isDone(row), !c.hidden.var.empty()) << c.scene;
		EXPECT_EQ(row.hasHint, !c.hint.empty()) << c.scene;
		if (row.hasHint) {
			// The clue is named without a value, so it is tried at 0 with all else done, and then
			// at 1 with nothing else done.
			EXPECT_FALSE(justBefore({c.hint}).knowsClues(row)) << c.scene;
			EXPECT_TRUE(justThen({c.hint}).knowsClues(row)) << c.scene;
		}
	}
}

TEST(Level01, CountsItsItemsWhereTheyLie)
{
	for (const CloseUp &c : closeUps) {
		const auto &rewards = level.row(c.scene)->rewards;
		// Has to stop the test when it fails, because the first reward is read below.
		ASSERT_EQ(rewards.size(), c.reward.item ? 1u : 0u) << c.scene;
		if (rewards.empty())
			continue;
		EXPECT_EQ(rewards.front().item, c.reward.item) << c.scene;
		EXPECT_EQ(rewards.front().var, c.reward.var) << c.scene;
		EXPECT_EQ(rewards.front().taken, c.reward.taken) << c.scene;
	}
}

TEST(Level01, SpendsItemsInTime)
{
	for (const auto &[item, name] : level.items) {
		// Looks for the row whose list holds the item. An item in none of the lists gets an empty
		// When and must stay in the strip even when everything else is over.
		const auto spent = std::find_if(spentItems.begin(), spentItems.end(), [item](const auto &row) {
			return std::find(row.second.begin(), row.second.end(), item) != row.second.end();
		});
		const When when = spent == spentItems.end() ? When{} : spent->first;
		EXPECT_FALSE(justBefore(when).isSpent(item)) << item << " goes without " << when.var;
		// Item 33, for example, is still there with puzzle37 at 1 and all else at 2, and gone with
		// puzzle37 at 2 alone.
		EXPECT_EQ(justThen(when).isSpent(item), !when.var.empty()) << item;
	}
}
