#include "movies/sounds/Effects.h"
#include "movies/sounds/Music.h"

#include <iostream>

/// Plays what the game lets hear: a piece of music, or all effects into a folder for each material.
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
		std::map<std::string, sounds::Effects> all = sounds::effects();
		all["toys"] = sounds::toys();
		for (const auto &[material, effects] : all) {
			const std::filesystem::path folder = std::filesystem::path(argv[1]) / material;
			create_directories(folder);
			for (const auto &[name, effect] : effects)
				effect.write(folder / (name + ".ogg"), 1, 0.1);
		}
	} catch (const std::exception &error) {
		std::cerr << "make-sounds: " << error.what() << '\n';
		return 1;
	}
}
