#pragma once

#include "engine/Level.h"
#include "movies/Pen.h"
#include "movies/Scenery.h"

namespace movies {

/// Draws what a player has to know, from the answer of the lock that it opens and in the lock's own faces.
class Clues {
public:
	Clues(Pen &pen, const engine::Level &level, const Scenery &scenery) : pen(pen), level(level), scenery(scenery) {}

	/// All that the clue tells about the things that need it.
	void draw(pugi::xml_node into, const std::string &clue, const Box &box);
	/// One of several pieces that only together tell everything.
	void drawPiece(pugi::xml_node into, const std::string &clue, int piece, int pieces, const Box &box);
	/// What a row's hint button shows.
	void drawAnswer(pugi::xml_node into, const engine::Row &lock, const Box &box);
	void drawGoal(pugi::xml_node into, int challenge, const Box &box);

private:
	void drawFaces(
		pugi::xml_node into, const std::string &faces, const std::vector<int> &shown, int columns, const Box &box);
	void drawOrder(pugi::xml_node into, const std::string &faces, const std::vector<int> &order, const Box &box);
	void drawCounts(pugi::xml_node into, const std::string &faces, const std::vector<int> &order, const Box &box);
	void drawPart(pugi::xml_node into, const engine::Row &lock, int part, int parts, const Box &box);
	static void drawStroke(pugi::xml_node into, const engine::StrokePath &path, const BoardLook &look);
	const engine::Row *needing(const std::string &clue) const;

	Pen &pen;
	const engine::Level &level;
	const Scenery &scenery;
};

/// How many columns show so many things best in a box of that shape.
int columnsFor(int count, const Box &box);
/// The box of one of them, counted from 0.
Box cellOf(int index, int count, int columns, const Box &box);

/// The pairs of cells between which a board has a track, counted from 1.
std::vector<std::pair<int, int>> tracksOf(const engine::CellBoard &board);
/// Whether a sequence is told by how often each button is pressed, one after the other.
bool isCounting(const std::vector<int> &order);

}
