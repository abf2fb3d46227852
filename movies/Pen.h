#pragma once

#include "movies/Sources.h"

#include <initializer_list>
#include <utility>

namespace movies {

struct Box {
	double x = 0;
	double y = 0;
	double width = 0;
	double height = 0;

	double middleX() const { return x + width / 2; }
	double middleY() const { return y + height / 2; }
};

using Point = std::pair<double, double>;

/// The same box around its middle, but only so large a share of it.
Box within(const Box &box, double share);
/// Which way that is, clockwise from pointing right.
double degrees(const Point &from, const Point &to);

using Attributes = std::initializer_list<std::pair<const char *, std::string>>;

/// A number as short as a drawing needs it.
std::string number(double value);
std::string translate(double x, double y, double scale = 1);

/// Draws into a movie, with props from the store.
class Pen {
public:
	Pen(Document &document, Sources &sources) : document(document), sources(sources) {}

	static pugi::xml_node add(pugi::xml_node into, const char *kind, Attributes attributes);
	static pugi::xml_node clip(pugi::xml_node into, const std::string &name, Attributes attributes = {});
	static void line(pugi::xml_node into, const Point &from, const Point &to, const char *colour, double width);
	/// A pale card that lies on what is below it.
	static void card(pugi::xml_node into, const Box &box);

	/// The size of a prop as it was drawn.
	Box sizeOf(const std::string &prop);
	/// Whether a prop has a place of that kind: "clue", "item", "lock", "reward".
	bool hasPlace(const std::string &prop, const std::string &kind);
	/// What of it a close-up shows: all, unless the drawing says otherwise.
	Box closePartOf(const std::string &prop);
	/// Whether a prop hangs on a wall and doesn't stand on the floor.
	bool hangs(const std::string &prop);
	/// Where that place is in the prop's own measure.
	Box placeIn(const std::string &prop, const std::string &kind);

	/// Puts a prop into a box, as large as it fits, its middle on the box's middle.
	pugi::xml_node put(pugi::xml_node into, const std::string &prop, const Box &box, const std::string &colour = "");
	/// Lays a prop behind a whole scene. Scenes with the same one share its picture.
	void backdrop(pugi::xml_node into, const std::string &prop, const std::string &place = "");
	/// Puts one frame of a family of pictures into a box.
	pugi::xml_node face(pugi::xml_node into, const std::string &faces, int frame, const Box &box);
	int faceCount(const std::string &faces);
	/// Copies a prop's drawing to be filled in; its places are still marked.
	void copy(const std::string &prop, pugi::xml_node into);

	/// A library entry of that id, made only once.
	pugi::xml_node library(const std::string &id, bool &isNew);

	Document &document;
	Sources &sources;

private:
	std::string symbol(const std::string &prop);
};

}
