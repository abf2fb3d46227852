/*
 * Builds a level that starts from newerLevel() and ends at the lock of zoom39. level12() supplies
 * items and rows, where finds are often opened, joined or read in the iner rows before they help
 * in a zoom row. Guard 61 puts the board of threeStrings() before item 16, guard 62 that of
 * tradingPlaces() before item 31. These two items are the paper pieces that iner12 joins into the
 * clue for the last lock.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Three strings of four notes each; what lies on one string changes places only there.
static CellBoard threeStrings()
{
	constexpr int strings = 3;
	constexpr int notes = 4;
	CellBoard board;
	board.swap = CellBoard::Swap::neighbours;
	// Each group of four is one string. Notes cannot leave their string, so every group must hold
	// the same notes in start and goal: the second has 2, 1, 2, 2 and ends as 1, 2, 2, 2. Moving a
	// note to another group in one list alone would make the goal unreachable.
	board.start = {4, 3, 1, 2, 2, 1, 2, 2, 3, 2, 1, 2};
	board.goal = {1, 2, 3, 4, 1, 2, 2, 2, 1, 2, 2, 3};
	for (int cell = 0; cell < strings * notes; ++cell) {
		// Whole-number division finds the string, and + 1 turns to cells counted from 1. For cell
		// 6 it gives 6 / 4 * 4 + 1 = 5, so others starts as 5, 6, 7, 8.
		const int first = cell / notes * notes + 1;
		// Spells out four cells by hand, so a change of notes needs a change here too.
		std::vector<int> others = {first, first + 1, first + 2, first + 3};
		// A cell is not its own neighbour: index 6 is cell 7, which leaves 5, 6 and 8. Cells two
		// or three places apart on a string may therefore trade directly.
		std::erase(others, cell + 1);
		board.beside.push_back(others);
	}
	board.seconds = 0.7;
	return board;
}

/// Ten stones of each colour trade places through one gap in the middle of their net.
static CellBoard tradingPlaces()
{
	constexpr int light = 1;
	constexpr int dark = 2;
	// Shares one range of numbers with the colours, so it must differ from both.
	constexpr int gap = 3;
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	board.empty = gap;
	// Cells 1 to 10 start dark, 11 to 20 light, and cell 21 is the gap; the goal turns the colours
	// round and has the gap back in 21. Stones of a colour share a number, so it does not matter
	// which of them fills a place.
	board.start.assign(10, dark);
	board.start.insert(board.start.end(), 10, light);
	board.start.push_back(gap);
	board.goal.assign(10, light);
	board.goal.insert(board.goal.end(), 10, dark);
	board.goal.push_back(gap);
	// Entry n lists the neighbours of cell n, and each link stands in both entries. The gap in 21
	// touches four cells of either half, 4, 8, 9, 10 and 11, 12, 13, 17. Apart from that the
	// halves meet only between 8 and 13 and between 10 and 11.
	board.beside = {{3, 7}, {3, 4, 6, 9}, {1, 2, 4, 7, 10}, {2, 3, 8, 21}, {6, 7}, {2, 5, 7, 8, 9}, {1, 3, 5, 6, 8, 10},
		{4, 6, 7, 13, 21}, {2, 6, 10, 21}, {3, 7, 9, 11, 21}, {10, 12, 14, 18, 21}, {11, 15, 19, 21},
		{8, 14, 15, 17, 21}, {11, 13, 15, 16, 18, 20}, {12, 13, 14, 16, 19}, {14, 15}, {13, 18, 19, 21},
		{11, 14, 17, 19, 20}, {12, 15, 17, 18}, {14, 18}, {4, 8, 9, 10, 11, 12, 13, 17}};
	board.seconds = 0.5;
	return board;
}

Level level12()
{
	Level level = newerLevel(12, "The Wood That Sings");
	level.items = {{1, "Box"}, {2, "Star"}, {3, "Clue"}, {4, "Star"}, {5, "Clue"}, {6, "Knife"}, {7, "Giftbox"},
		{8, "Star"}, {9, "Star"}, {10, "Puzzle Piece"}, {11, "Box"}, {12, "CluePaper"}, {13, "Puzzle Piece"},
		{14, "Clue"}, {15, "Puzzle Piece"}, {16, "CluePaper Piece"}, {17, "Shovel"}, {18, "Coin"}, {19, "CluePaper"},
		{20, "Chisel Head"}, {21, "Chisel Handle"}, {22, "Key"}, {23, "Tree"}, {24, "Tree"}, {25, "Clue"}, {26, "Tree"},
		{27, "Tree"}, {28, "Puzzle Piece"}, {29, "Puzzle Piece"}, {30, "Puzzle Piece"}, {31, "CluePaper Piece"},
		{32, "Clue"}, {33, "CluePaper"}, {34, "Puzzle Piece"}, {35, "Chisel"}, {36, "Puzzle Piece"}};

	// Each flag of an iner row bears that row's number, as puzzlein7 does. zoom28 and zoom36 give
	// two items each, so the second has a flag outside the zoom numbering, puzzle40 and puzzle41.
	// zoom9 and zoom25 need two clues and name one more flag in remembers(). The chisel, item 35,
	// exists only after iner10 has joined 20 and 21; placing it in zoom27 comes before zoom28,
	// which needs i35_hit.
	level.rows = {
		look("zoom1", "main2").sets("puzzle1"),
		dialLock("zoom2", "main1", {6, 4, 8, 7, 2}).needs("puzzle1").hint().gives(1, "puzzle2"),
		dialLock("zoom3", "main1", {5, 3, 4, 2, 1}).needs("puzzlein2").hint().gives(2, "puzzle3"),
		look("zoom4", "main3").sets("puzzle4"),
		dialLock("zoom5", "main3", {10, 8, 9}).needs("puzzle4").hint().gives(3, "puzzle5"),
		sequence("zoom6", "main2", 3, {1, 2, 3, 2, 1, 3, 2, 2, 3, 1, 2, 1, 3, 2})
			.needs("puzzlein3")
			.hint()
			.gives(4, "puzzle6"),
		pickUp("zoom7", "main3", 5, "puzzle7"),
		look("zoom8", "main2").sets("puzzle8"),
		dialLock("zoom9", "main3", {2, 3, 6, 4, 5})
			.needs("puzzle8", "puzzlein13")
			.remembers("puzzle42")
			.hint()
			.gives(6, "puzzle9"),
		pickUp("zoom10", "main1", 7, "puzzle10"),
		sequence("zoom11", "main2", 2, {1, 2, 1, 1, 1, 2, 1, 2, 2, 1, 1})
			.needs("puzzlein5")
			.hint()
			.gives(8, "puzzle11"),
		pickUp("zoom12", "main3", 9, "puzzle12"),
		placeSet("zoom13", "main1", {2, 4, 8, 9}).sets("puzzle13").gives(10, "puzzle13"),
		look("zoom14", "main4").sets("puzzle14"),
		sequence("zoom15", "main4", 2, {1, 2, 2, 1, 1, 2, 1, 1, 2, 1}).needs("puzzle14").hint().gives(11, "puzzle15"),
		pickUp("zoom16", "main3", 12, "puzzle16"),
		sequence("zoom17", "main4", 4, {3, 1, 4, 2, 1, 3, 1, 1, 3, 1, 2, 1, 4, 3, 3, 3})
			.needs("puzzlein7")
			.hint()
			.gives(13, "puzzle17"),
		pickUp("zoom18", "main4", 14, "puzzle18"),
		sequence("zoom19", "main4", 2, {1, 2, 1, 2, 1, 2, 2, 1, 1, 2, 1, 2})
			.needs("puzzlein8")
			.hint()
			.gives(15, "puzzle19"),
		placeSet("zoom20", "main4", {10, 13, 15, 34}).sets("puzzle20").guards(61, "puzzle51").gives(16, "puzzle20"),
		pickUp("zoom21", "main3", 17, "puzzle21"),
		place("zoom22", "main2", 17).gives(18, "puzzle22"),
		place("zoom23", "main3", 18).gives(19, "puzzle23"),
		look("zoom24", "main2").sets("puzzle24"),
		dialLock("zoom25", "main4", {2, 8, 5, 4, 6, 7})
			.needs("puzzle24", "puzzlein9")
			.remembers("puzzle43")
			.hint()
			.gives(20, "puzzle25"),
		pickUp("zoom26", "main3", 21, "puzzle26"),
		place("zoom27", "main1", 35),
		sequence("zoom28", "main2", 9, {1, 8, 9, 6, 7, 4, 3, 2, 5})
			.needs("i35_hit")
			.hint()
			.gives(22, "puzzle28")
			.gives(23, "puzzle40"),
		pickUp("zoom29", "main2", 24, "puzzle29"),
		place("zoom30", "main2", 22).gives(27, "puzzle30"),
		pickUp("zoom31", "main1", 25, "puzzle31"),
		sequence("zoom32", "main4", 4, {3, 1, 2, 4, 1, 2, 4, 1, 3, 4, 2, 1, 4, 3})
			.needs("puzzlein11")
			.hint()
			.gives(26, "puzzle32"),
		placeSet("zoom34", "main4", {23, 24, 26, 27}).sets("puzzle34").gives(28, "puzzle34"),
		look("zoom35", "main3").sets("puzzle35"),
		dialLock("zoom36", "main3", {9, 2, 7, 5, 8})
			.needs("puzzle35")
			.hint()
			.gives(29, "puzzle36")
			.gives(36, "puzzle41"),
		pickUp("zoom37", "main3", 30, "puzzle37"),
		placeSet("zoom38", "main2", {28, 29, 30, 36}).sets("puzzle38").guards(62, "puzzle52").gives(31, "puzzle38"),
		dialLock("zoom39", "main4", {4, 7}).needs("puzzlein12").hint().sets("puzzle39").ends({.locksTouches = true}),
		look("zoom40", "main1").sets("puzzle44"),

		tapInside("iner1", {1}).gives(32, "puzzlein1"),
		tapInside("iner2", {32}).sets("puzzlein2"),
		tapInside("iner3", {3}).sets("puzzlein3"),
		placeInside("iner4", {7}, 6).gives(33, "puzzlein4"),
		lookInside("iner5", {33}).sets("puzzlein5"),
		tapInside("iner6", {11}).gives(34, "puzzlein6"),
		lookInside("iner7", {12}).sets("puzzlein7"),
		tapInside("iner8", {14}).sets("puzzlein8"),
		lookInside("iner9", {19}).sets("puzzlein9"),
		placeInside("iner10", {21}, 20).gives(35, "puzzlein10"),
		tapInside("iner11", {25}).sets("puzzlein11"),
		collect("iner12", {31, 16}).sets("puzzlein12"),
		tapInside("iner13", {5}).sets("puzzlein13"),
	};

	level.challenges[61] = {.board = threeStrings(), .wonAfterMs = 300};
	// The clue is the flag that the look at zoom40 sets, so the two names must stay the same.
	level.challenges[62] = {.board = tradingPlaces(), .clue = "puzzle44"};
	return level;
}

}
