#pragma once

#include "engine/Level.h"
#include "movies/drawing/Pen.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

struct Range;

/// What one clue tells of an answer, of which each thing tells an equal part: one part, or on several pieces that lie
/// together as many.
struct Share {
	/// The first of its parts.
	int part = 0;
	int parts = 1;
	int piece = 0;
	int pieces = 1;
};

/// Draws the answers of locks in the locks' own faces. One sees at first sight what to do:
///
/// - dials as they stand on the lock;
/// - buttons without faces as the way that a finger takes over them, stroke by stroke.
///
/// In which order buttons with faces are pressed is told by riddles alone.
///
/// What another clue tells is an empty frame. So half a clue says that it is half, and which half.
class AnswerArt {
public:
	AnswerArt(Pen &pen, const Scenery &scenery) : pen(pen), scenery(scenery) {}

	void draw(pugi::xml_node into, const engine::Row &lock, const Rect &box, const Share &share = {});

private:
	struct Signs;
	struct Page;
	static Page layOut(const Signs &signs, const Range &told, const Share &share, Rect box);
	static void drawGap(pugi::xml_node into, const Rect &box);
	static void drawArrow(pugi::xml_node into, const Rect &place);

	Signs signsOf(const engine::Row &lock, const Share &share);
	Signs faceSigns(const std::vector<int> &faces, const Spot &spot, const Share &share);
	Signs strokeSigns(const engine::SequenceLock &lock, const Spot &spot);

	Pen &pen;
	const Scenery &scenery;
};

}
