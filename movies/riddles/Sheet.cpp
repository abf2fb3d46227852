/*
 * Lets riddles draw in units of a sheet 1000 wide, whatever box it fills: the constructor adds a
 * scaled group, and all that goes into paper is scaled with it. Drawing itself is left to the Pen,
 * which gets the lock's family where its own faces are meant. Chance draws its numbers from a name
 * alone, so the same lock gets the same picture each time.
 */
#include "movies/riddles/Sheet.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// What lies on the paper is as large as the paper is in its drawing.
static pugi::xml_node paperIn(pugi::xml_node into, const Rect &box)
{
	return Pen::add(into, "g", {{"transform", translate({box.x, box.y}, box.width / Sheet::width)}});
}

// A box of 500 by 300 makes a sheet 600 high, drawn at half its size. The lock and the pen are
// kept by reference, so both must outlive the sheet.
Sheet::Sheet(Pen &pen, pugi::xml_node into, const Rect &box, const Lock &lock, int part, int parts, bool isCard)
	: lock(lock), part(part), parts(parts), height(width * box.height / box.width), paper(paperIn(into, box)),
	  isCard(isCard), pen(pen)
{
}

Sheet::Sheet(const Sheet &other, int parts)
	: lock(other.lock), part(other.part), parts(parts), height(other.height), paper(other.paper), isCard(other.isCard),
	  pen(other.pen)
{
}

bool Sheet::holds(int thing, int things) const
{
	// With fewer things than parts, some part would stay empty.
	if (things < parts)
		throw std::runtime_error("The clue of " + lock.scene + " is in " + std::to_string(parts) +
								 " parts, but has only " + std::to_string(things) + " to share out among them.");
	// Whole-number division shares them out in order: of five things on two parts, 0 to 2 go to
	// the first and 3 and 4 to the second.
	return thing * parts / things == part;
}

std::vector<int> Sheet::ownOf(int things) const
{
	std::vector<int> own;
	for (int thing = 0; thing < things; ++thing)
		if (holds(thing, things))
			own.push_back(thing);
	return own;
}

pugi::xml_node Sheet::picture(pugi::xml_node into, const std::string &prop, int number, const Rect &box) const
{
	return pen.picture(into, prop, number, box);
}

pugi::xml_node Sheet::face(pugi::xml_node into, int face, const Rect &box) const
{
	// Measured in units of the sheet, before any scaling by the groups it is drawn into. Shadows
	// and signs go without this check.
	if (box.width < smallestFace)
		throw std::runtime_error("The clue of " + lock.scene +
								 " has faces that are too small for a phone: " + number(box.width) +
								 " of a sheet's 1000, and " + number(smallestFace) + " are needed.");
	return pen.face(into, lock.family, face, box);
}

pugi::xml_node Sheet::shadow(pugi::xml_node into, int face, const Rect &box, const std::string &colour) const
{
	return pen.shadow(into, lock.family, face, box, colour);
}

pugi::xml_node Sheet::sign(pugi::xml_node into, const std::string &family, int number, const Rect &box) const
{
	return pen.face(into, family, number, box);
}

void Sheet::backdrop(const std::string &prop, pugi::xml_node into) const
{
	if (prop.empty())
		return;
	const pugi::xml_node pressed =
		Pen::add(into ? into : paper, "g", {{"transform", "scale(1 " + number(height / usualHeight) + ')'}});
	pen.put(pressed, prop, {0, 0, width, usualHeight});
}

pugi::xml_node Sheet::put(
	pugi::xml_node into, const std::string &prop, const Rect &box, const std::string &colour) const
{
	return pen.put(into, prop, box, colour);
}

double Sheet::heightOf(const std::string &prop) const
{
	const Rect size = pen.props.sizeOf(prop);
	return size.height / size.width;
}

void Sheet::gap(pugi::xml_node into, const Rect &box) const
{
	const std::string empty = pen.shared("empty-place", [](pugi::xml_node card) {
		Pen::rectangle(card, {-45, -43, 90, 90}, {{"rx", "14"}, {"fill", "#3a2010"}, {"fill-opacity", ".3"}});
		Pen::rectangle(card, {-45, -46, 90, 90},
			{{"rx", "14"}, {"fill", "#fffaf0"}, {"stroke", "#a8804c"}, {"stroke-width", "5"}});
		Pen::add(card, "path",
			{{"d", "M-36 -41H36Q40 -41 40 -36V-32Q0 -37 -40 -32V-36Q-40 -41 -36 -41Z"}, {"fill", "#8a5c28"},
				{"fill-opacity", ".18"}});
	});
	Pen::add(into, "use", {{"href", empty}, {"transform", layInto(square(100), box)}});
}

std::vector<Rect> Sheet::emptyDials(pugi::xml_node into, const Rect &box) const
{
	const std::vector<Rect> places = cells(lock.length(), box, lock.columns);
	for (const Rect &place : places)
		gap(into, shrunk(place, 0.94));
	return places;
}

std::vector<Rect> Sheet::drawLock(pugi::xml_node into, const Rect &box) const
{
	constexpr double smallestDial = 106;
	const Rect size = pen.props.sizeOf(lock.prop);
	const Rect plate = pen.props.placeIn(lock.prop, "lock");
	// The width of a dial in the drawing's own units, before it is scaled.
	const double dial = cells(lock.length(), plate, lock.columns).front().width;
	const double whole = fit(size, box);
	// If the whole thing fits at 2 and a dial is 40 wide, dials would be 80, so the scale rises to
	// 106 / 40 = 2.65. Should the plate fit only at 2.4, it stays at 2.4, so that no dial leaves
	// the box.
	const double scale = std::max(whole, std::min(smallestDial / dial, fit(plate, box)));
	// Once enlarged, the thing sticks out of the box, so the plate is centred instead of the
	// whole.
	const Point middle = scale > whole ? plate.middle() : size.middle();
	// Where the drawing's origin lands; thing and dials are both placed from it, which keeps them
	// in line.
	const Point corner = {box.middle().x - middle.x * scale, box.middle().y - middle.y * scale};
	pen.put(into, lock.prop,
		{corner.x + size.x * scale, corner.y + size.y * scale, size.width * scale, size.height * scale}, lock.colour);
	return emptyDials(
		into, {corner.x + plate.x * scale, corner.y + plate.y * scale, plate.width * scale, plate.height * scale});
}

std::string Sheet::clip(const std::string &outline) const
{
	return pen.clipPath(outline);
}

std::string Sheet::clip(const Rect &box, double round) const
{
	// The outline runs clockwise from the top left, and each corner is an arc relative to where
	// the last line ended. With a radius of 0 the arcs vanish and a plain rectangle is left.
	const std::string bend = 'a' + number(round) + ' ' + number(round) + " 0 0 1 ";
	const auto corner = [&](int across, int down) {
		return bend + number(across * round) + ' ' + number(down * round);
	};
	const double width = box.width - 2 * round;
	const double height = box.height - 2 * round;
	return clip('M' + number(box.x + round) + ' ' + number(box.y) + 'h' + number(width) + corner(1, 1) + 'v' +
				number(height) + corner(-1, 1) + 'h' + number(-width) + corner(-1, -1) + 'v' + number(-height) +
				corner(1, -1) + 'Z');
}

Chance::Chance(const std::string &name) : state(2166136261u)
{
	// Read as unsigned, so that letters beyond ASCII give the same start on platforms where char
	// is signed.
	for (const unsigned char letter : name)
		state = (state ^ letter) * 16777619u;
}

int Chance::below(int end)
{
	// As share stays below 1, the result stays below end: 0.99 of 3 gives 2.
	return int(share() * end);
}

double Chance::share()
{
	patience.spend();
	// Overflow is meant to wrap around, as it does for unsigned numbers. Each call moves the state
	// on, so one more call in a drawing changes all that is drawn by chance after it.
	state = state * 1664525u + 1013904223u;
	// Only the upper 24 bits are used, as the lowest ones of such a sequence repeat after a few
	// steps. Divided by 2 to the 24th, they reach 0 but never 1.
	return (state >> 8) / double(1 << 24);
}

}
