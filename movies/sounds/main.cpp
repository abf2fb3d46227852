#include "movies/sounds/Effects.h"
#include "movies/sounds/Music.h"

#include <iostream>

/// Plays all that the game lets hear into files of a folder.
int main(int argc, char **argv)
{
	if (argc != 2) {
		std::cerr << "make-sounds FOLDER\n";
		return 2;
	}
	try {
		const std::filesystem::path folder = argv[1];
		sounds::soundBg().write(folder / "soundBg.ogg", 2, 0.15);
		for (const auto &[name, effect] : sounds::effects())
			effect.write(folder / (name + ".ogg"), 1, 0.3);
	} catch (const std::exception &error) {
		std::cerr << "make-sounds: " << error.what() << '\n';
		return 1;
	}
}
