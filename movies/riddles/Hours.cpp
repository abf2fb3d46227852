/*
 * Draws a message in signs and the clock that explains them. Key pairs each sign with a face of
 * the lock, whose number is taken as an hour. The last part gets the clock, and the parts before
 * it share one letter, each showing its own stretch.
 */
#include "movies/riddles/Hours.h"

#include "movies/riddles/InOrder.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace movies {

void Hours::drawClock(const Sheet &sheet, const Told &told) const
{
	constexpr int hours = 12;
	const Point middle = sheet.whole().middle();
	const double radius = std::min(sheet.width, sheet.height) / 2;
	Pen::dot(sheet.paper, middle, radius, "#fff6de");
	Pen::dot(sheet.paper, middle, radius * 0.55, "#f2dcae");
	for (int hour = 1; hour <= hours; ++hour) {
		// Angles start at the right and grow clockwise, as y points down. The quarter turn taken
		// off puts 12 at the top, and 3 at angle 0.
		const double angle = 2 * std::numbers::pi * hour / hours - std::numbers::pi / 2;
		const Point at = {middle.x + std::cos(angle) * radius * 0.78, middle.y + std::sin(angle) * radius * 0.78};
		// An hour that has no pair keeps its number. A pair whose sign is 0 has lost it, and gets
		// the drawing of what is left there.
		const auto painted = std::ranges::find(told.key, hour, &std::pair<int, int>::second);
		if (painted == told.key.end())
			sheet.face(sheet.paper, hour, square(radius * 0.3, at));
		else if (painted->first)
			sheet.picture(sheet.paper, signs, painted->first, square(radius * 0.4, at));
		else
			sheet.put(sheet.paper, gone, square(radius * 0.46, at));
	}
	Pen::line(sheet.paper, middle, {middle.x, middle.y - radius * 0.5}, "#3c2430", radius * 0.045);
	// This hand points about 30 degrees right of the upright one, so the clock stands at one.
	Pen::line(sheet.paper, middle, {middle.x + radius * 0.17, middle.y - radius * 0.29}, "#3c2430", radius * 0.07);
	Pen::dot(sheet.paper, middle, radius * 0.07, "#3c2430");
}

void Hours::drawLetter(const Sheet &sheet, const Told &told) const
{
	const int papers = sheet.parts - 1;
	// The letter is as wide as all its papers and is pushed left by those before this one. Of two
	// papers, the second starts at minus one width, and the clip cuts off the rest.
	const Rect letter = {-sheet.width * sheet.part, 0, sheet.width * papers, sheet.height};
	const pugi::xml_node own = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(sheet.whole(), 8)}});
	const std::vector<Rect> places = placesInOrder(sheet, shrunk(letter, 0.96));
	for (std::size_t index = 0; index < places.size(); ++index) {
		const Rect card = shrunk(places[index], 0.84);
		Pen::rectangle(own, card,
			{{"rx", number(card.width * 0.14)}, {"fill", "#f6e8c4"}, {"stroke", "#8a6a3a"},
				{"stroke-width", number(card.width * 0.04)}});
		sheet.picture(own, signs, told.message[index], shrunk(card, 0.78));
	}
	leadOn(sheet.lock, own, places);
}

void Hours::draw(const Sheet &sheet, const Told &told) const
{
	// A single part would count as the last one and get the clock, with no letter to read by it.
	if (sheet.parts == 1)
		throw std::runtime_error(
			"The clock that tells how to read the clue of " + sheet.lock.scene + " is in no room.");
	if (sheet.part == sheet.parts - 1)
		drawClock(sheet, told);
	else
		drawLetter(sheet, told);
}

}
