#include "levels/Levels.h"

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

TEST(Board, DialsTurnTheirPartnersBack)
{
	Dials dials(std::get<CoupledDials>(levels::level(3)->challenge61.board));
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
	Stroke stroke(std::get<StrokePath>(levels::level(3)->challenge62.board));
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
