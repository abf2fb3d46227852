/*
 * Draws the pairs of Weights as scales that lean towards the heavier face, and the plate that says
 * which end of the row is light. draw lays out the scales of a sheet; with lacksOne the last pair
 * goes to the last part, and the other sheets keep a dotted gap for it. drawScales and drawGap lay
 * the same frame into their box, so the gap has the size of the scales. The sides come from a
 * Chance with a seed of its own, apart from the one that mixes the pairs in tell.
 */
#include "movies/riddles/Weights.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace movies {

/// Scales whose heavier side hangs lower. Which side that is, is left to chance.
static void drawScales(
	const Sheet &sheet, const std::string &load, const std::pair<int, int> &pair, bool isHeavyLeft, const Rect &box)
{
	// The pans reach 122 to either side, further than the 240 of the drawing, so the frame is 276
	// wide.
	const pugi::xml_node own = Pen::add(sheet.paper, "g", {{"transform", layInto({-138, -110, 276, 220}, box)}});
	sheet.put(own, "clues/scales", {-120, -110, 240, 220});
	const double tilt = isHeavyLeft ? -26 : 26;
	const pugi::xml_node beam =
		Pen::add(own, "g", {{"transform", "translate(0 -74) rotate(" + number(tilt / 2) + ')'}});
	Pen::rectangle(beam, {-84, -5, 168, 10}, {{"rx", "5"}, {"fill", "url(#locks-rim)"}});
	for (const int side : {-1, 1}) {
		const bool isHeavy = (side < 0) == isHeavyLeft;
		// Follows the end of the beam: at 13 degrees an arm of 78 sinks by about 17.6, and 26 *
		// 0.68 is 17.7. The pans aren't children of the beam, or they would lean with it instead
		// of hanging upright.
		const Point hook = {side * 78.0, -74 + side * tilt * 0.68};
		const double pan = hook.y + 84;
		Pen::add(own, "path",
			{{"d", "M" + numbers(hook) + 'L' + number(hook.x - 38) + ' ' + number(pan) + 'M' + numbers(hook) + 'L' +
					   number(hook.x + 38) + ' ' + number(pan)},
				{"stroke", "#8a5a24"}, {"stroke-width", "3"}, {"fill", "none"}});
		const int face = isHeavy ? pair.second : pair.first;
		if (load.empty())
			sheet.face(own, face, square(80, {hook.x, pan - 34}));
		else {
			sheet.put(own, load, square(92, {hook.x, pan - 42}));
			sheet.face(own, face, square(66, {hook.x, pan - 30}));
		}
		// Drawn after face and load, whose lower edges reach a little below the rim, so that they
		// seem to lie in the pan.
		Pen::add(own, "path",
			{{"d", "M" + number(hook.x - 44) + ' ' + number(pan) + "h88q-8 24 -44 24t-44 -24z"},
				{"fill", "url(#locks-rim)"}});
	}
}

/// Where scales stood that have been carried off: their outline, as a reader is to think them.
static void drawGap(const Sheet &sheet, const Rect &box)
{
	const pugi::xml_node own = Pen::add(sheet.paper, "g", {{"transform", layInto({-138, -110, 276, 220}, box)}});
	// The beam is level and both pans hang at 24, so the outline doesn't give away a heavier side.
	Pen::add(own, "path",
		{{"d", "M-46 96Q-44 76 -8 74V-62H-84V-74H84V-62H8V74Q44 76 46 96ZM-122 24h88q-8 24 -44 24t-44 -24zM34 24h88q-8 "
			   "24 -44 24t-44 -24zM-78 -62L-116 24M-78 -62L-40 24M78 -62L40 24M78 -62L116 24"},
			{"fill", "#fff"}, {"fill-opacity", ".35"}, {"stroke", "#3c6c78"}, {"stroke-width", "4"},
			{"stroke-dasharray", "3 9"}, {"stroke-linecap", "round"}, {"stroke-linejoin", "round"}});
}

/// A wedge that grows from the light end to the heavy one.
static void drawWedge(const Sheet &sheet, const Rect &box)
{
	Pen::add(sheet.paper, "path",
		{{"d", 'M' + number(box.x) + ' ' + number(box.y + box.height) + 'H' + number(box.x + box.width) + 'V' +
				   number(box.y) + 'Z'},
			{"fill", "#b06a34"}});
}

void Weights::draw(const Sheet &sheet, const Told &scales) const
{
	if (lacksOne && sheet.parts == 1)
		throw std::runtime_error("The scales that the clue of " + sheet.lock.scene + " lacks stand in no room.");
	Rect room = sheet.whole();
	Chance chance(sheet.lock.scene + "-sides");
	if (lacksOne && sheet.part == sheet.parts - 1)
		return drawScales(sheet, load, scales.back(), chance.below(2) == 0, room);
	sheet.backdrop(backdrop);
	// Said just where the clue fills one sheet, not counting the one in the room.
	if (!lockAloneExplains && sheet.parts == (lacksOne ? 2 : 1)) {
		// On a sheet 600 high this takes 180 off the room: the dials go from 438 to 550, and the
		// wedge below them from 564 to 593.
		const double low = std::min(sheet.height * 0.3, 180.0);
		room.height -= low;
		const Rect dials = {170, room.height + low * 0.1, sheet.width - 340, low * 0.62};
		sheet.emptyDials(sheet.paper, dials);
		sheet.put(sheet.paper, light, {20, dials.y - low * 0.06, 130, low * 0.78});
		sheet.put(sheet.paper, heavy, {sheet.width - 150, dials.y - low * 0.06, 130, low * 0.78});
		drawWedge(sheet, {170, sheet.height - low * 0.2, sheet.width - 340, low * 0.16});
	}
	const int last = int(scales.size()) - 1;
	std::vector<int> own = sheet.ownOf(last + 1);
	// The share of the sheet gives way to all pairs, so that the gap stands among the others.
	if (lacksOne) {
		own.resize(last + 1);
		std::iota(own.begin(), own.end(), 0);
	}
	const std::vector<Rect> places = cells(int(own.size()), room);
	for (std::size_t index = 0; index < own.size(); ++index)
		if (lacksOne && own[index] == last)
			drawGap(sheet, shrunk(places[index], 0.96));
		else
			drawScales(sheet, load, scales[own[index]], chance.below(2) == 0, shrunk(places[index], 0.96));
}

void Weights::drawPlate(const Sheet &plate) const
{
	// On a plate of 600 by 100 the feather's square goes from 32 to 112 and the wedge from 136 to
	// 464, with the same space left before the anvil.
	const double size = plate.height * 0.8;
	plate.put(plate.paper, light, square(size, {size * 0.9, plate.height / 2}));
	plate.put(plate.paper, heavy, square(size, {plate.width - size * 0.9, plate.height / 2}));
	drawWedge(plate, {size * 1.7, plate.height * 0.28, plate.width - size * 3.4, plate.height * 0.44});
}

}
