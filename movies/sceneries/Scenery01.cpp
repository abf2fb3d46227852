#include "movies/riddles/Blame.h"
#include "movies/riddles/Chain.h"
#include "movies/riddles/Counting.h"
#include "movies/riddles/Headstand.h"
#include "movies/riddles/Heights.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Loads.h"
#include "movies/riddles/Lonely.h"
#include "movies/riddles/Mirror.h"
#include "movies/riddles/Parade.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Tickets.h"
#include "movies/riddles/Traces.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A castle by night: hall, study, library and tower, in lamp light, deep red and gold.
Scenery scenery01()
{
	const std::string red = "#a8323e";
	const std::string blue = "#3f6fa8";
	const std::string green = "#3f8a5a";
	const std::string gold = "#d9a441";
	Scenery castle;
	castle.materials = "materials/castle.svg";

	castle.rooms = {
		{"main1", "rooms/hall",
			{{"decor/far-fireworks", 373, 246, 167}, {"decor/table", 373, 410, 108},
				{"decor/family-screen", 178, 364, 104, "zoom20"}, {"decor/necklace-thief", 513, 360, 92, "zoom23"}}},
		{"main2", "rooms/study",
			{{"decor/fleeing-balloon", 144, 198, 124}, {"decor/goose-list", 293, 132, 48, "zoom15"}}},
		{"main3", "rooms/library",
			{{"decor/rail-runner", 352, 104, 64}, {"decor/caught-fish", 562, 176, 74, "zoom26"},
				{"decor/sweetheart-picture", 126, 174, 52, "zoom28"}}},
		{"main4", "rooms/tower", {{"decor/tower-bat", 150, 208, 134}}},
	};

	castle.hosts = {{"decor/lantern-light", 140, 500, 420}, {"decor/lantern-light", 660, 500, 420},
		{"clues/jewel-thief", 146, 424, 150}, {"items/crown", 146, 292, 96}, {"clues/thief", 636, 424, 136},
		{"clues/loot-sack", 712, 428, 72}};

	castle.spots = {
		// The great hall
		{"zoom1", "decor/upturned-painting", 174, 174, 100},
		{"zoom40", "decor/glass-sconce", 174, 247, 62},
		{"zoom3", "decor/hunt-tapestry", 552, 250, 166},
		{"zoom4", "furniture/silver-dome", 345, 314, 68, "arrows"},
		{"zoom6", "decor/bowl", 419, 312, 48},
		{"zoom5", "decor/armchair", 222, 490, 128},
		{"zoom11", "decor/vase", 66, 484, 118, "", green},
		{"zoom32", "decor/basket", 474, 476, 66},
		{"zoom42", "decor/bust", 592, 452, 156},
		// The study
		{"zoom10", "furniture/castle-model", 137, 364, 142},
		{"zoom46", "furniture/door", 279, 372, 222},
		{"zoom43", "furniture/fireplace", 432, 364, 134},
		{"zoom20", "furniture/lion-commode", 566, 364, 114, "gems"},
		{"zoom37", "furniture/sleeping-cat", 412, 242, 65, "digits"},
		{"zoom7", "decor/jewelled-lamp", 592, 254, 66},
		{"zoom16", "decor/poster", 432, 168, 80},
		{"zoom29", "decor/parchment", 574, 154, 76},
		{"zoom12", "decor/plant", 50, 478, 100},
		{"zoom26", "furniture/toy-ark", 158, 458, 86, "animals"},
		{"zoom44", "furniture/great-acorn", 366, 490, 96, "leaves"},
		{"zoom33", "decor/stool", 256, 488, 62},
		{"zoom2", "furniture/cheese-safe", 460, 462, 88, "shapes"},
		{"zoom25", "furniture/rune-typewriter", 562, 488, 98, "runes"},
		// The library
		{"zoom18", "decor/shelf", 138, 364, 140},
		{"zoom28", "furniture/bookcase", 291, 366, 176, "letters"},
		{"zoom39", "furniture/glass-clock", 431, 366, 168, "butterflies"},
		{"zoom35", "furniture/sedan-chair", 562, 368, 186},
		{"zoom13", "decor/candlestick", 168, 226, 78},
		{"zoom24", "decor/blame-painting", 291, 182, 82},
		{"zoom38", "decor/window", 431, 178, 74},
		{"zoom8", "decor/globe", 58, 484, 106},
		{"zoom15", "furniture/scribes-goose", 162, 462, 96, "feathers"},
		{"zoom34", "decor/raided-logs", 264, 492, 76},
		{"zoom21", "furniture/vase", 369, 464, 76},
		{"zoom41", "furniture/great-tome", 464, 490, 94, "letters"},
		{"zoom45", "decor/hat-box", 562, 460, 64},
		// The tower
		{"zoom17", "furniture/gargoyle", 180, 366, 136, "roman"},
		{"zoom19", "furniture/pedestal", 318, 368, 122},
		{"zoom23", "furniture/throne", 470, 368, 150, "gems"},
		{"zoom30", "furniture/sun-meets-moon", 301, 206, 92, "sky"},
		{"zoom27", "furniture/mirror", 566, 188, 88},
		{"zoom14", "decor/armour", 594, 410, 188},
		{"zoom9", "decor/jewelled-coat", 98, 484, 168},
		{"zoom22", "furniture/cushion", 212, 478, 66},
		{"zoom36", "furniture/wooden-mouse", 332, 486, 112},
		{"zoom31", "decor/crates", 474, 482, 84},
	};

	castle.riddles = {
		{"zoom2", Headstand{"clues/painted-study"}},
		{"zoom23", Chain{.isHalvedStraight = true}},
		{"zoom44", Parade{}},
		{"zoom30", Traces{.backdrop = "clues/gnome-meadows"}},
		{"zoom4", Slalom{.climbs = true, .ground = "#3c8a3a"}},
		{"zoom41", Mirror{"clues/magic-library"}},
		{"zoom37", Counting{.kinds = {{"clues/cheese"}, {"clues/full-thief", 0, 1,
															{{95, 183}, {265, 183}, {735, 183}, {905, 183}, {500, 458},
																{95, 500}, {265, 500}, {735, 500}, {905, 500}}}},
					   .backdrop = "clues/mouse-larder",
					   .size = 164}},
		{"zoom17",
			Threads{
				.rope = "#e8a0ac", .end = "clues/dangling-mouse", .signs = "hours", .backdrop = "clues/mouse-attic"}},
		{"zoom20", Loads{.carrier = "clues/sack-thief",
					   .backdrop = "clues/night-raid",
					   .disguise = {.sack = "clues/loot-sack",
						   .hats = "clues/mouse-hats",
						   .portrait = "clues/mouse-portrait",
						   .frame = {812, 24, 158, 94}}}},
		{"zoom26", Heights{.left = "clues/hooked-jumper"}},
		{"zoom39", Lonely{"clues/lancet"}},
		{"zoom15", Tickets{.signs = "insects"}},
		{"zoom28",
			Labyrinth{.goal = "clues/mouse-sweetheart", .elsewhere = {"clues/cheese", "clues/cat", "clues/trap"}}},
		{"zoom25", Blame{}},
	};

	const ItemLook crown{"crown", gold};
	const ItemLook redButton{"button", red};
	const ItemLook blueButton{"button", blue};
	const auto feather = [](const std::string &colour) { return ItemLook{"feather", colour, "feather-card"}; };
	const ItemLook piece{"clue-piece"};
	castle.items = {{1, crown}, {2, crown}, {3, "ring-plan", gold, "heist-plan"}, {4, redButton}, {5, redButton},
		{6, redButton}, {7, redButton}, {8, feather(green)}, {9, feather(blue)}, {10, feather(red)},
		{11, feather("#8a5aa8")}, {12, feather(gold)}, {13, crown}, {14, crown}, {15, crown}, {16, "scroll"},
		{17, "knife"}, {18, piece}, {19, piece}, {20, "symbol-1"}, {21, "book", red, "guard-book"}, {22, "towel", blue},
		{23, "symbol-2"}, {24, blueButton}, {25, "symbol-3"}, {26, blueButton}, {27, blueButton}, {28, blueButton},
		{29, "symbol-4"}, {30, "clue-paper"}, {31, "crest-flame"}, {32, "crest-wave"}, {33, "match-box", red},
		{34, "crest-eye"}, {35, "crest-tower"}, {36, "crest-key"}, {37, "match-stick"}};

	castle.board61 = {"tower-folk", 46,
		{{-105, -80}, {-105, -29}, {-105, 22}, {-105, 73}, {-105, 124}, {105, -80}, {105, -29}, {105, 22}, {105, 73},
			{105, 124}, {-105, -131}, {105, -131}, {-105, -182}, {105, -182}, {-53, -182}, {53, -182}, {185, -150},
			{216, -2}, {200, 148}, {0, 190}, {-200, 148}, {-216, -2}, {-185, -150}, {0, -182}},
		{{0, 0}}};
	castle.board61.ground = "clues/two-towers";
	castle.board62 = {"gems", 44,
		{{-60, -165}, {0, -140}, {60, -165}, {0, -75}, {214, -60}, {184, 0}, {110, 0}, {214, 60}, {60, 165}, {0, 140},
			{-60, 165}, {0, 75}, {-214, 60}, {-184, 0}, {-214, -60}, {-110, 0}, {-130, -110}, {130, -110}, {0, 0},
			{-130, 110}, {130, 110}}};
	castle.board62.ground = "clues/gem-cushions";
	return castle;
}

}
