#pragma once

#include "movies/drawing/Pen.h"
#include "movies/riddles/Lock.h"

namespace movies {

/// What a riddle is drawn on: paper, a banner, the wall. It is always 1000 wide, so that strokes and signs are of one
/// size on all sheets, and as high as the thing that carries it allows.
///
/// A riddle may be told in parts, by several clues or on pieces that belong together. Each part is a sheet of its own.
class Sheet {
public:
	static constexpr double width = 1000;
	/// What a backdrop is drawn for.
	static constexpr double usualHeight = 600;
	/// What is smaller can't be told apart on a phone.
	static constexpr double smallestFace = 50;

	/// A sheet that fills a box of a drawing.
	Sheet(Pen &pen, pugi::xml_node into, const Rect &box, const Lock &lock, int part = 0, int parts = 1,
		bool isCard = false);

	/// The same sheet for a riddle whose last part stands in a room: all else is laid out on the others.
	Sheet withoutLastPart() const { return Sheet(*this, parts - 1); }

	const Lock &lock;
	/// Which part of the riddle stands on it, from 0 on.
	const int part;
	const int parts;
	const double height;
	const pugi::xml_node paper;
	/// Whether it lies on the card that the hint button shows, and not on a thing that players find.
	const bool isCard;

	Rect whole() const { return {0, 0, width, height}; }
	/// Whether one of so many equal things belongs on this part: the first ones stand on the first part.
	bool holds(int thing, int things) const;
	/// The things that belong on this part.
	std::vector<int> ownOf(int things) const;

	/// A face of the lock.
	pugi::xml_node face(pugi::xml_node into, int face, const Rect &box) const;
	/// The shadow of a face, in one colour.
	pugi::xml_node shadow(pugi::xml_node into, int face, const Rect &box, const std::string &colour) const;
	/// What stands for a face: the picture of its number in a drawing.
	pugi::xml_node picture(pugi::xml_node into, const std::string &prop, int number, const Rect &box) const;
	/// A face of another family, as a sign that stands for something.
	pugi::xml_node sign(pugi::xml_node into, const std::string &family, int number, const Rect &box) const;
	/// A drawing in props that lies below all else, empty for none. Flatter sheets press it flat.
	void backdrop(const std::string &prop, pugi::xml_node into = {}) const;
	/// A drawing in props, as large as it fits into the box.
	pugi::xml_node put(
		pugi::xml_node into, const std::string &prop, const Rect &box, const std::string &colour = "") const;
	/// How high a drawing in props is where it is 1 wide.
	double heightOf(const std::string &prop) const;
	/// An empty place, where a reader is to think a face. It has no arrows, as nobody can turn it.
	void gap(pugi::xml_node into, const Rect &box) const;
	/// The dials of the lock, empty, as they stand there, filling the box; returns their places.
	std::vector<Rect> emptyDials(pugi::xml_node into, const Rect &box) const;
	/// The thing that carries the lock, its dials empty, as it stands in its room; returns their places. Where they
	/// would be too small, only a part of it fits into the box.
	std::vector<Rect> drawLock(pugi::xml_node into, const Rect &box) const;
	/// A clip path of that outline, as a `clip-path` names it.
	std::string clip(const std::string &outline) const;
	/// The same for a box with round corners.
	std::string clip(const Rect &box, double round) const;

	/// Whether the faces of the lock are mere signs, which need something to stand on.
	bool isInk() const { return pen.props.isInk(lock.family); }

private:
	Sheet(const Sheet &other, int parts);

	Pen &pen;
};

/// Chance that comes out the same each time the movies are made: from the name of the lock. Whoever mixes until
/// something comes out that can't, runs out of patience.
class Chance {
public:
	explicit Chance(const std::string &name);

	/// From 0 to one less than said.
	int below(int end);
	/// From 0 to 1.
	double share();
	template<class Thing>
	void mix(std::vector<Thing> &things)
	{
		patience.spend();
		for (int last = int(things.size()) - 1; last > 0; --last)
			std::swap(things[last], things[below(last + 1)]);
	}

private:
	unsigned state;
	Patience patience;
};

}
