#include "movies/sounds/Effects.h"
#include "movies/sounds/Music.h"

#include <iostream>

static void write(const sounds::Effects &effects, const std::filesystem::path &folder)
{
	create_directories(folder);
	for (const auto &[name, effect] : effects)
		effect.write(folder / (name + ".ogg"), 1, 0.5);
}

/// Plays what the game lets hear into a folder: a piece of music with the finds that suit it, or all other noises.
int main(int argc, char **argv)
{
	if (argc != 2 && argc != 3) {
		std::cerr << "make-sounds PIECE.notes FOLDER\nmake-sounds FOLDER\n";
		return 2;
	}
	try {
		const std::filesystem::path folder = argv[argc - 1];
		if (argc == 3) {
			const std::filesystem::path notes = argv[1];
			write(sounds::finds(sounds::bellOver(notes)), folder / "finds" / notes.stem());
			sounds::play(notes).write(folder / (notes.stem().string() + ".ogg"), 2, 0.3);
			return 0;
		}
		write(sounds::steps(), folder / "steps");
		for (const auto &[material, effects] : sounds::things())
			write(effects, folder / "things" / material);
		write(sounds::toys(), folder / "toys");
	} catch (const std::exception &error) {
		std::cerr << "make-sounds: " << error.what() << '\n';
		return 1;
	}
}
