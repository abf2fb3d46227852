/*
 * Describes level 18 and its board of linked rings. Stars collected at zoom15 give the last kind
 * of piece for zoom16, which is behind board 61 and starts the bells; the bells at zoom23 give
 * half of a torn paper. The snowmen at zoom33 open the way to the pieces for zoom38, which is
 * behind board 62 and gives the other half. Both halves are collected at iner9 to open zoom39, and
 * the key from there ends the level at zoom40.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Five rings of flakes that hold each other by the hand.
static CellBoard fiveRings()
{
	CellBoard board;
	// Holds three each of 1, 2, 4 and 5 and four of 3. The extra 3 at the end makes the counts
	// equal to the goal's, which turning could never change.
	board.start = {5, 4, 3, 2, 1, 5, 4, 3, 2, 1, 5, 4, 3, 2, 1, 3};
	// The 3 fills cells 7 to 10, the whole of the middle ring. The other rings show their own face
	// in the three cells they don't share with it.
	board.goal = {1, 1, 1, 2, 2, 2, 3, 3, 3, 3, 4, 4, 4, 5, 5, 5};
	// Five rings of four would take 20 cells, but four are shared, which leaves 16. The third ring
	// consists of the shared cells alone: 8 joins it to the first ring, 7 to the second, 9 to the
	// fourth and 10 to the fifth. A flake going from one outer ring to another has to pass through
	// it.
	board.wheels = {{1, 2, 3, 8}, {4, 5, 6, 7}, {7, 8, 9, 10}, {11, 12, 13, 9}, {10, 14, 15, 16}};
	return board;
}

Level level18()
{
	Level level = newerLevel(18, "Who Shook the Globe?");
	// Two items carry the name CluePaper Piece, 20 and 33. They come from different rows, zoom23
	// and zoom38, and iner9 asks for both.
	level.items = {{1, "Key"}, {2, "Puzzle Piece"}, {3, "Clue"}, {4, "Puzzle Piece"}, {5, "Star"}, {6, "Puzzle Piece"},
		{7, "Toy"}, {8, "Clue"}, {9, "Star"}, {10, "Star"}, {11, "Star"}, {12, "Puzzle Piece"}, {13, "Bell"},
		{14, "Scissor"}, {15, "Clue"}, {16, "Bell"}, {17, "CluePaper"}, {18, "Bell"}, {19, "Bell"},
		{20, "CluePaper Piece"}, {21, "Cloth"}, {22, "Giftbox"}, {23, "CluePaper"}, {24, "Snowman"}, {25, "Clue"},
		{26, "Snowman"}, {27, "Snowman"}, {28, "Clue"}, {29, "Puzzle Piece"}, {30, "CluePaper"}, {31, "Puzzle Piece"},
		{32, "Puzzle Piece"}, {33, "CluePaper Piece"}, {34, "Key"}, {35, "Snowman"}};

	// A placing can be a condition without giving anything: zoom25 takes the cloth 21, and zoom26
	// waits for i21_hit before it gives the gift box 22. Opening that box at iner6 yields 35, the
	// fourth snowman for zoom33. Dial values aren't bound to one digit and may repeat, as 7, 9,
	// 10, 10, 11 at zoom21 shows. The sets differ in size too: zoom38 takes three pieces where the
	// others take four.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		dialLock("zoom2", "main1", {2, 5, 3, 4, 6}).needs("puzzle1").hint().gives(1, "puzzle2"),
		pickUp("zoom3", "main2", 2, "puzzle3"),
		place("zoom4", "main2", 1).gives(3, "puzzle4"),
		sequence("zoom5", "main1", 3, {1, 2, 1, 3, 2, 1, 3, 2}).needs("puzzlein1").hint().gives(4, "puzzle5"),
		look("zoom6", "main3").sets("puzzle6"),
		sequence("zoom7", "main4", 6, {3, 1, 4, 6, 2, 5})
			.needs("puzzle6")
			.hint()
			.gives(5, "puzzle7")
			.gives(6, "puzzle44"),
		pickUp("zoom8", "main2", 7, "puzzle8"),
		place("zoom9", "main2", 7).gives(8, "puzzle9"),
		look("zoom10", "main3").sets("puzzle10"),
		dialLock("zoom11", "main3", {1, 3, 6, 2, 4, 5})
			.needs("puzzle10", "puzzlein2")
			.remembers("puzzle41")
			.hint()
			.gives(9, "puzzle11"),
		pickUp("zoom12", "main4", 10, "puzzle12"),
		look("zoom13", "main2").sets("puzzle13"),
		sequence("zoom14", "main3", 2, {1, 2, 1, 2, 1, 2, 1, 2, 1, 2, 1, 2, 1, 2, 1, 2})
			.needs("puzzle13")
			.hint()
			.gives(11, "puzzle14"),
		placeSet("zoom15", "main2", {5, 9, 10, 11}).sets("puzzle15").gives(12, "puzzle15"),
		placeSet("zoom16", "main1", {2, 4, 6, 12}).sets("puzzle16").guards(61, "puzzle51").gives(13, "puzzle16"),
		pickUp("zoom17", "main4", 14, "puzzle17"),
		place("zoom18", "main2", 14).gives(15, "puzzle18"),
		sequence("zoom19", "main3", 4, {4, 3, 1, 2, 1, 1, 2, 4, 3, 1}).needs("puzzlein3").hint().gives(16, "puzzle19"),
		pickUp("zoom20", "main3", 17, "puzzle20"),
		dialLock("zoom21", "main4", {7, 9, 10, 10, 11}).needs("puzzlein4").hint().gives(18, "puzzle21"),
		pickUp("zoom22", "main3", 19, "puzzle22"),
		placeSet("zoom23", "main3", {13, 16, 18, 19}).sets("puzzle23").gives(20, "puzzle23"),
		pickUp("zoom24", "main1", 21, "puzzle24"),
		place("zoom25", "main2", 21),
		sequence("zoom26", "main4", 3, {2, 1, 1, 3, 2, 3, 1, 2, 3}).needs("i21_hit").hint().gives(22, "puzzle26"),
		pickUp("zoom27", "main4", 23, "puzzle27"),
		dialLock("zoom28", "main3", {4, 7, 6, 3, 2}).needs("puzzlein5").hint().gives(24, "puzzle28"),
		pickUp("zoom29", "main2", 25, "puzzle29"),
		look("zoom30", "main2").sets("puzzle30"),
		dialLock("zoom31", "main2", {5, 10, 4, 8, 2})
			.needs("puzzle30", "puzzlein7")
			.remembers("puzzle43")
			.hint()
			.gives(26, "puzzle31"),
		pickUp("zoom32", "main4", 27, "puzzle32"),
		placeSet("zoom33", "main4", {24, 26, 27, 35}).sets("puzzle33").gives(28, "puzzle33"),
		sequence("zoom34", "main1", 2, {2, 1, 2, 2, 1, 1, 2, 1, 1, 2}).needs("puzzlein8").hint().gives(29, "puzzle34"),
		pickUp("zoom35", "main2", 30, "puzzle35"),
		dialLock("zoom36", "main3", {6, 3, 7, 4, 2, 8}).needs("puzzlein10").hint().gives(31, "puzzle36"),
		pickUp("zoom37", "main4", 32, "puzzle37"),
		placeSet("zoom38", "main2", {29, 31, 32}).sets("puzzle38").guards(62, "puzzle52").gives(33, "puzzle38"),
		dialLock("zoom39", "main2", {3, 9, 9}).needs("puzzlein9").hint().gives(34, "puzzle39"),
		place("zoom40", "main2", 34).ends({.locksTouches = true}),

		tapInside("iner1", {3}).sets("puzzlein1"),
		tapInside("iner2", {8}).sets("puzzlein2"),
		tapInside("iner3", {15}).sets("puzzlein3"),
		tapInside("iner4", {17}).sets("puzzlein4"),
		tapInside("iner5", {23}).sets("puzzlein5"),
		tapInside("iner6", {22}).gives(35, "puzzlein6"),
		tapInside("iner7", {25}).sets("puzzlein7"),
		tapInside("iner8", {28}).sets("puzzlein8"),
		collect("iner9", {20, 33}).sets("puzzlein9"),
		tapInside("iner10", {30}).sets("puzzlein10"),
	};

	// Guarded by zoom16, the set of four puzzle pieces.
	level.challenges[61] = {.board = fiveRings()};
	// Guarded by zoom38. Seven pairs make fourteen cards; the count is all this board is given,
	// with no start or goal order.
	level.challenges[62] = {.board = CardPairs{.pairs = 7}, .wonAfterMs = 300};
	return level;
}

}
