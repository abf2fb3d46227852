#pragma once

#include "movies/ThingArt.h"
#include "movies/Words.h"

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
	void drawScenes();
	/// A drawing that all levels with the same interface share.
	pugi::xml_node shared(const std::string &file);
	int frameOf(const std::string &scene) const;
	pugi::xml_node scene(const std::string &label);

	std::string pictureOf(const Room &room);
	void drawStart();

	void drawRoom(const Room &room);
	std::vector<const engine::Row *> fromBackToFront(const Room &room) const;
	Rect standing(const std::string &prop, double x, double y, double height);
	Rect placeInRoom(const engine::Row &row);
	Rect placeOf(const Decor &decor);
	void checkHotspots(const std::vector<const engine::Row *> &rows);
	void drawDecor(pugi::xml_node into, const Decor &decor);
	void drawThing(pugi::xml_node into, const engine::Row &row, const Rect &box, From from);
	void drawWays(pugi::xml_node into, const Room &room);

	Rect drawInPlace(pugi::xml_node into, const engine::Row &row);
	void drawExit(const engine::Row &row);
	void drawCloseUp(const engine::Row &row);
	bool standsOnTheFloor(const engine::Row &row);
	void drawSurroundings(pugi::xml_node into, const engine::Row &row, const Rect &box);
	Rect closeUpOf(const engine::Row &row);
	void drawHint(pugi::xml_node into, const engine::Row &row, const Rect &thing);
	pugi::xml_node addHint(pugi::xml_node into, const Rect &card);
	pugi::xml_node addControl(pugi::xml_node into, const char *name);

	void drawWindow(const engine::Row &row);
	void layPiecesTogether(
		pugi::xml_node into, const engine::Row &row, const std::string &prop, const std::vector<int> &items);
	void layOnTray(pugi::xml_node into, const engine::Row &row, const std::vector<int> &items);
	void drawChallenge(int number);

	void drawAround();
	void drawStrip(pugi::xml_node around);

	Sources &sources;
	const Words &words;
	const engine::Level &level;
	const Scenery &scenery;
	Document document;
	Pen pen;
	AnswerArt answers;
	Clues clues;
	ThingArt things;
	std::vector<std::string> labels;
	/// The scene that is being drawn.
	std::string current = "its table";
	pugi::xml_node gameMc;
};

}
