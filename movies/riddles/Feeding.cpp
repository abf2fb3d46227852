/*
 * Lines up the answer backwards on a slope, so that the first press is nearest to the mouth at the
 * right, each thing over a bearer of its own.
 */
#include "movies/riddles/Feeding.h"

namespace movies {

Feeding::Told Feeding::tell(const Lock &lock) const
{
	return {lock.answer.rbegin(), lock.answer.rend()};
}

void Feeding::draw(const Sheet &sheet, const Told &told) const
{
	constexpr double slopeWidth = 740;
	sheet.backdrop(backdrop);
	const double step = slopeWidth / double(told.size());
	for (std::size_t index = 0; index < told.size(); ++index) {
		const double middle = step * (double(index) + 0.5);
		// With 5 things the first middle is 74, so its ground is 564 - 13.2 = 550.8 at the usual
		// height.
		const double ground = sheet.height * (564 - 132 * middle / slopeWidth) / Sheet::usualHeight;
		const Rect walking = {middle - step / 2, ground - step, step, step};
		sheet.face(sheet.paper, told[index], square(step * 0.9, {middle, walking.y - step * 0.3}));
		sheet.put(sheet.paper, bearer, walking);
	}
}

}
