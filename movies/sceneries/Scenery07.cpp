/*
 * Builds one Scenery from constant tables and returns it by value; nothing is drawn here. Rooms
 * main1 to main4 get their backdrops, spots say which drawing lies where, and a riddle shares its
 * zoom key with the spot it belongs to. Items are numbered looks, and board61 and board62 describe
 * two boards by their cells. The tables refer to each other only through strings, so the compiler
 * does not notice a key that is changed in one table and not in the others. Once the palace exists
 * its tables can be filled in any order, except that the changes to board61 have to follow its
 * assignment.
 */
#include "movies/riddles/Growing.h"
#include "movies/riddles/Jars.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Shadows.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Traces.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A palace of iron and glass on an early morning. Its botanist is out in the park and has locked the door, so that no
/// butterfly gets lost: the palm house, the butterfly house under its dome, the water garden and the herbarium.
Scenery scenery07()
{
	// Fuchsia is the accent as well, so a new value recolours that together with items 3, 17 and
	// 19 and the hearts.
	const std::string fuchsia = "#d8347c";
	const std::string sky = "#2f8fd8";
	const std::string orange = "#f08a24";
	const std::string violet = "#8a50c8";
	const std::string yellow = "#f0c030";
	const std::string green = "#2fa070";
	Scenery palace;
	palace.materials = "materials/palace.svg";
	palace.accent = fuchsia;
	palace.table = "rooms/close-marble";

	// The decoration in main2 names zoom43, whose spot stands in the herbarium and not under the
	// dome. A key in this table therefore does not tell which room its spot is in.
	palace.rooms = {
		{"main1", "rooms/palace-palms"},
		{"main2", "rooms/palace-dome", {{"decor/high-flowers", 506, 204, 106, "zoom43"}}},
		{"main3", "rooms/palace-pool"},
		{"main4", "rooms/palace-herbarium", {{"decor/lunch-stools", 553, 232, 56, "zoom21"}}},
	};

	palace.hosts = {{"decor/lantern-light", 140, 478, 300}, {"clues/leaf-thief", 140, 424, 150},
		{"furniture/macaw", 660, 424, 210}};

	// No field names the room of a spot; only the comments group them, and the same heights come
	// back in each group. The keys zoom1 to zoom43 occur once each in no particular order, so a
	// new spot needs a key that is still free. The seven spots with a sixth value, such as
	// "orangery", are exactly the seven that have a riddle below.
	palace.spots = {
		// The palm house
		{"zoom31", "decor/watering-plan", 222, 224, 138},
		{"zoom40", "decor/fern-basket", 500, 206, 120},
		{"zoom19", "furniture/orange-tree", 126, 372, 176, "orangery"},
		{"zoom7", "furniture/palace-boiler", 240, 372, 112},
		{"zoom16", "furniture/palace-fountain", 368, 374, 152},
		{"zoom4", "furniture/macaw", 492, 374, 142},
		{"zoom32", "furniture/topiary-elephant", 586, 372, 133, "watering"},
		{"zoom12", "decor/peacock-chair", 70, 490, 150},
		{"zoom11", "furniture/tea-caddy", 174, 484, 64},
		{"zoom22", "decor/tea-table", 292, 490, 124},
		{"zoom1", "furniture/glass-bell", 432, 488, 122},
		{"zoom33", "decor/glazier-crate", 566, 486, 90},
		// The butterfly house
		{"zoom20", "decor/insect-case", 226, 218, 90},
		{"zoom2", "furniture/chrysalis", 108, 374, 157},
		{"zoom38", "furniture/hatchery", 226, 372, 142, "hatching"},
		{"zoom26", "furniture/flora", 358, 376, 180},
		{"zoom3", "furniture/giant-bud", 482, 374, 142},
		{"zoom10", "furniture/flytrap", 594, 374, 132},
		{"zoom13", "decor/orchid-log", 112, 484, 96},
		{"zoom8", "furniture/butterfly-melon", 258, 484, 100},
		{"zoom34", "furniture/coconut", 410, 484, 70},
		{"zoom23", "decor/nectar-dish", 546, 484, 104},
		// The water garden
		{"zoom18", "furniture/misted-pane", 139, 240, 169},
		{"zoom6", "furniture/butterfly-bench", 130, 378, 118},
		{"zoom30", "furniture/lotus-basin", 268, 380, 152, "pond"},
		{"zoom42", "furniture/stone-lantern", 408, 380, 158},
		{"zoom36", "furniture/bonsai-chest", 562, 380, 152, "leaves"},
		{"zoom5", "decor/bulrushes", 64, 488, 122},
		{"zoom29", "furniture/leaf-mosaic", 182, 488, 78},
		{"zoom24", "decor/lily-pad", 316, 445, 62},
		{"zoom27", "furniture/golden-frog", 418, 488, 104},
		{"zoom14", "decor/flamingo", 514, 486, 130},
		{"zoom41", "decor/paper-parasol", 598, 486, 82},
		// The herbarium
		{"zoom35", "decor/leaf-chart", 138, 254, 76},
		{"zoom43", "furniture/peacock-door", 345, 358, 198, "flowers"},
		{"zoom21", "furniture/wardian-case", 118, 374, 116, "insects"},
		{"zoom25", "decor/sun-hat", 222, 374, 116},
		{"zoom28", "decor/umbrella-stand", 466, 374, 112},
		{"zoom39", "furniture/medal-case", 570, 374, 126},
		{"zoom15", "decor/book-ladder", 72, 486, 126},
		{"zoom17", "furniture/plant-press", 194, 486, 122},
		{"zoom9", "furniture/vasculum", 330, 484, 84},
		{"zoom37", "decor/field-journal", 470, 486, 104},
	};

	// Members that are not named keep the defaults of their riddle, as in Jars{}. Named members
	// have to stay in the order in which the riddle declares them, or the code does not compile. A
	// tray is an SVG paint: either a colour such as #3c8c6c or a reference such as
	// url(#wood-light), which needs that id to be defined in the drawing.
	palace.riddles = {
		{"zoom19", Shuffle{.tray = "url(#wood-light)", .cover = "clues/turned-pot", .hand = "clues/monkey-paw"}},
		{"zoom21", Shadows{.staying = {0, 0, 7, 0, 0, 0},
					   .seat = "clues/lunch-mushroom",
					   .seatFront = "clues/lunch-moss",
					   .before = {{690, 120}, {130, 120}, {865, 312}, {400, 120}, {300, 312}, {575, 312}}}},
		{"zoom32", Jars{}},
		{"zoom30", Growing{.part = "clues/reed", .top = "clues/bulrush"}},
		{"zoom36", Missing{.thief = "clues/leaf-thief", .rest = "clues/gnawed-leaf", .tray = "#3c8c6c"}},
		{"zoom38", Traces{"clues/hatchlings", {}}},
		{"zoom43", Key{.signs = "clues/eaten-pots", .isWorn = true, .stands = true}},
	};

	// Looks that several items share stand here once: the valve for 11, 13, 14 and 15, the medal
	// for 25, 30, 31, 32 and 38. A change here reaches the whole group.
	const ItemLook valve{"button", sky};
	const ItemLook heart{"button-heart", fuchsia};
	const ItemLook medal{"star-medal", green};
	const ItemLook spark{"star-paper", yellow};
	// The braces around a look may be written out, as for 18, or left out, as for 36; its values
	// keep the same order either way: prop, colour, placed. The numbers run from 1 to 38 without a
	// gap.
	palace.items = {{1, "butterfly", sky}, {2, "butterfly", orange}, {3, "butterfly", fuchsia},
		{4, "butterfly", violet}, {5, "butterfly", yellow}, {6, "screwdriver", green}, {7, "knife"}, {8, "symbol-1"},
		{9, "symbol-4"}, {10, "key", violet}, {11, valve}, {12, "symbol-6"}, {13, valve}, {14, valve}, {15, valve},
		{16, "symbol-5"}, {17, "towel", fuchsia}, {18, {"money-bag", violet, "purse"}}, {19, "flower", fuchsia},
		{20, heart}, {21, "flower", sky}, {22, "flower", yellow}, {23, "flower", violet}, {24, heart}, {25, medal},
		{26, "broom"}, {27, "gift-round", sky}, {28, "scissors", orange}, {29, "hammer"}, {30, medal}, {31, medal},
		{32, medal}, {33, "emblem-3", green}, {34, spark}, {35, spark}, {36, "", green, "peacock-letter"}, {37, heart},
		{38, medal}};

	palace.board61 = {"glazed-tiles", 74, grid(5, 2, 112)};
	// The assignment above replaces the whole board, so plate and the stretched cells have to come
	// after it. The loop multiplies only y, measured from 0: a cell at 56 moves to 75.6 and one at
	// -56 to -75.6, while x stays. It needs the reference, since a copy of the cell would leave
	// the board unchanged.
	palace.board61.plate = 0.5;
	// The rails between the rows show below the plates.
	for (Point &cell : palace.board61.cells)
		cell.y *= 1.35;
	palace.board62 = {"flower-bed", 58, grid(6, 4, 58)};
	return palace;
}

}
