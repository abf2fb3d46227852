#include "levels/Levels.h"
#include "movies/AppMovie.h"
#include "movies/LevelMovie.h"

#include <iostream>

/// A level that nobody has made yet borrows its backdrop from one that exists.
static const movies::Scenery &sceneryFor(int level)
{
	const movies::Scenery *own = movies::scenery(level);
	return own ? *own : *movies::scenery(1 + level % 3);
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
			movies::LevelMovie(sources, words, levels::playable(number), sceneryFor(number))
				.make()
				.write(folder / "Asset" / ("velto" + std::to_string(number) + ".svg"));
	} catch (const std::exception &error) {
		std::cerr << "make-movies: " << error.what() << '\n';
		return 1;
	}
}
