/*
 * Tells a level as a chain of finds that closes with three gift boxes, 32, 33 and 34, placed in
 * order in zoom42. level09() changes a few settings of olderLevel() and lists items and rows; what
 * one row sets or gives, another asks for. Guard 61 in zoom8 calls up the wheels of coiledHoard(),
 * guard 62 in zoom27 the exchange board of cutDragon().
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Twelve places in a ring, which turns both ways, and six inside it. Each of these changes places with one of the
/// ring.
static CellBoard coiledHoard()
{
	CellBoard board;
	// The six 2s all start in the ring, on 2, 4, 7, 8, 10 and 12, and must end inside. One way:
	// exchange 7 with 16, turn the ring one place so that the others come to 3, 5, 8 + 1, 11 and
	// 1, then exchange those five as well.
	board.start = {1, 2, 1, 2, 1, 1, 2, 2, 1, 2, 1, 2, 1, 1, 1, 1, 1, 1};
	board.goal = {1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2};
	// The first two wheels are the ring forwards and backwards. The others hold two cells each, so
	// a turn exchanges them and the order within the pair does not matter. Only the odd ring cells
	// have such a partner; a 2 on an even place has to be brought round first.
	board.wheels = {{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}, {1, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2}, {1, 13}, {14, 3},
		{15, 5}, {16, 7}, {9, 17}, {11, 18}};
	return board;
}

/// A dragon cut into sixteen squares, any two of which change places.
static CellBoard cutDragon()
{
	CellBoard board;
	board.swap = CellBoard::Swap::any;
	// Cells 8, 11, 15 and 16 start out right. The other twelve form a single cycle, which takes
	// eleven exchanges to undo. As any two squares may change places, any order of the sixteen
	// numbers could be solved.
	board.start = {14, 6, 1, 12, 10, 9, 2, 8, 3, 4, 11, 7, 5, 13, 15, 16};
	board.goal = inOrder(16);
	return board;
}

Level level09()
{
	Level level = olderLevel(9, "The Dragon's Bank");
	level.clipName = "zm#";
	level.innerClipName = "in#";
	level.handleStaysOpen = false;
	level.opensAfterMs = 200;
	level.openingsPlayInRooms = true;
	level.items = {{1, "clue paper"}, {2, "key"}, {3, "button"}, {4, "button"}, {5, "button"}, {6, "button"},
		{7, "scissor"}, {8, "diamond"}, {9, "diamond"}, {10, "diamond"}, {11, "diamond"}, {12, "diamond"}, {13, "key"},
		{14, "clue paper"}, {15, "book"}, {16, "cloth"}, {17, "shield"}, {18, "shield"}, {19, "shield"}, {20, "shield"},
		{21, "button"}, {22, "button"}, {23, "button"}, {24, "button"}, {25, "button"}, {26, "clue paper"},
		{27, "button"}, {28, "button"}, {29, "button"}, {30, "button"}, {31, "clue paper"}, {32, "gift box"},
		{33, "gift box"}, {34, "gift box"}};

	// In the zoom rows a puzzle flag bears the number of the zoom, not of the item: zoom23 hands
	// over item 21 with puzzle23. The iner rows use 45 to 49. zoom21 places item 16 and names no
	// flag, while zoom22 asks for i16_hit. zoom8 takes two ordered pairs, 3 with 4 and 5 with 6,
	// and uses different names in sets() and gives().
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		dialLock("zoom2", "main2", {3, 8, 2, 5, 4}).needs("puzzle1").hint().gives(1, "puzzle2"),
		dialLock("zoom3", "main3", {7, 8, 9, 10, 8, 11, 13}).needs("puzzle45").gives(2, "puzzle3"),
		place("zoom4", "main1", 2).gives(4, "puzzle4"),
		pickUp("zoom5", "main1", 5, "puzzle5"),
		pickUp("zoom6", "main3", 6, "puzzle6"),
		pickUp("zoom7", "main2", 3, "puzzle7"),
		placeInOrder("zoom8", "main3", {3, 4})
			.andInOrder({5, 6})
			.sets("i4_hit1")
			.opensAfter(300)
			.guards(61, "puzzle8", 2, 4)
			.gives(7, "puzzle8"),
		look("zoom9", "main1").sets("puzzle9"),
		sequence("zoom10", "main2", 2, {1, 2, 2, 1, 1, 2, 2, 1, 2, 1}).needs("puzzle9").hint().gives(9, "puzzle10"),
		look("zoom11", "main4").sets("puzzle11"),
		dialLock("zoom12", "main2", {3, 5, 2, 4, 6}).needs("puzzle11").hint().gives(8, "puzzle12"),
		look("zoom13", "main1").sets("puzzle13"),
		sequence("zoom14", "main1", 2, {1, 2, 1, 2, 1, 1, 2, 2, 1, 1, 2, 2, 1, 1})
			.needs("puzzle13")
			.hint()
			.gives(10, "puzzle14"),
		place("zoom15", "main3", 7).gives(11, "puzzle15"),
		tap("zoom16", "main3").gives(12, "puzzle16"),
		placeInOrder("zoom17", "main3", {8, 9, 10, 11, 12}).opensAfter(300).gives(13, "puzzle17"),
		place("zoom18", "main3", 13).gives(14, "puzzle18"),
		dialLock("zoom19", "main2", {8, 7, 2, 5, 6}).needs("puzzle46").hint().gives(15, "puzzle19"),
		sequence("zoom20", "main3", 4, presses({{1, 4}, {2, 6}, {3, 7}, {4, 8}}))
			.needs("puzzle47")
			.hint()
			.gives(16, "puzzle20"),
		place("zoom21", "main2", 16),
		sequence("zoom22", "main2", 9, {4, 8, 9, 7, 1, 2, 5, 6, 3}).needs("i16_hit").hint().gives(17, "puzzle22"),
		pickUp("zoom23", "main4", 21, "puzzle23"),
		pickUp("zoom24", "main2", 18, "puzzle24"),
		pickUp("zoom25", "main3", 19, "puzzle25"),
		pickUp("zoom26", "main4", 20, "puzzle26"),
		placeSet("zoom27", "main2", {17, 18, 19, 20})
			.sets("i19_hit1")
			.opensAfter(300)
			.leavesTouchesFree()
			.guards(62, "puzzle27", 2, 4)
			.gives(24, "puzzle27"),
		pickUp("zoom28", "main1", 26, "puzzle28"),
		dialLock("zoom29", "main2", {8, 4, 9, 7, 2}).needs("puzzle48").gives(22, "puzzle29"),
		pickUp("zoom30", "main1", 27, "puzzle30"),
		pickUp("zoom31", "main2", 28, "puzzle31"),
		pickUp("zoom32", "main3", 29, "puzzle32"),
		pickUp("zoom33", "main4", 30, "puzzle33"),
		placeInOrder("zoom34", "main3", {27, 28, 29, 30}).opensAfter(300).gives(23, "puzzle34"),
		tap("zoom35", "main4").gives(25, "puzzle35"),
		placeInOrder("zoom36", "main2", {21, 22, 23, 24, 25}).opensAfter(300).gives(31, "puzzle36"),
		sequence("zoom37", "main1", 16, inOrder(16)).needs("puzzle49").hint().gives(33, "puzzle37"),
		look("zoom38", "main3").sets("puzzle38"),
		sequence("zoom39", "main2", 4, presses({{1, 6}, {2, 8}, {3, 5}, {4, 9}}))
			.needs("puzzle38")
			.hint()
			.gives(34, "puzzle39"),
		look("zoom40", "main2").sets("puzzle40"),
		dialLock("zoom41", "main2", {7, 10}).needs("puzzle40").hint().gives(32, "puzzle41"),
		placeInOrder("zoom42", "main2", {32, 33, 34}).opensAfter(300).ends({.waitsMs = 1000, .locksTouches = true}),

		tapInside("iner1", {1}).sets("puzzle45"),
		tapInside("iner2", {14}).sets("puzzle46"),
		tapInside("iner3", {15}).sets("puzzle47"),
		tapInside("iner4", {26}).sets("puzzle48"),
		lookInside("iner5", {31}).sets("puzzle49"),
	};

	level.challenges[61] = {.board = coiledHoard()};
	level.challenges[62] = {.board = cutDragon(), .wonAfterMs = 500};
	return level;
}

}
