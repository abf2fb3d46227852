#pragma once

#include "movies/Clues.h"
#include "movies/Words.h"

namespace movies {

/// Makes a level's movie from its table and its scenery.
///
/// Every name and frame that the table needs comes from here, so a movie can't lack a dial or a reward, and a thing
/// looks the same in its room and in its close-up.
class LevelMovie {
public:
	LevelMovie(Sources &sources, const Words &words, const engine::Level &level, const Scenery &scenery);

	Document make();

private:
	int frameOf(const std::string &scene) const;
	pugi::xml_node scene(const std::string &label);

	void drawStart();
	/// All that a level shows before anybody has made it.
	void drawSoon();
	void drawRoom(const Room &room);
	std::vector<const engine::Row *> fromBackToFront(const Room &room) const;
	void drawCloseUp(const engine::Row &row);
	void drawWindow(const engine::Row &row);
	void layPiecesTogether(pugi::xml_node into, const engine::Row &row, const std::string &prop, int count);
	void layOnTray(pugi::xml_node into, const engine::Row &row, const std::vector<int> &items);
	void drawChallenge(int number);
	void drawAround();
	void drawStrip(pugi::xml_node around);

	/// The thing itself, in a room or in its close-up.
	void drawThing(pugi::xml_node into, const engine::Row &row, const Box &box);
	/// The library clip of something that opens.
	std::string openingClip(const engine::Row &row, const std::string &prop);
	void fillPlaces(pugi::xml_node drawing, const engine::Row &row);
	void drawLock(pugi::xml_node into, const engine::Row &row, const Box &box);
	void drawRewards(pugi::xml_node into, const engine::Row &row, const Box &box);
	void drawPieces(pugi::xml_node into, const engine::Row &row, const Box &box);
	static void drawGauge(pugi::xml_node into, int frames);
	void drawHint(pugi::xml_node into, const engine::Row &row, const Box &card);
	pugi::xml_node addHint(pugi::xml_node into);
	std::string dialClip(const std::string &faces);
	std::string buttonClip(const std::string &faces, int face);
	std::string itemsClip(const std::string &id, double size);
	void putItem(pugi::xml_node into, int item, const Box &box);
	void checkHotspots(const Room &room, const std::vector<std::pair<std::string, Box>> &hotspots) const;

	Sources &sources;
	const Words &words;
	const engine::Level &level;
	const Scenery &scenery;
	Document document;
	Pen pen;
	Clues clues;
	std::vector<std::string> labels;
	pugi::xml_node gameMc;
};

}
