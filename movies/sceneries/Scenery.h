#pragma once

#include "movies/riddles/Riddle.h"

#include <map>
#include <string>
#include <vector>

namespace movies {

/// What the thing of a table's row is, and where it stands in its room.
struct Spot {
	std::string scene;
	/// A drawing in props/, "furniture/chest".
	std::string prop;
	/// The middle of its lower edge, and its height.
	double x = 0;
	double y = 0;
	double height = 0;
	/// What its dials or buttons show, a drawing in props/faces; empty where it has none. Buttons may go without: their
	/// clue then draws the way over them, which suits an order that goes from neighbour to neighbour on a square lock.
	std::string faces = "";
	/// The one colour that the prop leaves open; left out, the level's accent.
	std::string colour = "";
	/// Which button lies at each place, row by row; left out, they lie in their order or mixed, as suits the lock. Or
	/// which socket, so that they fill from the left for those who come by their items in another order than the table.
	std::vector<int> buttons = {};
};

/// A thing that only makes the room a place.
struct Decor {
	std::string prop;
	double x = 0;
	double y = 0;
	double height = 0;
	/// The lock whose answer it gives away, for one that no clue of the table serves. Where some do, it has the last
	/// part of the riddle, which they leave out.
	std::string toldLock = "";
};

struct Room {
	std::string label;
	std::string backdrop;
	std::vector<Decor> decor = {};
};

/// The look of an item: a drawing in props/items and its colour. Without a drawing it is its inner window in small.
struct ItemLook {
	std::string prop;
	std::string colour = "#d9a441";
	/// What its inner window shows, a drawing in props/inside; left out, the one of the same name.
	std::string inside = "";
	/// What comes to it where it was put, a drawing in props/placed: a flame to a candle.
	std::string placed = "";

	bool isSmallWindow() const { return prop.empty(); }
	std::string itemProp() const { return "items/" + prop; }
	std::string insideProp() const { return "inside/" + (inside.empty() ? prop : inside); }
};

/// What an item looks like, beside the number that it has in the level's table.
struct PaintedItem {
	int number = 0;
	ItemLook look;
};

/// Where a board's cells and buttons lie, around its middle, and what their faces are.
struct BoardLook {
	std::string faces = "";
	/// How large a cell is. Cells that touch are tiles, edge to edge; others are sockets joined by rails.
	double size = 44;
	std::vector<Point> cells = {};
	/// Left out, they stand where they belong: in the middle of a ring, at the end of a row.
	std::vector<Point> buttons = {};
	/// The cells lie on a wheel: two that change places swing round its middle, and stay upright.
	bool isWheel = false;
	/// For pieces that are heads, a drawing with the body of each, which waits below its cell. It is measured as the
	/// faces are, around the head's middle.
	std::string bodies = "";
	/// What the fields are made of that pieces slide on, and the shade of every other one.
	std::string floor = "url(#wood-light)";
	std::string shade = "#3a1c0c";
	/// A drawing that lies below the cells, in their own measure and around the same middle.
	std::string ground = "";
	/// What goes along the lines of a figure that is drawn in one stroke.
	std::string runner = "items/star";
	/// Where a card with the finished picture is pinned. Tiles need it, and other places have no plates beside it.
	/// Left out, there is none.
	Rect goalCard = {};
	/// Where any two in a group change places, cards at the heads of its rows and columns say who belongs there,
	/// instead of a plate beside each cell.
	bool hasHeads = false;
	/// How far right of the middle of its close-up the board stands, to leave room for that card.
	double aside = 0;
	/// How large the plate beside a round cell is, measured by the cell; 0 for none, where everybody knows the order.
	double plate = 0.44;
	/// Other faces for the plates, which show what goes with a piece instead of the piece: a carrot for the rabbit.
	std::string plateFaces = "";
	/// Where a ring tells in which order the faces of a dial come, for those that don't count.
	Rect order = {};

	/// The middle of a cell, counted from 1 as the board does.
	Point cell(int number) const;
	/// The same board without its buttons, as large as it fits into a box and around its middle.
	BoardLook fitted(double width, double height) const;
};

/// The middles of cells in rows and columns, as far apart as said.
std::vector<Point> grid(int columns, int rows, double pitch);

/// The place and the mood of a level: everything about its looks that its table doesn't say.
struct Scenery {
	/// What its things are made of where that differs from materials/common.svg.
	std::string materials = "";
	/// The colour that catches the eye everywhere in it.
	std::string accent = "#a8323e";
	/// They lie in a ring: each has a way to the next one at its right, and one back at its left.
	std::vector<Room> rooms;
	/// Who waits beside the buttons of the start scene, in the measure of that scene.
	std::vector<Decor> hosts = {};
	/// What lies under the things that players look into.
	std::string table = "rooms/close-table";
	std::vector<Spot> spots;
	std::vector<Riddle> riddles = {};
	std::vector<PaintedItem> items;
	BoardLook board61;
	BoardLook board62;

	const BoardLook &board(int challenge) const { return challenge == 61 ? board61 : board62; }
	// These throw when nobody has painted what they are asked for.
	const Spot &spot(const std::string &scene) const;
	const Room &room(const std::string &label) const;
	/// Null for a lock that is told plainly.
	const Riddle *riddle(const std::string &scene) const;
	const ItemLook &item(int number) const;
};

/// The scenery of a level, from level 1 on.
const Scenery &scenery(int level);

}
