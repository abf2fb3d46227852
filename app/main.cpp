#include "app/Game.h"
#include "device/FolderFiles.h"

#include <iostream>
#include <stdexcept>

int main(int, char **)
{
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
		return 1;
	}
}
