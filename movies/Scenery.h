#pragma once

#include <string>
#include <utility>
#include <vector>

namespace movies {

/// Where the thing of a table's row stands in its room, and what it is.
struct Spot {
	std::string scene;
	/// A drawing in props/, "furniture/chest".
	std::string prop;
	/// The middle of its lower edge, and its height.
	double x = 0;
	double y = 0;
	double height = 0;
	/// What its dials or buttons show, a drawing in props/faces.
	std::string faces = "digits";
	/// The one colour that the prop leaves open.
	std::string colour = "#a8323e";
};

/// A thing that only makes the room a place.
struct Decor {
	std::string prop;
	double x = 0;
	double y = 0;
	double height = 0;
	std::string colour = "#a8323e";
	/// The lock whose answer it gives away, for one that no clue of the table serves.
	std::string tells = "";
};

struct Arrow {
	std::string to;
	double x = 0;
	double y = 0;
	/// Degrees from pointing right, clockwise.
	double turn = 0;
};

struct Room {
	std::string label;
	std::string backdrop;
	/// What stands behind the things of its close-ups.
	std::string closeBackdrop;
	std::vector<Arrow> arrows;
	std::vector<Decor> decor;
};

/// The look of an item: a drawing in props/items and its colour.
struct ItemLook {
	std::string prop;
	std::string colour = "#d9a441";
	/// What its inner window shows, a drawing in props/inside; left out, the one of the same name.
	std::string inside = "";
};

/// Where a board's cells and buttons lie, around its middle, and what their faces are.
struct BoardLook {
	std::string faces;
	double size = 44;
	std::vector<std::pair<double, double>> cells;
	std::vector<std::pair<double, double>> buttons;

	/// The same board without its buttons, as large as it fits into a box and around its middle.
	BoardLook fitted(double width, double height) const;
};

/// The place and the mood of a level: everything about its looks that its table doesn't say.
struct Scenery {
	/// What its things are made of where that differs from materials.svg.
	std::string materials = "";
	std::vector<Room> rooms;
	/// What lies under the things that players look into.
	std::string table = "rooms/close-table";
	std::vector<Spot> spots;
	std::vector<ItemLook> items;
	BoardLook board61;
	BoardLook board62;

	const Spot *spot(const std::string &scene) const;
	const Room *room(const std::string &label) const;
};

/// The scenery of a level; null when nobody has painted it yet.
const Scenery *scenery(int level);

}
