#include "levels/Levels.h"
#include "tests/BoardFixture.h"
#include "tests/BoardSearch.h"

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
	EXPECT_EQ(cells.wayToGap(1), std::vector{3});
	EXPECT_EQ(cells.wayToGap(3), std::vector<int>()) << "that is the gap";
	EXPECT_FALSE(cells.isSolved());
	cells.swap(1, 3);
	EXPECT_FALSE(cells.isSolved()) << "one line is too much";
	cells.swap(2, 3);
	EXPECT_TRUE(cells.isSolved());
}

TEST(Board, APiecePushesThoseBeforeItIntoTheGap)
{
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	board.empty = 9;
	board.start = {1, 2, 9, 4, 5, 6};
	board.beside = besideInGrid(3, 2);
	Cells cells(board);
	EXPECT_EQ(cells.wayToGap(1), (std::vector{2, 3}));
	EXPECT_EQ(cells.wayToGap(4), std::vector<int>()) << "round the corner there are two ways";
	cells.push(1, cells.wayToGap(1));
	EXPECT_EQ((std::vector{cells.face(1), cells.face(2), cells.face(3)}), (std::vector{9, 1, 2}));

	board.start = {1, 1, 9, 1, 1, 1};
	Cells alike(board);
	EXPECT_EQ(alike.wayToGap(4).size(), 3) << "where all look alike, each way does";
}

TEST(Board, DialsTurnTheirPartnersBack)
{
	Dials dials(std::get<CoupledDials>(levels::level(3).challenge61.board));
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
	Stroke stroke(std::get<StrokePath>(levels::level(3).challenge62.board));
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
	const Way way = Way((move - 1) % 4 + 1);
	const bool canMove = pieces.next(cell, way);
	while (const int next = pieces.next(cell, way)) {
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
			const auto *board = std::get_if<SlidingPieces>(&levels::level(number).challenge(challenge).board);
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
		const auto *board = std::get_if<ArrowMaze>(&levels::level(number).challenge61.board);
		if (!board)
			continue;
		Maze maze(*board);
		const int stepsAField = int(board->field / board->step);
		const auto way = fewestMoves<Maze>(
			maze, 4,
			[&](Maze &maze, int way) {
				for (int step = 0; step < stepsAField; ++step)
					maze.go(Way(way));
				return true;
			},
			[](const Maze &maze) { return std::to_string(maze.piece().x) + ' ' + std::to_string(maze.piece().y); });
		ASSERT_TRUE(way) << "level " << number;
		for (std::size_t field = 0; field < way->size(); ++field) {
			const bool isCorner = field + 1 < way->size() && (*way)[field + 1] != (*way)[field];
			for (int step = 0; step < stepsAField + (isCorner ? 3 : 0); ++step)
				maze.go(Way((*way)[field]));
		}
		EXPECT_TRUE(maze.isSolved()) << "level " << number;
	}
}

TEST(Board, FaultsAreFoundBeforeAnybodyPlays)
{
	CellBoard fifteen;
	fifteen.swap = CellBoard::Swap::slide;
	fifteen.empty = 9;
	fifteen.goal = inOrder(9);
	fifteen.beside = besideInGrid(3, 3);
	const auto from = [&](std::vector<int> start) {
		CellBoard board = fifteen;
		board.start = std::move(start);
		return board;
	};
	const std::string isSolved = "is solved before anybody plays";
	const std::string isLost = "can't be won";
	const std::pair<Board, std::string> boards[] = {
		{from({1, 2, 3, 4, 5, 6, 7, 9, 8}), ""},
		{from({1, 2, 3, 4, 9, 6, 7, 5, 8}), ""},
		{from({1, 2, 3, 4, 5, 6, 8, 7, 9}), isLost},
		{from({1, 2, 3, 4, 5, 6, 8, 9, 7}), isLost},
		{from({1, 2, 3, 4, 5, 6, 6, 9, 7}), isLost},
		{from(inOrder(9)), isSolved},
		{CoupledDials{.faces = 5, .start = {1, 1}, .goal = {2, 5}, .partner = {2, 1}}, ""},
		{CoupledDials{.faces = 5, .start = {1, 1}, .goal = {2, 1}, .partner = {2, 1}}, isLost},
		{StrokePath{.nodes = 3, .lines = {{1, 2}, {2, 3}, {3, 1}}, .from = 1, .to = 1}, ""},
		{StrokePath{.nodes = 3, .lines = {{1, 2}, {2, 3}, {3, 1}}, .from = 1, .to = 3}, isLost},
		{ArrowMaze{.plan = {"+-+-+", "|S E|", "+-+-+"}}, ""},
		{ArrowMaze{.plan = {"+-+-+", "|S|E|", "+-+-+"}}, isLost},
		{SwapCarriage{.start = {1, 2, 3}, .goal = {4, 2, 3}, .holders = {4, 5}}, ""},
		{SwapCarriage{.start = {1, 2, 3}, .goal = {4, 4, 3}, .holders = {4, 5}}, isLost},
		{TurningPieces{.start = {90, 45}}, isLost},
		{LightMemory{.cells = 4, .shown = 5}, isLost},
		{TwinBoard{.pieces = {{1, 6, 24}, {2, 12, 15}}}, ""},
		{TwinBoard{.pieces = {{1, 6, 24}, {2, 12, 24}}}, isLost},
		{TwinBoard{.pieces = {{1, 6, 24}, {2, 6, 15}}}, isLost},
	};
	for (const auto &[board, fault] : boards)
		EXPECT_EQ(faultOf(board), fault) << board.index();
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
	EXPECT_TRUE(isWon()) << "a win counts at once, whatever comes after it";
	wait(500);
	EXPECT_EQ(scene(), "zoom11");
}

TEST_F(BoardFixture, AGapComesAlongWithAFinger)
{
	CellBoard board;
	board.swap = CellBoard::Swap::slide;
	board.empty = 6;
	board.start = {1, 2, 3, 4, 5, 6};
	board.goal = {6, 1, 2, 4, 5, 3};
	board.beside = besideInGrid(3, 2);
	play(board, {"gems", 60, {{-100, -50}, {0, -50}, {100, -50}, {-100, 50}, {0, 50}, {100, 50}}});
	const auto middleOf = [&](int cell) { return part("i" + std::to_string(cell)).bounds().middle(); };
	wait(500);
	stage->press(middleOf(6));
	stage->move(middleOf(3));
	wait(100);
	EXPECT_EQ(frames("i", 6), (std::vector{1, 2, 6, 4, 5, 3}));
	stage->move(middleOf(5));
	wait(100);
	EXPECT_EQ(frames("i", 6), (std::vector{1, 2, 6, 4, 5, 3})) << "nothing leads there";
	stage->move(middleOf(3));
	wait(100);
	stage->release(middleOf(1));
	wait(1000);
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, APieceCanBeDraggedWhereItMayGo)
{
	const auto drag = [&](const std::string &piece, const std::string &onto) {
		player->drag("puzz61." + piece, "puzz61." + onto);
		wait(500);
	};
	for (const auto swap : {CellBoard::Swap::slide, CellBoard::Swap::hop}) {
		CellBoard board = hexagon();
		board.swap = swap;
		play(board, hexagonLook);
		drag("i1", "i4");
		drag("i5", "i6");
		EXPECT_EQ(frames("i", 7), board.start) << "there is no gap";
		player->drag("reset_btn", "puzz61.i3");
		wait(500);
		EXPECT_EQ(frames("i", 7), board.start) << "that was no piece";
		drag("i7", "i3");
		EXPECT_TRUE(isWon());
	}
}

TEST_F(BoardFixture, NeighboursChangePlacesWhicheverOfThemIsDragged)
{
	for (const auto &[piece, onto] : {std::pair{"puzz61.i1", "puzz61.i2"}, {"puzz61.i2", "puzz61.i1"}}) {
		CellBoard board;
		board.swap = CellBoard::Swap::neighbours;
		board.start = {2, 1, 3};
		board.goal = {1, 2, 3};
		board.beside = {{2}, {1, 3}, {2}};
		play(board, {"gems", 60, {{-100, 0}, {0, 0}, {100, 0}}});
		player->drag(piece, onto);
		waitUntil([&] { return isWon(); });
		EXPECT_TRUE(isWon()) << piece;
	}
}

TEST_F(BoardFixture, APieceHopsAllTheWayToWhereItIsDragged)
{
	// A row of five with two pieces at its left end.
	CellBoard board;
	board.swap = CellBoard::Swap::hop;
	board.empty = 3;
	board.start = {1, 2, 3, 3, 3};
	board.goal = {3, 1, 3, 3, 2};
	board.beside = besideInGrid(5, 1);
	play(board, {"gems", 60, {{-200, 0}, {-100, 0}, {0, 0}, {100, 0}, {200, 0}}});
	const auto drag = [&](const std::string &piece, const std::string &onto) {
		player->drag("puzz61." + piece, "puzz61." + onto);
		wait(1000);
	};
	drag("i1", "i4");
	EXPECT_EQ(frames("i", 5), board.start) << "another piece lies in its way";
	drag("i2", "i5");
	EXPECT_EQ(frames("i", 5), (std::vector{1, 3, 3, 3, 2}));
	drag("i1", "i2");
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, APieceThatIsDraggedFurtherTradesPlacesWithAllOnItsWay)
{
	CellBoard board;
	board.swap = CellBoard::Swap::neighbours;
	board.start = {2, 3, 4, 1};
	board.goal = {1, 2, 3, 4};
	board.beside = besideInGrid(4, 1);
	play(board, {"gems", 60, {{-150, 0}, {-50, 0}, {50, 0}, {150, 0}}});
	tap("puzz61.i1");
	tap("puzz61.i3");
	wait(1000);
	EXPECT_EQ(frames("i", 4), board.start) << "touches reach neighbours only";
	player->drag("puzz61.i4", "puzz61.i1");
	wait(3000);
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, AWheelTurnsBackWithAPieceThatIsPulledAndAtHalfOfItsButton)
{
	CellBoard board;
	board.start = {2, 3, 4, 1};
	board.goal = {1, 2, 3, 4};
	board.wheels = {{1, 2, 3, 4}};
	play(board, {"gems", 60, {{-60, -60}, {60, -60}, {60, 60}, {-60, 60}}});
	const auto pull = [&](const std::string &piece, const std::string &onto) {
		player->drag("puzz61." + piece, "puzz61." + onto);
		wait(3000);
	};
	pull("i2", "i1");
	EXPECT_EQ(frames("i", 4), (std::vector{3, 4, 1, 2}));
	tap("puzz61.back1");
	wait(3000);
	EXPECT_EQ(frames("i", 4), (std::vector{4, 1, 2, 3}));
	tap("puzz61.n1");
	wait(3000);
	pull("i1", "i3");
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, APieceIsCarriedFromOneWheelToTheOtherAndTheRestStaysButTwo)
{
	CellBoard board;
	board.start = {1, 2, 3, 4, 5};
	board.goal = {3, 2, 5, 4, 1};
	board.wheels = {{1, 2, 3}, {3, 4, 5}};
	play(board, {"gems", 60, {{-160, 0}, {-80, -60}, {0, 0}, {80, -60}, {160, 0}}});
	player->drag("puzz61.i1", "puzz61.i5");
	wait(3000);
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, APieceHopsToTheRingThatTakesItFurther)
{
	const int none = 3;
	CellBoard board;
	board.swap = CellBoard::Swap::hop;
	board.empty = none;
	board.start = {1, none, none, none, 2};
	board.goal = {none, none, 2, 1, none};
	board.beside = {{2}, {1, 3}, {2}};
	board.wheels = {{3, 4, 5}};
	play(board, {"gems", 60, {{-160, 0}, {-80, 0}, {0, 0}, {60, -70}, {120, 0}}});
	player->drag("puzz61.i1", "puzz61.i4");
	wait(3000);
	EXPECT_TRUE(isWon());
}

class MovingPieces : public BoardFixture {
protected:
	/// Two pairs have to change places. The first one is on its way; tells how long a way takes.
	double swapFirstOfTwoPairs()
	{
		CellBoard board;
		board.swap = CellBoard::Swap::neighbours;
		board.start = {2, 1, 4, 3};
		board.goal = {1, 2, 3, 4};
		board.beside = besideInGrid(4, 1);
		play(board, {"gems", 60, {{-150, 0}, {-50, 0}, {50, 0}, {150, 0}}});
		quickTap("puzz61.i1");
		quickTap("puzz61.i2");
		wait(1000 * board.seconds);
		return board.seconds;
	}
};

TEST_F(MovingPieces, LetTouchesThatComeMeanwhileCountAfterwards)
{
	swapFirstOfTwoPairs();
	for (const char *next : {"puzz61.i3", "puzz61.i4"}) {
		const stage::Point there = clip(next).bounds().middle();
		stage->press(there);
		stage->release(there);
	}
	wait(3000);
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, ADragMayEndOnThePlateOfACell)
{
	CellBoard board;
	board.swap = CellBoard::Swap::neighbours;
	board.start = {2, 1, 3};
	board.goal = {1, 2, 3};
	board.beside = besideInGrid(3, 1);
	play(board, {"gems", 60, {{-100, 0}, {0, 0}, {100, 0}}});
	player->drag("puzz61.i1", "puzz61.home2");
	wait(3000);
	EXPECT_TRUE(isWon());
}

/// The finger may come down while the piece before still moves, and lift once it lies still.
TEST_F(MovingPieces, LetADragCountThatBeginsMeanwhile)
{
	const double seconds = swapFirstOfTwoPairs();
	stage->press(clip("puzz61.i3").bounds().middle());
	wait(1500 * seconds);
	stage->release(clip("puzz61.i4").bounds().middle());
	wait(3000);
	EXPECT_TRUE(isWon());
}

TEST_F(BoardFixture, ATokenCanBeDraggedAlongItsLines)
{
	play(StrokePath{.nodes = 3, .lines = {{1, 2}, {2, 3}}, .from = 1, .to = 3},
		{"gems", 60, {{-100, 0}, {0, 0}, {100, 0}}});
	const auto drag = [&](const std::string &from, const std::string &onto) {
		player->drag("puzz61." + from, "puzz61." + onto);
		wait(1000);
	};
	drag("i2", "i3");
	EXPECT_EQ(frames("i", 3), (std::vector{1, 2, 2})) << "that is not the token";
	drag("i1", "i2");
	EXPECT_EQ(frames("i", 3), (std::vector{2, 1, 2}));
	tap("reset_btn");
	player->press("puzz61.i1");
	player->move("puzz61.i2");
	player->move("puzz61.i3");
	wait(500);
	EXPECT_TRUE(isWon()) << "a line leads over many";
}

TEST_F(BoardFixture, WithoutTheClueABoardCanBePlayedButNotWon)
{
	play(hexagon(), hexagonLook);
	level.challenge61.clue = "puzzle51";
	level.challenge61.winNeedsClue = true;
	playFrom("zoom61", {{"puzzle9", 1}});
	tapAll({"i7"});
	wait(500);
	EXPECT_EQ(frames("i", 7), inOrder(7));
	EXPECT_FALSE(isWon());
	tapAll({"i3"});
	wait(300);
	EXPECT_EQ(frames("i", 7), hexagon().start) << "it goes on";
}

TEST_F(BoardFixture, APieceInAMazeFollowsAFinger)
{
	play(ArrowMaze{.plan = {"+-+-+-+", "|S    |", "+-+-+ +", "|E    |", "+-+-+-+"}, .start = {-50, -25}},
		{.faces = "gems"});
	const auto at = [this](double x, double y) { return part("player").toStage({x, y}); };
	const stage::Point right = at(50, -25);
	const stage::Point below = at(50, 25);
	wait(500);
	player->press(right);
	wait(1500);
	EXPECT_NEAR(part("player").at().x, 50, 6);
	stage->move(below);
	wait(1500);
	EXPECT_NEAR(part("player").at().y, 25, 6);
	stage->release(below);
	const double rested = part("player").at().x;
	wait(500);
	EXPECT_EQ(part("player").at().x, rested);
}

TEST_F(BoardFixture, APieceGoesOnWhileItsArrowIsHeld)
{
	play(ArrowMaze{.plan = {"+-+-+-+", "|S    |", "+-+-+ +", "|E    |", "+-+-+-+"}, .start = {-50, -25}},
		{.faces = "gems"});
	const auto hold = [&](const std::string &arrow, double milliseconds) {
		player->press("puzz61." + arrow);
		wait(milliseconds);
	};
	hold("S2", 500);
	EXPECT_NEAR(part("player").at().x, 10, 10);
	stage->lose();
	const double rested = part("player").at().x;
	wait(500);
	EXPECT_EQ(part("player").at().x, rested) << "a finger that is gone holds nothing";
	tap("reset_btn");
	tap("puzz61.S2");
	wait(1000);
	EXPECT_NEAR(part("player").at().x, 50, 1) << "a touch is good for a corridor";
	hold("S2", 2000);
	EXPECT_NEAR(part("player").at().x, 60, 5) << "the wall stops it";
	player->release();
	hold("S4", 700);
	tap("reset_btn");
	EXPECT_EQ(part("player").at().x, -50);
	hold("S2", 1200);
	player->release();
	hold("S4", 500);
	player->release();
	hold("S3", 1200);
	EXPECT_TRUE(isWon());
	EXPECT_FALSE(part("player").visible());
	player->release();
	wait(500);
	EXPECT_EQ(scene(), "zoom11");
}

TEST_F(BoardFixture, APieceTurnsWhereItWasToldToOnItsWay)
{
	play(ArrowMaze{.plan = {"+-+-+-+", "|S    |", "+-+-+ +", "|E    |", "+-+-+-+"}, .start = {-50, -25}},
		{.faces = "gems"});
	tap("puzz61.S2");
	tap("puzz61.S3");
	wait(2000);
	EXPECT_EQ(part("player").at().x, -50) << "back it goes at once";
	tap("puzz61.S2");
	tap("puzz61.S4");
	wait(1500);
	tap("puzz61.S3");
	wait(2000);
	EXPECT_TRUE(isWon());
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
	play(SlidingPieces{.shape = {"####"}, .pieces = {{1, 1, 3}, {2, 3, 4}}, .empty = 3, .cellName = "q#"},
		{.faces = "gems"});
	const auto press = [&](const std::string &name) {
		player->press("puzz61." + name);
		player->release();
	};
	press("h2");
	wait(1000);
	EXPECT_EQ(frames("q", 4), (std::vector{1, 3, 2, 3})) << "nothing is chosen";
	press("q1");
	press("h2");
	press("h4");
	press("h2");
	wait(310);
	EXPECT_TRUE(gameMc.touchesLocked());
	wait(300);
	EXPECT_EQ(frames("q", 4), (std::vector{3, 1, 2, 3})) << "the last arrow counts";
	EXPECT_FALSE(isWon());
	press("q3");
	press("h2");
	tap("downbtn");
	wait(1000);
	EXPECT_FALSE(isWon()) << "it stays where it was when the player left";
	EXPECT_FALSE(gameMc.touchesLocked());
	gameMc.goTo("zoom61");
	wait(500);
	press("q3");
	press("h2");
	wait(1000);
	player->drag("puzz61.q1", "puzz61.q2");
	wait(1000);
	EXPECT_TRUE(isWon()) << "a push is as good as an arrow";
}

TEST_F(BoardFixture, RingsTurnUntilAllStandUpright)
{
	play(TurningPieces{.start = {120, -150, 180, 90}}, {.faces = "birthday-plate"});
	const auto press = [&](int button) {
		player->press("puzz61.n" + std::to_string(button));
		player->release();
		wait(600);
	};
	press(3);
	EXPECT_EQ(part("i3").rotation(), -150) << "half a turn and one step more";

	// A finger takes a ring a quarter round, against the hands of a clock, and the other way back.
	const stage::Clip board = part("n1");
	const auto pull = [&](stage::Point from, stage::Point to) {
		const double radius = 160;
		stage->press(board.toStage({from.x * radius, from.y * radius}));
		wait(50);
		stage->move(board.toStage({to.x * radius, to.y * radius}));
		wait(50);
		stage->release(stage->finger());
		wait(600);
	};
	pull({0.7, 0.7}, {0.7, -0.7});
	EXPECT_EQ(part("i1").rotation(), 30);
	pull({0.7, -0.7}, {0.7, 0.7});
	EXPECT_EQ(part("i1").rotation(), 120);
	for (const auto &[button, times] : {std::pair{1, 8}, {2, 5}, {4, 9}, {3, 5}})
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
	tapAll({"l1"});
	tap("reset_btn");
	const auto pull = [&](int cells) {
		const double pitch = part("q2").bounds().middle().x - part("q1").bounds().middle().x;
		const stage::Point grip = part("scorp.q10").bounds().middle();
		player->drag(grip, {grip.x + cells * pitch, grip.y + 40});
		wait(200);
	};
	pull(2);
	EXPECT_EQ(part("scorp").at().x, part("q3").at().x) << "it follows a finger";
	pull(-1);
	pull(1);
	tapAll({"scorp"});
	wait(1500);
	EXPECT_EQ(part("scorp.q10").frame(), 1) << "a touch lifts it";
	for (const int cell : {1, 7, 2, 5}) {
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
	player->drag("puzz61.i6", "puzz61.i17");
	tapAll({"R3", "R2", "R3", "i12", "R1", "R1", "R2", "R1", "R2", "R2"});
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
	player->drag("puzz61.i2", "puzz61.i3");
	wait(600);
	EXPECT_EQ(frames("i", 4), inOrder(4));
	EXPECT_TRUE(isWon());
}
