/*
 * Builds the polar observatory as one Scenery value. Its tables tie room pictures and riddles to
 * spots by name, and the second board is computed: a helper adds a ring of five cells around each
 * of six planets, thirty in all. The helper only appends, so the board has to exist before the
 * first call, and the order of the calls decides the index of each cell.
 */
#include "movies/riddles/Duels.h"
#include "movies/riddles/Jars.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Mirror.h"
#include "movies/riddles/ThereAndBack.h"
#include "movies/riddles/Threads.h"
#include "movies/riddles/Treats.h"
#include "movies/riddles/Turns.h"
#include "movies/riddles/Weights.h"
#include "movies/sceneries/Scenery.h"

#include <cmath>
#include <numbers>

namespace movies {

/// Five moons around each planet, from that angle on, clockwise.
static void goRound(std::vector<Point> &cells, Point planet, double degrees)
{
	// At this radius two neighbouring moons of one planet are 2 * 54 * sin(36°), about 63.5,
	// apart. A smaller radius moves them closer together and at the same time widens the gaps
	// between the planets.
	constexpr double distance = 54;
	for (int moon = 0; moon < 5; ++moon) {
		// Five steps of 72 degrees close the full circle. The library's sine and cosine take
		// radians, hence the factor pi / 180.
		const double angle = (degrees + 72 * moon) * std::numbers::pi / 180;
		// With y growing downwards, a growing angle runs clockwise, and 0 degrees is straight to
		// the right. Around (-171, -114) from 0 degrees, the first moon is at (-117, -114) and the
		// second at about (-154.3, -62.6).
		cells.push_back({planet.x + distance * std::cos(angle), planet.y + distance * std::sin(angle)});
	}
}

/// An observatory in the polar night, so high that the clouds lie below it: the dome, a hall where planets go round
/// under the ceiling, the astronomer's warm study, and a terrace in the snow, where the cable car stops if it is asked
/// nicely.
Scenery scenery15()
{
	const std::string coral = "#e0583c";
	const std::string ice = "#48b4c8";
	const std::string gold = "#f0b444";
	const std::string plum = "#9a5cb8";
	Scenery house;
	house.materials = "materials/polar.svg";
	house.accent = coral;
	house.table = "rooms/close-polar-map";

	// The planet mobile in the dome and the cup shelf in the study both name spots in the hall of
	// planets, zoom6 and zoom29.
	house.rooms = {
		{"main1", "rooms/polar-dome", {{"decor/planet-mobile", 574, 166, 122, "zoom6"}}},
		{"main2", "rooms/polar-orrery", {{"decor/great-orrery", 350, 120, 80}}},
		{"main3", "rooms/polar-study", {{"decor/cup-shelf", 637, 174, 88, "zoom29"}}},
		{"main4", "rooms/polar-terrace"},
	};

	// Both are spots as well, zoom7 and zoom22, with smaller last numbers there: 78 against 190
	// for the puffins.
	house.hosts = {{"decor/puffin-rail", 484, 428, 190}, {"decor/sled-dog", 642, 428, 132}};

	// A word at the end does not depend on a riddle: zoom3 has "constellations" but no entry among
	// the riddles. The names run to zoom35 without a zoom28, which makes 34 spots.
	house.spots = {
		// The dome
		{"zoom12", "decor/moon-map", 134, 208, 102},
		{"zoom8", "furniture/ether-radio", 120, 380, 126, "sky"},
		{"zoom3", "furniture/great-telescope", 336, 384, 226, "constellations"},
		{"zoom23", "furniture/comet-kite", 574, 382, 186},
		{"zoom1", "decor/chart-easel", 84, 488, 98},
		{"zoom32", "furniture/instrument-case", 264, 488, 72},
		{"zoom31", "decor/fur-coat", 444, 490, 156},
		// The hall of planets
		{"zoom2", "decor/brass-planisphere", 138, 222, 80},
		{"zoom10", "decor/hall-slate", 292, 210, 84},
		{"zoom17", "decor/signal-poster", 562, 230, 118},
		{"zoom6", "furniture/little-orrery", 114, 380, 128, "planets"},
		{"zoom18", "furniture/moon-rocket", 236, 382, 166, "arrows"},
		{"zoom11", "furniture/zodiac-cabinet", 350, 382, 162},
		{"zoom29", "furniture/cocoa-machine", 457, 382, 138, "tea-cups"},
		{"zoom21", "furniture/saucer-safe", 588, 382, 124, "runes"},
		{"zoom13", "decor/meteorite", 110, 488, 92},
		{"zoom22", "decor/sled-dog", 308, 488, 104},
		{"zoom34", "decor/snow-boots", 500, 488, 68},
		// The study
		{"zoom14", "furniture/globe-desk", 140, 380, 140, "hats"},
		{"zoom16", "furniture/tall-barometer", 258, 380, 168},
		{"zoom33", "furniture/ship-stove", 560, 380, 168, "weather"},
		{"zoom9", "decor/bunk-bed", 412, 380, 124},
		{"zoom5", "furniture/expedition-trunk", 110, 488, 86},
		{"zoom20", "decor/reindeer-chair", 322, 490, 152},
		{"zoom25", "decor/book-tower", 500, 488, 76},
		// The terrace
		{"zoom4", "furniture/weather-station", 102, 378, 164},
		{"zoom30", "furniture/flag-mast", 212, 378, 166, "flags"},
		{"zoom35", "furniture/cable-car", 364, 374, 210},
		{"zoom24", "furniture/ice-igloo", 556, 380, 124, "shapes"},
		{"zoom7", "decor/puffin-rail", 58, 488, 78},
		{"zoom15", "furniture/packed-sledge", 158, 488, 84},
		{"zoom19", "furniture/weather-balloon", 266, 490, 114},
		{"zoom26", "furniture/snow-crawler", 468, 490, 134, "mittens"},
		{"zoom27", "decor/snow-cooler", 590, 488, 60},
	};

	// Key serves zoom6 and zoom14, but only the second sets stands; a flag that is not mentioned
	// keeps its default.
	house.riddles = {
		{"zoom6", Key{.signs = "clues/planet-folk", .backdrop = "clues/cable-riders", .isWorn = true}},
		{"zoom8", ThereAndBack{}},
		{"zoom14", Key{.signs = "clues/astronomers", .backdrop = "clues/moon-walkers", .isWorn = true, .stands = true}},
		{"zoom18", Turns{"clues/moon-walker", "clues/rocket", "clues/moon-print", "clues/moon-plain"}},
		{"zoom21", Mirror{}},
		{"zoom24", Weights{.backdrop = "clues/igloo-shop"}},
		{"zoom26", Duels{}},
		{"zoom29", Treats{"clues/cocoa-guests", "clues/three-plates"}},
		{"zoom30", Threads{.rope = "#f4ead0",
					   .end = "clues/flag-penguin",
					   .others = {"#ff9c7c", "#8ce0dc"},
					   .holder = "clues/lead-mitten",
					   .backdrop = "clues/penguin-walk"}},
		{"zoom33", Jars{"clues/jar-penguin", "clues/rain-gauge", "clues/jar-terrace"}},
	};

	// Each of these three looks is used by four items: the wedges by 1, 5, 7 and 8, the pieces by
	// 20, 26, 29 and 30, the bows by 9, 13, 17 and 18.
	const ItemLook wedge{"puzzle-wedge", ice};
	const ItemLook piece{"puzzle-piece", gold};
	const ItemLook bow{"bow", coral};
	// The third string of a look is a second picture for the same item: 22 is first
	// "clue-paper-dripped", then "clue-paper-washed". The bottle is handled differently, as two
	// items, 24 capped and 32 open.
	house.items = {{1, wedge}, {2, "screwdriver", coral}, {3, "key"}, {4, "notepad", ice}, {5, wedge},
		{6, "sail-postcard", "#d9a441", "postcard"}, {7, wedge}, {8, wedge}, {9, bow},
		{10, "house-photo", "#d9a441", "photo"}, {11, "knife"}, {13, bow}, {14, "scissors", coral},
		{15, "pencil", gold}, {16, "clue-paper-dented", ice, "clue-paper-rubbed"}, {17, bow}, {18, bow},
		{19, "polar-news", gold}, {20, piece}, {21, "book", gold, "holiday-album"},
		{22, "clue-paper-dripped", plum, "clue-paper-washed"}, {23, "bottle-opener"}, {24, "bottle-capped", ice},
		{25, "large-ticket", plum}, {26, piece}, {27, "key-heart", coral}, {28, "letter"}, {29, piece}, {30, piece},
		{31, "key-iron"}, {32, "bottle-open", ice}};

	house.board61 = {"gems", 66, grid(4, 2, 118)};
	// The slate in the hall tells the goal.
	house.board61.plate = 0;
	// They lie so that between any two moons that are traded there is room for a thumb.
	house.board62 = {"marbles", 42};
	// The angles are chosen for each planet, so that the rings face each other with gaps. The
	// first moons of the first two planets, at (-117, -114) and about (-41.5, -124.8), are some 76
	// apart. Moving a planet or turning its ring means checking its neighbours again. Adding 72 to
	// an angle would leave the picture the same but shift the indices within that ring.
	goRound(house.board62.cells, {-171, -114}, 0);
	goRound(house.board62.cells, {-2, -88}, 223);
	goRound(house.board62.cells, {157, -77}, 332);
	goRound(house.board62.cells, {173, 102}, 37);
	goRound(house.board62.cells, {3, 76}, 187);
	goRound(house.board62.cells, {-156, 63}, 296);
	return house;
}

}
