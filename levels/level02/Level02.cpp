/*
 * Describes the second level as a table of scenes whose items and flags unlock one another, with a
 * board of joined stones and a board of turning rows and columns in front of two scenes. Several
 * threads run side by side and meet where a set has to be complete, last of all in zoom39, which
 * ends the level. Each of the 39 items is given once and used once, so dropping a row breaks the
 * thread behind it.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Eleven stones that hang on a chain of three; two that are joined change places.
static CellBoard chainOfThree()
{
	CellBoard board;
	// There is no gap on this board, so a move always involves two stones.
	board.swap = CellBoard::Swap::neighbours;
	// The kinds 1, 4, 5 and 7 occur twice, and 2, 3 and 6 once. The goal has the same counts, and
	// it does not matter which of two equal stones fills a place.
	board.start = {4, 3, 6, 7, 4, 1, 2, 1, 7, 5, 5};
	board.goal = {1, 7, 5, 5, 6, 7, 4, 4, 3, 1, 2};
	// Cells 9, 10 and 11 are the chain. Cells 1, 2 and 8 hang on 9, cells 3 and 7 on 10, and cells
	// 4, 5 and 6 on 11. There are no loops, so a stone has one way to its place: from cell 1 to
	// cell 4 it passes 9, 10 and 11.
	board.beside = {{9}, {9}, {10}, {11}, {11}, {11}, {10}, {9}, {8, 1, 2, 10}, {9, 11, 3, 7}, {10, 4, 5, 6}};
	return board;
}

/// Four rows of five tiles, dealt back to front. Rows turn to the left and columns upward.
static CellBoard rowsAndColumns()
{
	// The wheels below are written out for five columns and four rows. Another size needs other
	// lists there, not just other constants here.
	constexpr int columns = 5;
	constexpr int tiles = 20;
	CellBoard board;
	// Cell 1 gets tile 20 and cell 20 gets tile 1, while the goal has each tile in the cell of its
	// own number.
	for (int tile = 1; tile <= tiles; ++tile) {
		board.start.push_back(tiles + 1 - tile);
		board.goal.push_back(tile);
	}
	// One wheel for each row, from the bottom up, with its cells named from right to left. The
	// first is 20, 19, 18, 17, 16 and the last 5, 4, 3, 2, 1.
	for (int last = tiles; last > 0; last -= columns)
		board.wheels.push_back({last, last - 1, last - 2, last - 3, last - 4});
	// One wheel for each column, starting in the bottom row and climbing by five cells at a time.
	// The first is 16, 11, 6, 1 and the last 20, 15, 10, 5. Each cell thus lies on two wheels, one
	// of its row and one of its column.
	for (int last = tiles - columns + 1; last <= tiles; ++last)
		board.wheels.push_back({last, last - columns, last - 2 * columns, last - 3 * columns});
	return board;
}

Level level02()
{
	Level level = olderLevel(2, "The Moonlit Ship");
	level.hasMoreGames = false;
	level.piecesLieLoose = true;
	level.items = {{1, "Scroll"}, {2, "Bottle"}, {3, "Key"}, {4, "Button"}, {5, "Button"}, {6, "Button"}, {7, "Button"},
		{8, "Button"}, {9, "Coin"}, {10, "Coin"}, {11, "Coin"}, {12, "Coin"}, {13, "Coin"}, {14, "Knife"},
		{15, "CluePaper"}, {16, "CluePiece"}, {17, "CluePiece"}, {18, "Bottle"}, {19, "Diamond"}, {20, "Broom"},
		{21, "Diamond"}, {22, "PuzzlePiece"}, {23, "PuzzlePiece"}, {24, "CluePaper"}, {25, "PuzzlePiece"},
		{26, "PuzzlePiece"}, {27, "PuzzlePiece"}, {28, "MatchBox"}, {29, "Diamond"}, {30, "Diamond"}, {31, "Scroll"},
		{32, "Symbol"}, {33, "Symbol"}, {34, "Symbol"}, {35, "Nail"}, {36, "ScrewDriver"}, {37, "MatchStick"},
		{38, "Hammer"}, {39, "Diamond"}};

	// The rows zoom5, zoom23 and zoom31 seem to yield nothing, yet zoom6, zoom24 and zoom32 wait
	// for i35_hit, i20_hit and i37_hit, which carry the numbers of the items placed there. One
	// long thread shows how far a change can reach: item 2 yields 35, zoom6 then gives 3 and 4,
	// item 3 brings 5 at zoom7, and zoom11 needs both 4 and 5 for its set.
	level.rows = {
		look("zoom1", "main1").sets("puzzle42"),
		sequence("zoom2", "main2", 4, presses({{1, 6}, {2, 4}, {3, 7}, {4, 9}}))
			.needs("puzzle42")
			.hint()
			.gives(1, "puzzle1"),
		look("zoom3", "main1").sets("puzzle43"),
		dialLock("zoom4", "main3", {7, 6, 4, 5, 2, 3, 10, 8}).needs("puzzle43").hint().gives(2, "puzzle2"),
		place("zoom5", "main1", 35),
		dialLock("zoom6", "main2", {5, 4, 2, 6, 3}).needs("i35_hit").hint().gives(3, "puzzle3").gives(4, "puzzle4"),
		place("zoom7", "main3", 3).gives(5, "puzzle5"),
		pickUp("zoom8", "main1", 6, "puzzle6"),
		pickUp("zoom9", "main2", 7, "puzzle7"),
		pickUp("zoom10", "main3", 8, "puzzle8"),
		placeSet("zoom11", "main1", {4, 5, 6, 7, 8}).sets("puzzle9").guards(61, "puzzle44").gives(9, "puzzle9"),
		sequence("zoom12", "main3", 2, {2, 1, 1, 2, 1, 2, 2, 1, 2, 1}).needs("puzzle47").hint().gives(10, "puzzle10"),
		pickUp("zoom13", "main1", 11, "puzzle11"),
		pickUp("zoom14", "main2", 12, "puzzle12"),
		pickUp("zoom15", "main3", 13, "puzzle13"),
		dialLock("zoom16", "main2", {2, 5, 7, 4, 8}).needs("puzzle48").gives(14, "puzzle14"),
		place("zoom17", "main3", 14).gives(15, "puzzle15"),
		dialLock("zoom18", "main4", {4, 5, 3, 7}).needs("puzzle49").gives(16, "puzzle16"),
		pickUp("zoom19", "main1", 17, "puzzle17"),
		dialLock("zoom20", "main4", {7, 4, 8, 9, 4, 11, 10}).needs("puzzle50").gives(18, "puzzle18"),
		place("zoom21", "main4", 36).gives(19, "puzzle19"),
		pickUp("zoom22", "main4", 20, "puzzle20"),
		place("zoom23", "main2", 20),
		sequence("zoom24", "main2", 9, {2, 5, 4, 3, 7, 9, 8, 1, 6})
			.needs("i20_hit")
			.hint()
			.opensAfter(200)
			.gives(21, "puzzle21")
			.gives(22, "puzzle22"),
		pickUp("zoom25", "main1", 23, "puzzle23"),
		pickUp("zoom26", "main4", 24, "puzzle24"),
		pickUp("zoom27", "main2", 25, "puzzle25"),
		pickUp("zoom28", "main3", 26, "puzzle26"),
		pickUp("zoom29", "main4", 27, "puzzle27"),
		placeSet("zoom30", "main3", {22, 23, 25, 26, 27}).sets("puzzle28").guards(62, "puzzle45").gives(28, "puzzle28"),
		place("zoom31", "main3", 37),
		dialLock("zoom32", "main4", {3, 4, 6, 5, 2}).needs("i37_hit").hint().gives(29, "puzzle29"),
		pickUp("zoom33", "main4", 30, "puzzle30"),
		placeSet("zoom34", "main3", {19, 21, 29, 30, 39}).sets("puzzle31").gives(31, "puzzle31"),
		sequence("zoom35", "main3", 2, {1, 2, 2, 1, 1, 2, 1, 1, 2, 1, 2})
			.needs("puzzle52")
			.hint()
			.opensAfter(200)
			.gives(32, "puzzle32"),
		look("zoom36", "main4").sets("puzzle46"),
		dialLock("zoom37", "main2", {15, 18, 16, 13}).needs("puzzle46").hint().gives(33, "puzzle33"),
		pickUp("zoom38", "main1", 34, "puzzle34"),
		placeSet("zoom39", "main4", {32, 33, 34}).sets("puzzle41").ends(),
		pickUp("zoom40", "main3", 38, "puzzle38"),
		pickUp("zoom41", "main1", 39, "puzzle39"),

		tapInside("iner1", {2}).gives(35, "puzzle35"),
		tapInside("iner2", {1}).sets("puzzle47"),
		collectAndTap("iner3", {9, 10, 11, 12, 13}).sets("puzzle48"),
		lookInside("iner4", {15}).sets("puzzle49"),
		collect("iner5", {16, 17}).sets("puzzle50"),
		placeInside("iner6", {18}, 38).gives(36, "puzzle36"),
		tapInside("iner7", {28}).gives(37, "puzzle37"),
		lookInside("iner8", {24}).sets("puzzle51"),
		tapInside("iner9", {31}).sets("puzzle52"),
	};

	// This board guards zoom11. Its clue puzzle51 is set by looking into item 24 from zoom26, a
	// scene that waits for nothing, so the clue can be had before the five buttons are together.
	level.challenges[61] = {.board = chainOfThree(), .clue = "puzzle51", .boardNeedsClue = true, .wonAfterMs = 500};
	// Guards zoom30, where item 22 from zoom24 completes the set. No clue is named, so nothing
	// further has to be found for it.
	level.challenges[62] = {.board = rowsAndColumns()};
	return level;
}

}
