#pragma once

#include "movies/drawing/Layout.h"
#include "movies/drawing/Sources.h"

#include <functional>
#include <initializer_list>
#include <utility>

namespace movies {

struct Rest;

using Attributes = std::initializer_list<std::pair<const char *, std::string>>;

/// The box that a rectangle of a drawing covers.
Rect boxOf(pugi::xml_node rectangle);

/// Draws into a movie, with props from the store.
class Pen {
public:
	Pen(Document &document, Sources &sources) : document(document), sources(sources) {}

	static pugi::xml_node add(pugi::xml_node into, const char *kind, Attributes attributes);
	static pugi::xml_node clip(pugi::xml_node into, const std::string &name, Attributes attributes = {});
	/// What a clip shows on that frame alone.
	static pugi::xml_node frame(pugi::xml_node clip, int number);
	static void rectangle(pugi::xml_node into, const Rect &box, Attributes attributes);
	static void line(pugi::xml_node into, Point from, Point to, const char *colour, double width);
	static void dot(pugi::xml_node into, Point middle, double radius, const std::string &colour);
	/// The head of an arrow from one place to the other, that share of the way along.
	static void arrowhead(
		pugi::xml_node into, Point from, Point to, double share, const char *colour, double scale = 1);
	/// A pale card that lies on what is below it.
	static void card(pugi::xml_node into, const Rect &box);

	/// The size of a prop as it was drawn.
	Rect sizeOf(const std::string &prop);
	/// What of it a close-up shows: all, unless the drawing says otherwise.
	Rect closePartOf(const std::string &prop);
	/// Whether a prop hangs on a wall and doesn't stand on the floor.
	bool hangs(const std::string &prop);
	/// Whether it is built into its room, as a vault is into its wall, and never stood elsewhere.
	bool isBuiltIn(const std::string &prop);
	/// Whether anything of it changes while it opens.
	bool opens(const std::string &prop);
	/// Finds what of a drawing changes with the thing. Toys within it go their own way.
	static constexpr char opening[] =
		".//*[(@data-on or @data-move or @data-fade) and not(ancestor::*[@data-name='toy'])]";
	/// Whether players can play with a part of it.
	bool hasToy(const std::string &prop);
	/// How many frames it takes to open; a thing that opens in two steps says so itself.
	int framesOf(const std::string &prop);
	/// Whether a prop is the half of something, which fits itself when it is turned round.
	bool isTorn(const std::string &prop);
	/// Whether a family of faces are mere signs, which need something pale below them.
	bool isInk(const std::string &faces);
	/// Whether a family of faces are squares.
	bool isSquare(const std::string &faces);
	/// Whether there is such a prop with a place of that kind: "clue", "item", "lock", "reward".
	bool hasPlace(const std::string &prop, const std::string &kind);
	/// Whether a room has a doorway that leads "on" to the next room, or "back".
	bool hasWay(const std::string &room, const std::string &direction);
	/// Names props of the same kind that have such a place.
	std::string suggest(const std::string &prop, const std::string &kind);
	/// How an item stays where it was put.
	Rest restOf(const std::string &prop);
	/// How much of a place is behind the front of a drawer or the rim of a box when the prop is open, from 0 to 1.
	double hiddenShareOf(const std::string &prop, const std::string &kind);
	/// The part of it that isn't empty at first.
	Rect solidPartOf(const std::string &prop);
	/// Where that place is in the prop's own measure; throws when it has none.
	Rect placeIn(const std::string &prop, const std::string &kind);
	/// How the groups that a place lies in are moved and turned at first; empty where they aren't.
	std::string turnOfPlace(const std::string &prop, const std::string &kind);

	/// Puts a prop into a box, as large as it fits, its middle on the box's middle.
	pugi::xml_node put(pugi::xml_node into, const std::string &prop, const Rect &box, const std::string &colour = "");
	/// Lays a picture of the library behind a whole scene. Scenes with the same one share its picture.
	static void backdrop(pugi::xml_node into, const std::string &picture, const std::string &place = "");
	/// Copies a prop's drawing to be filled in; its places are still marked.
	void copy(const std::string &prop, pugi::xml_node into);
	/// Copies it with nothing in its places.
	void copyEmpty(const std::string &prop, pugi::xml_node into);

	/// Makes a picture of what is drawn in that box whose colours run into each other until nobody can read it.
	void blur(pugi::xml_node drawing, const Rect &box);

	/// Puts one of the pictures that a drawing holds for its frames into a box.
	pugi::xml_node picture(pugi::xml_node into, const std::string &prop, int number, const Rect &box);
	/// Puts one picture of a family into a box.
	pugi::xml_node face(pugi::xml_node into, const std::string &family, int number, const Rect &box);
	/// Puts the shadow of a face into a box: its outline, filled with one colour.
	pugi::xml_node shadow(
		pugi::xml_node into, const std::string &family, int number, const Rect &box, const std::string &colour);
	/// What a face looks like without its colours.
	const Look &look(const std::string &family, int number);
	/// Gives a clip one frame for each of the first so many pictures of a family.
	void faces(pugi::xml_node clip, const std::string &family, int count, const Rect &box);
	int faceCount(const std::string &family);
	/// The face that stands for all of them on what is written outside of an item.
	int signOf(const std::string &family);

	/// Refers to a part of the movie's library, which is drawn when it is first asked for.
	std::string shared(const std::string &id, const std::function<void(pugi::xml_node)> &draw);

	/// Draws what a scene needs clips of its own for, but only once: each of these clips comes from the library.
	void repeat(pugi::xml_node into, const std::string &id, const std::function<void(pugi::xml_node)> &draw);

	/// Refers to a clip path of that outline.
	std::string clipPath(const std::string &outline);

	/// Refers to a prop's drawing with nothing in its places.
	std::string symbol(const std::string &prop);

private:
	Document &document;
	Sources &sources;
};

}
