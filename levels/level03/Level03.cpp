/*
 * Sets up the third level: its names for clips, its items, its table of scenes and two guarded
 * scenes, one with coupled dials and one with a figure to be drawn in a single stroke. Papers and
 * books found in one scene are opened in an iner row, whose flag unlocks a lock elsewhere. Both
 * puzzles can be solved only because their numbers fit together, so their data must not be changed
 * piecemeal.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Five dials; each turns a partner back.
static CoupledDials fiveDials()
{
	// Dials 1 and 3 turn each other, so do 2 and 4, and 5 turns 1. If a dial goes one face on
	// while its partner goes one back, two sums stay the same modulo 5: dials 2 and 4, and dials
	// 1, 3 and 5. Start and goal must agree in both, and here each sum is 7. Four turns of dial 5
	// take it from 2 to 1 and dial 1 from 1 to 2; three turns of dial 2 take it from 2 to 5 and
	// dial 4 from 5 to 2.
	return {.faces = 5, .start = {1, 2, 4, 5, 2}, .goal = {2, 5, 4, 2, 1}, .partner = {3, 4, 1, 2, 1}};
}

/// Twelve stars joined by twenty lines. Only the first and the last have an odd number of lines.
static StrokePath constellation()
{
	// A stroke that draws each line once must begin and end at the two stars with an odd number of
	// lines, hence from 1 to 12. One solution is 1-3-2-5-6-2-7-6-11-10-7-3-4-7-8-4-9-8-10-9-12. A
	// line added between two other stars would make both of them odd and the figure impossible.
	return {.nodes = 12,
		.lines = {{1, 3}, {2, 5}, {2, 3}, {3, 4}, {5, 6}, {2, 6}, {6, 7}, {2, 7}, {3, 7}, {4, 7}, {7, 8}, {4, 8},
			{4, 9}, {6, 11}, {10, 11}, {7, 10}, {8, 10}, {9, 10}, {8, 9}, {9, 12}},
		.from = 1,
		.to = 12};
}

Level level03()
{
	Level level = olderLevel(3, "The House by the Sea");
	level.record = "g11velto1.conf";
	// This level and the sixth replace the clip names; the other four keep what olderLevel gives
	// them.
	level.clipName = "zm#";
	level.innerClipName = "iner#mc";
	level.openingsPlayInRooms = true;
	level.items = {{1, "shovel"}, {2, "bottle"}, {3, "button"}, {4, "button"}, {5, "button"}, {6, "button"},
		{7, "button"}, {8, "clue paper"}, {9, "clue paper"}, {10, "clue paper"}, {11, "button"}, {12, "button"},
		{13, "button"}, {14, "clue paper"}, {15, "clue paper"}, {16, "clue paper"}, {17, "clue paper"},
		{18, "clue paper"}, {19, "diamond"}, {20, "diamond"}, {21, "diamond"}, {22, "diamond"}, {23, "diamond"},
		{24, "star"}, {25, "screwdriver"}, {26, "book"}, {27, "shell"}, {28, "shell"}, {29, "shell"}, {30, "knife"},
		{31, "clue paper"}, {32, "hammer"}};

	// Item 1 is used twice, at zoom2 and at zoom9, and the second use names a flag of its own,
	// i1_hit1. zoom4 waits for two flags from different threads: puzzle3 from a look at zoom3, and
	// puzzle46 from item 31, which comes out of item 2 with the help of 32. zoom7 waits for
	// nothing and can be opened from the start, though its paper 9 is of use only together with 8
	// from zoom6.
	level.rows = {
		pickUp("zoom1", "main2", 1, "puzzle1"),
		place("zoom2", "main1", 1).gives(2, "puzzle2"),
		look("zoom3", "main3").sets("puzzle3"),
		dialLock("zoom4", "main2", {3, 1, 2, 9}).needs("puzzle3", "puzzle46").remembers("puzzle49").gives(3, "puzzle4"),
		look("zoom5", "main3").sets("puzzle5"),
		sequence("zoom6", "main2", 4, presses({{1, 2}, {2, 6}, {3, 7}, {4, 9}}))
			.needs("puzzle5")
			.hint()
			.opensAfter(200)
			.gives(8, "puzzle6"),
		dialLock("zoom7", "main1", {22, 17, 16}).gives(9, "puzzle7"),
		dialLock("zoom8", "main1", {10, 10}).needs("puzzle37").hint().gives(4, "puzzle8"),
		place("zoom9", "main2", 1, "i1_hit1").gives(10, "puzzle9"),
		dialLock("zoom10", "main4", {3, 6, 8, 5, 7}).needs("puzzle38").hint().gives(5, "puzzle10"),
		pickUp("zoom11", "main1", 11, "puzzle11"),
		pickUp("zoom12", "main2", 12, "puzzle12"),
		pickUp("zoom13", "main3", 13, "puzzle13"),
		placeInOrder("zoom14", "main4", {11, 12, 13}).guards(61, "puzzle14", 2, 3).gives(14, "puzzle14"),
		dialLock("zoom15", "main2", {2, 1, 3, 3, 2, 3, 3, 1, 2}).needs("puzzle39").hint().gives(15, "puzzle15"),
		dialLock("zoom16", "main4", {2, 6, 3, 5, 4}).needs("puzzle40").hint().gives(6, "puzzle16"),
		pickUp("zoom17", "main4", 7, "puzzle17"),
		placeInOrder("zoom18", "main4", {3, 4, 5, 6, 7}).opensAfter(10).gives(16, "puzzle18"),
		dialLock("zoom19", "main1", {5, 2, 1, 4, 3}).needs("puzzle41").hint().gives(17, "puzzle19"),
		sequence("zoom20", "main4", 9, {1, 2, 3, 4, 5, 6, 7})
			.needs("puzzle42")
			.hint()
			.opensAfter(200)
			.gives(18, "puzzle20"),
		dialLock("zoom21", "main2", {3, 5, 2, 4}).needs("puzzle43").hint().gives(19, "puzzle21"),
		pickUp("zoom22", "main2", 24, "puzzle22"),
		place("zoom23", "main4", 24).guards(62, "puzzle23", 3, 3).gives(23, "puzzle23"),
		look("zoom24", "main1").sets("puzzle24"),
		dialLock("zoom25", "main4", {5, 8, 4, 6, 8}).needs("puzzle24").hint().gives(20, "puzzle25"),
		pickUp("zoom26", "main1", 21, "puzzle26"),
		pickUp("zoom27", "main3", 22, "puzzle27"),
		placeInOrder("zoom28", "main4", {19, 20, 21, 22, 23}).gives(25, "puzzle28"),
		place("zoom29", "main4", 25).gives(26, "puzzle29"),
		look("zoom30", "main3").sets("puzzle30").stays(),
		sequence("zoom31", "main2", 2, {2, 1, 1, 2, 1, 2, 1, 2, 1, 2, 2, 1, 1, 1, 2, 2, 1, 2})
			.needs("puzzle30", "puzzle44")
			.remembers("puzzle48")
			.hint()
			.opensAfter(200)
			.gives(27, "puzzle31"),
		pickUp("zoom32", "main2", 27, "puzzle32"),
		pickUp("zoom33", "main3", 30, "puzzle33"),
		place("zoom34", "main4", 30).gives(28, "puzzle34"),
		placeInOrder("zoom35", "main4", {27, 28, 29}).ends({.waitsMs = 5000, .locksTouches = true}),
		pickUp("zoom36", "main1", 32, "puzzle36"),

		placeInside("iner1", {2}, 32).gives(31, "puzzle45"),
		tapInside("iner2", {31}).sets("puzzle46"),
		collect("iner3", {8, 9}).sets("puzzle37"),
		tapInside("iner4", {10}).sets("puzzle38"),
		lookInside("iner5", {14}).sets("puzzle39"),
		lookInside("iner6", {15}).sets("puzzle40"),
		tapInside("iner7", {16}).sets("puzzle41"),
		lookInside("iner8", {17}).sets("puzzle42"),
		tapInside("iner9", {18}).sets("puzzle43"),
		tapInside("iner10", {26}).sets("puzzle44"),
	};

	// Dials and a stroke path go into the same board field that takes a CellBoard elsewhere; the
	// type of the value decides which puzzle it is. This one guards zoom14.
	level.challenges[61] = {.board = fiveDials(), .wonAfterMs = 300};
	// Guards zoom23, where placing item 24 leads to the figure and then to item 23.
	level.challenges[62] = {.board = constellation(), .wonAfterMs = 500};
	return level;
}

}
