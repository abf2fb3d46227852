/*
 * Plays levels through touches and checks how a solved board hands players back to the rooms. Most
 * tests set a board one move short of its goal, start beside it, make that move and then step
 * through the moments that follow with waits. What counts is the order of events: the win, the way
 * back and the opening are checked apart, by scene, by slot and by puzzle value. Changes to the
 * level come before playFrom, which starts the play.
 */
#include "tests/LevelFixture.h"

using namespace engine;

class Challenges : public LevelFixture {
protected:
	/// A board that one hop solves: the piece on that cell belongs on the other one.
	void leaveOneHop(Challenge &challenge, int from, int to)
	{
		// Throws std::bad_variant_access for a challenge whose board is of another kind.
		auto &board = std::get<CellBoard>(challenge.board);
		// A goal of 0 asks for nothing in that cell, so the cell starts with the board's empty
		// value.
		for (std::size_t cell = 0; cell < board.start.size(); ++cell)
			board.start[cell] = board.goal[cell] ? board.goal[cell] : board.empty;
		// Cells count from 1, as in the clip names: with 1 and 17, start[0] and start[16] change
		// places, and hop(17, 1) undoes it.
		std::swap(board.start[from - 1], board.start[to - 1]);
	}

	/// Moves it, up to the moment in which it lies there.
	void hop(const std::string &board, int from, int to)
	{
		quickTap(board + ".i" + std::to_string(from));
		quickTap(board + ".i" + std::to_string(to));
		waitUntil([this] { return !gameMc.touchesLocked(); });
	}
};

TEST_F(Challenges, AnItemDoesntFollowAFingerIntoAnotherScene)
{
	leaveOneHop(level.challenges[62], 1, 17);
	playFrom("zoom62", {{"puzzle29", 1}}, {22});
	const double home = clip(slotOf(22)).bounds().x;
	hop("puzz62", 17, 1);
	// The finger stays down from here on, so the scene changes in the middle of a drag.
	stage->press(player->reach(clip(slotOf(22))));
	stage->move({300, 250});
	EXPECT_NE(clip(slotOf(22)).bounds().x, home);
	wait(700);
	EXPECT_EQ(scene(), "zoom35");
	EXPECT_EQ(clip(slotOf(22)).bounds().x, home);
}

/// The way back from the second puzzle may lead out of a window.
TEST_F(Challenges, AWindowThatPlayersAreCalledOutOfGivesItsItemBack)
{
	leaveOneHop(level.challenges[62], 1, 17);
	playFrom("zoom62", {{"puzzle29", 1}, {"puzzle30", 2}}, {30});
	hop("puzz62", 17, 1);
	wait(100);
	// Pressed 100 ms after the hop, while the window is still to be left; the release comes only
	// after the scene has changed.
	stage->press(player->reach(clip(slotOf(30))));
	EXPECT_EQ(scene(), "iner5");
	wait(600);
	stage->release(stage->finger());
	EXPECT_EQ(scene(), "zoom35");
	EXPECT_NE(slotOf(30), "");
	EXPECT_FALSE(clip("fGamePlayUI.bar").visible()) << "it belongs to the rooms";
	tap("downbtn");
	EXPECT_TRUE(clip("fGamePlayUI.bar").visible());
}

TEST_F(Challenges, APuzzleIsWonAtOnce)
{
	leaveOneHop(level.challenges[61], 1, 11);
	playFrom("zoom61", {{"puzzle8", 1}, {"puzzle56", 1}}, {3});
	hop("puzz61", 11, 1);
	quickTap("downbtn");
	EXPECT_EQ(value("puzzle61"), 1);
	EXPECT_EQ(slotOf(3), "") << "its clue has served";
	wait(1000);
	EXPECT_EQ(scene(), "main2") << "nobody is called back";
	tap("zoom10");
	wait(3000);
	EXPECT_EQ(value("puzzle44"), 1);
	tap("obj8");
	wait(900);
	EXPECT_EQ(value("puzzle8"), 2);
}

/// In the newer levels, what a board guards may open in its room. Who leaves the board before the way back is led to
/// it.
TEST_F(Challenges, WhatPlayersAreStillLedToWaitsForThem)
{
	level.openingsPlayInRooms = true;
	leaveOneHop(level.challenges[62], 1, 17);
	playFrom("zoom62", {{"puzzle29", 1}});
	hop("puzz62", 17, 1);
	quickTap("downbtn");
	EXPECT_EQ(value("puzzle62"), 1);
	// The two waits bracket the call: after 300 ms players are still in main3, after 800 ms they
	// are in zoom35.
	wait(300);
	EXPECT_EQ(scene(), "main3");
	EXPECT_EQ(value("puzzle48"), 0) << "it opens unseen";
	wait(500);
	EXPECT_EQ(scene(), "zoom35");
	EXPECT_EQ(value("puzzle48"), 1);

	leaveOneHop(level.challenges[61], 1, 11);
	// The wait of 1000 ms below outlasts this delay.
	level.challenges[61].wonAfterMs = 500;
	playFrom("zoom61", {{"puzzle8", 1}, {"puzzle56", 1}});
	hop("puzz61", 11, 1);
	quickTap("downbtn");
	wait(1000);
	EXPECT_EQ(scene(), "main2") << "nobody is called back";
	EXPECT_EQ(value("puzzle44"), 0);
	tap("main3");
	tap("main2");
	EXPECT_EQ(value("puzzle44"), 1) << "it opens before everybody's eyes";
}

TEST_F(Challenges, ACallRightAfterTheWinChangesNothing)
{
	leaveOneHop(level.challenges[61], 1, 11);
	playFrom("zoom61", {{"puzzle8", 1}, {"puzzle56", 1}});
	hop("puzz61", 11, 1);
	open();
	quickTap("btnContinue");
	EXPECT_EQ(scene(), "zoom61");
	wait(3000);
	EXPECT_EQ(scene(), "zoom10");
	gameMc["vhelp"].hide();
	tap("obj8");
}

TEST_F(Challenges, ThePuzzleWaitsForItsClueAndCanBeSkipped)
{
	leaveOneHop(level.challenges[61], 1, 11);
	playFrom("zoom61", {{"puzzle8", 1}}, {3});
	for (const char *control : {"skip_btn", "reset_btn", "hint_btn"})
		EXPECT_FALSE(clip(control).visible()) << control;
	// Pressing 11 and then 1 would be the winning hop if the board took touches.
	for (const char *cell : {"puzz61.i11", "puzz61.i1", "puzz61.n1"}) {
		const stage::Point there = clip(cell).bounds().middle();
		EXPECT_TRUE(stage->isHandAt(there)) << cell;
		stage->press(there);
		stage->release(there);
	}
	wait(1000);
	EXPECT_EQ(clip("puzz61.i11").frame(), 1) << "it shows how it starts, and that is all";
	EXPECT_EQ(value("puzzle61"), 0);

	view(3);
	tap("closeBtn");
	EXPECT_EQ(scene(), "zoom61");
	tap("skip_btn");
	EXPECT_EQ(value("puzzle61"), 1);
	EXPECT_EQ(scene(), "zoom10");
	EXPECT_TRUE(gameMc.touchesLocked()) << "while it opens";
	wait(3000);
	EXPECT_FALSE(gameMc.touchesLocked());
	tap("obj8");
}
