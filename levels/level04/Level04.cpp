/*
 * Lays out the fourth level: items, scenes that hand them out or ask for them, and two boards, one
 * where toys slide through a gap and one where sweets hop over free cells. Four locks are chained
 * through what they contain: the scroll from zoom11 opens zoom12, its book opens zoom13, and that
 * scroll opens zoom14. The threads end in the three symbols 30, 31 and 34, which zoom40 needs to
 * finish the level.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Six toys in a ring and a gap in their middle. In the ring, the cells follow each other as 1, 4, 3, 5, 2, 6.
static CellBoard toyRing()
{
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	// The gap counts as piece 7. It starts in cell 7, the middle, and the goal wants it back
	// there.
	board.empty = 7;
	board.start = {2, 5, 6, 1, 3, 4, 7};
	board.goal = inOrder(7);
	// The middle touches all six cells of the ring, and this is what makes any order solvable,
	// since three slides swap two neighbours. Cell 1 holds 2 and cell 4 holds 1: slide 2 to the
	// middle, 1 to cell 1, then 2 to cell 4. Without the middle the toys could not pass each
	// other.
	board.beside = {{4, 6, 7}, {6, 5, 7}, {4, 5, 7}, {3, 1, 7}, {3, 2, 7}, {1, 2, 7}, {1, 2, 3, 4, 5, 6}};
	board.seconds = 0.5;
	return board;
}

/// Seven sweets on a baking tray. They hop from their places, cells 1 to 7, over the four cells between these.
static CellBoard bakingTray()
{
	CellBoard board;
	board.swap = CellBoard::Swap::hop;
	// Numbers up to 7 are sweets, so 8 marks a free cell. There are four of these, as many as
	// there are cells between the places.
	board.empty = 8;
	board.start = {7, 6, 8, 2, 8, 4, 3, 8, 2, 1, 8};
	// There is no sweet 5. Two equal sweets bear 2 and belong in cells 2 and 5, in either order. A
	// 5 written here would ask for a piece that the start does not deal.
	board.goal = {1, 2, 3, 4, 2, 6, 7, 8, 8, 8, 8};
	// The places 1 to 7 touch only the cells 8 to 11, so going from place to place takes two hops
	// and a free cell between them. Cell 4 is the one link between the left part, with 8 and 9,
	// and the right part, with 10 and 11. Sweet 7 needs at least six hops from cell 1: 8, 2, 9, 4,
	// 11, 7.
	board.beside = {{8}, {8, 9}, {9, 8}, {9, 11}, {10, 11}, {10, 11}, {11}, {1, 2, 3}, {2, 3, 4}, {5, 6}, {4, 5, 6, 7}};
	return board;
}

Level level04()
{
	Level level = olderLevel(4, "The Toymaker's Cabin");
	// Set once for the whole level; no row below calls opensAfter for itself.
	level.opensAfterMs = 200;
	level.piecesLieLoose = true;
	level.items = {{1, "Holly"}, {2, "Holly"}, {3, "Holly"}, {4, "Button"}, {5, "Button"}, {6, "Button"}, {7, "Button"},
		{8, "Scroll"}, {9, "Book"}, {10, "Scroll"}, {11, "Holly"}, {12, "Holly"}, {13, "Hammer"}, {14, "Key"},
		{15, "Gift"}, {16, "Scissor"}, {17, "CluePiece"}, {18, "CluePiece"}, {19, "MoneyBag"}, {20, "StarSymbol"},
		{21, "Button"}, {22, "Button"}, {23, "Button"}, {24, "Button"}, {25, "Book"}, {26, "ScrewDriver"},
		{27, "StarSymbol"}, {28, "StarSymbol"}, {29, "Scroll"}, {30, "Symbol"}, {31, "Symbol"}, {32, "Towel"},
		{33, "CluePaper"}, {34, "Symbol"}, {35, "StarSymbol"}, {36, "StarSymbol"}};

	// Item 16, won at zoom19, serves twice: iner4 uses it on 15, and iner6 uses it on 19 under its
	// own flag i16_hit1. Both results, 35 and 36, go into the set of zoom33, so the level cannot
	// be finished without either. In zoom30 button 1 appears before and after button 2, so the
	// order of the pairs is part of the solution.
	level.rows = {
		look("zoom1", "main4").sets("puzzle42"),
		dialLock("zoom2", "main1", {9, 3, 10, 4, 9, 3, 9, 10}).needs("puzzle42").hint().gives(1, "puzzle1"),
		look("zoom3", "main1").sets("puzzle43"),
		dialLock("zoom4", "main3", {5, 3, 4, 2, 4, 3, 5}).needs("puzzle43").hint().gives(2, "puzzle2"),
		look("zoom5", "main2").sets("puzzle44"),
		dialLock("zoom6", "main1", {2, 3, 5, 4, 6}).needs("puzzle44").hint().gives(3, "puzzle3"),
		pickUp("zoom7", "main1", 4, "puzzle4"),
		pickUp("zoom8", "main2", 5, "puzzle5"),
		pickUp("zoom9", "main3", 6, "puzzle6"),
		pickUp("zoom10", "main4", 7, "puzzle7"),
		placeSet("zoom11", "main2", {4, 5, 6, 7}).sets("puzzle8").guards(61, "puzzle45").gives(8, "puzzle8"),
		dialLock("zoom12", "main3", {4, 8, 2, 7, 3}).needs("puzzle48").gives(9, "puzzle9"),
		dialLock("zoom13", "main3", {6, 4, 5, 3}).needs("puzzle49").hint().gives(10, "puzzle10"),
		dialLock("zoom14", "main2", {5, 6, 3, 4, 8}).needs("puzzle50").hint().gives(11, "puzzle11"),
		pickUp("zoom15", "main4", 12, "puzzle12"),
		placeSet("zoom16", "main3", {1, 2, 3, 11, 12}).sets("puzzle13").gives(13, "puzzle13"),
		place("zoom17", "main4", 13).gives(14, "puzzle14"),
		pickUp("zoom18", "main1", 15, "puzzle15"),
		place("zoom19", "main2", 14).gives(16, "puzzle16"),
		pickUp("zoom20", "main4", 17, "puzzle17"),
		look("zoom21", "main2").sets("puzzle46"),
		dialLock("zoom22", "main3", {6, 5, 7, 3, 8, 10, 5}).needs("puzzle46").gives(18, "puzzle18"),
		dialLock("zoom23", "main4", {7, 9}).needs("puzzle51").hint().gives(19, "puzzle19"),
		pickUp("zoom24", "main1", 20, "puzzle20"),
		pickUp("zoom25", "main1", 21, "puzzle21"),
		pickUp("zoom26", "main2", 22, "puzzle22"),
		pickUp("zoom27", "main3", 23, "puzzle23"),
		pickUp("zoom28", "main4", 24, "puzzle24"),
		placeSet("zoom29", "main3", {21, 22, 23, 24})
			.sets("puzzle25")
			.guards(62, "puzzle47", 3, 2)
			.gives(25, "puzzle25"),
		sequence("zoom30", "main2", 2, presses({{1, 4}, {2, 13}, {1, 8}}))
			.needs("puzzle52")
			.hint()
			.gives(26, "puzzle26"),
		place("zoom31", "main3", 26).gives(27, "puzzle27"),
		pickUp("zoom32", "main4", 28, "puzzle28"),
		placeSet("zoom33", "main2", {20, 27, 28, 35, 36}).sets("puzzle29").gives(29, "puzzle29"),
		sequence("zoom34", "main3", 2, {1, 2, 1, 1, 2, 1, 2, 2, 1, 2}).needs("puzzle53").hint().gives(30, "puzzle30"),
		tap("zoom35", "main2").gives(31, "puzzle31"),
		pickUp("zoom36", "main3", 32, "puzzle32"),
		place("zoom37", "main2", 32),
		sequence("zoom38", "main1", 16, {1, 6, 2, 11, 10, 9, 13, 14, 15, 8, 7, 3, 4})
			.needs("i32_hit")
			.hint()
			.gives(33, "puzzle33"),
		dialLock("zoom39", "main3", {1, 4, 2, 3}).needs("puzzle54").hint().gives(34, "puzzle34"),
		placeSet("zoom40", "main1", {30, 31, 34}).sets("puzzle41").ends(),

		tapInside("iner1", {8}).sets("puzzle48"),
		tapInside("iner2", {9}).sets("puzzle49"),
		tapInside("iner3", {10}).sets("puzzle50"),
		placeInside("iner4", {15}, 16).gives(35, "puzzle35"),
		collect("iner5", {17, 18}).sets("puzzle51"),
		placeInside("iner6", {19}, 16, "i16_hit1").gives(36, "puzzle36"),
		tapInside("iner7", {25}).sets("puzzle52"),
		tapInside("iner8", {29}).sets("puzzle53"),
		lookInside("iner9", {33}).sets("puzzle54"),
	};

	// Guards zoom11. Winning it leads to item 8 and with that to the chain of locks from zoom12 to
	// zoom14.
	level.challenges[61] = {.board = toyRing()};
	// Guards zoom29, which gives the book 25; the flag from that book is what zoom30 waits for.
	level.challenges[62] = {.board = bakingTray(), .wonAfterMs = 500};
	return level;
}

}
