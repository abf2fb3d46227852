/*
 * Collects the recordings that a level's movie needs and adds them under the names by which they
 * are played. Things sound by their material, toys by the noises named in the drawings, and music
 * and finds by the chosen piece. The movie must be drawn before, because its noises are read from
 * the finished drawing. A material or noise without a recording throws and lists those there are.
 */
#include "movies/LevelSounds.h"

#include "movies/drawing/Spelling.h"

#include <stdexcept>

using std::filesystem::directory_iterator;
using std::filesystem::path;

namespace movies {

[[noreturn]] static void refuse(const std::string &drawing, const std::string &sound, const path &folder)
{
	std::set<std::string> known;
	for (const auto &file : directory_iterator(folder))
		known.insert(file.path().stem());
	throw std::runtime_error(drawing + " can't sound like " + sound + ". There are " + listOf(known) + '.');
}

/// What the thing of a row is made of, which its drawing says; most are of wood.
static std::string materialOf(Sources &sources, const engine::Row &row, const Scenery &scenery, const path &things)
{
	const bool isWindow = row.room.empty();
	// A window has no spot in a room, so the first item that opens it says what is inside; such a
	// row needs at least one.
	const std::string prop = isWindow ? scenery.item(row.openedBy.front()).insideProp() : scenery.spot(row.scene).prop;
	const std::string material = sources.drawing("props/" + prop + ".svg").attribute("data-sounds").as_string("wood");
	if (!exists(things / material))
		refuse(prop, material, things);
	return material;
}

void addSounds(Document &movie, Sources &sources, const engine::Level &level, const Scenery &scenery,
	const path &recordings, const std::string &piece)
{
	std::map<std::string, std::vector<std::string>> scenes;
	// Rows of one material share its recordings. If "safe" and "box" are both of metal, a file
	// "open" is added once under the names "safe-open box-open".
	for (const engine::Row &row : level.rows)
		scenes[materialOf(sources, row, scenery, recordings / "things")].push_back(row.scene + '-');
	// Wood is heard wherever nothing else is.
	scenes["wood"] = {""};
	for (const auto &[material, prefixes] : scenes)
		for (const auto &file : directory_iterator(recordings / "things" / material)) {
			std::string names;
			for (const std::string &prefix : prefixes)
				names += (names.empty() ? "" : " ") + prefix + file.path().stem().string();
			movie.addSound(names, file);
		}
	for (const auto &file : directory_iterator(recordings / "steps"))
		movie.addSound(file.path().stem(), file);
	const path toys = recordings / "toys";
	// Every drawing is checked, even if this level doesn't use it, but only the noises in this
	// movie are added below.
	for (const std::string &file : sources.files())
		for (const std::string &noise : noisesIn(sources.drawing(file)))
			if (!exists(toys / (noise + ".ogg")))
				refuse(file, noise, toys);
	for (const std::string &noise : noisesIn(movie.svg()))
		movie.addSound(noise, toys / (noise + ".ogg"));
	// The game's own movie brings this one.
	if (piece != "soundBg")
		movie.addSound("soundBg", recordings / (piece + ".ogg"));
	for (const auto &file : directory_iterator(recordings / "finds" / piece))
		movie.addSound(file.path().stem(), file);
}

}
