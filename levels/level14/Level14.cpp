/*
 * Describes level 14, whose path runs through four sets of four items that feed one another. The
 * cakes at zoom11 give piece 9, which belongs to the set at zoom18; that one gives 16, which leads
 * through zoom19 to piece 17 for zoom31; its gift box 28 goes into the set at zoom35, which yields
 * the key 31 that ends the level at zoom36. The second and third sets are tied to boards 61 and
 * 62, and the chocolate board is worked out by a helper instead of being typed in.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Pale and dark chocolates in a box of three by six, which want to lie in turns. Each button turns four neighbours.
static CellBoard chocolateBox()
{
	constexpr int pale = 1;
	constexpr int dark = 2;
	constexpr int columns = 3;
	constexpr int cells = 18;
	CellBoard box;
	for (int cell = 1; cell <= cells; ++cell) {
		// The first nine cells are dark and the last nine pale. Turning moves chocolates but adds
		// none, so the nine dark ones must match the number of even cells in the goal, which is
		// also nine.
		box.start.push_back(cell <= cells / 2 ? dark : pale);
		// Odd and even give a chequered pattern because the number of columns is odd: cells 1 2 3
		// are pale, dark, pale and cells 4 5 6 below them dark, pale, dark. With four columns the
		// colours would line up in stripes.
		box.goal.push_back(cell % 2 ? pale : dark);
	}
	// Here cell is the top left corner of a two by two square. Stopping at 18 - 3 = 15 keeps a row
	// below it, and skipping multiples of 3 keeps a neighbour on its right; cell 3 would otherwise
	// be joined to 4 in the next row. Ten wheels result, from {1, 2, 5, 4} to {14, 15, 18, 17}.
	// The corners are listed going round, so neighbours in the list also touch in the box.
	for (int cell = 1; cell <= cells - columns; ++cell)
		if (cell % columns)
			box.wheels.push_back({cell, cell + 1, cell + columns + 1, cell + columns});
	return box;
}

Level level14()
{
	Level level = newerLevel(14, "A Key Under the Icing");
	// Nothing in the shop is item 12.
	level.items = {{1, "Clue Paper"}, {2, "Cake"}, {3, "Clue"}, {4, "Cake"}, {5, "Clue Paper"}, {6, "Box"},
		{7, "Clue Paper"}, {8, "Cake"}, {9, "Puzzle Piece"}, {10, "Geometric Box"}, {11, "Puzzle Piece"},
		{13, "Clue Paper"}, {14, "Puzzle Piece"}, {15, "Puzzle Piece"}, {16, "Clue Paper"}, {17, "Puzzle Piece"},
		{18, "Key"}, {19, "Book"}, {20, "Scissor"}, {21, "Puzzle Piece"}, {22, "Puzzle Piece"}, {23, "Clue"},
		{24, "Clue"}, {25, "Clue"}, {26, "Clue"}, {27, "Puzzle Piece"}, {28, "Gift Box"}, {29, "Gift Box"},
		{30, "Gift Box"}, {31, "Key"}, {32, "Button"}, {33, "Cake"}, {34, "Clue Paper"}, {35, "Gift Box"},
		{36, "Clue"}};

	// A row that gives two items names a flag for each, as zoom6 does with puzzle6 for cake 4 and
	// puzzle40 for button 32. The button goes into box 6 at iner4 and brings out 33, the fourth
	// cake for zoom11. Flag names don't always follow the scene: iner12 sets puzzle55, and zoom16
	// waits for exactly that name.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		pickUp("zoom2", "main2", 1, "puzzle2"),
		dialLock("zoom3", "main2", {2, 1, 7, 5, 6, 3})
			.needs("puzzle1", "puzzlein1")
			.remembers("puzzle45")
			.hint()
			.gives(2, "puzzle3"),
		pickUp("zoom4", "main3", 3, "puzzle4"),
		look("zoom5", "main4").sets("puzzle5"),
		dialLock("zoom6", "main2", {5, 3, 7, 6, 9})
			.needs("puzzle5", "puzzlein2")
			.remembers("puzzle46")
			.hint()
			.gives(4, "puzzle6")
			.gives(32, "puzzle40"),
		pickUp("zoom7", "main1", 5, "puzzle7"),
		dialLock("zoom8", "main1", {4, 1, 3, 2, 5}).needs("puzzlein3").hint().gives(6, "puzzle8"),
		tap("zoom9", "main4").gives(7, "puzzle9"),
		sequence("zoom10", "main2", 3, {1, 2, 3, 1, 2, 3, 3, 1, 2, 3, 1, 2})
			.needs("puzzlein5")
			.hint()
			.gives(8, "puzzle10"),
		placeSet("zoom11", "main3", {2, 4, 8, 33}).sets("puzzle11").gives(9, "puzzle11").gives(34, "puzzle41"),
		sequence("zoom12", "main3", 2, {1, 2, 1, 2, 2, 1, 2, 1, 2, 2, 1, 1, 2})
			.needs("puzzlein6")
			.hint()
			.gives(10, "puzzle12"),
		dialLock("zoom13", "main4", {6, 2, 1, 5}).needs("puzzlein8").hint().gives(11, "puzzle13"),
		pickUp("zoom15", "main2", 13, "puzzle15"),
		dialLock("zoom16", "main1", {3, 2, 1, 4, 5}).needs("puzzle55").hint().gives(14, "puzzle16"),
		tap("zoom17", "main2").gives(15, "puzzle17"),
		placeSet("zoom18", "main3", {9, 11, 14, 15}).sets("puzzle18").guards(61, "puzzle51").gives(16, "puzzle18"),
		sequence("zoom19", "main1", 3, {3, 1, 2, 1, 3, 2, 1, 3}).needs("puzzlein9").hint().gives(17, "puzzle19"),
		pickUp("zoom20", "main2", 18, "puzzle20"),
		place("zoom21", "main4", 18).gives(19, "puzzle21"),
		sequence("zoom22", "main3", 2, {1, 2, 1, 2, 2, 1, 1, 2, 1, 2, 2})
			.needs("puzzlein10")
			.hint()
			.gives(20, "puzzle22"),
		place("zoom23", "main3", 20),
		sequence("zoom24", "main1", 12, {4, 7, 8, 12, 11, 10, 3, 2, 6, 9, 5, 1})
			.needs("i20_hit")
			.hint()
			.gives(21, "puzzle24"),
		tap("zoom25", "main3").gives(22, "puzzle25"),
		pickUp("zoom26", "main2", 23, "puzzle26"),
		pickUp("zoom27", "main2", 24, "puzzle27"),
		pickUp("zoom28", "main3", 25, "puzzle28"),
		pickUp("zoom29", "main4", 26, "puzzle29"),
		sequence("zoom30", "main3", 4, presses({{1, 2}, {2, 1}, {3, 3}, {4, 5}}))
			.needs("puzzlein11")
			.hint()
			.gives(27, "puzzle30"),
		placeSet("zoom31", "main4", {17, 21, 22, 27}).sets("puzzle31").guards(62, "puzzle52").gives(28, "puzzle31"),
		tap("zoom32", "main2").sets("puzzle32"),
		sequence("zoom33", "main4", 2, {1, 2, 1, 2, 2, 1, 2, 2, 1, 2, 1, 1, 2, 1})
			.needs("puzzle32")
			.hint()
			.gives(29, "puzzle33"),
		tap("zoom34", "main3").gives(30, "puzzle34"),
		placeSet("zoom35", "main1", {28, 29, 30, 35}).sets("puzzle35").gives(31, "puzzle35"),
		place("zoom36", "main4", 31).ends({.locksTouches = true}),
		pickUp("zoom37", "main4", 35, "puzzle37"),
		look("zoom38", "main3").sets("puzzle38"),

		lookInside("iner1", {1}).sets("puzzlein1"),
		lookInside("iner2", {3}).sets("puzzlein2"),
		lookInside("iner3", {5}).sets("puzzlein3"),
		placeInside("iner4", {6}, 32).gives(33, "puzzlein4"),
		tapInside("iner5", {7}).sets("puzzlein5"),
		lookInside("iner6", {34}).sets("puzzlein6"),
		tapInside("iner7", {10}).gives(36, "puzzlein7"),
		lookInside("iner8", {36}).sets("puzzlein8"),
		tapInside("iner9", {16}).sets("puzzlein9"),
		tapInside("iner10", {19}).sets("puzzlein10"),
		collect("iner11", {23, 24, 25, 26}).sets("puzzlein11"),
		lookInside("iner12", {13}).sets("puzzle55"),
	};

	// Guarded by zoom18. This kind of board is given four start values and no goal, unlike the
	// cell boards, which list both.
	level.challenges[61] = {.board = TurningPieces{.start = {120, -150, 180, 90}}, .wonAfterMs = 300};
	// The clue is the flag that the look at zoom38 sets, so renaming it in that row means renaming
	// it here.
	level.challenges[62] = {.board = chocolateBox(), .clue = "puzzle38"};
	// No row mentions zoom14, so the scene and the main1 it goes with are named here instead.
	level.emptyScenes.push_back({"zoom14", "main1"});
	return level;
}

}
