/*
 * Shows the lock set to its answer, cut in the middle, with its halves swapped. The answer is
 * passed on as it is, once the dials are known to form one row of even length.
 */
#include "movies/riddles/Sawn.h"

#include <stdexcept>

namespace movies {

Sawn::Told Sawn::tell(const Lock &lock) const
{
	if (!lock.hasDials || lock.columns < lock.length() || lock.length() % 2 != 0)
		throw std::runtime_error(lock.scene + " has no single row of dials that could be sawn in half.");
	return lock.answer;
}

/// Each half is the whole thing, cut off at the seam and moved over to the other side.
void Sawn::draw(const Sheet &sheet, const Told &told) const
{
	constexpr double gap = 36;
	sheet.backdrop(backdrop);
	const Rect box = {gap, sheet.height * 0.03, Sheet::width - 2 * gap, sheet.height * 0.94};
	const double seam = Sheet::width / 2;
	for (const int side : {-1, 1}) {
		const pugi::xml_node moved =
			Pen::add(sheet.paper, "g", {{"transform", translate({-side * (seam - gap / 2), 0})}});
		// The box reaches from 36 to 964. Its left half, 36 to 500, moves by 482 to 518 to 982,
		// and its right half to 18 to 482, which leaves a gap of 36 between them.
		const Rect kept = {side < 0 ? 0 : seam, 0, seam, sheet.height};
		const pugi::xml_node half = Pen::add(moved, "g", {{"clip-path", sheet.clip(kept, 0)}});
		const std::vector<Rect> dials = sheet.drawLock(half, box);
		for (std::size_t dial = 0; dial < dials.size(); ++dial)
			if ((dials[dial].middle().x < seam) == (side < 0))
				sheet.face(half, told[dial], shrunk(dials[dial], 0.8));
	}
}

}
