/*
 * Fills one Scenery by hand and returns it: a ring of rooms, the things that stand in them, the
 * looks of the items and two boards. Rooms and drawings are named by plain text and most values go
 * by their position, so the compiler finds no misspelt name, and a value left out moves those
 * after it. The colours come first because the item looks are built from them. No step reads what
 * an earlier one has put into the scenery.
 */
#include "movies/Scenery.h"

namespace movies {

/// A castle in the evening: hall, study, library and tower, in lamp light, deep red and gold.
Scenery scenery01()
{
	const std::string red = "#a8323e";
	const std::string blue = "#3f6fa8";
	const std::string green = "#3f8a5a";
	const std::string gold = "#d9a441";
	Scenery castle;

	// The rooms make a ring: the way at x 668 leads one room on, the way at x 30 one room back, so
	// main4 leads on to main1. Every way has its way back, and a room put in between needs changes
	// in both its neighbours. The last number is half a turn apart for the two sides.
	castle.rooms = {
		{"main1", "rooms/hall", "rooms/close-stone", {{"main2", 668, 300, 0}, {"main4", 30, 300, 180}}, {}},
		{"main2", "rooms/study", "rooms/close-wood", {{"main3", 668, 330, 0}, {"main1", 30, 330, 180}}, {}},
		{"main3", "rooms/library", "rooms/close-wood", {{"main4", 668, 330, 0}, {"main2", 30, 330, 180}}, {}},
		{"main4", "rooms/tower", "rooms/close-stone", {{"main1", 668, 330, 0}, {"main3", 30, 330, 180}}, {}},
	};

	// Each name from zoom1 to zoom46 stands here once, sorted by room and not by number. No entry
	// holds its room; only the comments in between tell it.
	castle.spots = {
		// The great hall
		{"zoom1", "decor/painting", 130, 190, 110},
		{"zoom3", "decor/tapestry", 560, 230, 140},
		{"zoom4", "furniture/jewel-box", 400, 330, 70, "arrows"},
		{"zoom5", "decor/armchair", 250, 460, 130},
		{"zoom6", "decor/bowl", 480, 330, 45},
		{"zoom11", "decor/vase", 90, 440, 110},
		{"zoom32", "decor/basket", 380, 470, 70},
		{"zoom40", "decor/plaque", 270, 160, 70},
		{"zoom42", "decor/bust", 600, 430, 130},
		// The study
		{"zoom2", "furniture/safe", 110, 300, 80, "shapes"},
		{"zoom7", "decor/lamp", 190, 250, 70},
		{"zoom10", "furniture/cabinet", 270, 350, 150},
		{"zoom12", "decor/plant", 60, 450, 110},
		{"zoom16", "decor/poster", 180, 150, 80},
		{"zoom20", "furniture/drawers", 390, 360, 120, "gems"},
		{"zoom25", "furniture/desk", 490, 460, 110, "runes"},
		{"zoom26", "furniture/trunk", 160, 460, 80, "animals"},
		{"zoom29", "decor/parchment", 390, 130, 70},
		{"zoom33", "decor/stool", 290, 470, 70},
		{"zoom37", "furniture/jewel-box", 390, 238, 45, "digits"},
		{"zoom43", "furniture/fireplace", 500, 330, 130},
		{"zoom44", "furniture/chest", 390, 470, 70, "animals"},
		{"zoom46", "furniture/door", 610, 370, 220},
		// The library
		{"zoom8", "decor/globe", 110, 450, 100},
		{"zoom13", "decor/candlestick", 200, 250, 80},
		{"zoom15", "furniture/chest", 220, 460, 90, "feathers"},
		{"zoom18", "decor/shelf", 110, 300, 130},
		{"zoom21", "furniture/vase", 330, 330, 80},
		{"zoom24", "decor/chalkboard", 250, 150, 80},
		{"zoom28", "furniture/bookcase", 440, 330, 190, "letters"},
		{"zoom34", "decor/logs", 340, 470, 60},
		{"zoom35", "furniture/wardrobe", 590, 360, 200},
		{"zoom38", "decor/window", 350, 190, 100},
		{"zoom39", "furniture/clock", 510, 370, 200, "runes"},
		{"zoom41", "furniture/safe", 440, 470, 90, "letters"},
		{"zoom45", "decor/basket", 560, 470, 70},
		// The tower
		{"zoom9", "decor/hat-stand", 80, 450, 160},
		{"zoom14", "decor/armour", 620, 430, 190},
		{"zoom17", "furniture/cabinet", 190, 330, 130, "roman"},
		{"zoom19", "furniture/pedestal", 330, 350, 110},
		{"zoom22", "furniture/cushion", 200, 460, 70},
		{"zoom23", "furniture/drawers", 470, 360, 120, "gems"},
		{"zoom27", "furniture/mirror", 560, 230, 130},
		{"zoom30", "furniture/wall-panel", 330, 170, 90, "arrows"},
		{"zoom31", "decor/crates", 520, 470, 80},
		{"zoom36", "furniture/altar", 350, 470, 100},
	};

	// Items that have to look alike share one constant, so a new colour here reaches all five
	// crowns.
	const ItemLook crown{"crown", gold};
	const ItemLook paper{"clue-paper"};
	const ItemLook redButton{"button", red};
	const ItemLook blueButton{"button", blue};
	const ItemLook feather{"feather", blue};
	const ItemLook piece{"clue-piece"};
	// The looks carry no number, so an item is told by its place alone, and a look put in between
	// moves all later ones on.
	castle.items = {crown, crown, paper, redButton, redButton, redButton, redButton, feather, {"feather", red},
		{"feather", green}, {"feather", gold}, {"feather", "#8a5aa8"}, crown, crown, crown, {"scroll"}, {"knife"},
		piece, piece, {"symbol-1"}, {"book", red}, {"towel", blue}, {"symbol-2"}, blueButton, {"symbol-3"}, blueButton,
		blueButton, blueButton, {"symbol-4"}, paper, {"symbol-5"}, {"symbol-6"}, {"match-box", red}, {"symbol-7"},
		{"symbol-8"}, {"symbol-9"}, {"match-stick"}};

	// Neighbours in the two columns are 51 apart, so a size of 46 leaves 5 between them. The order
	// is not from top to bottom: the left column begins at -80, and its upper cells at -131 and
	// -182 follow only after the right column.
	castle.board61 = {"numbers", 46,
		{{-105, -80}, {-105, -29}, {-105, 22}, {-105, 73}, {-105, 124}, {105, -80}, {105, -29}, {105, 22}, {105, 73},
			{105, 124}, {-105, -131}, {105, -131}, {-105, -182}, {105, -182}, {-53, -182}, {53, -182}, {185, -150},
			{222, -20}, {185, 115}, {0, 182}, {-185, 115}, {-222, -20}, {-185, -150}, {0, -182}},
		{{0, 60}}};
	// Every cell has its opposite through the middle, as {-60, -165} has {60, 165}; {0, 0} is its
	// own. Whoever moves one has to move the other to keep the figure even.
	castle.board62 = {"gems", 44,
		{{-60, -165}, {0, -140}, {60, -165}, {0, -75}, {235, -60}, {200, 0}, {110, 0}, {235, 60}, {60, 165}, {0, 140},
			{-60, 165}, {0, 75}, {-235, 60}, {-200, 0}, {-235, -60}, {-110, 0}, {-130, -110}, {130, -110}, {0, 0},
			{-130, 110}, {130, 110}},
		{}};
	return castle;
}

}
