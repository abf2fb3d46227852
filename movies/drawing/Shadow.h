#pragma once

#include "movies/drawing/Layout.h"

#include <pugixml.hpp>

namespace movies {

/// Things stand on their shadows: moves those of a drawing up to the lowest edge of what throws them. Painters needn't
/// measure it, and nothing hovers. It paints with the materials' definitions.
void settleOnShadow(pugi::xml_node drawing, pugi::xml_node materials);
/// How a thing stays where it was put.
struct Rest {
	/// How far it has been turned for that, in degrees around the middle of its drawing.
	double turn = 0;
	/// What it covers then, and between which places it touches the ground.
	Rect box;
	double left = 0;
	double right = 0;
};
/// What is drawn aslant, as suits a small picture of it, would stand there on a corner: it tips over until it lies. It
/// is measured from the middle of its drawing, which is 100 points large.
Rest restOf(pugi::xml_node drawing, pugi::xml_node materials);
/// How much of a place, from its lower edge up, is hidden by what comes after it in the drawing, open on that frame.
double hiddenShare(pugi::xml_node place, pugi::xml_node drawing, int open, pugi::xml_node materials);
/// The part of a drawing that isn't empty.
Rect solidPart(pugi::xml_node drawing, pugi::xml_node materials);

}
