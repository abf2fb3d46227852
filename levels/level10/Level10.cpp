/*
 * Assembles a level that ends when the buttons 6 to 10 are placed in order in zoom34. level10()
 * changes settings of olderLevel(), works out the lamp code before the rows use it, and links the
 * rows by flags and items. The board of cutGarden() stands before item 23, that of roundOfArms()
 * before item 10. The second also looks to puzzle48, and the way to that flag leads through the
 * first.
 */
#include "levels/Levels.h"

#include <algorithm>

namespace levels {

using namespace engine;

/// A garden cut into sixteen squares, any two of which change places.
static CellBoard cutGarden()
{
	CellBoard board;
	board.swap = CellBoard::Swap::any;
	// Only cells 8 and 11 start out right. The rest fall into a cycle of eleven cells and one of
	// three, 13, 15 and 16, so ten and two exchanges, twelve in all, put the picture together.
	board.start = {14, 6, 1, 12, 10, 9, 2, 8, 3, 4, 11, 7, 16, 5, 13, 15};
	board.goal = inOrder(16);
	return board;
}

/// Eight coats of arms go round an empty middle: cells 1 to 8 are the border from a corner on, cell 9 is the middle.
static CellBoard roundOfArms()
{
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	board.empty = 9;
	// The gap, number 9, starts in cell 8 and the seventh coat in the middle. Exchanging just two
	// coats here would shut off the goal: the gap's way from cell 8 to cell 9 always takes an odd
	// number of slides, each a swap of two cells.
	board.start = {1, 5, 6, 8, 2, 3, 4, 9, 7};
	board.goal = inOrder(9);
	// Even cells are the middles of the sides and touch cell 9; odd cells are corners and touch
	// only their two neighbours on the border. Each link stands in both entries: 9 names 2, and 2
	// names 9.
	board.beside = {{8, 2}, {9, 1, 3}, {4, 2}, {5, 3, 9}, {6, 4}, {7, 5, 9}, {8, 6}, {7, 1, 9}, {8, 2, 6, 4}};
	board.seconds = 0.5;
	return board;
}

Level level10()
{
	Level level = olderLevel(10, "The Game of Two Kings");
	level.clipName = "zm#";
	level.innerClipName = "in#";
	level.handleStaysOpen = false;
	level.opensAfterMs = 200;
	level.openingsPlayInRooms = true;
	level.items = {{1, "clue paper"}, {2, "clue paper"}, {3, "clue paper"}, {4, "clue paper"}, {5, "stick"},
		{6, "button"}, {7, "button"}, {8, "button"}, {9, "button"}, {10, "button"}, {11, "chess coin"}, {12, "bottle"},
		{13, "bottle"}, {14, "bottle"}, {15, "bottle"}, {16, "bottle"}, {17, "shovel"}, {18, "clue paper"},
		{19, "puzzle piece"}, {20, "puzzle piece"}, {21, "puzzle piece"}, {22, "puzzle piece"}, {23, "clue paper"},
		{24, "clue paper"}, {25, "clue paper"}, {26, "button"}, {27, "button"}, {28, "button"}, {29, "clue paper"},
		{30, "clue paper"}};

	// Of the lamps of zoom26, those that stay dark come first.
	constexpr int dark = 13;
	// The code has 25 entries, 1 for a dark lamp and 2 for the others. The fill leaves entries 1
	// to 13 alone and turns 14 to 25, twelve of them, into 2. dark must not exceed 25, or begin()
	// + dark would run past the end.
	std::vector<int> lamps(25, 1);
	std::fill(lamps.begin() + dark, lamps.end(), 2);

	// In the zoom rows the flag beside an item bears the zoom's number: zoom17 gives item 7 with
	// puzzle17. The iner rows turn items into clue flags; papers 1 and 2 together set puzzle50,
	// which zoom4 needs. zoom30 has two names, puzzle56 in sets() and puzzle30 in guards() and
	// gives().
	level.rows = {
		look("zoom1", "main2").sets("puzzle1"),
		dialLock("zoom2", "main1", {10, 5, 8, 9, 4}).needs("puzzle1").hint().gives(1, "puzzle2"),
		pickUp("zoom3", "main2", 2, "puzzle3"),
		dialLock("zoom4", "main1", {1, 13, 18, 5}).needs("puzzle50").gives(3, "puzzle4"),
		dialLock("zoom5", "main4", {15, 11, 17, 3, 1, 2, 9}).needs("puzzle45").gives(4, "puzzle5"),
		sequence("zoom6", "main1", 4, presses({{1, 4}, {2, 3}, {3, 5}, {4, 4}}))
			.needs("puzzle52")
			.hint()
			.gives(5, "puzzle6"),
		place("zoom7", "main2", 5).gives(9, "puzzle7"),
		look("zoom8", "main1").sets("puzzle8"),
		dialLock("zoom9", "main3", {12, 16, 17, 22}).needs("puzzle8").hint().gives(6, "puzzle9"),
		look("zoom10", "main1").sets("puzzle10"),
		dialLock("zoom11", "main2", {6, 2, 4, 5, 3}).needs("puzzle10").hint().gives(12, "puzzle11"),
		pickUp("zoom12", "main4", 11, "puzzle12"),
		place("zoom13", "main3", 11).gives(13, "puzzle13"),
		pickUp("zoom14", "main2", 14, "puzzle14"),
		pickUp("zoom15", "main3", 15, "puzzle15"),
		pickUp("zoom16", "main4", 16, "puzzle16"),
		dialLock("zoom17", "main4", {1, 4, 3, 2, 5}).needs("puzzle51").hint().gives(7, "puzzle17"),
		pickUp("zoom18", "main1", 17, "puzzle18"),
		place("zoom19", "main1", 17).gives(18, "puzzle19"),
		dialLock("zoom20", "main4", {8, 3, 2, 6, 8, 1}).needs("puzzle46").hint().gives(22, "puzzle20"),
		pickUp("zoom21", "main3", 19, "puzzle21"),
		pickUp("zoom22", "main4", 20, "puzzle22"),
		pickUp("zoom23", "main2", 21, "puzzle23"),
		placeInOrder("zoom24", "main4", {19, 20, 21, 22})
			.opensAfter(300)
			.guards(61, "puzzle24", 2, 4)
			.gives(23, "puzzle24"),
		dialLock("zoom25", "main3", {2, 3, 4, 5, 1, 6}).needs("puzzle53").hint().gives(24, "puzzle25"),
		dialLock("zoom26", "main4", lamps).needs("puzzle47").hint().gives(25, "puzzle26"),
		pickUp("zoom27", "main2", 26, "puzzle27"),
		pickUp("zoom28", "main3", 27, "puzzle28"),
		pickUp("zoom29", "main4", 28, "puzzle29"),
		placeSet("zoom30", "main3", {26, 27, 28})
			.sets("puzzle56")
			.opensAfter(300)
			.leavesTouchesFree()
			.guards(62, "puzzle30", 2, 4)
			.gives(10, "puzzle30"),
		pickUp("zoom31", "main1", 30, "puzzle31"),
		sequence("zoom32", "main4", 2, {1, 1, 1, 1, 2, 2, 1, 2, 2, 1, 1, 1, 2, 1, 1, 1, 2, 2, 2})
			.needs("puzzle49")
			.hint()
			.staysDown()
			.gives(29, "puzzle32"),
		sequence("zoom33", "main3", 9, {1, 2, 3, 4, 5, 6, 7, 8})
			.needs("puzzle55")
			.hint()
			.risesAfter(100)
			.gives(8, "puzzle33"),
		placeInOrder("zoom34", "main4", {6, 7, 8, 9, 10}).opensAfter(300).ends({.waitsMs = 5000, .locksTouches = true}),

		collect("iner1", {1, 2}).sets("puzzle50"),
		lookInside("iner2", {3}).sets("puzzle45"),
		tapInside("iner3", {4}).sets("puzzle52"),
		collect("iner4", {12, 13, 14, 15, 16}).sets("puzzle51"),
		lookInside("iner5", {18}).sets("puzzle46"),
		tapInside("iner6", {23}).sets("puzzle53"),
		lookInside("iner7", {24}).sets("puzzle47"),
		lookInside("iner8", {25}).sets("puzzle48"),
		lookInside("iner9", {30}).sets("puzzle49"),
		tapInside("iner10", {29}).sets("puzzle55"),
	};

	level.challenges[61] = {.board = cutGarden(), .wonAfterMs = 500};
	// puzzle48 is set by iner8 from item 25, the find of zoom26. The win is tied to that flag, so
	// a new name in the rows has to be repeated here.
	level.challenges[62] = {.board = roundOfArms(), .clue = "puzzle48", .winNeedsClue = true};
	return level;
}

}
