#include "movies/sounds/Effects.h"
#include "movies/sounds/Music.h"

#include <iostream>

/// Plays what the game lets hear: a piece of music, or all effects into a folder.
int main(int argc, char **argv)
{
	if (argc != 2 && argc != 3) {
		std::cerr << "make-sounds PIECE.notes FILE.ogg\nmake-sounds FOLDER\n";
		return 2;
	}
	try {
		if (argc == 3) {
			sounds::play(argv[1]).write(argv[2], 2, 0.05);
			return 0;
		}
		for (const auto &[name, effect] : sounds::effects())
			effect.write(std::filesystem::path(argv[1]) / (name + ".ogg"), 1, 0.3);
	} catch (const std::exception &error) {
		std::cerr << "make-sounds: " << error.what() << '\n';
		return 1;
	}
}
