/*
 * Builds the first level as data: a table of scenes, the items they hand out, and two boards that
 * guard two of the scenes. Progress runs on two kinds of token. A row gives items, which other
 * rows take by number, or it sets a flag, which other rows wait for by name. Rows called iner work
 * on items and turn them into flags or further items. A row may wait for one that stands further
 * down, so the order of the table is not the order of play.
 */
#include "levels/Levels.h"

namespace levels {

using namespace engine;

/// The ring and its two tracks: pieces hop along the tracks, and the ring carries them from one to the other.
static CellBoard ringAndTracks()
{
	// Pieces carry the numbers 1 to 13, with 12 used twice, so 14 is the first number free to mark
	// a gap.
	const int none = 14;
	CellBoard board;
	board.swap = CellBoard::Swap::hop;
	board.empty = none;
	// Cells are counted from 1. Fourteen pieces and ten gaps fill the 24 cells; a changed deal has
	// to keep all of 1 to 10, since the goal asks for each of them.
	board.start = {
		none, 5, none, 10, 1, none, none, 12, none, 6, none, 11, 7, none, 2, none, 8, 12, 13, 3, none, 9, 4, none};
	// No piece bears 0. The fourteen zeros face what is left over once cells 1 to 10 are filled:
	// the pieces 11, 12, 12 and 13 and the ten gaps.
	board.goal = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0};
	// The lists form two separate tracks, 5-4-3-2-1-11-13 and 10-9-8-7-6-12-14. Each link is
	// written at both of its ends, so a change to one list needs the matching change in the other.
	// Cells 15 to 24 have no list because they lie on the ring alone.
	board.beside = {
		{11, 2}, {1, 3}, {2, 4}, {3, 5}, {4}, {12, 7}, {6, 8}, {7, 9}, {8, 10}, {9}, {1, 13}, {6, 14}, {11}, {12}};
	// Cells 13 and 14 lie on the ring and on one track each, which makes them the only crossings.
	// From 13 the ring runs over 15, 24 and 16 to 14, so a piece needs four steps one way round or
	// eight the other.
	board.wheels = {{24, 16, 14, 17, 18, 19, 20, 21, 22, 23, 13, 15}};
	return board;
}

/// Four groups of four cells around five hubs; each kind of piece belongs into a group of its own.
static CellBoard fourGroups()
{
	// The four kinds of piece are 1 to 4, so 5 is free to mark a gap.
	const int none = 5;
	CellBoard board;
	board.swap = CellBoard::Swap::hop;
	board.empty = none;
	// Four pieces of each kind and five gaps, exactly what the goal counts. One piece more or less
	// of a kind would make the goal impossible.
	board.start = {4, 3, none, 2, 1, 4, 2, none, 3, 1, none, 4, 3, 2, 1, none, 4, 3, 2, 1, none};
	// Cells 1 to 4, 5 to 8, 9 to 12 and 13 to 16 are the groups, and the hubs 17 to 21 must end up
	// empty.
	board.goal = {1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 4, 4, none, none, none, none, none};
	// In each group one cell, 2, 6, 10 or 14, touches just the other three. Hub 17 joins the
	// fourth group to the first, 18 the first to the second, 21 the second to the third and 20 the
	// third to the fourth. Hub 19 touches one cell of each group.
	board.beside = {{17, 2}, {1, 3, 4}, {2, 18}, {17, 2, 18, 19}, {18, 6}, {7, 5, 8}, {19, 18, 6, 21}, {6, 21},
		{10, 21}, {11, 12, 9}, {20, 10}, {20, 19, 21, 10}, {14, 20}, {15, 13, 16}, {14, 17}, {14, 17, 19, 20},
		{15, 1, 4, 16}, {4, 3, 5, 7}, {16, 4, 7, 12}, {13, 16, 12, 11}, {12, 7, 8, 9}};
	return board;
}

Level level01()
{
	// This has to come first: it yields a whole Level, and the assignments below replace single
	// values in it.
	Level level = olderLevel(1, "The Castle Study");
	level.record = "g12velto1.conf";
	level.videoHelp = true;
	level.handleStaysOpen = false;
	level.piecesLieLoose = true;
	// Each of these 37 items is given by one row and used by one row. The number tells them apart,
	// not the name: of the eight buttons, 4 to 7 belong to zoom10 and 24, 26, 27 and 28 to zoom35.
	level.items = {{1, "Crown"}, {2, "Crown"}, {3, "CluePaper"}, {4, "Button"}, {5, "Button"}, {6, "Button"},
		{7, "Button"}, {8, "Feather"}, {9, "Feather"}, {10, "Feather"}, {11, "Feather"}, {12, "Feather"}, {13, "Crown"},
		{14, "Crown"}, {15, "Crown"}, {16, "Scroll"}, {17, "Knife"}, {18, "CluePiece"}, {19, "CluePiece"},
		{20, "Symbol"}, {21, "Book"}, {22, "Towel"}, {23, "Symbol"}, {24, "Button"}, {25, "Symbol"}, {26, "Button"},
		{27, "Button"}, {28, "Button"}, {29, "Symbol"}, {30, "CluePaper"}, {31, "Symbol"}, {32, "Symbol"},
		{33, "MatchBox"}, {34, "Symbol"}, {35, "Symbol"}, {36, "Symbol"}, {37, "MatchStick"}};

	// Item and flag numbers often agree but need not. zoom17 gives 34 with puzzle14, and zoom42
	// gives 14 with puzzle34. Evening this out by giving 14 at zoom17 would block the level:
	// zoom19 needs 14 to give 16, item 16 sets puzzle52, and zoom17 waits for puzzle52.
	level.rows = {
		look("zoom1", "main1").sets("puzzle42"),
		dialLock("zoom2", "main2", {7, 14, 6, 5, 3}).needs("puzzle42").gives(1, "puzzle1"),
		look("zoom3", "main1").sets("puzzle43"),
		sequence("zoom4", "main1", 2, {2, 2, 1, 2, 2, 1, 1, 1}).needs("puzzle43").hint().gives(2, "puzzle2"),
		pickUp("zoom5", "main1", 3, "puzzle3"),
		pickUp("zoom6", "main1", 4, "puzzle4"),
		pickUp("zoom7", "main2", 5, "puzzle5"),
		pickUp("zoom8", "main3", 6, "puzzle6"),
		pickUp("zoom9", "main4", 7, "puzzle7"),
		placeSet("zoom10", "main2", {4, 5, 6, 7}).sets("puzzle8").guards(61, "puzzle44").gives(8, "puzzle8"),
		pickUp("zoom11", "main1", 9, "puzzle9"),
		pickUp("zoom12", "main2", 10, "puzzle10"),
		pickUp("zoom13", "main3", 11, "puzzle11"),
		pickUp("zoom14", "main4", 12, "puzzle12"),
		dialLock("zoom15", "main3", {2, 3, 4, 6, 7}).needs("puzzle51").hint().gives(13, "puzzle13"),
		look("zoom16", "main2").sets("puzzle45"),
		dialLock("zoom17", "main4", {6, 10, 9, 2, 7}).needs("puzzle52").gives(34, "puzzle14"),
		pickUp("zoom18", "main3", 15, "puzzle15"),
		placeSet("zoom19", "main4", {1, 2, 13, 14, 15}).sets("puzzle16").gives(16, "puzzle16"),
		sequence("zoom20", "main2", 5, presses({{1, 2}, {2, 6}, {3, 9}, {4, 8}, {5, 5}}))
			.needs("puzzle45")
			.hint()
			.gives(17, "puzzle17")
			.stays(),
		tap("zoom21", "main3").gives(18, "puzzle18"),
		place("zoom22", "main4", 17).gives(19, "puzzle19"),
		dialLock("zoom23", "main4", {5, 2, 3, 4, 6}).needs("puzzle53").hint().gives(20, "puzzle20"),
		look("zoom24", "main3").sets("puzzle46"),
		sequence("zoom25", "main2", 9, {8, 4, 1, 7, 2, 5, 6, 9, 3}).needs("puzzle46").hint().gives(21, "puzzle21"),
		sequence("zoom26", "main2", 4, presses({{1, 9}, {2, 12}, {3, 12}, {4, 14}}))
			.needs("puzzle54")
			.hint()
			.gives(22, "puzzle22"),
		place("zoom27", "main4", 22),
		sequence("zoom28", "main3", 16, {1, 6, 2, 7, 10, 5, 9, 14, 11, 8, 12, 15, 16})
			.needs("i22_hit")
			.hint()
			.gives(23, "puzzle23"),
		look("zoom29", "main2").sets("puzzle47"),
		sequence("zoom30", "main4", 2, {1, 2, 1, 1, 2, 1, 2, 1, 2, 1, 1})
			.needs("puzzle47")
			.hint()
			.gives(24, "puzzle24"),
		pickUp("zoom31", "main4", 25, "puzzle25"),
		pickUp("zoom32", "main1", 26, "puzzle26"),
		pickUp("zoom33", "main2", 27, "puzzle27"),
		pickUp("zoom34", "main3", 28, "puzzle28"),
		placeSet("zoom35", "main3", {24, 26, 27, 28}).sets("puzzle29").guards(62, "puzzle48").gives(29, "puzzle29"),
		placeSet("zoom36", "main4", {20, 23, 25, 29}).sets("puzzle30").gives(30, "puzzle30"),
		dialLock("zoom37", "main2", {10, 9}).needs("puzzle55").hint().gives(31, "puzzle31"),
		look("zoom38", "main3").sets("puzzle49"),
		dialLock("zoom39", "main3", {3, 6, 2, 5, 4}).needs("puzzle49").hint().gives(32, "puzzle32"),
		look("zoom40", "main1").sets("puzzle50"),
		dialLock("zoom41", "main3", {2, 10}).needs("puzzle50").hint().gives(33, "puzzle33"),
		pickUp("zoom42", "main1", 14, "puzzle34"),
		place("zoom43", "main2", 37),
		dialLock("zoom44", "main2", {3, 4, 6, 5, 2}).needs("i37_hit").hint().gives(35, "puzzle35"),
		pickUp("zoom45", "main3", 36, "puzzle36"),
		placeSet("zoom46", "main2", {36, 35, 34, 32, 31}).sets("puzzle41").ends(),

		collect("iner1", {8, 9, 10, 11, 12}).sets("puzzle51"),
		tapInside("iner2", {16}).sets("puzzle52"),
		collect("iner3", {18, 19}).sets("puzzle53"),
		tapInside("iner4", {21}).sets("puzzle54"),
		lookInside("iner5", {30}).sets("puzzle55"),
		tapInside("iner6", {33}).gives(37, "puzzle37"),
		lookInside("iner7", {3}).sets("puzzle56"),
	};

	// The keys 61 and 62 are the numbers that zoom10 and zoom35 name in guards. The clue puzzle56
	// comes from looking into item 3, which lies in zoom5. Named fields must stay in the order in
	// which their struct declares them.
	level.challenges[61] = {.board = ringAndTracks(), .clue = "puzzle56", .boardNeedsClue = true};
	level.challenges[62] = {.board = fourGroups(), .wonAfterMs = 500};
	return level;
}

}
