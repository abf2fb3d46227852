/*
 * Lays out a level in which three threads of finds lead to the signs that zoom39 takes at the end.
 * level11() adjusts olderLevel(), then lists items and rows that unlock one another through flags
 * and items. Guards 61 and 62 put two SlidingPieces boards before items 24 and 16. On these boards
 * the drawing in shape decides how cells are numbered, and pieces relies on those numbers.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Toys that roll over the whole floor of the merry-go-round and gather in the middle of its two long sides.
static SlidingPieces merryGoRound()
{
	SlidingPieces board;
	// Only the # places are cells, counted from 1 row by row with the blanks left out. The first
	// row is 1 to 8, the next six hold six cells each, 9 to 44, and the last is 45 to 52.
	board.shape = {
		"########",
		" ###### ",
		" ###### ",
		" ###### ",
		" ###### ",
		" ###### ",
		" ###### ",
		"########",
	};
	// Each entry is piece, start, goal. Piece 3 goes from 39, the first cell of the seventh row,
	// to 49. The goals 4, 5, 48 and 49 are the middle pairs of the first and last rows. Adding or
	// removing a # shifts the numbers of all cells after it.
	board.pieces = {{1, 23, 4}, {2, 6, 5}, {3, 39, 49}, {4, 41, 48}};
	return board;
}

/// Four fairy tales that want to sit together in the tower of the castle.
static SlidingPieces castleTower()
{
	SlidingPieces board;
	// Five full rows make cells 1 to 20; the two # of the last row are 21 and 22.
	board.shape = {
		"####",
		"####",
		"####",
		"####",
		"####",
		" ## ",
	};
	// The goals 8, 12 and 16 run down the right edge and 15 lies next to 16, so the four places
	// join up.
	board.pieces = {{1, 1, 8}, {2, 6, 12}, {3, 14, 16}, {4, 18, 15}};
	return board;
}

Level level11()
{
	Level level = olderLevel(11, "Over the Pillow Hills");
	level.clipName = "zm#";
	level.innerClipName = "in#";
	level.handleStaysOpen = false;
	level.pressedMs = 0;
	level.opensAfterMs = 200;
	level.openingsPlayInRooms = true;
	level.items = {{1, "clue paper"}, {2, "button"}, {3, "button"}, {4, "button"}, {5, "button"}, {6, "button"},
		{7, "broom stick"}, {8, "key"}, {9, "clue paper"}, {10, "clue paper"}, {11, "clue paper"}, {12, "symbol"},
		{13, "symbol"}, {14, "symbol"}, {15, "symbol"}, {16, "symbol"}, {17, "knife"}, {18, "clue paper"},
		{19, "clue paper"}, {20, "button"}, {21, "button"}, {22, "toy"}, {23, "toy"}, {24, "clue paper"},
		{25, "clue paper"}, {26, "feather"}, {27, "feather"}, {28, "feather"}, {29, "feather"}, {30, "feather"},
		{31, "Book"}, {32, "symbol"}, {33, "symbol"}, {34, "symbol"}, {35, "symbol"}};

	// Flags beside an item bear the zoom's number, the iner rows use 45 to 52, and zoom23 and
	// zoom36 name 55 and 56 for their placed sets. zoom7 asks for no flag at all. Of the signs for
	// zoom39, 12 comes from zoom14, 13 from zoom30, 15 from zoom37 and 16 from both zoom36 and
	// zoom38, while no row gives 14. That makes exactly five, so dropping one source would leave
	// too few.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		dialLock("zoom2", "main2", {2, 6, 7, 8, 5}).needs("puzzle1").hint().gives(1, "puzzle2"),
		dialLock("zoom3", "main1", {6, 2, 4, 3, 9, 4, 8, 1}).needs("puzzle46").hint().gives(2, "puzzle3"),
		pickUp("zoom4", "main1", 7, "puzzle4"),
		place("zoom5", "main3", 7),
		sequence("zoom6", "main2", 9, {4, 7, 1, 5, 8, 2, 9, 3, 6}).needs("i7_hit").hint().gives(3, "puzzle6"),
		dialLock("zoom7", "main3", {2, 6}).hint().gives(8, "puzzle7"),
		place("zoom8", "main3", 8).gives(9, "puzzle8"),
		sequence("zoom9", "main2", 2, {1, 2, 1, 1, 2, 1, 1, 2, 1, 1, 2, 1})
			.needs("puzzle47")
			.hint()
			.gives(4, "puzzle9"),
		tap("zoom10", "main4").gives(5, "puzzle10"),
		tap("zoom11", "main1").gives(6, "puzzle11"),
		placeInOrder("zoom12", "main3", {2, 3, 4, 5, 6}).opensAfter(300).gives(10, "puzzle12"),
		sequence("zoom13", "main1", 2, {1, 2, 2, 1, 2, 1, 1, 2, 1, 2, 2, 1, 2})
			.needs("puzzle48")
			.hint()
			.gives(11, "puzzle13"),
		dialLock("zoom14", "main2", {6, 3, 9, 8}).needs("puzzle49").gives(12, "puzzle14"),
		look("zoom15", "main3").sets("puzzle15"),
		dialLock("zoom16", "main2", {4, 3, 2, 5, 6}).needs("puzzle15").hint().gives(17, "puzzle16"),
		place("zoom17", "main4", 17).gives(18, "puzzle17"),
		pickUp("zoom18", "main1", 19, "puzzle18"),
		dialLock("zoom19", "main2", {7, 8, 9, 9, 10}).needs("puzzle50").gives(20, "puzzle19"),
		pickUp("zoom20", "main1", 22, "puzzle20"),
		pickUp("zoom21", "main4", 23, "puzzle21"),
		pickUp("zoom22", "main2", 21, "puzzle22"),
		placeSet("zoom23", "main2", {20, 21, 22, 23})
			.opensAfter(300)
			.leavesTouchesFree()
			.sets("puzzle55")
			.guards(61, "puzzle23", 2, 4)
			.gives(24, "puzzle23"),
		pickUp("zoom24", "main4", 25, "puzzle24"),
		sequence("zoom25", "main3", 16, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13})
			.needs("puzzle51")
			.risesAtMistake()
			.hint()
			.gives(26, "puzzle25"),
		pickUp("zoom26", "main2", 30, "puzzle26"),
		pickUp("zoom27", "main3", 27, "puzzle27"),
		pickUp("zoom28", "main1", 28, "puzzle28"),
		pickUp("zoom29", "main4", 29, "puzzle29"),
		dialLock("zoom30", "main3", {2, 3, 4, 6, 7}).needs("puzzle52").hint().gives(13, "puzzle30"),
		pickUp("zoom31", "main4", 31, "puzzle31"),
		sequence("zoom32", "main3", 4, presses({{1, 3}, {2, 7}, {3, 9}, {4, 5}}))
			.needs("puzzle45")
			.hint()
			.gives(32, "puzzle32"),
		pickUp("zoom33", "main1", 33, "puzzle33"),
		pickUp("zoom34", "main2", 34, "puzzle34"),
		pickUp("zoom35", "main4", 35, "puzzle35"),
		placeSet("zoom36", "main3", {32, 33, 34, 35})
			.opensAfter(300)
			.leavesTouchesFree()
			.sets("puzzle56")
			.guards(62, "puzzle36", 2, 4)
			.gives(16, "puzzle36"),
		pickUp("zoom37", "main1", 15, "puzzle37"),
		pickUp("zoom38", "main4", 16, "puzzle38"),
		// Any five of the moon's signs open it; two of them are the same, and one is never found.
		placeInOrder("zoom39", "main2", {12, 13, 14, 15, 16})
			.opensAfter(300)
			.ends({.waitsMs = 5000, .locksTouches = true}),

		lookInside("iner1", {1}).sets("puzzle46"),
		lookInside("iner2", {9}).sets("puzzle47"),
		lookInside("iner3", {10}).sets("puzzle48"),
		lookInside("iner4", {11}).sets("puzzle49"),
		collect("iner5", {18, 19}).sets("puzzle50"),
		collect("iner6", {24, 25}).sets("puzzle51"),
		collect("iner7", {26, 27, 28, 29, 30}).sets("puzzle52"),
		tapInside("iner8", {31}).sets("puzzle45"),
	};

	level.challenges[61] = {.board = merryGoRound()};
	level.challenges[62] = {.board = castleTower()};
	return level;
}

}
