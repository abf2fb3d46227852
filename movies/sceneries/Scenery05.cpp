/*
 * Lays out a pearl diver's cave as data: one function fills a Scenery step by step and hands it
 * back by value. Spots put drawings under zoom ids, riddles pick up nine of those ids, and three
 * decorations in the rooms repeat an id as well. Most riddle rows are plain braces, but two build
 * a Riddle by name in order to alter it before it enters the list. The two boards at the end are
 * filled in different ways, one by field names and one by position with later additions.
 */
#include "movies/riddles/Breaths.h"
#include "movies/riddles/Chain.h"
#include "movies/riddles/Counting.h"
#include "movies/riddles/Growing.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Refills.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Weights.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// Where an old pearl diver lives: a shaft open to the sky, a hall of stone columns around a lagoon, a cave above the
/// evening sea, and her room below the water line.
Scenery scenery05()
{
	const std::string anemone = "#ee5f8c";
	const std::string lagoon = "#2fa8a8";
	const std::string coral = "#f0544c";
	Scenery cave;
	cave.materials = "materials/cave.svg";
	cave.accent = anemone;
	cave.table = "rooms/close-mat";

	// The ids lead to other rooms: ledge scales and family picture are in main1, while zoom16 and
	// zoom19 are the nautilus and the hollow column of the hall. The kites in main3 belong to the
	// buoy zoom23 in the shaft.
	cave.rooms = {
		{"main1", "rooms/cave-well",
			{{"decor/ledge-scales", 458, 206, 122, "zoom16"}, {"decor/family-picture", 276, 203, 160, "zoom19"}}},
		{"main2", "rooms/cave-hall", {{"decor/builders-ledge", 546, 206, 124}}},
		{"main3", "rooms/cave-shore", {{"decor/evening-kites", 352, 212, 108, "zoom23"}}},
		{"main4", "rooms/cave-den", {{"decor/window-ray", 416, 154, 80}, {"decor/diving-suit", 543, 376, 150}}},
	};

	// The crab is the drawing of zoom4, shown at 126 instead of 74. The pearl comes from the items
	// folder and not from furniture or decor.
	cave.hosts = {{"decor/lantern-light", 140, 500, 420}, {"decor/lantern-light", 660, 500, 420},
		{"furniture/sitting-crab", 146, 424, 126}, {"items/pearl", 660, 428, 130}};

	// Each id from zoom1 to zoom34 stands here once. The fifth value is given for nine rows, the
	// same nine ids that the riddles use; the other rows stop after the size.
	cave.spots = {
		// The shaft
		{"zoom26", "decor/hanging-vine", 130, 214, 150},
		{"zoom29", "furniture/rolling-stone", 166, 368, 126},
		{"zoom22", "furniture/diving-bell", 338, 372, 164, "diver-signals"},
		{"zoom23", "furniture/beached-buoy", 466, 374, 152, "digits"},
		{"zoom10", "furniture/tied-net", 576, 372, 130},
		{"zoom4", "furniture/sitting-crab", 92, 480, 74},
		{"zoom8", "furniture/amphora", 204, 482, 106},
		{"zoom15", "furniture/driftwood-whale", 344, 482, 100},
		{"zoom12", "decor/rock-pool", 524, 482, 76},
		// The hall with the gate
		{"zoom14", "decor/coral-tree", 118, 370, 124},
		{"zoom33", "furniture/shell-gate", 336, 376, 218},
		{"zoom3", "furniture/shell-curtain", 572, 374, 154},
		{"zoom19", "furniture/hollow-column", 392, 484, 120, "rock-signs"},
		{"zoom16", "furniture/nautilus", 104, 482, 108, "shells"},
		{"zoom7", "furniture/stone-turtle", 250, 482, 86},
		{"zoom27", "decor/drip-stones", 536, 480, 84},
		// Above the evening sea
		{"zoom24", "furniture/sandcastle", 132, 374, 130, "beach-toys"},
		{"zoom13", "decor/gull-nest", 262, 368, 106},
		{"zoom30", "furniture/giant-clam", 402, 374, 116, "moons"},
		{"zoom5", "decor/beached-boat", 552, 374, 84},
		{"zoom18", "furniture/sunken-chest", 116, 482, 94, "reef-fish"},
		{"zoom6", "furniture/dig-shells", 262, 482, 72},
		{"zoom2", "decor/camp-fire", 404, 482, 80},
		{"zoom31", "decor/oyster-heap", 544, 480, 66},
		// The room below the water line
		{"zoom20", "decor/rock-painting", 136, 196, 74},
		{"zoom28", "decor/shell-chime", 550, 196, 88},
		{"zoom11", "furniture/barred-hollow", 130, 372, 136},
		{"zoom32", "furniture/stone-octopus", 272, 374, 112},
		{"zoom25", "furniture/water-organ", 418, 374, 144, "sea"},
		{"zoom34", "decor/bellows-post", 616, 376, 76},
		{"zoom1", "decor/soup-pot", 88, 484, 92},
		{"zoom17", "decor/hammock", 236, 484, 96},
		{"zoom9", "furniture/diving-helmet", 402, 484, 104, "bubbles"},
		{"zoom21", "decor/rock-drawing", 548, 484, 84},
	};

	// The rows for zoom16 and zoom25 spell out Riddle because withoutPlate() needs an object to be
	// called on, and a bare braced list is none. In Counting, gulls and kites keep to 0 to 0.3,
	// dinghies to 0.32 to 0.44, and whale, fish and scallop to 0.5 to 1, so the bands never
	// overlap. The kite has three fixed points besides its band. The shark is listed three times
	// on purpose of number: each entry counts.
	cave.riddles = {
		{"zoom9", Breaths{}},
		Riddle("zoom16", Weights{.heavy = "clues/anchor", .backdrop = "clues/reef-market", .lacksOne = true})
			.withoutPlate(),
		{"zoom18", Chain{"clues/shell-clasp", "clues/shell-drop", "clues/fish-ribbon"}},
		{"zoom19", Key{.signs = "clues/painters", .backdrop = "clues/painters-cave", .front = "clues/painters-front"}},
		{"zoom22", Labyrinth{"clues/seal-pup", "clues/pearl-shell", {"clues/shark", "clues/shark", "clues/shark"},
					   "#2c8fa8", {"clues/shell-ring", "clues/star-ring"}}},
		{"zoom23", Counting{.kinds = {{"clues/gull", 0, 0.3}, {"clues/dinghy", 0.32, 0.44},
								{"clues/dream-whale", 0.5, 1}, {"clues/little-fish", 0.5, 1}, {"clues/scallop", 0.5, 1},
								{"clues/kite", 0, 0.3, {{240, 330}, {500, 120}, {760, 360}}, true}},
					   .size = 116}},
		{"zoom24", Refills{.jug = "clues/sand-tower", .heights = 4, .trail = {.lines = 3}}},
		Riddle("zoom25", Growing{"clues/bubble", "clues/upwards", "clues/reed-pipe", true, "clues/bubble-reef", 2.4})
			.withoutPlate(),
		{"zoom30", Threads{.end = "clues/moon-oyster",
					   .others = {"#f08a9c", "#7cd0d8"},
					   .holder = "clues/angler",
					   .backdrop = "clues/night-pier"}},
	};

	// Serves 1 to 4 and also 6, because number 5 is the shovel.
	const ItemLook stone{"stone", lagoon};
	const ItemLook coin{"coin"};
	const ItemLook button{"button", anemone};
	const ItemLook pearl{"pearl"};
	const ItemLook paper{"clue-paper"};
	const ItemLook piece{"clue-piece"};
	// Used for number 8 alone. Item 19 is a scroll too, but brings its own colour and a third
	// value, so a change here does not reach it.
	const ItemLook scroll{"scroll"};
	cave.items = {{1, stone}, {2, stone}, {3, stone}, {4, stone}, {5, "shovel", anemone}, {6, stone},
		{7, "hacksaw-blade"}, {8, scroll}, {9, "knife"}, {10, coin}, {11, coin}, {12, button}, {13, button},
		{14, button}, {15, "book", lagoon, "shell-book"}, {16, piece}, {17, piece}, {18, paper},
		{19, {"scroll", "#d9a441", "chart-scroll"}}, {20, "balloon-soft", coral, "balloon"}, {21, paper}, {22, paper},
		{23, coin}, {24, "symbol-1"}, {25, "symbol-2"}, {26, "symbol-6"}, {27, paper}, {28, pearl}, {29, pearl},
		{30, coin}, {31, pearl}, {32, "air-pump", anemone}};

	// Names only faces and ground, so the size, the points and the rest keep the defaults of the
	// board type.
	cave.board61 = {.faces = "diver-and-pearl", .ground = "clues/reef-bed"};
	// Three points on the left are mirrored on the right, such as -88 and 88 at -14, and the
	// seventh sits on the middle line at 112. Shift a pair together to keep the two sides equal.
	cave.board62 = {"shells", 72, {{-216, -122}, {-88, -14}, {-214, 64}, {216, -122}, {88, -14}, {214, 64}, {0, 112}}};
	cave.board62.ground = "clues/crab-ground";
	// Like the ground, this comes after the braced assignment, which would otherwise set it back
	// to the default.
	cave.board62.plate = 0.62;
	return cave;
}

}
