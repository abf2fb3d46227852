/*
 * Describes level 19 and two sliding boards: one with a hand-written map of neighbours, one on a
 * plain grid. Four sets of three carry the play. The pieces at zoom10, behind board 61, give a
 * cake for zoom15; that set gives the remote 12, whose placing leads on to the pieces for zoom20,
 * behind board 62. The greeting cards that follow are gathered at zoom28 for the key that ends the
 * level at zoom29.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// The numbers of a clock that has come apart: four near its middle, four further out, and none in the middle itself.
static CellBoard clockFace()
{
	constexpr int middle = 9;
	CellBoard clock;
	clock.swap = CellBoard::Swap::slide;
	// The value 9 stands for the gap, and since the goal is 1 to 9 in order, the gap has to finish
	// in cell 9, the middle.
	clock.empty = middle;
	clock.goal = inOrder(middle);
	// Read backwards, the 9 comes first, so the gap starts in cell 1 and not in the middle. The 5
	// is already in its cell.
	clock.start = backwards(middle);
	// One list per cell, beginning with cell 1. Cells 1 to 4 touch the middle, 5 to 8 lie outside,
	// and the last list belongs to the middle. Neighbours must name each other: 1 lists 8, and 8
	// lists 1. A link written on one side alone would let a piece go where it couldn't come back.
	clock.beside = {{8, 2, 9, 4}, {1, 5, 3, 9}, {2, 6, 4, 9}, {3, 1, 9, 7}, {8, 6, 2}, {5, 7, 3}, {6, 8, 4}, {7, 1, 5},
		{1, 2, 3, 4}};
	return clock;
}

/// Three guests among cushions that all look alike, and their hiding places at the right edge.
static CellBoard cushions()
{
	constexpr int side = 5;
	constexpr int cushion = 4;
	constexpr int anything = 0;
	CellBoard floor;
	floor.swap = CellBoard::Swap::slide;
	// Must differ from the guests 1 to 3 and the cushion 4, or the gap couldn't be told from a
	// piece.
	floor.empty = 5;
	floor.beside = besideInGrid(side, side);
	// Fills all 25 cells first, so the calls below have to come after it. Three guests and the gap
	// replace four cushions and leave 21.
	floor.start.assign(side * side, cushion);
	// The 0 is no face on the floor, so it can mark the 22 cells for which the goal names no
	// guest.
	floor.goal.assign(side * side, anything);
	// Cells count from 1 and the list from 0, so cell 25 is written at index 24. Nothing checks
	// the range: cell must lie between 1 and 25.
	const auto put = [](std::vector<int> &faces, int cell, int face) { faces[cell - 1] = face; };
	put(floor.start, 6, 1);
	put(floor.start, 21, 2);
	put(floor.start, 13, 3);
	// The gap starts in the bottom right corner, which is also the hiding place of guest 3, so it
	// has to move away before the board can be solved.
	put(floor.start, 25, floor.empty);
	// Cells 5, 15 and 25 end the first, third and fifth rows, all at the right edge.
	put(floor.goal, 5, 1);
	put(floor.goal, 15, 2);
	put(floor.goal, 25, 3);
	return floor;
}

Level level19()
{
	Level level = newerLevel(19, "Quick, Everybody Hide!");
	level.items = {{1, "Puzzle Piece"}, {2, "Button"}, {3, "CluePaper"}, {4, "Puzzle Piece"}, {5, "MatchBox"},
		{6, "Puzzle Piece"}, {7, "Cake"}, {8, "Stick"}, {9, "CluePaper"}, {10, "Cake"}, {11, "Cake"}, {12, "TV Remote"},
		{13, "Puzzle Piece"}, {14, "Box"}, {15, "Puzzle Piece"}, {16, "Puzzle Piece"}, {17, "Greeting Card"},
		{18, "Clue"}, {19, "Clue"}, {20, "Clue"}, {21, "Clue"}, {22, "Greeting Card"}, {23, "Greeting Card"},
		{24, "Key"}, {25, "FireStick"}, {26, "Easer"}, {27, "Clue"}, {28, "Clue"}};

	// The order of the rows is not the order of play. The remote 12 is placed at zoom30, listed
	// after the ending row zoom29, yet zoom16 waits for i12_hit. That row gives 13 and the clue
	// 27; putting 26 into 27 at iner5 then lets zoom18 give 15.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		sequence("zoom2", "main1", 3, {1, 2, 3, 1, 3, 2, 3, 1, 2, 3, 1, 2}).needs("puzzle1").hint().gives(1, "puzzle2"),
		tap("zoom3", "main1").gives(2, "puzzle3"),
		place("zoom4", "main3", 2).gives(3, "puzzle4"),
		dialLock("zoom5", "main1", {5, 9, 3, 1, 6, 7}).needs("puzzlein1").hint().gives(4, "puzzle5"),
		pickUp("zoom6", "main4", 5, "puzzle6"),
		place("zoom7", "main4", 25),
		look("zoom8", "main2").sets("puzzle8"),
		sequence("zoom9", "main1", 3, {2, 3, 2, 3, 3, 2, 1, 3}).needs("i25_hit", "puzzle8").hint().gives(6, "puzzle9"),
		placeSet("zoom10", "main3", {1, 4, 6}).sets("puzzle10").guards(61, "puzzle51").gives(7, "puzzle10"),
		pickUp("zoom11", "main2", 8, "puzzle11"),
		place("zoom12", "main3", 8).gives(9, "puzzle12"),
		dialLock("zoom13", "main1", {4, 1, 3, 5, 2, 6}).needs("puzzlein3").hint().gives(10, "puzzle13"),
		tap("zoom14", "main3").gives(11, "puzzle14"),
		placeSet("zoom15", "main4", {7, 10, 11}).sets("puzzle15").gives(12, "puzzle15"),
		sequence("zoom16", "main3", 2, {2, 1, 2, 1, 1})
			.needs("i12_hit")
			.hint()
			.gives(13, "puzzle16")
			.gives(27, "puzzle31"),
		tap("zoom17", "main4").gives(14, "puzzle17"),
		dialLock("zoom18", "main2", {5, 1, 2, 4, 3}).needs("i26_hit").hint().gives(15, "puzzle18"),
		tap("zoom19", "main3").gives(16, "puzzle19"),
		placeSet("zoom20", "main4", {13, 15, 16}).sets("puzzle20").guards(62, "puzzle52").gives(17, "puzzle20"),
		pickUp("zoom21", "main1", 18, "puzzle21"),
		pickUp("zoom22", "main2", 19, "puzzle22"),
		pickUp("zoom23", "main3", 20, "puzzle23"),
		pickUp("zoom24", "main4", 21, "puzzle24"),
		dialLock("zoom25", "main2", {6, 8, 3, 2}).needs("puzzlein6").hint().gives(22, "puzzle25").gives(28, "puzzle32"),
		look("zoom26", "main4").sets("puzzle26"),
		sequence("zoom27", "main4", 4, {2, 2, 3, 3, 1, 2, 3, 4})
			.needs("puzzle26", "puzzlein7")
			.hint()
			.gives(23, "puzzle27"),
		placeSet("zoom28", "main3", {17, 22, 23}).sets("puzzle28").gives(24, "puzzle28"),
		place("zoom29", "main3", 24).ends({.locksTouches = true}),
		place("zoom30", "main4", 12),

		lookInside("iner1", {3}).sets("puzzlein1"),
		tapInside("iner2", {5}).gives(25, "puzzlein2"),
		tapInside("iner3", {9}).sets("puzzlein3"),
		tapInside("iner4", {14}).gives(26, "puzzlein4"),
		placeInside("iner5", {27}, 26),
		collect("iner6", {18, 19, 20, 21}).sets("puzzlein6"),
		lookInside("iner7", {28}).sets("puzzlein7"),
	};

	// Guarded by zoom10, which gives cake 7.
	level.challenges[61] = {.board = clockFace()};
	// Guarded by zoom20, which gives the first greeting card, 17.
	level.challenges[62] = {.board = cushions()};
	return level;
}

}
