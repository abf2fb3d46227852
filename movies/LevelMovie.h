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

	/// Throws when players would miss something, and says in which scene.
	Document make();

private:
	int frameOf(const std::string &scene) const;
	/// Where that scene is to be drawn.
	pugi::xml_node scene(const std::string &label);
	void drawScenes();
	void drawStart();
	void drawChallenge(int number);
	void drawAround();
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
	CloseUpArt closeUps;
	WindowArt windows;
	std::vector<std::string> labels;
	/// The scene that is being drawn.
	std::string current = "its table";
	pugi::xml_node gameMc;
};

}
