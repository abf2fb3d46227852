/*
 * Builds level 22: an item table, rows, a board of twins and a five by five sliding board. The
 * sliding board is written as text, one sign for each tile, which tiles turns into the face
 * numbers that a CellBoard holds. The rows form chains through clue papers, each of which sets a
 * name that a lock needs, and two groups of four puzzle pieces lead to the two challenges. The
 * second group, laid at zoom33, ends the level.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// N for night, D for day, and a gap.
static std::vector<int> tiles(const std::string &signs)
{
	std::vector<int> faces;
	// The place of the sign in the text, plus one, is its face: N gives 1, D gives 2 and the point
	// gives 3. Any other sign gives 0, because npos becomes -1 as an int.
	for (const char sign : signs)
		faces.push_back(int(std::string("ND.").find(sign)) + 1);
	return faces;
}

/// A tile may jump over its neighbour. In the end the night lies below.
static CellBoard daybreak()
{
	CellBoard sky;
	sky.swap = CellBoard::Swap::slide;
	// The pieces of text join into one string of 25 signs, row after row, so the gap starts in
	// cell 3. Start and goal each have twelve N, twelve D and one point, and an edit has to keep
	// these counts equal.
	sky.start = tiles("NN.DD"
					  "DDDDD"
					  "NNDDD"
					  "NNNNN"
					  "NNNDD");
	sky.goal = tiles("DDDDD"
					 "NNDDD"
					 "NN.DD"
					 "NNNDD"
					 "NNNNN");
	// This is the face that tiles gives for the point, so it has to change along with the order of
	// signs there.
	sky.empty = 3;
	sky.beside = besideInGrid(5, 5, 2);
	return sky;
}

Level level22()
{
	Level level = newerLevel(22, "Tomorrow Is Late");
	// Number 12 is left out, and no row gives or takes it.
	level.items = {{1, "Crowbar"}, {2, "CluePaper"}, {3, "Key"}, {4, "CluePaper"}, {5, "Symbol"}, {6, "Symbol"},
		{7, "Scissor"}, {8, "Symbol"}, {9, "Puzzle piece"}, {10, "CluePaper"}, {11, "Knife"}, {13, "Shovel"},
		{14, "Puzzle piece"}, {15, "Puzzle piece"}, {16, "Puzzle piece"}, {17, "Clue paper"}, {18, "Puzzle piece"},
		{19, "Screw driver"}, {20, "Chisel"}, {21, "Puzzle piece"}, {22, "Clue paper"}, {23, "Hammer"},
		{24, "Puzzle piece"}, {25, "Puzzle piece"}};

	// One chain as an example: zoom3 gives crowbar 1, zoom4 takes it and gives paper 2, touching
	// the paper in iner1 sets puzzlein1, and with that zoom5 can give key 3. The name i19_hit,
	// which zoom27 needs, belongs to item 19 placed at zoom26.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		look("zoom2", "main1").sets("puzzle2"),
		dialLock("zoom3", "main1", {6, 5, 4, 3, 2})
			.needs("puzzle1", "puzzle2")
			.remembers("puzzle40")
			.hint()
			.gives(1, "puzzle3"),
		place("zoom4", "main2", 1).gives(2, "puzzle4"),
		dialLock("zoom5", "main3", {5, 1, 3, 4, 2}).needs("puzzlein1").hint().gives(3, "puzzle5"),
		place("zoom6", "main1", 3).gives(4, "puzzle6"),
		look("zoom7", "main3").sets("puzzle7"),
		dialLock("zoom8", "main2", {6, 4, 8, 2})
			.needs("puzzlein2", "puzzle7")
			.remembers("puzzle41")
			.hint()
			.gives(5, "puzzle8"),
		pickUp("zoom9", "main4", 6, "puzzle9"),
		pickUp("zoom10", "main3", 7, "puzzle10"),
		place("zoom11", "main3", 7).gives(8, "puzzle11"),
		placeSet("zoom12", "main4", {5, 6, 8}).sets("puzzle12").gives(9, "puzzle12"),
		look("zoom13", "main2").sets("puzzle13"),
		pickUp("zoom14", "main4", 10, "puzzle14"),
		sequence("zoom15", "main1", 1, {1, 1, 1}).needs("puzzlein3", "puzzle13").hint().gives(11, "puzzle15"),
		place("zoom16", "main3", 11).gives(16, "puzzle16"),
		pickUp("zoom17", "main4", 13, "puzzle17"),
		place("zoom18", "main1", 13).gives(14, "puzzle18"),
		look("zoom19", "main1").sets("puzzle19"),
		sequence("zoom20", "main3", 4, presses({{4, 5}, {3, 3}, {1, 2}, {2, 4}}))
			.needs("puzzle19")
			.hint()
			.gives(15, "puzzle20"),
		placeSet("zoom22", "main1", {9, 14, 15, 16}).sets("puzzle22").guards(61, "puzzle51").gives(17, "puzzle22"),
		sequence("zoom23", "main3", 2, {2, 2, 1, 2, 1, 1, 2, 2, 1, 1}).needs("puzzlein4").hint().gives(18, "puzzle23"),
		look("zoom24", "main4").sets("puzzle24"),
		dialLock("zoom25", "main4", {3, 1, 5, 4, 8, 9, 1, 7, 2, 1, 6, 6})
			.needs("puzzle24")
			.hint()
			.gives(19, "puzzle25"),
		place("zoom26", "main1", 19),
		dialLock("zoom27", "main4", {8, 5, 3, 6, 4}).needs("i19_hit").hint().gives(20, "puzzle27"),
		tap("zoom28", "main4").gives(21, "puzzle28"),
		pickUp("zoom29", "main4", 22, "puzzle29"),
		dialLock("zoom30", "main3", {6, 4, 3, 5}).needs("puzzlein5").hint().gives(23, "puzzle30"),
		placeSet("zoom31", "main4", {20, 23}).sets("puzzle31").gives(24, "puzzle31"),
		pickUp("zoom32", "main3", 25, "puzzle32"),
		placeSet("zoom33", "main2", {18, 21, 24, 25})
			.sets("puzzle33")
			.guards(62, "puzzle52")
			.ends({.locksTouches = true}),

		tapInside("iner1", {2}).sets("puzzlein1"),
		tapInside("iner2", {4}).sets("puzzlein2"),
		tapInside("iner3", {10}).sets("puzzlein3"),
		tapInside("iner4", {17}).sets("puzzlein4"),
		tapInside("iner5", {22}).sets("puzzlein5"),
	};

	// Sun and cloud, rain and snow: each is in the wrong hall.
	level.challenges[61] = {
		.board = TwinBoard{.pieces = {{1, 6, 24}, {2, 12, 15}, {3, 18, 10}, {4, 22, 1}}}, .wonAfterMs = 300};
	// Without a wonAfterMs of its own, this challenge keeps the default of its type.
	level.challenges[62] = {.board = daybreak()};
	// No row speaks of zoom21, so it enters the level through this list alone.
	level.emptyScenes.push_back({"zoom21", "main4"});
	return level;
}

}
