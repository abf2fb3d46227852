/*
 * Finds what a clue tells and draws it: the answer of the lock that names the clue, or the solved
 * board of a challenge that waits for it. Drawing goes from the clue to its lock, then to the
 * share of the answer that falls to this clue. A clue that no lock and no challenge names draws
 * nothing.
 */
#include "movies/Clues.h"

#include "movies/boards/BoardArt.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

static bool isToldBy(const engine::Row &lock, const std::string &clue)
{
	return std::ranges::count(lock.tellingClues(), clue) > 0;
}

/// The lock whose answer a clue tells; null where it tells none.
const engine::Row *Clues::lockFor(const std::string &clue) const
{
	// The search goes on after the first hit, since a second lock told by the same clue is a
	// mistake in the table that has to stop the work.
	const engine::Row *lock = nullptr;
	for (const engine::Row &row : level.rows)
		if (isToldBy(row, clue)) {
			if (lock)
				throw std::runtime_error(clue + " would tell two answers at once, those of " + lock->scene + " and " +
										 row.scene + ". Say by which clues one of them is told.");
			lock = &row;
		}
	return lock;
}

bool Clues::tells(const std::string &clue) const
{
	return !clue.empty() && (lockFor(clue) || level.challenge61.clue == clue || level.challenge62.clue == clue);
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
	const engine::Row *lock = lockFor(clue);
	if (!lock)
		return;
	// Pieces of all the lock's clues are counted in one row, and this clue's part starts where
	// those before it end. With clues of 3, 1 and 2 pieces, the second gets part 3 out of 6 parts.
	Share share = {0, 0, piece, pieces};
	for (const std::string &other : lock->tellingClues()) {
		if (other == clue)
			share.part = share.parts;
		share.parts += piecesOf(other);
	}
	answers.draw(into, *lock, box, share);
}

/// How many things tell a clue together.
int Clues::piecesOf(const std::string &clue) const
{
	const auto row =
		std::ranges::find_if(level.rows, [&](const engine::Row &row) { return level.clueOf(row) == clue; });
	if (row == level.rows.end())
		return 1;
	const auto *collection = std::get_if<engine::Collection>(&row->mechanism);
	const auto *found = std::get_if<engine::TapTrigger>(&row->mechanism);
	// An empty list still counts as 1, so its clue keeps a place in the answer.
	return std::max(1, int(collection ? collection->items.size() : found ? found->pieces.size() : 1));
}

void Clues::drawSign(pugi::xml_node into, const std::string &clue, const Rect &box, bool isPart)
{
	std::string faces;
	if (const engine::Row *lock = lockFor(clue))
		faces = scenery.spot(lock->scene).faces;
	for (int challenge : {61, 62})
		if (!clue.empty() && level.challenge(challenge).clue == clue)
			faces = scenery.board(challenge).faces;
	// Faces of a challenge's board have replaced those of a lock by now; without either there is
	// no sign to draw.
	if (faces.empty())
		return;
	if (isPart && pen.isCounted(faces))
		AnswerArt::drawFromAfar(into, box);
	else
		pen.face(into, faces, 1, box);
}

void Clues::drawGoal(pugi::xml_node into, int challenge, const Rect &box)
{
	movies::drawGoal(pen, into, level.challenge(challenge).board, scenery.board(challenge), box);
}

}
