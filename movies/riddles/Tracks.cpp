/*
 * Shows a way over all buttons as prints, some of them hidden under snow. tell starts with every
 * step in sight and tries drifts over blocks of two by two buttons, keeping one only if readings
 * still finds a single way. Search finds these ways by trying each continuation that prints and
 * drifts allow. draw then lays prints, snow and buttons over each other in that order.
 */
#include "movies/riddles/Tracks.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace movies {

namespace {

bool holds(const Answer &drift, int button)
{
	return std::ranges::count(drift, button) > 0;
}

bool isBelow(const Answer &drift, const Tracks::Step &step)
{
	return holds(drift, step.first) && holds(drift, step.second);
}

/// Follows the prints, and under the snow every way that they leave.
class Search {
public:
	Search(const Tracks::Told &told, const Lock &lock) : told(told), lock(lock) {}

	Answers ways()
	{
		goTo(told.first);
		return found;
	}

private:
	// Goes depth first: way holds the buttons touched so far, and each call takes its own off
	// again before it returns. A full way counts only if it ends at told.last.
	void goTo(int button)
	{
		lock.patience.spend();
		way.push_back(button);
		if (way.size() == lock.field.size()) {
			if (told.last == button)
				found.push_back(way);
		} else
			for (const int next : lock.field)
				if (std::ranges::count(way, next) == 0 && mayFollow(button, next))
					goTo(next);
		way.pop_back();
	}

	// A button with a visible print has just that one successor. From one without, the way may go
	// only to a button that no print leads to, and only if one drift covers both.
	bool mayFollow(int from, int to) const
	{
		const auto prints = std::ranges::find(told.prints, from, &Tracks::Step::first);
		if (prints != told.prints.end())
			return prints->second == to;
		return std::ranges::count(told.prints, to, &Tracks::Step::second) == 0 &&
			   std::ranges::any_of(told.drifts, [&](const Answer &drift) {
				   return isBelow(drift, {from, to});
			   });
	}

	const Tracks::Told &told;
	const Lock &lock;
	Answer way;
	Answers found;
};

}

Tracks::Told Tracks::tell(const Lock &lock) const
{
	Answer places = lock.field;
	Answer touched = lock.answer;
	// The sorted copies are equal only if the answer has each button of the field once. Search
	// relies on that, as it never visits a button twice.
	std::ranges::sort(places);
	std::ranges::sort(touched);
	if (places != touched)
		throw std::runtime_error("Not every button of " + lock.scene + " is touched once.");
	Told told = {.prints = {}, .drifts = {}, .first = lock.answer.front(), .last = lock.answer.back()};
	for (int index = 1; index < lock.length(); ++index)
		told.prints.emplace_back(lock.answer[index - 1], lock.answer[index]);

	// Snow falls wherever it hides something and yet leaves one way.
	for (int place = 0; place + lock.columns + 1 < int(lock.field.size()); ++place) {
		if (place % lock.columns == lock.columns - 1)
			continue;
		const Answer drift = {lock.field[place], lock.field[place + 1], lock.field[place + lock.columns],
			lock.field[place + lock.columns + 1]};
		const auto lies = [&](const Answer &other) {
			return std::ranges::any_of(other, [&](int button) { return holds(drift, button); });
		};
		if (std::ranges::any_of(told.drifts, lies))
			continue;
		// Tried on a copy, so a drift that hides fewer than two steps or allows a second way
		// leaves told as it was. The true way always fits its own prints and drifts, so a single
		// reading must be that one.
		Told snowed = told;
		snowed.drifts.push_back(drift);
		if (std::erase_if(snowed.prints, [&](const Step &step) { return isBelow(drift, step); }) > 1 &&
			readings(snowed, lock).size() == 1)
			told = snowed;
	}
	return told;
}

Answers Tracks::readings(const Told &told, const Lock &lock)
{
	return Search(told, lock).ways();
}

/// The outline of snow that fills a box, with soft bumps about as wide as said.
static std::string heapOf(const Rect &box, double bump)
{
	std::string outline = 'M' + number(box.x) + ' ' + number(box.y);
	const auto side = [&](double across, double down) {
		const double length = std::hypot(across, down);
		const int bumps = std::max(2, int(std::round(length / bump)));
		// Points to the left of the direction of travel. As the sides run clockwise, that is
		// outwards, and the heap swells beyond its box; run the other way round, it would be
		// dented.
		const Point out = {down / length * bump * 0.5, -across / length * bump * 0.5};
		for (int index = 0; index < bumps; ++index)
			outline += 'q' + number(across / bumps / 2 + out.x) + ' ' + number(down / bumps / 2 + out.y) + ' ' +
					   number(across / bumps) + ' ' + number(down / bumps);
	};
	side(box.width, 0);
	side(0, box.height);
	side(-box.width, 0);
	side(0, -box.height);
	return outline + 'z';
}

/// Sooty prints between two places, dotted as on a map. An arrowhead tells which way they go: on a phone soles are too
/// small for that, and the way back would fit the lock as well.
static void drawStep(const Sheet &sheet, Point from, Point to, double size)
{
	constexpr const char *soot = "#2a2038";
	// Dashes of length 0 with round caps show as dots.
	Pen::add(sheet.paper, "path",
		{{"d", 'M' + numbers(from) + 'L' + numbers(to)}, {"stroke", soot}, {"stroke-width", number(size * 0.08)},
			{"stroke-linecap", "round"}, {"stroke-dasharray", "0 " + number(size * 0.145)}});
	Pen::arrowhead(sheet.paper, from, to, 0.5, soot, size / 62);
}

/// The roofs fill the sheet, so chimneys may stand further apart one way than the other.
void Tracks::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const int columns = sheet.lock.columns;
	const int rows = int(sheet.lock.field.size()) / columns;
	const double down = sheet.height / rows;
	const double across = std::min(Sheet::width / columns, down * 2.4);
	const double size = std::min(across, down);
	const auto middle = [&](int button) {
		const int place = sheet.lock.placeOf(button);
		return Point{
			Sheet::width / 2 + across * (place % columns + 0.5 - columns / 2.0), down * (place / columns + 0.5)};
	};
	for (const auto &[from, to] : told.prints)
		drawStep(sheet, middle(from), middle(to), size);
	for (const Answer &drift : told.drifts) {
		// tell puts the upper left button first in each drift, so the snow reaches from its middle
		// to that of the lower right one, plus a rim.
		const Point corner = middle(drift.front());
		const double rim = size * 0.05;
		const Rect snow = {corner.x - rim, corner.y - rim, across + rim * 2, down + rim * 2};
		const std::string outline = heapOf(snow, size * 0.3);
		Pen::add(
			sheet.paper, "path", {{"d", outline}, {"transform", translate({0, size * 0.05})}, {"fill", "#8ca8d8"}});
		Pen::add(sheet.paper, "path", {{"d", outline}, {"fill", "#fff"}});
		for (const Point &at : {Point{-0.9, -0.06}, {-0.02, 0.12}, {0.86, -0.1}})
			sheet.put(sheet.paper, flake,
				square(size * 0.26, {snow.middle().x + at.x * across * 0.24, snow.middle().y + at.y * down}));
	}
	for (const int button : sheet.lock.field)
		sheet.put(sheet.paper, mark, square(size * 0.62, middle(button)));
	const auto beside = [&](int button) { return Point{middle(button).x + size * 0.46, middle(button).y}; };
	sheet.put(sheet.paper, start, square(size * 0.7, beside(told.first)));
	sheet.put(sheet.paper, goal, square(size * 0.84, beside(told.last)));
}

}
