#include "movies/AppMovie.h"

#include <iostream>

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
	} catch (const std::exception &error) {
		std::cerr << "make-movies: " << error.what() << '\n';
		return 1;
	}
}
