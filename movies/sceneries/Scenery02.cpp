/*
 * Builds the complete description of one scenery as plain data: a single function fills a local
 * Scenery and returns it by value, keeping no state between calls. Zoom ids tie the tables
 * together: a spot places a drawing under an id, a riddle row hangs a riddle on the same id, and a
 * room decoration may name that id as well. Items are listed apart under numbers, and two boards
 * close the set. An id changed in one table has to change in the others too.
 */
#include "movies/riddles/Bathers.h"
#include "movies/riddles/Chain.h"
#include "movies/riddles/Growing.h"
#include "movies/riddles/Hours.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Refills.h"
#include "movies/riddles/Regatta.h"
#include "movies/riddles/Relay.h"
#include "movies/riddles/Snapshots.h"
#include "movies/riddles/Turns.h"
#include "movies/riddles/Weights.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A ship at anchor on a clear night: the deck in moonlight, galley, captain's cabin and hold; blue and brass, and a
/// crew of sea animals who guard what others keep in chests.
Scenery scenery02()
{
	const std::string blue = "#2f6a9a";
	const std::string teal = "#1f8a94";
	const std::string red = "#b8412f";
	// Serves two spots, zoom37 in the galley and zoom22 in the hold; no item takes it.
	const std::string ink = "#33506e";
	Scenery ship;
	ship.materials = "materials/ship.svg";
	ship.accent = blue;
	ship.table = "rooms/close-chart";

	// The fifth value of a decoration is the id of a spot with a riddle, and that spot may be in
	// another room: the crew portraits hang in main3, yet zoom6 is the seal barrel of the galley.
	// The galley scales and zoom37 do share main2.
	ship.rooms = {
		{"main1", "rooms/ship-deck", {{"decor/ship-wheel", 449, 116, 76}}},
		{"main2", "rooms/ship-galley",
			{{"decor/galley-pots", 352, 127, 62}, {"decor/galley-scales", 311, 488, 113, "zoom37"}}},
		{"main3", "rooms/ship-cabin",
			{{"decor/crew-portraits", 134, 210, 150, "zoom6"}, {"decor/captain-books", 571, 211, 145}}},
		{"main4", "rooms/ship-hold",
			{{"decor/peeping-mouse", 277, 128, 78}, {"decor/pirate-clock", 477, 226, 71, "zoom20"}}},
	};

	// Lights and figures keep to x 140 and 660, each 260 away from 400, so moving a figure means
	// moving its light as well. The pelican and the lobster return in the hold as zoom26 and
	// zoom33, at 116 and 108 instead of 166 and 170.
	ship.hosts = {{"decor/lantern-light", 140, 500, 420}, {"decor/lantern-light", 660, 500, 420},
		{"decor/pelican-postman", 140, 424, 166}, {"decor/juggling-lobster", 660, 424, 170}};

	// Rows name no room; only the comments in the list show the grouping. Each id from zoom1 to
	// zoom41 occurs once. Values are read by place, so zoom22 fills the fifth to let ink reach the
	// sixth.
	ship.spots = {
		// The deck
		{"zoom1", "decor/flag", 352, 196, 104},
		{"zoom41", "decor/lifebuoy", 486, 246, 78},
		{"zoom13", "decor/barrel", 120, 374, 100},
		{"zoom5", "furniture/chart-board", 226, 372, 118},
		{"zoom11", "furniture/penguin-captain", 350, 378, 168},
		{"zoom3", "decor/octopus-lampion", 466, 376, 124},
		{"zoom38", "decor/anchor", 576, 376, 128},
		{"zoom8", "decor/coiled-eel", 92, 482, 80},
		{"zoom25", "decor/bucket", 230, 484, 72},
		{"zoom19", "decor/cannon", 470, 484, 110},
		// The galley
		{"zoom2", "furniture/dresser", 140, 366, 178, "sea"},
		{"zoom6", "furniture/seal-barrel", 272, 372, 132, "sea"},
		{"zoom24", "furniture/whale-stove", 406, 370, 140, "flags"},
		{"zoom16", "furniture/swordfish-cupboard", 554, 284, 90, "gems"},
		{"zoom23", "furniture/porthole", 352, 210, 82},
		{"zoom27", "decor/logs", 530, 372, 60},
		{"zoom9", "decor/bowl", 124, 393, 42},
		{"zoom14", "decor/basket", 194, 393, 50},
		{"zoom37", "furniture/puffer-pot", 440, 484, 118, "larder", ink},
		// The captain's cabin
		{"zoom30", "furniture/sea-map", 354, 282, 86},
		{"zoom7", "furniture/walrus-porter", 128, 368, 118},
		{"zoom40", "decor/toolbox", 128, 259, 48},
		{"zoom10", "decor/armchair", 228, 366, 116},
		{"zoom15", "decor/telescope", 470, 368, 124},
		{"zoom28", "decor/hat-stand", 572, 376, 172},
		{"zoom35", "furniture/bottle-ship", 354, 372, 84, "tide"},
		{"zoom12", "furniture/globe", 82, 484, 108, "arrows"},
		{"zoom4", "furniture/octopus-chest", 210, 484, 108, "digits"},
		{"zoom31", "furniture/lantern", 320, 486, 70},
		{"zoom34", "furniture/shark-chest", 430, 484, 94},
		{"zoom17", "furniture/tied-otter", 568, 482, 68},
		// The hold
		{"zoom39", "furniture/ship-port", 334, 350, 196},
		{"zoom21", "furniture/hull-plate", 144, 262, 84},
		{"zoom36", "decor/cargo-bill", 571, 237, 82},
		{"zoom18", "furniture/turtle-chest", 146, 370, 98, "shells"},
		{"zoom20", "furniture/crocodile-trunk", 468, 485, 82, "roman"},
		{"zoom32", "furniture/cat-figurehead", 482, 370, 128, "shapes"},
		{"zoom22", "decor/sacks", 574, 370, 98, "", ink},
		{"zoom29", "decor/mouse-movers", 94, 484, 64},
		{"zoom26", "decor/pelican-postman", 306, 484, 116},
		{"zoom33", "decor/juggling-lobster", 200, 486, 108},
	};

	// Rows are matched by id, not by their place in the list. Fields left out keep their defaults,
	// and C++ wants named fields in declaration order. Growing, Snapshots and Chain are filled by
	// position, so two swapped drawings would still compile. The url(#brass) is an SVG paint
	// reference and needs that id defined in the SVG that uses it.
	ship.riddles = {
		{"zoom2", Relay{.lookLeft = true}},
		{"zoom4", Growing{"clues/lampion-tip", "clues/lampion-arm", "clues/lampion-root", true}},
		{"zoom6", Bathers{}},
		{"zoom24", Regatta{}},
		{"zoom12", Turns{.walker = "clues/pirate", .print = "clues/boot-print"}},
		{"zoom35", Refills{.jug = "clues/sunbather", .heights = 4, .trail = {.lines = 3}}},
		{"zoom18", Snapshots{"", "clues/supper-otter", true}},
		{"zoom20", Hours{.gone = "clues/bomb-hole"}},
		{"zoom32", Chain{"clues/strip-rod", "clues/strip-fringe", "clues/lit-strip"}},
		{"zoom37", Weights{.load = "clues/weighed-sack", .lacksOne = true, .lockAloneExplains = true}},
		{"zoom16", Missing{.rest = "clues/claws", .tray = "url(#brass)", .isRound = true}},
	};

	const ItemLook button{"button", blue};
	const ItemLook coin{"coin-jewelled", "#d9a441", "coin"};
	// The second value holds the colour's place, so that torn-picture arrives as the third.
	const ItemLook torn{"clue-piece", "", "torn-picture"};
	const ItemLook diamond{"diamond", teal};
	const ItemLook puzzle{"puzzle-piece", "#d8782c"};
	ship.items = {{1, ItemLook{"scroll", blue, "scroll-map"}}, {2, "drinking-skin"}, {3, "key"}, {4, button},
		{5, button}, {6, button}, {7, button}, {8, button}, {9, coin}, {10, coin}, {11, coin}, {12, coin}, {13, coin},
		{14, "knife"}, {15, ItemLook{"clue-paper", "", "photo-sheet"}}, {16, torn}, {17, torn},
		{18, "bottle", "#3f8a5a"}, {19, diamond}, {20, "broom"}, {21, diamond}, {22, puzzle}, {23, puzzle},
		{24, ItemLook{"", "#d9a441", "octopus-card"}}, {25, puzzle}, {26, puzzle}, {27, puzzle}, {28, "match-box", red},
		{29, diamond}, {30, diamond}, {31, "scroll"}, {32, "symbol-2"}, {33, "symbol-6"}, {34, "symbol-9"},
		{35, "chart-pin"}, {36, "screwdriver", red}, {37, "match-stick"}, {38, "hammer"}, {39, diamond}};

	// Points are measured from the middle, as their signs show. The first eight are four mirrored
	// pairs, such as -212 and 212 at height -128; the last three form a row at 22, spaced 82
	// apart.
	ship.board61 = {"marbles", 62,
		{{-212, -128}, {-232, 10}, {-60, 142}, {212, -128}, {232, 10}, {176, 132}, {60, 142}, {-176, 132}, {-82, 22},
			{0, 22}, {82, 22}}};
	// Has to follow the braced assignment, which replaces the whole board and would wipe a ground
	// set earlier.
	ship.board61.ground = "clues/marble-octopus";
	ship.board62 = {"chart", 106, grid(5, 4, 100)};
	ship.board62.goalCard = {-586, -100, 200, 167};
	ship.board62.aside = 56;
	return ship;
}

}
