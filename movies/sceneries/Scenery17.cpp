#include "movies/riddles/Chain.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Mirror.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Parade.h"
#include "movies/riddles/Shuffle.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Turns.h"
#include "movies/riddles/Weights.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// The inside of a town's great clock on a summer's day, seen by somebody no taller than its figures. It has stopped a
/// minute before noon: the hall of wheels with the hole for the great key, the hall of music under its pinned cylinder,
/// the home that mice have made in the coils of the spring, and the roundabout on which the noon parade waits.
Scenery scenery17()
{
	const std::string ruby = "#d81e4e";
	const std::string sapphire = "#3c64d4";
	const std::string turquoise = "#1f9c94";
	const std::string amber = "#f0a030";
	Scenery clock;
	clock.materials = "materials/clockwork.svg";
	clock.accent = ruby;
	clock.table = "rooms/close-clock-velvet";

	clock.rooms = {
		{"main1", "rooms/clock-wheels", {{"decor/window-pigeon", 396, 196, 36}}},
		{"main2", "rooms/clock-music", {{"decor/drummers-box", 462, 172, 172, "zoom32"}}},
		{"main3", "rooms/clock-spring", {{"decor/mouse-timetable", 391, 366, 116, "zoom20"}}},
		{"main4", "rooms/clock-parade"},
	};

	clock.hosts = {{"decor/mouse-clerk", 502, 428, 200}, {"furniture/wind-mouse", 684, 428, 112}};

	clock.spots = {
		// The wheels
		{"zoom32", "furniture/tower-weight", 227, 187, 146, "shapes"},
		{"zoom3", "furniture/hour-wheel", 121, 366, 172, "clockwork"},
		{"zoom5", "furniture/figure-house", 268, 366, 178, "noon-figures"},
		{"zoom9", "furniture/jewel-cabinet", 428, 366, 164, "gems"},
		{"zoom20", "furniture/owl-clock", 578, 366, 190, "hours"},
		{"zoom2", "decor/maker-plate", 82, 490, 108},
		{"zoom4", "decor/parade-list", 230, 490, 108},
		{"zoom6", "decor/jammed-wheels", 376, 490, 118},
		{"zoom19", "furniture/wind-mouse", 530, 490, 92},
		// The music
		{"zoom12", "furniture/xylophone", 121, 366, 166, "notes"},
		{"zoom15", "furniture/broken-dial", 270, 366, 186},
		{"zoom7", "furniture/nightingale", 432, 366, 192},
		{"zoom25", "furniture/day-night-house", 579, 366, 170, "sky"},
		{"zoom1", "decor/music-roll", 86, 490, 110},
		{"zoom10", "decor/clock-tortoise", 226, 490, 114},
		{"zoom17", "furniture/jewel-egg", 338, 490, 116},
		{"zoom16", "furniture/enamel-tulip", 440, 490, 118},
		{"zoom13", "decor/dressing-mirror", 554, 490, 116},
		// The spring
		{"zoom14", "furniture/spring-drum", 116, 368, 178, "toys"},
		{"zoom21", "furniture/moon-dial", 248, 368, 172},
		{"zoom23", "furniture/pocket-watch", 532, 368, 204},
		{"zoom18", "furniture/clock-ladybird", 350, 490, 124, "insects"},
		{"zoom8", "decor/thimble-chair", 166, 488, 118},
		{"zoom24", "decor/mouse-clerk", 540, 490, 118},
		// The parade
		{"zoom26", "decor/parade-balloon", 154, 194, 118},
		{"zoom29", "furniture/tea-elephant", 121, 360, 122},
		{"zoom35", "furniture/parade-organ", 232, 360, 112, "music"},
		{"zoom36", "furniture/noon-gate", 362, 362, 226},
		{"zoom27", "furniture/guard-house", 499, 360, 142, "sentries"},
		{"zoom28", "furniture/small-carousel", 594, 360, 132, "carousel-mounts"},
		{"zoom11", "decor/hare-drummer", 62, 490, 118},
		{"zoom33", "furniture/wind-up-swan", 166, 490, 106},
		{"zoom22", "decor/goose-lady", 288, 490, 118},
		{"zoom30", "furniture/jack-box", 378, 490, 122},
		{"zoom31", "decor/conjuror-hat", 480, 490, 96},
		{"zoom34", "decor/penguin-waiter", 586, 490, 118},
	};

	clock.riddles = {
		{"zoom3", Shuffle{.tray = "url(#brass)",
					  .cover = "clues/clock-tile",
					  .hand = "clues/waiters-hand",
					  .backdrop = "clues/conjurors-stage"}},
		{"zoom5", Parade{.walker = "clues/tin-marcher",
					  .goal = "clues/noon-arch",
					  .colour = "#4c1c40",
					  .backdrop = "clues/noon-street",
					  .balloon = "clues/parade-balloon"}},
		{"zoom9", Key{.signs = "faces/noon-figures", .backdrop = "clues/cloakroom", .partners = "faces/noon-props"}},
		{"zoom12", Chain{"clues/strip-rod", "clues/strip-fringe", "clues/punched-strip"}},
		{"zoom14", Mirror{"clues/spring-room"}},
		{"zoom18", Weights{.backdrop = "clues/weighing-shelves", .lockAloneExplains = true}},
		{"zoom20", Traces{.pictures = "clues/mouse-mess",
					   .trail = {.from = "clues/owl-sleuth"},
					   .owners = "clues/mouse-hours",
					   .ownersStand = {4, 1, 6, 2, 5, 3}}},
		{"zoom25", Turns{"clues/tin-soldier", "clues/clock-house"}},
		// Boom ta-ta boom ta-ta, boom ta-ta boom-boom ta-ta, boom ta boom
		{"zoom27", Traces{.pictures = "clues/mouse-march", .trail = {.lines = 3}, .comesInGroups = true}},
		{"zoom28", Slalom{.runner = "clues/wind-up-mouse",
					   .mark = "clues/carousel-pole",
					   .goal = "clues/foam-bath",
					   .land = "clues/meadow-and-mud",
					   .lines = 2}},
		{"zoom32", Wires{.sitter = "clues/drum-beat",
					   .passer = "clues/wind-up-mouse",
					   .wire = "#8c4c2c",
					   .backdrop = "clues/barrel-sheet",
					   .houses = "clues/tune-drummers"}},
		{"zoom35", Neighbours{"clues/parade-hare", "clues/parade-float", "clues/parade-house", "#d8b484"}},
	};

	const ItemLook cake{"cake", ruby};
	const ItemLook piece{"puzzle-piece", sapphire};
	const ItemLook star{"star", amber};
	const ItemLook tornPaper{"", "", "watch-plan"};
	const ItemLook wedge{"wheel-quarter", ruby};
	clock.items = {{1, "", sapphire, "parade-plan"}, {2, wedge}, {3, "stick"}, {4, "letter", ruby},
		{5, "", turquoise, "square-ticket"}, {6, wedge}, {7, "", "#d9a441", "music-sheet"},
		{8, "", turquoise, "clue-paper"}, {9, "box", sapphire}, {10, wedge}, {11, star}, {12, star},
		{13, "scroll", turquoise}, {14, star}, {15, "", ruby, "riddle-page"}, {16, star}, {17, tornPaper},
		{18, tornPaper}, {19, cake}, {20, "", amber, "park-card"}, {21, cake}, {22, "", ruby, "clue-paper"}, {23, cake},
		{24, cake}, {25, piece}, {26, piece}, {27, "", ruby, "handkerchief"}, {28, "key", amber}, {29, piece},
		{30, "", turquoise, "band-bill"}, {31, piece}, {32, "notepad", amber}, {33, wedge}};

	// Each little clock hangs at the hour that it shows. Its twelve everybody waits for.
	clock.board61 = {"hours", 66,
		{{78, -136}, {136, -78}, {157, 0}, {136, 78}, {78, 136}, {0, 157}, {-78, 136}, {-136, 78}, {-157, 0},
			{-136, -78}, {-78, -136}}};
	// Nobody moves the XII, but it needs its room.
	clock.board61.buttons = {{0, -157}};
	clock.board61.ground = "clues/noon-dial";
	clock.board61.plate = 0;
	// Their heads got mixed up. Each body has its own place on the wheel, and something that it is never seen without.
	clock.board62 = {"noon-figures", 74,
		{{0, -158}, {112, -112}, {158, 0}, {112, 112}, {0, 158}, {-112, 112}, {-158, 0}, {-112, -112}}};
	// The lowest body needs some room.
	clock.board62.buttons = {{0, 186}};
	clock.board62.isWheel = true;
	clock.board62.bodies = "clues/noon-bodies";
	clock.board62.ground = "clues/noon-roundabout";
	return clock;
}

}
