/*
 * Makes up four soups from four things and draws them on two sheets: the recipe for one of them,
 * and a menu of all four with their numbers of rings. The recipe is put into the menu at the place
 * that matches the number of presses, so finding the same pair there gives the answer. The things
 * are mixed by the lock's scene.
 */
#include "movies/riddles/Recipes.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// Each thing is in two soups, so that one has to know both.
Recipes::Told Recipes::tell(const Lock &lock) const
{
	constexpr int soups = 4;
	// With more than four presses the recipe would have to go in behind the menu's end.
	if (lock.hasDials || lock.faces.size() != 1 || lock.length() > soups)
		throw std::runtime_error(lock.scene + " is no bell for soup: it has one button and is rung up to four times.");
	std::vector<int> things = {1, 2, 3, 4};
	Chance(lock.scene).mix(things);
	// With things a, b, c, d the recipe is a and b, and the others are a and c, d and b, c and d.
	// So either thing of the recipe is in a wrong soup too.
	Told told = {.recipe = {things[0], things[1]},
		.menu = {{things[0], things[2]}, {things[3], things[1]}, {things[2], things[3]}}};
	// For two presses it becomes the second soup. For four it goes to the end.
	told.menu.insert(told.menu.begin() + lock.length() - 1, told.recipe);
	return told;
}

void Recipes::drawSoup(const Sheet &sheet, const Soup &soup, const Rect &box) const
{
	const double size = box.width * 0.54;
	for (const int side : {0, 1})
		sheet.picture(sheet.paper, makings, soup[side],
			square(size, {box.middle().x + (side - 0.5) * box.width * 0.48, box.y + box.height * 0.34}));
	// Painted after the things, so that it hides their lower halves.
	sheet.put(sheet.paper, bowl, box);
}

/// One thing and another make a soup, of which nothing is seen yet.
void Recipes::drawRecipe(const Sheet &sheet, const Soup &soup) const
{
	constexpr const char *ink = "#8a5c38";
	const double size = std::min(Sheet::width * 0.28, sheet.height * 0.8);
	const double y = sheet.height / 2;
	// The middles are at 0.16, 0.5 and 0.84 of the width, and the plus at 0.33 is half way between
	// the first two.
	const auto at = [&](int place) { return Point{Sheet::width * (0.16 + 0.34 * place), y}; };
	for (const int side : {0, 1})
		sheet.picture(sheet.paper, makings, soup[side], square(size, at(side)));
	const double plus = Sheet::width * 0.33;
	Pen::line(sheet.paper, {plus - 30, y}, {plus + 30, y}, ink, 12);
	Pen::line(sheet.paper, {plus, y - 30}, {plus, y + 30}, ink, 12);
	Pen::arrowhead(sheet.paper, at(1), at(2), 0.47, ink, 2.8);
	// The upper half of its drawing is free for what looks out.
	sheet.put(sheet.paper, bowl, square(size, {at(2).x, y - size * 0.2}));
}

/// Each soup has a card of its own, with as many bells beside it as one rings.
void Recipes::drawMenu(const Sheet &sheet, const std::vector<Soup> &menu) const
{
	constexpr double gap = 10;
	const double wide = Sheet::width / 2;
	const double high = sheet.height / 2;
	const double bowl = std::min(high * 0.96, wide * 0.57);
	const double bell = std::min(high * 0.3, (wide - bowl) * 0.39);
	for (int soup = 0; soup < int(menu.size()); ++soup) {
		// Soups fill the cards line by line: one and two rings above, three and four below.
		const Rect card = {wide * (soup % 2) + gap, high * (soup / 2) + gap, wide - 2 * gap, high - 2 * gap};
		Pen::card(sheet.paper, card);
		const double y = card.middle().y;
		drawSoup(sheet, menu[soup], square(bowl, {card.x + bowl * 0.54, y - bowl * 0.02}));
		const int rings = soup + 1;
		for (int ring = 0; ring < rings; ++ring) {
			const Point steps = fromMiddle(ring, rings, 2);
			sheet.face(sheet.paper, sheet.lock.faces.front(),
				square(bell, {card.x + card.width - bell * 1.08 + steps.x * bell * 1.05, y + steps.y * bell * 1.2}));
		}
	}
}

void Recipes::draw(const Sheet &sheet, const Told &told) const
{
	if (sheet.parts != 2)
		throw std::runtime_error("The recipe of " + sheet.lock.scene + " and its menu belong on two things.");
	// The recipe has to be the first part and the menu the second.
	if (sheet.part == 0)
		drawRecipe(sheet, told.recipe);
	else
		drawMenu(sheet, told.menu);
}

}
