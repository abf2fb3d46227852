/*
 * Fills a Scenery with the rooms, spots, riddles, items and boards of one scene and returns it.
 * Ten spots name a set of signs, and each has its riddle under the same zoom name. Two small local
 * functions make the looks of items that share a prop and a colour but differ once they are in
 * place, so they have to be defined before the items. Both boards are assigned whole first and get
 * their ground afterwards.
 */
#include "movies/riddles/Growing.h"
#include "movies/riddles/Headstand.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Mirror.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Sawn.h"
#include "movies/riddles/Shadows.h"
#include "movies/riddles/Shuffle.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// The house of a magician, which took a bow one evening and stayed on its head: everybody walks on the ceilings, the
/// furniture hangs above, and outside the town hangs over the moon. The door turns the right way up at the very end.
Scenery scenery21()
{
	const std::string orange = "#e8702c";
	const std::string violet = "#7c4c9c";
	const std::string sea = "#34b0b8";
	const std::string gold = "#e8ac38";
	Scenery house;
	house.materials = "materials/magic.svg";
	house.accent = orange;
	house.table = "rooms/close-magic-cloth";

	house.rooms = {
		{"main1", "rooms/magic-living",
			{{"decor/hung-lamp", 76, 206, 114}, {"decor/hung-tea-table", 348, 174, 96, "zoom17"},
				{"decor/ceiling-cat", 626, 166, 82}}},
		{"main2", "rooms/magic-cabinet",
			{{"decor/rabbit-posters", 386, 202, 78}, {"decor/crystal-ball", 384, 182, 40},
				{"decor/parlour-hooks", 136, 174, 56, "zoom29"}}},
		{"main3", "rooms/magic-bath",
			{{"decor/hung-bath", 230, 190, 106}, {"decor/hung-stove", 392, 210, 122},
				{"decor/dropped-slippers", 266, 484, 35}, {"decor/ceiling-globe", 352, 486, 104},
				{"decor/dropped-towels", 588, 488, 50}}},
		{"main4", "rooms/magic-roof",
			{{"decor/street-banner", 350, 204, 157, "zoom31"}, {"decor/upside-neighbour", 606, 106, 23},
				{"decor/sleeping-moon", 347, 338, 74}}},
	};

	// The parrot and the nest are also spots, zoom14 and zoom28, with the same pictures in other
	// sizes, so a change to either picture shows in both places.
	house.hosts = {{"decor/grumpy-parrot", 500, 428, 210}, {"decor/doves-nest", 672, 428, 140}};

	// The order of entries counts where pictures overlap: the turning door has to come after the
	// plaster rabbit, or its open leaf would vanish behind it.
	house.spots = {
		// The living room
		{"zoom1", "decor/last-programme", 350, 228, 56},
		{"zoom32", "decor/honest-clock", 615, 260, 98},
		{"zoom33", "furniture/clock-cuckoo", 126, 378, 178, "clockwork"},
		{"zoom11", "furniture/dice-cabinet", 262, 378, 150, "dice"},
		{"zoom14", "decor/grumpy-parrot", 394, 378, 148},
		{"zoom8", "decor/standing-chandelier", 530, 378, 128},
		{"zoom6", "decor/caught-umbrella", 100, 490, 102},
		{"zoom20", "furniture/tea-cosy", 239, 490, 92},
		{"zoom29", "furniture/memory-chest", 416, 490, 104, "attic"},
		{"zoom23", "decor/sock-darning", 554, 488, 80},
		// The cabinet
		{"zoom30", "decor/star-cape", 612, 262, 80},
		{"zoom18", "furniture/flea-circus", 112, 374, 120},
		{"zoom5", "furniture/plaster-rabbit", 218, 374, 152},
		// Before the rabbit, which would hide the open door.
		{"zoom35", "furniture/turning-door", 350, 375, 184},
		{"zoom3", "furniture/hat-tower", 476, 372, 156, "hats"},
		{"zoom13", "furniture/escape-crate", 602, 376, 98},
		{"zoom2", "furniture/sawn-box", 112, 490, 112, "stage"},
		{"zoom34", "decor/card-easel", 248, 490, 110},
		{"zoom4", "decor/tool-trunk", 421, 490, 88},
		{"zoom28", "decor/doves-nest", 540, 488, 80},
		// Bath and kitchen
		{"zoom26", "decor/feeding-plan", 81, 200, 72},
		{"zoom10", "decor/bath-mirror", 608, 213, 83},
		{"zoom7", "furniture/vanity-table", 115, 374, 150, "make-up"},
		{"zoom17", "furniture/tea-machine", 243, 376, 170, "tea-cups"},
		{"zoom27", "furniture/rabbit-hutch", 404, 378, 150, "animals"},
		{"zoom21", "furniture/frozen-icebox", 564, 376, 150},
		{"zoom12", "decor/plumbers-bucket", 180, 490, 92},
		{"zoom24", "furniture/tied-jam", 500, 490, 98},
		// The roof
		{"zoom19", "furniture/moon-telescope", 124, 374, 145, "planets"},
		{"zoom9", "furniture/star-chimney", 258, 372, 180},
		{"zoom31", "furniture/night-organ", 456, 376, 152, "constellations"},
		{"zoom16", "furniture/colour-window", 589, 376, 139},
		{"zoom25", "furniture/moon-safe", 196, 492, 118},
		{"zoom15", "decor/glass-plan", 346, 492, 112},
		{"zoom22", "decor/upside-nest", 482, 490, 84},
	};

	const ItemLook star{"star", orange};
	// What is put back says so: the panes show a sun that winks, and on the last pieces the house gets up again.
	const auto glass = [&](const char *part) { return ItemLook{"sun-pane", sea, "", part}; };
	// Like glass, this takes its colour by reference from the locals above, so it may be called
	// only while this function runs. The third value stays empty to let the part reach the fourth,
	// which is the look once put back.
	const auto piece = [&](const char *part) { return ItemLook{"puzzle-piece", violet, "", part}; };
	// The hutch gives Key partners besides its signs, while the organ at zoom31 passes a single
	// picture and leaves the rest to defaults.
	house.riddles = {
		{"zoom2", Sawn{"clues/magic-stage"}},
		{"zoom3", Neighbours{"clues/philomena", "clues/hatted-rabbit", "clues/star-screen", "#b07a4c"}},
		{"zoom29", Shadows{.colour = "#fbeed4", .staying = {0, 9, 0, 0, 8, 0}}},
		{"zoom31", Key{"clues/street-houses"}},
		{"zoom7", Missing{.thief = "clues/trick-hat", .rest = "clues/hatted-rabbit", .tray = "#8c5ca8"}},
		{"zoom11", Mirror{"clues/hung-wallpaper"}},
		{"zoom17", Shuffle{.tray = "url(#wood-dark)",
					   .cover = "clues/bowler-hat",
					   .hand = "clues/quick-glove",
					   .table = "clues/laid-table",
					   .backdrop = "clues/hat-stage"}},
		{"zoom19", Growing{.foot = "clues/flea-drum",
					   .part = "clues/flea-jump",
					   .top = "clues/flea",
					   .backdrop = "clues/flea-ring",
					   .end = 1.8}},
		{"zoom33", Headstand{"clues/hung-parlour"}},
		{"zoom27", Key{.signs = "clues/suppers", .backdrop = "clues/hutch-boards", .partners = "clues/eaten-suppers"}},
	};

	// The number in a prop such as symbol-2 is not the item's number: that one is item 15, and
	// symbol-1 is item 18. The house gets up in the order of items 22, 24, 25 and 26, from
	// standing on its head to upright, so exchanging their parts would upset the sequence.
	house.items = {{1, "letter", orange}, {2, "hammer"}, {3, "chisel"}, {4, star},
		{5, ItemLook{"postcard", orange, "trick-postcard"}}, {6, star}, {7, star}, {8, glass("sun-brow")},
		{9, glass("sun-eye")}, {10, "crow-bar", orange}, {11, glass("sun-cheek")}, {12, glass("sun-smile")},
		{13, ItemLook{"", gold, "tea-ticket"}}, {14, "magnifier"}, {15, "symbol-2"}, {16, "candle", orange},
		{17, "match-stick"}, {18, "symbol-1"}, {19, "luthier-knife"}, {20, "symbol-7"}, {21, "notepad", violet},
		{22, piece("house-on-head")}, {23, ItemLook{"photo", orange, "photo-wall"}}, {24, piece("house-tumbling")},
		{25, piece("house-leaning")}, {26, piece("house-upright")}, {27, "symbol-5"}, {28, "candle-lit", orange}};

	// Nineteen places make a hexagon with rows of three, four, five, four and three. Places in a
	// row are 76 apart, and each row is 71 below the last and shifted by half a step, 38, which
	// puts slanting neighbours about 81 apart. The centre is missing from the middle row because
	// it is listed last.
	house.board61 = {"window-glass", 62,
		{{-76, -142}, {0, -142}, {76, -142}, {-114, -71}, {-38, -71}, {38, -71}, {114, -71}, {-152, 0}, {-76, 0},
			{76, 0}, {152, 0}, {-114, 71}, {-38, 71}, {38, 71}, {114, 71}, {-76, 142}, {0, 142}, {76, 142}, {0, 0}}};
	house.board61.ground = "clues/hut-window";
	// Two groups of five mirror each other across the middle: a place at x -160 has its partner at
	// 160. The left group begins with its centre, {-100, 0}, and the right one ends with {100, 0},
	// so the centres are the first and the tenth place.
	house.board62 = {"cards", 76,
		{{-100, 0}, {-160, -130}, {-50, -130}, {-160, 130}, {-50, 130}, {50, -130}, {160, -130}, {50, 130}, {160, 130},
			{100, 0}}};
	house.board62.ground = "clues/two-headed-house";
	return house;
}

}
