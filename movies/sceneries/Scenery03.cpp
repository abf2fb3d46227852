/*
 * Describes a seaside house as one Scenery value, built afresh on each call from tables of rooms,
 * hosts, riddles, spots, items and two boards. Nothing is looked up while the tables are filled,
 * so riddles may come before the spots they belong to. The link between them is the zoom id, which
 * a riddle, a spot and sometimes a room decoration share. Each riddle type used here comes from
 * its own header, so a new kind of riddle needs its include as well.
 */
#include "movies/riddles/Counting.h"
#include "movies/riddles/Growing.h"
#include "movies/riddles/Halves.h"
#include "movies/riddles/Loads.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Sticks.h"
#include "movies/riddles/Sums.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A house by the sea on a bright day: the path to the beach, the greenhouse, the shed and the veranda.
Scenery scenery03()
{
	const std::string coral = "#d9745a";
	// A colour, not to be confused with the quoted "sea" in the row of zoom19. That word stands in
	// the fifth place of a spot, while this variable goes into the sixth, as for zoom1 and zoom17.
	const std::string sea = "#3f93b8";
	const std::string green = "#4f9a5f";
	const std::string sun = "#e0a030";
	// Fixed places for the dinghies of the Counting riddle at zoom25. They run from left to right,
	// 118 to 148 apart, and swing between 240 to 252 and 290 to 294, so that no two neighbours lie
	// at one height.
	const std::vector<Point> moorings = {
		{84, 252}, {232, 290}, {376, 240}, {520, 292}, {662, 246}, {790, 294}, {908, 250}};
	Scenery house;
	house.materials = "materials/sea.svg";
	house.accent = coral;
	house.table = "rooms/close-linen";

	// All four decorations with an id point to a spot in a different room. The hut gables are on
	// the garden path, for instance, but zoom15 is the plant shelf in the greenhouse.
	house.rooms = {
		{"main1", "rooms/garden-path", {{"decor/hut-gables", 353, 220, 186, "zoom15"}}},
		{"main2", "rooms/garden-greenhouse", {{"decor/hung-photo", 288, 186, 136, "zoom16"}}},
		{"main3", "rooms/garden-shed",
			{{"decor/pennants", 522, 226, 68, "zoom7"}, {"decor/rope-coil", 258, 478, 78},
				{"decor/pail-game", 552, 486, 64, "zoom19"}}},
		{"main4", "rooms/garden-veranda", {{"decor/shell-shelf", 146, 185, 48}, {"decor/ship-bell", 510, 153, 62}}},
	};

	// The shell is fitted to the crab: both use x 142, and the crab's 424 - 112 = 312 is close to
	// the shell's 316. If the crab's size changes, the shell's second number has to follow.
	house.hosts = {
		{"clues/gem-crab", 142, 424, 112}, {"items/shell", 142, 316, 84}, {"decor/rope-coil", 654, 424, 108}};

	// In Counting the dinghy is given a list of perches, while gull, parasol and crab get two
	// fractions each. The gull's 0.1 to 0.32 stays clear of the 0.62 to 0.9 shared by the other
	// two. Both Growing and Loads use the sunny beach, so a change to that drawing shows in two
	// riddles.
	house.riddles = {
		{"zoom4", Halves{.card = "clues/sail-scrap"}},
		{"zoom6", Loads{.carrier = "clues/gem-crab", .backdrop = "clues/sunny-beach"}},
		{"zoom8", Sticks{}},
		{"zoom10", Growing{.foot = "clues/sand-gate",
					   .part = "clues/sand-floor",
					   .top = "clues/sand-top",
					   .backdrop = "clues/sunny-beach"}},
		{"zoom19", Shuffle{.tray = "url(#wood-light)",
					   .cover = "clues/upturned-pail",
					   .hand = "clues/quick-claw",
					   .table = "clues/crab-stall",
					   .backdrop = "clues/pail-beach"}},
		{"zoom21", Sums{}},
		{"zoom25", Counting{.kinds = {{.drawing = "clues/dinghy", .perches = moorings}, {"clues/gull", 0.1, 0.32},
								{"clues/parasol", 0.62, 0.9}, {"clues/beach-crab", 0.62, 0.9}},
					   .backdrop = "clues/seaside",
					   .size = 88}},
		{"zoom15", Wires{.sitter = "clues/puffin",
					   .passer = "clues/ferry",
					   .backdrop = "clues/puffin-bay",
					   .houses = "clues/bathing-huts"}},
		{"zoom20", Traces{"clues/homes", {"clues/garden-sign", "", "clues/paws"}}},
		{"zoom31", Traces{"clues/feet", {"clues/beach-child", "decor/boat"}}},
		{"zoom16",
			Neighbours{.first = "clues/jetty", .carrier = "clues/beach-hut", .cover = "clues/dune", .lacksOne = true}},
	};

	// Ids run from zoom1 to zoom36 without repeats, though not in order. The parcel zoom34 depends
	// on the veranda's shell shelf: both have x 146, and its 164.5 falls between the shelf's 185 -
	// 48 = 137 and 185. Move the two together.
	house.spots = {
		// The path to the beach
		{"zoom24", "decor/beach-board", 118, 364, 106},
		{"zoom19", "furniture/lifeguard-tower", 250, 376, 194, "sea"},
		{"zoom7", "furniture/hooded-chair", 373, 372, 120, "letters"},
		{"zoom36", "decor/boat", 548, 376, 128},
		{"zoom11", "decor/bucket", 236, 474, 56},
		{"zoom2", "furniture/dig-sand", 98, 482, 90},
		{"zoom8", "furniture/cool-box", 392, 478, 68, "roman"},
		{"zoom26", "decor/bench", 553, 478, 102},
		// The greenhouse
		{"zoom15", "furniture/plant-shelf", 122, 368, 156, "tide"},
		{"zoom6", "furniture/garden-snail", 254, 368, 118, "gems"},
		{"zoom4", "furniture/birdhouse", 385, 370, 180, "runes", green},
		{"zoom31", "furniture/polite-pot", 503, 263, 136, "arrows"},
		{"zoom12", "decor/plant", 600, 372, 106},
		{"zoom1", "decor/watering-can", 80, 478, 76, "", sea},
		{"zoom9", "furniture/dig-bed", 220, 482, 88},
		{"zoom21", "furniture/hermit-crab", 352, 482, 96, "digits"},
		{"zoom22", "decor/flowerpots", 470, 480, 76},
		{"zoom32", "decor/basket", 590, 480, 70},
		// The shed
		{"zoom3", "decor/drift-board", 176, 174, 97},
		{"zoom5", "decor/chalkboard", 334, 370, 146},
		{"zoom30", "decor/beach-towel", 142, 326, 88},
		{"zoom13", "decor/crab-pot", 118, 480, 94},
		{"zoom27", "decor/crates", 540, 374, 112},
		{"zoom33", "decor/sawn-stump", 392, 482, 84},
		// The veranda
		{"zoom10", "furniture/pelican", 108, 370, 157, "feathers"},
		{"zoom35", "furniture/gate", 352, 372, 216},
		{"zoom14", "furniture/changing-cabin", 214, 368, 156},
		{"zoom23", "furniture/lighthouse", 494, 370, 178},
		{"zoom25", "furniture/clock", 592, 370, 164, "digits"},
		{"zoom16", "furniture/washing-machine", 62, 482, 94, "shapes"},
		{"zoom18", "furniture/sea-chest", 176, 484, 84, "", coral},
		{"zoom20", "furniture/spouting-whale", 318, 488, 112, "animals"},
		{"zoom28", "furniture/toy-freighter", 464, 484, 92},
		{"zoom34", "furniture/parcel", 146, 164.5, 54},
		{"zoom17", "decor/stool", 584, 482, 64, "", sea},
		{"zoom29", "furniture/vent", 570, 166, 74},
	};

	const ItemLook letter{"letter", sun};
	const ItemLook paper{"clue-paper"};
	const ItemLook hour{"", sun, "sundial-note"};
	const ItemLook coralButton{"button", coral};
	const ItemLook seaButton{"button", sea};
	const ItemLook diamond{"diamond", sea};
	const ItemLook shell{"shell"};
	// Shared looks spare repeating the same values: coralButton serves 3 to 7, seaButton 11 to 13
	// and diamond 19 to 23. The letters are scattered over 10, 16, 18 and 31, so changing that
	// look touches all four.
	house.items = {{1, "shovel"}, {2, "bottle", green}, {3, coralButton}, {4, coralButton}, {5, coralButton},
		{6, coralButton}, {7, coralButton}, {8, hour}, {9, hour}, {10, letter}, {11, seaButton}, {12, seaButton},
		{13, seaButton}, {14, paper}, {15, paper}, {16, letter}, {17, paper}, {18, letter}, {19, diamond},
		{20, diamond}, {21, diamond}, {22, diamond}, {23, diamond}, {24, "star"}, {25, "screwdriver", coral},
		{26, {"book", sea, "holiday-album"}}, {27, shell}, {28, shell}, {29, shell}, {30, "knife"}, {31, letter},
		{32, "hammer"}};

	// Three points form an upper row, 170 apart, and two a lower row, 200 apart. The list jumps
	// between the rows instead of running along them, so keep its order when moving a point.
	house.board61 = {"gems", 96, {{-20, -80}, {-120, 90}, {-190, -80}, {80, 90}, {150, -80}}};
	house.board62 = {"gems", 42,
		{{-96, -146}, {-108, -58}, {0, -104}, {108, -58}, {-208, 4}, {-108, 66}, {0, 0}, {88, 34}, {196, 40}, {0, 126},
			{-108, 150}, {184, 130}}};
	// Extras are set once both boards have been assigned, since a braced assignment afterwards
	// would reset them. The boards use the same gems, at 96 and at 42.
	house.board61.ground = "clues/tide-line";
	house.board61.order = {-254, 51, 80, 80};
	house.board62.ground = "clues/sea-chart";
	// The dinghy drawing also appears among the things counted at zoom25. The first board sets no
	// runner and keeps the default.
	house.board62.runner = "clues/dinghy";
	return house;
}

}
