/*
 * Describes one scene of four rooms and returns it by value, with ten riddles tied to their spots
 * by zoom name. Nine of those spots also name a set of signs; the tenth, zoom23, names none, and
 * its Labyrinth gets its pictures from the riddle entry itself. The set winter-guests serves both
 * the door at zoom31 and the first board, so a change to it shows in two places. Neither board is
 * given a ground.
 */
#include "movies/riddles/Halves.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Lonely.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Pile.h"
#include "movies/riddles/Shadows.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// The inn at the lake, where the forester puts up all who sleep through the winter. It is the last warm evening of
/// autumn, and the door has just been shut until spring: the hall with its gable of glass, the jetty in the mist, the
/// dormitory in the hollow oak, and the cellar under its roots, where mushrooms are the lamps.
Scenery scenery20()
{
	const std::string cranberry = "#c2283c";
	const std::string dusk = "#4c68a8";
	const std::string honey = "#eeb040";
	const std::string spruce = "#2f8c78";
	Scenery inn;
	inn.materials = "materials/winter-inn.svg";
	inn.accent = cranberry;
	inn.table = "rooms/close-sleep-quilt";

	// All three decorations that carry a zoom name are in a different room from its spot: the
	// pails at the lake go with the reception in the hall, the birch photo in the oak with the
	// boat house, and the hammock in the cellar with the bunk in the dormitory.
	inn.rooms = {
		{"main1", "rooms/sleep-hall", {{"decor/spring-boots", 242, 364, 46}}},
		{"main2", "rooms/sleep-lake",
			{{"decor/tired-moon", 251, 128, 74}, {"decor/waiting-pails", 449, 490, 35, "zoom28"}}},
		{"main3", "rooms/sleep-oak",
			{{"decor/birch-photo", 622, 186, 76, "zoom15"}, {"decor/night-slippers", 478, 422, 38}}},
		{"main4", "rooms/sleep-cellar",
			{{"decor/root-hammock", 352, 200, 94, "zoom7"}, {"decor/night-bat", 572, 112, 62}}},
	};

	// The candle is an entry of its own, 54 to the right of the toad's point and 76 above it.
	// Moving the toad means moving the candle by the same amount.
	inn.hosts = {
		{"decor/toad-butler", 510, 428, 170}, {"items/candle-lit", 564, 352, 56}, {"decor/fox-basket", 680, 428, 110}};

	// The cold hearth leaves its set empty so that dusk lands in the next position, which takes a
	// colour.
	inn.spots = {
		// The hall
		{"zoom1", "decor/guest-list", 562, 166, 92},
		{"zoom22", "furniture/cold-hearth", 137, 364, 212, "", dusk},
		{"zoom31", "furniture/winter-door", 350, 364, 204, "winter-guests"},
		{"zoom3", "furniture/carved-bear", 584, 364, 166, "forest"},
		{"zoom20", "furniture/nutcracker-squirrel", 76, 490, 118, "autumn"},
		{"zoom28", "furniture/reception-log", 222, 490, 104, "pond"},
		{"zoom18", "furniture/sleepless-bear", 470, 490, 138},
		// The jetty
		{"zoom14", "decor/mushroom-sail", 300, 374, 138},
		{"zoom17", "furniture/beaver-lodge", 130, 368, 158, "leaves"},
		{"zoom15", "furniture/boat-house", 562, 372, 173, "mushrooms"},
		{"zoom11", "decor/reed-notice", 430, 374, 112},
		{"zoom27", "decor/heron-sign", 84, 490, 118},
		{"zoom2", "furniture/covered-boat", 286, 488, 98},
		{"zoom5", "furniture/duck-post", 568, 490, 116},
		// The dormitory
		{"zoom12", "furniture/sleeping-moth", 350, 214, 150, "moons"},
		{"zoom7", "furniture/hedgehog-bunk", 141, 382, 173, "notes"},
		{"zoom26", "furniture/walnut-cradle", 414, 380, 122, "insects"},
		{"zoom16", "furniture/dormouse-lift", 574, 380, 174},
		{"zoom24", "decor/mouse-door", 286, 382, 86},
		{"zoom4", "decor/stump-table", 78, 490, 104},
		{"zoom6", "decor/cricket-stand", 200, 490, 108},
		{"zoom19", "decor/caterpillar-bed", 372, 490, 104},
		{"zoom29", "decor/fox-basket", 552, 490, 90},
		// The cellar
		{"zoom13", "furniture/heart-toadstool", 137, 374, 156},
		{"zoom9", "furniture/badger-knight", 280, 374, 172},
		{"zoom23", "furniture/cap-cabinet", 424, 374, 180},
		{"zoom25", "furniture/snail-oven", 575, 374, 140},
		{"zoom8", "decor/toad-butler", 80, 490, 108},
		{"zoom10", "decor/hedgehog-cover", 212, 490, 88},
		{"zoom30", "furniture/skittle-alley", 376, 490, 114},
		{"zoom21", "decor/mole-miner", 548, 490, 98},
	};

	const ItemLook ball{"ball", cranberry};
	const ItemLook button{"button-sewn", cranberry};
	const ItemLook matches{"match-box", cranberry};
	const std::string burrow = "#5c3c2c";
	const std::string plainWood = "#f6e2b8";
	// Wires lists a second sitter under further, again with an empty passer, so the dormouse and
	// the hedgehog are both in play. In Shadows, staying and before have five entries each; adding
	// or dropping one calls for a look at the other list.
	inn.riddles = {
		{"zoom3", Traces{"clues/slept-on", {"clues/chambermaid", "clues/full-basket"}}},
		{"zoom7", Wires{.sitter = "clues/dozing-dormouse",
					  .passer = "",
					  .houses = "clues/snorers",
					  .further = {{"clues/dozing-hedgehog", ""}},
					  .torn = "#fffaf0"}},
		{"zoom12",
			Halves{.seal = "clues/moonlit-lake", .cover = "clues/moon-in-mist", .backdrop = "clues/misty-night"}},
		{"zoom15",
			Neighbours{
				.first = "clues/forest-house", .carrier = "clues/moss", .cover = "clues/asleep", .lacksOne = true}},
		{"zoom17", Pile{.card = plainWood}},
		{"zoom20", Slalom{.runner = "clues/spool",
					   .mark = "clues/sewn-button",
					   .goal = "clues/needle",
					   .ground = spruce,
					   .seen = 6}},
		{"zoom23",
			Labyrinth{"clues/mole", "clues/bed", {"clues/roots", "clues/puddle", "clues/grumpy-badger"}, burrow}},
		{"zoom26", Lonely{.holder = "clues/walnut-roof"}},
		{"zoom28", Shadows{.staying = {0, 3, 0, 0, 1},
					   .seat = "clues/guest-pail",
					   .seatFront = "clues/guest-pail-front",
					   .before = {{660, 150}, {845, 355}, {500, 365}, {330, 145}, {155, 350}}}},
		{"zoom31", Missing{.thief = "clues/night-porter", .bed = "clues/guest-bed", .tray = "url(#wood-dark)"}},
	};

	// The position of a word matters: item 1 has shield as its prop, while item 3 leaves the prop
	// empty and has shield as its third value. Item 7 fills both. Only the balls 21 and 22, the
	// buttons 8 and 10 and the boxes 17 and 18 share a look.
	inn.items = {{1, "shield", cranberry}, {2, "letter", cranberry}, {3, "", spruce, "shield"}, {4, "knife"},
		{5, "bottle", honey}, {6, "book", dusk}, {7, "shield", honey, "shield-doors"}, {8, button},
		{9, "button-heart", cranberry}, {10, button}, {11, "button-square", cranberry}, {12, "wood-piece", spruce},
		{13, "cloth", cranberry}, {14, "newspaper", spruce}, {15, "match-box-locked", honey}, {16, "match-box", dusk},
		{17, matches}, {18, matches}, {19, "ball", honey}, {20, "notepad", dusk}, {21, ball}, {22, ball},
		{23, "", cranberry, "key"}, {24, "key-iron"}};

	// Seventeen places, the same when mirrored left to right or top to bottom, with one in the
	// very centre. The closest neighbours, such as {0, -120} and {45, -190}, are only about 83
	// apart, which leaves little room for a larger size.
	inn.board61 = {"winter-guests", 46,
		{{-45, -190}, {45, -190}, {0, -120}, {-150, -110}, {150, -110}, {-75, -55}, {75, -55}, {-140, 0}, {0, 0},
			{140, 0}, {-75, 55}, {75, 55}, {-150, 110}, {0, 120}, {150, 110}, {-45, 190}, {45, 190}}};
	// Nine places go round an uneven rim and {40, 0} lies inside it. The list does not follow the
	// rim: after the second place it jumps to the far right, and the two skipped at the top come
	// last.
	inn.board62 = {"numbers", 60,
		{{-150, -60}, {-50, -100}, {200, 20}, {140, 90}, {40, 90}, {-50, 90}, {40, 0}, {-150, 40}, {60, -100},
			{200, -80}}};
	return inn;
}

}
