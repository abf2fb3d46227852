/*
 * Builds level 13 as one value: item names, a table of rows, and two board puzzles made by the
 * static helpers. The rows are linked by data alone: a flag one row sets is listed in another's
 * needs, and an item one row gives is placed or opened by another. Finished sets of pieces lead to
 * the boards through the numbers 61 and 62, and the set at zoom36 ends the level. A misspelt flag
 * or a wrong number still compiles, so both ends of a link have to change together.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Three curling stones on a sheet of ice, each with a place of its own.
static SlidingPieces curlingStones()
{
	SlidingPieces ice;
	// Four strings of eleven characters make 44 cells, and the from and to numbers below, 8 to 38,
	// all fall inside that.
	ice.shape.assign(4, std::string(11, '#'));
	ice.countsDown = true;
	// The faces 4, 3 and 2 differ from each other and from empty, which is 1, so a stone can be
	// told from bare ice. No two stones share a start or a target.
	ice.pieces = {
		{.face = 4, .from = 8, .to = 20}, {.face = 3, .from = 25, .to = 21}, {.face = 2, .from = 38, .to = 28}};
	ice.empty = 1;
	ice.cellName = "q#";
	return ice;
}

/// A picture in nine parts, dealt back to front. Its outer rows and columns can be moved both ways.
static CellBoard village()
{
	CellBoard board;
	board.goal = inOrder(9);
	// Turned round, nine pieces read 9 8 7 6 5 4 3 2 1, which leaves 5 in the middle where it
	// belongs. That matters because no wheel below contains cell 5, so a wrong piece there could
	// not be moved out.
	board.start = backwards(9);
	// Cells count row by row from 1. Each edge is listed once per direction: {1, 2, 3} and {3, 2,
	// 1} are the top row, {3, 6, 9} and {9, 6, 3} the right column. A corner lies on two edges,
	// which is how a piece gets from a row into a column.
	board.wheels = {{3, 6, 9}, {3, 2, 1}, {9, 8, 7}, {9, 6, 3}, {7, 4, 1}, {7, 8, 9}, {1, 2, 3}, {1, 4, 7}};
	board.seconds = 0.5;
	return board;
}

Level level13()
{
	Level level = newerLevel(13, "Frost in the Belfry");
	// Names repeat, so the number is what tells items apart. Eight are called Puzzle Piece: 1, 4,
	// 6 and 32 belong to zoom14, and 20, 23, 24 and 33 to zoom29.
	level.items = {{1, "Puzzle Piece"}, {2, "Bell"}, {3, "Duster"}, {4, "Puzzle Piece"}, {5, "CluePaper"},
		{6, "Puzzle Piece"}, {7, "Bag"}, {8, "CluePaper"}, {9, "Blade"}, {10, "Clue"}, {11, "Box"}, {12, "Candle"},
		{13, "MatchBox"}, {14, "Candle"}, {15, "CluePaper"}, {16, "Candle"}, {17, "Candle"}, {18, "Clue"},
		{19, "Brush"}, {20, "Puzzle Piece"}, {21, "Box"}, {22, "CluePaper"}, {23, "Puzzle Piece"}, {24, "Puzzle Piece"},
		{25, "Snowman"}, {26, "Clue"}, {27, "Snowman"}, {28, "Snowman"}, {29, "Clue"}, {30, "Screwdriver"},
		{31, "Snowman"}, {32, "Puzzle Piece"}, {33, "Puzzle Piece"}, {34, "Firestick"}};

	// One chain as an example: zoom12 hands over 10, iner4 puts 9 into it, and zoom13 waits for
	// i9_hit before it gives 11. Opening 11 in iner5 yields 32, one of the four pieces zoom14 asks
	// for. No row lists a name like i9_hit in sets; its number is that of the item placed.
	level.rows = {
		look("zoom1", "main2").sets("puzzle1"),
		look("zoom2", "main3").sets("puzzle2"),
		dialLock("zoom3", "main1", {8, 3, 4, 2, 6})
			.needs("puzzle1", "puzzle2")
			.remembers("puzzle38")
			.hint()
			.gives(1, "puzzle3"),
		pickUp("zoom4", "main2", 2, "puzzle4"),
		place("zoom5", "main2", 2).gives(3, "puzzle5"),
		place("zoom6", "main3", 3),
		dialLock("zoom7", "main3", {5, 6, 8, 9, 10}).needs("i3_hit").hint().gives(4, "puzzle7"),
		pickUp("zoom8", "main4", 7, "puzzle8"),
		dialLock("zoom9", "main2", {5, 4, 7, 5}).needs("puzzlein2").hint().gives(6, "puzzle9"),
		pickUp("zoom10", "main1", 8, "puzzle10"),
		sequence("zoom11", "main3", 5, presses({{1, 1}, {2, 2}, {3, 4}, {4, 2}, {5, 3}}))
			.needs("puzzlein3")
			.hint()
			.gives(9, "puzzle11"),
		pickUp("zoom12", "main4", 10, "puzzle12"),
		sequence("zoom13", "main1", 2, {1, 2, 1, 1, 2, 1, 2, 2, 1, 2}).needs("i9_hit").hint().gives(11, "puzzle13"),
		placeSet("zoom14", "main2", {1, 4, 6, 32}).sets("puzzle14").guards(61, "puzzle51").gives(12, "puzzle14"),
		pickUp("zoom15", "main3", 13, "puzzle15"),
		place("zoom16", "main2", 34),
		sequence("zoom17", "main4", 9, {1, 4, 7, 8, 9, 7, 4, 1, 2, 3, 6, 9, 1, 2, 3, 6, 9, 3, 6, 9, 8, 7})
			.needs("i34_hit")
			.hint()
			.sets("puzzle17"),
		dialLock("zoom18", "main3", {4, 3, 5, 7}).needs("puzzle17").hint().gives(14, "puzzle18"),
		pickUp("zoom19", "main4", 15, "puzzle19"),
		sequence("zoom20", "main2", 3, {3, 2, 1, 3, 2, 1, 2, 3}).needs("puzzlein6").hint().gives(16, "puzzle20"),
		tap("zoom21", "main2").gives(17, "puzzle21"),
		placeSet("zoom22", "main3", {12, 14, 16, 17}).sets("puzzle22").gives(18, "puzzle22"),
		sequence("zoom23", "main1", 5, {1, 3, 2, 1, 4, 5, 2, 3})
			.needs("puzzlein7")
			.hint()
			.gives(19, "puzzle23")
			.gives(20, "puzzle37"),
		place("zoom24", "main3", 19),
		dialLock("zoom25", "main4", {5, 1, 2, 3, 4}).needs("i19_hit").hint().gives(21, "puzzle25"),
		tap("zoom26", "main3").gives(22, "puzzle26"),
		sequence("zoom27", "main4", 16, {16, 12, 15, 14, 13, 9, 5, 10, 11, 8, 4, 3, 7, 2, 6, 1})
			.needs("puzzlein9")
			.hint()
			.gives(23, "puzzle27"),
		pickUp("zoom28", "main3", 24, "puzzle28"),
		placeSet("zoom29", "main4", {20, 23, 24, 33}).sets("puzzle29").guards(62, "puzzle52").gives(25, "puzzle29"),
		pickUp("zoom30", "main1", 26, "puzzle30"),
		dialLock("zoom31", "main4", {5, 2, 6, 4, 3}).needs("puzzlein10").hint().gives(27, "puzzle31"),
		pickUp("zoom32", "main1", 28, "puzzle32"),
		pickUp("zoom33", "main2", 29, "puzzle33"),
		sequence("zoom34", "main2", 2, {2, 1, 1, 2, 1, 2, 2, 1, 2, 2, 1, 1, 2})
			.needs("puzzlein11")
			.hint()
			.gives(30, "puzzle34"),
		place("zoom35", "main2", 30).gives(31, "puzzle35"),
		placeSet("zoom36", "main4", {25, 27, 28, 31}).sets("puzzle36").ends({.locksTouches = true}),

		tapInside("iner1", {7}).gives(5, "puzzlein1"),
		tapInside("iner2", {5}).sets("puzzlein2"),
		lookInside("iner3", {8}).sets("puzzlein3"),
		placeInside("iner4", {10}, 9),
		tapInside("iner5", {11}).gives(32, "puzzlein5"),
		tapInside("iner6", {15}).sets("puzzlein6"),
		tapInside("iner7", {18}).sets("puzzlein7"),
		tapInside("iner8", {21}).gives(33, "puzzlein8"),
		tapInside("iner9", {22}).sets("puzzlein9"),
		tapInside("iner10", {26}).sets("puzzlein10"),
		tapInside("iner11", {29}).sets("puzzlein11"),
		tapInside("iner12", {13}).gives(34, "puzzlein12"),
	};

	// The keys must equal the numbers in guards: zoom14 names 61 and zoom29 names 62.
	level.challenges[61] = {.board = curlingStones()};
	level.challenges[62] = {.board = village()};
	return level;
}

}
