#pragma once

#include "movies/drawing/Layout.h"
#include "movies/drawing/Sources.h"

namespace movies {

struct Rest;

/// The box that a rectangle of a drawing covers.
Rect boxOf(pugi::xml_node rectangle);

/// Says what a prop is like, for those who want to know where it fits or what it can do. It draws nothing.
class PropFacts {
public:
	explicit PropFacts(Sources &sources) : sources(sources) {}

	/// The drawing itself; throws when there is none.
	pugi::xml_node drawingOf(const std::string &prop) const;
	/// The size of a prop as it was drawn.
	Rect sizeOf(const std::string &prop) const;
	/// What of it a close-up shows: all, unless the drawing says otherwise.
	Rect closePartOf(const std::string &prop) const;
	/// Whether a prop hangs on a wall and doesn't stand on the floor.
	bool hangs(const std::string &prop) const;
	/// Whether it is built into its room, as a vault is into its wall, and never stood elsewhere.
	bool isBuiltIn(const std::string &prop) const;
	/// Whether anything of it changes while it opens.
	bool opens(const std::string &prop) const;
	/// Finds what of a drawing changes with the thing. Toys within it go their own way.
	static constexpr char opening[] =
		".//*[(@data-on or @data-move or @data-fade) and not(ancestor::*[@data-name='toy'])]";
	/// Whether players can play with a part of it.
	bool hasToy(const std::string &prop) const;
	/// How many frames it takes to open; a thing that opens in two steps says so itself.
	int framesOf(const std::string &prop) const;
	/// Whether a prop is the half of something, which fits itself when it is turned round.
	bool isTorn(const std::string &prop) const;
	/// Whether a family of faces are mere signs, which need something pale below them.
	bool isInk(const std::string &faces) const;
	/// Whether a family of faces are squares.
	bool isSquare(const std::string &faces) const;
	/// Whether there is such a prop with a place of that kind: "clue", "item", "lock", "reward".
	bool hasPlace(const std::string &prop, const std::string &kind) const;
	/// Whether a room has a doorway that leads "on" to the next room, or "back".
	bool hasWay(const std::string &room, const std::string &direction) const;
	/// Names props of the same kind that have such a place.
	std::string suggest(const std::string &prop, const std::string &kind) const;
	/// How an item stays where it was put.
	Rest restOf(const std::string &prop) const;
	/// How much of a place is behind the front of a drawer or the rim of a box when the prop is open, from 0 to 1.
	double hiddenShareOf(const std::string &prop, const std::string &kind) const;
	/// The part of it that isn't empty at first.
	Rect solidPartOf(const std::string &prop) const;
	/// Where that place is at first, in the prop's own measure; throws when it has none.
	Rect placeIn(const std::string &prop, const std::string &kind) const;
	/// Where it was drawn, before it and the groups that it lies in were moved and turned.
	Rect placeInGroup(const std::string &prop, const std::string &kind) const;
	/// How it is moved and turned at first, with these groups; empty where it isn't.
	std::string turnOfPlace(const std::string &prop, const std::string &kind) const;
	/// What a face looks like without its colours.
	const Look &look(const std::string &family, int number) const;
	/// How many pictures a drawing holds for its frames.
	int pictureCount(const std::string &prop) const;
	int faceCount(const std::string &family) const;
	/// The face that stands for all of them on what is written outside of an item.
	int signOf(const std::string &family) const;

private:
	Sources &sources;
};

}
