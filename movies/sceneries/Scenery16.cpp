/*
 * Builds the night train as one Scenery value from tables alone, without any calculation of its
 * own. Spots carry the names to which room pictures and riddles refer, and items are filled from
 * looks prepared just before them. Some spots also carry an order of the numbers 1 to 4 in place
 * of a riddle. The result depends on nothing outside the function, so repeated calls describe the
 * same train.
 */
#include "movies/riddles/Blown.h"
#include "movies/riddles/Growing.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Loads.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Pile.h"
#include "movies/riddles/Refills.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Tries.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A train that only runs at night, and whose driver won't brake before he has had supper. Four cars, and outside each
/// another country: snow and the moon beside the sleeping car, the sea below the dining car, northern lights over the
/// glass salon at its end, and before the engine the first light of the morning.
Scenery scenery16()
{
	// Coral does the most work: it is the accent, the colour of many items and the rope in the
	// riddle of zoom15. A new shade has to suit all three.
	const std::string coral = "#e8543c";
	const std::string blue = "#2c84a0";
	const std::string midnight = "#34549c";
	const std::string amber = "#f0a83c";
	Scenery train;
	train.materials = "materials/train.svg";
	train.accent = coral;
	train.table = "rooms/close-train-table";

	// The luggage rack in the sleeping car names zoom26 in the salon, and the next stop in the
	// salon names zoom37 in the sleeping car, so each of these cars holds a picture for a spot in
	// the other.
	train.rooms = {
		{"main1", "rooms/train-sleeper", {{"decor/luggage-rack", 350, 148, 80, "zoom26"}}},
		{"main2", "rooms/train-dining", {{"decor/piano-figures", 440, 212, 84}}},
		{"main3", "rooms/train-salon", {{"decor/next-stop", 250, 152, 56, "zoom37"}}},
		{"main4", "rooms/train-engine", {{"decor/engine-gauges", 350, 156, 74}, {"decor/fire-door", 350, 254, 84}}},
	};

	// The cook is also zoom27 and the stoker zoom21; here both have 200 as their last number,
	// there 164 and 122.
	train.hosts = {{"decor/raccoon-cook", 500, 428, 200}, {"decor/badger-stoker", 670, 428, 200}};

	// Four spots, zoom14, zoom23, zoom30 and zoom38, end with a list that holds each of the
	// numbers 1 to 4 once, in a different order each time. The two strings before it are there
	// because members are given by position and the list comes after them. None of these four has
	// an entry among the riddles.
	train.spots = {
		// The sleeping car
		{"zoom1", "decor/mountain-poster", 102, 200, 120},
		{"zoom5", "decor/moon-blind", 598, 200, 122},
		{"zoom6", "furniture/berth-washstand", 110, 378, 169, "planets"},
		{"zoom3", "furniture/curtained-berth", 268, 372, 168, "travel"},
		{"zoom37", "furniture/steward-bells", 432, 378, 216},
		{"zoom25", "decor/owl-conductor", 572, 372, 152},
		{"zoom4", "furniture/caterpillar-guest", 126, 492, 124},
		{"zoom7", "furniture/well-travelled-trunk", 300, 492, 114, "flags"},
		{"zoom35", "decor/breakfast-in-bed", 482, 492, 118},
		// The dining car
		{"zoom17", "furniture/coffee-automat", 108, 372, 178},
		{"zoom14", "furniture/marquetry-bar", 262, 372, 172, "", "", {4, 1, 2, 3}},
		{"zoom28", "furniture/train-piano", 440, 372, 160, "notes"},
		{"zoom27", "decor/raccoon-cook", 580, 372, 164},
		{"zoom9", "decor/table-for-one", 90, 492, 114},
		{"zoom18", "decor/supper-menu", 200, 492, 114},
		{"zoom33", "furniture/sooty-picture", 318, 492, 108},
		{"zoom34", "furniture/dessert-trolley", 448, 492, 122, "pastry"},
		{"zoom40", "decor/waiters-bill", 574, 492, 110},
		// The salon
		{"zoom36", "decor/network-map", 132, 178, 122},
		{"zoom8", "decor/hanging-fern", 350, 170, 106},
		{"zoom19", "decor/stop-list", 566, 168, 87},
		{"zoom12", "furniture/salon-gramophone", 105, 366, 159, "music"},
		{"zoom15", "furniture/samovar-cabinet", 216, 366, 160, "tea-cups"},
		{"zoom23", "furniture/model-railway", 366, 366, 146, "", "", {3, 4, 1, 2}},
		{"zoom26", "furniture/moth-lamp", 496, 366, 184, "insects"},
		{"zoom31", "decor/aurora-easel", 594, 366, 142},
		{"zoom2", "decor/sleeping-mole", 76, 492, 110},
		{"zoom10", "decor/pair-of-suitcases", 184, 492, 100},
		{"zoom30", "furniture/supper-for-two", 306, 492, 108, "", "", {4, 2, 1, 3}},
		{"zoom13", "decor/velvet-pouf", 422, 492, 82},
		{"zoom29", "decor/card-table", 516, 492, 90},
		{"zoom32", "decor/sky-glass", 602, 492, 98},
		// The engine
		{"zoom16", "furniture/signal-mast", 102, 372, 164, "signals"},
		{"zoom20", "furniture/valve-chest", 222, 372, 164, "shapes"},
		{"zoom22", "furniture/pressure-dome", 440, 372, 164, "weather"},
		{"zoom39", "furniture/morning-door", 572, 380, 231, "morning"},
		{"zoom21", "decor/badger-stoker", 100, 492, 122},
		{"zoom11", "decor/coal-tub", 220, 492, 102},
		{"zoom38", "furniture/hungry-driver", 348, 492, 156, "", "", {3, 4, 2, 1}},
		{"zoom24", "decor/open-lamp", 520, 492, 118},
	};

	// A riddle does not need a word at its spot: zoom37 has none. Its labyrinth lists three ends
	// and three pictures for elsewhere, with the cow standing twice among the ends. In the riddle
	// of zoom39, the empty braces for trail build it from nothing but its own type's defaults;
	// leaving the member out would use whatever default Traces declares for it instead.
	train.riddles = {
		{"zoom3", Key{"clues/sleepers"}},
		{"zoom34", Shuffle{.tray = "url(#brass)",
					   .awning = "clues/trolley-awning",
					   .cover = "clues/silver-dome",
					   .hand = "clues/waiters-hand"}},
		{"zoom26", Key{.signs = "clues/stowed-bags", .isWorn = true, .stands = true}},
		{"zoom28", Blown{.pictures = "clues/steam-tune",
					   .blower = "clues/singing-kettle",
					   .bubble = "clues/steam-puff",
					   .goal = "clues/waiting-piano",
					   .backdrop = "clues/night-galley",
					   .twice = "clues/encore"}},
		{"zoom37", Labyrinth{.who = "clues/night-train",
					   .goal = "clues/morning-stop",
					   .ends = {"clues/cow", "clues/rocks", "clues/cow"},
					   .colour = "#5a6478",
					   .elsewhere = {"clues/snowy-stop", "clues/sea-stop", "clues/northern-stop"}}},
		{"zoom12",
			Growing{
				.foot = "clues/giraffe-jumper", .part = "clues/giraffe-neck", .top = "clues/giraffe-head", .end = 2.4}},
		{"zoom22", Neighbours{.isLock = true}},
		{"zoom15", Threads{.rope = coral,
					   .end = "clues/straw-mat",
					   .dip = "clues/dipped-straw",
					   .holder = "clues/straw-penguin",
					   .backdrop = "clues/tea-time"}},
		{"zoom7", Pile{.backdrop = "clues/stickered-case", .lockAloneExplains = true}},
		{"zoom6", Tries{"clues/crayon-tick", "clues/crayon-arrows", "clues/crayon-cross"}},
		{"zoom20", Loads{"clues/penguin-waiter"}},
		{"zoom39", Traces{.pictures = "clues/woken-guest", .trail = {}, .elsewhere = "clues/puzzled-mole"}},
		{"zoom16", Refills{.jug = "clues/snail-tower",
					   .trail = {"clues/night-train", "clues/sunrise"},
					   .cover = "clues/snail-tunnel"}},
	};

	// The member placed gives an item a second picture, which can be something quite different: a
	// puzzle piece becomes a little sun, a piece of track a toy wagon, a candle a flame and a
	// slice of cake an empty plate. Prop, colour and placed come in this order, so the luggage tag
	// can give the same three by position.
	const ItemLook piece{.prop = "puzzle-piece", .colour = coral, .placed = "little-sun"};
	const ItemLook track{.prop = "puzzle-track", .colour = blue, .placed = "toy-wagon"};
	const ItemLook tag{"luggage-tag", amber, "long-label"};
	// Only two items, 22 and 34, share this look; each of the other five prepared here is used by
	// four. Its colour and second picture stay at their defaults.
	const ItemLook half{"clue-piece"};
	const ItemLook candle{.prop = "candle", .colour = coral, .placed = "flame"};
	const ItemLook cake{.prop = "cake-slice", .colour = coral, .placed = "empty-plate"};
	// The numbers jump from 34 to 36, so the last number, 37, is not the count of items, which is
	// 36. An item of a set can be moved to another number by exchanging the names, since the look
	// is the same for the whole set.
	train.items = {{1, {"night-ticket", blue, "rubbed-ticket"}}, {2, "leaf", "#4ca858"}, {3, piece},
		{4, {"book", midnight, "cabin-book"}}, {5, "box", coral}, {6, piece}, {7, "", "#d9a441", "postcard"}, {8, tag},
		{9, tag}, {10, tag}, {11, tag}, {12, piece}, {13, piece}, {14, {"", coral, "breakfast-news"}},
		{15, "notepad", coral}, {16, track}, {17, "tin", blue}, {18, track}, {19, track}, {20, "", amber, "photo"},
		{21, track}, {22, half}, {23, candle}, {24, candle}, {25, {"", "#d9a441", "cooks-song"}}, {26, candle},
		{27, candle}, {28, cake}, {29, "brush", coral}, {30, {"", coral, "trolley-map"}}, {31, cake}, {32, cake},
		{33, cake}, {34, half}, {36, {"", coral, "clue-paper"}}, {37, "coin", amber}};

	// Five by five makes 25 cells, spaced 66 apart.
	train.board61 = {"fish-plates", 60, grid(5, 5, 66)};
	train.board62 = {"carriages"};
	// This has to follow the line above, which replaces the whole board and would put the ground
	// back to its default.
	train.board62.ground = "clues/siding";
	return train;
}

}
