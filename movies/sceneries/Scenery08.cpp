/*
 * Describes a theatre as plain data and hands it back as one Scenery. Two lists of points and four
 * shared looks are made first, because the riddles and the items are put together from them. Spots
 * and riddles meet through their zoom keys, and decorations in the rooms use the same keys to
 * point to a spot. The two boards come last, each assigned as a whole and then given its ground.
 */
#include "movies/riddles/Counting.h"
#include "movies/riddles/Lonely.h"
#include "movies/riddles/Mirror.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Tickets.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A grand old theatre half an hour before the first act, and nothing is where it belongs: the foyer with rain over the
/// evening town, the house before the closed curtain, the star's dressing room, and the machines below the stage.
Scenery scenery08()
{
	// Peacock doubles as the accent. The five masks, items 2 to 6, wear one each of the five
	// colours, so two colours that come too close would make the plain masks 2, 3 and 6 hard to
	// tell apart.
	const std::string peacock = "#12a89c";
	const std::string scarlet = "#e0343c";
	const std::string sapphire = "#3f74e0";
	const std::string amethyst = "#9a55d8";
	const std::string amber = "#f2b028";
	Scenery theatre;
	theatre.materials = "materials/theatre.svg";
	theatre.accent = peacock;
	theatre.table = "rooms/close-theatre-velvet";

	// Both decorations name a spot of the foyer. The easel stands in the same room as its zoom5,
	// but the royal box is in the house, one room away from the theatre seat of zoom22.
	theatre.rooms = {
		{"main1", "rooms/theatre-foyer", {{"decor/ballet-easel", 434, 488, 106, "zoom5"}}},
		{"main2", "rooms/theatre-house", {{"decor/royal-box", 96, 202, 124, "zoom22"}}},
		{"main3", "rooms/theatre-dressing"},
		{"main4", "rooms/theatre-under"},
	};

	// The cat and the dragon are also spots, zoom33 and zoom9, where they are smaller: 80 and 90
	// instead of 128 and 140. Whoever renames one of these drawings has to do so in both tables.
	theatre.hosts = {{"decor/lantern-light", 140, 500, 420}, {"decor/lantern-light", 660, 500, 420},
		{"decor/theatre-cat", 140, 424, 128}, {"decor/paper-dragon", 656, 424, 140}};

	// Each group has a back row with y around 374 and a front row around 484, with a few things
	// higher up on the walls. The stage curtain aside, x grows along each row, which makes it easy
	// to find the gap for a new thing. The keys run from zoom1 to zoom37, each used once.
	theatre.spots = {
		// The foyer
		{"zoom5", "furniture/box-office", 122, 372, 178, "dancers"},
		{"zoom6", "decor/masked-muse", 240, 376, 128},
		{"zoom20", "furniture/thirsty-sunflower", 462, 380, 170},
		{"zoom11", "furniture/card-automaton", 582, 374, 186, "cards"},
		{"zoom14", "decor/round-sofa", 92, 488, 88},
		{"zoom22", "furniture/theatre-seat", 209, 490, 127, "seat-numbers"},
		{"zoom24", "decor/drinks-cart", 316, 488, 92},
		{"zoom33", "decor/theatre-cat", 556, 484, 80},
		// The house
		{"zoom37", "furniture/stage-curtain", 352, 352, 290},
		{"zoom7", "decor/gilded-harp", 108, 374, 156},
		{"zoom36", "decor/sign-ladder", 596, 376, 190},
		{"zoom1", "decor/conductor-stand", 116, 482, 90},
		{"zoom13", "furniture/grand-piano", 266, 484, 148, "notes"},
		{"zoom15", "decor/violin-case", 422, 482, 62},
		{"zoom28", "decor/kettledrum", 540, 484, 84},
		// The dressing room
		{"zoom34", "decor/playbill", 150, 208, 96},
		{"zoom21", "furniture/dove-cage", 543, 236, 142},
		{"zoom10", "furniture/folding-screen", 128, 372, 130},
		{"zoom31", "furniture/lamp-mirror", 296, 374, 150},
		{"zoom8", "decor/tutu", 424, 374, 132},
		{"zoom27", "furniture/wardrobe-trunk", 556, 374, 134, "make-up"},
		{"zoom2", "furniture/hat-boxes", 96, 484, 100, "hats"},
		{"zoom18", "decor/star-bouquet", 196, 482, 86},
		{"zoom19", "furniture/wash-stand", 308, 486, 112, "flowers"},
		{"zoom25", "decor/vanity-case", 432, 482, 74},
		{"zoom29", "decor/ballet-shoes", 560, 482, 74},
		// Below the stage
		{"zoom3", "furniture/power-switch", 236, 206, 104},
		{"zoom17", "furniture/star-trap", 112, 372, 184},
		{"zoom32", "furniture/effects-desk", 238, 373, 132, "stage-weather"},
		{"zoom35", "furniture/puppet-booth", 358, 372, 154, "stage"},
		{"zoom23", "furniture/bass-case", 478, 373, 160, "music"},
		{"zoom9", "decor/paper-dragon", 592, 374, 90},
		{"zoom4", "furniture/magic-lantern", 140, 484, 108},
		{"zoom12", "decor/sandbags", 276, 482, 84},
		{"zoom16", "decor/wind-machine", 392, 484, 96},
		{"zoom26", "decor/stagehand-supper", 500, 482, 78},
		{"zoom30", "decor/limelight", 598, 484, 100},
	};

	// Seven mice in two rows, and the stage that they look at.
	const std::vector<Point> swans = {{300, 318}, {580, 318}};
	// The upper row holds four mice 240 apart and the lower row three, shifted by half a step: 140
	// + 120 = 260. Both rows are centred on x = 500, since 140 + 860 and 260 + 740 both make 1000.
	// The number of mice is written nowhere else in this function, only in the length of this
	// list.
	const std::vector<Point> mice = {
		{140, 170}, {380, 170}, {620, 170}, {860, 170}, {260, 450}, {500, 450}, {740, 450}};
	// Values without a name are taken in the order of declaration, so the trail of Traces has to
	// be given, if only as {}, before a backdrop can follow it, as for zoom23. The pairs in the
	// further list of Wires keep the order of the first pair: who sits, then who passes. That
	// makes three pairs for zoom35: guest and cat, gentleman and mouse, admiral and cheese.
	theatre.riddles = {
		{"zoom5", Neighbours{"clues/stage-side", "clues/spotlight", "clues/closed-curtain", "#b06a3c", true}},
		{"zoom11", Mirror{}},
		{"zoom13", Threads{.rope = "#f0c45c", .holder = "clues/piano-key", .backdrop = "clues/piano-inside"}},
		{"zoom19", Lonely{.holder = "clues/bouquet-bow"}},
		{"zoom22", Counting{.kinds = {{.drawing = "clues/dancing-swan", .perches = swans},
								{.drawing = "clues/opera-mouse", .perches = mice, .isInRoom = true}},
					   .backdrop = "clues/swan-ballet",
					   .size = 210}},
		{"zoom23", Traces{"clues/makeshift-band", {.step = "clues/rail-lamp", .lines = 1}, "clues/orchestra-pit"}},
		{"zoom27", Tickets{"clues/untidy-cast"}},
		{"zoom32", Traces{"clues/weathered-actor", {}}},
		{"zoom35", Wires{.sitter = "clues/opera-guest",
					   .passer = "clues/running-cat",
					   .further = {{"clues/opera-gentleman", "clues/fleeing-mouse"},
						   {"clues/opera-admiral", "clues/rolling-cheese"}}}},
	};

	const ItemLook button{"button", sapphire};
	const ItemLook lampSwitch{"button-square", amber};
	const ItemLook seed{"seed", "#ffe6a0"};
	// Both pieces, items 34 and 37, use this look. Its prop is empty, and the drawing is named in
	// the third value, placed.
	const ItemLook playbill{"", scarlet, "playbill-piece"};
	// The numbers run from 1 to 37 without a gap. The signs at 8, 14, 33, 35 and 36 are o, p, e, r
	// and a, so in the order of their numbers they spell a word; exchanging two of them would
	// break that order.
	theatre.items = {{1, "star", peacock}, {2, "mask", scarlet}, {3, "mask", amethyst}, {4, "mask-sad", sapphire},
		{5, "mask-smile", amber}, {6, "mask", peacock}, {7, "", scarlet, "conjurer-card"}, {8, "sign-o", peacock},
		{9, "scroll"}, {10, button}, {11, button}, {12, button}, {13, button}, {14, "sign-p", peacock},
		{15, "", peacock, "bouquet-card"}, {16, "water-can", peacock}, {17, seed}, {18, seed}, {19, seed}, {20, seed},
		{21, "", scarlet, "seat-ticket"}, {22, "", amber, "pit-photo"}, {23, "flacon", scarlet},
		{24, "flacon", sapphire}, {25, "flacon", amethyst}, {26, "flacon", amber}, {27, lampSwitch}, {28, lampSwitch},
		{29, lampSwitch}, {30, lampSwitch}, {31, "", "#d9a441", "blueprint"}, {32, "", scarlet, "book-hollow"},
		{33, "sign-e", peacock}, {34, playbill}, {35, "sign-r", peacock}, {36, "sign-a", peacock}, {37, playbill}};

	// Nine cells form a square of three by three with a step of 106, centred on x = -66. The tenth
	// lies alone to the right of the middle row, 118 from its neighbour instead of 106. It is
	// seventh in the list, directly after the row it belongs to, so the bottom row takes places
	// eight to ten.
	theatre.board61 = {"acts", 88,
		{{-172, -106}, {-66, -106}, {40, -106}, {-172, 0}, {-66, 0}, {40, 0}, {158, 0}, {-172, 106}, {-66, 106},
			{40, 106}}};
	// The ground is set after the braces, here and for board62, because assigning a board replaces
	// all of its members.
	theatre.board61.ground = "clues/nine-acts-stage";
	theatre.board62 = {"", 84, grid(4, 4, 100)};
	theatre.board62.ground = "clues/mirror-glass";
	return theatre;
}

}
