/*
 * Defines the fifth level, in which stones, buttons, coins and pearls are gathered into sets while
 * papers and scrolls unlock one lock after another. A maze drawn as text and a board of linked
 * rings guard two of the sets. The longest thread runs from the maze at zoom15 through zoom16, 18,
 * 19, 22, 23, 24 and 25 to coin 23, then over zoom32 to pearl 31. zoom33 takes the three pearls
 * and ends the level.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// The way through the reef, from the surface at the right to the pearl bank at the left.
static ArrowMaze reef()
{
	ArrowMaze maze;
	maze.start = {175, -206};
	// Seven columns and eight rows of cells, drawn as 17 strings of 15 characters. Cells stand at
	// the odd positions, and the characters between them are walls or openings, so each string
	// must keep its length. The way from S to E takes 25 steps: 2 left, 2 down, 2 right, 4 down, 4
	// left, 1 down, 1 left, 4 up, 1 left and 4 down. Closing a single opening on it can cut the
	// goal off.
	maze.plan = {
		"+-+-+-+-+-+-+-+",
		"|     | |    S|",
		"+ +-+ + + +-+-+",
		"| | | | | |   |",
		"+ + + + + +-+ +",
		"| |     |     |",
		"+ +-+-+ +-+-+ +",
		"|   | | |   | |",
		"+ + + + +-+ + +",
		"| | | | |   | |",
		"+ + + + + + + +",
		"| | |     | | |",
		"+ + +-+-+-+-+ +",
		"| | |         |",
		"+ + + +-+-+-+-+",
		"|E|           |",
		"+-+-+-+-+-+-+-+",
	};
	return maze;
}

/// Two rings of three shells. The seventh lies between them and changes places with one of each.
static CellBoard twoRings()
{
	CellBoard board;
	// The shells lie in reverse, so only 4 is in its place from the beginning.
	board.start = {7, 6, 5, 4, 3, 2, 1};
	board.goal = inOrder(7);
	// A wheel of two cells simply swaps them. Cell 7 is shared by the two short wheels and is the
	// only bridge: a shell leaves the first ring from cell 2, waits in 7 and enters the second
	// ring at cell 5. Shell 7 starts in cell 1, so the first ring has to bring it to cell 2 before
	// it can go home.
	board.wheels = {{1, 2, 3}, {4, 5, 6}, {2, 7}, {7, 5}};
	board.seconds = 0.5;
	return board;
}

Level level05()
{
	Level level = olderLevel(5, "The Pearl Diver's Cave");
	level.piecesLieLoose = true;
	level.items = {{1, "Stone"}, {2, "Stone"}, {3, "Stone"}, {4, "Stone"}, {5, "Shovel"}, {6, "Stone"},
		{7, "HacksawBlade"}, {8, "Scroll"}, {9, "Knife"}, {10, "Coin"}, {11, "Coin"}, {12, "Button"}, {13, "Button"},
		{14, "Button"}, {15, "Book"}, {16, "CluePiece"}, {17, "CluePiece"}, {18, "CluePaper"}, {19, "Scroll"},
		{20, "Balloon"}, {21, "CluePaper"}, {22, "CluePaper"}, {23, "Coin"}, {24, "Symbol"}, {25, "Symbol"},
		{26, "Symbol"}, {27, "CluePaper"}, {28, "Pearl"}, {29, "Pearl"}, {30, "Coin"}, {31, "Pearl"}, {32, "AirPump"}};

	// In the sawn-up hollow of zoom11 a sack waits for the knife.
	constexpr int barsAreSawn = 19;
	// The knife, item 9, is needed twice: at zoom10, and at zoom11 after the blade 7, where it has
	// the flag i9_hit1. Both scenes give a coin for zoom32. iner6 neither gives an item nor sets a
	// flag by name, but zoom23 waits for i32_hit, which carries the number of the pump used there.
	// zoom22 waits for three flags: two looks, at zoom20 and zoom21, and the scroll 19.
	level.rows = {
		pickUp("zoom1", "main4", 1, "puzzle1"),
		pickUp("zoom2", "main3", 2, "puzzle2"),
		tap("zoom3", "main2").gives(3, "puzzle3"),
		tap("zoom4", "main1").gives(4, "puzzle4"),
		pickUp("zoom5", "main3", 5, "puzzle5"),
		place("zoom6", "main3", 5).gives(6, "puzzle6"),
		placeSet("zoom7", "main2", {1, 2, 3, 4, 6}).sets("puzzle7").gives(7, "puzzle7"),
		tap("zoom8", "main1").gives(8, "puzzle8"),
		dialLock("zoom9", "main4", {5, 7, 2, 4, 1}).needs("puzzle46").hint().gives(9, "puzzle9"),
		place("zoom10", "main1", 9).gives(10, "puzzle10"),
		place("zoom11", "main4", 7).thenTakes(9, barsAreSawn, "i9_hit1").gives(11, "puzzle11"),
		pickUp("zoom12", "main1", 12, "puzzle12"),
		pickUp("zoom13", "main3", 13, "puzzle13"),
		pickUp("zoom14", "main2", 14, "puzzle14"),
		placeSet("zoom15", "main1", {12, 13, 14}).sets("puzzle15").guards(61, "puzzle42", 3, 2).gives(15, "puzzle15"),
		dialLock("zoom16", "main2", {4, 6, 3, 2, 5}).needs("puzzle47").hint().gives(16, "puzzle16"),
		pickUp("zoom17", "main4", 17, "puzzle17"),
		dialLock("zoom18", "main3", {6, 9, 4, 10, 3}).needs("puzzle48").gives(18, "puzzle18"),
		dialLock("zoom19", "main2", {5, 4, 2, 6, 3}).needs("puzzle49").hint().gives(19, "puzzle19"),
		look("zoom20", "main4").sets("puzzle43"),
		look("zoom21", "main4").sets("puzzle44"),
		sequence("zoom22", "main1", 2, {2, 1, 1, 2, 1, 2, 2, 1, 2, 1})
			.needs("puzzle43", "puzzle44", "puzzle50")
			.hint()
			.opensAfter(200)
			.gives(20, "puzzle20"),
		dialLock("zoom23", "main1", {4, 2, 1, 6, 5, 3}).needs("i32_hit").hint().gives(21, "puzzle21"),
		sequence("zoom24", "main3", 2, {2, 1, 2, 1, 2, 2, 2, 1, 1, 2, 1})
			.needs("puzzle51")
			.hint()
			.opensAfter(220)
			.gives(22, "puzzle22"),
		sequence("zoom25", "main4", 9, {6, 7, 3, 2, 9, 5, 4, 8, 1})
			.needs("puzzle52")
			.hint()
			.opensAfter(230)
			.gives(23, "puzzle23"),
		pickUp("zoom26", "main1", 24, "puzzle24"),
		pickUp("zoom27", "main2", 25, "puzzle25"),
		pickUp("zoom28", "main4", 26, "puzzle26"),
		placeSet("zoom29", "main1", {24, 25, 26})
			.sets("puzzle27")
			.guards(62, "puzzle45", 3, 2)
			.gives(27, "puzzle27")
			.gives(28, "puzzle28"),
		sequence("zoom30", "main3", 8, {6, 3, 8, 1, 4, 5, 2, 7})
			.needs("puzzle53")
			.hint()
			.opensAfter(290)
			.gives(29, "puzzle29"),
		pickUp("zoom31", "main3", 30, "puzzle30"),
		placeSet("zoom32", "main4", {10, 11, 23, 30}).sets("puzzle31").gives(31, "puzzle31"),
		placeSet("zoom33", "main2", {28, 29, 31}).sets("puzzle41").ends({.locksTouches = true}),
		pickUp("zoom34", "main4", 32, "puzzle32"),

		tapInside("iner1", {8}).sets("puzzle46"),
		tapInside("iner2", {15}).sets("puzzle47"),
		collect("iner3", {16, 17}).sets("puzzle48"),
		lookInside("iner4", {18}).sets("puzzle49"),
		tapInside("iner5", {19}).sets("puzzle50"),
		placeInside("iner6", {20}, 32),
		lookInside("iner7", {21}).sets("puzzle51"),
		lookInside("iner8", {22}).sets("puzzle52"),
		lookInside("iner9", {27}).sets("puzzle53"),
	};

	// An ArrowMaze fits the board field just as a CellBoard does. It guards zoom15.
	level.challenges[61] = {.board = reef()};
	// Guards zoom29, whose two gifts go separate ways: pearl 28 straight to the last set, and
	// paper 27 through iner9 to zoom30 for pearl 29.
	level.challenges[62] = {.board = twoRings()};
	return level;
}

}
