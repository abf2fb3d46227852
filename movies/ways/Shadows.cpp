/*
 * Tells an answer by the outlines of its faces, either laid out in order or as gaps in a row of
 * things that stay. The told data is the answer itself; readings() also accepts other faces with
 * the same outline, which shows whether the shadows are clear enough. draw() chooses the row
 * whenever one is given.
 */
#include "movies/ways/Shadows.h"

#include "movies/ways/InOrder.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Shadows::Told Shadows::tell(const Lock &lock) const
{
	// Each 0 in the row is a place for one shadow. drawRow() takes the next shadow at each without
	// looking for the end, so the numbers must agree.
	if (!staying.empty() && std::ranges::count(staying, 0) != lock.length())
		throw std::runtime_error("As many must be gone from the row of shadows as the lock has dials");
	return lock.answer;
}

Answers Shadows::readings(const Told &shadows, const Lock &lock)
{
	return choicesOf(lock, int(shadows.size()), [&](int place, int face) {
		return face == shadows[place] || lock.look(face).hasOutlineOf(lock.look(shadows[place]));
	});
}

static void drawRow(const Sheet &sheet, const Shadows &look, const Shadows::Told &shadows)
{
	const double pitch = Sheet::width / double(look.staying.size());
	// On several sheets the first shows the row while it was complete, and the others leave the
	// places of the gone ones empty. A single sheet shows their shadows instead.
	const bool wasBefore = sheet.parts > 1 && sheet.part == 0;
	auto gone = shadows.begin();
	const bool sits = !look.seat.empty();
	const double y = sits ? sheet.height / 2 : pitch / 2;
	for (std::size_t place = 0; place < look.staying.size(); ++place) {
		const Rect box = square(pitch * 0.94, {(double(place) + 0.5) * pitch, y});
		const bool stays = look.staying[place] > 0;
		// The row 3 0 5 0 with the shadows 1 2 gives 3 1 5 2. The iterator moves on even where
		// nothing is drawn for the gone one.
		const int face = stays ? look.staying[place] : *gone++;
		if (sits)
			sheet.put(sheet.paper, look.seat, box);
		const Rect own = sits ? square(box.width * 0.7, {box.middle().x, box.y + box.width * 0.37}) : box;
		if (stays || wasBefore)
			sheet.face(sheet.paper, face, own);
		else if (sheet.parts == 1)
			sheet.shadow(sheet.paper, face, own, look.colour);
		if (sits)
			sheet.put(sheet.paper, look.seatFront, box);
	}
}

void Shadows::draw(const Sheet &sheet, const Told &shadows) const
{
	if (!staying.empty())
		return drawRow(sheet, *this, shadows);
	Chance chance(sheet.lock.scene + "-shadows");
	// On a ground the shadow is smaller, and smaller still if it may be tilted, since a turned
	// square needs more room.
	const double size = ground.empty() ? 0.92 : tilt > 0 ? 0.6 : 0.7;
	layInOrder(sheet, sheet.paper, shrunk(sheet.whole(), 0.96), [&](int thing, const Rect &place) {
		if (!ground.empty())
			sheet.put(sheet.paper, ground, shrunk(place, 0.97));
		const double turned = (chance.share() * 2 - 1) * tilt;
		const pugi::xml_node own =
			Pen::add(sheet.paper, "g", {{"transform", translate(place.middle()) + " rotate(" + number(turned) + ')'}});
		const double side = place.width * size;
		// The same outline, slightly to the right and below, goes first, so that just a rim of it
		// is seen beside the shadow. It lies in the turned group and so tilts along.
		if (!edge.empty())
			sheet.shadow(own, shadows[thing], square(side, {side * 0.015, side * 0.03}), edge);
		sheet.shadow(own, shadows[thing], square(side), colour);
	});
}

}
