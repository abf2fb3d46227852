/*
 * Describes level 15 and works out its two turning boards. The first lock, zoom3, gives a puzzle
 * piece and a screwdriver; the screwdriver starts a run of placings, 2 for 3 and 3 for 4, whose
 * clue opens the next lock. Pieces gather in three sets: zoom11, behind board 61, gives the bow 9
 * that zoom23 needs, and zoom23 gives the paper 19 that leads to piece 20 for zoom35. That last
 * set is behind board 62 and ends the level.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Two rows of four stones; each button turns four of them that lie together.
static CellBoard threeTurns()
{
	CellBoard board;
	// Cells 1 to 4 are the upper row and 5 to 8 the lower. Each face occurs twice, so either stone
	// with a 1 can fill cell 1 or cell 5.
	board.start = {4, 3, 2, 1, 4, 3, 2, 1};
	board.goal = {1, 2, 3, 4, 1, 2, 3, 4};
	// Each wheel goes round a two by two square: 1 and 2 above, then 6 and 5 below. Cells 2 and 6
	// lie on the first two wheels, 3 and 7 on the last two, and stones travel from one end to the
	// other through these shared cells.
	board.wheels = {{1, 2, 6, 5}, {2, 3, 7, 6}, {3, 4, 8, 7}};
	return board;
}

/// Six planets of five moons each. Each goes round by itself, and where two meet, they trade a moon.
static CellBoard sixPlanets()
{
	constexpr int planets = 6;
	constexpr int moons = 5;
	CellBoard board;
	// Cells count from 0 here because the remainder and the division need it, while the wheels
	// below count from 1.
	for (int cell = 0; cell < planets * moons; ++cell) {
		// Repeats 6 5 4 3 2 1. A planet has five cells, so the run slips by one each time: the
		// first planet starts with 6 5 4 3 2 and the second with 1 6 5 4 3. Thirty cells hold five
		// whole runs, which gives the five moons of each face that the goal needs.
		board.start.push_back(planets - cell % planets);
		// Whole division turns a cell into its planet: 0 to 4 give 1, and 25 to 29 give 6.
		board.goal.push_back(cell / moons + 1);
	}
	// Steps from planet to planet, with first at 1, 6, 11, 16, 21 and 26, so the last wheel is 26
	// to 30.
	for (int first = 1; first <= planets * moons; first += moons)
		board.wheels.push_back({first, first + 1, first + 2, first + 3, first + 4});
	// A wheel of two cells is a plain exchange, and these are the sole way for a moon to change
	// planets. Cell 2 is on the first planet and 10 on the second. The first six pairs join the
	// planets in a ring, and the last two add links between the second and sixth and the third and
	// fifth. No cell is in two pairs.
	for (const auto &[one, other] :
		std::vector<std::pair<int, int>>{{2, 10}, {7, 15}, {12, 20}, {19, 23}, {25, 28}, {3, 30}, {9, 26}, {13, 22}})
		board.wheels.push_back({one, other});
	return board;
}

Level level15()
{
	Level level = newerLevel(15, "Above the Last Cloud");
	// Item 12 lies nowhere.
	level.items = {{1, "Puzzle Piece"}, {2, "Screwdriver"}, {3, "Key"}, {4, "Clue"}, {5, "Puzzle Piece"}, {6, "Clue"},
		{7, "Puzzle Piece"}, {8, "Puzzle Piece"}, {9, "Bow"}, {10, "Clue"}, {11, "Knife"}, {12, "Clue"}, {13, "Bow"},
		{14, "Scissor"}, {15, "Pencil"}, {16, "Clue"}, {17, "Bow"}, {18, "Bow"}, {19, "CluePaper"},
		{20, "Puzzle Piece"}, {21, "CluePaper"}, {22, "Clue"}, {23, "Bottle Opener"}, {24, "Bottle"}, {25, "Clue"},
		{26, "Puzzle Piece"}, {27, "Key"}, {28, "CluePaper"}, {29, "Puzzle Piece"}, {30, "Puzzle Piece"}, {31, "Key"},
		{32, "Bottle"}};

	// Some items have to be used inside others. Opener 23 goes into bottle 24 at iner10 and gives
	// 32, then 32 goes into clue 22 at iner11, and zoom29 waits for i32_hit. Both 22 and 23 come
	// from zoom26, so that row has to keep its two gives.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		look("zoom2", "main2").sets("puzzle2"),
		dialLock("zoom3", "main1", {3, 4, 5, 2, 1})
			.needs("puzzle1", "puzzle2")
			.remembers("puzzle38")
			.hint()
			.gives(1, "puzzle3")
			.gives(2, "puzzle36"),
		place("zoom4", "main4", 2).gives(3, "puzzle4"),
		place("zoom5", "main3", 3).gives(4, "puzzle5"),
		dialLock("zoom6", "main2", {5, 2, 1, 3, 4}).needs("puzzlein1").hint().gives(5, "puzzle6"),
		pickUp("zoom7", "main4", 6, "puzzle7"),
		sequence("zoom8", "main1", 2, {2, 1, 2, 1, 1, 2, 1, 2}).needs("puzzlein2").hint().gives(7, "puzzle8"),
		pickUp("zoom9", "main3", 8, "puzzle9"),
		look("zoom10", "main2").sets("puzzle10"),
		placeSet("zoom11", "main2", {1, 5, 7, 8}).sets("puzzle11").guards(61, "puzzle51").gives(9, "puzzle11"),
		look("zoom12", "main1").sets("puzzle12"),
		pickUp("zoom13", "main2", 10, "puzzle13"),
		dialLock("zoom14", "main3", {2, 1, 6, 3, 5, 4})
			.needs("puzzle12", "puzzlein3")
			.remembers("puzzle39")
			.hint()
			.gives(11, "puzzle14"),
		place("zoom15", "main4", 11).gives(31, "puzzle15"),
		place("zoom16", "main3", 31).gives(13, "puzzle16"),
		look("zoom17", "main2").sets("puzzle17"),
		sequence("zoom18", "main2", 2, {1, 2, 1, 1, 2, 2, 1, 2, 1, 2}).needs("puzzle17").hint().gives(14, "puzzle18"),
		place("zoom19", "main4", 14).gives(15, "puzzle19"),
		pickUp("zoom20", "main3", 16, "puzzle20"),
		dialLock("zoom21", "main2", {6, 3, 8, 5, 7}).needs("i15_hit").hint().gives(17, "puzzle21"),
		pickUp("zoom22", "main2", 18, "puzzle22"),
		placeSet("zoom23", "main1", {9, 13, 17, 18}).sets("puzzle23").gives(19, "puzzle23"),
		dialLock("zoom24", "main4", {4, 7, 2, 8, 6}).needs("puzzlein6").hint().gives(20, "puzzle24"),
		pickUp("zoom25", "main3", 21, "puzzle25"),
		sequence("zoom26", "main4", 2, {1, 2, 1, 2, 2, 1, 1})
			.needs("puzzlein7")
			.hint()
			.gives(22, "puzzle26")
			.gives(23, "puzzle37"),
		pickUp("zoom27", "main4", 24, "puzzle27"),
		sequence("zoom29", "main2", 3, presses({{1, 4}, {2, 6}, {3, 3}})).needs("i32_hit").hint().gives(25, "puzzle29"),
		sequence("zoom30", "main4", 4, {4, 2, 1, 3, 1, 4, 2, 3}).needs("puzzlein8").hint().gives(26, "puzzle30"),
		pickUp("zoom31", "main1", 27, "puzzle31"),
		place("zoom32", "main1", 27).gives(28, "puzzle32"),
		sequence("zoom33", "main3", 2, {1, 2, 2, 1, 1, 2, 1, 2}).needs("puzzlein9").hint().gives(29, "puzzle33"),
		pickUp("zoom34", "main2", 30, "puzzle34"),
		placeSet("zoom35", "main4", {20, 26, 29, 30})
			.sets("puzzle35")
			.guards(62, "puzzle52")
			.ends({.locksTouches = true}),

		tapInside("iner1", {4}).sets("puzzlein1"),
		tapInside("iner2", {6}).sets("puzzlein2"),
		tapInside("iner3", {10}).sets("puzzlein3"),
		placeInside("iner5", {16}, 15),
		tapInside("iner6", {19}).sets("puzzlein6"),
		tapInside("iner7", {21}).sets("puzzlein7"),
		tapInside("iner8", {25}).sets("puzzlein8"),
		tapInside("iner9", {28}).sets("puzzlein9"),
		placeInside("iner10", {24}, 23).gives(32, "puzzlein10"),
		placeInside("iner11", {22}, 32),
	};

	// The look at zoom10 sets this clue flag, in the same main2 where zoom11 guards the board.
	level.challenges[61] = {.board = threeTurns(), .clue = "puzzle10"};
	// The guarding row, zoom35, gives no item and ends the level, so this board belongs to the
	// finish.
	level.challenges[62] = {.board = sixPlanets()};
	// The rows go from zoom27 to zoom29, and this entry accounts for the scene between them.
	level.emptyScenes.push_back({"zoom28", "main3"});
	return level;
}

}
