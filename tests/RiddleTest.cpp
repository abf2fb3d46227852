/*
 * Checks that riddles tell enough to open their locks and no less. A lock holds the answer; tell
 * turns it into what a picture shows, and readings, or a small solver in the test itself, goes
 * back from there to the answers. Most tests then spoil what was told, to see that the solver
 * notices. The last ones check that unsuitable locks are refused with a useful message.
 */
#include "movies/riddles/Riddle.h"
#include "movies/riddles/Across.h"
#include "movies/riddles/Blame.h"
#include "movies/riddles/Blown.h"
#include "movies/riddles/Chain.h"
#include "movies/riddles/Counting.h"
#include "movies/riddles/Duels.h"
#include "movies/riddles/FerrisWheel.h"
#include "movies/riddles/Fright.h"
#include "movies/riddles/Glimpse.h"
#include "movies/riddles/Growing.h"
#include "movies/riddles/Halves.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Leaps.h"
#include "movies/riddles/Loads.h"
#include "movies/riddles/Lonely.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Parade.h"
#include "movies/riddles/Refills.h"
#include "movies/riddles/Sawn.h"
#include "movies/riddles/Shadows.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Square.h"
#include "movies/riddles/Sticks.h"
#include "movies/riddles/Sums.h"
#include "movies/riddles/ThereAndBack.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Tracks.h"
#include "movies/riddles/Tries.h"
#include "movies/riddles/Turns.h"
#include "movies/riddles/Umbrellas.h"
#include "movies/riddles/Walls.h"
#include "movies/riddles/Weights.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>
#include <tuple>

using namespace movies;

/// Reads a riddle as it is, then with two mistakes: one that leaves several answers, and one that leads past the right
/// one.
template<class Kind>
static void expectOneAnswer(const Kind &kind, const Lock &lock, const std::function<void(typename Kind::Told &)> &vague,
	const std::function<void(typename Kind::Told &)> &wrong)
{
	// Each reading starts from a riddle told anew, so one mistake doesn't carry over to the next.
	const auto readingsAfter = [&](const std::function<void(typename Kind::Told &)> &mistake) {
		typename Kind::Told told = kind.tell(lock);
		mistake(told);
		return kind.readings(told, lock);
	};
	EXPECT_EQ(readingsAfter([](auto &) {}), Answers{lock.answer});
	EXPECT_GT(readingsAfter(vague).size(), 1);
	// A wrong riddle may have other answers or none, as long as the right one isn't among them.
	EXPECT_EQ(std::ranges::count(readingsAfter(wrong), lock.answer), 0);
}

/// Each face is a bar, further right than the one before.
static const Look &lookOf(int face)
{
	// Elements of a map stay where they are when others are added, so the references handed out
	// remain valid. Face 6 spans 84 to 96 and is the last whose bar fits into the picture.
	static std::map<int, Look> looks;
	return looks
		.try_emplace(face, "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'><rect x='" +
							   std::to_string(face * 14) + "' width='12' height='100'/></svg>")
		.first->second;
}

static Lock dials(const Answer &answer, int faces = 6)
{
	// Faces count from 1, which leaves 0 free for a gap or for nothing. All dials stand in one row
	// unless a test sets other columns.
	Lock lock = {.scene = "zoom1", .family = "gems", .answer = answer, .columns = int(answer.size())};
	for (int face = 1; face <= faces; ++face)
		lock.faces.push_back(face);
	lock.look = lookOf;
	return lock;
}

static Lock buttons(const Answer &order, int count = 2)
{
	// For buttons, the answer is the order in which they are pressed, so it may be longer than the
	// field and repeat a button. Tests with a square field have to set the columns themselves, as
	// these still follow the length of the answer.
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
			// Face 2 comes three times, so the detours by 3 and by 4 can change places: 5 2 3 2 4
			// 2 6 fits the links as well as 5 2 4 2 3 2 6.
			links = Chain{}.tell(dials({5, 2, 3, 2, 4, 2, 6}));
		},
		[](Chain::Told &links) { std::swap(links[0].from, links[0].to); });
}

TEST(RiddleTest, TriesLeaveOneAnswer)
{
	// Without its last try, each riddle must already have several answers, so a solver that
	// ignores a try would be found out.
	for (const Lock &lock : {dials({2, 3, 5, 1, 6}), dials({6, 5, 2, 9, 1}, 9), dials({20, 9, 7, 5, 18}, 26)})
		expectOneAnswer(
			Tries{}, lock, [](Tries::Told &tries) { tries.pop_back(); },
			[](Tries::Told &tries) { std::swap(tries[0][0].first, tries[0][1].first); });
}

TEST(RiddleTest, ScalesPutFacesInOneOrder)
{
	expectOneAnswer(
		Weights{}, dials({2, 3, 5, 1, 6}), [](Weights::Told &scales) { scales.pop_back(); },
		[](Weights::Told &scales) { std::swap(scales[0].first, scales[0].second); });
	// Only six of the sixteen faces are in the answer, and the scales still have to leave a single
	// order.
	const Lock tools = dials({14, 3, 9, 2, 16, 1}, 16);
	EXPECT_EQ(Weights::readings(Weights{}.tell(tools), tools), Answers{tools.answer});
}

TEST(RiddleTest, ASquareHasEverythingOnceInEachRowAndColumn)
{
	const auto hideTwoRows = [](Square::Told &rows) {
		// The row that is asked for and the covered one could be exchanged without breaking a
		// column, so at least two answers remain.
		for (std::size_t row = 0; row < rows.size(); ++row)
			for (Square::Field &field : rows[row]) {
				field.isAsked = row == 0;
				field.isCovered = row == 1;
			}
	};
	const auto swapRows = [](Square::Told &rows) {
		// Each face moves on by one and 4 becomes 1, so the row still has everything once, but now
		// clashes with the rows below it.
		for (Square::Field &field : rows.front())
			field.face = field.face % 4 + 1;
	};
	expectOneAnswer(Square{}, dials({2, 3, 4, 1}), hideTwoRows, swapRows);
}

TEST(RiddleTest, SumsTellWhatEachThingIsWorth)
{
	expectOneAnswer(
		Sums{}, dials({3, 5, 5, 4}), [](Sums::Told &told) { told.sums.pop_back(); },
		[](Sums::Told &told) { ++told.sums.back().total; });
	// With a tag, the sums are told as offers. Here the first one is dropped or changed instead of
	// the last, so both ends of the list prove necessary.
	Sums offers;
	offers.tag = "tag";
	expectOneAnswer(
		offers, dials({3, 5, 2, 4}), [](Sums::Told &told) { told.sums.erase(told.sums.begin()); },
		[](Sums::Told &told) { ++told.sums.front().total; });
}

TEST(RiddleTest, HalvesOfFacesBelongOnEachOther)
{
	// No face has the number 0, so nothing is known of the third dial. The wrong riddle gives the
	// halves of faces 1 and 5 to each other.
	expectOneAnswer(
		Halves{}, dials({1, 3, 5, 2}), [](Halves::Told &pairs) { pairs[2].first = pairs[2].second = 0; },
		[](Halves::Told &pairs) { std::swap(pairs[0].first, pairs[2].first); });
}

TEST(RiddleTest, ShadowsAreKnownByTheirOutlines)
{
	Lock lock = dials({2, 3, 5, 4});
	// Shadows are read in the order of the dials, while a parade and a fright are read from the
	// far end: 4 5 3 2 means 2 3 5 4.
	EXPECT_EQ(Shadows::readings({2, 3, 5, 4}, lock), Answers{lock.answer});
	EXPECT_EQ(Parade::readings({4, 5, 3, 2}, lock), Answers{lock.answer}) << "Whoever is in front comes first";
	EXPECT_EQ(Fright::readings({4, 5, 3, 2}, lock), Answers{lock.answer}) << "Whoever sits nearest to the cat";
	// Face 5 now looks like face 6, so the third dial could be either, which makes two answers.
	lock.look = [](int face) -> const Look & { return lookOf(face == 5 ? 6 : face); };
	EXPECT_EQ(Shadows::readings({2, 3, 5, 4}, lock).size(), 2) << "Two faces have the same outline";
}

TEST(RiddleTest, WhatLooksOutIsEnoughToKnowIt)
{
	// Of the second piece nothing is left to see, so its face can't be told from the others.
	expectOneAnswer(
		Glimpse{}, dials({2, 3, 5, 2}), [](Glimpse::Told &pieces) { pieces[1].shown = 0; },
		[](Glimpse::Told &pieces) { std::swap(pieces[0], pieces[1]); });
}

TEST(RiddleTest, HeadsAndFeetTogetherTellAFace)
{
	// Both faces have their heads between 0 and 20. At the bottom, the bent one stands between 80
	// and 100 and the straight one still between 0 and 20, so heads alone don't tell them apart.
	const Look bent(
		"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'><path d='M0 0H20V50H100V100H80V70H0Z'/></svg>");
	const Look straight(
		"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'><path d='M0 0H20V100H0Z'/></svg>");
	Lock lock = dials({1, 2, 1, 1}, 2);
	lock.look = [&](int face) -> const Look & { return face == 1 ? bent : straight; };
	expectOneAnswer(
		Across{}, lock, [](Across::Told &told) { told.shown = 0; },
		[](Across::Told &told) { std::swap(told.faces[0], told.faces[1]); });
}

TEST(RiddleTest, ASlalomIsFollowedToItsGoal)
{
	const auto addTwin = [](Slalom::Told &tracks) {
		tracks.push_back(tracks.front());
		// Taking a side from 3 exchanges 1 and 2. The twin runs like the first track and parts
		// from it only at the last gate.
		tracks.back().sides.back() = 3 - tracks.back().sides.back();
	};
	Slalom slalom;
	slalom.mishap = "clues/beetle-trap";
	// The fourth side of the answer is 1, so setting it to 2 leads the track away from the right
	// answer.
	expectOneAnswer(slalom, buttons({1, 2, 2, 1, 1, 2, 1, 1, 2, 1}), addTwin,
		[](Slalom::Told &tracks) { tracks.front().sides[3] = 2; });
}

TEST(RiddleTest, ASlalomGoesOnInThePatternThatHasBegunAgain)
{
	// The pattern is 1 1 2 2. Six gates show it and its first two sides again, which settles the
	// rest; with five or two there is no reading at all rather than a guess.
	const Lock pairs = buttons({1, 1, 2, 2, 1, 1, 2, 2});
	for (const auto &[seen, readings] : {std::pair{6, Answers{pairs.answer}}, {5, Answers{}}, {2, Answers{}}})
		EXPECT_EQ(Slalom::readings(Slalom{.seen = seen}.tell(pairs), pairs), readings) << seen;
}

TEST(RiddleTest, AKnightHasOneWayRoundASmallBoard)
{
	// On three by three fields no knight's jump reaches 5 in the middle, and the other eight form
	// a ring. From 1 to its neighbour 8 there is thus one way past all, and exchanging the ends
	// turns it round.
	Lock board = buttons({1, 6, 7, 2, 9, 4, 3, 8}, 9);
	board.columns = 3;
	Leaps::Told told = Leaps{}.tell(board);
	EXPECT_EQ(Leaps::readings(told, board), Answers{board.answer});
	std::swap(told.first, told.last);
	EXPECT_EQ(Leaps::readings(told, board), (Answers{{8, 3, 4, 9, 2, 7, 6, 1}}));
}

TEST(RiddleTest, SnowOnTheTracksLeavesOneWayPastAllChimneys)
{
	Lock roofs = buttons({16, 12, 15, 14, 13, 9, 5, 10, 11, 8, 4, 3, 7, 2, 6, 1}, 16);
	roofs.columns = 4;
	// The drifts cover three quarters of the roofs, two by two each. The quarter of 3, 4, 7 and 8
	// stays clear, so its prints can be seen.
	EXPECT_EQ(Tracks{}.tell(roofs).drifts, (Answers{{1, 2, 5, 6}, {9, 10, 13, 14}, {11, 12, 15, 16}}));
	expectOneAnswer(
		Tracks{}, roofs,
		[](Tracks::Told &told) {
			// Snow on the last quarter too hides the steps from 8 to 4, 4 to 3 and 3 to 7. Only
			// prints between quarters are left, and several ways fit them.
			const Answer deep = {3, 4, 7, 8};
			std::erase_if(told.prints, [&](const Tracks::Step &step) {
				return std::ranges::count(deep, step.first) && std::ranges::count(deep, step.second);
			});
			told.drifts.push_back(deep);
		},
		[](Tracks::Told &told) { std::swap(told.prints[0].first, told.prints[0].second); });
	// Without its last step the way leaves out roof 1, and a way that doesn't pass all roofs is
	// refused.
	roofs.answer.pop_back();
	EXPECT_THROW(Tracks{}.tell(roofs), std::runtime_error);
}

TEST(RiddleTest, OneWayLeadsThroughAMaze)
{
	// Without a family the buttons are places in the field, so each step has to go to a neighbour:
	// 1, 2, 5, 4, 7, 8.
	Lock places = buttons({1, 2, 5, 4, 7, 8}, 9);
	places.family.clear();
	places.columns = 3;
	// A second goal gives the maze a second answer, and exchanging two buttons spells another
	// order along the same way.
	for (const Lock &lock : {buttons({4, 8, 9, 7, 1, 2, 5}, 9), buttons({1, 2, 2, 1, 2, 1, 1}, 2), places})
		expectOneAnswer(
			Labyrinth{}, lock, [](Labyrinth::Told &told) { told.places.back().kind = Labyrinth::Kind::goal; },
			[](Labyrinth::Told &told) { std::swap(told.places[1].button, told.places[2].button); });
	for (const Lock &lock : {buttons({4, 8, 9, 7, 1, 2, 5}, 9), places})
		expectOneAnswer(
			Labyrinth{.elsewhere = {"clues/warm-hut"}}, lock,
			[](Labyrinth::Told &told) {
				// The result of the search is used unchecked, so each lock in this loop must get a
				// place that leads elsewhere.
				std::ranges::find(told.places, Labyrinth::Kind::elsewhere, &Labyrinth::Place::kind)->kind =
					Labyrinth::Kind::goal;
			},
			[](Labyrinth::Told &told) { std::swap(told.places[1].button, told.places[2].button); });
}

TEST(RiddleTest, PhotosOfNeighboursMakeOneRow)
{
	// The second lock uses all six faces, so no face can be ruled out for being missing from the
	// photos.
	for (const Lock &lock : {dials({2, 3, 5, 4, 6}), dials({1, 3, 5, 2, 6, 4})})
		expectOneAnswer(
			Neighbours{}, lock, [](Neighbours::Told &photos) { photos.pop_back(); },
			[](Neighbours::Told &photos) { std::swap(photos[0].left, photos[0].right); });
}

TEST(RiddleTest, TheLonelyOneOfTwinsIsMeant)
{
	for (const Lock &lock : {dials({2, 5, 5, 4}), dials({5, 3, 6, 4, 5, 3, 5, 6})})
		expectOneAnswer(
			Lonely{}, lock,
			[](Lonely::Told &groups) {
				// Faces 1 and 2 both stand alone and nobody has a twin, so the first dial could be
				// either of them.
				groups[0] = {1, 2, 0};
			},
			[](Lonely::Told &groups) { std::swap(groups[0], groups[1]); });
}

TEST(RiddleTest, EachCompartmentLacksSomethingThatLiesInOthers)
{
	const Lock lock = dials({7, 8, 9, 9, 10}, 10);
	const Missing::Told trays = Missing{}.tell(lock);
	for (int dial = 0; dial < lock.length(); ++dial) {
		// The 0 marks the gap. Once the answer fills it, each compartment must hold the same six
		// things once: those of the answer, plus 1 and 2, which are never missing.
		Missing::Compartment full = trays[dial];
		std::ranges::replace(full, 0, lock.answer[dial]);
		std::ranges::sort(full);
		EXPECT_EQ(full, (Answer{1, 2, 7, 8, 9, 10})) << dial;
	}
}

TEST(RiddleTest, WhatChangesPlacesIsFollowedToTheEnd)
{
	const Lock lock = dials({4, 3, 5, 2});
	Shuffle::Told told = Shuffle{}.tell(lock);
	// Moves name places, not faces, and have to be made in their order, since each starts from
	// what the one before left.
	for (const auto &[left, right] : told.moves)
		std::swap(told.start[left], told.start[right]);
	EXPECT_EQ(told.start, lock.answer);
}

TEST(RiddleTest, RopesAreFollowedThroughTheirTangle)
{
	const Lock lock = dials({2, 3, 5, 2, 1});
	const Threads::Told told = Threads{}.tell(lock);
	for (int rope = 0; rope < lock.length(); ++rope) {
		int place = rope;
		// A crossing is named by its left place and exchanges it with the next: at crossing 1, the
		// rope at 1 goes to 2 and the one at 2 goes to 1. A rope moves by at most one place on
		// each level.
		for (const std::vector<int> &crossings : told.levels)
			if (std::ranges::count(crossings, place))
				++place;
			else if (std::ranges::count(crossings, place - 1))
				--place;
		EXPECT_EQ(told.ends[place], lock.answer[rope]) << rope;
	}
}

TEST(RiddleTest, EachSuspectBlamesTheNext)
{
	for (const Lock &lock : {buttons({8, 4, 1, 7, 2, 5, 6, 9, 3}, 9), buttons({2, 8, 4, 1, 7, 3, 5, 6}, 8),
			 buttons({7, 2, 4, 1, 3, 5, 6}, 7), dials({3, 5, 1, 6, 2, 4})}) {
		const Blame::Told told = Blame{}.tell(lock);
		Answer blamed;
		// Each suspect names the place of the next, not the face. The last one has to blame
		// nobody, as a ring would keep this loop going for ever.
		for (int place = told.asked; place != Blame::nobody; place = told.suspects[place].accused)
			blamed.push_back(told.suspects[place].face);
		EXPECT_EQ(blamed, lock.answer);
	}
}

TEST(RiddleTest, AsManyThingsLieAboutAsEachDialAsksFor)
{
	const Counting beach = {.kinds = {{"crab"}, {"gull"}, {"hut"}}};
	Lock eaten = dials({10, 3}, 10);
	eaten.family = "digits";
	// Four dials share three kinds, so the two that ask for 3 have to count the same things. Among
	// digits, face 10 reads as 0, and none of its kind may lie about.
	for (const auto &[lock, numbers] : {std::pair{dials({5, 3, 4, 3}), Answer{5, 3, 4, 3}}, {eaten, {0, 3}}}) {
		const Counting::Told told = beach.tell(lock);
		for (int dial = 0; dial < lock.length(); ++dial)
			EXPECT_EQ(std::ranges::count(told.things, told.asked[dial], &Counting::Thing::kind), numbers[dial]);
	}
}

TEST(RiddleTest, WhoRidesAtTheTopOfAWheelIsKnownByTheOthers)
{
	const Lock lock = buttons({2, 1, 1, 3, 2, 3, 3}, 3);
	const FerrisWheel::Told told = FerrisWheel{}.tell(lock);
	Answer top = {told.riders.front()};
	for (const auto &[rider, behind] : told.later) {
		EXPECT_NE(behind, 0) << "It shows who is at the top";
		// The three riders keep their order round the wheel, so whoever is at the top is found by
		// going back from the rider that shows. Adding 3 keeps this from falling below zero: place
		// 0 and 1 behind give place 2.
		const auto place = std::ranges::find(told.riders, rider) - told.riders.begin();
		top.push_back(told.riders[(place + 3 - behind) % 3]);
	}
	EXPECT_EQ(top, lock.answer);
}

TEST(RiddleTest, EachGustTakesOneUmbrellaOrBringsItBack)
{
	const Lock lock = buttons({1, 2, 1, 3, 2}, 3);
	const Umbrellas::Told pictures = Umbrellas{}.tell(lock);
	Answer changed;
	// What is in only one of two neighbouring pictures was taken or brought back by the gust
	// between them. This needs sorted pictures, and more than one change at a gust would make the
	// answer too long.
	for (std::size_t gust = 1; gust < pictures.size(); ++gust)
		std::ranges::set_symmetric_difference(pictures[gust - 1], pictures[gust], std::back_inserter(changed));
	EXPECT_EQ(changed, lock.answer);
}

TEST(RiddleTest, TurnsAreThoseOfWhoeverWalks)
{
	for (const Lock &lock : {buttons({1, 1, 2, 2, 2, 1, 2, 1, 1, 1, 2, 2, 1}), buttons(Answer(14, 1))}) {
		const std::vector<Turns::Corner> way = Turns{}.tell(lock).way;
		EXPECT_GT(way[1].up, way[0].up) << "At first one sees his back";
		Answer turns;
		// The first and the last point of the way are its ends, so only those between them are
		// turns.
		for (std::size_t corner = 1; corner + 1 < way.size(); ++corner) {
			const auto [before, at, after] = std::tuple(way[corner - 1], way[corner], way[corner + 1]);
			// The sign tells the side. Going up by 1 and then across by 1 gives 1 * 1 - 0 * 0 = 1,
			// a turn to the right and so button 2.
			const int bend =
				(at.up - before.up) * (after.across - at.across) - (at.across - before.across) * (after.up - at.up);
			turns.push_back(bend < 0 ? 1 : 2);
		}
		EXPECT_EQ(turns, lock.answer);
	}
}

TEST(RiddleTest, CornersThatShowTheirButtonsLeaveOneWayToReadTheOthers)
{
	using Directions = std::map<std::pair<int, int>, std::set<int>>;
	for (const Answer &turns : {Answer{1, 2, 1, 2, 2, 1, 2, 1}, {2, 2, 1, 2, 1, 1}, {1, 2, 2, 1, 1, 2}}) {
		const Turns::Told told = Turns{}.tell(buttons(turns));
		// If the buttons took turns, corner and button would always add up to even numbers, or
		// always to odd ones. Corners 1 and 2 with button 1 each give 2 and 3, which breaks that
		// pattern.
		std::set<int> byTurns;
		for (const int corner : told.shown)
			byTurns.insert((corner + turns[corner - 1]) % 2);
		EXPECT_GT(byTurns.size(), 1) << "The buttons seem to take turns";
		// With 0 the direction is the one in which he comes to the corner, with 1 the one in which
		// he leaves it. Neither may give the button away.
		for (const int next : {0, 1}) {
			// What he holds in his hands, seen from behind.
			Directions buttons = {{{-1, 0}, {1}}, {{1, 0}, {2}}};
			for (const int corner : told.shown) {
				const auto [from, to] = std::pair(told.way[corner - 1 + next], told.way[corner + next]);
				// Corners count from 1, since the way begins with its start, but turns count from
				// 0. Clamping leaves only the direction of a stretch, whatever its length.
				buttons[{std::clamp(to.across - from.across, -1, 1), std::clamp(to.up - from.up, -1, 1)}].insert(
					turns[corner - 1]);
			}
			EXPECT_TRUE(std::ranges::any_of(buttons, [](const auto &way) { return way.second.size() > 1; }))
				<< "Each direction on the map seems to have its button";
		}
	}
}

TEST(RiddleTest, AJugIsFullerWhereSomebodyHasPaidAndSoInATunnel)
{
	const Lock signal = buttons({1, 2, 1, 1, 2, 1, 2, 2});
	// From level 1, button 1 adds and button 2 takes away: 1 2 1 2 3 2 3 2 1. The tunnel hides the
	// fourth and the eighth as 0, but each lies between 1 and 3 and so must be 2.
	EXPECT_EQ((Refills{.cover = "clues/tunnel"}.tell(signal).levels), (std::vector{1, 2, 1, 0, 3, 2, 3, 0, 1}));
	// Here the second button fills, so the first step goes down from 3 to 2.
	EXPECT_EQ((Refills{.secondFills = true}.tell(signal).levels), (std::vector{3, 2, 3, 2, 1, 2, 1, 2, 3}));
}

TEST(RiddleTest, WhatIsBlownTwiceFloatsOnce)
{
	const Lock tune = buttons({2, 1, 1, 2, 1, 1, 1, 2, 1, 1, 2, 2});
	Blown::Told told = Blown{.twice = "clues/encore"}.tell(tune);
	ASSERT_GT(told.twiceCount, 3);
	// The phrase is copied first, because a vector can't be given a range of its own elements to
	// insert.
	const Answer phrase(told.seen.begin() + told.twiceFrom, told.seen.begin() + told.twiceFrom + told.twiceCount);
	told.seen.insert(told.seen.begin() + told.twiceFrom, phrase.begin(), phrase.end());
	// What was blown first has floated furthest, so with the phrase put back the tune is read from
	// the end.
	EXPECT_EQ(Answer(told.seen.rbegin(), told.seen.rend()), tune.answer);
}

TEST(RiddleTest, LocksAreRefusedThatARiddleCantTell)
{
	// In three columns 1, 5 and 9 lie on a diagonal, and no two of them share a side.
	Lock field = buttons({1, 5, 9}, 9);
	field.columns = 3;
	EXPECT_THROW(Walls{}.tell(field), std::runtime_error) << "It leaves the sides of the field";
	EXPECT_THROW(Traces{.snowedOver = "clues/landing"}.tell(buttons({1, 2, 2})), std::runtime_error);
	EXPECT_THROW(Refills{}.tell(buttons({1, 1, 1, 2})), std::runtime_error) << "It runs over";
	EXPECT_THROW(ThereAndBack{}.tell(buttons({2, 1, 1, 2, 1, 2})), std::runtime_error) << "It comes another way";
	EXPECT_THROW(Sawn{}.tell(dials({5, 2, 6})), std::runtime_error) << "No middle to saw through";
	EXPECT_THROW(Loads{}.tell(dials({5, 2, 6})), std::runtime_error) << "Nobody presses dials";
}

/// Whoever makes a level tries what comes to mind: each build has to end, and to say why.
TEST(RiddleTest, WhatSuitsNoSuchLockIsNamedSoon)
{
	// The complaints are only beginnings, and each message must also end by saying where to look
	// further. Some cases can't be told at all, such as three gaps with a single face to fill
	// them.
	const std::tuple<Riddle, Lock, std::string> mistakes[] = {
		{{"zoom1", Growing{}}, dials({3}), "zoom1 opens by a single face"},
		{{"zoom1", Duels{}}, buttons({1, 2, 3}, 3), "zoom1 has 3 faces, but this riddle tells of 2."},
		{{"zoom1", Missing{}}, dials({1, 1, 1}, 1), "Nobody finds a riddle of this kind"},
		{{"zoom1", Weights{}}, buttons(Answer(25, 2), 3), "Nobody finds a riddle of this kind"},
		{{"zoom1", Loads{}}, buttons({1, 1, 1}), "The clue of zoom1 is in 2 parts, but has only 1 "},
		{{"zoom1", Sticks{}}, dials({5, 13}, 13), "This riddle has nothing to say of some faces of zoom1."},
	};
	Sources sources(DRAWINGS);
	Document page;
	Pen pen(page, sources);
	for (const auto &[riddle, lock, complaint] : mistakes) {
		std::string said;
		try {
			// Both choosing the picture and drawing it happen inside the try, so a refusal counts
			// at either step. If nothing is thrown, said stays empty and the check fails.
			riddle.pictureFor(lock)(Sheet(pen, page.svg(), {0, 0, 500, 300}, lock, 0, 2));
		} catch (const std::runtime_error &error) {
			said = error.what();
		}
		EXPECT_TRUE(said.starts_with(complaint) && said.ends_with("which riddles suit which locks."))
			<< said << "\nand not " << complaint;
	}
}
