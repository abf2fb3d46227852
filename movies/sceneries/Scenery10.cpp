/*
 * Fills the Scenery of a chess master's house and returns it. Rooms, hosts, spots, riddles, items
 * and boards are independent tables that are joined by zoom keys and by the names of drawings. A
 * decoration in one room often belongs to a riddle in another, so a change to a riddle may concern
 * two rooms. The list knightsWay gives the coffee machine of zoom33 its order of turns.
 */
#include "movies/riddles/Chain.h"
#include "movies/riddles/Halves.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Leaps.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Potions.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Sums.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Treats.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// The house of a chess master, who has played one game all his life: a garden cut into pieces in the morning, a café
/// by the harbour at noon, the top of a tower at sunset, and at night the hall that two kings share.
Scenery scenery10()
{
	// Coral is the accent and the colour of the door buttons, the layers and several papers. The
	// other five appear once each on the round bottles, items 12 to 16, which are told apart by
	// nothing else.
	const std::string coral = "#f0683c";
	const std::string ruby = "#dc2c48";
	const std::string topaz = "#f4b428";
	const std::string emerald = "#1fa05c";
	const std::string sapphire = "#2f74e0";
	const std::string amethyst = "#9a4cd8";
	// The coffee machine is touched in the way of a knight, who never comes to the middle.
	const std::vector<int> knightsWay = {1, 4, 7, 6, 9, 2, 3, 8, 5};
	Scenery house;
	house.materials = "materials/chess.svg";
	house.accent = coral;
	house.table = "rooms/close-chess-baize";

	// Of the six decorations only the priced coffee shares the room of its spot, zoom9 in the
	// café. The others lead elsewhere: the cakes in the garden belong to the vitrine in the café,
	// and the wheel of arms in the café to the rook in the garden.
	house.rooms = {
		{"main1", "rooms/chess-garden-room", {{"decor/garden-cakes", 353, 488, 118, "zoom25"}}},
		{"main2", "rooms/chess-tower",
			{{"decor/queens-story", 350, 168, 62, "zoom17"}, {"decor/picnic-thieves", 256, 488, 40, "zoom6"}}},
		{"main3", "rooms/chess-cafe",
			{{"decor/arms-wheel", 352, 218, 130, "zoom2"}, {"decor/priced-coffee", 622, 172, 72, "zoom9"}}},
		{"main4", "rooms/chess-hall", {{"decor/riding-lesson", 200, 198, 96, "zoom33"}}},
	};

	// Both figures are spots too, the jester as zoom29 and the guard as zoom3. Here they have the
	// same size, 170, while as spots they measure 108 and 142.
	house.hosts = {{"decor/jester", 146, 424, 170}, {"decor/sleeping-guard", 650, 424, 170}};

	// Eleven riddles, each under the key of a spot below. Shuffle names a table here but no tray,
	// so the tray keeps its default. Sums takes its four kinds as one list and the price tag apart
	// from them.
	house.riddles = {
		{"zoom2", Key{"clues/crested-helmets"}},
		{"zoom4", Halves{}},
		{"zoom5", Chain{"clues/tugging-king", "clues/tugging-rival", "clues/winners-sash"}},
		{"zoom6", Treats{"clues/picnic-loot", "clues/insect-beds"}},
		{"zoom9", Sums{.kinds = {"clues/cafe-coffee", "clues/cafe-ice", "clues/cafe-lemonade", "clues/cafe-croissant"},
					  .tag = "clues/cafe-price"}},
		{"zoom11", Missing{.thief = "clues/rook-thief", .rest = "clues/rook-feather", .tray = "#a8989c"}},
		{"zoom17", Potions{}},
		{"zoom20", Threads{.rope = "#e8c89c", .backdrop = "clues/mole-halls"}},
		{"zoom25", Shuffle{.cover = "clues/cake-box", .hand = "clues/bakers-hand", .table = "clues/bare-cake-table"}},
		{"zoom32", Slalom{.runner = "clues/strolling-king",
					   .mark = "clues/pawn-from-above",
					   .goal = "clues/waiting-queen",
					   .ground = "#4c4264"}},
		{"zoom33", Leaps{.backdrop = "clues/sugar-yard"}},
	};

	// Read knightsWay as three rows of three, where each number is the turn of that place: 1 4 7,
	// then 6 9 2 and 3 8 5. From 1 in the corner to 2 at the end of the middle row is a knight's
	// move, and so is each step up to 8. A knight cannot reach the middle of such a square, which
	// is why the middle holds 9, the last turn. Any exchange of two numbers has to be checked
	// against these moves. The two empty values before the list keep it in eighth place.
	house.spots = {
		// The garden
		{"zoom2", "furniture/garden-rook", 122, 366, 178, "coats"},
		{"zoom8", "decor/score-board", 250, 350, 112},
		{"zoom10", "decor/stone-book", 452, 350, 106},
		{"zoom4", "furniture/garden-bishop", 584, 368, 196, "mixed-pieces"},
		{"zoom6", "furniture/insect-hotel", 122, 484, 116, "insects"},
		{"zoom18", "decor/fallen-pawn", 218, 478, 63},
		{"zoom19", "furniture/mole-hill", 476, 480, 74},
		{"zoom31", "decor/hedge-knight", 578, 488, 106},
		// The tower
		{"zoom1", "decor/herald-banner", 136, 368, 166},
		{"zoom3", "decor/sleeping-guard", 276, 374, 142},
		{"zoom7", "furniture/rook-nest", 440, 374, 196},
		{"zoom27", "decor/royal-cloak", 578, 374, 150},
		{"zoom11", "furniture/tower-bell", 164, 490, 120, "chess"},
		{"zoom14", "decor/watch-picnic", 352, 484, 100},
		{"zoom23", "decor/chequered-kite", 516, 486, 106},
		// The café
		{"zoom13", "furniture/soda-machine", 109, 374, 186},
		{"zoom25", "furniture/cake-vitrine", 254, 374, 142, "pastry"},
		{"zoom9", "furniture/cash-register", 424, 374, 164, "numbers"},
		{"zoom33", "furniture/knight-coffee", 572, 374, 186, "", "", knightsWay},
		{"zoom15", "decor/cafe-table", 120, 486, 100},
		{"zoom30", "furniture/buttoned-sofa", 268, 488, 120},
		{"zoom28", "decor/bentwood-chair", 410, 486, 112},
		{"zoom21", "decor/castle-cake", 524, 490, 106},
		// The hall of two kings
		{"zoom34", "furniture/two-kings-door", 350, 364, 206},
		{"zoom26", "furniture/night-house", 500, 190, 126, "windows"},
		{"zoom20", "furniture/walrus-king", 111, 374, 168, "runes"},
		{"zoom24", "furniture/gap-painting", 216, 374, 160},
		{"zoom17", "furniture/ebony-queen", 470, 374, 162, "gems"},
		{"zoom5", "furniture/trophy-case", 580, 374, 130, "shapes"},
		{"zoom12", "decor/king-scales", 88, 488, 126},
		{"zoom16", "decor/unfinished-game", 206, 486, 96},
		{"zoom32", "furniture/draughts-box", 334, 488, 96, "draughts"},
		{"zoom22", "decor/chess-clock", 466, 488, 108},
		{"zoom29", "decor/jester", 580, 486, 108},
	};

	const ItemLook doorButton{"button", coral};
	const ItemLook piece{"puzzle-piece", sapphire};
	const ItemLook sofaButton{"button-sewn", topaz};
	// A look without a prop: the picture is named only by placed. Items 1 and 2 share it, so they
	// look exactly alike.
	const ItemLook layer{"", coral, "thin-layer"};
	// The numbers run from 1 to 30 without a gap. Five door buttons, four puzzle pieces and three
	// sofa buttons take their looks from above, so these groups are recoloured there and not here.
	house.items = {{1, layer}, {2, layer}, {3, {"", coral, "winners-postcard"}}, {4, "photo"}, {5, "stick"},
		{6, doorButton}, {7, doorButton}, {8, doorButton}, {9, doorButton}, {10, doorButton}, {11, "chess-coin"},
		{12, "bottle-round", ruby}, {13, "bottle-round", topaz}, {14, "bottle-round", emerald},
		{15, "bottle-round", sapphire}, {16, "bottle-round", amethyst}, {17, "shovel"}, {18, {"", coral, "tunnel-map"}},
		{19, piece}, {20, piece}, {21, piece}, {22, piece}, {23, {"recipe", coral, "cake-recipe"}},
		{24, {"", coral, "house-news"}}, {25, "clue-paper"}, {26, sofaButton}, {27, sofaButton}, {28, sofaButton},
		{29, "knight-letter"}, {30, "notepad", emerald}};

	house.board61 = {"chess-garden", 92, grid(4, 4, 92)};
	// The nine cells form a square with a step of 112, but they are not listed row by row. The
	// list goes once around the edge, starting at {-112, -112}, and ends with the middle, {0, 0}.
	// Each of the first eight therefore lies directly beside the one before it. Replacing the list
	// by a call of grid could change which place has which index, even if the picture looked the
	// same.
	house.board62 = {"coats", 88,
		{{-112, -112}, {0, -112}, {112, -112}, {112, 0}, {112, 112}, {0, 112}, {-112, 112}, {-112, 0}, {0, 0}}};
	return house;
}

}
