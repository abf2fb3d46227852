/*
 * Assembles a Christmas cabin as one Scenery value and returns it, with tables for rooms, hosts,
 * spots, riddles and numbered items, followed by two boards. A riddle reaches its place through a
 * zoom id that also stands in the spots, and three room decorations repeat such an id. Colours and
 * repeated item looks are named first because the tables below copy them in by name. Positions are
 * plain numbers fitted to one another by hand, so furniture that carries other things cannot be
 * moved alone.
 */
#include "movies/riddles/Candles.h"
#include "movies/riddles/Counting.h"
#include "movies/riddles/Duels.h"
#include "movies/riddles/Headstand.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Lonely.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Nesting.h"
#include "movies/riddles/Shadows.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Traces.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A toymaker's cabin on Christmas Eve, high in the mountains and deep in snow: the parlour by the fire, her workshop
/// under the roof, the kitchen vault, and a balcony in the last light.
Scenery scenery04()
{
	const std::string cranberry = "#b3262e";
	const std::string spruce = "#3f8a5a";
	const std::string dusk = "#3f6fa8";
	Scenery cabin;
	cabin.materials = "materials/cabin.svg";
	cabin.accent = cranberry;
	cabin.table = "rooms/close-yule";

	// Bench, table and stool carry spots of the kitchen. The table's 488 - 85.12 = 402.88 matches
	// the 400 and 401 of the coffee mill, gingerbread house and dough bowl; for bench and stool,
	// 492 - 32 = 460 matches the 457 of the crock, spice chest and bread bin. Moving or resizing
	// one of the three means adjusting what stands on it. The attic leaves out its list and gets
	// no decorations of its own.
	cabin.rooms = {
		{"main1", "rooms/cabin-parlour", {{"decor/doll-shelf", 134, 151, 72, "zoom12"}}},
		{"main2", "rooms/cabin-attic"},
		{"main3", "rooms/cabin-kitchen",
			{{"decor/larch-bench", 122, 492, 32}, {"decor/larch-table", 362, 488, 85.12},
				{"decor/larch-stool", 551, 492, 32}, {"decor/gnome-picture", 562, 228, 46, "zoom38"}}},
		{"main4", "rooms/cabin-balcony", {{"decor/eaten-garland", 210, 198, 70, "zoom4"}}},
	};

	// Horse, tree and basket are the drawings of zoom8, zoom18 and zoom7 again, placed here with
	// sizes of their own, so a changed drawing shows in both places.
	cabin.hosts = {{"decor/lantern-light", 140, 500, 420}, {"decor/lantern-light", 660, 500, 420},
		{"decor/rocking-horse", 140, 424, 170}, {"decor/christmas-tree", 704, 412, 210},
		{"decor/cat-basket", 640, 428, 92}};

	// No row names its room; the comments do the grouping. The ids zoom1 to zoom40 each occur
	// once. The twelve rows with a fifth value are the very ones that have a riddle below, so a
	// new riddle means looking at both lists.
	cabin.spots = {
		// The parlour
		{"zoom3", "decor/garland-picture", 328, 121, 46},
		{"zoom6", "furniture/cuckoo-clock", 330, 229, 108, "forest"},
		{"zoom24", "decor/stocking", 254, 304, 70},
		{"zoom40", "furniture/cabin-door", 134, 374, 220},
		{"zoom38", "furniture/advent-house", 462, 374, 132, "yule"},
		{"zoom18", "decor/christmas-tree", 582, 380, 200},
		{"zoom2", "furniture/painted-chest", 130, 486, 98, "mittens"},
		{"zoom7", "decor/cat-basket", 250, 484, 52},
		{"zoom25", "decor/rocking-chair", 376, 492, 178},
		// The workshop
		{"zoom37", "furniture/frost-window", 352, 196, 106},
		{"zoom19", "furniture/sewing-box", 506, 218, 54},
		{"zoom14", "furniture/doll-house", 152, 372, 140, "shapes"},
		{"zoom33", "furniture/puppet-theatre", 292, 374, 152},
		{"zoom11", "furniture/teddy-bear", 424, 374, 138},
		{"zoom30", "furniture/jack-in-the-box", 550, 374, 120, "sky"},
		{"zoom8", "decor/rocking-horse", 96, 484, 106},
		{"zoom21", "decor/string-castle", 202, 217.5, 55},
		{"zoom5", "decor/toy-train", 288, 489, 103},
		{"zoom35", "furniture/nesting-doll", 444, 484, 100},
		{"zoom26", "decor/yarn-basket", 560, 484, 66},
		// The kitchen
		{"zoom29", "furniture/winter-coat", 114, 302, 122},
		{"zoom31", "furniture/soot-door", 337, 260, 52},
		{"zoom4", "furniture/tiled-stove", 238, 372, 190, "cookies"},
		{"zoom16", "furniture/pantry", 440, 372, 184},
		{"zoom36", "decor/washstand", 562, 374, 142},
		{"zoom39", "furniture/coffee-mill", 288, 400, 68, "arrows"},
		{"zoom34", "furniture/gingerbread-house", 362, 401, 84, "sweets"},
		{"zoom27", "decor/dough-bowl", 437, 401, 46},
		{"zoom13", "furniture/crock", 54, 457, 68, "roman"},
		{"zoom22", "furniture/spice-chest", 162, 457, 64, "toys"},
		{"zoom9", "decor/apple-crate", 362, 489, 56},
		{"zoom12", "furniture/bread-bin", 551, 457, 78, "leaves"},
		// The balcony
		{"zoom1", "decor/mitten-line", 166, 375, 132},
		{"zoom20", "decor/bird-feeder", 300, 374, 152},
		{"zoom32", "decor/woodpile", 430, 372, 92},
		{"zoom23", "furniture/letter-box", 574, 376, 142, "letters"},
		{"zoom10", "decor/button-snowman", 92, 488, 126},
		{"zoom17", "furniture/ice-bucket", 222, 486, 76},
		{"zoom28", "decor/snow-sledge", 382, 484, 82},
		{"zoom15", "decor/snowball-lantern", 560, 486, 104},
	};

	// The id decides where a riddle goes, not the likeness of names: Nesting belongs to zoom12,
	// the bread bin, and not to the nesting doll zoom35. The zeros in the staying list of Shadows
	// hold places, so that 1, 6 and 1 fall on the third, sixth and ninth. The ground of Neighbours
	// is a colour, whereas the ground of a board names a drawing.
	cabin.riddles = {
		{"zoom2", Lonely{.holder = "clues/two-pegs", .missing = "clues/lost-mitten"}},
		{"zoom4", Shadows{.staying = {0, 0, 1, 0, 0, 6, 0, 0, 1, 0}}},
		{"zoom6", Neighbours{.cover = "clues/snow-peak", .ground = "#eef4ff"}},
		{"zoom12", Nesting{}},
		{"zoom13", Counting{.kinds = {{"clues/fir", 0.3, 1}, {"clues/fox", 0.4, 1}, {"clues/snow-singer", 0.34, 1},
								{"clues/snowy-cabin", 0.28, 0.9}},
					   .backdrop = "clues/story-slope",
					   .size = 96}},
		{"zoom14", Candles{}},
		{"zoom22",
			Threads{.rope = "#c8404c", .behind = "#9cc8e6", .end = "clues/toy-block", .holder = "clues/string-peg"}},
		{"zoom23", Headstand{.backdrop = "clues/snowy-porch"}},
		{"zoom30", Slalom{.runner = "clues/toy-sledge", .goal = "clues/snowy-cabin", .land = "clues/sledge-run"}},
		{"zoom38", Labyrinth{.who = "clues/lost-gnome",
					   .goal = "clues/boot-home",
					   .colour = "#a9b8e6",
					   .elsewhere = {"clues/snowy-cabin", "clues/forest-house"}}},
		{"zoom39", Traces{"clues/coffee-gnome", {"clues/sleepy-gnome", "clues/wide-awake-gnome", "clues/coffee-bean"}}},
		{"zoom34",
			Duels{
				.things = "clues/bare-hands", .photo = "clues/sweet-duel", .trail = {.from = "clues/what-beats-what"}}},
	};

	const ItemLook holly{"holly"};
	// Two sets of four buttons are kept apart by drawing and colour: these are 4 to 7, and the
	// coat buttons are 21 to 24.
	const ItemLook bearButton{"button-sewn", dusk};
	const ItemLook coatButton{"button", spruce};
	const ItemLook scroll{"scroll"};
	// Only the third value is given; the two before it hold the places of drawing and colour.
	const ItemLook torn{"", "", "torn-picture"};
	const ItemLook star{"star-symbol", "#2c4a86"};
	// A row may use a named look, or spell out its values with or without inner braces. Books 9
	// and 25 differ in colour alone, while holly covers 1, 2, 3, 11 and 12.
	cabin.items = {{1, holly}, {2, holly}, {3, holly}, {4, bearButton}, {5, bearButton}, {6, bearButton},
		{7, bearButton}, {8, scroll}, {9, "book", cranberry, "story-book"}, {10, scroll}, {11, holly}, {12, holly},
		{13, "hammer", cranberry}, {14, "key", cranberry}, {15, {"gift-box", cranberry, "yule-gift"}},
		{16, "scissors", cranberry}, {17, torn}, {18, torn}, {19, {"money-bag", spruce, "lying-sack"}}, {20, star},
		{21, coatButton}, {22, coatButton}, {23, coatButton}, {24, coatButton}, {25, "book", spruce, "story-book"},
		{26, "screwdriver", cranberry}, {27, star}, {28, star}, {29, scroll}, {30, "emblem-1", cranberry},
		{31, "emblem-3", cranberry}, {32, "towel", cranberry}, {33, {"", cranberry, "coffee-recipe"}},
		{34, "emblem-5", cranberry}, {35, star}, {36, star}};

	// In the ring they lie as 1, 4, 3, 5, 2, 6.
	cabin.board61 = {"toys", 86, {{0, -140}, {-121, 70}, {121, 70}, {121, -70}, {0, 140}, {-121, -70}, {0, 0}}};
	// The first six points lie on a circle of radius 140 at steps of 60 degrees, where 140 times
	// the sine of 60 degrees rounds to 121 and its cosine gives 70. The seventh is the hub. The
	// numbers in the comment above are places in the list, so reordering the points would change
	// the ring.
	cabin.board61.ground = "clues/toy-roundabout";
	cabin.board61.plate = 0.38;
	cabin.board62 = {"iced-cakes", 68,
		{{-204, -126}, {-40, -142}, {-122, 88}, {48, 88}, {132, -106}, {216, 92}, {132, 132}, {-126, -52}, {-28, -12},
			{218, -40}, {132, 20}}};
	// This board leaves its plate at the default; only the first one sets it, to 0.38.
	cabin.board62.ground = "clues/baking-tray";
	return cabin;
}

}
