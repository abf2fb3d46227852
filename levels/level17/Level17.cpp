/*
 * Describes level 17, with both boards made by one helper from nothing but a starting order. Four
 * sets of pieces shape the play: zoom15 and zoom21 lead to clue piece 17, which is collected with
 * 18 to open zoom23, and that lock gives the first of the four cakes for zoom29. The cakes give
 * piece 25 for the final set at zoom36. Board 61 belongs to the first set and board 62 to the
 * last, where the level ends.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Any two of the pieces change places, wherever they are.
static CellBoard swapped(std::vector<int> start)
{
	CellBoard board;
	// With any two cells free to trade, the board needs neither wheels nor a list of neighbours.
	board.swap = CellBoard::Swap::any;
	// The size has to be read before the next line moves start away; afterwards the list can no
	// longer be relied on to hold its pieces, and the goal could come out too short.
	board.goal = inOrder(int(start.size()));
	// The list was taken by value, so it can be handed on without another copy. It should hold
	// each number from 1 to its size once, or it can't be brought into the goal's order.
	board.start = std::move(start);
	return board;
}

Level level17()
{
	Level level = newerLevel(17, "One Minute to Noon");
	level.items = {{1, "CluePaper"}, {2, "Puzzle piece"}, {3, "Stick"}, {4, "CluePaper"}, {5, "Clue"},
		{6, "Puzzle piece"}, {7, "CLue"}, {8, "Clue"}, {9, "Box"}, {10, "Puzzle piece"}, {11, "Star"}, {12, "Star"},
		{13, "CluePaper"}, {14, "Star"}, {15, "Clue"}, {16, "Star"}, {17, "Clue piece"}, {18, "Clue piece"},
		{19, "Cake"}, {20, "Clue"}, {21, "Cake"}, {22, "CluePaper"}, {23, "Cake"}, {24, "Cake"}, {25, "Puzzle piece"},
		{26, "Puzzle piece"}, {27, "CluePaper"}, {28, "Key"}, {29, "Puzzle piece"}, {30, "Clue"}, {31, "Puzzle piece"},
		{32, "CluePaper"}, {33, "Puzzle piece"}};

	// The order for zoom5 can be read in two places. The look at zoom4 both sets and tells
	// puzzle4, while iner1, inside paper 1, only tells it, so zoom4 remains the one row that sets
	// the flag zoom5 needs. Further on, zoom27 gives cake 23 and paper 32, and opening that paper
	// at iner11 sets the flag for zoom28, which gives cake 24. The flags for zoom32 and zoom35 are
	// puzzle41 and puzzle42, set by iner12 and iner13.
	level.rows = {
		look("zoom1", "main2").sets("puzzle1"),
		look("zoom2", "main1").sets("puzzle2"),
		dialLock("zoom3", "main1", {9, 4, 7, 6, 3, 5})
			.needs("puzzle1", "puzzle2")
			.remembers("puzzle45")
			.hint()
			.gives(1, "puzzle3"),
		look("zoom4", "main1").sets("puzzle4").tells("puzzle4"),
		dialLock("zoom5", "main1", {5, 2, 4, 6, 1, 3}).needs("puzzle4").hint().gives(2, "puzzle5"),
		pickUp("zoom6", "main1", 3, "puzzle6"),
		place("zoom7", "main2", 3).gives(4, "puzzle7"),
		pickUp("zoom8", "main3", 5, "puzzle8"),
		dialLock("zoom9", "main1", {3, 4, 6, 1, 5, 2})
			.needs("puzzlein2", "puzzlein3")
			.remembers("puzzle46")
			.hint()
			.gives(6, "puzzle9"),
		pickUp("zoom10", "main2", 7, "puzzle10"),
		pickUp("zoom11", "main4", 8, "puzzle11"),
		sequence("zoom12", "main2", 5, {4, 3, 5, 1, 2}).needs("puzzlein4", "puzzlein5").hint().gives(9, "puzzle12"),
		look("zoom13", "main2").sets("puzzle13"),
		dialLock("zoom14", "main3", {3, 7, 8, 1, 5, 4}).needs("puzzle13").hint().gives(10, "puzzle14"),
		placeSet("zoom15", "main2", {2, 6, 10, 33}).sets("puzzle15").guards(61, "puzzle51").gives(11, "puzzle15"),
		tap("zoom16", "main2").gives(12, "puzzle16"),
		tap("zoom17", "main2").gives(13, "puzzle17"),
		sequence("zoom18", "main3", 6, {3, 4, 6, 2, 1, 5}).needs("puzzlein6").hint().gives(14, "puzzle18"),
		tap("zoom19", "main1").gives(15, "puzzle19"),
		dialLock("zoom20", "main1", {1, 2, 3, 4, 6, 5}).needs("puzzlein7").hint().gives(16, "puzzle20"),
		placeSet("zoom21", "main3", {11, 12, 14, 16}).sets("puzzle21").gives(17, "puzzle21"),
		pickUp("zoom22", "main4", 18, "puzzle22"),
		sequence("zoom23", "main3", 9, {1, 4, 7, 8, 9, 6, 3, 7, 4, 1, 5, 9, 6, 3, 1, 2, 3, 6, 9, 1, 4, 7, 8, 9})
			.needs("puzzlein8")
			.hint()
			.gives(19, "puzzle23"),
		pickUp("zoom24", "main3", 20, "puzzle24"),
		sequence("zoom25", "main2", 2, {2, 1, 2, 1, 1, 2, 2, 1, 2, 1}).needs("puzzlein9").hint().gives(21, "puzzle25"),
		pickUp("zoom26", "main4", 22, "puzzle26"),
		sequence("zoom27", "main4", 2, {2, 1, 1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 1, 2, 1, 2})
			.needs("puzzlein10")
			.hint()
			.gives(23, "puzzle27")
			.gives(32, "puzzle40"),
		sequence("zoom28", "main4", 2, {2, 1, 2, 2, 2, 2, 1, 2, 1, 2, 1, 2})
			.needs("puzzlein11")
			.hint()
			.gives(24, "puzzle28"),
		placeSet("zoom29", "main4", {19, 21, 23, 24}).sets("puzzle29").gives(25, "puzzle29"),
		tap("zoom30", "main4").gives(26, "puzzle30"),
		pickUp("zoom31", "main4", 27, "puzzle31"),
		sequence("zoom32", "main1", 3, {3, 2, 1, 3, 1, 2, 3, 2, 1, 3, 1})
			.needs("puzzle41")
			.hint()
			.gives(28, "puzzle32"),
		place("zoom33", "main4", 28).gives(29, "puzzle33"),
		pickUp("zoom34", "main4", 30, "puzzle34"),
		dialLock("zoom35", "main4", {3, 4, 7, 8, 9}).needs("puzzle42").hint().gives(31, "puzzle35"),
		placeSet("zoom36", "main4", {25, 26, 29, 31})
			.sets("puzzle36")
			.guards(62, "puzzle52")
			.ends({.locksTouches = true}),

		// A copy of the parade's order, to be carried along
		lookInside("iner1", {1}).tells("puzzle4"),
		tapInside("iner2", {4}).sets("puzzlein2"),
		lookInside("iner3", {5}).sets("puzzlein3"),
		lookInside("iner4", {7}).sets("puzzlein4"),
		lookInside("iner5", {8}).sets("puzzlein5"),
		tapInside("iner6", {13}).sets("puzzlein6"),
		lookInside("iner7", {15}).sets("puzzlein7"),
		collect("iner8", {17, 18}).sets("puzzlein8"),
		lookInside("iner9", {20}).sets("puzzlein9"),
		lookInside("iner10", {22}).sets("puzzlein10"),
		tapInside("iner11", {32}).sets("puzzlein11"),
		tapInside("iner12", {27}).sets("puzzle41"),
		lookInside("iner13", {30}).sets("puzzle42"),
		tapInside("iner14", {9}).gives(33, "puzzle43"),
	};

	// Eleven pieces back to front leave the sixth in its place. The other ten form five pairs, 1
	// with 11, 2 with 10 and so on, so five exchanges are enough.
	level.challenges[61] = {.board = swapped(backwards(11)), .wonAfterMs = 300};
	// Almost a full reversal, but cells 5 and 6 hold 3 and 4 in rising order. Cells 1 and 8 need
	// one exchange, cells 2 and 7 another, and cells 3, 6, 4 and 5 form a loop that takes three,
	// which makes five at the least.
	level.challenges[62] = {.board = swapped({8, 7, 6, 5, 3, 4, 2, 1}), .wonAfterMs = 500};
	return level;
}

}
