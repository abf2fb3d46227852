/*
 * Builds one level as plain data: items, a table of steps and two boards. level07() starts from
 * olderLevel() and fills in the rest. Rows hang together by names and numbers: one sets a flag or
 * gives an item, another needs that flag or takes that item, until the lock of zoom43 ends the
 * level. The numbers in guards() are the keys under which the boards are stored in challenges.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// Ten places for nine glazed tiles, some of which look alike.
static CellBoard glazedTiles()
{
	const int gap = 7;
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	board.empty = gap;
	// The gap travels from cell 8 to cell 10. Tiles 1, 2 and 3 come twice and 4, 5 and 6 once in
	// both lists; sliding never changes these counts, so unequal ones would put the goal out of
	// reach.
	board.start = {3, 1, 4, 6, 3, 2, 5, gap, 1, 2};
	board.goal = {3, 1, 2, 4, 6, 3, 1, 2, 5, gap};
	board.beside = besideInGrid(5, 2);
	return board;
}

/// Four roses that belong in the middle of a bed of four rows. Twenty buttons stand round it, from its upper left
/// corner on, and each pulls the row or column before it.
static CellBoard roseBed()
{
	const int rose = 1;
	const int green = 2;
	CellBoard board;
	board.start.assign(24, green);
	board.goal.assign(24, green);
	// Cells count from 1, six to a row, hence the - 1. The goal cells 9, 10, 15 and 16 are the two
	// middle places of the second and third rows.
	for (int cell : {5, 7, 14, 18})
		board.start[cell - 1] = rose;
	for (int cell : {9, 10, 15, 16})
		board.goal[cell - 1] = rose;
	// Column 1 comes in as first 19, step -6, count 4 and yields 19, 13, 7, 1. The reference is
	// good only until the next emplace_back, so it must not outlive the call.
	const auto addWheel = [&](int first, int step, int count) {
		std::vector<int> &wheel = board.wheels.emplace_back();
		for (int place = 0; place < count; ++place)
			wheel.push_back(first + place * step);
	};
	// The four loops go round as the buttons do, top, right, bottom, left: 6 + 4 + 6 + 4 = 20
	// wheels, each ending at the cell nearest its button. Another order of loops would part wheels
	// from buttons.
	for (int column = 1; column <= 6; ++column)
		addWheel(18 + column, -6, 4);
	for (int row = 1; row <= 4; ++row)
		addWheel(6 * row - 5, 1, 6);
	for (int column = 6; column >= 1; --column)
		addWheel(column, 6, 4);
	for (int row = 4; row >= 1; --row)
		addWheel(6 * row, -1, 6);
	board.seconds = 0.5;
	return board;
}

Level level07()
{
	Level level = olderLevel(7, "The Palace of Glass");
	level.handleStaysOpen = false;
	level.opensAfterMs = 200;
	level.items = {{1, "Butterfly"}, {2, "Butterfly"}, {3, "Butterfly"}, {4, "Butterfly"}, {5, "Butterfly"},
		{6, "ScrewDriver"}, {7, "Knife"}, {8, "Symbol"}, {9, "Symbol"}, {10, "Key"}, {11, "Button"}, {12, "Symbol"},
		{13, "Button"}, {14, "Button"}, {15, "Button"}, {16, "Symbol"}, {17, "Towel"}, {18, "MoneyBag"}, {19, "Flower"},
		{20, "Button"}, {21, "Flower"}, {22, "Flower"}, {23, "Flower"}, {24, "Button"}, {25, "Star"}, {26, "Broom"},
		{27, "Gift"}, {28, "Scissor"}, {29, "Hammer"}, {30, "Star"}, {31, "Star"}, {32, "Star"}, {33, "Symbol"},
		{34, "Star"}, {35, "Star"}, {36, "CluePaper"}, {37, "Button"}, {38, "Star"}};

	// An item's flag bears the item's number; puzzle flags from 41 on belong to no item. The locks
	// of zoom19 and zoom30 need i17_hit and i26_hit, named after the items placed in zoom18 and
	// zoom29. Item 7 serves twice, in zoom8 and on item 18, and the second use carries a name of
	// its own, i7_hit1.
	level.rows = {
		tap("zoom1", "main1").gives(1, "puzzle1"),
		tap("zoom2", "main2").gives(2, "puzzle2"),
		tap("zoom3", "main2").gives(3, "puzzle3"),
		tap("zoom4", "main1").gives(4, "puzzle4"),
		pickUp("zoom5", "main3", 5, "puzzle5"),
		placeSet("zoom6", "main3", {1, 2, 3, 4, 5}).sets("puzzle6").gives(6, "puzzle6"),
		place("zoom7", "main1", 6).gives(7, "puzzle7"),
		place("zoom8", "main2", 7).gives(8, "puzzle8"),
		tap("zoom9", "main4").gives(9, "puzzle9"),
		tap("zoom10", "main2").gives(10, "puzzle10"),
		place("zoom11", "main1", 10).gives(11, "puzzle11"),
		pickUp("zoom12", "main1", 12, "puzzle12"),
		pickUp("zoom13", "main2", 13, "puzzle13"),
		pickUp("zoom14", "main3", 14, "puzzle14"),
		pickUp("zoom15", "main4", 15, "puzzle15"),
		placeSet("zoom16", "main1", {11, 13, 14, 15})
			.sets("puzzle16")
			.guards(61, "puzzle41", 3, 2)
			.gives(16, "puzzle16"),
		placeSet("zoom17", "main4", {8, 9, 12, 16}).sets("puzzle17").gives(17, "puzzle17"),
		place("zoom18", "main3", 17),
		dialLock("zoom19", "main1", {4, 3, 2, 8, 6}).needs("i17_hit").gives(18, "puzzle18"),
		look("zoom20", "main2").sets("puzzle42"),
		dialLock("zoom21", "main4", {3, 2, 6, 4, 5}).needs("puzzle42").hint().gives(19, "puzzle19"),
		pickUp("zoom22", "main1", 20, "puzzle20"),
		pickUp("zoom23", "main2", 21, "puzzle21"),
		pickUp("zoom24", "main3", 22, "puzzle22"),
		pickUp("zoom25", "main4", 23, "puzzle23"),
		placeSet("zoom26", "main2", {19, 21, 22, 23})
			.sets("puzzle24")
			.guards(62, "puzzle43", 3, 2)
			.gives(24, "puzzle24"),
		placeSet("zoom27", "main3", {37, 20, 24}).sets("puzzle25").gives(25, "puzzle25"),
		pickUp("zoom28", "main4", 26, "puzzle26"),
		place("zoom29", "main3", 26),
		sequence("zoom30", "main3", 9, {4, 7, 9, 1, 5, 8, 2, 6, 3}).needs("i26_hit").hint().gives(27, "puzzle27"),
		look("zoom31", "main1").sets("puzzle44"),
		sequence("zoom32", "main1", 2, {2, 1, 1, 2, 2, 1, 1, 2, 2, 2, 1, 1})
			.needs("puzzle44")
			.hint()
			.gives(28, "puzzle28"),
		pickUp("zoom33", "main1", 29, "puzzle29"),
		place("zoom34", "main2", 29).gives(30, "puzzle30"),
		look("zoom35", "main4").sets("puzzle45"),
		dialLock("zoom36", "main3", {2, 4, 3, 5, 8}).needs("puzzle45").hint().gives(31, "puzzle31"),
		look("zoom37", "main4").sets("puzzle46"),
		sequence("zoom38", "main2", 2, {1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 1, 2, 1, 1, 2, 1})
			.needs("puzzle46")
			.hint()
			.gives(32, "puzzle32"),
		placeSet("zoom39", "main4", {25, 30, 31, 32, 38}).sets("puzzle33").gives(33, "puzzle33"),
		pickUp("zoom40", "main1", 34, "puzzle34"),
		pickUp("zoom41", "main3", 35, "puzzle35"),
		placeSet("zoom42", "main3", {33, 34, 35}).sets("puzzle36").gives(36, "puzzle36"),
		dialLock("zoom43", "main4", {7, 5, 6, 2, 3})
			.needs("puzzle48")
			.hint()
			.sets("puzzle47")
			.ends({.locksTouches = true}),

		placeInside("iner1", {18}, 7, "i7_hit1").gives(37, "puzzle37"),
		placeInside("iner2", {27}, 28).gives(38, "puzzle38"),
		lookInside("iner3", {36}).sets("puzzle48"),
	};

	level.challenges[61] = {.board = glazedTiles()};
	level.challenges[62] = {.board = roseBed()};
	return level;
}

}
