#pragma once

#include "movies/drawing/Words.h"
#include "movies/scenes/CloseUpArt.h"
#include "movies/scenes/WindowArt.h"

namespace movies {

/// Makes a level's movie from its table and its scenery.
///
/// Every name and frame that the table needs comes from here, so a movie can't lack a dial or a reward.
class LevelMovie {
public:
	LevelMovie(Sources &sources, const Words &words, const engine::Level &level, const Scenery &scenery);

	/// Throws when players would miss something, and says in which scenes.
	Document make();

private:
	int frameOf(const std::string &scene) const;
	/// Does a part of the work, and writes down what is wrong with it: so one look finds the mistakes of all parts.
	void attempt(const std::string &part, const std::function<void()> &work);
	void drawScene(const std::string &label, const std::function<void(pugi::xml_node scene)> &draw);
	void drawScenes();
	void drawStart(pugi::xml_node start);
	void drawChallenge(pugi::xml_node drawing, int number);
	void drawAround();
	void drawCoins(pugi::xml_node around);
	void drawStrip(pugi::xml_node around);

	Sources &sources;
	const Words &words;
	const engine::Level &level;
	const Scenery &scenery;
	Document document;
	Pen pen;
	Clues clues;
	ThingArt things;
	InterfaceArt interface;
	RoomArt rooms;
	SurroundingsArt surroundings;
	CloseUpArt closeUps;
	WindowArt windows;
	std::vector<std::string> labels;
	pugi::xml_node gameMc;
	std::string mistakes;
};

}
