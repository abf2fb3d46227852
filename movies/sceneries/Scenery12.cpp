#include "movies/riddles/Bounces.h"
#include "movies/riddles/Chain.h"
#include "movies/riddles/Counting.h"
#include "movies/riddles/Duels.h"
#include "movies/riddles/Headstand.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Rings.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Turns.h"
#include "movies/riddles/Umbrellas.h"
#include "movies/riddles/Walk.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// The house of a violin maker at the edge of a forest of spruce: the workshop, the yard where the wood waits, the loft
/// where violins hang on the line until the sun has turned them red, and the concert hall, which is the inside of a
/// cello.
Scenery scenery12()
{
	const std::string crimson = "#c8374a";
	const std::string spruce = "#2f8a64";
	const std::string amber = "#f0a040";
	const std::string sky = "#3f88b8";
	Scenery house;
	house.materials = "materials/luthier.svg";
	house.accent = crimson;
	house.table = "rooms/close-luthier-felt";

	house.rooms = {
		{"main1", "rooms/luthier-workshop",
			{{"decor/window-birds", 350, 167, 48, "zoom39"}, {"decor/jumping-fox", 92, 184, 100},
				{"decor/jumping-owl", 606, 194, 110}}},
		{"main2", "rooms/luthier-yard",
			{{"decor/bird-house-row", 396, 340, 216, "zoom17"}, {"decor/sleeping-fir", 657, 270, 132}}},
		{"main3", "rooms/luthier-loft",
			{{"decor/rain-picture", 556, 146, 82, "zoom6"}, {"decor/loft-birds", 310, 149, 40}}},
		{"main4", "rooms/luthier-cello", {{"decor/fiddling-spider", 74, 150, 110}}},
	};

	house.hosts = {{"decor/gilded-cello", 490, 426, 230}, {"decor/cat-in-case", 652, 409, 112}};

	house.spots = {
		// The workshop
		{"zoom2", "furniture/giant-metronome", 116, 380, 190, "instruments"},
		{"zoom3", "furniture/pattern-desk", 270, 380, 132, "tools"},
		{"zoom13", "furniture/star-viola", 422, 384, 178},
		{"zoom40", "decor/board-plan", 574, 380, 116},
		{"zoom10", "decor/shavings-bench", 144, 488, 92},
		{"zoom27", "furniture/carving-block", 342, 488, 108},
		{"zoom31", "decor/curls-basket", 540, 488, 82},
		// The yard
		{"zoom6", "furniture/wood-mill", 125, 380, 168, "leaves"},
		{"zoom11", "furniture/woodpecker-tree", 232, 380, 174, "insects"},
		{"zoom38", "furniture/forest-gate", 372, 380, 148},
		{"zoom28", "furniture/saw-shed", 560, 382, 178},
		{"zoom1", "decor/tree-slice", 124, 488, 66},
		{"zoom22", "furniture/sapling-bed", 211, 488, 50},
		{"zoom8", "decor/owl-signpost", 308, 488, 100},
		{"zoom30", "furniture/timber-cart", 404, 488, 74},
		{"zoom24", "decor/fox-mailbox", 504, 488, 96},
		{"zoom29", "decor/tree-nursery", 596, 488, 62},
		// The loft
		{"zoom7", "decor/violin-line", 350, 324, 92},
		{"zoom4", "decor/colour-fan", 114, 246, 84},
		{"zoom35", "decor/bat-painting", 582, 229, 80},
		{"zoom5", "furniture/varnish-kettle", 112, 380, 124, "minerals"},
		{"zoom9", "furniture/brush-cabinet", 226, 380, 163, "forest"},
		{"zoom23", "furniture/tune-machine", 468, 380, 168},
		{"zoom36", "furniture/drying-oven", 586, 380, 150, "feathers"},
		{"zoom16", "decor/paint-ladder", 112, 488, 96},
		{"zoom21", "decor/coal-scuttle", 194, 488, 82},
		{"zoom26", "decor/resin-pots", 294, 488, 76},
		{"zoom12", "decor/gilded-cello", 404, 488, 150},
		{"zoom37", "decor/cat-in-case", 540, 488, 88},
		// Inside the cello
		{"zoom17", "furniture/bass-player", 111, 382, 214, "shapes"},
		{"zoom20", "furniture/conductors-desk", 226, 382, 124},
		{"zoom39", "furniture/sound-post-door", 352, 374, 243, "roman"},
		{"zoom34", "furniture/little-forest", 486, 382, 104},
		{"zoom32", "furniture/trumpet-tree", 602, 382, 150, "gems"},
		{"zoom14", "decor/concert-bill", 136, 488, 102},
		{"zoom15", "furniture/big-drum", 248, 488, 106, "notes"},
		{"zoom25", "furniture/lute-chest", 366, 488, 98, "butterflies"},
		{"zoom18", "decor/singing-stand", 464, 488, 112},
		{"zoom19", "furniture/horn-pedestal", 542, 488, 112, "planets"},
	};

	const ItemLook star{"star", amber};
	const ItemLook note{"puzzle-note", sky};
	const ItemLook piece{"puzzle-piece", crimson};
	const ItemLook tree{.prop = "young-fir", .colour = spruce, .placed = "wide-awake"};
	// Violins hang on the loft's line, birds sit in the windows of workshop and loft: who wants to know how many has to
	// go and look. So those of the riddle itself lie beyond the edge.
	const std::vector<Point> elsewhere(7, {-500, 0});
	house.riddles = {
		{"zoom2", Rings{}},
		{"zoom3", Traces{"clues/tool-work", {}}},
		{"zoom5", Missing{.rest = "clues/empty-hollow", .tray = "url(#cloth)"}},
		{"zoom6", Umbrellas{.trail = {.from = "clues/rain-frame", .to = "clues/mill-wheel", .lines = 4},
					  .backdrop = "clues/rainy-brook",
					  .setsOutInRoom = true}},
		{"zoom9", Key{.signs = "clues/front-doors"}},
		{"zoom11", Duels{.things = "clues/insect-tools",
					   .photo = "clues/insect-duel-photo",
					   .trail = {.from = "clues/what-beats-what", .lines = 3},
					   .draws = 0}},
		{"zoom15", Turns{"clues/drummer-mouse", "clues/snare-drum", "clues/mouse-print"}},
		{"zoom17", Wires{.sitter = "clues/note-bird",
					   .passer = "clues/bass-cart",
					   .bar = 4,
					   .backdrop = "clues/spruce-valley",
					   .houses = "clues/bird-houses"}},
		{"zoom19", Bounces{}},
		{"zoom25", Chain{.clasp = "clues/garland-nail", .tassel = "clues/garland-bow", .isHalvedStraight = true}},
		// The way comes from the edge: whoever set out on it would look like the first thing to press.
		{"zoom28", Walk{{"", "", "clues/paws"}}},
		// Which button blows which horn is seen on the horns themselves.
		{"zoom32",
			Traces{
				.pictures = "clues/horn-mice", .trail = {.lines = 3, .coils = true}, .backdrop = "clues/opera-foyer"}},
		{"zoom36", Headstand{"clues/bat-loft"}},
		{"zoom39",
			Counting{.kinds = {{.drawing = "clues/hung-violin", .perches = elsewhere, .asker = "clues/asking-mouse"},
						 {.drawing = "clues/note-bird",
							 .perches = elsewhere,
							 .isInRoom = true,
							 .asker = "clues/asking-cat"}},
				.backdrop = "clues/counting-cat",
				.size = 178}},
	};

	house.items = {{1, "box", crimson}, {2, star}, {3, "notepad", spruce}, {4, star}, {5, {"", amber, "photo-homes"}},
		{6, "luthier-knife"}, {7, "gift-box", crimson}, {8, star}, {9, star}, {10, note}, {11, "tin", spruce},
		{12, {"", "#d9a441", "bass-song"}}, {13, note}, {14, "tag", amber, "tag-turned"}, {15, note},
		{16, "clue-piece"}, {17, "shovel"}, {18, "coin"}, {19, {"", amber, "newspaper"}}, {20, "chisel-head"},
		{21, "chisel-handle"}, {22, "key"}, {23, tree}, {24, tree}, {25, {"", sky, "opera-ticket"}}, {26, tree},
		{27, tree}, {28, piece}, {29, piece}, {30, piece}, {31, "clue-piece"}, {32, {"", "#d9a441", "violin-plan"}},
		{33, {"", amber, "bark-postcard"}}, {34, note}, {35, "chisel"}, {36, piece}};

	house.board61 = {"choir", 58};
	for (double middle : {-214, 0, 214})
		for (Point corner : {Point{-45, -45}, Point{45, -45}, Point{45, 45}, Point{-45, 45}})
			house.board61.cells.push_back({middle + corner.x, corner.y});
	house.board61.hasHeads = true;
	// As few ways as can be cross, and none passes so close to a marble that a finger would take that along. One side
	// is the other in a mirror. Only the painting in the workshop tells which marbles belong on which side.
	house.board62 = {"marbles", 42,
		{{-161, -106}, {-131, -46}, {-95, -137}, {-84, 37}, {-214, 6}, {-150, 26}, {-250, -176}, {-250, 176},
			{-54, -24}, {-34, -176}, {34, -176}, {54, -24}, {250, 176}, {250, -176}, {150, 26}, {214, 6}, {84, 37},
			{95, -137}, {131, -46}, {161, -106}, {0, 50}}};
	house.board62.ground = "clues/two-hives";
	house.board62.plate = 0;
	return house;
}

}
