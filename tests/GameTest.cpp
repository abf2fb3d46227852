/*
 * Runs the real game under SDL's dummy video driver, with a home folder prepared before the game
 * starts. Time passes only through turn(), which the tests call directly or through the player's
 * waiting. They look at the result on the stage and in the pixels of the window.
 */
#include "app/Game.h"
#include "script/FreshFolder.h"
#include "script/Player.h"
#include "tests/GameWindow.h"

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <gtest/gtest.h>

/// The whole game on this machine, in a window that nobody sees.
class GameTest : public testing::Test {
protected:
	/// The home of a player who has bought level 2 and opened today's gift.
	static std::filesystem::path furnished(const std::filesystem::path &home)
	{
		// Has to be set before SDL starts, which is why it happens while the argument of the
		// game's constructor is made.
		setenv("SDL_VIDEODRIVER", "dummy", 1);
		device::FolderFiles(home).write("Brinmoor_0_1.conf",
			R"({"tcoin": 5, "isSWaitingTimeRemove_level_2": true, "isGiftBoxAvaiable": false, "isCheckingTime": true,
				"numLastGiftOpenTime": )" +
				std::to_string(std::time(nullptr)) + "}");
		return home;
	}

	/// Lets the game live until something shows, but not for ever.
	void waitFor(const std::string &name)
	{
		// The assertion leaves only this helper, and the test that called it goes on.
		for (int turn = 0; !isThere(name); ++turn) {
			ASSERT_LT(turn, 10'000) << name << " never comes";
			game.turn(20);
		}
	}
	bool isThere(const std::string &name)
	{
		// The player throws while no such clip exists, which here just means not yet.
		try {
			return player.shows(player.find(name));
		} catch (const script::Obstacle &) {
			return false;
		}
	}

	/// Whether the screen would show anything now.
	static bool isLit(SDL_Window *window)
	{
		const SDL_Surface *surface = SDL_GetWindowSurface(window);
		const auto *points = static_cast<const unsigned char *>(surface->pixels);
		return std::any_of(points, points + surface->h * surface->pitch, [](unsigned char light) { return light > 0; });
	}

	// The order matters: the game needs the home, and the player needs the stage of the game.
	const script::FreshFolder home;
	app::Game game{furnished(home.path)};
	script::Player player{game.stage(), [this](double) { game.turn(10); }};
};

TEST_F(GameTest, BringsALevelWithoutAServer)
{
	waitFor("AppRoot");
	player.find("AppRoot").goTo("Levels");
	EXPECT_EQ(player.find("txtCoins").text(), "5");
	player.tap("mcGame1");
	player.tap("a2");
	waitFor("gameMc.btnPlay");
	EXPECT_EQ(player.find("gameMc").label(), "start");
}

TEST_F(GameTest, ShowsAStillPictureAnewWhenTheWindowHasLostIt)
{
	waitFor("AppRoot");
	constexpr int title = 4;
	player.find("AppRoot").goTo(title);
	// Waits until nothing is left to draw and nothing will change soon, so a new picture can only
	// be due to the window.
	while (game.owesPicture() || game.stage().untilNext() < 100)
		game.turn(20);
	SDL_Window *window = gameWindow();
	int width = 0;
	int height = 0;
	SDL_GetWindowSize(window, &width, &height);
	// Both changes come before the next turn, so comparing the sizes alone would show no
	// difference.
	SDL_SetWindowSize(window, width / 2, height / 2);
	SDL_SetWindowSize(window, width, height);
	game.turn(0);
	EXPECT_TRUE(isLit(window)) << "Its size has changed and changed back";
}
