#pragma once

#include "movies/scenes/Clues.h"

namespace movies {

/// Across a room players see that there is something to read, but not what it says until they have been near.
enum class From { near, afar };

/// Draws the things that players meet, with the locks on them, the clues they carry and what lies in them.
///
/// What opens is drawn once: small in its room, large in its close-up. So the two can't differ, but for what it tells.
class ThingArt {
public:
	ThingArt(Pen &pen, Clues &clues, const engine::Level &level, const Scenery &scenery)
		: pen(pen), clues(clues), level(level), scenery(scenery)
	{
	}

	/// How faintly a piece shows where it is still to be found.
	static constexpr char missing[] = ".16";

	/// Draws the thing of a row, or what the item of an inner window holds.
	void draw(pugi::xml_node into, const engine::Row &row, const Rect &box, From from = From::near);
	/// Draws an item, which takes touches all over its box.
	void drawItem(pugi::xml_node into, int item, const Rect &box);
	/// Refers to a clip with one frame for each item. A small glass tells which of them open at a touch, if wanted.
	std::string itemsClip(const std::string &id, double size, bool tellsPapers = false);

private:
	ItemLook lookOf(const engine::Row &row) const;
	void drawStill(pugi::xml_node into, const engine::Row &row, const std::string &prop, From from);
	std::string openingClip(const engine::Row &row, const std::string &prop, From from);
	static void separate(pugi::xml_node drawing, const std::string &scene);
	void checkPlaces(pugi::xml_node drawing, const engine::Row &row, const std::string &prop);
	void fillPlaces(pugi::xml_node drawing, const engine::Row &row, const std::string &prop, From from);
	void drawClue(pugi::xml_node into, const engine::Row &row, pugi::xml_node place, From from);
	void drawLock(pugi::xml_node into, const engine::Row &row, const Rect &box);
	void drawSockets(pugi::xml_node into, const engine::Placement &placement, const Spot &spot, const Rect &box);
	void drawRewards(pugi::xml_node into, const engine::Row &row, const Rect &box, bool stand);
	void putDown(pugi::xml_node into, int item, const Rect &place, bool isAlone, double hidden);
	Rest restOf(int item);
	void drawPicture(pugi::xml_node into, int item, const Rect &box);
	void drawContent(pugi::xml_node into, const engine::Row &row, const Rect &box);
	void drawPieces(pugi::xml_node into, const engine::Row &row, const Rect &box);
	std::string itemPicture(int item);
	void drawTold(pugi::xml_node into, int item, const engine::Row &window, const Rect &box);
	bool isOtherHalf(int item);
	std::string dialClip(const std::string &family, int count);
	std::string buttonClip(const std::string &faces, int face);

	Pen &pen;
	Clues &clues;
	const engine::Level &level;
	const Scenery &scenery;
};

}
