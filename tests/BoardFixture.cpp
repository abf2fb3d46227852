#include "tests/BoardFixture.h"

#include "device/Package.h"
#include "movies/LevelMovie.h"
#include "movies/LevelSounds.h"
#include "stage/Movie.h"

#include <sstream>

void BoardFixture::play(engine::Board board, const movies::BoardLook &look)
{
	level.challenges[61] = {.board = std::move(board), .wonAfterMs = 300};
	movies::Scenery scenery = movies::scenery(level.number);
	scenery.board61 = look;
	movies::Sources sources(DRAWINGS);
	const movies::Words words(std::filesystem::path(DRAWINGS) / "words.tsv");
	movies::Document movie = movies::LevelMovie(sources, words, level, scenery).make();
	movies::addSounds(movie, sources, level, scenery, device::packageFolder() / "sounds", "soundBg");
	std::ostringstream document;
	movie.svg().print(document, "", pugi::format_raw);
	otherMovie = stage::Movie::read(document.str());
	playFrom("zoom61", {{"puzzle9", 1}});
	wait(100);
}

void BoardFixture::tapAll(const std::vector<std::string> &names)
{
	for (const std::string &name : names)
		tap("puzz61." + name);
}

std::vector<int> BoardFixture::frames(const std::string &family, int count) const
{
	std::vector<int> frames;
	for (int number = 1; number <= count; ++number)
		frames.push_back(part(family + std::to_string(number)).frame());
	return frames;
}
