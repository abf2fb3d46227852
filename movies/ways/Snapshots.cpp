/*
 * Draws photos, one for each entry of told that the sheet owns. The cells are laid out for the
 * whole count, so a photo keeps its place whichever sheet draws it.
 */
#include "movies/ways/Snapshots.h"

namespace movies {

/// A row that is shorter than all moments leaves out the first ones: the last photo always has the burst balloon.
void Snapshots::draw(const Sheet &sheet, const Told &told) const
{
	constexpr int last = 6;
	const int count = int(told.size());
	const std::vector<Rect> places = cells(count, shrunk(sheet.whole(), 0.96));
	Chance chance(sheet.lock.scene + "-tilt");
	for (const int index : sheet.ownOf(count)) {
		const Rect &place = places[index];
		// A share of 0.5 keeps the photo upright, one of 0.75 turns it by two degrees.
		const double tilt = chance.share() * 8 - 4;
		const pugi::xml_node photo =
			Pen::add(sheet.paper, "g", {{"transform", translate(place.middle()) + " rotate(" + number(tilt) + ')'}});
		const Rect box = square(place.width * 0.9, {0, 0});
		const Rect shadow = shrunk(box, 0.96);
		Pen::rectangle(photo, {shadow.x + 3, shadow.y + 6, shadow.width, shadow.height},
			{{"fill", "#000"}, {"fill-opacity", ".2"}});
		if (!pictures.empty())
			sheet.picture(photo, pictures, told[index].face, box);
		// In a row of four, size 4 becomes 4 + 6 - 4 = 6, the last moment.
		sheet.picture(photo, moments, told[index].size + last - count, box);
		if (pictures.empty())
			sheet.face(photo, told[index].face, square(box.width * 0.3, {box.width * 0.11, -box.width * 0.25}));
	}
}

}
