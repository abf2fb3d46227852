#pragma once

#include "stage/Art.h"
#include "stage/Geometry.h"
#include "stage/Motion.h"

#include <set>
#include <unordered_map>

namespace stage {

/// A place in the drawing: a transform, how opaque it is, and what moves inside it.
struct Place {
	cairo_matrix_t fixed;
	Motion motion;
	double opacity = 1;

	double alphaAt(int frame) const { return opacity * motion.alphaAt(frame); }
};

/// One thing that a clip's description holds: a piece of art, or another clip.
struct Part {
	std::vector<Place> places;
	FrameRuns on;

	std::shared_ptr<const Art> art = {};

	std::string name = {};
	pugi::xml_node clip = {};
	/// What the groups around hand down to the clip's art.
	const Art::Style *style = nullptr;
	bool hidden = false;

	/// Where it lies in its clip, and how opaque it is, while the clip shows that frame.
	cairo_matrix_t placeAt(int frame) const;
	double alphaAt(int frame) const;
	/// The movie has faded it out, and neither eyes nor fingers find it.
	bool hasFaded(int frame) const;
};

/// What a clip is like before it plays: its frames, its labels and what lies in it, from the lowest to the highest.
struct Definition {
	int frames = 1;
	std::vector<std::pair<std::string, int>> labels;
	bool plays = false;
	bool takesTouches = true;
	/// It is drawn coarsely, as if out of focus.
	bool isSoft = false;
	std::vector<Part> parts;

	int frameOf(const std::string &label) const;
};

struct Movie::Content {
	pugi::xml_document document;
	std::unordered_map<std::string, pugi::xml_node> byId;
	std::map<std::string, std::shared_ptr<const std::string>> sounds;

	/// What "#name" stands for; nothing where there is no element of that name.
	pugi::xml_node target(std::string_view reference) const;
	/// What an element hands down to its art, with what it was given itself. Each style is kept once.
	const Art::Style &styleIn(pugi::xml_node element, const Art::Style &around) const;
	/// Clips are read when they are first shown; a movie may hold a hundred scenes that nobody opens today.
	std::shared_ptr<const Definition> definition(pugi::xml_node clip, const Art::Style &around) const;
	std::shared_ptr<const Art> art(std::vector<pugi::xml_node> elements, Art::Kind kind, const Art::Style &style) const;

private:
	mutable std::set<Art::Style> styles;
	mutable std::map<std::pair<std::size_t, const Art::Style *>, std::shared_ptr<const Definition>> read;
	mutable std::map<std::pair<std::string, const Art::Style *>, std::shared_ptr<const Art>> instances;
};

}
