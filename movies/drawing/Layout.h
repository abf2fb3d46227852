#pragma once

#include "stage/Rect.h"

#include <string>
#include <vector>

namespace movies {

using stage::Point;
using stage::Rect;

Rect square(double size, Point middle = {});
/// What a drawing of that size covers where it stands that high, the middle of its lower edge there.
Rect standing(const Rect &size, Point foot, double height);
/// The box that a drawing's `viewBox` names.
Rect boxFrom(const std::string &numbers);
/// The same box around its middle, but only so large a share of it.
Rect shrunk(const Rect &box, double share);
double distance(Point from, Point to);
/// By how much something of that size grows until it fills the box one way.
double fit(const Rect &size, const Rect &box);

/// How many things the fullest of so many lines has: also how many lines there are where the columns are given.
int largestShare(int things, int among);
/// How many columns show so many things best in a box of that shape.
int columnsFor(int count, const Rect &box);
/// Square places for so many things, line by line; a last line that isn't full stands in the middle.
std::vector<Rect> cells(int count, const Rect &box);
std::vector<Rect> cells(int count, const Rect &box, int columns);

/// Where one of so many things stands in such lines, counted in things from the middle of all of them.
Point fromMiddle(int thing, int count, int columns);

/// A number as short as a drawing needs it.
std::string number(double value);
/// Both numbers of a place, as outlines have them.
std::string numbers(Point place);
std::string translate(Point place, double scale = 1);
/// Turns what points right until it points the way from one place to the other.
std::string turn(Point from, Point to);
/// Turns what lies around that place upside down.
std::string turnedRound(Point middle);
/// Lays something of that size into a box, as large as it fits, its middle on the box's middle.
std::string layInto(const Rect &size, const Rect &box);

}
