#include "movies/Scenery.h"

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
	inn.materials = "materials-winter-inn.svg";
	inn.accent = cranberry;
	inn.table = "rooms/close-sleep-quilt";

	inn.rooms = {
		{"main1", "rooms/sleep-hall", "rooms/close-sleep-hall"},
		{"main2", "rooms/sleep-lake", "rooms/close-sleep-lake"},
		{"main3", "rooms/sleep-oak", "rooms/close-sleep-oak"},
		{"main4", "rooms/sleep-cellar", "rooms/close-sleep-cellar"},
	};

	inn.spots = {
		// The hall
		{"zoom1", "decor/guest-list", 584, 168, 88},
		{"zoom22", "furniture/cold-hearth", 112, 366, 214},
		{"zoom31", "furniture/winter-door", 350, 366, 206, "winter-guests"},
		{"zoom3", "furniture/carved-bear", 584, 376, 172, "forest"},
		{"zoom20", "furniture/nutcracker-squirrel", 84, 490, 138, "autumn"},
		{"zoom28", "furniture/reception-log", 258, 490, 122, "feathers"},
		{"zoom18", "furniture/sleepless-bear", 494, 490, 158},
		// The jetty
		{"zoom14", "decor/mushroom-sail", 330, 322, 120},
		{"zoom17", "furniture/beaver-lodge", 122, 378, 164, "leaves"},
		{"zoom15", "furniture/boat-house", 562, 378, 196, "mushrooms"},
		{"zoom11", "decor/reed-notice", 432, 380, 124},
		{"zoom27", "decor/heron-sign", 84, 490, 136},
		{"zoom2", "furniture/covered-boat", 292, 488, 108},
		{"zoom5", "furniture/duck-post", 506, 490, 132},
		// The dormitory
		{"zoom12", "furniture/sleeping-moth", 350, 214, 150, "moons"},
		{"zoom7", "furniture/hedgehog-bunk", 162, 386, 188, "notes"},
		{"zoom26", "furniture/walnut-cradle", 396, 380, 128, "insects"},
		{"zoom16", "furniture/dormouse-lift", 576, 382, 180},
		{"zoom24", "decor/mouse-door", 262, 386, 80},
		{"zoom4", "decor/stump-table", 78, 490, 104},
		{"zoom6", "decor/cricket-stand", 200, 490, 108},
		{"zoom19", "decor/caterpillar-bed", 372, 490, 82},
		{"zoom29", "decor/fox-basket", 552, 490, 90},
		// The cellar
		{"zoom13", "furniture/heart-toadstool", 112, 380, 176},
		{"zoom9", "furniture/badger-knight", 262, 380, 176},
		{"zoom23", "furniture/cap-cabinet", 426, 380, 186},
		{"zoom25", "furniture/snail-oven", 580, 380, 144},
		{"zoom8", "decor/toad-butler", 80, 490, 108},
		{"zoom10", "decor/hedgehog-cover", 212, 490, 88},
		{"zoom30", "furniture/skittle-alley", 376, 490, 126},
		{"zoom21", "decor/mole-miner", 548, 490, 98},
	};

	const ItemLook ball{"ball", cranberry};
	const ItemLook button{"button-sewn", cranberry};
	const ItemLook matches{"match-box", cranberry};
	inn.items = {{"shield", cranberry}, {"letter", cranberry}, {"shield", spruce}, {"knife"}, {"bottle", honey},
		{"book", dusk}, {"shield", honey, "shield-doors"}, button, {"button-heart", cranberry}, button,
		{"button-square", cranberry}, {"wood-piece", spruce}, {"cloth", cranberry}, {"newspaper", spruce},
		{"match-box-locked", honey}, {"match-box", dusk}, matches, matches, {"ball", honey}, {"notepad", dusk}, ball,
		ball, {"key", cranberry}, {"key-iron"}};

	inn.board61 = {"winter-guests", 46,
		{{-45, -190}, {45, -190}, {0, -120}, {-150, -110}, {150, -110}, {-75, -55}, {75, -55}, {-140, 0}, {0, 0},
			{140, 0}, {-75, 55}, {75, 55}, {-150, 110}, {0, 120}, {150, 110}, {-45, 190}, {45, 190}}};
	inn.board62 = {"numbers", 60,
		{{-150, -60}, {-50, -100}, {200, 20}, {140, 90}, {40, 90}, {-50, 90}, {40, 0}, {-150, 40}, {60, -100},
			{200, -80}}};
	return inn;
}

}
