/*
 * Draws one tilted photo for each thing this sheet owns, in the order of the row; a thing's size
 * picks the moment shown. With `dropsRest`, each photo also gets the faces of all things of
 * smaller size.
 */
#include "movies/riddles/Snapshots.h"

namespace movies {

/// Mixed, so that the last photo alone doesn't tell the whole order.
static void drawRest(const Sheet &sheet, const Snapshots::Told &told, int moment, pugi::xml_node photo, double width)
{
	std::vector<int> rest;
	for (const Growing::Thing &thing : told)
		if (thing.size < moment)
			rest.push_back(thing.face);
	// Seeded by scene and moment, so the mix in one photo doesn't depend on which others are
	// drawn.
	Chance chance(sheet.lock.scene + "-rest" + number(moment));
	chance.mix(rest);
	for (std::size_t index = 0; index < rest.size(); ++index) {
		// Centred below the middle: three faces lie at -0.25, 0 and 0.25 of the width.
		const Point at = {(double(index) - double(rest.size() - 1) / 2) * width * 0.25, width * 0.33};
		const pugi::xml_node lying =
			Pen::add(photo, "g", {{"transform", translate(at) + " rotate(" + number(chance.share() * 70 - 35) + ')'}});
		sheet.face(lying, rest[index], square(width * 0.2, {0, 0}));
	}
}

/// A row that is shorter than all moments leaves out the first ones: the last photo always has the burst balloon.
void Snapshots::draw(const Sheet &sheet, const Told &told) const
{
	constexpr int last = 6;
	const int count = int(told.size());
	const std::vector<Rect> places = cells(count, shrunk(sheet.whole(), 0.96));
	Chance chance(sheet.lock.scene + "-tilt");
	for (const int index : sheet.ownOf(count)) {
		const Rect &place = places[index];
		const double tilt = chance.share() * 8 - 4;
		const pugi::xml_node photo =
			Pen::add(sheet.paper, "g", {{"transform", translate(place.middle()) + " rotate(" + number(tilt) + ')'}});
		// Around the origin, since the group already moves and turns it.
		const Rect box = square(place.width * 0.9, {0, 0});
		const Rect shadow = shrunk(box, 0.96);
		Pen::rectangle(photo, {shadow.x + 3, shadow.y + 6, shadow.width, shadow.height},
			{{"fill", "#000"}, {"fill-opacity", ".2"}});
		if (!pictures.empty())
			sheet.picture(photo, pictures, told[index].face, box);
		// Counted from the end: of four things, size 4 takes moment 6 and size 1 moment 3. It lies
		// over the picture, so it must come after.
		sheet.picture(photo, moments, told[index].size + last - count, box);
		if (dropsRest)
			drawRest(sheet, told, told[index].size, photo, box.width);
		if (pictures.empty())
			sheet.face(photo, told[index].face, square(box.width * 0.3, {box.width * 0.11, -box.width * 0.25}));
	}
}

}
