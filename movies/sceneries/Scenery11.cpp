/*
 * Describes a dreamt night in four rooms and returns it as one Scenery. The looks of the items,
 * and a small function that makes feathers, are prepared before the tables that use them. Riddles
 * and spots belong together through equal zoom keys, and some drawings serve in several riddles at
 * once. Both boards are given by a name and a number alone, without cells of their own.
 */
#include "movies/riddles/Bounces.h"
#include "movies/riddles/Counting.h"
#include "movies/riddles/Growing.h"
#include "movies/riddles/Headstand.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Labyrinth.h"
#include "movies/riddles/Laundry.h"
#include "movies/riddles/Loads.h"
#include "movies/riddles/Missing.h"
#include "movies/riddles/NightLights.h"
#include "movies/riddles/Slalom.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// What a child's room becomes at night: the nursery under an open sky, a landing stage in the clouds where the moon is
/// a door, a tent of blankets as large as a hall, and a land of paper.
Scenery scenery11()
{
	// Coral is the accent too. Moonlight is used by the round buttons and the toy horse, so a new
	// shade changes both.
	const std::string coral = "#ff7f6e";
	const std::string moonlight = "#f2b53c";
	const std::string mint = "#2fa898";
	const std::string night = "#4f63d8";
	const std::string violet = "#9a62d8";
	Scenery dream;
	dream.materials = "materials/dream.svg";
	dream.accent = coral;
	dream.table = "rooms/close-quilt";

	// The cloud band plays in the clouds, but its zoom32 is the toy drum in the tent; the
	// dormitory hangs in the land of paper, while zoom16 is the lullaby box in the clouds. Only
	// the crayon drawing is in the same room as its spot. The lampion has no key and belongs to no
	// spot.
	dream.rooms = {
		{"main1", "rooms/dream-nursery"},
		{"main2", "rooms/dream-clouds", {{"decor/cloud-band", 371, 150, 77, "zoom32"}}},
		{"main3", "rooms/dream-tent",
			{{"decor/crayon-drawing", 570, 248, 96, "zoom7"}, {"decor/dream-lampion", 213, 228, 59}}},
		{"main4", "rooms/dream-paper", {{"decor/cloud-dormitory", 262, 170, 126, "zoom16"}}},
	};

	// The monster and the rabbit appear again as the spots zoom11 and zoom33 in the nursery, there
	// at 100 and 106 instead of 150. A new name for either drawing is needed in both tables.
	dream.hosts = {{"decor/lantern-light", 140, 500, 420}, {"decor/lantern-light", 660, 500, 420},
		{"furniture/night-monster", 140, 424, 150}, {"decor/plush-rabbit", 660, 424, 150}};

	// The keys zoom1 to zoom39 occur once each, so a new spot needs the next number. The sixth
	// value is a word of its own and not the name of a drawing; riddles are attached through the
	// key and not through this word.
	dream.spots = {
		// The nursery
		{"zoom37", "decor/dream-catcher", 146, 238, 126},
		{"zoom20", "decor/cloud-shelf", 560, 226, 84},
		{"zoom1", "decor/shadow-lamp", 150, 374, 128},
		{"zoom3", "furniture/bed-boat", 330, 384, 186, "sea"},
		{"zoom13", "furniture/cardboard-rocket", 488, 376, 176, "planets"},
		{"zoom4", "decor/dress-up-basket", 582, 380, 112},
		{"zoom11", "furniture/night-monster", 96, 484, 100},
		{"zoom18", "decor/bunny-slippers", 238, 482, 68},
		{"zoom28", "decor/torn-pillow", 390, 482, 78},
		{"zoom33", "decor/plush-rabbit", 540, 484, 106},
		// The clouds
		{"zoom34", "decor/moon-kite", 110, 161, 108},
		{"zoom22", "decor/sleepy-star", 208, 160, 80},
		{"zoom9", "furniture/star-whale", 562, 186, 90, "bedtime"},
		{"zoom6", "furniture/sky-balloon", 148, 384, 184, "party"},
		{"zoom39", "furniture/moon-door", 354, 384, 236},
		{"zoom2", "furniture/cloud-cottage", 560, 386, 162, "toys"},
		{"zoom14", "furniture/counting-sheep", 108, 484, 94, "digits"},
		{"zoom16", "furniture/lullaby-box", 218, 484, 84, "tales"},
		{"zoom23", "furniture/carousel", 338, 486, 116},
		{"zoom19", "furniture/paper-boat", 464, 484, 84, "travel"},
		{"zoom26", "decor/cloud-goose", 578, 484, 76},
		// The tent
		{"zoom12", "furniture/tin-robot", 120, 374, 150},
		{"zoom25", "furniture/toy-till", 230, 374, 128, "shapes"},
		{"zoom36", "furniture/pillow-castle", 372, 374, 160},
		{"zoom8", "furniture/secret-diary", 508, 374, 104},
		{"zoom30", "furniture/swan-cradle", 601, 378, 87, "feathers"},
		{"zoom7", "furniture/owl-jar", 70, 484, 98, "pastry"},
		{"zoom5", "furniture/popcorn-mat", 196, 484, 80},
		{"zoom15", "decor/picture-book", 344, 484, 86},
		{"zoom32", "furniture/toy-drum", 468, 484, 88, "music"},
		{"zoom27", "decor/plumed-hat", 580, 482, 82},
		// The land of paper
		{"zoom38", "decor/paper-tree", 130, 376, 206},
		{"zoom17", "furniture/giant-envelope", 270, 376, 122},
		{"zoom10", "furniture/fortune-teller", 428, 376, 122},
		{"zoom21", "decor/card-house", 570, 378, 140},
		{"zoom24", "decor/paper-crane", 104, 484, 104},
		{"zoom31", "decor/book-steps", 256, 484, 100},
		{"zoom29", "decor/ink-pot", 410, 484, 104},
		{"zoom35", "decor/crayon-box", 552, 484, 96},
	};

	const ItemLook round{"button", moonlight};
	const ItemLook heart{"button-heart", coral};
	// Items 24 and 25 are the two halves and share one look, so nothing in this table tells them
	// apart but their numbers.
	const ItemLook half{"", night, "torn-night"};
	const ItemLook tag{"tag", mint, "luggage-label"};
	const ItemLook moonSign{"symbol-3"};
	// Only the colour differs between the five feathers, items 26 to 30, and their prop and placed
	// picture are fixed here. The function captures nothing and returns a new look for each call.
	// The colours are written directly in the items, because none of them is among the five
	// colours above.
	const auto feather = [](const std::string &colour) { return ItemLook{"feather", colour, "bird-card"}; };
	// The sheep of zoom14 have the range from 0.7 to 1 to themselves, as the other three kinds end
	// at 0.66 or earlier; those three do overlap, for instance balloon and whale between 0.3 and
	// 0.62. The turned-down bed is the goal of both zoom13 and zoom25, and the heaped pillow
	// serves zoom9 and zoom32, so a change to either drawing shows in two riddles. Missing names
	// no thief here and keeps the default.
	dream.riddles = {
		{"zoom2", Headstand{.front = "clues/lamp-light"}},
		{"zoom3", Laundry{}},
		{"zoom6", Growing{"clues/lampion", "clues/paper-chain", "clues/party-hook", true}},
		{"zoom9",
			Bounces{"clues/yawning-whale", "clues/bouncing-rabbit", "clues/heaped-pillow", "clues/above-the-rain"}},
		{"zoom16", Key{.signs = "clues/dreamers", .isWorn = true, .stands = true}},
		{"zoom13", Slalom{.runner = "clues/flying-rocket",
					   .mark = "clues/evening-star",
					   .goal = "clues/turned-down-bed",
					   .land = "clues/rocket-route",
					   .lines = 2}},
		{"zoom14", Counting{.kinds = {{"clues/dream-sheep", 0.7, 1}, {"clues/dream-whale", 0.3, 0.62},
								{"clues/dream-star", 0, 0.28}, {"clues/dream-balloon", 0.08, 0.66}},
					   .backdrop = "clues/dream-hills",
					   .size = 104}},
		{"zoom19", Missing{.rest = "clues/thief-prints", .tray = "url(#leather)"}},
		{"zoom32", Loads{.carrier = "clues/cloud-porter",
					   .backdrop = "clues/pillow-night",
					   .disguise = {"clues/heaped-pillow", "clues/cloud-band-wear", "clues/cloud-player", 0.3}}},
		{"zoom30", NightLights{}},
		{"zoom25", Labyrinth{"clues/sleepwalker", "clues/turned-down-bed",
					   {"clues/alarm-clock", "clues/alarm-clock", "clues/alarm-clock"}, "#ffe8a8"}},
	};

	// The numbers run from 1 to 35 without a gap. A look is written here in three ways, as
	// ItemLook{...}, in bare braces or without inner braces, and its values have the same order in
	// each. The emblems at 32 to 35 are the drawings 1, 2, 3 and 5, so the name of a drawing
	// cannot be worked out from the number of its item.
	dream.items = {{1, ItemLook{"", coral, "bunk-plan"}}, {2, round}, {3, round}, {4, round}, {5, round}, {6, round},
		{7, "broom", coral}, {8, "key", coral}, {9, ItemLook{"", night, "postcard-dream"}},
		{10, ItemLook{"notepad", night, "flight-log"}}, {11, {"", coral, "clue-paper"}}, {12, moonSign}, {13, moonSign},
		{14, moonSign}, {15, moonSign}, {16, moonSign}, {17, "paper-knife", coral}, {18, tag}, {19, tag}, {20, heart},
		{21, heart}, {22, "toy-horse", moonlight}, {23, "toy-car", mint}, {24, half}, {25, half},
		{26, feather("#3f6fa8")}, {27, feather("#a8323e")}, {28, feather("#3f8a5a")}, {29, feather("#d9a441")},
		{30, feather("#8a5aa8")}, {31, ItemLook{"book", violet, "shell-book"}}, {32, "emblem-1", coral},
		{33, "emblem-2", night}, {34, "emblem-3", mint}, {35, "emblem-5", violet}};

	// No cells are listed for either board, so the member keeps its default. The names are also
	// the sixth values of zoom2 and zoom16, "toys" and "tales"; keep this in mind when renaming
	// one of them.
	dream.board61 = {"toys", 58};
	dream.board62 = {"tales", 62};
	return dream;
}

}
