/*
 * Puts together the data of one scene with four rooms and returns it as a Scenery. Eight spots
 * name a set of signs, and the same eight zoom names appear in riddles, so a spot and its puzzle
 * have to be added, renamed or removed together. The riddles are of eight different types, each
 * with its own settings, kept in one list. Items refer to shared looks where several belong
 * together, and the two boards are filled last.
 */
#include "movies/riddles/Glimpse.h"
#include "movies/riddles/Key.h"
#include "movies/riddles/Neighbours.h"
#include "movies/riddles/Slalom.h"
#include "movies/riddles/Snapshots.h"
#include "movies/riddles/Traces.h"
#include "movies/riddles/Tries.h"
#include "movies/riddles/Wires.h"
#include "movies/sceneries/Scenery.h"

namespace movies {

/// A modern house on a birthday, at the moment when everybody has to hide: the kitchen, the garden, the hall with a
/// sunrise on its walls, and the living room. Behind curtain, sofa and plant the guests hold their breath, and nobody
/// has unlocked the door for the one whom they are waiting for.
Scenery scenery19()
{
	const std::string tomato = "#f04e37";
	const std::string cobalt = "#2f6ae0";
	const std::string sun = "#ffb41e";
	const std::string mint = "#2fb59a";
	Scenery party;
	party.materials = "materials/birthday.svg";
	party.accent = tomato;
	party.table = "rooms/close-birthday-cloth";

	party.rooms = {
		{"main1", "rooms/birthday-kitchen",
			{{"decor/window-lookouts", 509, 188, 44}, {"decor/photo-bench", 131, 492, 96, "zoom13"}}},
		{"main2", "rooms/birthday-garden"},
		{"main3", "rooms/birthday-hall", {{"decor/band-photos", 350, 156, 88, "zoom27"}}},
		{"main4", "rooms/birthday-living", {{"decor/party-balloons", 657, 186, 110}}},
	};

	party.hosts = {{"decor/party-dog", 510, 428, 150}, {"decor/proud-cactus", 680, 428, 190}};

	// Traces gets an empty pair of braces for its second member, and Snapshots gets nothing, so
	// both fall back on defaults there. The passer of Wires is written out as empty because
	// leaving it away would bring in that member's default instead. Neighbours is filled by
	// position, so its values must follow the order in which the type declares its members.
	party.riddles = {
		{"zoom2", Traces{"clues/blender-scraps", {}}},
		{"zoom5", Snapshots{}},
		{"zoom9", Key{.signs = "clues/bites", .lostOne = true}},
		{"zoom13", Neighbours{"clues/hippo-queue", "clues/lawn-chair", "clues/huge-present", "#7cc868", true}},
		{"zoom16", Slalom{.runner = "clues/gull",
					   .mark = "clues/rain-cloud",
					   .goal = "clues/present",
					   .land = "clues/sun-and-rain"}},
		{"zoom18", Tries{.isSketched = true}},
		{"zoom25", Glimpse{.cover = "clues/open-present", .behind = "#8fc4dc", .least = 0.5}},
		{"zoom27",
			Wires{.sitter = "clues/singing-note", .passer = "", .houses = "clues/party-band", .torn = "#fff3cf"}},
	};

	// The blender, the microwave and the cookie jar share a y of 298, well above the fridge at
	// 388, so they have to be moved together to stay on one level.
	party.spots = {
		// The kitchen
		{"zoom1", "decor/smoothie-recipe", 252, 180, 86},
		{"zoom13", "furniture/party-fridge", 120, 388, 222, "party-animals"},
		{"zoom2", "furniture/party-blender", 236, 298, 106, "harvest"},
		{"zoom5", "furniture/microwave", 378, 298, 94, "digits"},
		{"zoom3", "furniture/cookie-jar", 530, 298, 78},
		{"zoom21", "decor/lemon-tree", 590, 440, 128},
		{"zoom9", "furniture/picnic-hamper", 362, 484, 96, "insects"},
		// The garden
		{"zoom8", "decor/garden-lantern", 300, 232, 112},
		{"zoom25", "furniture/bouncy-hippo", 466, 400, 200, "party"},
		{"zoom18", "furniture/games-trunk", 150, 420, 108, "dice"},
		{"zoom11", "decor/party-dog", 298, 494, 106},
		{"zoom22", "decor/paddling-pool", 528, 492, 94},
		// The hall
		{"zoom12", "furniture/pinata", 604, 204, 128},
		{"zoom4", "furniture/photo-booth", 124, 388, 196},
		{"zoom10", "furniture/sun-clock", 236, 384, 152},
		{"zoom29", "furniture/surprise-door", 350, 382, 220},
		{"zoom16", "furniture/weather-wardrobe", 492, 384, 178, "weather"},
		{"zoom14", "furniture/open-umbrella", 86, 490, 104},
		{"zoom28", "furniture/friend-in-box", 372, 492, 132},
		{"zoom23", "decor/kick-scooter", 236, 490, 112},
		{"zoom19", "furniture/peeping-plant", 520, 488, 132},
		// The living room
		{"zoom26", "decor/gallery-print", 392, 196, 84},
		{"zoom7", "furniture/paper-lamp", 540, 190, 104},
		{"zoom17", "furniture/shoes-under-curtain", 131, 386, 296},
		{"zoom15", "furniture/hungry-sofa", 340, 388, 168},
		{"zoom30", "furniture/television", 546, 384, 134},
		{"zoom6", "decor/candle-cake", 84, 488, 92},
		{"zoom27", "furniture/karaoke-machine", 206, 488, 124, "music"},
		{"zoom20", "furniture/record-cupboard", 368, 488, 112},
		{"zoom24", "decor/proud-cactus", 544, 490, 116},
	};

	const ItemLook piece{"puzzle-piece", sun};
	const ItemLook block{"puzzle-block", cobalt};
	const ItemLook cake{"cupcake", tomato};
	const ItemLook card{"greeting-card", mint};
	// Pieces, cupcakes, blocks and cards come in threes that share one look. The four tags, 18 to
	// 21, share only the prop and are told apart by their colour alone, so no two of them may get
	// the same one.
	party.items = {{1, piece}, {2, "push-button", tomato}, {3, "", "", "photo-strip"}, {4, piece}, {5, "match-box"},
		{6, piece}, {7, cake}, {8, "stick-fetched"}, {9, "letter", tomato}, {10, cake}, {11, cake},
		{12, "remote", tomato}, {13, block}, {14, "tin", cobalt}, {15, block}, {16, block}, {17, card},
		{18, "tag", tomato}, {19, "tag", cobalt}, {20, "tag", sun}, {21, "tag", mint}, {22, card}, {23, card},
		{24, "key-flat", tomato}, {25, "match-stick"}, {26, "eraser", cobalt}, {27, "", "", "clue-paper-smudged"},
		{28, "", mint, "clue-paper"}};

	// Four inner places run clockwise from the upper left, then four outer ones clockwise from the
	// upper right, and the centre comes last. A negative y is above the centre.
	party.board61 = {"numbers", 60,
		{{-84, -58}, {84, -58}, {84, 58}, {-84, 58}, {190, -140}, {190, 140}, {-190, 140}, {-190, -140}, {0, 0}}};
	party.board61.ground = "clues/sun-dial";
	// Here grid works out the places from its three numbers, where the other board lists them by
	// hand.
	party.board62 = {"hiding-guests", 48, grid(5, 5, 78)};
	party.board62.plateFaces = "hiding-guests-close";
	party.board62.plate = 0.62;
	return party;
}

}
