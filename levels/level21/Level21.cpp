/*
 * Builds level 21 from an item table, rows and two boards. Progress runs in short chains: a row
 * sets a name, a lock that needs this name gives an item, and the item is used in a scene or
 * touched to set the next name. Rows made with placeSet join several chains by asking for a whole
 * group of items. The last of them, zoom35, goes with board 62 and ends the level.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// A round window of coloured glass: five rows in five colours, with the middle left free.
static CellBoard colouredGlass()
{
	CellBoard glass;
	glass.swap = CellBoard::Swap::slide;
	// Faces 1 to 5 are the colours, so the gap takes 6. It sits in cell 19, the last of each list,
	// both at the start and at the goal.
	glass.empty = 6;
	// Start and goal hold the same faces: three each of 1 and 5, four each of 2, 3 and 4, and one
	// gap. Sliding only moves faces about, so a goal with other counts could not be reached.
	glass.start = {5, 4, 3, 2, 1, 5, 4, 3, 2, 1, 5, 4, 3, 2, 1, 2, 3, 4, 6};
	glass.goal = {1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 4, 4, 5, 5, 5, 6};
	// The rows are cells 1 to 3, 4 to 7, 8 to 11, 12 to 15 and 16 to 18. Cell 19 lies in the
	// middle of the third row, between 9 and 10, and so touches 5, 6, 9, 10, 13 and 14.
	glass.beside = {{4, 5, 2}, {1, 5, 6, 3}, {2, 6, 7}, {1, 8, 5, 9}, {4, 9, 19, 6, 2, 1}, {5, 19, 10, 7, 3, 2},
		{3, 6, 10, 11}, {4, 9, 12}, {8, 12, 13, 19, 5, 4}, {19, 14, 15, 11, 7, 6}, {7, 10, 15}, {8, 9, 13, 16},
		{12, 16, 17, 14, 19, 9}, {13, 17, 18, 15, 10, 19}, {11, 10, 14, 18}, {12, 13, 17}, {16, 13, 14, 18},
		{17, 14, 15}, {9, 13, 14, 10, 6, 5}};
	return glass;
}

/// Ten cards, dealt backwards, around two that everybody has to pass.
static CellBoard lastTrick()
{
	CellBoard trick;
	trick.swap = CellBoard::Swap::neighbours;
	trick.keepsChoice = true;
	trick.goal = inOrder(10);
	trick.start = backwards(10);
	// Cells 2 to 5 hang on cell 1, cells 6 to 9 on cell 10, and the path from 1 to 10 is the only
	// one between the halves. Card 2, dealt to cell 9, has to pass 10 and then 1 to reach cell 2.
	trick.beside = {
		{2, 3, 4, 5, 10}, {1, 3}, {1, 2}, {1, 5}, {1, 4}, {7, 10}, {6, 10}, {9, 10}, {8, 10}, {6, 7, 8, 9, 1}};
	return trick;
}

Level level21()
{
	Level level = newerLevel(21, "The House That Took a Bow");
	level.items = {{1, "CluePaper"}, {2, "Hammer"}, {3, "Chisel"}, {4, "Star"}, {5, "CluePaper"}, {6, "Star"},
		{7, "Star"}, {8, "Puzzle piece"}, {9, "Puzzle piece"}, {10, "Crowbar"}, {11, "Puzzle piece"},
		{12, "Puzzle piece"}, {13, "CluePaper"}, {14, "Magnifier"}, {15, "Symbol"}, {16, "Candle"}, {17, "Fire stick"},
		{18, "Symbol"}, {19, "Blade"}, {20, "Symbol"}, {21, "CluePaper"}, {22, "Puzzle piece"}, {23, "CluePaper"},
		{24, "Puzzle piece"}, {25, "Puzzle piece"}, {26, "Puzzle piece"}, {27, "Symbol"}, {28, "Candle"}};

	// Two items are called Candle. The row iner6 turns candle 16 and fire stick 17 into item 28,
	// and zoom21 asks for 28, so candle 16 will not do there.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		dialLock("zoom2", "main2", {6, 3, 4, 2, 7, 8}).needs("puzzle1").hint().gives(1, "puzzle2"),
		dialLock("zoom3", "main2", {2, 5, 4, 1, 6, 3}).needs("puzzlein1").hint().gives(2, "puzzle3"),
		pickUp("zoom4", "main2", 3, "puzzle4"),
		placeSet("zoom5", "main2", {3, 2}).sets("puzzle5").gives(4, "puzzle5"),
		pickUp("zoom6", "main1", 5, "puzzle6"),
		dialLock("zoom7", "main3", {3, 6, 4, 5}).needs("puzzlein2").hint().gives(6, "puzzle7"),
		pickUp("zoom8", "main1", 7, "puzzle8"),
		placeSet("zoom9", "main4", {4, 6, 7}).sets("puzzle9").gives(8, "puzzle9"),
		look("zoom10", "main3").sets("puzzle10"),
		dialLock("zoom11", "main1", {2, 4, 4, 2, 2, 4}).needs("puzzle10").hint().gives(9, "puzzle11"),
		pickUp("zoom12", "main3", 10, "puzzle12"),
		place("zoom13", "main2", 10).gives(11, "puzzle13"),
		pickUp("zoom14", "main1", 12, "puzzle14"),
		look("zoom15", "main4").sets("puzzle15"),
		placeSet("zoom16", "main4", {8, 9, 11, 12}).sets("puzzle16").guards(61, "puzzle51").gives(13, "puzzle16"),
		sequence("zoom17", "main3", 4, {1, 3, 4, 2}).needs("puzzlein3").hint().gives(14, "puzzle17"),
		place("zoom18", "main2", 14),
		sequence("zoom19", "main4", 8, {2, 6, 4, 8, 3, 7, 5, 1})
			.needs("i14_hit")
			.hint()
			.gives(15, "puzzle19")
			.gives(16, "puzzle40"),
		tap("zoom20", "main1").gives(17, "puzzle20"),
		place("zoom21", "main3", 28).gives(27, "puzzle21"),
		pickUp("zoom22", "main4", 18, "puzzle22"),
		pickUp("zoom23", "main1", 19, "puzzle23"),
		place("zoom24", "main3", 19).gives(20, "puzzle24"),
		placeSet("zoom25", "main4", {15, 18, 20, 27}).sets("puzzle25").gives(21, "puzzle25"),
		look("zoom26", "main3").sets("puzzle26"),
		sequence("zoom27", "main3", 4, {2, 3, 2, 1, 4, 1, 3, 3, 2})
			.needs("puzzlein4", "puzzle26")
			.hint()
			.gives(22, "puzzle27"),
		pickUp("zoom28", "main2", 23, "puzzle28"),
		dialLock("zoom29", "main1", {2, 3, 4, 1}).needs("puzzlein5").hint().gives(24, "puzzle29"),
		look("zoom30", "main2").sets("puzzle30"),
		dialLock("zoom31", "main4", {3, 4, 5, 2, 6, 7}).needs("puzzle30").hint().gives(25, "puzzle31"),
		look("zoom32", "main1").sets("puzzle32"),
		dialLock("zoom33", "main1", {5, 2, 7, 4, 9}).needs("puzzle32").hint().gives(26, "puzzle33"),
		look("zoom34", "main2").sets("puzzle34"),
		placeSet("zoom35", "main2", {22, 24, 25, 26})
			.sets("puzzle35")
			.guards(62, "puzzle52")
			.ends({.locksTouches = true}),

		tapInside("iner1", {1}).sets("puzzlein1"),
		tapInside("iner2", {5}).sets("puzzlein2"),
		tapInside("iner3", {13}).sets("puzzlein3"),
		tapInside("iner4", {21}).sets("puzzlein4"),
		tapInside("iner5", {23}).sets("puzzlein5"),
		placeInside("iner6", {16}, 17).gives(28, "puzzlein6"),
	};

	// The clue is the name that a look row sets, here zoom15 for this board and zoom34 for the
	// next. No row lists either name in needs.
	level.challenges[61] = {.board = colouredGlass(), .clue = "puzzle15"};
	level.challenges[62] = {.board = lastTrick(), .clue = "puzzle34", .wonAfterMs = 300};
	return level;
}

}
