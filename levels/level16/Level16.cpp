/*
 * Describes level 16, in which two lines of play meet at the end. One goes through the sets at
 * zoom14 and zoom23, behind boards 61 and 62, and ends in clue piece 22; the other goes through
 * the candles at zoom30 and the cakes at zoom38 and ends in clue piece 34. The row iner11 collects
 * both pieces and sets the flag that the last lock, zoom39, waits for. The helper builds the
 * number square together with the lists of cells that have to be added up.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Five of each digit from 1 to 5. Any two change places until every row and every column adds up to fifteen.
static CellBoard sumSquare()
{
	constexpr int side = 5;
	CellBoard board;
	board.swap = CellBoard::Swap::any;
	// Follows from the side: 1 + 2 + 3 + 4 + 5 = 15. A change of side needs a new sum.
	board.sum = 15;
	for (int line = 0; line < side; ++line) {
		std::vector<int> row;
		std::vector<int> column;
		for (int place = 0; place < side; ++place) {
			row.push_back(line * side + place + 1);
			column.push_back(place * side + line + 1);
			// Every row starts as 1 2 3 4 5 and already makes 15. The columns hold five equal
			// digits and make 5, 10, 15, 20 and 25, so the work lies in them.
			board.start.push_back(place + 1);
			board.goal.push_back((line + place) % side + 1);
		}
		board.lines.push_back(row);
		board.lines.push_back(column);
	}
	return board;
}

Level level16()
{
	Level level = newerLevel(16, "Next Stop: Morning");
	// The numbers jump from 34 to 36, and no row asks for 35.
	level.items = {{1, "CluePaper"}, {2, "Leaf"}, {3, "Puzzle piece"}, {4, "Book"}, {5, "Box"}, {6, "Puzzle piece"},
		{7, "CluePaper"}, {8, "Clue"}, {9, "Clue"}, {10, "Clue"}, {11, "Clue"}, {12, "Puzzle piece"},
		{13, "Puzzle piece"}, {14, "CluePaper"}, {15, "CluePaper"}, {16, "Puzzle piece"}, {17, "Box"},
		{18, "Puzzle piece"}, {19, "Puzzle piece"}, {20, "Clue"}, {21, "Puzzle piece"}, {22, "Clue piece"},
		{23, "Candle"}, {24, "Candle"}, {25, "CluePaper"}, {26, "Candle"}, {27, "Candle"}, {28, "Cake"}, {29, "Brush"},
		{30, "Clue"}, {31, "Cake"}, {32, "Cake"}, {33, "Cake"}, {34, "Clue piece"}, {36, "Clue"}, {37, "Coin"}};

	// Flags have to stay distinct across the table. The look at zoom40 sets puzzle60, since
	// puzzle40 already goes with the leaf's companion, piece 3, at zoom3. One flag may serve
	// several rows: puzzle5 is needed by both zoom6 and zoom12. The flag puzzlein5, set by opening
	// paper 7, is named in toldBy at zoom12 and in no needs. At zoom37 the buttons run up to 16,
	// but 4, 14 and 16 are not part of the answer.
	level.rows = {
		look("zoom1", "main1").sets("puzzle1"),
		pickUp("zoom2", "main3", 1, "puzzle2"),
		dialLock("zoom3", "main1", {2, 6, 7, 9, 5})
			.needs("puzzle1", "puzzlein1")
			.remembers("puzzle46")
			.hint()
			.gives(2, "puzzle3")
			.gives(3, "puzzle40"),
		place("zoom4", "main1", 2).gives(4, "puzzle4"),
		look("zoom5", "main1").sets("puzzle5"),
		dialLock("zoom6", "main1", {8, 7, 6, 5, 4})
			.needs("puzzlein2", "puzzle5")
			.remembers("puzzle47")
			.hint()
			.gives(5, "puzzle6"),
		dialLock("zoom7", "main1", {2, 8, 10, 5}).needs("puzzlein4").hint().gives(6, "puzzle7"),
		pickUp("zoom8", "main3", 7, "puzzle8"),
		pickUp("zoom9", "main2", 8, "puzzle9"),
		pickUp("zoom10", "main3", 9, "puzzle10").gives(10, "puzzle41"),
		pickUp("zoom11", "main4", 11, "puzzle11"),
		dialLock("zoom12", "main3", {2, 8, 7, 6, 5})
			.needs("puzzle55", "puzzle5")
			.toldBy("puzzle55", "puzzlein5")
			.remembers("puzzle48")
			.hint()
			.gives(12, "puzzle12"),
		pickUp("zoom13", "main3", 13, "puzzle13"),
		placeSet("zoom14", "main2", {3, 6, 12, 13}).sets("puzzle14").guards(61, "puzzle51").gives(14, "puzzle14"),
		dialLock("zoom15", "main3", {2, 5, 3, 1, 4})
			.needs("puzzlein6")
			.hint()
			.gives(15, "puzzle15")
			.gives(16, "puzzle42"),
		sequence("zoom16", "main4", 2, {1, 2, 1, 1, 2, 1, 2, 2, 1, 2, 1, 1, 2})
			.needs("puzzlein7")
			.hint()
			.gives(17, "puzzle16"),
		place("zoom17", "main2", 37).gives(18, "puzzle17"),
		look("zoom18", "main2").sets("puzzle18"),
		look("zoom19", "main3").sets("puzzle19"),
		sequence("zoom20", "main4", 4, presses({{1, 3}, {2, 1}, {3, 2}, {4, 4}}))
			.needs("puzzle18", "puzzle19")
			.hint()
			.gives(19, "puzzle20"),
		pickUp("zoom21", "main4", 20, "puzzle21"),
		dialLock("zoom22", "main4", {2, 4, 6, 5, 3}).needs("puzzlein9").hint().gives(21, "puzzle22"),
		placeSet("zoom23", "main3", {16, 18, 19, 21}).sets("puzzle23").guards(62, "puzzle52").gives(22, "puzzle23"),
		pickUp("zoom24", "main4", 23, "puzzle24"),
		look("zoom25", "main1").sets("puzzle25"),
		dialLock("zoom26", "main3", {6, 4, 8, 2}).needs("puzzle25").hint().gives(24, "puzzle26"),
		pickUp("zoom27", "main2", 25, "puzzle27"),
		sequence("zoom28", "main2", 2, {2, 1, 2, 2, 2, 1, 2, 1, 2, 2, 1, 1, 2, 2, 1, 2})
			.needs("puzzlein10")
			.hint()
			.gives(26, "puzzle28"),
		pickUp("zoom29", "main3", 27, "puzzle29"),
		placeSet("zoom30", "main3", {23, 24, 26, 27}).sets("puzzle30").gives(28, "puzzle30"),
		pickUp("zoom31", "main3", 29, "puzzle31"),
		pickUp("zoom32", "main3", 30, "puzzle32"),
		place("zoom33", "main2", 29),
		dialLock("zoom34", "main2", {5, 6, 4, 3})
			.needs("i29_hit", "puzzle56")
			.remembers("puzzle49")
			.hint()
			.gives(31, "puzzle34"),
		pickUp("zoom35", "main1", 32, "puzzle35"),
		look("zoom36", "main3").sets("puzzle36"),
		sequence("zoom37", "main1", 16, {1, 2, 6, 11, 7, 3, 8, 12, 15, 10, 13, 9, 5})
			.needs("puzzle36")
			.hint()
			.gives(33, "puzzle37"),
		placeSet("zoom38", "main4", {28, 31, 32, 33}).sets("puzzle38").gives(34, "puzzle38"),
		dialLock("zoom39", "main4", {2, 3}).sets("puzzle39").needs("puzzlein11").hint().ends({.locksTouches = true}),
		look("zoom40", "main2").sets("puzzle60"),

		tapInside("iner1", {1}).sets("puzzlein1"),
		tapInside("iner2", {4}).sets("puzzlein2"),
		tapInside("iner3", {5}).gives(36, "puzzlein3"),
		lookInside("iner4", {36}).sets("puzzlein4"),
		tapInside("iner5", {7}).sets("puzzlein5"),
		tapInside("iner6", {14}).sets("puzzlein6"),
		lookInside("iner7", {15}).sets("puzzlein7"),
		tapInside("iner8", {17}).gives(37, "puzzlein8"),
		tapInside("iner9", {20}).sets("puzzlein9"),
		tapInside("iner10", {25}).sets("puzzlein10"),
		collect("iner11", {22, 34}).sets("puzzlein11"),
		collect("iner12", {8, 9, 10, 11}).sets("puzzle55"),
		lookInside("iner13", {30}).sets("puzzle56"),
	};

	// Guarded by zoom14; its clue flag comes from the look at zoom40.
	level.challenges[61] = {.board = sumSquare(), .clue = "puzzle60", .wonAfterMs = 300};
	// Guarded by zoom23. Start and goal hold the same nine values, four 1s, four 2s and a single
	// 3, and the 3 has to get from the first place to the last.
	level.challenges[62] = {
		.board =
			SwapCarriage{.start = {3, 2, 1, 2, 1, 2, 1, 2, 1}, .goal = {1, 1, 1, 1, 2, 2, 2, 2, 3}, .holders = {3, 3}},
		.wonAfterMs = 300};
	return level;
}

}
