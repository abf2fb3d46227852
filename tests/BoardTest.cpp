#include "levels/Levels.h"
#include "movies/boards/BoardCheck.h"
#include "stage/Painter.h"
#include "tests/BoardFixture.h"
#include "tests/BoardSearch.h"

#include <cairo.h>
#include <gtest/gtest.h>

using namespace engine;

/// Four cells in a row; the last takes no touches.
TEST(Board, CellsChangePlacesByTheirRule)
{
	struct Case {
		CellBoard::Swap swap;
		int from;
		int to;
		bool allowed;
	};
	constexpr int none = 9;
	const std::vector<Case> cases = {
		{CellBoard::Swap::hop, 1, 2, true},
		{CellBoard::Swap::hop, 2, 1, false},
		{CellBoard::Swap::hop, 3, 2, true},
		{CellBoard::Swap::hop, 1, 3, false},
		{CellBoard::Swap::neighbours, 2, 1, true},
		{CellBoard::Swap::neighbours, 1, 3, false},
		{CellBoard::Swap::neighbours, 2, 2, false},
		{CellBoard::Swap::any, 1, 4, true},
		{CellBoard::Swap::any, 4, 4, false},
		{CellBoard::Swap::slide, 1, 2, true},
		{CellBoard::Swap::slide, 2, 1, false},
	};
	for (const Case &c : cases) {
		CellBoard board;
		board.swap = c.swap;
		board.empty = none;
		board.start = {1, none, 3, 4};
		if (c.swap != CellBoard::Swap::any)
			board.beside = {{2}, {1, 3}, {2, 4}};
		const Cells cells(board);
		EXPECT_EQ(cells.maySwap(c.from, c.to), c.allowed) << int(c.swap) << ": " << c.from << " to " << c.to;
		EXPECT_EQ(cells.touchable(), c.swap == CellBoard::Swap::any ? 4 : 3);
	}
}

TEST(Board, AWheelCarriesFacesOnAndTheLastToTheFirst)
{
	CellBoard board;
	board.start = {1, 2, 3, 4};
	board.goal = {2, 0, 4, 1};
	board.wheels = {{4, 3, 1}, {1, 2}};
	Cells cells(board);
	cells.turn(0);
	EXPECT_EQ(cells.face(1), 3);
	EXPECT_EQ(cells.face(2), 2);
	EXPECT_EQ(cells.face(3), 4);
	EXPECT_EQ(cells.face(4), 1);
	EXPECT_FALSE(cells.isSolved());
	cells.turn(1);
	EXPECT_TRUE(cells.isSolved()) << "the second cell may show anything";
	cells.deal();
	EXPECT_EQ(cells.face(4), 4);
}

TEST(Board, CellsMayReachFarAndLinesMayAddUp)
{
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	board.empty = 3;
	board.start = {1, 2, 3, 2, 1, 1};
	board.beside = besideInGrid(3, 2, 2);
	EXPECT_EQ(board.beside.front(), (std::vector{2, 3, 4}));
	EXPECT_EQ(besideInGrid(3, 2).back(), (std::vector{3, 5}));
	board.lines = {{1, 2}, {4, 5, 6}};
	board.sum = 4;
	Cells cells(board);
	EXPECT_EQ(cells.gapBeside(1), 3);
	EXPECT_EQ(cells.gapBeside(3), 0) << "that is the gap";
	EXPECT_FALSE(cells.isSolved());
	cells.swap(1, 3);
	EXPECT_FALSE(cells.isSolved()) << "one line is too much";
	cells.swap(2, 3);
	EXPECT_TRUE(cells.isSolved());
}

TEST(Board, DialsTurnTheirPartnersBack)
{
	Dials dials(std::get<CoupledDials>(levels::level(3).challenges.at(61).board));
	dials.turn(1);
	EXPECT_EQ(dials.face(1), 2);
	EXPECT_EQ(dials.face(3), 3);
	dials.deal();
	for (const int dial : {4, 5, 5, 4, 5, 5}) {
		EXPECT_FALSE(dials.isSolved());
		dials.turn(dial);
	}
	EXPECT_TRUE(dials.isSolved());
}

TEST(Board, AStrokeDrawsEachLineOnce)
{
	Stroke stroke(std::get<StrokePath>(levels::level(3).challenges.at(62).board));
	EXPECT_FALSE(stroke.lineTo(2)) << "only one line leaves the first star";
	for (const int node : {3, 4, 7, 2, 3, 7, 10, 11, 6, 5, 2, 6, 7, 8, 4, 9, 8, 10, 9, 12}) {
		ASSERT_TRUE(stroke.lineTo(node)) << stroke.token() << " to " << node;
		const int before = stroke.token();
		stroke.goTo(node);
		EXPECT_FALSE(stroke.lineTo(before)) << "drawn already";
	}
	EXPECT_TRUE(stroke.isSolved());
	stroke.deal();
	EXPECT_EQ(stroke.token(), 1);
	EXPECT_FALSE(stroke.isSolved());
}

static std::string stateOf(const Pieces &pieces)
{
	std::string faces;
	for (int cell = 1; cell <= int(pieces.places().size()); ++cell)
		faces += char('0' + pieces.face(cell));
	return faces;
}

/// Slides a piece as far as it can go. Move 6 sends the second piece to the right.
static bool slide(const SlidingPieces &board, Pieces &pieces, int move)
{
	const int face = board.pieces[(move - 1) / 4].face;
	int cell = int(stateOf(pieces).find(char('0' + face))) + 1;
	const Direction direction = Direction((move - 1) % 4 + 1);
	const bool canMove = pieces.next(cell, direction);
	while (const int next = pieces.next(cell, direction)) {
		pieces.move(cell, next);
		cell = next;
	}
	return canMove;
}

static std::optional<std::vector<int>> fewestSlides(const SlidingPieces &board)
{
	return fewestMoves<Pieces>(
		Pieces(board), 4 * int(board.pieces.size()),
		[&](Pieces &pieces, int move) { return slide(board, pieces, move); }, stateOf);
}

/// Most shapes can't be won, which nobody sees by looking at them.
TEST(Board, PiecesSlideToTheirGoalsInEveryLevel)
{
	for (int number = 1; number <= levels::count; ++number)
		for (const int challenge : {61, 62}) {
			const auto *board = std::get_if<SlidingPieces>(&levels::level(number).challenges.at(challenge).board);
			EXPECT_TRUE(!board || fewestSlides(*board)) << "level " << number << ", challenge " << challenge;
		}
}

TEST(Board, PiecesSlideToTheirGoals)
{
	struct Case {
		SlidingPieces board;
		std::size_t fewest;
	};
	const Case cases[] = {
		{{.shape = {"########", " ###### ", " ###### ", " ###### ", " ###### ", " ###### ", " ###### ", "########"},
			 .pieces = {{1, 23, 4}, {2, 6, 5}, {3, 39, 49}, {4, 41, 48}}},
			6},
		{{.shape = {"####", "####", "####", "####", "####", " ## "},
			 .pieces = {{1, 1, 8}, {2, 6, 12}, {3, 14, 16}, {4, 18, 15}}},
			7},
		{{.shape = {" ###### ", "########", "########", "########", "########", " ###### "},
			 .countsDown = true,
			 .pieces = {{4, 8, 20}, {3, 25, 21}, {2, 38, 28}},
			 .empty = 1},
			15},
	};
	for (const auto &[board, fewest] : cases) {
		const auto way = fewestSlides(board);
		ASSERT_TRUE(way);
		EXPECT_EQ(way->size(), fewest);
	}
}

/// All mazes of the game. Their walls are those that are drawn, so a way here is a way on the screen.
TEST(Board, MazesForgiveAFingerThatLetsGoTooLate)
{
	for (int number = 1; number <= levels::count; ++number) {
		const auto *board = std::get_if<ArrowMaze>(&levels::level(number).challenges.at(61).board);
		if (!board)
			continue;
		Maze maze(*board);
		const int stepsAField = int(board->field / board->step);
		const auto way = fewestMoves<Maze>(
			maze, 4,
			[&](Maze &maze, int way) {
				for (int step = 0; step < stepsAField; ++step)
					maze.go(Direction(way));
				return true;
			},
			[](const Maze &maze) { return std::to_string(maze.piece().x) + ' ' + std::to_string(maze.piece().y); });
		ASSERT_TRUE(way) << "level " << number;
		for (std::size_t field = 0; field < way->size(); ++field) {
			const bool isCorner = field + 1 < way->size() && (*way)[field + 1] != (*way)[field];
			for (int step = 0; step < stepsAField + (isCorner ? 3 : 0); ++step)
				maze.go(Direction((*way)[field]));
		}
		EXPECT_TRUE(maze.isSolved()) << "level " << number;
	}
}

TEST(Board, OneThatCantBeWonIsFoundBeforeAnybodyPlays)
{
	CellBoard eight;
	eight.swap = CellBoard::Swap::slide;
	eight.empty = 9;
	eight.goal = inOrder(9);
	eight.beside = besideInGrid(3, 3);
	const auto from = [&](std::vector<int> start) {
		CellBoard board = eight;
		board.start = std::move(start);
		return board;
	};
	const auto twoCells = [](CellBoard::Swap swap, std::vector<std::vector<int>> beside,
							  std::vector<std::vector<int>> wheels = {}, int empty = 2) {
		CellBoard board;
		board.swap = swap;
		board.empty = empty;
		board.start = {1, 2};
		board.goal = {2, 1};
		board.beside = std::move(beside);
		board.wheels = std::move(wheels);
		return board;
	};
	const auto fourCells = [](std::vector<std::vector<int>> wheels) {
		CellBoard board;
		board.swap = CellBoard::Swap::slide;
		board.empty = 2;
		board.start = {1, 4, 2, 3};
		board.goal = {2, 1, 4, 3};
		board.beside = besideInGrid(2, 2);
		board.wheels = std::move(wheels);
		return board;
	};
	const std::pair<Board, bool> boards[] = {
		{fourCells({{2, 3, 4, 1}}), true},
		{fourCells({{1, 2, 4, 3}}), false},
		{fourCells({}), false},
		{from({1, 2, 3, 4, 5, 6, 7, 9, 8}), true},
		{from({1, 2, 3, 4, 9, 6, 7, 5, 8}), true},
		{from({1, 2, 3, 4, 5, 6, 8, 7, 9}), false},
		{from({1, 2, 3, 4, 5, 6, 8, 9, 7}), false},
		{from({1, 2, 3, 4, 5, 6, 6, 9, 7}), false},
		{CoupledDials{.faces = 5, .start = {1, 1}, .goal = {2, 5}, .partner = {2, 1}}, true},
		{CoupledDials{.faces = 5, .start = {1, 1}, .goal = {2, 1}, .partner = {2, 1}}, false},
		{CoupledDials{.faces = 5, .start = {1, 1, 1, 1}, .goal = {2, 1, 5, 1}, .partner = {3, 4, 1, 2}}, true},
		{CoupledDials{.faces = 5, .start = {1, 1, 1, 1}, .goal = {2, 1, 5, 1}, .partner = {2, 1, 4, 3}}, false},
		{StrokePath{.nodes = 3, .lines = {{1, 2}, {2, 3}, {3, 1}}, .from = 1, .to = 1}, true},
		{StrokePath{.nodes = 3, .lines = {{1, 2}, {2, 3}, {3, 1}}, .from = 1, .to = 3}, false},
		{StrokePath{.nodes = 6, .lines = {{1, 2}, {2, 3}, {3, 1}, {4, 5}, {5, 6}, {6, 4}}, .from = 1, .to = 1}, false},
		{ArrowMaze{.plan = {"+-+-+", "|S E|", "+-+-+"}}, true},
		{ArrowMaze{.plan = {" - - ", "|S E|", " - - "}}, true},
		{ArrowMaze{.plan = {" - - ", "|S E ", " - - "}}, false},
		{ArrowMaze{.plan = {"+-+-+", "|S|E|", "+-+-+"}}, false},
		{SwapCarriage{.start = {1, 2, 3}, .goal = {4, 2, 3}, .holders = {4, 5}}, true},
		{SwapCarriage{.start = {1, 2, 3}, .goal = {4, 4, 3}, .holders = {4, 5}}, false},
		{TurningPieces{.start = {90, 45}}, false},
		{LightMemory{.cells = 4, .shown = 5}, false},
		{CardPairs{.pairs = 2}, true},
		{TwinBoard{.pieces = {{1, 6, 24}, {2, 12, 15}}}, true},
		{TwinBoard{.pieces = {{1, 6, 24}, {2, 12, 24}}}, false},
		{TwinBoard{.pieces = {{1, 6, 24}, {2, 6, 15}}}, false},
		// What is still to be said, or points beyond the board
		{CellBoard{}, false},
		{twoCells(CellBoard::Swap::slide, {{2}, {1}}), true},
		{twoCells(CellBoard::Swap::slide, {{2}, {3}}), false},
		{twoCells(CellBoard::Swap::slide, {}), false},
		{twoCells(CellBoard::Swap::slide, {{2}, {1}}, {{1, 2}}, 3), true},
		{twoCells(CellBoard::Swap::hop, {}), false},
		{twoCells(CellBoard::Swap::none, {}, {{1, 2}}), true},
		{twoCells(CellBoard::Swap::none, {}, {{1, 0}}), false},
		{CoupledDials{.start = {1, 1}, .goal = {2, 5}, .partner = {2, 1}}, false},
		{ArrowMaze{.plan = {"+-+-+", "|  E|", "+-+-+"}}, false},
		{ArrowMaze{.plan = {"+-+ +", "|S E|", "+-+-+"}}, false},
		{ArrowMaze{.plan = {"+-+", "|ES", "+-+"}}, false},
		{ArrowMaze{.plan = {"+-+", "ES|", "+-+"}}, false},
		{SlidingPieces{.shape = {"##"}, .pieces = {{1, 1, 2}}}, true},
		{SlidingPieces{.shape = {"##"}, .pieces = {{1, 3, 2}}}, false},
		{TurningPieces{.start = {90}, .step = 0}, false},
		{LightMemory{.cells = 9, .stages = 0}, false},
		{SwapCarriage{.start = {1, 2, 3}, .goal = {4, 2, 3}, .holders = {4}}, false},
		{CardPairs{}, false},
	};
	for (const auto &[board, canBeWon] : boards)
		EXPECT_EQ(movies::canBeWon(board), canBeWon) << board.index();
}

/// A hexagon with one gap in its middle, two slides from its goal.
static CellBoard hexagon()
{
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	board.empty = 7;
	board.start = {1, 2, 7, 4, 5, 6, 3};
	board.goal = inOrder(7);
	board.beside = {{4, 6, 7}, {6, 5, 7}, {4, 5, 7}, {3, 1, 7}, {3, 2, 7}, {1, 2, 7}, {1, 2, 3, 4, 5, 6}};
	return board;
}

static const movies::BoardLook hexagonLook = {
	"numbers", 60, {{0, -130}, {-113, 65}, {113, 65}, {113, -65}, {0, 130}, {-113, -65}, {0, 0}}};

TEST_F(BoardFixture, APieceSlidesIntoTheGapAtATouch)
{
	play(hexagon(), hexagonLook);
	tapAll({"i1", "i3"});
	EXPECT_EQ(frames("i", 7), hexagon().start) << "neither can move";
	quickTap("puzz61.i5");
	EXPECT_TRUE(gameMc.touchesLocked());
	wait(250);
	EXPECT_FALSE(gameMc.touchesLocked());
	EXPECT_EQ(frames("i", 7), (std::vector{1, 2, 5, 4, 7, 6, 3}));
	tap("reset_btn");
	EXPECT_EQ(frames("i", 7), hexagon().start);
	quickTap("puzz61.i7");
	wait(250);
	EXPECT_TRUE(isWon());
	tap("reset_btn");
	EXPECT_EQ(frames("i", 7), hexagon().start);
	EXPECT_TRUE(isWon()) << "a win counts at once, whatever comes after it";
	wait(500);
	EXPECT_EQ(scene(), "zoom11");
}

TEST_F(BoardFixture, APieceGoesOneStepAndOnlyAtATouch)
{
	constexpr int none = 3;
	for (const auto swap : {CellBoard::Swap::slide, CellBoard::Swap::hop, CellBoard::Swap::neighbours}) {
		CellBoard board;
		board.swap = swap;
		board.empty = none;
		board.start = {1, 2, 2, none};
		board.goal = {1, 2, none, 2};
		board.beside = besideInGrid(4, 1);
		play(board, {"gems", 60, {{-150, 0}, {-50, 0}, {50, 0}, {150, 0}}});
		tapAll({"i1", "i4"});
		wait(500);
		player->drag("puzz61.i3", "puzz61.i4");
		wait(500);
		EXPECT_EQ(frames("i", 4), board.start) << "nothing leaps, and nothing can be pulled";
		tapAll({"i3"});
		if (swap != CellBoard::Swap::slide)
			tapAll({"i4"});
		wait(600);
		EXPECT_TRUE(isWon());
	}
}

TEST_F(BoardFixture, TouchesDuringAMoveAreLost)
{
	CellBoard board;
	board.swap = CellBoard::Swap::neighbours;
	board.start = {2, 1, 4, 3};
	board.goal = {1, 2, 3, 4};
	board.beside = besideInGrid(4, 1);
	play(board, {"gems", 60, {{-150, 0}, {-50, 0}, {50, 0}, {150, 0}}});
	const auto touch = [&](const char *cell) {
		const stage::Point there = clip(cell).bounds().middle();
		stage->press(there);
		stage->release(there);
	};
	quickTap("puzz61.i1");
	quickTap("puzz61.i2");
	wait(200);
	touch("puzz61.i3");
	touch("puzz61.i4");
	waitUntil([this] { return !gameMc.touchesLocked(); });
	touch("puzz61.i3");
	touch("puzz61.i4");
	wait(3000);
	EXPECT_EQ(frames("i", 4), (std::vector{1, 2, 4, 3})) << "for a moment more the pieces hear nothing";
	tapAll({"i3", "i4"});
	wait(600);
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, OnlyAButtonTurnsAWheelAndOnlyItsOwnWay)
{
	CellBoard board;
	board.start = {2, 3, 4, 1};
	board.goal = {1, 2, 3, 4};
	board.wheels = {{1, 2, 3, 4}};
	play(board, {"gems", 60, {{-60, -60}, {60, -60}, {60, 60}, {-60, 60}}});
	tapAll({"i1", "i2"});
	player->drag("puzz61.i2", "puzz61.i1");
	wait(1000);
	EXPECT_EQ(frames("i", 4), board.start);
	// Wherever a finger meets the button, it turns on by one place.
	const stage::Rect button = clip("puzz61.n1").bounds();
	EXPECT_TRUE(stage->isHandAt(button.middle()));
	player->tap(stage::Point{button.x + button.width * 0.2, button.middle().y});
	waitUntil([this] { return isWon(); });
	EXPECT_TRUE(isWon());
	EXPECT_EQ(scene(), "zoom61");
	EXPECT_FALSE(stage->isHandAt(button.middle())) << "A board that is won has no buttons";
}

TEST_F(BoardFixture, NeighboursChangePlacesWhicheverIsTouchedFirst)
{
	for (const std::vector<std::string> &pair : {std::vector<std::string>{"i1", "i2"}, {"i2", "i1"}}) {
		CellBoard board;
		board.swap = CellBoard::Swap::neighbours;
		board.start = {2, 1, 3};
		board.goal = {1, 2, 3};
		board.beside = {{2}, {1, 3}, {2}};
		play(board, {"gems", 60, {{-100, 0}, {0, 0}, {100, 0}}});
		tapAll(pair);
		wait(600);
		EXPECT_TRUE(isWon()) << pair.front();
	}
}

TEST_F(BoardFixture, ATokenDrawsOneLineWithEachMove)
{
	play(StrokePath{.nodes = 3, .lines = {{1, 2}, {2, 3}}, .from = 1, .to = 3},
		{"gems", 60, {{-100, 0}, {0, 0}, {100, 0}}});
	const auto lead = [&](const std::string &from, const std::string &to) {
		tapAll({from, to});
		wait(1000);
	};
	lead("i2", "i3");
	EXPECT_EQ(frames("i", 3), (std::vector{1, 2, 2})) << "that is not the token";
	lead("i1", "i3");
	EXPECT_EQ(frames("i", 3), (std::vector{1, 2, 2})) << "a line can't lead over many";
	lead("i1", "i2");
	EXPECT_EQ(frames("i", 3), (std::vector{2, 1, 2}));
	tapAll({"i2", "i1"});
	EXPECT_EQ(frames("i", 3), (std::vector{2, 1, 2})) << "that line is drawn";
	wait(200);
	quickTap("puzz61.i2");
	quickTap("puzz61.i3");
	wait(600);
	EXPECT_TRUE(gameMc.touchesLocked());
	wait(200);
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, WithoutTheClueABoardCanBePlayedButNotWon)
{
	play(hexagon(), hexagonLook);
	level.challenges[61].clue = "puzzle51";
	level.challenges[61].winNeedsClue = true;
	playFrom("zoom61", {{"puzzle9", 1}});
	tapAll({"i7"});
	wait(500);
	EXPECT_EQ(frames("i", 7), inOrder(7));
	EXPECT_FALSE(isWon());
	tapAll({"i3"});
	wait(300);
	EXPECT_EQ(frames("i", 7), hexagon().start) << "it goes on";
}

TEST_F(BoardFixture, APieceInAMazeMovesWhileItsArrowIsHeld)
{
	play(ArrowMaze{.plan = {"+-+-+-+", "|S    |", "+-+-+ +", "|E    |", "+-+-+-+"}, .start = {-50, -25}},
		{.faces = "gems"});
	const auto hold = [&](const std::string &arrow, double milliseconds) {
		player->press("puzz61." + arrow);
		wait(milliseconds);
		const double x = part("player").at().x;
		const double y = part("player").at().y;
		// The finger may have slipped off.
		stage->release({1, 1});
		wait(500);
		EXPECT_TRUE(part("player").at().x == x && part("player").at().y == y) << "it stops with the release";
	};
	hold("S2", 500);
	EXPECT_NEAR(part("player").at().x, 10, 10);
	player->press("puzz61.S2");
	stage->lose();
	const double rested = part("player").at().x;
	wait(500);
	EXPECT_EQ(part("player").at().x, rested) << "a finger that is gone holds nothing";
	hold("S2", 2000);
	EXPECT_NEAR(part("player").at().x, 60, 5) << "the wall stops it";
	tap("reset_btn");
	EXPECT_EQ(part("player").at().x, -50);
	hold("S2", 950);
	hold("S4", 500);
	player->press("puzz61.S3");
	wait(1200);
	EXPECT_TRUE(isWon());
	EXPECT_FALSE(part("player").visible());
	EXPECT_EQ(scene(), "zoom11");
}

TEST_F(BoardFixture, LightsThatFillNoSquareHaveTheirPlaces)
{
	play(LightMemory{.cells = 10}, {.size = 70});
	EXPECT_TRUE(part("i10").onStage());
}

TEST_F(BoardFixture, LightsAreRememberedStageByStage)
{
	constexpr int cells = 16;
	play(LightMemory{.cells = cells}, {.size = 70});
	const auto shining = [&](const std::string &family, int count) {
		std::vector<std::string> names;
		for (int number = 1; number <= count; ++number)
			if (part(family + std::to_string(number)).frame() == 2)
				names.push_back(family + std::to_string(number));
		return names;
	};
	const auto watch = [&] {
		std::vector<std::string> order;
		for (int place = 0; place < 5; ++place) {
			wait(1000);
			EXPECT_EQ(shining("i", cells).size(), 1u) << "place " << place;
			order.push_back(shining("i", cells).front());
		}
		// One more cell says that it is the player's turn.
		wait(1300);
		EXPECT_TRUE(shining("i", cells).empty());
		return order;
	};
	tapAll(watch());
	tap("reset_btn");
	EXPECT_TRUE(shining("l", 4).empty());
	for (int stage = 1; stage < 4; ++stage) {
		tapAll(watch());
		EXPECT_EQ(int(shining("l", 4).size()), stage);
	}
	std::vector<std::string> order = watch();
	tapAll({order[0], order[1], order[1]});
	EXPECT_EQ(shining("l", 4).size(), 3u) << "a mistake shows another order, and no lamp goes out";
	tapAll(order);
	EXPECT_FALSE(isWon()) << "nobody may press while the cells are shown";
	tap("reset_btn");
	for (int stage = 1; stage <= 4; ++stage)
		tapAll(watch());
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, AChosenPieceSlidesUntilSomethingIsInItsWay)
{
	play(SlidingPieces{.shape = {"#####"}, .pieces = {{1, 1, 4}, {2, 4, 5}}, .empty = 3, .cellName = "q#"},
		{.faces = "gems"});
	const auto press = [&](const std::string &name) {
		player->press("puzz61." + name);
		player->release();
	};
	press("h2");
	wait(1000);
	EXPECT_EQ(frames("q", 5), (std::vector{1, 3, 3, 2, 3})) << "nothing is chosen";
	press("q1");
	press("h4");
	wait(100);
	press("h2");
	wait(210);
	EXPECT_TRUE(gameMc.touchesLocked());
	EXPECT_EQ(frames("q", 5), (std::vector{3, 1, 3, 2, 3})) << "the last arrow counts";
	wait(200);
	EXPECT_EQ(frames("q", 5), (std::vector{3, 3, 1, 2, 3})) << "each press brings a step of its own";
	wait(600);
	EXPECT_FALSE(gameMc.touchesLocked());
	press("q4");
	press("h2");
	tap("downbtn");
	wait(1000);
	EXPECT_FALSE(gameMc.touchesLocked());
	gameMc.goTo("zoom61");
	wait(500);
	EXPECT_EQ(frames("q", 5), (std::vector{1, 3, 3, 2, 3})) << "nothing goes on once the player has left";
	press("q4");
	press("h2");
	wait(1000);
	EXPECT_FALSE(isWon());
	press("q1");
	press("h2");
	wait(1600);
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, TheWayOfAPieceGlowsUntilAPieceIsTouchedAgain)
{
	play(SlidingPieces{.shape = {"#####"}, .pieces = {{1, 1, 4}, {2, 4, 5}}}, {.faces = "gems"});
	stage::Painter painter(*stage, int(stage::Stage::width), int(stage::Stage::height));
	const auto glowing = [&] {
		painter.paint();
		std::vector<int> cells;
		for (int cell = 1; cell <= 5; ++cell) {
			const stage::Rect box = part("i" + std::to_string(cell)).bounds();
			const unsigned char *pixel = cairo_image_surface_get_data(painter.picture()) +
										 int(box.middle().y) * cairo_image_surface_get_stride(painter.picture()) +
										 4 * int(box.x + 2);
			if (pixel[2] > 2 * pixel[1])
				cells.push_back(cell);
		}
		return cells;
	};
	tapAll({"i1", "h2"});
	wait(2000);
	EXPECT_EQ(glowing(), (std::vector{1, 2, 3}));
	tap("reset_btn");
	tapAll({"i2"});
	EXPECT_EQ(glowing(), (std::vector{1, 2, 3})) << "neither a restart nor an empty cell ends it";
	tapAll({"i4"});
	EXPECT_EQ(glowing(), std::vector{4});
}

TEST_F(BoardFixture, AButtonTurnsItsRingByOneStepWhenItIsPressed)
{
	play(TurningPieces{.start = {120, -150, 180, 90}}, {.faces = "birthday-plate"});
	const auto press = [&](int button) {
		player->press("puzz61.n" + std::to_string(button));
		wait(600);
		player->release();
	};
	press(3);
	EXPECT_EQ(part("i3").rotation(), -150) << "half a turn and one step more";
	player->press("puzz61.n1");
	wait(50);
	stage->move({400, 100});
	wait(2000);
	stage->release({400, 400});
	wait(1000);
	EXPECT_EQ(part("i1").rotation(), 150) << "once, wherever the finger goes";
	EXPECT_EQ(part("i2").rotation(), -150);
	for (const auto &[button, times] : {std::pair{1, 7}, {2, 5}, {4, 9}, {3, 5}})
		for (int time = 0; time < times; ++time) {
			EXPECT_FALSE(isWon());
			press(button);
		}
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, ACarriageTradesWhatItHolds)
{
	play(SwapCarriage{.start = {3, 2, 1, 2, 1, 2, 1, 2, 1}, .goal = {1, 1, 1, 1, 2, 2, 2, 2, 3}, .holders = {3, 3}},
		{.faces = "gems"});
	const auto liftBelow = [&](int cell) {
		const double place = part("q" + std::to_string(cell)).at().x;
		while (std::abs(part("scorp").at().x - place) > 1) {
			tapAll({part("scorp").at().x > place ? "l1" : "l2"});
			wait(200);
		}
		tapAll({"l3"});
		wait(1500);
	};
	liftBelow(1);
	EXPECT_EQ(frames("q", 9), (std::vector{3, 2, 3, 2, 1, 2, 1, 2, 1}));
	EXPECT_EQ(part("scorp.q11").frame(), 1);
	tap("reset_btn");
	EXPECT_EQ(part("scorp").at().x, part("q1").at().x) << "it stays where it is";
	tapAll({"scorp", "q5", "l1"});
	EXPECT_EQ(part("scorp").at().x, part("q1").at().x) << "only its buttons move it, and the row ends here";
	for (const int cell : {3, 1, 7, 2, 5}) {
		EXPECT_FALSE(isWon());
		liftBelow(cell);
	}
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, OnlyPairsStayOpen)
{
	play(CardPairs{.pairs = 3}, {.faces = "toys", .size = 80});
	tapAll({"N1"});
	tapAll({"N1"});
	EXPECT_EQ(part("N1").frame(), 2) << "an open card stays open";
	quickTap("puzz61.N2");
	EXPECT_TRUE(gameMc.touchesLocked());
	wait(1100);
	EXPECT_EQ(frames("N", 3), (std::vector{1, 1, 1}));
	tapAll({"N2", "S2"});
	wait(1100);
	tapAll({"N2", "N1"});
	EXPECT_EQ(frames("N", 3), (std::vector{2, 3, 1})) << "one that is matched no longer counts";
	tap("reset_btn");
	for (const char *pair : {"3", "1", "2"}) {
		EXPECT_FALSE(isWon());
		tapAll({std::string("S") + pair, std::string("N") + pair});
		wait(1100);
	}
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, PiecesChangeTheirBoardWhileTheGateIsOpen)
{
	play(TwinBoard{.pieces = {{1, 6, 24}, {2, 12, 15}, {3, 18, 10}, {4, 22, 1}}}, {.faces = "gems", .size = 60});
	tapAll({"R2", "i6", "R2"});
	EXPECT_EQ(part("i6").frame(), 1) << "the gate is shut";
	tapAll({"mc1", "R2"});
	EXPECT_EQ(part("i16").frame(), 1);
	tapAll({"mc1", "R4"});
	EXPECT_EQ(part("i16").frame(), 1) << "there is no way back";
	tapAll({"i12", "R2", "R3", "R4", "R4"});
	EXPECT_EQ(part("i10").frame(), 2) << "it goes where cells are free, and nowhere else";
	tap("reset_btn");
	EXPECT_EQ(part("mc2").frame(), 1);
	tap("puzz61.mc1");
	tapAll({"i6", "R2", "R2", "R3", "R2", "R3", "i12", "R1", "R1", "R2", "R1", "R2", "R2"});
	tapAll({"i18", "R3", "R4", "R4", "R4", "R3", "R4", "R4", "i22", "R1", "R1", "R4", "R1", "R4"});
	EXPECT_FALSE(isWon());
	tapAll({"R4"});
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, PiecesSwingRoundAWheelToEachOthersPlaceAndStayUpright)
{
	CellBoard board;
	board.swap = CellBoard::Swap::any;
	board.start = {4, 3, 2, 1};
	board.goal = inOrder(4);
	board.keepsChoice = true;
	play(board, {.faces = "numbers", .size = 70, .cells = {{0, -120}, {120, 0}, {0, 120}, {-120, 0}}, .isWheel = true});
	const stage::Point middle = part("i1").at();
	tapAll({"i1"});
	tap("reset_btn");
	quickTap("puzz61.i4");
	wait(150);
	EXPECT_NEAR(part("i1").rotation(), -90, 30);
	EXPECT_NEAR(part("i1.rider").rotation(), -part("i1").rotation(), 0.01);
	EXPECT_EQ(part("i1").at().x, middle.x) << "it only turns";
	wait(300);
	EXPECT_EQ(part("i1").rotation(), 0);
	EXPECT_EQ(part("i4.rider").frame(), 4);
	wait(300);
	tapAll({"i2", "i3"});
	wait(600);
	EXPECT_EQ(frames("i", 4), inOrder(4));
	EXPECT_TRUE(isWon());
}
