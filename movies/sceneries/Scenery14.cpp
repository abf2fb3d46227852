/*
 * Builds the pastry shop as one Scenery value, mostly from tables that refer to each other by spot
 * name. The one calculation turns a grid on its side before it becomes the second board. Looks
 * shared by several items are made first and then copied into the item table, and both boards are
 * assigned whole before single members are changed. No state outlives a call.
 */
#include "movies/riddles/Blown.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Supply.h"
#include "movies/riddles/Tries.h"
#include "movies/riddles/Turns.h"
#include "movies/riddles/Umbrellas.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A quarter turn to the left: a high board becomes a wide one, and what goes round in it keeps its direction. Its rows
/// lie far enough apart to see which chocolate belongs to the field above it.
static std::vector<Point> lyingOnItsSide(std::vector<Point> cells)
{
	// A point (x, y) becomes (y, -1.2x). With y growing downwards, what lay to the right now lies
	// at the top, which is the turn to the left. For example, (88, -220) becomes (-220, -105.6).
	// Both new values are worked out before the cell is overwritten; setting x first and then
	// using it for y would lose the old x.
	for (Point &cell : cells)
		cell = {cell.y, -cell.x * 1.2};
	// The list came in by value, so the caller's own is untouched. The points keep their order, so
	// a cell has the same index before and after the turn. As the turn goes round (0, 0), a board
	// centred there stays centred.
	return cells;
}

/// A pastry shop an hour before it opens, on the morning of somebody's birthday: the salon with its mirrors, the
/// bakehouse where the oven still glows, the glass roof under which wedding cakes are made, and the yard with the gate.
Scenery scenery14()
{
	// Raspberry is the accent too, so another shade here changes more than the items. Colours used
	// just once, such as "#fff0d8", are written where they are needed.
	const std::string raspberry = "#d8326e";
	const std::string pistachio = "#4caf86";
	const std::string violet = "#8a62c8";
	const std::string lemon = "#f0b83c";
	const std::string sky = "#3f86d0";
	Scenery shop;
	shop.materials = "materials/patisserie.svg";
	shop.accent = raspberry;
	shop.table = "rooms/close-patisserie-marble";

	// A picture that names a spot hangs in another room than that spot: the party photo in the
	// bakehouse names zoom8 in the salon, and the cup sill in the yard names zoom16, also in the
	// salon. The other pictures name none.
	shop.rooms = {
		{"main1", "rooms/patisserie-salon", {{"decor/balloon-mouse", 119, 206, 122}}},
		{"main2", "rooms/patisserie-bakehouse", {{"decor/party-photo", 452, 208, 96, "zoom8"}}},
		{"main3", "rooms/patisserie-atelier", {{"decor/macaron-pigeon", 292, 129, 44}}},
		{"main4", "rooms/patisserie-yard",
			{{"decor/cup-sill", 608, 206, 46, "zoom16"}, {"decor/woken-neighbour", 148, 156, 48}}},
	};

	// Each of these comes from a different place: the lantern light appears only here, the baking
	// mouse is also the sitter in the riddle of zoom10, and the croquembouche is also the spot
	// zoom34, where its last number is 132 instead of 226.
	shop.hosts = {{"decor/lantern-light", 478, 452, 150}, {"clues/baking-mouse", 486, 428, 126},
		{"furniture/croquembouche", 652, 428, 226}};

	// There are 37 spots although the names go up to zoom38, because zoom14 is not used; neither
	// number can be worked out from the other. The twelve spots that end with a word, such as
	// "sweets", are exactly the twelve that have a riddle below.
	shop.spots = {
		// The salon
		{"zoom8", "furniture/sweet-counter", 141, 380, 164, "sweets"},
		{"zoom35", "furniture/surprise-cake", 346, 386, 176},
		{"zoom19", "furniture/salon-organ", 566, 380, 168, "music"},
		{"zoom1", "decor/menu-easel", 84, 488, 108},
		{"zoom16", "furniture/coffee-tower", 206, 488, 124, "tea-cups"},
		{"zoom7", "decor/salon-table", 336, 488, 92},
		{"zoom24", "furniture/bonbon-automat", 474, 488, 150, "party"},
		// The bakehouse
		{"zoom20", "decor/copper-pretzel", 562, 222, 96},
		{"zoom3", "furniture/proofing-cupboard", 133, 378, 144, "pastry"},
		{"zoom32", "furniture/brick-oven", 342, 380, 196},
		{"zoom6", "furniture/jam-dresser", 560, 378, 146, "flowers"},
		{"zoom2", "decor/flour-sack", 60, 488, 88},
		{"zoom26", "decor/cookbook-shelf", 272, 488, 108},
		{"zoom17", "furniture/covered-dough", 152, 488, 74},
		{"zoom10", "furniture/dough-kettle", 402, 488, 112, "baking"},
		{"zoom15", "decor/egg-basket", 500, 488, 80},
		{"zoom27", "decor/honey-pots", 592, 488, 72},
		// Under the glass roof
		{"zoom38", "decor/box-design", 590, 239, 110},
		{"zoom18", "furniture/plate-rack", 118, 378, 132},
		{"zoom12", "furniture/wedding-cake", 246, 380, 178, "sugar-couple"},
		{"zoom11", "furniture/cake-dome", 372, 378, 134},
		{"zoom34", "furniture/croquembouche", 484, 378, 132},
		{"zoom30", "furniture/cutter-chest", 589, 378, 122, "cut-biscuits"},
		{"zoom4", "decor/apron-dummy", 64, 488, 114},
		{"zoom22", "furniture/sugar-swan", 166, 488, 106, "gems"},
		{"zoom25", "furniture/giant-macaron", 296, 488, 108},
		{"zoom23", "furniture/ribboned-parcel", 424, 488, 102},
		{"zoom28", "decor/sugar-roses", 556, 488, 108},
		// The yard
		{"zoom13", "furniture/ice-cart", 132, 380, 176, "ice-creams"},
		{"zoom36", "furniture/carriage-gate", 350, 354, 208},
		{"zoom33", "furniture/parcel-hatch", 575, 380, 172, "animals"},
		{"zoom5", "decor/flower-stall", 78, 488, 118},
		{"zoom9", "furniture/milk-churn", 168, 488, 92},
		{"zoom21", "furniture/recipe-shrine", 244, 488, 116},
		{"zoom31", "furniture/delivery-trike", 380, 488, 150},
		{"zoom29", "decor/rose-bench", 542, 488, 112},
		{"zoom37", "decor/garden-chair", 464, 370, 80},
	};

	// Four items use each of these looks: the quarters are 9, 11, 14 and 15, the pieces 17, 21, 22
	// and 27.
	const ItemLook quarter{"puzzle-wedge", raspberry};
	const ItemLook piece{"puzzle-piece", sky};
	// One kind of riddle can serve several spots with different pictures: Key is used for zoom3
	// and zoom8. Lists may repeat a picture, as the two ends of the labyrinth do with the cat, so
	// duplicates there are not slips to be merged.
	shop.riddles = {
		{"zoom3", Key{.signs = "clues/kitchen-tools", .lostOne = true}},
		{"zoom6", Missing{.thief = "clues/garden-goat", .rest = "clues/bitten-stem", .backdrop = "clues/goat-meadow"}},
		{"zoom8", Key{.signs = "clues/costumes", .backdrop = "clues/sweet-queue", .front = "clues/costumes-front"}},
		{"zoom10", Wires{.sitter = "clues/baking-mouse",
					   .passer = "clues/rolling-bowl",
					   .trickle = "#fffdf2",
					   .wire = "#8c5040",
					   .backdrop = "clues/mice-at-night"}},
		{"zoom12", Turns{.walker = "clues/bridal-pair", .goal = "clues/bridal-cake", .ground = "clues/wedding-garden"}},
		{"zoom13", Tries{"clues/beaming-child", "clues/pointing-child", "clues/weeping-child"}},
		{"zoom16", Shuffle{.tray = "url(#steel)",
					   .cover = "clues/cup-cosy",
					   .hand = "clues/waiters-hand",
					   .table = "clues/bare-cup-sill"}},
		{"zoom19", Umbrellas{.friends = "clues/shop-trio",
					   .raft = "clues/footlights",
					   .trail = {.step = "clues/next-scene"},
					   .beginsEmpty = true}},
		{"zoom24", Labyrinth{.who = "clues/party-mouse",
					   .goal = "clues/birthday-cheese",
					   .ends = {"clues/cat", "clues/cat"},
					   .colour = "#f07aa0",
					   .isStraight = true}},
		{"zoom22", Slalom{.runner = "clues/swimming-swan",
					   .mark = "clues/water-lily",
					   .goal = "clues/cygnets",
					   .ground = "#2c86c8",
					   .lines = 2}},
		{"zoom30", Supply{.thing = "clues/cherry", .box = "#f4b8c8"}},
		{"zoom33", Blown{.pictures = "clues/picnic-biscuits",
					   .blower = "clues/biscuit-oven",
					   .bubble = "clues/biscuit-gleam",
					   .goal = "clues/picnic-basket",
					   .backdrop = "clues/biscuit-belt"}},
	};

	// A look is given either flat after the number or in braces of its own, and both forms occur
	// for looks of up to three strings. The four bookmarks, 23 to 26, differ in nothing but their
	// colour, so those four colours have to stay distinct. There is no item 12.
	shop.items = {{1, {"", raspberry, "baking-recipe"}}, {2, "cake", raspberry}, {3, {"", lemon, "postcard-stall"}},
		{4, "cake-ring", "#fff0d8"}, {5, {"notepad", sky, "sweet-list"}}, {6, "cake-box", raspberry},
		{7, "letter", raspberry}, {8, "cupcake", pistachio}, {9, quarter}, {10, "geometry-box", sky}, {11, quarter},
		{13, {"", lemon, "coffee-ticket"}}, {14, quarter}, {15, quarter}, {16, {"concert-news", pistachio}},
		{17, piece}, {18, "key"}, {19, "book", pistachio, "story-book"}, {20, "scissors", raspberry}, {21, piece},
		{22, piece}, {23, "", raspberry, "bookmark"}, {24, "", pistachio, "bookmark"}, {25, "", lemon, "bookmark"},
		{26, "", violet, "bookmark"}, {27, piece}, {28, "gift-box", raspberry}, {29, "gift-round", sky},
		{30, "gift-box", violet}, {31, "key-heart", raspberry}, {32, "button-sewn", "#c83c50"},
		{33, "cake-slice", violet}, {34, "wedding-card", raspberry}, {35, "gift-round", pistachio},
		{36, {"", "#8cc0a0", "photo-ices"}}};

	// Only the first member is given here; the rest keep the defaults of the board's type.
	shop.board61 = {"birthday-plate"};
	// The grid is 3 by 6 at a distance of 88. After the turn the cells of a row are still 88
	// apart, while the rows are 88 * 1.2 = 105.6 apart.
	shop.board62 = {"pralines", 50, lyingOnItsSide(grid(3, 6, 88))};
	shop.board62.ground = "clues/praline-box";
	// The blackboard under the glass roof has the finished box.
	shop.board62.plate = 0;
	return shop;
}

}
