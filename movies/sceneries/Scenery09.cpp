/*
 * Puts together the Scenery of a bank from fixed tables and returns it by value. As well as places
 * and riddles it carries two lists of turns, streets and grabs, which are handed to the spots
 * zoom37 and zoom22. Both spots also have a Labyrinth among the riddles, tied to them by the same
 * key. Twelve spots have a riddle, and the remaining ones are only placed. The boards differ most
 * from a plain grid: one is made of two rings, and both get a card with the goal beside them.
 */
#include "movies/riddles/Across.h"
#include "movies/riddles/Counting.h"
#include "movies/riddles/Heights.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Masquerade.h"
#include "movies/riddles/Prices.h"
#include "movies/riddles/Square.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Trend.h"
#include "movies/riddles/Weights.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A bank between the wars whose owner has guarded gold all his life. He is a dragon; at night he sleeps on it, and
/// only who brings presents gets out: the banking hall with rain over the town, the bright strongroom, the director's
/// office with a window that looks back, and the cellar into which coins fall.
Scenery scenery09()
{
	// Flame colours the accent, items 7, 26 and 31 and the three presents, so these change
	// together.
	const std::string flame = "#f0562c";
	const std::string ruby = "#e0244c";
	const std::string amber = "#f4ac20";
	const std::string emerald = "#16a070";
	const std::string sapphire = "#2f6fe0";
	const std::string ice = "#58c8f4";
	// The way over the keys of the money changer runs through all streets of a town.
	const std::vector<int> streets = {1, 2, 9, 10, 4, 3, 8, 11, 5, 6, 7, 12, 16, 15, 14, 13};
	// Whoever empties the blue safe in the right order goes from each treasure to one beside it.
	const std::vector<int> grabs = {2, 5, 3, 8, 1, 6, 4, 9, 7};
	Scenery bank;
	bank.materials = "materials/bank.svg";
	bank.accent = flame;
	bank.table = "rooms/close-bank-desk";

	// Each of the four decorations that name a key belongs to a spot in a different room. The
	// knight of the month hangs in the hall, for example, while the armour of zoom39 stands in the
	// strongroom. The decorations without a key are tied to no spot here.
	bank.rooms = {
		{"main1", "rooms/bank-hall",
			{{"decor/mice-cradle", 350, 160, 106}, {"decor/knight-of-month", 350, 254, 92, "zoom39"},
				{"decor/change-sign", 302, 490, 112, "zoom20"}}},
		{"main2", "rooms/bank-vault"},
		{"main3", "rooms/bank-office",
			{{"decor/watching-window", 350, 242, 182}, {"decor/bat-rail", 150, 108, 58, "zoom29"},
				{"decor/cake-calendar", 622, 126, 62}}},
		{"main4", "rooms/bank-cellar", {{"decor/hoard-scales", 124, 238, 150, "zoom2"}}},
	};

	// The two lanterns mirror each other around x = 400, since 140 + 660 = 800, and the banker and
	// the goose stand at the same two places. Both figures are spots as well, zoom35 and zoom26,
	// in sizes of their own.
	bank.hosts = {{"decor/lantern-light", 140, 500, 420}, {"decor/lantern-light", 660, 500, 420},
		{"furniture/sleeping-banker", 140, 424, 126}, {"decor/golden-goose", 660, 424, 130}};

	// The kinds of zoom29 give two numbers between 0 and 1, the smaller one first. The star ends
	// at 0.46, while thief, sack and dragon begin at 0.56, so their ranges never overlap. The bat
	// has the full range but brings four fixed places, which lie evenly around x = 500: 130 + 870
	// and 377 + 623 both make 1000. A Labyrinth lists the same picture several times, so the
	// length of that list matters too: three dragons for zoom22, four gates for zoom37.
	bank.riddles = {
		{"zoom14", Traces{.pictures = "clues/caught-thief",
					   .trail = {"clues/angry-dragon", "clues/gold-sack"},
					   .comesInGroups = true}},
		{"zoom2", Weights{.lacksOne = true}},
		{"zoom10", Trend{}},
		{"zoom12", Square{"clues/dream-mist"}},
		{"zoom41", Traces{"clues/opening-clocks", {}}},
		{"zoom29",
			Counting{.kinds = {{"clues/thief", 0.56, 1},
						 {"clues/raid-bat", 0, 1, {{130, 246}, {377, 246}, {623, 246}, {870, 246}}, true},
						 {"clues/dream-star", 0, 0.46}, {"clues/gold-sack", 0.56, 1}, {"clues/guard-dragon", 0.56, 1}},
				.backdrop = "clues/raid-town",
				.size = 92}},
		{"zoom3", Across{}},
		{"zoom20", Prices{"clues/dragon-change", true}},
		{"zoom39", Heights{.body = "clues/measured-knight",
					   .backdrop = "clues/height-board",
					   .front = "clues/cake-table",
					   .left = "clues/hung-armour"}},
		{"zoom19", Masquerade{}},
		{"zoom22", Labyrinth{"clues/thief", "clues/open-door",
					   {"clues/guard-dragon", "clues/guard-dragon", "clues/guard-dragon"}, "#7c8e9a"}},
		{"zoom37",
			Labyrinth{"clues/thief", "clues/present",
				{"clues/barred-gate", "clues/barred-gate", "clues/barred-gate", "clues/barred-gate"}, "#8fc3e6"}},
	};

	// The eighth value is a list of turns, and the empty seventh has to stay so that it lands in
	// its place. Read streets as four rows of four, where each number says when that key has its
	// turn: 1 2 9 10, then 4 3 8 11, 5 6 7 12 and 16 15 14 13. From 1 to 16 each step goes to a
	// key directly beside or below or above, as 4 to 5 goes down. Exchanging two numbers would
	// tear this way apart. In grabs, 1 to 9 occur once each. Coordinates may be fractions, as
	// 225.5 for zoom29.
	bank.spots = {
		// The banking hall
		{"zoom13", "decor/first-banknote", 141, 200, 90},
		{"zoom1", "decor/rates-board", 559, 196, 92},
		{"zoom37", "furniture/money-changer", 104, 372, 150, "", "", streets},
		{"zoom4", "furniture/teller-window", 226, 372, 150},
		{"zoom9", "decor/stock-ticker", 368, 374, 118},
		{"zoom28", "decor/tied-pen", 502, 374, 146},
		{"zoom30", "decor/penny-scale", 594, 374, 160},
		{"zoom14", "furniture/piggy-bank", 180, 486, 106, "dragon-coin"},
		{"zoom5", "decor/queue-ropes", 440, 484, 78},
		// The strongroom
		{"zoom40", "decor/opening-hours", 350, 113.5, 50},
		{"zoom29", "furniture/night-safe", 90, 225.5, 72, "nonzero-digits"},
		{"zoom21", "furniture/tarnished-tray", 168, 222, 62},
		{"zoom10", "furniture/ball-safe", 530, 224.5, 90, "exchange"},
		{"zoom41", "furniture/time-lock", 588, 224.5, 74, "roman"},
		{"zoom42", "furniture/dragon-vault", 350, 374, 263},
		{"zoom2", "furniture/deposit-boxes", 100, 372, 128, "coins"},
		{"zoom39", "furniture/armour-guard", 182, 372, 134, "knights"},
		{"zoom36", "furniture/jukebox", 526, 372, 134},
		{"zoom22", "furniture/treasure-safe", 610, 372, 134, "treasure", "", grabs},
		{"zoom19", "furniture/foreign-files", 92, 486, 100, "flags"},
		{"zoom24", "decor/ingot-pile", 184, 484, 62},
		{"zoom27", "furniture/gold-wagon", 304, 486, 96},
		{"zoom7", "decor/coin-towers", 418, 486, 82},
		{"zoom12", "furniture/gem-column", 502, 488, 104, "gems"},
		{"zoom31", "decor/money-sacks", 588, 484, 68},
		// The office
		{"zoom38", "decor/visitors-chart", 122, 228, 86},
		{"zoom6", "decor/helmet-trophy", 586, 226, 94},
		{"zoom34", "furniture/dragon-waistcoat", 95, 372, 140},
		{"zoom3", "furniture/dragon-desk", 196, 374, 100, "runes"},
		{"zoom17", "furniture/toothless-hearth", 350, 372, 134},
		{"zoom8", "furniture/big-radio", 492, 374, 124},
		{"zoom16", "furniture/bowler-stand", 584, 374, 98},
		{"zoom18", "furniture/iron-strongbox", 104, 484, 80},
		{"zoom15", "furniture/red-tape", 212, 486, 88},
		{"zoom20", "furniture/tea-trolley", 316, 488, 110, "tea-cups"},
		{"zoom32", "decor/dragon-slippers", 432, 484, 52},
		{"zoom25", "decor/wing-chair", 556, 488, 122},
		// The cellar
		{"zoom11", "decor/dream-bubble", 566, 196, 108},
		{"zoom35", "furniture/sleeping-banker", 336, 378, 204},
		{"zoom23", "decor/gold-bath", 130, 482, 84},
		{"zoom26", "decor/golden-goose", 330, 486, 104},
		{"zoom33", "decor/night-table", 540, 486, 112},
	};

	// These five looks cover 21 of the 34 items: four knobs, five teeth, five hearts, four coat
	// buttons and three presents.
	const ItemLook knob{"button", sapphire};
	const ItemLook tooth{"diamond", ice};
	const ItemLook heart{"button-heart", ruby};
	const ItemLook ofCoat{"button-sewn", amber};
	const ItemLook present{"gift-box", flame};
	// The four wagon wheels, 17 to 20, differ in nothing but their colour, so ruby, sapphire,
	// emerald and amber have to stay easy to tell apart.
	bank.items = {{1, "letter", "", "letter-hoard"}, {2, "key", ruby}, {3, knob}, {4, knob}, {5, knob}, {6, knob},
		{7, "scissors", flame}, {8, tooth}, {9, tooth}, {10, tooth}, {11, tooth}, {12, tooth}, {13, "key-iron"},
		{14, "", amber, "sea-map"}, {15, "book", emerald, "book-tea"}, {16, "cloth", emerald},
		{17, "wagon-wheel", ruby}, {18, "wagon-wheel", sapphire}, {19, "wagon-wheel", emerald},
		{20, "wagon-wheel", amber}, {21, heart}, {22, heart}, {23, heart}, {24, heart}, {25, heart},
		{26, "", flame, "breakfast-news"}, {27, ofCoat}, {28, ofCoat}, {29, ofCoat}, {30, ofCoat},
		{31, "", flame, "blueprint-raid"}, {32, present}, {33, present}, {34, present}};

	// The first list holds 18 cells: twelve on a ring of radius 196, one every 30 degrees, then
	// six on a ring of radius 96, one every 60 degrees. In the second list, two points lie beside
	// the centre and six halfway between the rings, at radius 146. So {126, -73} is the middle
	// between {170, -98} and {83, -48}, rounded. If one ring is moved, these six have to move too.
	bank.board61 = {"hoard", 46,
		{{0, -196}, {98, -170}, {170, -98}, {196, 0}, {170, 98}, {98, 170}, {0, 196}, {-98, 170}, {-170, 98}, {-196, 0},
			{-170, -98}, {-98, -170}, {0, -96}, {83, -48}, {83, 48}, {0, 96}, {-83, 48}, {-83, -48}},
		{{30, 0}, {-30, 0}, {0, -146}, {126, -73}, {126, 73}, {0, 146}, {-126, 73}, {-126, -73}}};
	bank.board61.ground = "clues/coiled-hoard";
	// Read as left, top, width and height, the card reaches from x = -412 to -244 and so ends
	// before the outermost cell at -196. From -84 to 84 it is centred on the board's height. The
	// card of board62 follows the same rule with -72 and 144.
	bank.board61.goalCard = {-412, -84, 168, 168};
	bank.board62 = {"dragon", 92, grid(4, 4, 92)};
	bank.board62.goalCard = {-390, -72, 144, 144};
	return bank;
}

}
