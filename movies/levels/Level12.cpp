/*
 * Builds a Scenery that also sets its own materials, accent and table, and gives three spots
 * riddles of their own. The riddles find their spots by name, so a renamed spot has to be renamed
 * in both tables. Items carry their numbers here instead of relying on their order. The first
 * board gets its cells from two loops, the second from a table, and the finished scenery is
 * returned by value.
 */
#include "movies/Scenery.h"

namespace movies {

/// The house of a violin maker at the edge of a forest of spruce: the workshop, the yard where the wood waits, the loft
/// where violins hang on the line until the sun has turned them red, and the concert hall, which is the inside of a
/// cello.
Scenery scenery12()
{
	const std::string crimson = "#c8374a";
	const std::string spruce = "#2f8a64";
	const std::string amber = "#f0a040";
	const std::string sky = "#3f88b8";
	Scenery house;
	house.materials = "materials-luthier.svg";
	house.accent = crimson;
	house.table = "rooms/close-luthier-felt";

	// Only a name and two drawings are given; whatever else a room has keeps its default.
	house.rooms = {
		{"main1", "rooms/luthier-workshop", "rooms/close-luthier-workshop"},
		{"main2", "rooms/luthier-yard", "rooms/close-luthier-yard"},
		{"main3", "rooms/luthier-loft", "rooms/close-luthier-loft"},
		{"main4", "rooms/luthier-cello", "rooms/close-luthier-cello"},
	};

	// The numbers go up to 40 but leave out 33, and they are sorted by room, so neither a count
	// nor a place in the list can be read from a name. In each room the row at y 488 comes last.
	house.spots = {
		// The workshop
		{"zoom2", "furniture/giant-metronome", 116, 380, 190, "music"},
		{"zoom3", "furniture/pattern-desk", 270, 380, 132, "tools"},
		{"zoom13", "furniture/star-viola", 422, 384, 178},
		{"zoom40", "decor/board-plan", 574, 380, 116},
		{"zoom10", "decor/shavings-bench", 136, 488, 92},
		{"zoom27", "furniture/carving-block", 342, 488, 108},
		{"zoom31", "decor/curls-basket", 540, 488, 82},
		// The yard
		{"zoom6", "furniture/wood-mill", 118, 380, 170, "leaves"},
		{"zoom11", "furniture/woodpecker-tree", 232, 380, 174, "insects"},
		{"zoom38", "furniture/forest-gate", 372, 380, 148},
		{"zoom28", "furniture/saw-shed", 560, 382, 178},
		{"zoom1", "decor/tree-slice", 62, 488, 84},
		{"zoom22", "furniture/sapling-bed", 172, 488, 68},
		{"zoom8", "decor/owl-signpost", 276, 488, 112},
		{"zoom30", "furniture/timber-cart", 384, 488, 88},
		{"zoom24", "decor/fox-mailbox", 490, 488, 104},
		{"zoom29", "decor/tree-nursery", 594, 488, 70},
		// The loft
		{"zoom7", "decor/violin-line", 350, 316, 92},
		{"zoom4", "decor/colour-fan", 114, 246, 84},
		{"zoom35", "decor/drying-poem", 590, 224, 84},
		{"zoom5", "furniture/varnish-kettle", 112, 380, 124, "minerals"},
		{"zoom9", "furniture/brush-cabinet", 226, 380, 136, "forest"},
		{"zoom23", "furniture/tune-machine", 468, 380, 168},
		{"zoom36", "furniture/drying-oven", 586, 380, 150, "feathers"},
		{"zoom16", "decor/paint-ladder", 66, 488, 104},
		{"zoom21", "decor/coal-scuttle", 164, 488, 82},
		{"zoom26", "decor/resin-pots", 270, 488, 76},
		{"zoom12", "decor/gilded-cello", 386, 488, 150},
		{"zoom37", "decor/cat-in-case", 528, 488, 88},
		// Inside the cello
		{"zoom17", "furniture/bass-player", 104, 382, 220, "shapes"},
		{"zoom20", "furniture/conductors-desk", 226, 382, 124},
		{"zoom39", "furniture/sound-post-door", 352, 374, 226, "roman"},
		{"zoom34", "furniture/little-forest", 488, 382, 118},
		{"zoom32", "furniture/trumpet-tree", 596, 382, 172, "gems"},
		{"zoom14", "decor/concert-bill", 62, 488, 104},
		{"zoom15", "furniture/big-drum", 158, 488, 106, "notes"},
		{"zoom25", "furniture/lute-chest", 290, 488, 102, "butterflies"},
		{"zoom18", "decor/singing-stand", 414, 488, 112},
		{"zoom19", "furniture/horn-pedestal", 524, 488, 124, "planets"},
	};

	// Each kind of riddle is a type of its own, and empty braces take all its defaults. The slalom
	// changes its mishap alone and keeps the rest.
	house.riddles = {
		{"zoom28", Walk{}},
		{"zoom11", Slalom{.mishap = "clues/splash"}},
		{"zoom9", Key{}},
	};

	const ItemLook star{"star", amber};
	const ItemLook block{"puzzle-block", sky};
	const ItemLook piece{"puzzle-piece", crimson};
	const ItemLook tree{"fir-tree", spruce};
	// Each look stands beside its number, from 1 to 36. The four named looks serve four items
	// each: the stars are 2, 4, 8 and 9.
	house.items = {{1, "box", crimson}, {2, star}, {3, "notepad", spruce}, {4, star}, {5, "photo"}, {6, "knife"},
		{7, "gift-box", crimson}, {8, star}, {9, star}, {10, block}, {11, "tin", spruce}, {12, "music-sheet"},
		{13, block}, {14, "tag", amber, "tag-turned"}, {15, block}, {16, "clue-piece"}, {17, "shovel"}, {18, "coin"},
		{19, "newspaper", amber}, {20, "chisel-head"}, {21, "chisel-handle"}, {22, "key"}, {23, tree}, {24, tree},
		{25, "ticket", sky}, {26, tree}, {27, tree}, {28, piece}, {29, piece}, {30, piece}, {31, "clue-piece"},
		{32, "blueprint"}, {33, "postcard"}, {34, block}, {35, "chisel"}, {36, piece}};

	// Only faces and size are given here, because the loops below add the cells. This line has to
	// come first, as it replaces the whole board.
	house.board61 = {"gems", 58};
	// Twice the 90 between two corners of a square, so the three squares join into one even grid
	// of six by two. Changing this or the 45 alone would break the even spacing.
	constexpr double stringApart = 180;
	// The middle one is written 0.0 since a list in braces needs one type throughout. Each square
	// is gone round from corner to corner, not line by line: the first four cells are {-225, -45},
	// {-135, -45}, {-135, 45} and {-225, 45}.
	for (double middle : {-stringApart, 0.0, stringApart})
		for (Point corner : {Point{-45, -45}, Point{45, -45}, Point{45, 45}, Point{-45, 45}})
			house.board61.cells.push_back({middle + corner.x, corner.y});
	// The first ten cells lie left of the middle, the next ten are their opposites in another
	// order, and {0, 0} is the last. So {-192, 60} belongs to {192, -60}.
	house.board62 = {"marbles", 42,
		{{-192, 60}, {-120, -60}, {-144, 30}, {-48, -90}, {-168, -90}, {-96, -120}, {-240, -150}, {-24, -180}, {-72, 0},
			{-216, 180}, {24, 180}, {48, 90}, {216, -180}, {240, 150}, {144, -30}, {192, -60}, {72, 0}, {96, 120},
			{120, 60}, {168, 90}, {0, 0}}};
	return house;
}

}
