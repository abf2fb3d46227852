#pragma once

#include "movies/scenes/AnswerArt.h"

#include <map>

namespace movies {

/// Draws what a player has to know, wherever it is told: it finds out what waits for a clue.
class Clues {
public:
	/// How much room the plate of a lock takes above its dials at most, measured by their width.
	static constexpr double roomForPlate = 0.19;

	Clues(Pen &pen, const engine::Level &level, const Scenery &scenery);

	/// All are made before anything is drawn. Throws where players could come to another answer than the lock's own.
	void make(const Riddle &riddle);

	/// Whether a lock or a challenge waits for it.
	bool isAwaited(const std::string &clue) const;
	/// All that the clue tells about what waits for it.
	void draw(pugi::xml_node into, const std::string &clue, const Rect &box);
	/// The same, or a piece of it, from across the room or on an item: a lock listens only to those who have looked
	/// closely, so nobody can read it there.
	void drawUnread(pugi::xml_node into, const std::string &clue, const Rect &box, int piece = 0, int pieces = 1);
	/// One of several pieces that only together tell everything.
	void drawPiece(pugi::xml_node into, const std::string &clue, int piece, int pieces, const Rect &box);
	/// At which place each of several pieces lies that tell the clue together.
	std::vector<int> placesOf(const std::string &clue, int pieces) const;
	/// A thing that only makes the room a place, with what it gives away of a lock.
	void drawDecor(pugi::xml_node into, const Decor &decor);
	/// The same behind a thing that is seen from near, where nobody plays with it.
	void drawBehind(pugi::xml_node into, const Decor &decor);
	/// The same as it is seen in its room, so that players know where to look for it.
	void drawView(pugi::xml_node into, const Decor &decor, const Rect &box);
	/// A sign of what waits for the clue: the first of its faces, whatever the answer is.
	void drawSign(pugi::xml_node into, const std::string &clue, const Rect &box);
	/// What the hint button of a lock shows: all clues that tell its answer, side by side as they were found.
	void drawHint(pugi::xml_node into, const engine::Row &lock, const Rect &box);
	/// What the lock itself says of its riddle, where its drawing has a place for that, or above its dials or buttons.
	void drawPlate(pugi::xml_node into, const engine::Row &lock, const Rect &plate);
	void drawPlateAbove(pugi::xml_node into, const engine::Row &lock, const Rect &dials);
	/// What a challenge's board looks like when it is solved.
	void drawGoal(pugi::xml_node into, int challenge, const Rect &box);

private:
	const engine::Row *lockFor(const std::string &clue) const;
	int piecesOf(const std::string &clue) const;
	std::vector<int> placesFor(const engine::Row &lock, int pieces) const;
	const Decor *lastPartOf(const engine::Row &lock) const;
	Share shareOf(const engine::Row &lock, const std::string &clue) const;
	void drawShare(pugi::xml_node into, const engine::Row &lock, const Share &share, const Rect &box);

	Pen &pen;
	const engine::Level &level;
	const Scenery &scenery;
	AnswerArt answers;
	/// By the scenes of their locks.
	std::map<std::string, std::pair<Lock, Draw>> riddles;
};

}
