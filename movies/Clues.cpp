#include "movies/Clues.h"

#include "movies/boards/BoardArt.h"

#include <algorithm>

namespace movies {

const engine::Row *Clues::needing(const std::string &clue) const
{
	for (const engine::Row &row : level.rows)
		if (std::find(row.clues.begin(), row.clues.end(), clue) != row.clues.end())
			return &row;
	return nullptr;
}

bool Clues::tells(const std::string &clue) const
{
	return !clue.empty() && (needing(clue) || level.challenge61.clue == clue || level.challenge62.clue == clue);
}

/// What the clue tells of an answer.
static Share shareOf(const engine::Row &lock, const std::string &clue)
{
	const std::vector<std::string> &all = lock.clues;
	return {.part = int(std::ranges::find(all, clue) - all.begin()), .parts = int(all.size())};
}

void Clues::draw(pugi::xml_node into, const std::string &clue, const Rect &box)
{
	drawPiece(into, clue, 0, 1, box);
	for (int challenge : {61, 62})
		if (!clue.empty() && level.challenge(challenge).clue == clue)
			drawGoal(into, challenge, box);
}

void Clues::drawPiece(pugi::xml_node into, const std::string &clue, int piece, int pieces, const Rect &box)
{
	const engine::Row *lock = needing(clue);
	if (!lock)
		return;
	Share share = shareOf(*lock, clue);
	share.piece = piece;
	share.pieces = pieces;
	answers.draw(into, *lock, box, share);
}

void Clues::drawGoal(pugi::xml_node into, int challenge, const Rect &box)
{
	movies::drawGoal(pen, into, level.challenge(challenge).board, scenery.board(challenge), box);
}

}
