#include "engine/Play.h"
#include "levels/Levels.h"

#include <gtest/gtest.h>

#include <functional>
#include <random>
#include <set>

using namespace engine;

namespace {

/// Plays a level by its table alone and does whatever is possible, in any order.
class Wanderer {
public:
	Wanderer(const Level &level, unsigned seed) : level(level), play(level), chance(seed) {}

	void playOn()
	{
		for (auto moves = possible(); !moves.empty(); moves = possible()) {
			moves[std::uniform_int_distribution<std::size_t>(0, moves.size() - 1)(chance)]();
			play.inerwindowfun();
			mostHeld = std::max(mostHeld, play.strip.slots().size());
		}
	}

	/// What is left to do, for whoever wants to know why a play got stuck.
	std::string closed() const
	{
		std::string names;
		for (const Row &row : level.rows)
			if (!isFinished(row))
				names += ' ' + row.scene;
		return names;
	}

	std::string held() const
	{
		std::string items;
		for (const Strip::Slot &slot : play.strip.slots())
			items += ' ' + std::to_string(slot.item);
		return items;
	}

	std::size_t mostHeld = 0;

private:
	bool isFinished(const Row &row) const
	{
		return (row.var.empty() || play.isOpen(row)) && std::all_of(row.rewards.begin(), row.rewards.end(),
															[&](const Reward &reward) { return play.isTaken(reward); });
	}

	bool canReach(const Row &row) const
	{
		return !row.room.empty() ||
			   std::any_of(row.openedBy.begin(), row.openedBy.end(), [&](int item) { return play.strip.holds(item); });
	}

	std::vector<std::function<void()>> possible()
	{
		std::vector<std::function<void()>> moves;
		for (const Row &row : level.rows)
			if (canReach(row))
				addMoves(row, moves);
		return moves;
	}

	void addMoves(const Row &row, std::vector<std::function<void()>> &moves)
	{
		const bool isSeen =
			std::holds_alternative<std::monostate>(row.mechanism) || std::holds_alternative<Collection>(row.mechanism);
		const bool isPlacement = std::holds_alternative<Placement>(row.mechanism);
		if (isSeen && !row.var.empty() && !play.isSet(row.var)) {
			Play after = play;
			after.see(row);
			if (after.isSet(row.var))
				moves.push_back([&] { play.see(row); });
		}
		if (!isSeen && !isPlacement && !play.isOpen(row) && play.hasClues(row))
			moves.push_back([&] { play.set(row.var); });
		for (const Strip::Slot &slot : play.strip.slots())
			if (const int item = slot.item; play.placeFor(row, item))
				moves.push_back([&, item] { play.fill(row, item); });

		const bool isThere = isSeen || play.isOpen(row);
		if (row.guard && isThere && !play.isSet(row.guard->passed)) {
			const std::string &clue = level.challenge(row.guard->challenge).clue;
			if (clue.empty() || play.isSet(clue))
				moves.push_back([&] {
					play.set("puzzle" + std::to_string(row.guard->challenge));
					play.set(row.guard->passed);
				});
			return;
		}
		for (const Reward &reward : row.rewards)
			if (isThere && !play.isTaken(reward) && !play.strip.isFull())
				moves.push_back([&] { play.take(reward); });
	}

	const Level &level;
	Play play;
	std::mt19937 chance;
};

class EveryLevel : public testing::TestWithParam<int> {};

std::vector<int> existing()
{
	std::vector<int> numbers;
	for (int number = 1; number <= 22; ++number)
		if (levels::level(number))
			numbers.push_back(number);
	return numbers;
}

}

TEST_P(EveryLevel, CanBePlayedInAnyOrder)
{
	const Level &level = *levels::level(GetParam());
	for (unsigned seed = 0; seed < 300; ++seed) {
		Wanderer player(level, seed);
		player.playOn();
		ASSERT_EQ(player.closed(), "") << "can't be finished in order " << seed << "; the player holds"
									   << player.held();
		ASSERT_EQ(player.held(), "") << "has no use in order " << seed;
		ASSERT_LE(player.mostHeld, Strip::size);
	}
}

TEST_P(EveryLevel, NamesWhatItUses)
{
	const Level &level = *levels::level(GetParam());
	std::set<std::string> scenes;
	for (const Row &row : level.rows) {
		EXPECT_TRUE(scenes.insert(row.scene).second) << row.scene << " stands twice";
		for (const Reward &reward : row.rewards)
			EXPECT_LE(reward.item, int(level.items.size())) << row.scene;
		if (const auto *lock = std::get_if<SequenceLock>(&row.mechanism)) {
			EXPECT_LE(*std::max_element(lock->order.begin(), lock->order.end()), lock->buttons) << row.scene;
		}
	}
	EXPECT_TRUE(level.guardOf(61));
	EXPECT_TRUE(level.guardOf(62));
}

INSTANTIATE_TEST_SUITE_P(Levels, EveryLevel, testing::ValuesIn(existing()));
