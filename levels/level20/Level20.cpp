/*
 * Builds level 20 as data: an item table, a list of rows for the places in its scenes, and two
 * boards for the challenges. The rows are tied together by item numbers and by names: one row
 * gives an item or sets a name, and another takes that item or lists that name in needs. A number
 * passed to guards is tied in the same way to a board in level.challenges. A changed number or
 * name therefore has to change at both of its ends.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Seven foxes and seven hedgehogs want to change sides. Between them are three free places, and everybody can only go
/// where a path leads.
static CellBoard foxesAndHedgehogs()
{
	constexpr int fox = 1;
	constexpr int hedgehog = 2;
	constexpr int free = 3;
	CellBoard paths;
	paths.swap = CellBoard::Swap::hop;
	paths.empty = free;
	paths.keepsChoice = true;
	paths.start.assign(7, hedgehog);
	paths.start.insert(paths.start.end(), 3, free);
	paths.start.insert(paths.start.end(), 7, fox);
	// Read from its end, the start has foxes in cells 1 to 7, free places in 8 to 10 and hedgehogs
	// in 11 to 17. The start has to be complete before this line.
	paths.goal.assign(paths.start.rbegin(), paths.start.rend());
	// Entry n holds the cells that cell n leads to, counted from 1, so cell 3 leads to 1, 2, 6 and
	// 7. Each path stands in the entries of both its cells, which lets it be used both ways.
	paths.beside = {{3}, {3}, {1, 2, 6, 7}, {6}, {7}, {3, 4, 8, 9}, {3, 9, 10, 5}, {6, 11}, {6, 11, 7, 12}, {7, 12},
		{8, 13, 9, 14}, {9, 14, 15, 10}, {11}, {11, 16, 12, 17}, {12}, {14}, {14}};
	return paths;
}

/// Ten numbers, dealt backwards. From 6 there is a way to 5, but none back.
static CellBoard scoreBoard()
{
	CellBoard scores;
	scores.swap = CellBoard::Swap::neighbours;
	scores.keepsChoice = true;
	scores.goal = inOrder(10);
	scores.start = backwards(10);
	// Entry 6 holds 5, but entry 5 holds just 7 and 4, which makes the one-way path. Cells 9 and
	// 10 are dead ends behind 2 and 3.
	scores.beside = {{8, 2}, {1, 7, 9}, {10, 4}, {3, 5}, {7, 4}, {8, 5}, {2, 5}, {1, 6}, {2}, {3}};
	return scores;
}

Level level20()
{
	Level level = newerLevel(20, "Closed Until Spring");
	level.items = {{1, "Shield"}, {2, "CluePaper"}, {3, "Shield"}, {4, "Knife"}, {5, "Bottle"}, {6, "Book"},
		{7, "Shield"}, {8, "Button"}, {9, "Button"}, {10, "Button"}, {11, "Button"}, {12, "WoodPiece"}, {13, "Cloth"},
		{14, "CluePaper"}, {15, "MatchBox"}, {16, "MatchBox"}, {17, "MatchBox"}, {18, "MatchBox"}, {19, "Ball"},
		{20, "CluePaper"}, {21, "Ball"}, {22, "Ball"}, {23, "Key"}, {24, "Key"}, {25, "CluePaper"}, {26, "Leaf"},
		{27, "Shield"}};

	// The row zoom12 gives item 9, zoom13 takes it, and zoom15 waits for i9_hit. No row sets that
	// name: it carries the number of the placed item, so renumbering item 9 means changing it too.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		tap("zoom2", "main2").sets("puzzle2"),
		dialLock("zoom3", "main1", {2, 10, 9, 8, 7, 6})
			.needs("puzzle1", "puzzle2")
			.remembers("puzzle40")
			.hint()
			.gives(1, "puzzle3"),
		pickUp("zoom4", "main3", 2, "puzzle4"),
		place("zoom5", "main2", 2).gives(3, "puzzle5"),
		look("zoom6", "main3").sets("puzzle6"),
		sequence("zoom7", "main3", 3, {1, 1, 2, 2, 3, 2, 1, 1, 2, 3, 3, 3, 3})
			.needs("puzzlein1", "puzzle6")
			.hint()
			.gives(4, "puzzle7"),
		pickUp("zoom8", "main4", 5, "puzzle8"),
		placeSet("zoom9", "main4", {1, 4, 5}).sets("puzzle9").gives(6, "puzzle9"),
		pickUp("zoom10", "main4", 7, "puzzle10"),
		look("zoom11", "main2").sets("puzzle11"),
		sequence("zoom12", "main3", 5, {2, 4, 3, 1, 5})
			.needs("puzzle11", "puzzlein6")
			.hint()
			.gives(8, "puzzle12")
			.gives(9, "puzzle35"),
		place("zoom13", "main4", 9),
		look("zoom14", "main2").sets("puzzle14"),
		dialLock("zoom15", "main2", {1, 3, 5, 2, 6, 4})
			.needs("i9_hit", "puzzle14")
			.remembers("puzzle41")
			.hint()
			.gives(10, "puzzle15")
			.gives(11, "puzzle36"),
		place("zoom16", "main3", 11).gives(12, "puzzle16"),
		sequence("zoom17", "main2", 4, {4, 3, 2, 3, 2, 4, 2, 1, 1}).needs("puzzlein2").hint().gives(13, "puzzle17"),
		placeSet("zoom18", "main1", {6, 8, 10, 13}).sets("puzzle18").guards(61, "puzzle51").gives(14, "puzzle18"),
		look("zoom19", "main3").sets("puzzle19"),
		sequence("zoom20", "main1", 2, {1, 1, 2, 2, 1, 1, 2, 2}).needs("puzzle19").hint().gives(15, "puzzle20"),
		pickUp("zoom21", "main4", 16, "puzzle21"),
		place("zoom22", "main1", 16),
		sequence("zoom23", "main4", 16, {13, 14, 15, 12, 8, 4, 11, 10, 7, 3, 2, 6, 9, 5, 1})
			.needs("i16_hit")
			.hint()
			.gives(24, "puzzle23"),
		pickUp("zoom24", "main3", 18, "puzzle24"),
		placeSet("zoom25", "main4", {14, 17, 18}).sets("puzzle25").gives(19, "puzzle25"),
		dialLock("zoom26", "main3", {4, 5, 2, 6, 7}).needs("puzzlein4").hint().gives(20, "puzzle26"),
		look("zoom27", "main2").sets("puzzle27"),
		dialLock("zoom28", "main1", {7, 2, 9}).needs("puzzle27").hint().gives(21, "puzzle28"),
		pickUp("zoom29", "main3", 22, "puzzle29"),
		placeSet("zoom30", "main4", {20, 21, 22}).sets("puzzle30").guards(62, "puzzle52").gives(23, "puzzle30"),
		dialLock("zoom31", "main1", {2, 5}).needs("puzzlein5").hint().sets("puzzle31").ends({.locksTouches = true}),

		lookInside("iner1", {3}).sets("puzzlein1"),
		tapInside("iner2", {12}).sets("puzzlein2"),
		placeInside("iner3", {15}, 24).gives(17, "puzzlein3"),
		tapInside("iner4", {19}).sets("puzzlein4"),
		tapInside("iner5", {23}).sets("puzzlein5"),
		tapInside("iner6", {7}).sets("puzzlein6"),
	};

	// Board 61 goes with item 14 and board 62 with item 23. Item 23 leads through iner5 to zoom31,
	// the row that ends the level.
	level.challenges[61] = {.board = foxesAndHedgehogs(), .wonAfterMs = 500};
	level.challenges[62] = {.board = scoreBoard(), .wonAfterMs = 300};
	return level;
}

}
