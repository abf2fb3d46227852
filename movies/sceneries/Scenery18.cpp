/*
 * Builds one Scenery as plain data and returns it by value. The zoom names hold the lists
 * together: an entry in spots gives a thing its place and size, the entry in riddles under the
 * same name brings its puzzle, and a decoration in rooms may carry that name too. Thirteen spots
 * name a set of signs, and these are exactly the thirteen that have a riddle. Colours and shared
 * item looks are locals, so they have to stand before the lists that use them.
 */
#include "movies/riddles/Feeding.h"
#include "movies/riddles/FerrisWheel.h"
#include "movies/riddles/Halves.h"
#include "movies/riddles/Headstand.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Pile.h"
#include "movies/riddles/Refills.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Sums.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Weights.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// The town in a snow globe: its toy shop, the square into which a child looks from outside, the pond at the rim of the
/// glass, and the cellar where the snow is made.
Scenery scenery18()
{
	// The rope of the riddle at zoom36 spells out this same value, so a new raspberry has to be
	// entered there too.
	const std::string raspberry = "#d0385c";
	const std::string mint = "#2c9c88";
	const std::string honey = "#f4b840";
	const std::string sky = "#4c90d0";
	Scenery globe;
	globe.materials = "materials/globe.svg";
	globe.accent = raspberry;
	globe.table = "rooms/close-globe-blanket";

	// A decoration's fifth value names a riddle, which may have its spot in another room: the
	// scales in the toy shop carry zoom28, the ice palace at the pond, and the cup label at the
	// pond carries zoom21, the boiler in the cellar. Renaming a zoom means going through this list
	// as well as spots and riddles.
	globe.rooms = {
		{"main1", "rooms/globe-toyshop",
			{{"decor/hanging-puppets", 350, 212, 128.4, "zoom2"}, {"decor/shop-scales", 630, 202, 112, "zoom28"},
				{"decor/tulip-blocks", 240, 379, 72}, {"decor/shop-train", 338, 484, 56},
				{"decor/scrap-mouse", 582, 478, 60, "zoom39"}}},
		{"main2", "rooms/globe-square", {{"decor/watching-child", 376, 256, 180}}},
		{"main3", "rooms/globe-pond",
			{{"decor/cup-label", 240, 208, 82, "zoom21"}, {"decor/pot-sticker", 578, 250, 66, "zoom14"},
				{"decor/skating-penguin", 364, 424, 48}}},
		{"main4", "rooms/globe-cellar", {{"decor/sneezing-cloud", 178, 217, 90}}},
	};

	globe.hosts = {{"decor/little-yeti", 522, 428, 196}, {"decor/snow-kitten", 682, 428, 114}};

	// An entry does not say which room it is in; only the comments group them. Values are given by
	// position, so empty strings keep places open: zoom15 leaves two of them blank to reach its
	// list {4, 3, 1, 2}. The four entries with such a list hold each number from 1 up to its
	// length once, and none of them has a riddle.
	globe.spots = {
		// The toy shop
		{"zoom1", "decor/price-banner", 77, 212, 60},
		{"zoom2", "furniture/wish-till", 128, 380, 126, "hats"},
		{"zoom16", "furniture/four-room-house", 346, 384, 186},
		{"zoom5", "furniture/nutcracker-guard", 560, 384, 176, "cookies"},
		{"zoom24", "decor/patch-elephant", 176, 488, 104},
		{"zoom34", "furniture/shy-jack", 470, 488, 116, "sky"},
		// The square
		{"zoom39", "furniture/clock-tower-toy", 96, 352, 176, "digits"},
		{"zoom31", "furniture/post-chalet", 198, 354, 112, "letters"},
		{"zoom15", "furniture/town-fir", 318, 358, 176, "", "", {4, 3, 1, 2}},
		{"zoom38", "furniture/card-kiosk", 426, 354, 124, "", "", {3, 2, 1}},
		{"zoom40", "furniture/glass-hatch", 598, 356, 158},
		{"zoom25", "furniture/frosted-window", 506, 354, 106},
		{"zoom4", "furniture/lamp-letterbox", 76, 470, 110},
		{"zoom30", "decor/painted-glass", 158, 180, 78},
		{"zoom9", "furniture/lonely-bench", 252, 430, 77},
		{"zoom35", "decor/pigeon-well", 370, 430, 66},
		{"zoom13", "decor/corner-sign", 602, 436, 76},
		{"zoom18", "furniture/street-present", 488, 432, 70},
		{"zoom3", "decor/snow-kitten", 196, 490, 54},
		{"zoom8", "decor/lost-pram", 334, 490, 54},
		{"zoom29", "decor/mail-sack", 446, 490, 52},
		// The pond
		{"zoom14", "furniture/skate-hire", 104, 372, 132, "mittens"},
		{"zoom28", "furniture/ice-palace", 226, 370, 152, "animals"},
		{"zoom19", "furniture/ice-bandstand", 356, 370, 156, "music"},
		{"zoom23", "furniture/bell-reindeer", 482, 372, 152, "", "", {4, 3, 2, 1}},
		{"zoom36", "furniture/snowball-cannon", 594, 374, 100, "flags"},
		{"zoom6", "decor/skate-board", 72, 488, 96},
		{"zoom11", "furniture/sleeping-polar-bear", 212, 488, 98, "winter"},
		{"zoom20", "decor/frozen-pike", 352, 488, 66},
		{"zoom22", "decor/swan-sleigh", 466, 488, 80},
		{"zoom10", "decor/ice-chart", 585, 452, 63},
		// The snow cellar
		{"zoom21", "furniture/frost-boiler", 114, 380, 150, "numbers"},
		{"zoom7", "furniture/snow-machine", 254, 382, 172, "shapes"},
		{"zoom26", "furniture/wind-bellows", 424, 380, 128, "snow-weather"},
		{"zoom33", "furniture/snowmen-sauna", 582, 380, 144, "", "", {3, 1, 2, 4}},
		{"zoom32", "decor/ice-shelf", 502, 228, 100},
		{"zoom12", "decor/flake-press", 86, 488, 96},
		{"zoom17", "decor/flake-table", 212, 488, 88},
		{"zoom27", "decor/snow-sacks", 356, 488, 92},
		{"zoom37", "decor/little-yeti", 510, 488, 106},
	};

	// A member that is not named keeps its default, so Feeding{} runs on defaults alone. The
	// tray's url(#glass) is an SVG paint reference and not a colour; it needs an element with the
	// id glass where it is drawn.
	globe.riddles = {
		{"zoom2", Key{.signs = "clues/shop-puppets", .isWorn = true}},
		{"zoom5", Feeding{}},
		{"zoom7", Pile{.card = "#fffdf4", .backdrop = "clues/skated-ice"}},
		{"zoom11", Shuffle{.tray = "url(#glass)", .awning = "clues/drowsy-bear", .shaken = "clues/shaken-banner"}},
		{"zoom14", Traces{.pictures = "clues/leapfrog-prints",
					   .trail = {.from = "clues/leapfrog", .to = "furniture/skate-hire", .lines = 3},
					   .backdrop = "clues/snow-field",
					   .owners = "clues/leapfrog-friends",
					   .snowedOver = "clues/landing"}},
		{"zoom19",
			Wires{.sitter = "clues/snow-singer", .passer = "clues/sledge-child", .backdrop = "clues/singing-hill"}},
		{"zoom21", Sums{.kinds = {"clues/striped-cup", "clues/bobble-hat", "clues/toffee-apple", "clues/fair-pretzel",
							"clues/ice-skate"},
					   .tag = "clues/tea-tag"}},
		{"zoom26", FerrisWheel{.backdrop = "clues/winter-fair"}},
		{"zoom28", Weights{.backdrop = "clues/ice-counter", .lacksOne = true}},
		{"zoom31",
			Halves{.cover = "clues/snowed-shutters", .backdrop = "clues/snowed-house", .isPaintedOutside = true}},
		{"zoom34", Refills{.jug = "clues/moody-snowman",
					   .heights = 4,
					   .trail = {.lines = 3},
					   .secondFills = true,
					   .backdrop = "clues/thaw-and-frost"}},
		{"zoom36", Threads{.rope = "#d0385c", .end = "clues/snowball", .backdrop = "clues/snow-fort"}},
		{"zoom39",
			Headstand{
				.backdrop = "clues/upturned-globe", .front = "clues/upturned-glass", .scrap = "clues/globe-scrap"}},
	};

	// Shared looks keep a group alike: a change here reaches items 2, 4, 6 and 12 together.
	const ItemLook block{.prop = "puzzle-block", .colour = mint, .placed = "new-tenant"};
	const ItemLook piece{.prop = "puzzle-piece", .colour = sky, .placed = "little-sun"};
	const ItemLook star{.prop = "star-paper", .colour = honey, .placed = "star-light"};
	const ItemLook bell{.prop = "bell", .colour = raspberry, .placed = "ringing"};
	const ItemLook snowman{.prop = "snowman", .colour = mint, .placed = "snowman-bliss"};
	const ItemLook half{"", mint, "torn-picture"};
	globe.items = {{1, "key"}, {2, block}, {3, "notepad", mint}, {4, block}, {5, star}, {6, block},
		{7, "toy-bear", honey}, {8, ItemLook{"", honey, "photo-globe"}}, {9, star}, {10, star}, {11, star}, {12, block},
		{13, bell}, {14, "scissors", raspberry}, {15, ItemLook{"", sky, "large-ticket"}}, {16, bell},
		{17, ItemLook{"", raspberry, "polar-news"}}, {18, bell}, {19, bell}, {20, half}, {21, "rag", sky},
		{22, "gift-round", raspberry}, {23, "", "#d9a441", "map"}, {24, snowman},
		{25, ItemLook{"", honey, "postcard-winter"}}, {26, snowman}, {27, snowman}, {28, "scroll", raspberry},
		{29, piece}, {30, "letter", raspberry}, {31, piece}, {32, piece}, {33, half}, {34, "key-heart", raspberry},
		{35, snowman}};

	// The sixteen places form four columns and four rows, but they are listed in clusters: three
	// round the upper right corner, three round the upper left, the square of four in the middle,
	// then three at the lower right and three at the lower left. Sorting them by rows would give
	// the places other numbers and break up these clusters.
	globe.board61 = {"gems", 48,
		{{62, -176}, {186, -176}, {186, -62}, {-62, -176}, {-186, -176}, {-186, -62}, {-62, -62}, {62, -62}, {62, 62},
			{-62, 62}, {186, 62}, {186, 176}, {62, 176}, {-62, 176}, {-186, 176}, {-186, 62}}};
	// This has to follow the assignment above, which replaces the whole board and would wipe out a
	// ground set earlier.
	globe.board61.ground = "clues/gem-ribbons";
	globe.board62 = {"toys", 80};
	return globe;
}

}
