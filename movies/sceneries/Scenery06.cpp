/*
 * Puts together a harvest farm as one Scenery value: four rooms, the hosts, eleven riddles, the
 * spots they hang on, numbered items and two boards. The zoom id is the only tie between a riddle
 * and its spot, and three decorations carry such an id too, so the tables must agree on the
 * spelling. Everything is local to the function and built anew for each call. Order matters only
 * inside positional values and for the boards, whose extra fields are set after the main
 * assignment.
 */
#include "movies/riddles/Chain.h"
#include "movies/riddles/Duels.h"
#include "movies/riddles/Fright.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Pile.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Square.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Treats.h"
#include "movies/riddles/Tries.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A farm on the last evening of the harvest. All are at the feast but one who fell asleep in the hay: the barn with
/// the low sun on its threshing floor, the yard, the workshop with the gate, and the stable by lantern light.
Scenery scenery06()
{
	// Also the accent of the whole scenery, so a new value changes the accent together with the
	// shovel, shields, key, feather and puzzle shards.
	const std::string cornflower = "#3f6fc4";
	const std::string poppy = "#d8402f";
	const std::string sunflower = "#efac24";
	const std::string leaf = "#4f9a50";
	Scenery farm;
	farm.materials = "materials/farm.svg";
	farm.accent = cornflower;
	farm.table = "rooms/close-gingham";

	// Each decoration with an id is away from its spot: the loft nests hang in the barn while
	// zoom29 is the hen house in the yard, the treat board in the yard belongs to the workshop's
	// zoom14, and the weather flags in the stable to the barn's zoom9. The workshop lists no
	// decorations.
	farm.rooms = {
		{"main1", "rooms/farm-barn",
			{{"decor/loft-nests", 170, 147, 52, "zoom29"}, {"decor/hay-sleeper", 526, 147, 80},
				{"decor/harvest-crown", 352, 142, 116}}},
		{"main2", "rooms/farm-yard",
			{{"decor/yard-mill", 364, 243, 176}, {"decor/treat-board", 530, 226, 62, "zoom14"}}},
		{"main3", "rooms/farm-workshop"},
		{"main4", "rooms/farm-stable", {{"decor/weather-flags", 352, 122, 58, "zoom9"}}},
	};

	// The sleeper is the barn's own decoration enlarged from 80 to 122, and the nest is zoom24
	// enlarged from 84 to 130. Each shares its x, 140 or 660, with one of the lights.
	farm.hosts = {{"decor/lantern-light", 140, 500, 420}, {"decor/lantern-light", 660, 500, 420},
		{"decor/hay-sleeper", 140, 424, 122}, {"furniture/hen-nest", 660, 424, 130}};

	// Traces names .step and leaves the other fields of that inner list at their defaults, so no
	// places need filling. Labyrinth, Chain and Tries go by position instead, where exchanging two
	// drawings changes the riddle without an error from the compiler. The goat stands twice in its
	// list, as two entries.
	farm.riddles = {
		{"zoom4", Square{.cover = "clues/fat-moth"}},
		{"zoom6", Chain{"clues/dachshund-head", "clues/dachshund-tail", "clues/dachshund-body"}},
		{"zoom9", Shuffle{.shaken = "clues/gust", .table = "clues/weather-line"}},
		{"zoom11", Pile{.card = "#fff4d4", .hand = "clues/sewing-needle", .backdrop = "clues/patchwork"}},
		{"zoom14", Treats{"clues/feast-treats"}},
		{"zoom20", Tries{"clues/crayon-tick", "clues/crayon-arrows", "clues/crayon-cross", true}},
		{"zoom27", Duels{.photo = "clues/hoof-duel-photo", .trail = {.to = "clues/oat-cup"}, .draws = 0}},
		{"zoom29", Wires{.sitter = "clues/egg",
					   .passer = "clues/chicks",
					   .backdrop = "clues/hay-loft",
					   .houses = "clues/farm-nests"}},
		{"zoom31", Traces{"clues/ladybirds", {.step = "clues/way-on"}}},
		{"zoom33", Fright{}},
		{"zoom39", Labyrinth{"clues/piglet", "clues/mud-bath", {"clues/hungry-goat", "clues/hungry-goat"}, "#d8b27c"}},
	};

	// No id occurs twice, and the order is by room and not by number. The eleven rows with a fifth
	// value are those with a riddle above; a renamed id has to be renamed there, and in the rooms
	// for zoom9, zoom14 and zoom29.
	farm.spots = {
		// The barn
		{"zoom9", "furniture/weather-house", 128, 268, 126, "weather"},
		{"zoom12", "decor/washing-line", 346, 236, 78},
		{"zoom33", "furniture/pigeon-loft", 493, 270, 124, "songbirds"},
		{"zoom4", "furniture/grain-bin", 134, 372, 96, "quilt"},
		{"zoom19", "furniture/winnower", 346, 374, 128},
		{"zoom10", "decor/quilt-rack", 526, 372, 96},
		{"zoom15", "decor/hay-bales", 134, 482, 92},
		{"zoom5", "furniture/chopping-block", 300, 482, 96},
		{"zoom34", "decor/wheelbarrow", 480, 482, 90},
		// The yard
		{"zoom32", "decor/bird-wire", 217, 250, 94},
		{"zoom6", "furniture/kennel", 130, 372, 110, "tracks"},
		{"zoom29", "furniture/hen-house", 255, 372, 124, "poultry"},
		{"zoom7", "furniture/farm-well", 410, 374, 158},
		{"zoom39", "furniture/market-stall", 562, 374, 146, "harvest"},
		{"zoom2", "furniture/kitchen-bed", 116, 482, 76},
		{"zoom13", "decor/pump-trough", 580, 482, 84},
		{"zoom11", "furniture/beehive", 354, 484, 104, "meadow"},
		{"zoom16", "decor/milk-churns", 460, 482, 84},
		{"zoom35", "decor/cider-press", 242, 482, 100},
		// The workshop
		{"zoom38", "furniture/cuckoo-clock", 148, 234, 132},
		{"zoom8", "decor/almanac", 560, 204, 102},
		{"zoom40", "furniture/barn-gate", 352, 350, 212},
		{"zoom14", "furniture/tool-cupboard", 112, 372, 130, "farm"},
		{"zoom22", "furniture/sewing-machine", 212, 374, 92},
		{"zoom31", "furniture/hay-wagon", 546, 374, 122, "digits"},
		{"zoom1", "decor/tool-barrel", 80, 484, 110},
		{"zoom3", "decor/workbench", 190, 478, 100},
		{"zoom17", "decor/anvil", 318, 474, 78},
		{"zoom23", "decor/frog-boots", 394, 490, 62},
		{"zoom36", "decor/wagon-wheel", 488, 478, 100},
		{"zoom30", "decor/grindstone", 592, 482, 82},
		// The stable
		{"zoom21", "furniture/horse-medicine", 164, 270, 98},
		{"zoom27", "furniture/horse-stall", 352, 354, 182, "horseshoes"},
		{"zoom28", "furniture/scarecrow", 542, 374, 170},
		{"zoom20", "furniture/tack-box", 160, 372, 92, "leaves"},
		{"zoom24", "furniture/hen-nest", 112, 482, 84},
		{"zoom26", "decor/hay-rack", 252, 482, 84},
		{"zoom18", "decor/saddle-rack", 396, 484, 100},
		{"zoom37", "decor/feed-sacks", 534, 484, 88},
	};

	const ItemLook shield{"shield", cornflower, "shield-back"};
	const ItemLook tried{"", sunflower, "tried-row"};
	// Whole pieces and shards are two separate looks: this one covers the four items 13 to 16, and
	// shard the five from 30 to 34.
	const ItemLook jigsaw{"puzzle-piece", sunflower};
	const ItemLook shard{"puzzle-shard", cornflower};
	const ItemLook button{"button-sewn", poppy};
	const ItemLook star{"star", poppy};
	// Numbers run from 1 to 37 without gaps. Item 35 gives its three values directly in the row,
	// with the first place filled so that poppy lands on the colour.
	farm.items = {{1, "shovel", cornflower}, {2, "nailed-box"}, {3, "letter", poppy, "quilt-letter"}, {4, "hammer"},
		{5, "crow-bar"}, {6, shield}, {7, shield}, {8, shield}, {9, shield}, {10, "farm-knife"}, {11, tried},
		{12, tried}, {13, jigsaw}, {14, jigsaw}, {15, jigsaw}, {16, jigsaw}, {17, "key", cornflower},
		{18, "screwdriver", leaf}, {19, button}, {20, button}, {21, button}, {22, button}, {23, "notepad", poppy},
		{24, "book", leaf, "egg-book"}, {25, "feather", cornflower, "feather-magnified"}, {26, "magnifier"}, {27, star},
		{28, star}, {29, star}, {30, shard}, {31, shard}, {32, shard}, {33, shard}, {34, shard},
		{35, "", poppy, "garden-plan"}, {36, "axe"}, {37, "sock", poppy}};

	// The points come from grid instead of a written list. The board's 92 and the grid's 92 are
	// two separate arguments, so changing one leaves the other as it is.
	farm.board61 = {"harvest-home", 92, grid(4, 4, 92)};
	// Twelve points go round in a loop: six along the top from left to right, then six along the
	// bottom from right to left, 86 apart, since 215 - 129 = 86. The thirteenth, at 215 and 0,
	// sits on the right between the sixth and the seventh. Sorting the list by position would
	// break this run.
	farm.board62 = {"homeward", 72,
		{{-215, -104}, {-129, -104}, {-43, -104}, {43, -104}, {129, -104}, {215, -104}, {215, 104}, {129, 104},
			{43, 104}, {-43, 104}, {-129, 104}, {-215, 104}, {215, 0}}};
	farm.board62.ground = "clues/field-lane";
	// The plates get a set of faces of their own beside the board's homeward set; the other board
	// here leaves this field at its default.
	farm.board62.plateFaces = "farm-comforts";
	farm.board62.plate = 0.5;
	return farm;
}

}
