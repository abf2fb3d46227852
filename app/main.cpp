/*
 * Claims the data folder and turns the game until it ends; a standard exception is printed, shown
 * in a box and makes the exit code 1.
 */
#include "app/Game.h"
#include "device/FolderFiles.h"

#include <SDL.h>
#include <csignal>
#include <iostream>
#include <stdexcept>

int main(int, char **)
{
	// Whoever reads the game's messages may leave before it ends.
	std::signal(SIGPIPE, SIG_IGN);
	try {
		const std::filesystem::path home = device::dataFolder("brinmoor");
		if (!device::claim(home))
			throw std::runtime_error("Brinmoor is already open");
		app::Game game(home);
		while (!game.hasEnded())
			game.turn();
		return 0;
	} catch (const std::exception &problem) {
		std::cerr << problem.what() << '\n';
		// The game is already destroyed here, so the box has no parent window.
		SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Brinmoor", problem.what(), nullptr);
		return 1;
	}
}
