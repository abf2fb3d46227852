#pragma once

#include "engine/Level.h"
#include "movies/Pen.h"
#include "movies/Scenery.h"

namespace movies {

/// Draws what a player has to know, from the answer of the lock that it opens and in the lock's own faces.
class Clues {
public:
	Clues(Pen &pen, const engine::Level &level, const Scenery &scenery) : pen(pen), level(level), scenery(scenery) {}

	/// Whether a lock or a challenge waits for it.
	bool tells(const std::string &clue) const;
	/// All that the clue tells about the things that need it.
	void draw(pugi::xml_node into, const std::string &clue, const Rect &box);
	/// One of several pieces that only together tell everything.
	void drawPiece(pugi::xml_node into, const std::string &clue, int piece, int pieces, const Rect &box);
	/// What a row's hint button shows.
	void drawAnswer(pugi::xml_node into, const engine::Row &lock, const Rect &box);
	/// What a challenge's board looks like when it is solved.
	void drawGoal(pugi::xml_node into, int challenge, const Rect &box);

private:
	void drawOrder(pugi::xml_node into, const std::string &faces, const std::vector<int> &order, const Rect &box);
	void drawCounts(pugi::xml_node into, const std::string &faces, const std::vector<int> &order, const Rect &box);
	void drawPart(pugi::xml_node into, const engine::Row &lock, int part, int parts, const Rect &box);
	const engine::Row *needing(const std::string &clue) const;

	Pen &pen;
	const engine::Level &level;
	const Scenery &scenery;
};

}
