#include "engine/MovieCheck.h"
#include "levels/Levels.h"
#include "movies/AppMovie.h"
#include "movies/Catalogue.h"
#include "movies/Dearest.h"
#include "movies/LevelMovie.h"
#include "movies/LevelSounds.h"

#include <iostream>
#include <stdexcept>

using std::filesystem::path;

/// The movie around all levels, and the picture that comes up before it.
static void makeGame(const path &drawings, const path &sounds, const path &folder)
{
	movies::Sources sources(drawings);
	movies::Document game = movies::appMovie(sources, movies::Words(drawings / "words.tsv"));
	game.addSound("soundBg", sounds / "soundBg.ogg");
	game.write(folder / "brinmoor.svg");
	movies::firstPicture(sources).write(folder / "splash.svg");
}

static void makeLevel(int number, const path &drawings, const path &sounds, const std::string &piece, const path &file)
{
	const engine::Level &level = levels::level(number);
	// Players would pay for a level that then is another one.
	if (level.number != number)
		throw std::runtime_error("Level " + std::to_string(number) + ", its table: it says that it is level " +
								 std::to_string(level.number) + '.');
	movies::Sources sources(drawings);
	const movies::Words words(drawings / "words.tsv");
	const movies::Scenery &scenery = movies::scenery(number);
	movies::Document movie = movies::LevelMovie(sources, words, level, scenery).make();
	movies::addSounds(movie, sources, level, scenery, sounds, piece);
	movie.write(file, [&](const auto &opened) { engine::checkMovie(level, opened); });
}

/// Makes the scene movies of the game from the drawings in a folder, or shows what props there are or what scenes cost.
int main(int argc, char **argv)
{
	const std::vector<std::string> words(argv + 1, argv + argc);
	const auto wants = [&](const char *what, std::size_t count) {
		return words.size() == count + 1 && words.front() == what;
	};
	try {
		if (wants("--game", 3))
			makeGame(words[1], words[2], words[3]);
		else if (wants("--level", 5))
			makeLevel(std::stoi(words[1]), words[2], words[3], words[4], words[5]);
		else if (wants("--catalogue", 2))
			movies::Catalogue(words[1]).write(words[2]);
		else if (wants("--dearest", 1))
			movies::nameDearest(words[1], std::cout);
		else {
			std::cerr << "make-movies --game DRAWINGS SOUNDS FOLDER\n"
						 "make-movies --level NUMBER DRAWINGS SOUNDS PIECE FILE\n"
						 "make-movies --catalogue DRAWINGS FOLDER\n"
						 "make-movies --dearest FOLDER\n";
			return 2;
		}
	} catch (const std::exception &error) {
		std::cerr << "make-movies: " << error.what() << '\n';
		return 1;
	}
}
