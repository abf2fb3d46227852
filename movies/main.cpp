#include "levels/Levels.h"
#include "movies/AppMovie.h"
#include "movies/Catalogue.h"
#include "movies/Dearest.h"
#include "movies/LevelMovie.h"
#include "movies/LevelSounds.h"

#include <iostream>
#include <stdexcept>

using std::filesystem::path;

static void makeMovies(const path &drawings, const path &sounds, const path &folder)
{
	movies::Sources sources(drawings);
	const movies::Words words(drawings / "words.tsv");
	movies::Document app = movies::appMovie(sources, words);
	app.addSound("soundBg", sounds / "soundBg.ogg");
	app.write(folder / "brinmoor.svg");
	movies::firstPicture(sources).write(folder / "splash.svg");
	for (int number = 1; number <= levels::count; ++number) {
		// Players would pay for a level that then is another one.
		if (const int said = levels::level(number).number; said != number)
			throw std::runtime_error("Level " + std::to_string(number) + ", its table: it says that it is level " +
									 std::to_string(said) + '.');
		const movies::Scenery &scenery = movies::scenery(number);
		movies::Document level = movies::LevelMovie(sources, words, levels::level(number), scenery).make();
		movies::addSounds(level, sources, levels::level(number), scenery, sounds);
		level.write(folder / "Asset" / ("velto" + std::to_string(number) + ".svg"));
	}
}

/// Makes all scene movies of the game from the drawings in a folder, or shows what props there are or what scenes cost.
int main(int argc, char **argv)
{
	const std::string wish = argc > 1 ? argv[1] : "";
	if (argc != (wish == "--dearest" ? 3 : 4)) {
		std::cerr << "make-movies DRAWINGS SOUNDS FOLDER\nmake-movies --catalogue DRAWINGS FOLDER\n"
					 "make-movies --dearest FOLDER\n";
		return 2;
	}
	try {
		if (wish == "--dearest")
			movies::nameDearest(argv[2], std::cout);
		else if (wish == "--catalogue")
			movies::Catalogue(argv[2]).write(argv[3]);
		else
			makeMovies(argv[1], argv[2], argv[3]);
	} catch (const std::exception &error) {
		std::cerr << "make-movies: " << error.what() << '\n';
		return 1;
	}
}
