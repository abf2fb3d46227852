#include "movies/riddles/Halves.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Recipes.h"
#include "movies/riddles/Square.h"
#include "movies/riddles/Tries.h"
#include "movies/riddles/TurnedOver.h"
#include "movies/riddles/Turns.h"
#include "movies/riddles/Weights.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// The mine below the moor, where moles polish the sun every night: the hall of the night shift, the shaft with the
/// lift that brings it up, the lake whose crystals light themselves, and the store of days in jars. Who gets the lift
/// to move sees all the places again that there are above.
Scenery scenery22()
{
	const std::string amber = "#f4a82c";
	const std::string coral = "#e8544c";
	const std::string teal = "#2c9498";
	const std::string violet = "#7c5cc0";
	Scenery mine;
	mine.materials = "materials/sunmine.svg";
	mine.accent = coral;
	mine.table = "rooms/close-sunmine-cloth";

	mine.rooms = {
		{"main1", "rooms/sunmine-hall", {{"decor/mine-canary", 92, 188, 102}, {"decor/night-shift", 350, 373, 57}}},
		{"main2", "rooms/sunmine-shaft",
			{{"decor/guest-picture", 106, 174, 132, "zoom5"}, {"decor/ladder-mole", 597, 143, 88},
				{"decor/year-snail", 150, 494, 110, "zoom25"}}},
		{"main3", "rooms/sunmine-lake", {{"decor/worm-street", 316, 196, 76, "zoom20"}}},
		{"main4", "rooms/sunmine-store"},
	};

	mine.hosts = {{"decor/mine-canary", 639, 232, 130}, {"decor/napping-mole", 624, 412, 160}};

	mine.spots = {
		// The hall of the night shift
		{"zoom1", "decor/ore-list", 202, 212, 82},
		{"zoom19", "decor/glow-worm-niche", 524, 208, 74},
		{"zoom26", "furniture/screwed-plate", 622, 206, 78},
		{"zoom6", "furniture/helmet-locker", 99, 374, 169},
		{"zoom3", "furniture/ore-scale", 212, 376, 152, "minerals"},
		{"zoom22", "furniture/two-halls", 470, 376, 150},
		{"zoom15", "furniture/canteen-hatch", 594, 376, 136, "tower-bells"},
		{"zoom2", "decor/foreman-table", 110, 492, 106},
		{"zoom18", "furniture/pebble-heap", 578, 490, 94},
		// The shaft
		{"zoom13", "decor/bell-plate", 604, 242, 94},
		{"zoom33", "furniture/sun-lift", 350, 392, 280},
		{"zoom8", "furniture/winch-house", 123, 376, 188, "runes"},
		{"zoom4", "furniture/boarded-cart", 585, 392, 118},
		// The lake
		{"zoom5", "furniture/bat-hotel", 114, 374, 161, "insects"},
		{"zoom20", "furniture/drip-organ", 246, 374, 162, "shapes"},
		{"zoom11", "furniture/scarf-monster", 386, 360, 128},
		{"zoom30", "furniture/mushroom-house", 512, 374, 148, "mushrooms"},
		{"zoom23", "furniture/glow-worm-lamp", 605, 376, 141, "lamp"},
		{"zoom7", "decor/chalk-stone", 90, 490, 102},
		{"zoom10", "decor/bat-barber", 216, 492, 106},
		{"zoom16", "furniture/sleeping-clam", 344, 490, 90},
		{"zoom32", "decor/frog-raft", 478, 478, 84},
		// The store of days
		{"zoom24", "decor/year-chart", 350, 142, 74},
		{"zoom12", "furniture/sun-press", 113, 376, 148},
		{"zoom25", "furniture/year-safe", 248, 376, 168, "digits"},
		{"zoom27", "furniture/cloud-wardrobe", 470, 376, 168, "planets"},
		{"zoom31", "furniture/raw-sun", 595, 378, 121},
		{"zoom28", "furniture/fog-jar", 80, 492, 104},
		{"zoom14", "decor/napping-mole", 190, 490, 84},
		{"zoom9", "decor/jar-basket", 318, 490, 86},
		{"zoom17", "decor/ember-barrel", 434, 490, 104},
		{"zoom29", "decor/weather-post", 548, 492, 108},
	};

	mine.riddles = {
		{"zoom3", Weights{.backdrop = "clues/ore-chamber"}},
		{"zoom5", Key{.signs = "clues/bat-guests", .backdrop = "clues/bat-supper", .front = "clues/bat-guests-front"}},
		{"zoom8", Halves{.backdrop = "clues/mole-marks"}},
		{"zoom15", Recipes{}},
		{"zoom20", Wires{.sitter = "clues/glow-worm",
					   .passer = "clues/mole-train",
					   .wire = "#c8f0dc",
					   .houses = "clues/worm-homes"}},
		{"zoom23", Turns{"clues/tired-mole", "clues/mole-bed", "clues/mole-print", "clues/mole-ground"}},
		{"zoom25", TurnedOver{}},
		{"zoom27", Tries{}},
		{"zoom30", Square{.cover = "clues/muddy-paw"}},
	};

	// The weather of the two halls: each piece shows its own as soon as it is back.
	const auto weather = [&](const char *part) { return ItemLook{"puzzle-piece", teal, "", part}; };
	const ItemLook ray{"puzzle-wedge", amber};
	mine.items = {{1, "crow-bar", coral}, {2, "", "#d9a441", "bat-postcard"}, {3, "key-iron"}, {4, "scroll", coral},
		{5, "symbol-1"}, {6, "symbol-6"}, {7, "scissors", coral}, {8, "symbol-4"}, {9, weather("little-sun")},
		{10, "", coral, "soup-recipe"}, {11, "table-knife"}, {13, "shovel", coral}, {14, weather("little-cloud")},
		{15, weather("little-raindrop")}, {16, weather("little-snowflake")}, {17, "notepad", violet}, {18, ray},
		{19, "screwdriver", teal}, {20, "chisel"}, {21, ray}, {22, "", violet, "mine-news"}, {23, "hammer"}, {24, ray},
		{25, ray}};

	mine.board61 = {"weather", 60};
	mine.board61.plateFaces = "weather-gear";
	// More room between the rows: each plate belongs to the tile above it, and the rails show below it.
	std::vector<Point> sky = grid(5, 5, 73);
	for (Point &tile : sky)
		tile.y *= 1.24;
	mine.board62 = {"night-and-day", 52, sky};
	return mine;
}

}
