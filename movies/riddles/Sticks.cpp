#include "movies/riddles/Sticks.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace movies {

namespace {

/// Where a stick lies: its upper and its lower end, from left to right, where a dial is 100 high and its middle is 0.
struct Lying {
	double upper = 0;
	double lower = 0;

	bool isFalling() const { return upper < lower; }
	bool operator==(const Lying &) const = default;
};

/// From left to right, around the middle.
std::vector<Lying> sticksOf(int number)
{
	static const std::array<std::string, 13> written = {
		"", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X", "XI", "XII"};
	constexpr double upright = 16;
	constexpr double broad = 44;
	constexpr double gap = 7;
	std::vector<Lying> sticks;
	double left = 0;
	for (const char sign : written.at(number)) {
		const double right = left + (sign == 'I' ? upright : broad);
		const double middle = (left + right) / 2;
		if (sign == 'I')
			sticks.push_back({middle, middle});
		else if (sign == 'V')
			sticks.insert(sticks.end(), {{left, middle}, {right, middle}});
		else
			sticks.insert(sticks.end(), {{left, right}, {right, left}});
		left = right + gap;
	}
	const double middle = (left - gap) / 2;
	for (Lying &stick : sticks)
		stick = {stick.upper - middle, stick.lower - middle};
	return sticks;
}

/// What one of the two sheets has of a number.
std::vector<Lying> seenOf(int number, bool areFalling)
{
	std::vector<Lying> sticks = sticksOf(number);
	std::erase_if(sticks, [&](const Lying &stick) { return stick.isFalling() != areFalling; });
	return sticks;
}

}

static void drawSticks(const Sheet &sheet, pugi::xml_node into, const std::string &stick,
	const std::vector<Lying> &sticks, const Rect &dial)
{
	const double size = std::min(dial.width, dial.height) * 0.8;
	for (const auto &[upper, lower] : sticks) {
		constexpr double high = 80;
		const double lean = std::atan2(upper - lower, high) * 180 / std::numbers::pi;
		const Point middle = dial.middle();
		const pugi::xml_node lying = Pen::add(into, "g",
			{{"transform", translate({middle.x + (upper + lower) / 2 * size / 100, middle.y}, size / 100) + " rotate(" +
							   number(lean) + ')'}});
		sheet.put(lying, stick, square(std::hypot(upper - lower, high)));
	}
}

/// They lie on the dials of the lock, which are the same on both sheets. Each sheet is a pane of ice, which one can
/// look through.
void Sticks::draw(const Sheet &sheet, const Told &told) const
{
	if (sheet.parts != 2)
		throw std::runtime_error("The sticks of " + sheet.lock.scene + " lie on two things.");
	const bool areFalling = sheet.part == 0;
	const Rect pane = shrunk(sheet.whole(), 0.95);
	Pen::rectangle(sheet.paper, pane,
		{{"rx", "30"}, {"fill", "#bfe0ea"}, {"fill-opacity", ".8"}, {"stroke", "#5c9cb4"}, {"stroke-width", "6"}});
	const std::vector<Rect> dials = sheet.emptyDials(sheet.paper, shrunk(pane, 0.92));
	for (std::size_t place = 0; place < dials.size(); ++place)
		drawSticks(sheet, sheet.paper, stick, seenOf(told[place], areFalling), dials[place]);
}

/// One pane, and another one, and both on each other: there they make an eleven, which says how two of them cross.
void Sticks::drawPlate(const Sheet &plate) const
{
	constexpr int example = 11;
	constexpr char ink[] = "#c2591f";
	const double side = plate.height * 0.84;
	const double step = (Sheet::width - side * 1.2) / 2;
	const auto drawPane = [&](int place, const std::vector<Lying> &sticks) {
		const Rect pane = square(side, {side * 0.6 + step * place, plate.height / 2});
		Pen::rectangle(plate.paper, pane,
			{{"rx", number(side * 0.14)}, {"fill", "#d4ecf2"}, {"stroke", "#5c9cb4"}, {"stroke-width", "7"}});
		drawSticks(plate, plate.paper, stick, sticks, pane);
	};
	drawPane(0, seenOf(example, true));
	drawPane(1, seenOf(example, false));
	drawPane(2, sticksOf(example));
	const double arm = side * 0.17;
	const Point plus = {side * 0.6 + step * 0.5, plate.height / 2};
	Pen::line(plate.paper, {plus.x - arm, plus.y}, {plus.x + arm, plus.y}, ink, arm * 0.5);
	Pen::line(plate.paper, {plus.x, plus.y - arm}, {plus.x, plus.y + arm}, ink, arm * 0.5);
	for (const double y : {-0.45, 0.45})
		Pen::line(plate.paper, {plus.x + step - arm, plus.y + y * arm}, {plus.x + step + arm, plus.y + y * arm}, ink,
			arm * 0.5);
}

}
