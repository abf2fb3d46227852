#pragma once

#include "movies/riddles/Riddle.h"

#include <array>

namespace movies {

/// One rings for one's soup: a board shows which soup comes at how many rings. What is cooked today says a recipe
/// elsewhere, by what goes into the pot.
///
/// Suits a single button with two to four presses, told by two things.
struct Recipes {
	/// A drawing with a picture for each of four things to cook, told by their upper halves: they look out of the soup.
	std::string makings = "clues/soup-makings";
	std::string bowl = "clues/soup-bowl";

	/// What is in it.
	using Soup = std::array<int, 2>;
	struct Told {
		Soup recipe = {};
		/// The soups that come at one ring, at two and so on.
		std::vector<Soup> menu;
	};

	Told tell(const Lock &lock) const;
	void draw(const Sheet &sheet, const Told &told) const;

private:
	void drawSoup(const Sheet &sheet, const Soup &soup, const Rect &box) const;
	void drawRecipe(const Sheet &sheet, const Soup &soup) const;
	void drawMenu(const Sheet &sheet, const std::vector<Soup> &menu) const;
};

}
