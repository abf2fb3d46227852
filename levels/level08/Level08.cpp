/*
 * Describes a level whose last step, zoom37, takes five letters, the items 8, 14, 33, 35 and 36.
 * level08() adds items and rows to what olderLevel() returns, and the rows pass flags and items on
 * to one another. Two rows are guarded by number: 61 leads to the sliding board of nineActs(), 62
 * to a LightMemory.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Nine acts in three rows and one empty cell. The seventh cell lies outside, between the ends of the first row and of
/// the last.
static CellBoard nineActs()
{
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	board.empty = 10;
	// Exchanging just two acts here would make the goal unreachable. Each slide swaps the gap with
	// a neighbour, and the gap's way from cell 10 to cell 6 always takes an odd number of slides,
	// which fixes the arrangements that can come out.
	board.start = {2, 5, 6, 4, 1, 3, 8, 9, 7, 10};
	// Number 10 is the gap, so the finished board is empty in cell 6, at the end of the middle
	// row. Act 6 then sits in the outside cell 7, and acts 7, 8 and 9 fill the last row.
	board.goal = {1, 2, 3, 4, 5, 10, 6, 7, 8, 9};
	// Entry n lists the cells that touch cell n, and each link stands in both entries. The rows
	// are 1 to 3, 4 to 6 and 8 to 10; cell 7 touches only 3 and 10.
	board.beside = {
		{4, 2}, {1, 3, 5}, {2, 6, 7}, {1, 8, 5}, {4, 2, 6, 9}, {5, 3, 10}, {3, 10}, {4, 9}, {8, 5, 10}, {9, 6, 7}};
	return board;
}

Level level08()
{
	Level level = olderLevel(8, "Before the Curtain Rises");
	level.handleStaysOpen = false;
	level.opensAfterMs = 200;
	level.piecesLieLoose = true;
	level.items = {{1, "Star"}, {2, "Mask"}, {3, "Mask"}, {4, "Mask"}, {5, "Mask"}, {6, "Mask"}, {7, "Card"},
		{8, "Letter"}, {9, "Scroll"}, {10, "Button"}, {11, "Button"}, {12, "Button"}, {13, "Button"}, {14, "Letter"},
		{15, "CluePaper"}, {16, "Water"}, {17, "Seed"}, {18, "Seed"}, {19, "Seed"}, {20, "Seed"}, {21, "CluePaper"},
		{22, "CluePaper"}, {23, "Bottle"}, {24, "Bottle"}, {25, "Bottle"}, {26, "Bottle"}, {27, "Button"},
		{28, "Button"}, {29, "Button"}, {30, "Button"}, {31, "Scroll"}, {32, "Book"}, {33, "Letter"}, {34, "CluePiece"},
		{35, "Letter"}, {36, "Letter"}, {37, "CluePiece"}};

	// The magic lantern of zoom4 has its star, but it stays dark until somebody has switched on the current in zoom3.
	constexpr int starIsIn = 4;
	// An item's flag bears the item's number; puzzle flags from 41 on belong to no item. zoom35
	// waits for two of them: puzzle46 from the look at zoom34, and puzzle54 from bringing items 34
	// and 37 together. Item 37 comes out of item 32, which zoom32 gives only after item 31 has
	// been won behind guard 62.
	level.rows = {
		look("zoom1", "main2").sets("puzzle42"),
		dialLock("zoom2", "main3", {4, 5, 3, 2}).needs("puzzle42").hint().gives(1, "puzzle1"),
		tap("zoom3", "main4").sets("puzzle43"),
		place("zoom4", "main4", 1).waitsAt(starIsIn, "puzzle43").tells("puzzle43"),
		dialLock("zoom5", "main1", {5, 3, 4, 1, 2}).needs("puzzle43").hint().gives(2, "puzzle2"),
		pickUp("zoom6", "main1", 3, "puzzle3"),
		pickUp("zoom7", "main2", 4, "puzzle4"),
		pickUp("zoom8", "main3", 5, "puzzle5"),
		pickUp("zoom9", "main4", 6, "puzzle6"),
		placeSet("zoom10", "main3", {2, 3, 4, 5, 6}).sets("puzzle7").gives(7, "puzzle7"),
		dialLock("zoom11", "main1", {11, 1, 12, 4, 9, 13}).needs("puzzle55").gives(8, "puzzle8"),
		pickUp("zoom12", "main4", 9, "puzzle9"),
		dialLock("zoom13", "main2", {8, 7, 6, 7, 7}).needs("puzzle48").hint().gives(10, "puzzle10"),
		pickUp("zoom14", "main1", 11, "puzzle11"),
		pickUp("zoom15", "main2", 12, "puzzle12"),
		pickUp("zoom16", "main4", 13, "puzzle13"),
		placeSet("zoom17", "main4", {10, 11, 12, 13})
			.sets("puzzle14")
			.guards(61, "puzzle44", 3, 2)
			.gives(14, "puzzle14"),
		pickUp("zoom18", "main3", 15, "puzzle15"),
		dialLock("zoom19", "main3", {5, 1, 2, 3, 4}).needs("puzzle49").hint().gives(16, "puzzle16"),
		place("zoom20", "main1", 16)
			.gives(17, "puzzle17")
			.gives(18, "puzzle18")
			.gives(19, "puzzle19")
			.gives(20, "puzzle20"),
		placeSet("zoom21", "main3", {17, 18, 19, 20}).sets("puzzle21").gives(21, "puzzle21"),
		dialLock("zoom22", "main1", {2, 7}).needs("puzzle50").hint().gives(22, "puzzle22"),
		dialLock("zoom23", "main4", {5, 7, 3, 4, 2}).needs("puzzle51").hint().gives(23, "puzzle23"),
		pickUp("zoom24", "main1", 24, "puzzle24"),
		pickUp("zoom25", "main3", 25, "puzzle25"),
		pickUp("zoom26", "main4", 26, "puzzle26"),
		dialLock("zoom27", "main3", {5, 3, 2, 4}).needs("puzzle52").hint().gives(27, "puzzle27"),
		pickUp("zoom28", "main2", 28, "puzzle28"),
		pickUp("zoom29", "main3", 29, "puzzle29"),
		pickUp("zoom30", "main4", 30, "puzzle30"),
		placeSet("zoom31", "main3", {27, 28, 29, 30})
			.sets("puzzle31")
			.guards(62, "puzzle45", 3, 2)
			.gives(31, "puzzle31"),
		sequence("zoom32", "main4", 9, presses({{6, 1}, {9, 3}, {4, 1}, {1, 1}, {7, 4}, {5, 2}, {2, 2}, {3, 1}}))
			.needs("puzzle53")
			.hint()
			.gives(32, "puzzle32")
			.gives(33, "puzzle33"),
		pickUp("zoom33", "main1", 34, "puzzle34"),
		look("zoom34", "main3").sets("puzzle46"),
		sequence("zoom35", "main4", 2, {2, 1, 2, 2, 1, 2, 1, 1, 2})
			.needs("puzzle46", "puzzle54")
			.hint()
			.gives(35, "puzzle35"),
		pickUp("zoom36", "main2", 36, "puzzle36"),
		placeSet("zoom37", "main2", {8, 14, 33, 35, 36}).sets("puzzle41").ends({.waitsMs = 5000, .locksTouches = true}),

		tapInside("iner1", {9}).sets("puzzle48"),
		lookInside("iner2", {15}).sets("puzzle49"),
		lookInside("iner3", {21}).sets("puzzle50"),
		lookInside("iner4", {22}).sets("puzzle51"),
		collect("iner5", {23, 24, 25, 26}).sets("puzzle52"),
		tapInside("iner6", {31}).sets("puzzle53"),
		tapInside("iner7", {32}).gives(37, "puzzle37"),
		collect("iner8", {34, 37}).sets("puzzle54"),
		lookInside("iner9", {7}).sets("puzzle55"),
	};

	level.challenges[61] = {.board = nineActs()};
	// The board of a challenge need not be a CellBoard; this one has no start or goal to keep in
	// step, only a number of cells.
	level.challenges[62] = {.board = LightMemory{.cells = 16}};
	return level;
}

}
