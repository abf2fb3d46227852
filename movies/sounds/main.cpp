#include "movies/sounds/Effects.h"
#include "movies/sounds/Music.h"

#include <iostream>

static void write(const sounds::Effects &effects, const std::filesystem::path &folder)
{
	create_directories(folder);
	for (const auto &[name, effect] : effects)
		effect.write(folder / (name + ".ogg"), 1, 0.5);
}

/// Plays what the game lets hear: one piece of music, or all effects into a folder, with finds for each of the pieces.
int main(int argc, char **argv)
{
	if (argc != 3) {
		std::cerr << "make-sounds PIECE.notes FILE.ogg\nmake-sounds PIECES FOLDER\n";
		return 2;
	}
	try {
		if (!std::filesystem::is_directory(argv[1])) {
			sounds::play(argv[1]).write(argv[2], 2, 0.3);
			return 0;
		}
		const std::filesystem::path folder = argv[2];
		write(sounds::steps(), folder / "steps");
		write(sounds::toys(), folder / "toys");
		for (const auto &[material, effects] : sounds::things())
			write(effects, folder / "things" / material);
		for (const auto &piece : std::filesystem::directory_iterator(argv[1]))
			write(sounds::finds(sounds::bellOver(piece)), folder / "finds" / piece.path().stem());
	} catch (const std::exception &error) {
		std::cerr << "make-sounds: " << error.what() << '\n';
		return 1;
	}
}
