/*
 * Composes the sixth level from items, scenes and two boards on which neighbouring pieces change
 * places. Tools open containers in the iner rows, and the flags and items from there unlock
 * further scenes. Four shields set the flag for zoom14, and its paper 11 joins paper 12 from the
 * picture board at zoom19 to open zoom20. Three stars, 27, 28 and 29, end the level at zoom40.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// A picture in four rows of four tiles.
static CellBoard cutPicture()
{
	CellBoard board;
	board.swap = CellBoard::Swap::neighbours;
	// The even tiles come first, falling from 16 to 2, then the odd ones rising from 1 to 15. Tile
	// 16 starts in the first cell and belongs in the last, which is three steps to the right and
	// three down.
	board.start = {16, 14, 12, 10, 8, 6, 4, 2, 1, 3, 5, 7, 9, 11, 13, 15};
	board.goal = inOrder(16);
	// The links come from the grid instead of a list written by hand, so the two fours must go
	// with the sixteen tiles above. Because pieces swap and no gap is needed, any deal of the
	// tiles can be solved.
	board.beside = besideInGrid(4, 4);
	return board;
}

/// Thirteen numbers that change places along one lane; the last of them belongs in its middle.
static CellBoard wayHome()
{
	CellBoard board;
	board.swap = CellBoard::Swap::neighbours;
	// Piece 13 lies in its own cell already but cannot stay there: 9, 10 and 12 have to cross from
	// the left half to the right, and 3, 4 and 5 the other way, all through cell 13.
	board.start = {6, 1, 12, 10, 9, 2, 8, 3, 4, 11, 7, 5, 13};
	board.goal = inOrder(13);
	// Read along the links, the lane is 1-2-3-4-5-6-13-7-8-9-10-11-12. Only neighbours swap, so
	// each pair that stands in the wrong order costs at least one swap. The start has 40 such
	// pairs, so 40 swaps is the fewest possible.
	board.beside = {
		{2}, {1, 3}, {2, 4}, {3, 5}, {4, 6}, {5, 13}, {8, 13}, {9, 7}, {10, 8}, {11, 9}, {12, 10}, {11}, {6, 7}};
	return board;
}

Level level06()
{
	Level level = olderLevel(6, "The Harvest Barn");
	level.clipName = "zm#";
	level.innerClipName = "in#mc";
	level.handleStaysOpen = false;
	level.openingsPlayInRooms = true;
	// This holds for the level as a whole, while zoom19, zoom28, zoom38 and zoom40 state 100 for
	// themselves.
	level.opensAfterMs = 200;
	level.items = {{1, "shovel"}, {2, "box"}, {3, "clue paper"}, {4, "hammer"}, {5, "crow bar"}, {6, "clue shield"},
		{7, "clue shield"}, {8, "clue shield"}, {9, "clue shield"}, {10, "knife"}, {11, "clue paper"},
		{12, "clue paper"}, {13, "puzzle piece"}, {14, "puzzle piece"}, {15, "puzzle piece"}, {16, "puzzle piece"},
		{17, "key"}, {18, "screwdriver"}, {19, "button"}, {20, "button"}, {21, "button"}, {22, "button"},
		{23, "clue paper"}, {24, "book"}, {25, "feather"}, {26, "magnifier"}, {27, "star"}, {28, "star"}, {29, "star"},
		{30, "puzzle piece"}, {31, "puzzle piece"}, {32, "puzzle piece"}, {33, "puzzle piece"}, {34, "puzzle piece"},
		{35, "clue paper"}, {36, "axe"}, {37, "sock"}};

	// Time enough to count what the magnifier shows.
	constexpr double readingMs = 25000;
	// zoom5 takes the axe 36 and gives nothing, but zoom6 waits for i36_hit. The axe itself comes
	// out of the box 2 by means of the hammer 4, so zoom2 and zoom4 both come before it. iner8
	// joins feather 25 and magnifier 26, sets puzzle47 for zoom31 and stays open for the 25
	// seconds of readingMs. zoom33 gives two things at once, star 29 for the end and piece 30 for
	// the set at zoom38.
	level.rows = {
		pickUp("zoom1", "main3", 1, "puzzle1"),
		place("zoom2", "main2", 1).gives(2, "puzzle2"),
		pickUp("zoom3", "main3", 3, "puzzle3"),
		dialLock("zoom4", "main1", {9, 6, 10, 4, 7}).needs("puzzle48").gives(4, "puzzle4"),
		place("zoom5", "main1", 36),
		dialLock("zoom6", "main2", {2, 6, 3, 5}).needs("i36_hit").hint().gives(5, "puzzle6"),
		place("zoom7", "main2", 5).gives(7, "puzzle7"),
		look("zoom8", "main3").sets("puzzle8"),
		dialLock("zoom9", "main1", {5, 3, 6, 2, 4}).needs("puzzle8").hint().gives(9, "puzzle9"),
		look("zoom10", "main1").sets("puzzle10"),
		dialLock("zoom11", "main2", {2, 6, 5, 4, 3}).needs("puzzle10").hint().gives(10, "puzzle11"),
		pickUp("zoom12", "main1", 37, "puzzle12"),
		pickUp("zoom13", "main2", 6, "puzzle13"),
		sequence("zoom14", "main3", 4, presses({{1, 6}, {2, 8}, {3, 3}, {4, 9}}))
			.needs("puzzle49")
			.hint()
			.gives(11, "puzzle14"),
		pickUp("zoom15", "main1", 13, "puzzle15"),
		pickUp("zoom16", "main2", 14, "puzzle16"),
		pickUp("zoom17", "main3", 15, "puzzle17"),
		pickUp("zoom18", "main4", 16, "puzzle18"),
		placeSet("zoom19", "main1", {13, 14, 15, 16})
			.sets("i13_hit1")
			.opensAfter(100)
			.leavesTouchesFree()
			.guards(61, "puzzle19", 2, 4)
			.gives(12, "puzzle19"),
		dialLock("zoom20", "main4", {6, 7, 2, 3, 5}).needs("puzzle51").hint().gives(17, "puzzle20"),
		place("zoom21", "main4", 17).gives(18, "puzzle21"),
		place("zoom22", "main3", 18).gives(19, "puzzle22"),
		pickUp("zoom23", "main3", 19, "puzzle23"),
		tap("zoom24", "main4").gives(22, "puzzle24"),
		pickUp("zoom26", "main4", 23, "puzzle26"),
		sequence("zoom27", "main4", 2, {2, 1, 1, 2, 2, 1, 2, 1, 1, 2, 1})
			.needs("puzzle52")
			.hint()
			.risesAfter(0)
			.gives(21, "puzzle27"),
		placeInOrder("zoom28", "main4", {19, 20, 21, 22}).opensAfter(100).gives(24, "puzzle28"),
		sequence("zoom29", "main2", 3, {1, 1, 1, 1, 1, 3, 3, 1, 2, 2, 3, 3, 3, 3, 3})
			.needs("puzzle53")
			.hint()
			.gives(25, "puzzle29"),
		pickUp("zoom30", "main3", 26, "puzzle30"),
		dialLock("zoom31", "main3", {6, 5, 7, 8, 5, 2, 9}).needs("puzzle47").gives(27, "puzzle31"),
		look("zoom32", "main2").sets("puzzle32"),
		sequence("zoom33", "main1", 2, {2, 1, 2, 2, 2, 1, 2, 1})
			.needs("puzzle32")
			.hint()
			.risesAfter(0)
			.gives(29, "puzzle33")
			.gives(30, "puzzle50"),
		pickUp("zoom34", "main1", 31, "puzzle34"),
		pickUp("zoom35", "main2", 32, "puzzle35"),
		pickUp("zoom36", "main3", 33, "puzzle36"),
		pickUp("zoom37", "main4", 34, "puzzle37"),
		placeSet("zoom38", "main3", {30, 31, 32, 33, 34})
			.sets("i30_hit1")
			.opensAfter(100)
			.leavesTouchesFree()
			.guards(62, "puzzle38", 2, 4)
			.gives(35, "puzzle38"),
		sequence("zoom39", "main2", 16, inOrder(13)).needs("puzzle54").hint().gives(28, "puzzle39"),
		placeInOrder("zoom40", "main3", {27, 28, 29}).opensAfter(100).ends({.locksTouches = true}),

		placeInside("iner1", {2}, 4).gives(36, "puzzle45"),
		tapInside("iner2", {3}).sets("puzzle48"),
		placeInside("iner3", {37}, 10).gives(8, "puzzle46"),
		collect("iner4", {6, 7, 8, 9}).sets("puzzle49"),
		collect("iner5", {11, 12}).sets("puzzle51"),
		tapInside("iner6", {23}).sets("puzzle52"),
		tapInside("iner7", {24}).sets("puzzle53"),
		placeInside("iner8", {25}, 26).sets("puzzle47").closesAfter(readingMs),
		tapInside("iner9", {35}).sets("puzzle54"),
	};

	// The picture guards zoom19 and so stands before paper 12.
	level.challenges[61] = {.board = cutPicture(), .wonAfterMs = 500};
	// The lane guards zoom38. Its paper 35 sets puzzle54, and zoom39 then asks for 1 to 13 in
	// order, out of 16.
	level.challenges[62] = {.board = wayHome(), .wonAfterMs = 500};
	// The table goes from zoom24 straight to zoom26. zoom25 has no row, so it is entered here
	// together with its room.
	level.emptyScenes.push_back({"zoom25", "main1"});
	return level;
}

}
