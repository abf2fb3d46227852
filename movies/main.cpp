#include "levels/Levels.h"
#include "movies/AppMovie.h"
#include "movies/LevelMovie.h"

#include <iostream>

/// A level whose art is still being drawn has no movie yet, and the others don't wait for it.
static void makeLevel(
	int number, movies::Sources &sources, const movies::Words &words, const std::filesystem::path &folder)
{
	const engine::Level *level = levels::level(number);
	const movies::Scenery *scenery = movies::scenery(number);
	if (!level || !scenery)
		return;
	try {
		movies::LevelMovie(sources, words, *level, *scenery)
			.make()
			.write(folder / ("velto" + std::to_string(number) + ".svg"));
	} catch (const std::exception &error) {
		std::cerr << "Level " << number << " has no movie yet: " << error.what() << '\n';
	}
}

/// Makes all scene movies of the game from the drawings in a folder.
int main(int argc, char **argv)
{
	if (argc != 3) {
		std::cerr << "make-movies DRAWINGS FOLDER\n";
		return 2;
	}
	try {
		const std::filesystem::path drawings = argv[1];
		const std::filesystem::path folder = argv[2];
		movies::Sources sources(drawings);
		const movies::Words words(drawings / "words.tsv");
		movies::appMovie(sources, words).write(folder / "brinmoor.svg");
		for (int number = 1; number <= 22; ++number)
			makeLevel(number, sources, words, folder / "Asset");
	} catch (const std::exception &error) {
		std::cerr << "make-movies: " << error.what() << '\n';
		return 1;
	}
}
