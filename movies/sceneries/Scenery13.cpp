/*
 * Fills one Scenery with everything particular to the bell tower and returns it by value. The
 * spots are the hub: pictures in the rooms and all the riddles point to them by names such as
 * "zoom23", while items are keyed by plain numbers. These links are ordinary strings, so a
 * misspelt name still compiles. Nothing is kept between calls, and each call builds a new tower.
 */
#include "movies/riddles/Glimpse.h"
#include "movies/riddles/Lonely.h"
#include "movies/riddles/Mirror.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Refills.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Square.h"
#include "movies/riddles/Strikes.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Tracks.h"
#include "movies/riddles/Walls.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// The bell tower of a frozen town, on the shortest day of the year. The bells hang silent, the keeper has gone down by
/// the ice slide and the gate has shut behind him: the ringers' chamber, the belfry, the room behind the clock's face
/// and the roof.
Scenery scenery13()
{
	// Orange is both the accent of the whole scenery and the colour of many items, so changing it
	// here recolours both.
	const std::string orange = "#ee6c2c";
	const std::string blue = "#2f78c8";
	const std::string green = "#2f9c78";
	Scenery tower;
	tower.materials = "materials/belfry.svg";
	tower.accent = orange;
	tower.table = "rooms/close-ringers-rug";

	// A picture in a room may end with the name of a spot, and the two need not share a room: the
	// star chart stands in the first room but names zoom17, which is up on the roof. Renaming a
	// spot therefore means changing it here and in the riddles as well.
	tower.rooms = {
		{"main1", "rooms/belfry-ringers",
			{{"decor/band-box", 345, 485, 104, "zoom23"}, {"decor/star-chart", 481, 238, 88, "zoom17"}}},
		{"main2", "rooms/belfry-bells"},
		{"main3", "rooms/belfry-clock"},
		{"main4", "rooms/belfry-roof", {{"decor/town-skyline", 482, 242, 138, "zoom11"}}},
	};

	// Both pictures are also spots, zoom5 and zoom30, but stand here with their own places and
	// larger last numbers, such as 190 against 158 for the jacquemart. Nothing ties the two
	// entries together, so a renamed picture has to be changed in both.
	tower.hosts = {{"furniture/jacquemart", 510, 428, 190}, {"decor/cracked-bell", 680, 428, 150}};

	// No field says which room a spot is in; the headings alone show it. The names zoom1 to zoom36
	// occur once each, in no numerical order. The word at the end, such as "guilds", is optional,
	// even for a spot with a riddle: zoom17 and zoom27 have a riddle but no word.
	tower.spots = {
		// The ringers' chamber
		{"zoom32", "decor/tower-niche", 226, 288, 96},
		{"zoom3", "furniture/guild-locker", 129, 378, 160, "guilds"},
		{"zoom13", "furniture/ringers-jug", 350, 380, 136, "treasure"},
		{"zoom23", "furniture/carillon-console", 570, 378, 156, "music"},
		{"zoom10", "decor/ringers-bench", 140, 486, 96},
		{"zoom30", "decor/cracked-bell", 544, 486, 116},
		// The belfry
		{"zoom4", "decor/jackdaw-nest", 223, 178, 96},
		{"zoom21", "furniture/sleeping-bats", 477, 164, 80},
		{"zoom9", "furniture/sound-shutter", 114, 372, 160, "winter"},
		{"zoom14", "furniture/silent-bell", 262, 376, 162},
		{"zoom5", "furniture/jacquemart", 424, 376, 158},
		{"zoom16", "furniture/shadow-lantern", 570, 376, 156},
		{"zoom1", "decor/guild-bell", 84, 488, 112},
		{"zoom35", "furniture/clock-weight", 180, 488, 116},
		{"zoom34", "furniture/rope-winch", 304, 488, 104, "planets"},
		{"zoom20", "furniture/handbell-table", 434, 488, 102, "notes"},
		{"zoom33", "decor/spare-clapper", 557, 488, 78},
		// Behind the clock's face
		{"zoom2", "decor/guild-banner", 100, 190, 94},
		{"zoom6", "furniture/dusty-dial", 600, 200, 98},
		{"zoom7", "furniture/regulator", 118, 378, 178, "roman"},
		{"zoom11", "furniture/chime-rack", 252, 378, 138, "tower-bells"},
		{"zoom22", "furniture/candle-arch", 412, 378, 136},
		{"zoom18", "furniture/star-globe", 566, 378, 148, "constellations"},
		{"zoom15", "decor/samovar", 116, 488, 112},
		{"zoom26", "furniture/keepers-chair", 256, 488, 120},
		{"zoom24", "furniture/unpainted-sign", 402, 490, 112},
		{"zoom28", "decor/spare-hands", 548, 488, 116},
		// The roof
		{"zoom17", "furniture/star-dome", 126, 378, 172},
		{"zoom27", "furniture/tower-chimney", 264, 378, 172},
		{"zoom36", "furniture/slide-gate", 418, 380, 198},
		{"zoom29", "furniture/beacon", 572, 378, 156},
		{"zoom8", "decor/pennant-pole", 70, 488, 130},
		{"zoom25", "furniture/golden-cock", 182, 488, 129, "feathers"},
		{"zoom31", "furniture/snow-owl", 312, 488, 126, "forest"},
		{"zoom19", "decor/wind-harp", 440, 488, 110},
		{"zoom12", "decor/gargoyle", 568, 488, 96},
	};

	// Designated members must stand in the order in which their struct declares them, and those
	// left out keep their defaults, as all of them do in Refills{}. Where strings are given by
	// position, as for Wires, two swapped ones would still compile.
	tower.riddles = {
		{"zoom31", Glimpse{.cover = "clues/drift", .behind = "#6f93c4", .least = 0.4}},
		{"zoom3", Neighbours{"clues/guild-drummer", "clues/guildsman", "clues/gable", "#eef5ff"}},
		{"zoom13", Refills{}},
		{"zoom9", Lonely{"clues/fir-branch"}},
		{"zoom11", Strikes{.tower = "clues/shut-tower", .roofs = "clues/town-roofs", .houses = "clues/town-houses"}},
		{"zoom20", Wires{"clues/ringing-bell", "clues/sleigh"}},
		{"zoom34", Slalom{.runner = "clues/jackdaw",
					   .mark = "clues/tower-bell",
					   .goal = "clues/jackdaw-home",
					   .mishap = "clues/dong",
					   .ground = "#2048b0",
					   .lines = 2}},
		{"zoom7", Mirror{}},
		{"zoom23", Traces{.pictures = "clues/melted-band",
					   .trail = {.lines = 2},
					   .backdrop = "clues/thawed-square",
					   .owners = "clues/snow-band"}},
		{"zoom25", Shuffle{.tray = "url(#wood-light)", .cover = "clues/perched-robin", .hand = "clues/lifted-wings"}},
		{"zoom17", Walls{}},
		{"zoom27", Tracks{}},
		{"zoom18", Square{.cover = "clues/snow-pane"}},
	};

	// The four candles (12, 14, 16, 17) and the four snowmen (25, 27, 28, 31) share one look each,
	// so a change here reaches all four.
	const ItemLook candle{"candle", orange};
	const ItemLook snowman{"snowman", orange};
	// The dog puzzle (1, 4, 6, 32) and the china fish (20, 23, 24, 33) have a picture of their own
	// for each of their four parts, so they are written out singly.
	tower.items = {{1, "puzzle-dog-tail", blue}, {2, "bell", orange}, {3, "duster", orange},
		{4, "puzzle-dog-robin", blue}, {5, ItemLook{"postcard-winter", orange}}, {6, "puzzle-dog-star", blue},
		{7, "bag", blue}, {8, "notepad", green}, {9, "blade"}, {10, "packet", orange}, {11, "box", blue}, {12, candle},
		{13, "match-box"}, {14, candle}, {15, ItemLook{"bell-notes", orange}}, {16, candle}, {17, candle},
		{18, "scroll", blue}, {19, "brush", orange}, {20, "china-fish-head", green}, {21, "tin", green},
		{22, ItemLook{"map-roofs", orange}}, {23, "china-fish-fin", green}, {24, "china-fish-belly", green},
		{25, snowman}, {26, ItemLook{"fox-photo", orange, "photo-snow"}}, {27, snowman}, {28, snowman},
		{29, "letter", orange}, {30, "screwdriver", orange}, {31, snowman}, {32, "puzzle-dog-head", blue},
		{33, "china-fish-tail", green}, {34, "match-stick"}};

	// The four points form a diamond around (240, 292), 60 to either side and 50 above and below.
	// The list before them, where other boards pass their grid, stays empty.
	tower.board61 = {"curling-stones", 48, {}, {{240, 242}, {300, 292}, {240, 342}, {180, 292}}};
	// Assigning a whole board replaces all its members, so single ones can be set only after that.
	tower.board61.floor = "#d8effc";
	tower.board61.shade = "#5cabe0";
	tower.board61.ground = "clues/curling-pond";
	tower.board62 = {"winter-village", 92, grid(3, 3, 92)};
	tower.board62.ground = "clues/evening-slides";
	// The -74 is minus half of 148, which centres the square card on the height of zero; change
	// the two together.
	tower.board62.goalCard = {-420, -74, 148, 148};
	return tower;
}

}
