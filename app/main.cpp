#include "app/Game.h"

#include <iostream>

int main(int, char **)
{
	try {
		app::Game game(device::dataFolder("brinmoor"));
		while (!game.hasEnded())
			game.turn();
		return 0;
	} catch (const std::exception &problem) {
		std::cerr << problem.what() << '\n';
		return 1;
	}
}
