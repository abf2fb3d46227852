#pragma once

#include "movies/drawing/PropFacts.h"

#include <functional>
#include <initializer_list>
#include <utility>

namespace movies {

using Attributes = std::initializer_list<std::pair<const char *, std::string>>;

/// Draws into a movie, with props from the store.
class Pen {
public:
	Pen(Document &document, Sources &sources) : props(sources), document(document), sources(sources) {}

	/// What is known of the props that it draws.
	const PropFacts props;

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
	/// Gives a clip one frame for each of the first so many pictures of a family.
	void faces(pugi::xml_node clip, const std::string &family, int count, const Rect &box);

	/// Refers to a part of the movie's library, which is drawn when it is first asked for.
	std::string shared(const std::string &id, const std::function<void(pugi::xml_node)> &draw);

	/// Draws what a scene needs clips of its own for, but only once: each of these clips comes from the library.
	void repeat(pugi::xml_node into, const std::string &id, const std::function<void(pugi::xml_node)> &draw);

	/// Refers to a clip path of that outline, which may have been moved.
	std::string clipPath(const std::string &outline, const std::string &place = "");

	/// Refers to a prop's drawing with nothing in its places.
	std::string symbol(const std::string &prop);

private:
	Document &document;
	Sources &sources;
};

}
