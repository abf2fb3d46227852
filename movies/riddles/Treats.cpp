#include "movies/riddles/Treats.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// Who likes what stands in an order that tells nothing.
Treats::Told Treats::tell(const Lock &lock) const
{
	return Loads{}.tell(lock);
}

/// Each has its treat right before its nose.
void Treats::drawLikes(const Sheet &sheet) const
{
	std::vector<int> faces = sheet.lock.faces;
	Chance(sheet.lock.scene).mix(faces);
	const double width = Sheet::width / double(faces.size());
	const double face = std::min(width * 0.9, sheet.height * 0.56);
	const double treat = std::min(width * 0.8, sheet.height * 0.48);
	for (double x = width / 2; const int who : faces) {
		sheet.face(sheet.paper, who, square(face, {x, face / 2}));
		sheet.picture(sheet.paper, pictures, who, square(treat, {x, sheet.height - treat / 2}));
		x += width;
	}
}

/// They lie in lines of two or three, so that they are quickly counted, and leave room at the sides: for the arrow to
/// the next ones, and because shields grow narrow.
void Treats::draw(const Sheet &sheet, const Told &told) const
{
	if (sheet.parts == 1)
		throw std::runtime_error("Who likes the treats of " + sheet.lock.scene + " is seen in no room.");
	if (sheet.part == sheet.parts - 1)
		return drawLikes(sheet);
	sheet.backdrop(backdrop);
	const int count = int(told.size());
	const std::vector<int> own = sheet.withoutLastPart().ownOf(count);
	const double width = Sheet::width / double(own.size());
	const int most = std::ranges::max(told, {}, &Runs::value_type::second).second;
	const auto sizeWith = [&](int inLine) {
		return std::min(width * 0.72 / inLine, sheet.height / largestShare(most, inLine));
	};
	const int inLine = sizeWith(2) > sizeWith(3) ? 2 : 3;
	const double size = sizeWith(inLine);
	for (double left = 0; const int run : own) {
		const auto &[treat, times] = told[run];
		for (int thing = 0; thing < times; ++thing) {
			const Point steps = fromMiddle(thing, times, inLine);
			const Point at = {left + width * 0.46 + steps.x * size, sheet.height / 2 + steps.y * size};
			sheet.picture(sheet.paper, pictures, treat, square(size * 0.94, at));
		}
		left += width;
		if (run + 1 < count)
			Pen::arrowhead(sheet.paper, {left - width * 0.04, sheet.height / 2}, {left, sheet.height / 2}, 0, "#c2591f",
				width / 190);
	}
}

}
