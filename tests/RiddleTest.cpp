#include "movies/riddles/Across.h"
#include "movies/riddles/Bathers.h"
#include "movies/riddles/Blame.h"
#include "movies/riddles/Blown.h"
#include "movies/riddles/Bounces.h"
#include "movies/riddles/Breaths.h"
#include "movies/riddles/Candles.h"
#include "movies/riddles/Chain.h"
#include "movies/riddles/Counting.h"
#include "movies/riddles/Duels.h"
#include "movies/riddles/Feeding.h"
#include "movies/riddles/FerrisWheel.h"
#include "movies/riddles/Fright.h"
#include "movies/riddles/Glimpse.h"
#include "movies/riddles/Growing.h"
#include "movies/riddles/Halves.h"
#include "movies/riddles/Headstand.h"
#include "movies/riddles/Heights.h"
#include "movies/riddles/Jars.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Laundry.h"
#include "movies/riddles/Leaps.h"
#include "movies/riddles/Loads.h"
#include "movies/riddles/Masquerade.h"
#include "movies/riddles/Maze.h"
#include "movies/riddles/Mirror.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Nesting.h"
#include "movies/riddles/NightLights.h"
#include "movies/riddles/Parade.h"
#include "movies/riddles/Pile.h"
#include "movies/riddles/Potions.h"
#include "movies/riddles/Prices.h"
#include "movies/riddles/Recipes.h"
#include "movies/riddles/Refills.h"
#include "movies/riddles/Rings.h"
#include "movies/riddles/Sawn.h"
#include "movies/riddles/Shadows.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Snapshots.h"
#include "movies/riddles/Square.h"
#include "movies/riddles/Sticks.h"
#include "movies/riddles/Stitches.h"
#include "movies/riddles/Strikes.h"
#include "movies/riddles/Sums.h"
#include "movies/riddles/Supply.h"
#include "movies/riddles/ThereAndBack.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Tickets.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Tracks.h"
#include "movies/riddles/Treats.h"
#include "movies/riddles/Trend.h"
#include "movies/riddles/Tries.h"
#include "movies/riddles/TurnedOver.h"
#include "movies/riddles/Turns.h"
#include "movies/riddles/Twins.h"
#include "movies/riddles/Umbrellas.h"
#include "movies/riddles/Walk.h"
#include "movies/riddles/Walls.h"
#include "movies/riddles/Weights.h"
#include "movies/riddles/Wires.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>

using namespace movies;

/// Reads a riddle as it is, then with two mistakes: one that leaves several answers, and one that leads past the right
/// one.
template<class Kind>
static void expectOneAnswer(const Kind &kind, const Lock &lock, const std::function<void(typename Kind::Told &)> &vague,
	const std::function<void(typename Kind::Told &)> &wrong)
{
	const auto readingsAfter = [&](const std::function<void(typename Kind::Told &)> &mistake) {
		typename Kind::Told told = kind.tell(lock);
		mistake(told);
		return kind.readings(told, lock);
	};
	EXPECT_EQ(readingsAfter([](auto &) {}), Answers{lock.answer});
	EXPECT_GT(readingsAfter(vague).size(), 1);
	EXPECT_EQ(std::ranges::count(readingsAfter(wrong), lock.answer), 0);
}

/// Each face is a bar, further right than the one before.
static const Look &lookOf(int face)
{
	static std::map<int, Look> looks;
	return looks
		.try_emplace(face, "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'><rect x='" +
							   std::to_string(face * 14) + "' width='12' height='100'/></svg>")
		.first->second;
}

static Lock dials(const Answer &answer, int faces = 6)
{
	Lock lock = {.scene = "zoom1", .family = "gems", .answer = answer, .columns = int(answer.size())};
	for (int face = 1; face <= faces; ++face)
		lock.faces.push_back(face);
	lock.look = lookOf;
	return lock;
}

static Lock buttons(const Answer &order, int count = 2)
{
	Lock lock = dials(order, count);
	lock.hasDials = false;
	lock.field = lock.faces;
	return lock;
}

TEST(RiddleTest, AChainCanBeMendedInOneWay)
{
	expectOneAnswer(
		Chain{}, dials({5, 2, 3, 4, 6}),
		[](Chain::Told &links) {
			links = Chain{}.tell(dials({5, 2, 3, 2, 4, 2, 6}));
		},
		[](Chain::Told &links) { std::swap(links[0].from, links[0].to); });
}

TEST(RiddleTest, TriesLeaveOneAnswer)
{
	expectOneAnswer(
		Tries{}, dials({2, 3, 5, 1, 6}), [](Tries::Told &tries) { tries.pop_back(); },
		[](Tries::Told &tries) { std::swap(tries[0][0].first, tries[0][1].first); });
}

TEST(RiddleTest, ScalesPutFacesInOneOrder)
{
	expectOneAnswer(
		Weights{}, dials({2, 3, 5, 1, 6}), [](Weights::Told &scales) { scales.pop_back(); },
		[](Weights::Told &scales) { std::swap(scales[0].first, scales[0].second); });
}

TEST(RiddleTest, ASquareHasEverythingOnceInEachRowAndColumn)
{
	const auto hideTwoRows = [](Square::Told &rows) {
		for (std::size_t row = 0; row < rows.size(); ++row)
			for (Square::Field &field : rows[row]) {
				field.isAsked = row == 0;
				field.isCovered = row == 1;
			}
	};
	const auto swapRows = [](Square::Told &rows) {
		for (Square::Field &field : rows.front())
			field.face = field.face % 4 + 1;
	};
	expectOneAnswer(Square{}, dials({2, 3, 4, 1}), hideTwoRows, swapRows);
}

TEST(RiddleTest, ThingsCanBeCounted)
{
	constexpr int nothing = -1;
	const Counting beach = {.kinds = {{"crab"}, {"gull"}, {"hut"}}};
	expectOneAnswer(
		beach, dials({5, 3, 4, 3}), [](Counting::Told &told) { told.asked.front() = nothing; },
		[](Counting::Told &told) { told.things.pop_back(); });
	const Counting aviary = {.kinds = {{.drawing = "bird", .perches = {{100, 100}, {300, 80}, {500, 90}}}, {"cage"}}};
	expectOneAnswer(
		aviary, dials({2, 3}), [](Counting::Told &told) { told.asked.front() = nothing; },
		[](Counting::Told &told) { told.things.pop_back(); });
	Lock eaten = dials({10, 3}, 10);
	eaten.family = "digits";
	expectOneAnswer(
		beach, eaten, [](Counting::Told &told) { told.asked.front() = nothing; },
		[](Counting::Told &told) {
			told.things.push_back({0, {}});
		});
}

TEST(RiddleTest, EachSuspectBlamesTheNext)
{
	const Lock typewriter = buttons({8, 4, 1, 7, 2, 5, 6, 9, 3}, 9);
	for (const Lock &lock : {typewriter, dials({3, 5, 1, 6, 2, 4})})
		expectOneAnswer(
			Blame{}, lock, [](Blame::Told &told) { told.asked = Blame::nobody; },
			[](Blame::Told &told) { std::swap(told.suspects[0].face, told.suspects[1].face); });
}

TEST(RiddleTest, SumsTellWhatEachThingIsWorth)
{
	for (const bool isHard : {false, true}) {
		Sums shop;
		shop.isHard = isHard;
		expectOneAnswer(
			shop, dials({3, 5, 2, 4}), [](Sums::Told &told) { told.sums.pop_back(); },
			[](Sums::Told &told) { ++told.sums.back().total; });
	}
	expectOneAnswer(
		Sums{}, dials({3, 5, 5, 4}), [](Sums::Told &told) { told.sums.pop_back(); },
		[](Sums::Told &told) { ++told.sums.back().total; });
	Sums offers;
	offers.tag = "tag";
	expectOneAnswer(
		offers, dials({3, 5, 2, 4}), [](Sums::Told &told) { told.sums.erase(told.sums.begin()); },
		[](Sums::Told &told) { ++told.sums.front().total; });
}

TEST(RiddleTest, RopesAreFollowedThroughTheirTangle)
{
	expectOneAnswer(
		Threads{}, dials({2, 3, 5, 2, 1}), [](Threads::Told &told) { told.ends[1] = 0; },
		[](Threads::Told &told) { std::rotate(told.ends.begin(), told.ends.begin() + 1, told.ends.end()); });
}

TEST(RiddleTest, HalvesOfFacesBelongOnEachOther)
{
	expectOneAnswer(
		Halves{}, dials({1, 3, 5, 2}), [](Halves::Told &pairs) { pairs[2].first = pairs[2].second = 0; },
		[](Halves::Told &pairs) { std::swap(pairs[0].first, pairs[2].first); });
}

TEST(RiddleTest, WhatChangesPlacesIsFollowedToTheEnd)
{
	expectOneAnswer(
		Shuffle{}, dials({4, 3, 5, 2}), [](Shuffle::Told &told) { told.start[1] = 0; },
		[](Shuffle::Told &told) { told.moves.pop_back(); });
}

TEST(RiddleTest, SignsAreTranslatedByTheirKey)
{
	expectOneAnswer(
		Key{}, dials({4, 3, 5, 4}), [](Key::Told &told) { told.key.emplace_back(told.message[1], 6); },
		[](Key::Told &told) { std::swap(told.message[0], told.message[1]); });
	// Who has lost two can't tell them apart.
	expectOneAnswer(
		Key{.lostOne = true}, dials({4, 3, 5, 4}),
		[](Key::Told &told) {
			for (auto &[sign, face] : told.key)
				if (face == 3)
					sign = 0;
		},
		[](Key::Told &told) { std::swap(told.message[0], told.message[1]); });
}

TEST(RiddleTest, DiversAreKnownByTheirHats)
{
	expectOneAnswer(
		Bathers{}, dials({4, 3, 5, 2}), [](Bathers::Told &told) { told.key.emplace_back(told.message[1], 6); },
		[](Bathers::Told &told) { std::swap(told.message[0], told.message[1]); });
}

TEST(RiddleTest, ShadowsAreKnownByTheirOutlines)
{
	Lock lock = dials({2, 3, 5, 2});
	EXPECT_EQ(Shadows::readings({2, 3, 5, 2}, lock), Answers{lock.answer});
	lock.look = [](int face) -> const Look & { return lookOf(face == 5 ? 4 : face); };
	EXPECT_EQ(Shadows::readings({2, 3, 5, 2}, lock).size(), 2) << "Two faces have the same outline";
	EXPECT_EQ(std::ranges::count(Shadows::readings({3, 2, 5, 2}, lock), lock.answer), 0);
}

TEST(RiddleTest, WhoSitsNearestToTheCatIsOffFirst)
{
	expectOneAnswer(
		Fright{}, buttons({2, 1, 2, 2, 2, 1}), [](Fright::Told &told) { told.showsCat = false; },
		[](Fright::Told &told) { std::ranges::reverse(told.seen); });
}

TEST(RiddleTest, WhatLooksOutIsEnoughToKnowIt)
{
	expectOneAnswer(
		Glimpse{}, dials({2, 3, 5, 2}), [](Glimpse::Told &pieces) { pieces[1].shown = 0; },
		[](Glimpse::Told &pieces) { std::swap(pieces[0], pieces[1]); });
}

TEST(RiddleTest, HeadsAndFeetTogetherTellAFace)
{
	const Look bent(
		"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'><path d='M0 0H20V50H100V100H80V70H0Z'/></svg>");
	const Look straight(
		"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'><path d='M0 0H20V100H0Z'/></svg>");
	Lock lock = dials({1, 2, 1, 1}, 2);
	lock.look = [&](int face) -> const Look & { return face == 1 ? bent : straight; };
	expectOneAnswer(
		Across{}, lock, [](Across::Told &told) { told.showsFeet = false; },
		[](Across::Told &told) { std::swap(told.faces[0], told.faces[1]); });
}

TEST(RiddleTest, PricesAreAddedUp)
{
	expectOneAnswer(
		Prices{}, buttons({1, 1, 1, 1, 2, 2, 2, 2, 2, 2}), [](Prices::Told &told) { told.isDirected = false; },
		[](Prices::Told &told) { ++told.prices[0].coins[0]; });
}

TEST(RiddleTest, ForeignCoinsAreWorthWhatIsGivenForThem)
{
	expectOneAnswer(
		Prices{.areForeign = true}, buttons({1, 1, 1, 1, 2, 2, 2, 2, 2, 2}),
		[](Prices::Told &told) { told.isDirected = false; }, [](Prices::Told &told) { told.rates[0].second = {1}; });
}

TEST(RiddleTest, BellsStrikeAsLateAsItIs)
{
	expectOneAnswer(
		Strikes{}, buttons({1, 1, 2, 2, 2, 3}), [](Strikes::Told &told) { told.isDirected = false; },
		[](Strikes::Told &told) { ++told.loads[1].second; });
}

TEST(RiddleTest, LoadsAreCountedOneAfterTheOther)
{
	expectOneAnswer(
		Loads{}, buttons({1, 1, 2, 2, 2, 1}), [](Loads::Told &told) { told.isDirected = false; },
		[](Loads::Told &told) { ++told.loads[1].second; });
}

TEST(RiddleTest, TreatsAreForWhoLikesThem)
{
	expectOneAnswer(
		Treats{}, buttons({1, 1, 2, 2, 2, 1}),
		[](Treats::Told &told) {
			told.likes = {{1, 1}, {2, 2}, {2, 1}};
		},
		[](Treats::Told &told) {
			told.likes = {{1, 2}, {2, 1}};
		});
}

TEST(RiddleTest, WhatIsGoneFromABoxWasTaken)
{
	expectOneAnswer(
		Supply{}, buttons({1, 1, 2, 2, 2, 1, 1}), [](Supply::Told &told) { told.left.pop_back(); },
		[](Supply::Told &told) { --told.left[1]; });
}

TEST(RiddleTest, ButtonsArePressedAsManyTimesAsSomebodyIsTall)
{
	expectOneAnswer(
		Heights{}, buttons({1, 1, 2, 2, 2, 1}), [](Heights::Told &told) { told.isDirected = false; },
		[](Heights::Told &told) { ++told.loads[1].second; });
}

TEST(RiddleTest, WhoeverIsInFrontOfAParadeComesFirst)
{
	expectOneAnswer(
		Parade{}, dials({2, 3, 5, 2, 1}), [](Parade::Told &told) { told.hasGoal = false; },
		[](Parade::Told &told) { std::swap(told.seen[0], told.seen[1]); });
}

TEST(RiddleTest, WhatADiverBreathedFirstHasRisenHighest)
{
	expectOneAnswer(
		Breaths{}, dials({5, 7, 2, 4, 1}), [](Breaths::Told &told) { told.showsRising = false; },
		[](Breaths::Told &told) { std::swap(told.seen[0], told.seen[1]); });
}

TEST(RiddleTest, ATreeGrewFromTheInsideOut)
{
	expectOneAnswer(
		Rings{}, dials({6, 4, 8, 7, 2}), [](Rings::Told &told) { told[0].size = told[1].size; },
		[](Rings::Told &told) { std::swap(told[0].size, told[1].size); });
}

TEST(RiddleTest, AThreadIsFollowedFromWhereItBegins)
{
	expectOneAnswer(
		Stitches{}, dials({5, 1, 6, 4, 3}), [](Stitches::Told &told) { told.isDirected = false; },
		[](Stitches::Told &told) { std::swap(told.way[1], told.way[2]); });
}

TEST(RiddleTest, NestingDollsStandByTheirHeight)
{
	expectOneAnswer(
		Nesting{}, dials({4, 8, 2, 7, 3}), [](Nesting::Told &told) { told[0].size = told[1].size; },
		[](Nesting::Told &told) { std::swap(told[0].size, told[1].size); });
}

TEST(RiddleTest, SnapshotsFollowTheirBalloon)
{
	expectOneAnswer(
		Snapshots{}, dials({5, 9, 3, 1, 6, 7}), [](Snapshots::Told &told) { told[0].size = told[1].size; },
		[](Snapshots::Told &told) { std::swap(told[0].size, told[1].size); });
}

TEST(RiddleTest, SticksOfTwoSheetsMakeANumber)
{
	expectOneAnswer(
		Sticks{}, dials({10, 4, 11}, 12), [](Sticks::Told &told) { told.falling[0] = told.others[0] = 0; },
		[](Sticks::Told &told) { told.falling[1] = told.others[1] = 6; });
}

TEST(RiddleTest, TheShortestCandleWasLitFirst)
{
	expectOneAnswer(
		Candles{}, dials({5, 6, 3, 4, 8}), [](Candles::Told &told) { told[0].size = told[1].size; },
		[](Candles::Told &told) { std::swap(told[0].size, told[1].size); });
}

TEST(RiddleTest, WhoeverSleepsLongestHasTheShortestLight)
{
	expectOneAnswer(
		NightLights{}, dials({2, 3, 4, 6, 7}, 7), [](NightLights::Told &told) { told[0].size = told[1].size; },
		[](NightLights::Told &told) { std::swap(told[0].size, told[1].size); });
}

TEST(RiddleTest, OneRingsForTheSoupOfTheRecipe)
{
	expectOneAnswer(
		Recipes{}, buttons({1, 1, 1}, 1), [](Recipes::Told &told) { told.menu[0] = told.menu[2]; },
		[](Recipes::Told &told) { std::swap(told.menu[1], told.menu[2]); });
}

TEST(RiddleTest, WhatHasTurnedOverIsReadFromItsTop)
{
	expectOneAnswer(
		TurnedOver{}, dials({3, 1, 5, 4, 2, 6}), [](TurnedOver::Told &told) { told.showsTop = false; },
		[](TurnedOver::Told &told) { std::swap(told.faces[4], told.faces[5]); });
}

TEST(RiddleTest, LaundryHasOneOwner)
{
	expectOneAnswer(
		Laundry{}, dials({6, 2, 4, 4}), [](Laundry::Told &told) { told[1].owners.push_back(3); },
		[](Laundry::Told &told) { std::swap(told[0].owners, told[1].owners); });
}

TEST(RiddleTest, TicketsSayWhoseTurnItIs)
{
	expectOneAnswer(
		Tickets{}, dials({2, 3, 4, 6, 5}), [](Tickets::Told &told) { told[0].size = told[1].size; },
		[](Tickets::Told &told) { std::swap(told[0].size, told[1].size); });
}

TEST(RiddleTest, PotionsAreDrunkOneAfterTheOther)
{
	expectOneAnswer(
		Potions{}, dials({1, 4, 3, 2, 5}), [](Potions::Told &told) { told[1].size = told[2].size; },
		[](Potions::Told &told) { std::swap(told[1].size, told[2].size); });
}

TEST(RiddleTest, TracesAreReadFromWhereTheWayBegins)
{
	expectOneAnswer(
		Traces{}, buttons({1, 2, 1, 1, 2, 2}), [](Traces::Told &told) { told.isDirected = false; },
		[](Traces::Told &told) { std::swap(told.meanings[0], told.meanings[1]); });
	expectOneAnswer(
		Traces{.snowedOver = "clues/landing"}, buttons({2, 1, 2, 1, 2}),
		[](Traces::Told &told) { told.isDirected = false; },
		[](Traces::Told &told) { std::swap(told.meanings[0], told.meanings[1]); });
	EXPECT_THROW(Traces{.snowedOver = "clues/landing"}.tell(buttons({1, 2, 2})), std::runtime_error);
	expectOneAnswer(
		Traces{.elsewhere = "clues/elsewhere"}, dials({2, 3}), [](Traces::Told &told) { told.isDirected = false; },
		[](Traces::Told &told) { told.isSwapped = false; });
}

TEST(RiddleTest, AsManyAreMaskedAsThereAreDials)
{
	expectOneAnswer(
		Masquerade{}, dials({5, 2, 3, 4}, 8),
		[](Masquerade::Told &guests) {
			guests.insert(guests.end(), {{6, false}, {7, false}, {8, false}});
		},
		[](Masquerade::Told &guests) { std::ranges::reverse(guests); });
}

TEST(RiddleTest, APriceSaysWhoMovedIt)
{
	expectOneAnswer(
		Trend{}, buttons({1, 2, 2, 1, 1, 2}), [](Trend::Told &told) { told.showsWho = false; },
		[](Trend::Told &told) { told.prices[1] = -1; });
}

TEST(RiddleTest, AJugIsFullerWhereSomebodyHasPaid)
{
	expectOneAnswer(
		Refills{}, buttons({2, 1, 1, 2, 1, 2, 2}), [](Refills::Told &told) { told.shown.clear(); },
		[](Refills::Told &told) { told.levels[1] = 3; });
	expectOneAnswer(
		Refills{.secondFills = true}, buttons({2, 1, 1, 2, 2}), [](Refills::Told &told) { told.shown.clear(); },
		[](Refills::Told &told) { told.filler = 1; });
	EXPECT_THROW(Refills{}.tell(buttons({1, 1, 1, 2})), std::runtime_error) << "it runs over";
}

TEST(RiddleTest, WhatHappensInATunnelIsSeenBeforeAndBehindIt)
{
	const Lock signal = buttons({1, 2, 1, 1, 2, 1, 2, 2});
	EXPECT_EQ((Refills{.cover = "clues/tunnel"}.tell(signal).levels), (std::vector{1, 2, 1, 0, 3, 2, 3, 0, 1}));
	expectOneAnswer(
		Refills{.cover = "clues/tunnel"}, signal, [](Refills::Told &told) { told.levels[5] = 0; },
		[](Refills::Told &told) { told.levels[0] = 3; });
}

TEST(RiddleTest, WaterInJarsSaysWhetherSunOrRainCame)
{
	expectOneAnswer(
		Jars{}, buttons({1, 2, 2, 1, 1, 2}), [](Jars::Told &told) { told.isDirected = false; },
		[](Jars::Told &told) { told.heights[1] = 1; });
}

TEST(RiddleTest, ASledgeComesHomeTheWayItWent)
{
	expectOneAnswer(
		ThereAndBack{}, buttons({2, 1, 1, 1, 1, 2}), [](ThereAndBack::Told &told) { told.showsHome = false; },
		[](ThereAndBack::Told &told) { told.returns = false; });
	EXPECT_THROW(ThereAndBack{}.tell(buttons({2, 1, 1, 2, 1, 2})), std::runtime_error) << "it comes another way";
}

TEST(RiddleTest, WhoeverWinsWithStoneScissorsOrPaperIsPressed)
{
	expectOneAnswer(
		Duels{}, buttons({1, 2, 1, 2, 2, 1, 1}), [](Duels::Told &rounds) { rounds[0].first = 0; },
		[](Duels::Told &rounds) { std::swap(rounds[0].first, rounds[0].second); });
}

TEST(RiddleTest, WhoRidesAtTheTopOfAWheelIsKnownByTheOthers)
{
	expectOneAnswer(
		FerrisWheel{}, buttons({2, 1, 1, 3, 2, 3, 3}, 3), [](FerrisWheel::Told &told) { told.showsAll = false; },
		[](FerrisWheel::Told &told) { std::swap(told.riders[1], told.riders[2]); });
}

TEST(RiddleTest, ASlalomIsFollowedToItsGoal)
{
	const auto addTwin = [](Slalom::Told &tracks) {
		tracks.push_back(tracks.front());
		tracks.back().sides.back() = 3 - tracks.back().sides.back();
	};
	Slalom slalom;
	slalom.mishap = "clues/beetle-trap";
	expectOneAnswer(slalom, buttons({1, 2, 2, 1, 1, 2, 1, 1, 2, 1}), addTwin,
		[](Slalom::Told &tracks) { tracks.front().sides[3] = 2; });
}

TEST(RiddleTest, ASlalomGoesOnInThePatternThatHasBegunAgain)
{
	const Lock pairs = buttons({1, 1, 2, 2, 1, 1, 2, 2});
	for (const auto &[seen, readings] : {std::pair{5, Answers{pairs.answer}}, {4, Answers{}}})
		EXPECT_EQ(Slalom::readings(Slalom{.seen = seen}.tell(pairs), pairs), readings) << seen;
}

TEST(RiddleTest, BirdsSitOnOneWireEachAndOneAfterTheOther)
{
	const Lock piano = buttons({1, 2, 1, 3, 2, 2}, 3);
	expectOneAnswer(
		Wires{}, piano, [](Wires::Told &told) { told.sitters[2].wire = 0.5; },
		[](Wires::Told &told) { told.sitters[2].wire = 2; });
	expectOneAnswer(
		Wires{}, piano, [](Wires::Told &told) { told.sitters[2].along = 1.2; },
		[](Wires::Told &told) { std::swap(told.faces[0], told.faces[1]); });
	expectOneAnswer(
		Wires{.houses = "nest"}, piano, [](Wires::Told &told) { told.sitters[2].wire = 0.5; },
		[](Wires::Told &told) { std::swap(told.faces[0], told.faces[1]); });
}

TEST(RiddleTest, TurnsAreThoseOfWhoeverWalks)
{
	const auto walkTowardsUs = [](Turns::Told &way) {
		for (Turns::Corner &corner : way)
			corner = {-corner.across, -corner.up};
	};
	const auto mirror = [](Turns::Told &way) {
		for (Turns::Corner &corner : way)
			corner.across = -corner.across;
	};
	expectOneAnswer(Turns{}, buttons({1, 1, 2, 2, 2, 1, 2, 1, 1, 1, 2, 2, 1}), walkTowardsUs, mirror);
}

TEST(RiddleTest, AMirrorIsKnownByThePostThatHasChangedSides)
{
	Lock safe = dials({2, 3, 5, 1, 6, 4});
	safe.columns = 2;
	expectOneAnswer(
		Mirror{}, safe, [](Mirror::Told &told) { told.showsPost = false; },
		[](Mirror::Told &told) { told.columns = 3; });
}

TEST(RiddleTest, WhatStandsOnItsHeadIsReadFromItsOtherEnd)
{
	expectOneAnswer(
		Headstand{}, dials({5, 2, 6, 4, 1}), [](Headstand::Told &told) { told.showsTop = false; },
		[](Headstand::Told &told) { std::ranges::reverse(told.seen); });
	expectOneAnswer(
		Headstand{.scrap = "clues/scrap"}, dials({3, 6, 6}), [](Headstand::Told &told) { told.hasScrap = false; },
		[](Headstand::Told &told) { std::ranges::reverse(told.seen); });
}

TEST(RiddleTest, WhatWasSawnInHalfIsPutTogetherAgain)
{
	expectOneAnswer(
		Sawn{}, dials({5, 2, 6, 4, 1, 3}), [](Sawn::Told &told) { told.showsEnds = false; },
		[](Sawn::Told &told) { std::ranges::reverse(told.seen); });
}

TEST(RiddleTest, WhoIsFedGetsFirstWhatIsNearestToHim)
{
	expectOneAnswer(
		Feeding{}, buttons({1, 2, 1, 3, 2}, 3), [](Feeding::Told &told) { told.showsMouth = false; },
		[](Feeding::Told &told) { std::ranges::reverse(told.seen); });
}

TEST(RiddleTest, WhatWasBlownFirstHasFloatedFurthest)
{
	expectOneAnswer(
		Blown{}, buttons({1, 2, 2, 1, 2}, 2), [](Blown::Told &told) { told.showsHorn = false; },
		[](Blown::Told &told) { std::ranges::reverse(told.seen); });
	expectOneAnswer(
		Blown{.twice = "clues/encore"}, buttons({2, 1, 1, 2, 1, 1, 1, 2, 1, 1, 2, 2}, 2),
		[](Blown::Told &told) { told.showsHorn = false; }, [](Blown::Told &told) { told.twiceCount = 0; });
}

TEST(RiddleTest, ANoteBouncesToTheOtherSideUnlessADrumIsInItsWay)
{
	expectOneAnswer(
		Bounces{}, buttons({1, 2, 1, 1, 2, 2}, 2), [](Bounces::Told &told) { told.showsFirst = false; },
		[](Bounces::Told &told) { told.drums[2] = false; });
}

TEST(RiddleTest, EachGustTakesOneUmbrellaOrBringsItBack)
{
	expectOneAnswer(
		Umbrellas{}, buttons({1, 2, 1, 3, 2}, 3),
		[](Umbrellas::Told &told) { told.pictures.erase(told.pictures.begin() + 1); },
		[](Umbrellas::Told &told) { std::ranges::reverse(told.pictures); });
}

TEST(RiddleTest, EachThingOnAWalkHasOneOwner)
{
	expectOneAnswer(
		Walk{}, buttons({3, 2, 6, 5, 4, 9, 8, 7}, 9), [](Walk::Told &told) { told.owners[0] = told.owners[1]; },
		[](Walk::Told &told) { std::swap(told.things[0], told.things[1]); });
}

TEST(RiddleTest, AKnightHasOneWayRoundASmallBoard)
{
	Lock board = buttons({1, 6, 7, 2, 9, 4, 3, 8}, 9);
	board.columns = 3;
	expectOneAnswer(
		Leaps{}, board, [](Leaps::Told &told) { told.last = -1; },
		[](Leaps::Told &told) { std::swap(told.first, told.last); });
}

TEST(RiddleTest, SnowOnTheTracksLeavesOneWayPastAllChimneys)
{
	Lock roofs = buttons({16, 12, 15, 14, 13, 9, 5, 10, 11, 8, 4, 3, 7, 2, 6, 1}, 16);
	roofs.columns = 4;
	EXPECT_EQ(Tracks{}.tell(roofs).drifts, (Answers{{1, 2, 5, 6}, {9, 10, 13, 14}, {11, 12, 15, 16}}));
	expectOneAnswer(
		Tracks{}, roofs, [](Tracks::Told &told) { told.last = 0; },
		[](Tracks::Told &told) { std::swap(told.prints[0].first, told.prints[0].second); });
	roofs.answer.pop_back();
	EXPECT_THROW(Tracks{}.tell(roofs), std::runtime_error);
}

TEST(RiddleTest, AFingerGoesAlongTheLinesBesideEachBeast)
{
	Lock field = buttons({1, 4, 7, 8, 9, 7, 4, 1, 2, 3, 6, 9, 3, 6, 9, 8, 7}, 9);
	field.columns = 3;
	expectOneAnswer(
		Walls{}, field, [](Walls::Told &told) { told.visits[1].first = 0; },
		[](Walls::Told &told) { std::swap(told.homes[2], told.homes[7]); });
	field.answer = {1, 5, 9};
	EXPECT_THROW(Walls{}.tell(field), std::runtime_error);
}

TEST(RiddleTest, OneWayLeadsThroughAMaze)
{
	Lock places = buttons({1, 2, 5, 4, 7, 8}, 9);
	places.family.clear();
	places.columns = 3;
	for (const Lock &lock : {buttons({4, 8, 9, 7, 1, 2, 5}, 9), buttons({1, 2, 2, 1, 2, 1, 1}, 2), places})
		expectOneAnswer(
			Maze{}, lock, [](Maze::Told &told) { told.places.back().kind = Maze::Kind::goal; },
			[](Maze::Told &told) { std::swap(told.places[1].button, told.places[2].button); });
	for (const Lock &lock : {buttons({4, 8, 9, 7, 1, 2, 5}, 9), places})
		expectOneAnswer(
			Maze{.elsewhere = {"clues/warm-hut"}}, lock,
			[](Maze::Told &told) {
				std::ranges::find(told.places, Maze::Kind::elsewhere, &Maze::Place::kind)->kind = Maze::Kind::goal;
			},
			[](Maze::Told &told) { std::swap(told.places[1].button, told.places[2].button); });
}

TEST(RiddleTest, ThingsGrowInOneOrder)
{
	for (const Lock &lock : {buttons({4, 2, 5, 1, 3}, 5), dials({2, 6, 1, 5})})
		expectOneAnswer(
			Growing{}, lock, [](Growing::Told &things) { things[0].size = things[1].size; },
			[](Growing::Told &things) { std::swap(things[0].face, things[1].face); });
}

TEST(RiddleTest, PhotosOfNeighboursMakeOneRow)
{
	for (const Lock &lock : {dials({2, 3, 5, 4, 6}), dials({1, 3, 5, 2, 6, 4})})
		expectOneAnswer(
			Neighbours{}, lock, [](Neighbours::Told &photos) { photos.pop_back(); },
			[](Neighbours::Told &photos) { std::swap(photos[0].left, photos[0].right); });
}

TEST(RiddleTest, APileGrewInOneOrder)
{
	for (const Lock &lock : {dials({4, 5, 3, 6}), buttons({4, 3, 2, 3, 2, 4, 2, 1, 1}, 4)})
		expectOneAnswer(
			Pile{}, lock, [](Pile::Told &told) { told.covers.erase(told.covers.begin() + 1); },
			[](Pile::Told &told) { std::swap(told.cards[0].face, told.cards[1].face); });
}

TEST(RiddleTest, OneOfEachIsMissing)
{
	const auto replace = [](int face) {
		return [face](Missing::Told &told) { std::ranges::replace(told[0], face, 0); };
	};
	expectOneAnswer(Missing{}, dials({2, 5, 5, 4}), replace(1), [](Missing::Told &told) {
		std::ranges::replace(told[0], 0, 2);
		std::ranges::replace(told[0], 1, 0);
	});
}

TEST(RiddleTest, TheLonelyOneOfTwinsIsMeant)
{
	Lock mittens = dials({5, 3, 6, 4, 5, 3, 5, 6});
	mittens.known = 9;
	for (const Lock &lock : {dials({2, 5, 5, 4}), mittens})
		expectOneAnswer(
			Twins{}, lock,
			[](Twins::Told &groups) {
				groups[0] = {1, 2, 0};
			},
			[](Twins::Told &groups) { std::swap(groups[0], groups[1]); });
}
