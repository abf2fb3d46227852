/*
 * Draws an order that reads the same from both ends as a round trip. tell checks the symmetry and
 * keeps the first half only. draw sets that half on posts inside a closed road, so both lanes pass
 * the same posts, and doubles their number again for the row of buttons.
 */
#include "movies/riddles/ThereAndBack.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

ThereAndBack::Told ThereAndBack::tell(const Lock &lock) const
{
	const int half = lock.length() / 2;
	// Compares the first half with the answer read from its end: 1 2 3 3 2 1 passes with half = 3.
	// An odd length is refused, as its middle button would be passed only once.
	if (lock.length() % 2 || !std::equal(lock.answer.begin(), lock.answer.begin() + half, lock.answer.rbegin()))
		throw std::runtime_error("The order of " + lock.scene + " doesn't come back the way it went.");
	return {lock.answer.begin(), lock.answer.begin() + half};
}

void ThereAndBack::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const int posts = int(told.size());
	const double middle = sheet.height * 0.55;
	const double bend = std::min(sheet.height * 0.2, 180.0);
	const double ends = std::min(bend * 1.25, 200.0);
	const double left = bend * 1.25;
	const double right = Sheet::width - bend * 1.25;
	// An arc of radius bend between two points 2 * bend apart is a half circle. The last flag
	// makes it turn clockwise, which suits both ends of the road.
	const std::string round = 'A' + number(bend) + ' ' + number(bend) + " 0 0 1 ";
	const std::string start = number(left) + ' ' + number(middle - bend);
	const std::string way = 'M' + start + 'H' + number(right) + round + number(right) + ' ' + number(middle + bend) +
							'H' + number(left) + round + start + 'Z';
	for (const auto &[colour, width] : {std::pair<std::string, double>{road, bend * 0.34}, {"#f4f9ff", bend * 0.2}})
		Pen::add(
			sheet.paper, "path", {{"d", way}, {"fill", "none"}, {"stroke", colour}, {"stroke-width", number(width)}});

	// The posts share the stretch from ends to right - ends / 2, where the picture at the turn
	// begins.
	const double pitch = (right - ends * 1.5) / posts;
	const double size = std::min(pitch * 0.94, bend * 1.3);
	for (int post = 0; post < posts; ++post) {
		const Point at = {ends + pitch * (post + 0.5), middle};
		Pen::dot(sheet.paper, at, size / 2, "#8a5430");
		Pen::dot(sheet.paper, at, size * 0.45, "#fffaf0");
		sheet.face(sheet.paper, told[post], square(size * 0.78, at));
		// The sledge itself shows where it sets out.
		if (post > 1)
			Pen::arrowhead(sheet.paper, {at.x, middle - bend}, {at.x + 1, middle - bend}, 0, "#c2591f", 1.8);
		Pen::arrowhead(sheet.paper, {at.x, middle + bend}, {at.x - 1, middle + bend}, 0, "#c2591f", 1.8);
	}
	sheet.put(sheet.paper, turn, square(ends, {right, middle}));
	sheet.put(sheet.paper, home, square(ends, {ends * 0.52, middle}));
	const double length = std::min(pitch * 2.3, bend * 2.2);
	const double high = length * sheet.heightOf(driver);
	sheet.put(sheet.paper, driver, {left * 0.8, middle - bend - high * 0.9, length, high});

	// One empty button for each press.
	const double row = sheet.height * 0.91;
	// One step more than there are presses keeps the outer buttons a whole step from the edges:
	// three posts give six buttons and seven steps.
	const double step = Sheet::width / (posts * 2 + 1);
	const double button = std::min(step * 0.7, sheet.height * 0.12);
	for (int press = 1; press <= posts * 2; ++press) {
		const Point at = {step * press, row};
		Pen::add(sheet.paper, "use", {{"href", "#locks-button-up"}, {"transform", translate(at, button / 100)}});
		if (press > 1)
			Pen::arrowhead(sheet.paper, {at.x - step / 2, row}, {at.x, row}, 0, "#c2591f");
	}
}

}
