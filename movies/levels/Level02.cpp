/*
 * Builds the Scenery of one level and returns it. Rooms, spots, item looks and the first board are
 * written out as tables, while the second board is worked out from a pitch: a grid of cells with a
 * button for each row and each column. The parts don't read one another, but inside the second
 * board cells and buttons share the same shift, so that each button stays in line with what it
 * belongs to.
 */
#include "movies/Scenery.h"

namespace movies {

/// A ship at anchor on a clear night: the deck in moonlight, galley, captain's cabin and hold; blue and brass.
Scenery scenery02()
{
	const std::string blue = "#2f6a9a";
	const std::string teal = "#2a8a90";
	const std::string red = "#b8412f";
	Scenery ship;

	ship.rooms = {
		{"main1", "rooms/ship-deck", "rooms/close-wood", {{"main2", 674, 300, 0}, {"main4", 30, 300, 180}}, {}},
		{"main2", "rooms/ship-galley", "rooms/close-wood", {{"main3", 674, 290, 0}, {"main1", 30, 290, 180}}, {}},
		{"main3", "rooms/ship-cabin", "rooms/close-wood", {{"main4", 674, 290, 0}, {"main2", 30, 290, 180}}, {}},
		{"main4", "rooms/ship-hold", "rooms/close-wood", {{"main1", 674, 290, 0}, {"main3", 30, 290, 180}}, {}},
	};

	// The values go by position, so a spot has to fill its sixth place before it can give a colour
	// in the seventh. In each room the things at y 470 or lower down come after those higher up.
	ship.spots = {
		// The deck
		{"zoom1", "decor/tapestry", 250, 260, 140, "", blue},
		{"zoom3", "decor/plaque", 440, 230, 70},
		{"zoom5", "furniture/mirror", 350, 280, 130},
		{"zoom11", "furniture/cabinet", 500, 364, 136},
		{"zoom8", "decor/basket", 80, 478, 70},
		{"zoom13", "decor/crates", 180, 476, 84},
		{"zoom19", "decor/boat", 300, 480, 90, "", blue},
		{"zoom25", "decor/bucket", 410, 480, 76, "", blue},
		{"zoom38", "decor/logs", 500, 480, 60},
		{"zoom41", "decor/net", 600, 470, 90},
		// The galley
		{"zoom2", "furniture/drawers", 130, 364, 124, "animals"},
		{"zoom6", "furniture/chest", 260, 366, 90, "shapes"},
		{"zoom23", "furniture/mirror", 352, 210, 100},
		{"zoom24", "furniture/bookcase", 470, 366, 150, "runes"},
		{"zoom16", "furniture/cabinet", 590, 366, 130, "feathers"},
		{"zoom9", "decor/bowl", 90, 476, 60},
		{"zoom14", "decor/basket", 220, 480, 66},
		{"zoom27", "decor/logs", 350, 480, 60},
		{"zoom37", "furniture/trunk", 500, 480, 90, "letters"},
		// The captain's cabin
		{"zoom4", "furniture/chest", 130, 366, 90, "digits"},
		{"zoom7", "furniture/safe", 230, 366, 90},
		{"zoom10", "decor/armchair", 330, 366, 110, "", blue},
		{"zoom12", "furniture/jewel-box", 430, 366, 70, "arrows", blue},
		{"zoom15", "decor/lamp", 510, 366, 90, "", blue},
		{"zoom28", "decor/hat-stand", 590, 376, 160, "", blue},
		{"zoom17", "furniture/cushion", 90, 480, 70},
		{"zoom30", "furniture/drawers", 200, 482, 90},
		{"zoom31", "furniture/fireplace", 300, 482, 90},
		{"zoom34", "furniture/jewel-box", 400, 482, 74, "", blue},
		{"zoom35", "furniture/desk", 510, 482, 90, "tide"},
		{"zoom40", "decor/stool", 620, 484, 66, "", blue},
		// The hold
		{"zoom39", "furniture/door", 350, 372, 220},
		{"zoom18", "furniture/chest", 130, 366, 80, "gems"},
		{"zoom20", "furniture/trunk", 240, 366, 84, "roman"},
		{"zoom36", "decor/chalkboard", 470, 366, 90},
		{"zoom32", "furniture/safe", 580, 366, 96, "runes"},
		{"zoom21", "furniture/vent", 90, 470, 70},
		{"zoom22", "decor/logs", 190, 480, 60},
		{"zoom26", "decor/crates", 300, 480, 84},
		{"zoom29", "decor/basket", 420, 480, 66},
		{"zoom33", "decor/bucket", 540, 480, 76, "", blue},
	};

	const ItemLook button{"button", blue};
	const ItemLook coin{"coin"};
	const ItemLook paper{"clue-paper"};
	const ItemLook torn{"clue-piece"};
	const ItemLook diamond{"diamond", teal};
	const ItemLook puzzle{"puzzle-piece", blue};
	// Only the order tells which item has which look. The five coins are the ninth to the
	// thirteenth, and the two bottles differ in nothing but their colour.
	ship.items = {{"scroll"}, {"bottle", blue}, {"key"}, button, button, button, button, button, coin, coin, coin, coin,
		coin, {"knife"}, paper, torn, torn, {"bottle", "#3f8a5a"}, diamond, {"broom"}, diamond, puzzle, puzzle, paper,
		puzzle, puzzle, puzzle, {"match-box", red}, diamond, diamond, {"scroll"}, {"symbol-2"}, {"symbol-6"},
		{"symbol-9"}, {"nail"}, {"screwdriver", red}, {"match-stick"}, {"hammer"}, diamond};

	ship.board61 = {"gems", 62,
		{{-240, -110}, {-250, 20}, {-40, -130}, {230, -120}, {260, 0}, {220, 120}, {40, 130}, {-190, 130}, {-130, 0},
			{0, 0}, {130, 0}},
		{}};
	// From the middle of one cell to the next. It has to stay above the size of 66 set below, and
	// leaves 6 between the cells.
	const double pitch = 72;
	// Five columns and four rows, row by row. Tile 0 comes to {-124, -84} and tile 19 to {164,
	// 132}. The division by 5 is one of whole numbers and gives the row; 1.5 is the middle of rows
	// 0 to 3. The added 20 and 24 move the grid right and down, which makes room for the buttons.
	for (int tile = 0; tile < 20; ++tile)
		ship.board62.cells.emplace_back((tile % 5 - 2) * pitch + 20, (tile / 5 - 1.5) * pitch + 24);
	// One button left of each row, from the lowest at y 132 up to -84. At x -206 they are 82 from
	// the first column, 10 more than the pitch, so they stand apart from the cells.
	for (int row = 3; row >= 0; --row)
		ship.board62.buttons.emplace_back(-3 * pitch + 10, (row - 1.5) * pitch + 24);
	// Then one above each column, from left to right, again 82 from the nearest cells. So buttons
	// 0 to 3 are rows and 4 to 8 are columns, clockwise from the lower left.
	for (int column = 0; column < 5; ++column)
		ship.board62.buttons.emplace_back((column - 2) * pitch + 20, -2.5 * pitch + 14);
	// Set one by one, since assigning a whole board in braces here would throw away the cells and
	// buttons just added.
	ship.board62.faces = "numbers";
	ship.board62.size = 66;
	return ship;
}

}
